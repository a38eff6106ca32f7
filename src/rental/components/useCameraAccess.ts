import { useEffect, useState } from 'react';
import { useSelector } from '@/core/store/hooks';
import { requestCamera } from '@/core/utils/camera';
import { cameraPermission } from '@/platform/camera';
import { selectIsInFront } from '@/signin/store/selectors';

/**
 * Whether the screen may use the camera; undefined while the rider decides. On phones the camera's view never asks by
 * itself.
 */
export function useCameraAccess(): boolean | undefined {
  const [isAllowed, setIsAllowed] = useState<boolean>();
  useEffect(() => {
    requestCamera().then(setIsAllowed, () => setIsAllowed(false));
  }, []);

  // On Android the app keeps running while the rider changes the permission in the settings.
  const isInFront = useSelector(selectIsInFront);
  useEffect(() => {
    if (isAllowed !== false || !isInFront) return;
    cameraPermission.hasPermission().then(setIsAllowed, () => undefined);
  }, [isAllowed, isInFront]);
  return isAllowed;
}
