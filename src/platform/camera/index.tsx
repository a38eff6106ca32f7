import { Camera, CameraView as ExpoCameraView } from 'expo-camera';
import { launchImageLibraryAsync } from 'expo-image-picker';
import { useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Platform } from 'react-native';
import { explain } from '../permissions';
import type { CameraPermission, CameraViewProps, PickPhoto } from './types';

/** Enough to recognise a vehicle or read a document, and soon sent over a poor connection. */
const photoWidth = 1000;

/** The smallest of the camera's sizes ("1280x720") that is wide enough; undefined leaves the choice to the camera. */
function sizeFor(sizes: string[]) {
  return sizes
    .map((size) => ({ size, longSide: Math.max(...size.split('x').map(Number)) }))
    .filter(({ longSide }) => longSide >= photoWidth)
    .sort((a, b) => a.longSide - b.longSide)[0]?.size;
}

export function CameraView({
  ref,
  style,
  torch = false,
  paused = false,
  onCode,
  onReady,
}: CameraViewProps) {
  const camera = useRef<ExpoCameraView>(null);
  const [isReady, setIsReady] = useState(false);
  const [pictureSize, setPictureSize] = useState<string>();

  useImperativeHandle(ref, () => ({
    takePhoto: async ({ quality = 0.5 } = {}) => {
      const picture = await camera.current?.takePictureAsync({ quality });
      return picture && { uri: picture.uri, type: 'image/jpeg', name: 'photo.jpg' };
    },
  }));

  useEffect(() => {
    if (!isReady) return;
    const change = paused ? camera.current?.pausePreview() : camera.current?.resumePreview();
    change?.catch(() => {});
  }, [isReady, paused]);

  const start = () => {
    if (isReady) return;
    setIsReady(true);
    camera.current
      ?.getAvailablePictureSizesAsync()
      .then((sizes) => setPictureSize(sizeFor(sizes)))
      .catch(() => {});
    onReady?.();
  };

  return (
    <ExpoCameraView
      ref={camera}
      style={style}
      facing="back"
      enableTorch={torch}
      pictureSize={pictureSize}
      barcodeScannerSettings={{ barcodeTypes: ['qr'] }}
      onBarcodeScanned={onCode && !paused ? ({ data }) => onCode(data) : undefined}
      onCameraReady={start}
    />
  );
}

export const cameraPermission: CameraPermission = {
  hasPermission: async () => (await Camera.getCameraPermissionsAsync()).granted,
  requestPermission: async (rationale) => {
    const present = await Camera.getCameraPermissionsAsync();
    if (present.granted) return true;
    const refusedOnce = present.status === 'denied' && present.canAskAgain;
    if (Platform.OS === 'android' && refusedOnce && rationale && !(await explain(rationale))) {
      return false;
    }
    return (await Camera.requestCameraPermissionsAsync()).granted;
  },
};

export const pickPhoto: PickPhoto = async () => {
  const { assets } = await launchImageLibraryAsync({ mediaTypes: ['images'] });
  const picture = assets?.[0];
  return (
    picture && {
      uri: picture.uri,
      type: picture.mimeType ?? 'image/jpeg',
      name: picture.fileName ?? 'photo.jpg',
    }
  );
};
