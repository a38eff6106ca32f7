import type { UploadRequest } from '@/platform/upload/types';

interface KitProps {
  ref: React.Ref<object>;
  enableTorch: boolean;
  onCameraReady(): void;
  onBarcodeScanned?(result: { data: string }): void;
}

/** Simulates the phone's camera and its files. Import it before the app is mounted. */
const mockCamera = {
  /** Whether the rider allows the app to use the camera. */
  isAllowed: true,
  /** The text of the QR code in sight. The camera reports it again and again. */
  inSight: undefined as string | undefined,
  /** The properties of the camera view that is mounted. */
  view: undefined as KitProps | undefined,
  photos: 0,
  /** Addresses of the pictures that were sent. */
  uploaded: [] as string[],
};
export const camera = mockCamera;

jest.mock('expo-camera', () => {
  const { useEffect, useImperativeHandle } = require('react');
  const permission = async () => ({
    granted: mockCamera.isAllowed,
    status: mockCamera.isAllowed ? 'granted' : 'denied',
    canAskAgain: false,
  });
  return {
    Camera: { getCameraPermissionsAsync: permission, requestCameraPermissionsAsync: permission },
    CameraView: (props: KitProps) => {
      useImperativeHandle(props.ref, () => ({
        takePictureAsync: async () => ({ uri: `file:///photos/${++mockCamera.photos}.jpg` }),
        getAvailablePictureSizesAsync: async () => ['1280x720'],
        pausePreview: async () => {},
        resumePreview: async () => {},
      }));
      useEffect(() => {
        mockCamera.view = props;
      });
      useEffect(() => {
        // Like the kit, the view doesn't ask for permission: without it, it reports nothing.
        if (!mockCamera.isAllowed) return undefined;
        mockCamera.view?.onCameraReady();
        const timer = setInterval(() => {
          if (mockCamera.inSight) mockCamera.view?.onBarcodeScanned?.({ data: mockCamera.inSight });
        }, 100);
        return () => {
          clearInterval(timer);
          mockCamera.view = undefined;
        };
      }, []);
      return null;
    },
  };
});

// Only phones can read the file of a picture.
jest.mock('@/platform/upload', () => ({
  uploadFile: async ({ url, headers, field, file }: UploadRequest) => {
    mockCamera.uploaded.push(file.uri);
    const body = new FormData();
    body.append(field, new Blob(['a picture'], { type: file.type }), file.name);
    const answer = await fetch(url, { method: 'POST', headers, body });
    return { status: answer.status, data: await answer.text() };
  },
}));
