/*
 * Shows the web identity check while `webFlow` holds its address, a waiting view while the method
 * of verification loads, and otherwise the list of ways to prove an identity. The type of the
 * loaded `response` decides whether the check has a section, and its handler then opens a web page
 * or calls `runIdentityCheck`. The parent owns `webFlow`: setting it opens the page, and clearing
 * it closes the page and starts a new load.
 */
import { useCallback, useEffect } from 'react';
import { ScrollView } from 'react-native';
import { Colors } from '@/core/palette';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { hasFailed } from '@/core/store/operation';
import { strings } from '@/core/texts/strings';
import { isOpenable } from '@/core/utils/addresses';
import { toSixHexDigits } from '@/core/utils/colours';
import { showErrorAlert } from '@/core/utils/showErrorAlert';
import { cameraPermission } from '@/platform/camera';
import { runIdentityCheck } from '@/platform/identityCheck';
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

/**
 * States of the licence that are not listed get the general text where this is read.
 */
const PARAGRAPHS: Record<string, string> = {
  PROCESSING: 'Profile.drivingLicenseProcessingDescription',
  RETRY: 'Profile.drivingLicenseRetryDescription',
};

interface DrivingLicenseFormProps {
  /** The address of the web identity check, while that is open. */
  webFlow?: string;
  setWebFlow(address?: string): void;
}

/** The rider's ways to prove their identity, with the state of each. */
export function DrivingLicenseForm({ webFlow, setWebFlow }: DrivingLicenseFormProps) {
  const colors = Colors.colors;
  const s = profileStyles(colors);
  const dispatch = useDispatch();
  const { inProgress, errors, response } = useSelector(selectVerificationMethod);
  const licence = useSelector(verificationStateSelector);
  const isDocumentUnderWay = Boolean(useSelector(selectDocumentUnderWay));
  const listEnd = useListEnd();

  // Runs on mount, once the web page has closed and after an identity check that did not fail.
  // `useCallback` keeps it the same function between renders; a new one each time would set off
  // the effect below again and again.
  const load = useCallback(() => {
    // A token can be used only once, so another try needs a new one.
    dispatch(initVerification());
    dispatch(getCustomer({ forceReload: true }));
  }, [dispatch]);

  // A web check may be over even if the rider has left it by hand.
  useEffect(() => {
    if (!webFlow) load();
  }, [webFlow, load]);

  const [handleVerification, isStarting] = useOnce(async () => {
    const { token, url } = response?.data ?? {};
    // Without an address that can be opened, a web check goes on to the token below.
    if (response?.type === 'ONFIDO_WEB' && url && isOpenable(url)) {
      // The check also works without the camera: its page then offers other ways to add pictures.
      await cameraPermission.requestPermission().catch(() => false);
      setWebFlow(url);
      return;
    }
    const primary = toSixHexDigits(colors.PRIMARY);
    // A missing token counts as a failure, so the rider gets an alert and not a button without
    // effect. Other outcomes load again, even if the check was not completed.
    const outcome = token ? await runIdentityCheck({ token, primary }) : 'failed';
    if (outcome === 'failed') showErrorAlert();
    else load();
  });

  // Tested before `inProgress`, so a load can't take the open page away in the middle of a check.
  // Both early returns stand below the hooks, because React needs the same hooks in the same order
  // on each render.
  if (webFlow) {
    return <OnfidoVerificationWebView url={webFlow} onFinished={() => setWebFlow(undefined)} />;
  }
  if (inProgress) return <Waiting />;

  // The last match wins: a 'VERIFIED' licence is 'done' even while a document is being uploaded or
  // a check is starting.
  let state: SectionState = isDocumentUnderWay ? 'waiting' : 'open';
  if (isStarting) state = 'sending';
  if (licence === 'PROCESSING') state = 'processing';
  if (licence === 'VERIFIED') state = 'done';
  return (
    <ScrollView contentContainerStyle={[s.page, listEnd, { gap: 28 }]}>
      {(response?.type === 'VERIFF_SDK' || response?.type === 'ONFIDO_WEB') && (
        <VerificationSection
          headline="DrivingLicense.drivingLicense"
          paragraph={PARAGRAPHS[licence] ?? 'DrivingLicense.drivingLicenseInfo'}
          title="DrivingLicense.addDrivingLicense"
          icon="driving-license"
          state={state}
          onPress={handleVerification}
        />
      )}
      {hasFailed(errors) && (
        <LoadFailed
          text={strings('DrivingLicense.checkNotLoaded')}
          onRetry={() => dispatch(initVerification())}
        />
      )}
      <DocumentSections />
    </ScrollView>
  );
}
