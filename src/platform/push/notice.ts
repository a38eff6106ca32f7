/*
 * Shows one push notice at a time as a banner over the phone frame. `remove` holds the clean-up of
 * the present banner, and a newer notice, the timer and a click all go through it.
 */
import { coverPhoneFrame } from '../phoneFrame';

const styles = `
.push-notice { position: fixed; z-index: 2147483647; padding: 12px; box-sizing: border-box; pointer-events: none; }
.push-notice button {
  display: block; width: 100%; padding: 14px 16px; border: 0; border-radius: 16px; pointer-events: auto;
  cursor: pointer; text-align: start; background: #fff; color: #0b1b2a;
  box-shadow: 0 8px 32px rgba(11, 27, 42, 0.28);
  font: 15px/21px system-ui, -apple-system, "Segoe UI", Roboto, "Helvetica Neue", sans-serif;
}
.push-notice strong { display: block; font-weight: 600; }
`;

/**
 * Does nothing while no banner is shown, so it can be called at any time.
 */
let remove = () => {};

/** Shows a notice in a banner, as phones do. It replaces the last one, and closes by itself. */
export function showNotice(title: string | undefined, body: string, onOpen: () => void) {
  remove();
  const banner = document.createElement('div');
  banner.className = 'push-notice';
  banner.setAttribute('role', 'status');
  const style = document.createElement('style');
  style.textContent = styles;
  const button = document.createElement('button');
  button.type = 'button';
  if (title) {
    const heading = document.createElement('strong');
    heading.textContent = title;
    button.append(heading, ' ');
  }
  // Strings are appended as text, so markup in a notice is shown and not interpreted.
  button.append(body);
  banner.append(style, button);

  const stopCovering = coverPhoneFrame(banner);
  const timer = setTimeout(() => remove(), 10_000);
  // Clearing the timer matters: it calls whatever `remove` is by then, and would close a newer
  // banner too early.
  remove = () => {
    clearTimeout(timer);
    stopCovering();
    banner.remove();
    remove = () => {};
  };
  button.addEventListener('click', () => {
    // Closes first, so that a notice shown by `onOpen` stays.
    remove();
    onOpen();
  });
  document.body.append(banner);
}
