import { useEffect, useState } from 'react';
import { requestCamera } from '@/core/utils/camera';

/** Whether the screen may show the camera; undefined while the rider decides. The camera's view never asks by itself on phones. */
export function useCameraAccess(): boolean | undefined {
  const [isAllowed, setIsAllowed] = useState<boolean>();
  useEffect(() => {
    requestCamera().then(setIsAllowed, () => setIsAllowed(false));
  }, []);
  return isAllowed;
}
