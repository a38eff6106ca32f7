/*
 * Checks that the rider gets a photo whether the phone's camera runs, fails or stays silent, and
 * that a stalled shot ends in an error. The mocked camera hands its props to the tests, which then
 * report readiness or failure themselves. Camera and picker return different file names, which
 * show where a photo came from.
 */
import { act, render } from '@testing-library/react-native';
import { createRef } from 'react';
import { CameraView, pickPhoto } from '.';
import type { CameraHandle } from './types';

interface Camera {
  onCameraReady(): void;
  onMountError(): void;
}
/**
 * Jest moves `jest.mock` above the other code, and lets its factory use outside variables only if
 * their names begin with "mock".
 */
let mockCamera: Camera;
const mockShot = jest.fn();
jest.mock('expo-camera', () => ({
  CameraView: (props: Camera & { ref: React.Ref<object> }) => {
    const { useImperativeHandle } = require('react');
    mockCamera = props;
    useImperativeHandle(props.ref, () => ({
      takePictureAsync: mockShot,
      // With no sizes, `sizeFor` returns undefined and the camera keeps its own choice.
      getAvailablePictureSizesAsync: async () => [],
      resumePreview: async () => {},
    }));
    return null;
  },
}));
/** The chosen photo was taken as HEIC. Android still reports that type after it has converted the photo. */
const mockPick = jest.fn(async ({ quality = 1, preferredAssetRepresentationMode: mode }) => {
  const isIos = require('react-native').Platform.OS === 'ios';
  // iOS converts if the compatible format is asked for, Android only if it compresses. The default
  // quality of 0.5 is below 1, so it converts.
  const isJpeg = isIos ? mode === 'compatible' : quality < 1;
  const mimeType = isIos && isJpeg ? 'image/jpeg' : 'image/heic';
  return { assets: [{ uri: `file:///chosen.${isJpeg ? 'jpg' : 'heic'}`, mimeType }] };
});
jest.mock('expo-image-picker', () => ({
  ...jest.requireActual('expo-image-picker'),
  launchImageLibraryAsync: (options: object) => mockPick(options),
}));

beforeEach(() => {
  jest.useFakeTimers();
  // Set before each test, because one test replaces it with a promise that never settles.
  mockShot.mockResolvedValue({ uri: 'file:///camera.jpg' });
});
afterEach(() => jest.useRealTimers());

// The silent camera is given up after 4 seconds, so 10 are more than enough.
test.each([
  ['runs', () => mockCamera.onCameraReady(), true, 'camera'],
  ['can’t start', () => mockCamera.onMountError(), false, 'chosen'],
  ['never answers', () => jest.advanceTimersByTime(10_000), false, 'chosen'],
])('with a camera that %s, the rider still gets a photo', async (_, happen, hasCamera, name) => {
  const ref = createRef<CameraHandle>();
  const onReady = jest.fn();
  await render(<CameraView ref={ref} onReady={onReady} />);
  expect(onReady).not.toHaveBeenCalled();
  await act(async () => happen());
  expect(onReady.mock.calls).toEqual([[hasCamera]]);
  expect((await ref.current?.takePhoto())?.uri).toBe(`file:///${name}.jpg`);
});

test('taking a photo fails if the running camera never delivers it', async () => {
  mockShot.mockReturnValue(new Promise(() => {}));
  const ref = createRef<CameraHandle>();
  await render(<CameraView ref={ref} />);
  await act(async () => mockCamera.onCameraReady());
  // Not awaited yet, because the promise rejects only when the clock moves on below. By then the
  // rejection needs its handler.
  const failure = expect(ref.current?.takePhoto()).rejects.toThrow();
  jest.advanceTimersByTime(10_000);
  await failure;
});

test('a document that the rider picks is sent as JPEG', async () => {
  expect(await pickPhoto()).toMatchObject({ uri: 'file:///chosen.jpg', type: 'image/jpeg' });
});
