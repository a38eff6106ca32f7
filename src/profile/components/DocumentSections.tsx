/*
 * Offers the documents that are checked by hand, in sections that two settings switch on. The
 * state of each section is worked out from three values in the store: the state of the check, the
 * documents already sent and the one now being uploaded. Address and rider ID photos are picked
 * here and go to `uploadFile`, while the licence button dispatches a check of the camera
 * permission that names the upload route.
 */
import { selectNavigation } from '@/core/settings/selectors';
import { setError } from '@/core/store/actions';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { showErrorAlert } from '@/core/utils/showErrorAlert';
import { pickPhoto } from '@/platform/camera';
import { uploadAddressOf } from '@/platform/upload/address';
import { checkCameraPermission } from '@/signin/store/actions';
import { selectCustomer } from '@/signin/store/selectors';
import { uploadFile } from '../store/actions';
import { selectDocumentUnderWay, selectSentDocuments } from '../store/selectors';
import { type SectionState, VerificationSection } from './VerificationSection';

/** The photo of a rider ID has the same name as that of a licence, so sending one marks both as sent. */
type PhotoName = 'ADDRESS' | 'LICENCE';

/** The documents that the tenant's staff check. */
export function DocumentSections() {
  const dispatch = useDispatch();
  const { manualVerification, manualDrivingLicenseVerification } = useSelector(selectNavigation);
  const { manualVerificationState } = useSelector(selectCustomer);
  const sent = useSelector(selectSentDocuments);
  const underWay = useSelector(selectDocumentUnderWay);
  const isProcessing = manualVerificationState === 'PROCESSING';

  // The state of the check outranks that of the upload, so the order of these tests matters. With
  // 'ADDRESS' sent, 'LICENCE' under way and no check begun, the address is 'done' and the licence
  // 'sending'.
  const stateOf = (photoName: PhotoName): SectionState => {
    const isSent = sent.includes(photoName);
    if (manualVerificationState === 'VERIFIED' || (isProcessing && isSent)) return 'done';
    if (isProcessing) return 'processing';
    if (underWay === photoName) return 'sending';
    // One document can be under way at a time. While another is, a sent one turns from 'sent',
    // which can be replaced, into 'done', which can't.
    if (isSent) return underWay ? 'done' : 'sent';
    return underWay ? 'waiting' : 'open';
  };
  // Depends on the check as a whole, so during it a section thanks the rider even if its own
  // document was not sent.
  const explain = (paragraph: string) =>
    isProcessing ? 'DrivingLicense.thanksForUpload' : paragraph;

  const handleChoosePhoto = async (photoName: PhotoName) => {
    try {
      const picture = await pickPhoto();
      // A pick that yields no picture ends quietly, without the alert.
      if (!picture) return;
      dispatch(uploadFile({ photoName, type: picture.type, uri: uploadAddressOf(picture) }));
    } catch (error) {
      // Reached when picking the photo or working out its upload address fails. The dispatch is
      // not awaited, so an upload that is rejected later does not end up here.
      dispatch(setError({ error }));
      showErrorAlert();
    }
  };

  return (
    <>
      {manualVerification && (
        <>
          <VerificationSection
            headline="DrivingLicense.uploadProofOfAddress"
            paragraph={explain('DrivingLicense.uploadAgainDrivingLicense')}
            title="DrivingLicense.proofOfAddress"
            icon="map-pin"
            state={stateOf('ADDRESS')}
            onPress={() => handleChoosePhoto('ADDRESS')}
          />
          <VerificationSection
            headline="DrivingLicense.mestralTitle"
            paragraph={explain('DrivingLicense.uploadMestralImage')}
            title="DrivingLicense.mestralProfilePage"
            icon="mestral"
            state={stateOf('LICENCE')}
            onPress={() => handleChoosePhoto('LICENCE')}
          />
        </>
      )}
      {manualDrivingLicenseVerification && (
        <VerificationSection
          headline="DrivingLicense.uploadProofOfLicense"
          paragraph={explain('DrivingLicense.manualDrivingLicenseCheck')}
          title="DrivingLicense.proofOfLicense"
          icon="driving-license"
          state={stateOf('LICENCE')}
          onPress={() => dispatch(checkCameraPermission({ routeName: 'UploadPhoto' }))}
        />
      )}
    </>
  );
}
