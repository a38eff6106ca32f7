/*
 * Checks that PhotoCamera, after two failed shots, offers a stored picture instead and passes its
 * address to `onPhoto`.
 */
import { render } from '@testing-library/react-native';
import { press } from '@/testing/press';
import { PhotoCamera } from './PhotoCamera';

jest.mock('@/platform/camera', () => {
  const { useEffect, useImperativeHandle } = require('react');
  return {
    CameraView: ({ ref, onReady }: { ref: React.Ref<object>; onReady(hasCamera: true): void }) => {
      // Each press of the shutter fails and so adds one to the failure count.
      useImperativeHandle(ref, () => ({ takePhoto: () => Promise.reject(new Error('Stuck')) }));
      // Until this report, the shutter is disabled.
      useEffect(() => onReady(true), [onReady]);
      return null;
    },
    pickPhoto: async () => ({ uri: 'file:///chosen.jpg' }),
  };
});

test('a camera that fails twice lets the rider choose a picture', async () => {
  const onPhoto = jest.fn();
  await render(<PhotoCamera quality={0.2} onPhoto={onPhoto} onError={() => {}} />);
  await press('Take a photo');
  await press('Take a photo');
  await press('Choose a picture');
  // Only the ending is compared, because the address is converted for the upload first.
  expect(onPhoto).toHaveBeenCalledWith(expect.stringContaining('/chosen.jpg'));
});
