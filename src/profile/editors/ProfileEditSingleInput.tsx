/*
 * Edits one text field of the record, chosen by the field prop, which selects the starting value,
 * the input and the key that is submitted.
 */
import { useState } from 'react';
import type { TypedField } from '@/core/records/profile';
import { ProfileInput } from '@/signin/components/ProfileInput';
import { Editor, type EditorProps } from './Editor';

interface SingleInputProps extends EditorProps {
  field: TypedField;
}

export function ProfileEditSingleInput({ customer, required, onSubmit, field }: SingleInputProps) {
  const [text, setText] = useState(customer[field] ?? '');
  const canSave = !required || text !== '';
  // The computed key sends just this field: "city" gives { city: text }. The test stops the
  // keyboard's "done" key from saving a required field empty.
  const save = () => canSave && onSubmit({ [field]: text });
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
