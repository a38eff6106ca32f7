/*
 * Uses the browser's share dialog if there is one. Otherwise it copies the text, shows it in an
 * alert and counts that as shared.
 */
import { showAlert } from '../alert/index.web';
import { asOneText, type ShareSheet } from './types';

export const shareSheet: ShareSheet = {
  async open(content) {
    const { title, message, url } = content;
    if (typeof navigator.share !== 'function') {
      const text = asOneText(content);
      // Where copying is not allowed, the alert still has the text.
      await navigator.clipboard?.writeText(text).catch(() => undefined);
      showAlert(title, text);
      return 'shared';
    }
    try {
      await navigator.share({ title, text: message, url: url || undefined });
      return 'shared';
    } catch (error) {
      // Browsers report a closed dialog as an `AbortError`; other errors go to the caller.
      if (error instanceof DOMException && error.name === 'AbortError') return 'dismissed';
      throw error;
    }
  },
};
