/*
 * Asks for the birth date and submits it as an ISO string. It starts without a date even if the
 * record has one, and the rental settings' minimum age sets the picker's limit.
 */
import { useState } from 'react';
import { Colors } from '@/core/palette';
import { selectRentalSettings } from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { latestBirthDate } from '@/ui/components/birthDate';
import { CustomDateTimePicker } from '@/ui/components/CustomDateTimePicker';
import { Text } from '@/ui/components/Text';
import { profileStyles } from '../components/profileStyles';
import { Editor, type EditorProps } from './Editor';

export function ProfileEditDateInput({ onSubmit }: EditorProps) {
  const { minYears } = useSelector(selectRentalSettings);
  // The empty string stands for "nothing picked yet". It keeps the button disabled whether or not
  // the field is required, and onSave tests it again before calling toISOString.
  const [date, setDate] = useState<Date | ''>('');
  return (
    <Editor
      canSave={date !== ''}
      onSave={() => date && onSubmit({ birthdate: date.toISOString() })}
    >
      <Text style={profileStyles(Colors.colors).paragraph}>{strings('Profile.date')}</Text>
      <CustomDateTimePicker minDate={latestBirthDate(minYears)} onChange={setDate} />
    </Editor>
  );
}
