import type { ComponentProps } from 'react';
import { ModalBottom } from '@/ui/components/ModalBottom';

/** A dialog over a wallet page. The back key closes the dialog, not the page. */
export const WalletSheet = (props: ComponentProps<typeof ModalBottom>) => (
  <ModalBottom backdropOpacity={0.4} backButtonClose {...props} />
);
