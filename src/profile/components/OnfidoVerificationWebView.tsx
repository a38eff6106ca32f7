import { buildValues } from '@/platform/buildValues';
import { WebPage } from '@/ui/components/WebPage';

interface WebFlowProps {
  url: string;
  /** The flow has reached its finish page, with whatever outcome. */
  onFinished(): void;
}

export function OnfidoVerificationWebView({ url, onFinished }: WebFlowProps) {
  const mayOpen = (address: string) => {
    const isFinished = address === `${buildValues.LINK_SERVICE_URL}/onfido-finished.html`;
    if (isFinished) onFinished();
    return !isFinished;
  };

  return <WebPage uri={url} usesCamera onNavigate={mayOpen} onArrive={mayOpen} />;
}
