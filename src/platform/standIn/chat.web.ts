/*
 * Fills a dialog's card with a message log and a form below it, and answers a message at once with
 * the same fixed reply, so nothing leaves the page.
 */
import { add } from '../dialog/index.web';

export function addChat(card: HTMLElement, partner: string, reply: string) {
  const log = add(card, 'div', { className: 'log' });
  log.setAttribute('role', 'log');
  const form = add(card, 'form', { className: 'compose' });
  const input = add(form, 'input', { placeholder: 'Message', autocomplete: 'off' });
  input.setAttribute('aria-label', 'Message');
  add(form, 'button', { textContent: 'Send', className: 'main' });
  form.addEventListener('submit', (event) => {
    event.preventDefault();
    const message = input.value.trim();
    // A message of spaces is trimmed to nothing, so it adds no bubbles.
    if (!message) return;
    input.value = '';
    add(log, 'p', { className: 'own', textContent: message });
    const bubble = add(log, 'p', { className: 'reply' });
    add(bubble, 'small', { textContent: partner });
    add(bubble, 'span', { textContent: reply });
    log.scrollTop = log.scrollHeight;
  });
}
