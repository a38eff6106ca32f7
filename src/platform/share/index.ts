/*
 * Opens the system's share sheet and reduces its answer to `shared` or `dismissed`. Android gets
 * the address inside the message; iOS gets it separately, and an empty one is left out.
 */
import { Platform, Share } from 'react-native';
import { asOneText, type ShareSheet } from './types';

export const shareSheet: ShareSheet = {
  async open(content) {
    const { title, message, url, subject } = content;
    // Android drops `url`, and uses `title` as a mail's subject.
    const { action } = await (Platform.OS === 'android'
      ? Share.share(
          { title: subject ?? title, message: asOneText(content) },
          { dialogTitle: title },
        )
      : Share.share({ title, message, url: url || undefined }, { subject }));
    return action === Share.dismissedAction ? 'dismissed' : 'shared';
  },
};
