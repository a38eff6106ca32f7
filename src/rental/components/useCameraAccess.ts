import { useEffect, useState } from 'react';
import { useSelector } from '@/core/store/hooks';
import { requestCamera } from '@/core/utils/camera';
import { cameraPermission } from '@/platform/camera';
import { selectIsInFront } from '@/signin/store/selectors';

/** Whether the screen may show the camera; undefined while the rider decides. The camera's view never asks by itself on phones. */
export function useCameraAccess(): boolean | undefined {
  const [isAllowed, setIsAllowed] = useState<boolean>();
  useEffect(() => {
    requestCamera().then(setIsAllowed, () => setIsAllowed(false));
  }, []);

  // Android keeps the app running while the rider allows the camera in the system's settings.
  const isInFront = useSelector(selectIsInFront);
  useEffect(() => {
    if (isAllowed !== false || !isInFront) return;
    cameraPermission.hasPermission().then(setIsAllowed, () => undefined);
  }, [isAllowed, isInFront]);
  return isAllowed;
}
