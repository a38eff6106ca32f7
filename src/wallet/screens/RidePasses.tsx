/*
 * Lists the ride passes, split into those in use and those on offer, and receives the rider after
 * a payment at the bank. The hook supplies the passes, their load state and a function to fetch
 * them again, which the retry button and the return link share. The link's outcome is noted, the
 * list is fetched anew, and then a modal or an alert tells the rider how it went.
 */
import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { NavigationService, useLink, useLoad } from '@/core/navigation';
import { Colors } from '@/core/palette';
import type { RidePass } from '@/core/records/wallet';
import { useDispatch } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { noteOutcome } from '@/payments/paymentReturn';
import { getCreditCards } from '@/payments/store/actions';
import { showAlert } from '@/platform/alert';
import { useListEnd } from '@/ui/components/Footer';
import { NoRows } from '@/ui/components/LoadStates';
import { pageHeader } from '@/ui/components/pageHeader';
import { Text } from '@/ui/components/Text';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { Icon } from '@/ui/icons/Icon';
import { pageStyles } from '@/ui/theme/pageStyles';
import { RidePassItem } from '../components/RidePassItem';
import { SuccessBottomModal } from '../sheets/SuccessBottomModal';
import { timeAndStateActive } from '../store/ridePasses';
import { useRidePasses } from '../useRidePasses';

export const ridePassesNavigationOptions = () =>
  pageHeader({
    title: 'RidePasses.listTitle',
    onClose: NavigationService.back,
    gestureEnabled: false,
  });

const text = (key: string) => strings(`RidePasses.${key}`);

/**
 * The code is the React key, so codes must be unique within a group; duplicates would make React
 * mix up rows.
 */
function Group({ title, passes }: { title: string; passes: RidePass[] }) {
  return (
    <>
      <Text
        accessibilityRole="header"
        style={[pageStyles(Colors.colors).heading, { marginTop: 10 }]}
      >
        {text(title)}
      </Text>
      {passes.map((pass) => (
        <RidePassItem key={pass.code} ridePass={pass} />
      ))}
    </>
  );
}

/** The passes of the closest branch; those that the rider can use come first. */
export function RidePasses() {
  const colors = Colors.colors;
  const s = pageStyles(colors);
  const dispatch = useDispatch();
  const listEnd = useListEnd();
  const { ridePasses, load, getRidePasses } = useRidePasses();
  // The modal is part of the list view below. If the link arrives while there are no passes, the
  // thanks wait in this state until some are loaded.
  const [isThanking, setIsThanking] = useState(false);

  useHardwareBack(NavigationService.back);
  // The braces-free callback would hand the result of dispatch to useLoad; void makes it return
  // nothing.
  useLoad(() => void dispatch(getCreditCards()));
  // The rider is back from the bank. Anybody can write such a link, so this only shows a message and reloads.
  useLink('RidePasses', ({ success }) => {
    // The value is text from a link, not a boolean, hence the comparisons with 'true' and 'false'
    // below. A plain truth test would take 'false' for a success. With any other value, or none,
    // the list is reloaded without a message.
    noteOutcome(success);
    getRidePasses();
    if (success === 'true') setIsThanking(true);
    if (success === 'false') {
      showAlert(text('ridePassPurchaseFailTitle'), text('ridePassPurchaseFailDescription'));
    }
  });

  // Covers loading, failure and a truly empty answer alike. The load state passed to NoRows is
  // what tells them apart.
  if (ridePasses.length === 0) {
    return (
      <View style={s.screen}>
        <NoRows
          load={load}
          onRetry={getRidePasses}
          icon="ride-pass"
          title={text('emptyListTitle')}
          text={`${text('emptyListDescription')}\n${text('pleaseTryLater')}`}
        />
      </View>
    );
  }

  // The same test and its negation split the list, so a pass lands in exactly one group and keeps
  // its order there. With A and C active and B not, the groups are A, C and B. Without an active
  // pass the second group's title invites to choose one instead of naming the others.
  const current = ridePasses.filter(timeAndStateActive);
  const others = ridePasses.filter((pass) => !timeAndStateActive(pass));
  return (
    <View style={s.screen}>
      <ScrollView contentContainerStyle={[s.cards, listEnd]}>
        <View style={{ alignItems: 'center', gap: 8 }}>
          <Icon name="ride-pass" size={56} color={colors.PRIMARY} />
          <Text style={s.message}>{text('description')}</Text>
        </View>
        {current.length > 0 && <Group title="activePasses" passes={current} />}
        <Group title={current.length > 0 ? 'others' : 'choosePass'} passes={others} />
      </ScrollView>
      {isThanking && (
        <SuccessBottomModal
          description={text('ridePassPlan.successModalDescription')}
          onCloseModal={() => setIsThanking(false)}
        />
      )}
    </View>
  );
}
