import { useState } from 'react';
import type { TypedField } from '@/core/records/profile';
import { ProfileInput } from '@/signin/components/ProfileInput';
import { isEmailValid } from '@/signin/entries';
import { Editor, type EditorProps, isFilled } from './Editor';

interface SingleInputProps extends EditorProps {
  field: TypedField;
}

export function ProfileEditSingleInput({ customer, required, onSubmit, field }: SingleInputProps) {
  const [text, setText] = useState(customer[field] ?? '');
  const isValid = field !== 'email' || isEmailValid(text.trim(), { takesArabic: true });
  const canSave = isFilled(text) ? isValid : !required;
  const save = () => canSave && onSubmit({ [field]: text.trim() });
  return (
    <Editor canSave={canSave} onSave={save}>
      <ProfileInput
        field={field}
        autoFocus
        value={text}
        onChangeText={setText}
        returnKeyType="done"
        onSubmitEditing={save}
      />
    </Editor>
  );
}
