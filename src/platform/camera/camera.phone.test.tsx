import { act, render } from '@testing-library/react-native';
import { getPendingResultAsync, launchImageLibraryAsync } from 'expo-image-picker';
import { createRef } from 'react';
import { CameraView, pickPhoto, takeLostPhoto } from '.';
import type { CameraHandle } from './types';

interface Camera {
  onCameraReady(): void;
  onMountError(): void;
}
let mockCamera: Camera;
jest.mock('expo-camera', () => ({
  CameraView: (props: Camera & { ref: React.Ref<object> }) => {
    const { useImperativeHandle } = require('react');
    mockCamera = props;
    useImperativeHandle(props.ref, () => ({
      takePictureAsync: async () => ({ uri: 'file:///camera.jpg' }),
      getAvailablePictureSizesAsync: async () => [],
      resumePreview: async () => {},
    }));
    return null;
  },
}));
jest.mock('expo-image-picker', () => ({
  launchImageLibraryAsync: jest.fn(async () => ({ assets: [{ uri: 'file:///chosen.jpg' }] })),
  getPendingResultAsync: jest.fn(async () => null),
}));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  ['runs', () => mockCamera.onCameraReady(), true, 'camera'],
  ['can not start', () => mockCamera.onMountError(), false, 'chosen'],
  ['never answers', () => jest.advanceTimersByTime(10_000), false, 'chosen'],
])('a camera that %s: there is a photo all the same', async (_, happen, hasCamera, name) => {
  const ref = createRef<CameraHandle>();
  const onReady = jest.fn();
  await render(<CameraView ref={ref} onReady={onReady} />);
  expect(onReady).not.toHaveBeenCalled();
  await act(async () => happen());
  expect(onReady.mock.calls).toEqual([[hasCamera]]);
  expect((await ref.current?.takePhoto())?.uri).toBe(`file:///${name}.jpg`);
});

test('a picture chosen while the app was gone is given once, with what it is for', async () => {
  jest.mocked(launchImageLibraryAsync).mockReturnValueOnce(new Promise(() => {}));
  void pickPhoto({ purpose: 'LICENCE' });
  await jest.advanceTimersByTimeAsync(0);
  expect(await takeLostPhoto()).toBeUndefined();
  const result = { canceled: false, assets: [{ uri: 'file:///lost.jpg' }] } as never;
  jest.mocked(getPendingResultAsync).mockResolvedValue(result);
  expect(await takeLostPhoto()).toMatchObject({
    photo: { uri: 'file:///lost.jpg' },
    purpose: 'LICENCE',
  });
  // The next was not for anything that can be sent by itself.
  expect(await takeLostPhoto()).toBeUndefined();
});
