import type { ComponentProps } from 'react';
import { ModalBottom } from '@/ui/components/ModalBottom';

/** A dialog over the wallet's pages: it dims them, and the back key closes it and not the page. */
export const WalletSheet = (props: ComponentProps<typeof ModalBottom>) => (
  <ModalBottom backdropOpacity={0.4} backButtonClose {...props} />
);
