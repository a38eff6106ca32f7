import { askToLeave } from '@/core/utils/askToLeave';
import { buildValues } from '@/platform/buildValues';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { WebPage } from '@/ui/components/WebPage';

interface WebFlowProps {
  url: string;
  /** Called when the check has reached its last page, with any outcome, or the rider leaves it. */
  onFinished(): void;
}

export function OnfidoVerificationWebView({ url, onFinished }: WebFlowProps) {
  useHardwareBack(() => askToLeave(onFinished));
  const mayOpen = (address: string) => {
    const isFinished = address === `${buildValues.LINK_SERVICE_URL}/onfido-finished.html`;
    if (isFinished) onFinished();
    return !isFinished;
  };

  return <WebPage uri={url} usesCamera onNavigate={mayOpen} onArrive={mayOpen} />;
}
