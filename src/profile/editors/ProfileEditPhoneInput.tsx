/*
 * Edits the phone number, starting from the record's value or an empty text. PhoneField reports
 * changes into local state, and both its own submit and the button run the same save.
 */
import { useState } from 'react';
import { Colors } from '@/core/palette';
import { selectMainSettings } from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';
import { PhoneField } from '@/ui/components/PhoneField';
import { Editor, type EditorProps } from './Editor';

export function ProfileEditPhoneInput({ customer, required, onSubmit }: EditorProps) {
  const { initialCountryPhone } = useSelector(selectMainSettings);
  const [phone, setPhone] = useState(customer.phone ?? '');
  const canSave = !required || phone !== '';
  // Repeats the button's condition, because submitting from the field doesn't pass through the
  // button.
  const save = () => canSave && onSubmit({ phone });
  return (
    <Editor canSave={canSave} onSave={save}>
      <PhoneField
        autoFocus
        initialCountry={initialCountryPhone}
        initialValue={phone}
        onChange={setPhone}
        onSubmit={save}
        style={[{ marginBottom: 20 }, !canSave && { borderBottomColor: Colors.colors.PRIMARY }]}
      />
    </Editor>
  );
}
