import type { ReactNode } from 'react';
import { View } from 'react-native';
import { height, isLowScreen } from '@/core/config';
import type { Customer, CustomerChanges } from '@/core/records/customer';
import { strings } from '@/core/texts/strings';
import { FormPage } from '@/signin/components/FormPage';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { GUTTER } from '@/ui/theme/pageStyles';

export interface EditorProps {
  /** The editor starts from this record. When the record is reloaded, what the rider has typed stays. */
  customer: Customer;
  required: boolean;
  onSubmit(change: CustomerChanges): void;
}

interface EditorFrameProps {
  children: ReactNode;
  canSave?: boolean;
  onSave(): void;
}

/** An editor's fields with "Save" below, above the keyboard. */
export function Editor({ children, canSave = true, onSave }: EditorFrameProps) {
  return (
    <FormPage gutter={GUTTER}>
      <View style={!isLowScreen && { paddingTop: 0.08 * height, paddingBottom: 16 }}>
        {children}
      </View>
      <ButtonSubmit text={strings('Profile.save')} disabled={!canSave} call={onSave} />
    </FormPage>
  );
}
