/*
 * Catches errors thrown while the children are drawn, reports them and shows a card with the
 * support address in their place. The flag `hasError` alone decides which of the two is drawn, and
 * the card's button clears it.
 */
import { Component, type PropsWithChildren } from 'react';
import { Colors } from '@/core/palette';
import { selectSupportMethods } from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';
import { captureException } from '@/core/telemetry/errorReporter';
import { strings } from '@/core/texts/strings';
import { IntroCard } from '@/ui/components/IntroCard';

function ErrorCard({ onRetry }: { onRetry: () => void }) {
  const email = useSelector(selectSupportMethods).email;
  return (
    <IntroCard
      iconName="alert-triangle"
      iconColor={Colors.colors.DANGER}
      text={strings('Alert.somethingWentWrong')}
      description={strings('Alert.contactSupport', { email })}
      buttonText={strings('Alert.tryAgain')}
      buttonOnPress={onRetry}
    />
  );
}

/** A failure while drawing shows this card instead of ending the app. "Try again" opens the map. */
export class ErrorBoundary extends Component<PropsWithChildren, { hasError: boolean }> {
  override state = { hasError: false };

  /**
   * React calls this before it draws again, so the card appears in place of the broken children.
   */
  static getDerivedStateFromError() {
    return { hasError: true };
  }

  override componentDidCatch(error: unknown) {
    captureException(error);
  }

  /**
   * The children were removed for the card, so they are mounted anew and start with fresh state.
   */
  redirectToMap = () => this.setState({ hasError: false });

  override render() {
    return this.state.hasError ? <ErrorCard onRetry={this.redirectToMap} /> : this.props.children;
  }
}
