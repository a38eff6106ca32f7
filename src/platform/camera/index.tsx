import { Camera, CameraView as ExpoCameraView } from 'expo-camera';
import {
  type ImagePickerResult,
  launchImageLibraryAsync,
  UIImagePickerPreferredAssetRepresentationMode as Representation,
} from 'expo-image-picker';
import { useCallback, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { mayAsk } from '../permissions';
import { withTimeLimit } from '../timeLimit';
import type { CameraPermission, CameraViewProps, Photo, PickPhoto } from './types';

/** Enough to recognise a vehicle or read a document, and small enough for a poor connection. */
const photoWidth = 1000;

/** The smallest of the camera's sizes ("1280x720") that is wide enough; undefined leaves the choice to the camera. */
function sizeFor(sizes: string[]) {
  return sizes
    .map((size) => ({ size, longSide: Math.max(...size.split('x').map(Number)) }))
    .filter(({ longSide }) => longSide >= photoWidth)
    .sort((a, b) => a.longSide - b.longSide)[0]?.size;
}

/** Milliseconds. Some phones never report that the camera is missing. */
const LONGEST_START = 4000;
/** Milliseconds. A camera that stops while it is in use never delivers the photo. */
const LONGEST_SHOT = 10_000;

export function CameraView({
  ref,
  style,
  torch = false,
  paused = false,
  onCode,
  onReady,
}: CameraViewProps) {
  const camera = useRef<ExpoCameraView>(null);
  // Undefined while the camera starts.
  const [isRunning, setIsRunning] = useState<boolean>();
  const [pictureSize, setPictureSize] = useState<string>();
  const latestOnReady = useRef(onReady);
  latestOnReady.current = onReady;

  useImperativeHandle(ref, () => ({
    takePhoto: async ({ quality = 0.5 } = {}) => {
      if (!isRunning) return pickPhoto({ quality });
      if (!camera.current) return undefined;
      const picture = await withTimeLimit(
        camera.current.takePictureAsync({ quality }),
        LONGEST_SHOT,
      );
      return picture && { uri: picture.uri, type: 'image/jpeg', name: 'photo.jpg' };
    },
  }));

  // If the camera was already running, it starts again by itself.
  const miss = useCallback(() => setIsRunning((known) => known ?? false), []);
  useEffect(() => {
    const timer = setTimeout(miss, LONGEST_START);
    return () => clearTimeout(timer);
  }, [miss]);

  useEffect(() => {
    if (isRunning === undefined) return;
    latestOnReady.current?.(isRunning);
    if (!isRunning) return;
    camera.current
      ?.getAvailablePictureSizesAsync()
      .then((sizes) => setPictureSize(sizeFor(sizes)))
      .catch(() => {});
  }, [isRunning]);

  useEffect(() => {
    if (!isRunning) return;
    const change = paused ? camera.current?.pausePreview() : camera.current?.resumePreview();
    change?.catch(() => {});
  }, [isRunning, paused]);

  return (
    <ExpoCameraView
      ref={camera}
      style={style}
      facing="back"
      enableTorch={torch}
      pictureSize={pictureSize}
      barcodeScannerSettings={{ barcodeTypes: ['qr'] }}
      onBarcodeScanned={onCode && !paused ? ({ data }) => onCode(data) : undefined}
      onCameraReady={() => setIsRunning(true)}
      onMountError={miss}
    />
  );
}

export const cameraPermission: CameraPermission = {
  hasPermission: async () => (await Camera.getCameraPermissionsAsync()).granted,
  requestPermission: async (rationale) => {
    const present = await Camera.getCameraPermissionsAsync();
    if (present.granted) return true;
    if (!(await mayAsk(present, rationale))) return false;
    return (await Camera.requestCameraPermissionsAsync()).granted;
  },
};

function photoOf({ assets }: ImagePickerResult): Photo | undefined {
  const picture = assets?.[0];
  return (
    picture && {
      uri: picture.uri,
      // On Android this is the type from before the compression.
      type: picture.mimeType?.replace(/hei[cf]$/, 'jpeg') ?? 'image/jpeg',
      name: picture.fileName ?? 'photo.jpg',
    }
  );
}

/**
 * Asks for a JPEG, because staff look at the photo in browsers, most of which can't show HEIC. Android converts only
 * while it compresses.
 */
export const pickPhoto: PickPhoto = async ({ quality = 0.5 } = {}) =>
  photoOf(
    await launchImageLibraryAsync({
      mediaTypes: ['images'],
      quality,
      preferredAssetRepresentationMode: Representation.Compatible,
    }),
  );
