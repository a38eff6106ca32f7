/*
 * Connects the general photo camera with the damage store. Access and upload progress go in as
 * props; a photo or an error comes back through a callback and is dispatched.
 */
import { NavigationService } from '@/core/navigation';
import { setError } from '@/core/store/actions';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { PhotoCamera, photoCameraHeader } from '@/ui/components/PhotoCamera';
import { useCameraAccess } from '../../components/useCameraAccess';
import { setImagesUri, takePhotoDamage } from '../store/actions';
import { selectIsUploading } from '../store/selectors';

export const damageTakePhotoNavigationOptions = {
  ...photoCameraHeader(() => NavigationService.back()),
  gestureEnabled: true,
};

/** Takes one photo of a damage, and closes when it is uploaded. */
export function DamageTakePhoto() {
  const dispatch = useDispatch();
  // Undefined means that the answer on access is still due, so it must not be treated as a
  // refusal.
  const isAllowed = useCameraAccess();
  return (
    <PhotoCamera
      access={isAllowed === undefined ? 'asking' : isAllowed ? 'granted' : 'refused'}
      quality={0.5}
      inProgress={useSelector(selectIsUploading)}
      textWithoutCamera={strings('DamageReport.noCamera')}
      onPhoto={(uri) => {
        // The address goes in before the upload starts, so the form can show the photo meanwhile.
        // Both actions carry the same uri, by which removeImageUri finds the photo again.
        dispatch(setImagesUri(uri));
        dispatch(takePhotoDamage({ photoName: 'damage.jpg', type: 'image/jpg', uri }));
      }}
      onError={(error) => dispatch(setError({ error }))}
    />
  );
}
