import { cameraPermission } from '@/platform/camera';
import { strings } from '../texts/strings';

/** Whether the app may use the camera; asks the rider where the system still allows it. */
export const requestCamera = () =>
  cameraPermission.requestPermission({
    title: strings('Camera.permission'),
    message: strings('Camera.message'),
    buttonPositive: strings('Camera.ok'),
    buttonNegative: strings('Camera.cancel'),
  });
