import { coverPhoneFrame } from '../phoneFrame';
import { dialogStyles } from './styles';

/** Adds an element at the end of `parent`. */
export function add<Tag extends keyof HTMLElementTagNameMap>(
  parent: HTMLElement,
  tag: Tag,
  properties: Partial<HTMLElementTagNameMap[Tag]> = {},
): HTMLElementTagNameMap[Tag] {
  return parent.appendChild(Object.assign(document.createElement(tag), properties));
}

interface DialogOptions {
  role: 'dialog' | 'alertdialog';
  title: string;
  message?: string;
  /** CSS rules in addition to those that all dialogs share. */
  styles?: string;
  onEscape?: () => void;
  onPressOutside?: () => void;
  /** Fills the card; `texts` holds title and message. */
  fill: (card: HTMLElement, texts: HTMLElement) => void;
}

let count = 0;

/**
 * Opens the browser's own modal dialog, without React. It covers every sheet, keeps the focus, and also works before
 * the app has drawn anything or when drawing has failed. Returns the function that closes it.
 */
export function openDialog(options: DialogOptions): () => void {
  const { role, title, message, styles = '', onEscape, onPressOutside, fill } = options;
  count += 1;
  const dialog = add(document.body, 'dialog', { className: 'app-dialog' });
  dialog.setAttribute('role', role);
  // Without this some browsers close a modal dialog on the second Escape.
  dialog.setAttribute('closedby', 'none');

  add(dialog, 'style', { textContent: dialogStyles + styles });
  const card = add(dialog, 'div', { className: 'card' });
  const texts = add(card, 'div', { className: 'texts' });
  const text = (className: string, textContent: string) =>
    add(texts, 'p', { id: `dialog-${className}-${count}`, className, textContent, dir: 'auto' }).id;
  const titleId = title ? text('title', title) : undefined;
  const messageId = message ? text('message', message) : undefined;
  dialog.setAttribute('aria-labelledby', titleId ?? messageId ?? '');
  if (titleId && messageId) dialog.setAttribute('aria-describedby', messageId);
  fill(card, texts);

  dialog.addEventListener('cancel', (event) => event.preventDefault());
  dialog.addEventListener('keydown', (event) => {
    if (event.key !== 'Escape') return;
    // The key must not reach the screen below the dialog.
    event.preventDefault();
    event.stopPropagation();
    onEscape?.();
  });
  dialog.addEventListener('click', (event) => {
    if (event.target === dialog) onPressOutside?.();
  });

  const stopCovering = coverPhoneFrame(dialog);
  // Old browsers, and the simulated one of the tests, know the element but can't make it modal.
  const canBeModal = typeof dialog.showModal === 'function';
  if (canBeModal) dialog.showModal();
  else dialog.setAttribute('open', '');

  return () => {
    stopCovering();
    // Closed before it is removed, so that the focus returns to where it was.
    if (canBeModal) dialog.close();
    dialog.remove();
  };
}
