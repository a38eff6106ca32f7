import { useState } from 'react';
import type { TextInputProps } from 'react-native';
import { FormField } from '@/signin/components/FormField';
import { Editor, type EditorProps, isFilled } from './Editor';

const KEYBOARDS = {
  email: { inputMode: 'email', autoComplete: 'email', autoCapitalize: 'none' },
  city: { autoCapitalize: 'words' },
  street: { autoComplete: 'street-address', autoCapitalize: 'words' },
  postcode: { autoComplete: 'postal-code', autoCapitalize: 'characters' },
} satisfies Record<string, TextInputProps>;

interface SingleInputProps extends EditorProps {
  field: keyof typeof KEYBOARDS;
  label: string;
}

export function ProfileEditSingleInput({
  customer,
  required,
  onSubmit,
  field,
  label,
}: SingleInputProps) {
  const [text, setText] = useState(customer[field] ?? '');
  const canSave = !required || isFilled(text);
  const save = () => canSave && onSubmit({ [field]: text });
  return (
    <Editor canSave={canSave} onSave={save}>
      <FormField
        {...KEYBOARDS[field]}
        autoFocus
        placeholder={label}
        value={text}
        onChangeText={setText}
        returnKeyType="done"
        onSubmitEditing={save}
      />
    </Editor>
  );
}
