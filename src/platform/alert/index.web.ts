import { add, openDialog } from '../dialog/index.web';
import { createAlerts } from './queue';

export const { showAlert, askAlert, hasAlert } = createAlerts(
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
          add(card, 'button', {
            type: 'button',
            textContent: button.text,
            className: `${button.style ?? 'default'}${button === main ? ' main' : ''}`,
            onclick: () => end(place),
          });
        }
      },
    });
  },
);
