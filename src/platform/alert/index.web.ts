/*
 * Presents the queue's alerts in the browser as dialogs, one button per choice. A button, or a
 * dismissal where allowed, closes the dialog and then reports to the queue.
 */
import { add, openDialog } from '../dialog/index.web';
import { createAlerts, UNASKED_TIME } from './queue';

export const { showAlert, askAlert, hasAlert, afterAlerts } = createAlerts(
  ({ title, message, buttons, cancelable, isUnasked }, onClosed) => {
    // Closes first, because onClosed may open the next alert at once.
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
            // A click from the keyboard has a detail of 0 and is taken even in the first moment.
            onclick: ({ detail: taps }) => {
              if (taps === 0 || !control.hasAttribute('aria-disabled')) end(place);
            },
          });
          if (isUnasked) {
            control.setAttribute('aria-disabled', 'true');
            setTimeout(() => control.removeAttribute('aria-disabled'), UNASKED_TIME);
          }
        }
      },
    });
  },
);
