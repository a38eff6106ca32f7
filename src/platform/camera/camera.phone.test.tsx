import { act, render } from '@testing-library/react-native';
import { createRef } from 'react';
import { CameraView } from '.';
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
  launchImageLibraryAsync: async () => ({ assets: [{ uri: 'file:///chosen.jpg' }] }),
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
