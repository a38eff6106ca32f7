import { useEffect } from 'react';
import { NavigationService, type ScreenProps } from '@/core/navigation';
import type { Rental } from '@/core/records/rental';
import { store } from '@/core/store/access';
import { setError, setMultipleRentalProcess } from '@/core/store/actions';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { cancelTakePhoto, takePhoto, takePhotoFail } from '@/profile/store/actions';
import { selectIsPhotoInProgress } from '@/profile/store/selectors';
import { PhotoCamera, photoCameraHeader } from '@/ui/components/PhotoCamera';
import { useHardwareBack } from '@/ui/components/useHardwareBack';

/** Leaves without a photo: the ride goes on. */
function leave() {
  store.dispatch(setMultipleRentalProcess(false, null, ''));
  NavigationService.back();
}

export const takePhotoNavigationOptions = photoCameraHeader(leave);

declare module '@/core/navigation/params' {
  interface RouteParams {
    /** The ride to end; by default the one whose end was checked. */
    TakePhoto: { rental?: Pick<Rental, 'id'> } | undefined;
  }
}

/** The last step of a ride: a photo of the parked vehicle. */
export function TakePhoto({ route }: ScreenProps<'TakePhoto'>) {
  const dispatch = useDispatch();
  const inProgress = useSelector(selectIsPhotoInProgress);

  useHardwareBack(leave);
  // Whatever closes the screen, a photo that is still being uploaded must not end the ride.
  useEffect(() => () => void dispatch(cancelTakePhoto()), [dispatch]);

  const selectedRental = route.params?.rental;
  return (
    <PhotoCamera
      title={strings('Camera.parking')}
      text={strings('Camera.snapPhoto')}
      textWithoutCamera={strings('Camera.noCamera')}
      quality={0.2}
      inProgress={inProgress}
      onPhoto={(uri) =>
        dispatch(takePhoto({ photoName: 'parking.jpg', type: 'image/jpg', uri, selectedRental }))
      }
      onError={(error) => dispatch(setError({ error, action: takePhotoFail }))}
    />
  );
}
