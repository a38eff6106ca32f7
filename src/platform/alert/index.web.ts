import { add, openDialog } from '../dialog/index.web';
import { SETTLING_TIME } from '../doubleTap';
import { createAlerts } from './queue';

export const { showAlert, askAlert, hasAlert, afterAlerts } = createAlerts(
  ({ title, message, buttons, cancelable }, onClosed) => {
    const end = (pressed?: number) => {
      close();
      onClosed(pressed);
    };
    const dismiss = cancelable ? () => end() : undefined;
    const main = buttons.find(({ style }) => style !== 'cancel');
    const close = openDialog({
      role: 'alertdialog',
      title,
      message,
      onEscape: dismiss,
      onPressOutside: dismiss,
      fill: (card) => {
        for (const [place, button] of buttons.entries()) {
          const control = add(card, 'button', {
            type: 'button',
            textContent: button.text,
            className: `${button.style ?? 'default'}${button === main ? ' main' : ''}`,
            onclick: ({ detail: taps }) => {
              if (taps === 0 || !control.hasAttribute('aria-disabled')) end(place);
            },
          });
          // A question may come up under the finger: the second tap of a double tap must not say yes.
          if (buttons.length > 1 && button.style !== 'cancel') {
            control.setAttribute('aria-disabled', 'true');
            setTimeout(() => control.removeAttribute('aria-disabled'), SETTLING_TIME);
          }
        }
      },
    });
  },
);
