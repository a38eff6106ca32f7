import { useEffect, useEffectEvent, useState } from 'react';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { deepEqual } from '@/core/utils/values';
import { applePay } from '@/platform/applePay';
import { Images } from '@/ui/images';
import type { Priced } from '../sources';
import { selectApplePayRequest } from '../store/selectors';
import { MethodRow } from './MethodRow';

interface ApplePayButtonProps {
  /** Without an offer the sheet only asks for a card to store. */
  offer?: Priced;
  /** Named in the sheet as what is paid for. */
  label: string;
  /** Called with the payment data as JSON text, once the sheet has closed. */
  onPaymentSuccess(token: string): void;
  onApplePayNotEnabled?(): void;
  customButtonLabel?: string;
  inProgress?: boolean;
  disabled?: boolean;
}

/** The row that opens Apple Pay's sheet; empty where Apple Pay can't be used. */
export function ApplePayButton({
  offer,
  label,
  onPaymentSuccess,
  onApplePayNotEnabled,
  customButtonLabel,
  inProgress,
  disabled,
}: ApplePayButtonProps) {
  const asked = useSelector((state) => selectApplePayRequest(state, offer), deepEqual);
  const request = applePay.existsHere && asked && { ...asked, label };
  const [isRefused, setIsRefused] = useState(false);
  const [isShowing, setIsShowing] = useState(false);

  const checkApplePayAvailable = useEffectEvent(async () => {
    if (request && (await applePay.canPay(request))) return;
    setIsRefused(true);
    onApplePayNotEnabled?.();
  });
  useEffect(() => {
    checkApplePayAvailable();
  }, []);

  if (!request || isRefused) return null;

  const pay = async () => {
    setIsShowing(true);
    const token = await applePay.pay(request).catch(() => undefined);
    setIsShowing(false);
    if (token) onPaymentSuccess(token);
  };

  return (
    <MethodRow
      picture={Images.applePay}
      text={customButtonLabel ?? strings('Payment.applePay')}
      inProgress={inProgress || isShowing}
      disabled={disabled}
      onPress={pay}
    />
  );
}
