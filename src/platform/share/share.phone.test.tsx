/*
 * Checks what `shareSheet` passes to React Native's `Share`. Android must get the address within
 * the message and the subject as `title`; iOS must get the address as `url` and the subject among
 * the options.
 */
import { Platform, Share } from 'react-native';
import { shareSheet } from '.';

test('the address reaches the friend on both phones', async () => {
  const share = jest
    .spyOn(Share, 'share')
    .mockResolvedValue({ action: Share.sharedAction, activityType: undefined });
  const url = 'https://velmora.example';
  await shareSheet.open({ title: 'Join', message: 'Use my code.', url, subject: 'Follow me' });
  expect(share.mock.calls[0]).toEqual(
    Platform.OS === 'android'
      ? [{ title: 'Follow me', message: `Use my code. ${url}` }, { dialogTitle: 'Join' }]
      : [{ title: 'Join', message: 'Use my code.', url }, { subject: 'Follow me' }],
  );
});
