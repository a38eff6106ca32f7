import { useEffect, useState } from 'react';
import { ScrollView } from 'react-native';
import { Colors } from '@/core/palette';
import type { VerificationState } from '@/core/records/customer';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { isOpenable } from '@/core/utils/addresses';
import { toSixHexDigits } from '@/core/utils/colours';
import { showErrorAlert } from '@/core/utils/showErrorAlert';
import { MINUTE, SECOND } from '@/core/utils/time';
import { usePoll } from '@/core/utils/usePoll';
import { cameraPermission } from '@/platform/camera';
import { runIdentityCheck } from '@/platform/identityCheck';
import type { CheckOutcome } from '@/platform/identityCheck/types';
import { getCustomer } from '@/signin/store/actions';
import { useListEnd } from '@/ui/components/Footer';
import { LoadFailed, Waiting } from '@/ui/components/LoadStates';
import { useOnce } from '@/ui/components/useOnce';
import { initVerification } from '../store/actions';
import { selectDocumentUnderWay, selectVerificationMethod } from '../store/selectors';
import { verificationStateSelector } from '../store/verificationSelectors';
import { DocumentSections } from './DocumentSections';
import { OnfidoVerificationWebView } from './OnfidoVerificationWebView';
import { profileStyles } from './profileStyles';
import { type SectionState, VerificationSection } from './VerificationSection';

const PARAGRAPHS: Record<string, string> = {
  PROCESSING: 'Profile.drivingLicenseProcessingDescription',
  REJECTED: 'Profile.drivingLicenseRejectedDescription',
  RETRY: 'Profile.drivingLicenseRetryDescription',
};

const REPORT_PAUSE = 5 * SECOND;
const LONGEST_REPORT = MINUTE;

/**
 * The provider takes a moment to tell the backend of a finished check. Until then the rider must not be
 * asked to do it all again.
 */
function useReport(licence: VerificationState, reload: () => void) {
  const [awaited, setAwaited] = useState<VerificationState>();
  const isReported = awaited !== licence;
  usePoll(reload, { pause: REPORT_PAUSE, isOn: !isReported });
  useEffect(() => {
    if (isReported) return;
    const timer = setTimeout(setAwaited, LONGEST_REPORT, undefined);
    return () => {
      clearTimeout(timer);
      setAwaited(undefined);
    };
  }, [isReported]);
  return [isReported, () => setAwaited(licence)] as const;
}

/** The ways in which the rider can prove who they are, and how far each has come. */
export function DrivingLicenseForm() {
  const colors = Colors.colors;
  const s = profileStyles(colors);
  const dispatch = useDispatch();
  const { inProgress, hasFailed, response } = useSelector(selectVerificationMethod);
  const licence = useSelector(verificationStateSelector);
  const isDocumentUnderWay = Boolean(useSelector(selectDocumentUnderWay));
  const listEnd = useListEnd();
  const [webFlow, setWebFlow] = useState<string>();

  useEffect(() => {
    dispatch(initVerification());
    dispatch(getCustomer());
  }, [dispatch]);

  // A token finishes once: being asked to try again while this page is open needs a new one.
  const [hasFinished, setHasFinished] = useState(false);
  useEffect(() => {
    if (licence === 'PROCESSING') setHasFinished(true);
    if (licence !== 'RETRY' || !hasFinished) return;
    setHasFinished(false);
    dispatch(initVerification());
  }, [dispatch, licence, hasFinished]);

  const reload = () => dispatch(getCustomer({ forceReload: true }));
  const [isReported, awaitReport] = useReport(licence, reload);
  const finish = (outcome: CheckOutcome) => {
    setHasFinished(true);
    if (outcome === 'done') awaitReport();
    else reload();
  };

  const [handleVerification, isStarting] = useOnce(async () => {
    const { token, url } = response?.data ?? {};
    if (response?.type === 'ONFIDO_WEB' && url && isOpenable(url)) {
      // The flow has other ways to take pictures.
      await cameraPermission.requestPermission().catch(() => false);
      setWebFlow(url);
      return;
    }
    const primary = toSixHexDigits(colors.PRIMARY);
    const outcome = token ? await runIdentityCheck({ token, primary, onLate: finish }) : 'failed';
    if (outcome === 'failed') showErrorAlert();
    else finish(outcome);
  });

  if (webFlow) {
    const close = () => {
      finish('done');
      setWebFlow(undefined);
    };
    return <OnfidoVerificationWebView url={webFlow} onFinished={close} />;
  }
  if (inProgress) return <Waiting />;

  const shown = isReported ? licence : 'PROCESSING';
  let state: SectionState = isDocumentUnderWay ? 'waiting' : 'open';
  if (isStarting) state = 'sending';
  if (shown === 'PROCESSING') state = 'processing';
  if (licence === 'REJECTED') state = 'rejected';
  if (licence === 'VERIFIED') state = 'done';
  return (
    <ScrollView contentContainerStyle={[s.page, listEnd, { gap: 28 }]}>
      {(response?.type === 'VERIFF_SDK' || response?.type === 'ONFIDO_WEB') && (
        <VerificationSection
          headline="DrivingLicense.drivingLicense"
          paragraph={PARAGRAPHS[shown] ?? 'DrivingLicense.drivingLicenseInfo'}
          title="DrivingLicense.addDrivingLicense"
          icon="driving-license"
          state={state}
          onPress={handleVerification}
        />
      )}
      {hasFailed && (
        <LoadFailed
          text={strings('DrivingLicense.checkNotLoaded')}
          onRetry={() => dispatch(initVerification())}
        />
      )}
      <DocumentSections />
    </ScrollView>
  );
}
