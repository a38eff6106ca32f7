import { coverPhoneFrame } from '../phoneFrame';
import { alertStyles } from './styles';
import type { AlertButton, AlertOptions, ShowAlert } from './types';

interface Alert {
  title: string;
  message?: string;
  buttons: AlertButton[];
  options?: AlertOptions;
}

/** The first one is on the screen; the others wait their turn. */
const alerts: Alert[] = [];
let count = 0;

export const showAlert: ShowAlert = (title, message, buttons, options) => {
  alerts.push({ title, message, buttons: buttons?.length ? buttons : [{ text: 'OK' }], options });
  if (alerts.length === 1) present(alerts[0] as Alert);
};

function text(parent: HTMLElement, className: string, content: string) {
  const element = document.createElement('p');
  element.id = `alert-${className}-${count}`;
  element.className = className;
  element.textContent = content;
  parent.append(element);
  return element.id;
}

/**
 * The browser's own modal dialog, without React: it lies over every sheet, keeps the focus from whatever is below
 * and works while the app has not drawn anything yet or has failed to.
 */
function present({ title, message, buttons, options }: Alert) {
  count += 1;
  const dialog = document.createElement('dialog');
  dialog.className = 'app-alert';
  dialog.setAttribute('role', 'alertdialog');
  // Without this some browsers close a modal dialog on the second Escape, whatever the page says.
  dialog.setAttribute('closedby', 'none');

  const style = document.createElement('style');
  style.textContent = alertStyles;
  const card = document.createElement('div');
  card.className = 'card';
  dialog.append(style, card);
  const texts = document.createElement('div');
  texts.className = 'texts';
  card.append(texts);
  const titleId = title ? text(texts, 'title', title) : undefined;
  const messageId = message ? text(texts, 'message', message) : undefined;
  dialog.setAttribute('aria-labelledby', titleId ?? messageId ?? '');
  if (titleId && messageId) dialog.setAttribute('aria-describedby', messageId);

  const stopCovering = coverPhoneFrame(dialog);
  const canBeModal = typeof dialog.showModal === 'function';
  const close = (pressed?: AlertButton) => {
    stopCovering();
    // Closing, not only removing, gives the focus back to where it was.
    if (canBeModal) dialog.close();
    dialog.remove();
    try {
      pressed?.onPress?.();
    } finally {
      alerts.shift();
      if (alerts[0]) present(alerts[0]);
    }
  };

  const main = buttons.find((button) => button.style !== 'cancel');
  for (const button of buttons) {
    const element = document.createElement('button');
    element.type = 'button';
    element.textContent = button.text;
    element.className = `${button.style ?? 'default'}${button === main ? ' main' : ''}`;
    element.addEventListener('click', () => close(button));
    card.append(element);
  }

  dialog.addEventListener('cancel', (event) => event.preventDefault());
  dialog.addEventListener('keydown', (event) => {
    if (event.key !== 'Escape') return;
    // The key is the alert's alone, never also that of the screen below.
    event.preventDefault();
    event.stopPropagation();
    if (options?.cancelable) close();
  });
  dialog.addEventListener('click', (event) => {
    if (options?.cancelable && event.target === dialog) close();
  });

  document.body.append(dialog);
  // Old browsers, and the one that plays in tests, know the element but not how to make it modal.
  if (canBeModal) dialog.showModal();
  else dialog.setAttribute('open', '');
}
