import type { ComponentProps } from 'react';
import { PROFILE_FIELDS, type TypedField } from '@/core/records/profile';
import { strings } from '@/core/texts/strings';
import { FormField } from './FormField';

interface ProfileInputProps extends ComponentProps<typeof FormField> {
  field: TypedField;
}

/** A field of the rider's record, with its name and the keyboard that suits it. */
export function ProfileInput({ field, ...props }: ProfileInputProps) {
  const { text, keyboard } = PROFILE_FIELDS[field];
  return <FormField placeholder={strings(text)} {...keyboard} {...props} />;
}
