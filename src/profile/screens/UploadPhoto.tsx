/*
 * Passes the uri of a new photo to uploadFile and returns to the driving licence page without
 * waiting for the upload. A camera error goes to the store instead, and the page stays open.
 */
import { NavigationService } from '@/core/navigation';
import { setError } from '@/core/store/actions';
import { useDispatch } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { PhotoCamera, photoCameraHeader } from '@/ui/components/PhotoCamera';
import { uploadFile } from '../store/actions';

/**
 * Used by the header as well as after a photo, so both lead to the same page.
 */
const leave = () => NavigationService.navigate('DrivingLicense');

export const uploadPhotoNavigationOptions = photoCameraHeader(leave);

/** Takes a picture of the driving licence. The verification page shows its state. */
export function UploadPhoto() {
  const dispatch = useDispatch();
  return (
    <PhotoCamera
      title={strings('DrivingLicense.uploadProofOfLicense')}
      text={strings('DrivingLicense.manualDrivingLicenseCheck')}
      quality={0.5}
      onPhoto={(uri) => {
        dispatch(uploadFile({ photoName: 'LICENCE', type: 'image/jpg', uri }));
        leave();
      }}
      onError={(error) => dispatch(setError({ error }))}
    />
  );
}
