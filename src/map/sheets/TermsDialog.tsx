/*
 * Asks the rider to accept the terms, with links to read them first. The terms come from the
 * store; when the tenant has texts of its own they become the links, otherwise the app's own pages
 * are offered. An additional clause, if there is one, brings a switch that has to be on before Yes
 * works. Yes closes the dialog and sends the acceptance for a branch, while No just closes it.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import type { TermsAndConditions } from '@/core/records/customer';
import { selectMainSettings } from '@/core/settings/selectors';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { openExternalURL } from '@/core/utils/addresses';
import { acceptTermsAndConditions } from '@/signin/store/actions';
import { selectTerms } from '@/signin/store/selectors';
import { Switch } from '@/ui/components/Switch';
import { Text } from '@/ui/components/Text';
import { TextLink } from '@/ui/components/TextLink';
import { createStyles } from '@/ui/theme/createStyles';
import { textStyles } from '@/ui/theme/textStyles';
import { setModalTermsAndCond } from '../store/actions';
import { ModalDialog } from './ModalDialog';

/**
 * A link without an address does nothing when pressed.
 */
const open = (address = '') => {
  if (address) openExternalURL(address);
};

/** Opens when the backend refuses a request because the rider has not accepted its newest terms. */
export function TermsDialog() {
  const dispatch = useDispatch();
  const record = useSelector(selectTerms);
  // While the terms load, the dialog may still have those of another branch, which the rider must not accept here.
  const isLoading = useSelector(({ auth }) => auth.getTermsAndConditions.inProgress);
  // Stands in for the branch when the loaded record names none or there is no record.
  const { tcBranchId } = useSelector(selectMainSettings);
  // Starts as false each time the dialog is mounted, so consent to the addition is never carried
  // over from an earlier opening.
  const [isAdditionAccepted, setIsAdditionAccepted] = useState(false);
  // Without a record the terms are empty: no switch is shown, and `Links` falls back to the app's
  // pages.
  const terms = record?.termsAndConditions ?? {};
  const hasAddition = Boolean(terms.additionalTermsAndConditionsText);
  const close = () => dispatch(setModalTermsAndCond(false));
  return (
    <ModalDialog
      title={strings('Terms.headerTitle')}
      isYesDisabled={isLoading || (hasAddition && !isAdditionAccepted)}
      onPressOk={() => {
        // The dialog goes at once and does not wait for the outcome of the acceptance.
        close();
        dispatch(acceptTermsAndConditions({ branchId: record?.branchId ?? tcBranchId }));
      }}
      onPressNo={close}
      condition={
        hasAddition && (
          <Addition
            terms={terms}
            isAccepted={isAdditionAccepted}
            onChange={setIsAdditionAccepted}
          />
        )
      }
    >
      <Links terms={terms} />
    </ModalDialog>
  );
}

/** The tenant's own pages, or else those of the app. */
function Links({ terms }: { terms: TermsAndConditions }) {
  // One text from the tenant is enough to choose its links over the app's. The tenant's links open
  // outside the app and leave the dialog standing, so the rider comes back to the question; the
  // app's pages are part of its own navigation.
  const dispatch = useDispatch();
  const colors = Colors.colors;
  const s = styles(colors);
  const { termsAndConditionsText = '', privacyGuidelinesText = '' } = terms;
  // The colour is a parameter because the tenant's links and the app's links are drawn in
  // different ones.
  const link = (text: string, color: string, onPress: () => void) => (
    <TextLink onPress={onPress} style={[s.text, s.link, { color }]}>
      {text}
    </TextLink>
  );
  if (termsAndConditionsText || privacyGuidelinesText) {
    return (
      <Text style={s.text}>
        {link(termsAndConditionsText, colors.ACTIVE, () => open(terms.termsAndConditionsUrl))}
        {strings('Terms.And')}
        {link(privacyGuidelinesText, colors.ACTIVE, () => open(terms.privacyGuidelinesUrl))}
      </Text>
    );
  }
  // The dialog would cover the page.
  const read = (page: 'Terms' | 'Privacy') => () => {
    // Going to a page ends the question without an answer, as No does: nothing is accepted.
    dispatch(setModalTermsAndCond(false));
    NavigationService.navigate(page);
  };
  return (
    <Text style={s.text}>
      {strings('Terms.Please')}
      {link(strings('Terms.Terms'), colors.PRIMARY, read('Terms'))}
      {strings('Terms.And')}
      {link(strings('Terms.Data'), colors.PRIMARY, read('Privacy'))}
      {strings('Terms.Accept')}
    </Text>
  );
}

interface AdditionProps {
  terms: TermsAndConditions;
  isAccepted: boolean;
  onChange: (isAccepted: boolean) => void;
}

/**
 * Keeps no state of its own. The dialog holds the answer, because its Yes button depends on it.
 * The switch bears no visible text, so the clause beside it is also given as its label for screen
 * readers.
 */
function Addition({ terms, isAccepted, onChange }: AdditionProps) {
  const colors = Colors.colors;
  const s = styles(colors);
  return (
    <View style={s.addition}>
      <Switch
        accessibilityLabel={terms.additionalTermsAndConditionsText}
        value={isAccepted}
        onValueChange={onChange}
        style={s.switch}
      />
      <Text style={s.additionText}>
        {`${terms.additionalTermsAndConditionsText} `}
        <TextLink
          onPress={() => open(terms.additionalTermsAndConditionsUrl)}
          style={[s.link, { ...textStyles.note, color: colors.ACTIVE }]}
        >
          {strings('Terms.additionalTermsUrlLabel')}
        </TextLink>
      </Text>
    </View>
  );
}

/**
 * No colours are set here; each link gets its own where it is made.
 */
const styles = createStyles(() => ({
  text: textStyles.body,
  link: { fontWeight: '600' },
  addition: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  additionText: { flex: 1, ...textStyles.note },
  switch: { transform: [{ scale: 0.8 }] },
}));
