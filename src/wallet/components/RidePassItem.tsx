/*
 * Draws a ride pass as a pressable card with its price, its benefits and, for an active pass, the
 * time and rentals left. RidePassItem derives a few flags from the pass, and these decide the
 * border, the labels and the screen that a press opens. Validity fills the lower part for an
 * active pass that isn't cancelled. The remaining time is taken from the clock at each render, and
 * no timer here refreshes it.
 */
import { View } from 'react-native';
import { now } from '@/core/client/clock';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import type { RidePass } from '@/core/records/wallet';
import { strings } from '@/core/texts/strings';
import { getPriceWithCurrency } from '@/core/utils/money';
import { MINUTE } from '@/core/utils/time';
import { priceToPay } from '@/payments/sources';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { Icon } from '@/ui/icons/Icon';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk } from '@/ui/theme/ink';
import { pageStyles } from '@/ui/theme/pageStyles';
import { bulletKeys, remainingTimeText, rentalsLeftText, validityLength } from '../passes';
import { cancelledState, timeAndStateActive, usedUpState } from '../store/ridePasses';
import { StatusLabel } from './StatusLabel';
import { ValidityBar } from './ValidityBar';

/**
 * Has three outcomes: nothing, just the text of the rentals left, or the bar with the time and
 * rentals below it. Without an end date there is no time to measure, so the bar is left out.
 */
function Validity({ ridePass }: { ridePass: RidePass }) {
  const colors = Colors.colors;
  const shared = pageStyles(colors);
  const s = styles(colors);
  const rentalsLeft = rentalsLeftText(ridePass);
  // A pass without an end.
  if (!ridePass.validUntil) {
    return rentalsLeft ? <Text style={[shared.note, s.validity]}>{rentalsLeft}</Text> : null;
  }
  // Negative once the end has passed. The bar gets it clamped to 0, but remainingTimeText receives
  // the raw difference.
  const left = Date.parse(ridePass.validUntil) - now();
  // ValidityBar needs whole numbers in one unit, so both are given in minutes. Rounding up keeps a
  // sliver of time visible: 30 seconds left count as 1 minute, and 90 seconds as 2. A used-up pass
  // keeps its bar, but in grey.
  return (
    <View style={s.validity}>
      <ValidityBar
        left={Math.max(0, Math.ceil(left / MINUTE))}
        length={Math.ceil(validityLength(ridePass) / MINUTE)}
        isUsedUp={ridePass.status === usedUpState}
      />
      <View style={shared.ends}>
        <View style={shared.hint}>
          <Icon name="clock" size={16} color={faintInk(colors)} />
          <Text style={shared.note}>{remainingTimeText(left)}</Text>
        </View>
        <Text style={shared.note}>{rentalsLeft}</Text>
      </View>
    </View>
  );
}

/** Opens the summary of a current pass, or the offer of another one. */
export function RidePassItem({ ridePass }: { ridePass: RidePass }) {
  const colors = Colors.colors;
  const shared = pageStyles(colors);
  const s = styles(colors);
  const { name, description, currency, isActive, status, highlight } = ridePass;
  // Not the same as isActive: this flag sets the border and the target of a press, while isActive
  // controls the used-up label and the validity.
  const isCurrent = timeAndStateActive(ridePass);
  // An active pass never gets the ribbon, so the ribbon and the validity can't meet at the bottom
  // of the card.
  const isPopular = highlight && !isActive;
  // The entries are text keys and serve as React keys as well, so they must be unique within a
  // pass.
  const bullets = bulletKeys(ridePass);
  // The ribbon is positioned absolutely and takes no room in the layout. The extra padding of
  // aboveRibbon keeps the content clear of it, so both depend on isPopular.
  return (
    <PressArea
      onPress={() =>
        NavigationService.navigate(isCurrent ? 'RidePassSummary' : 'RidePassPlan', { ridePass })
      }
      style={[shared.card, isCurrent && s.current, isPopular && s.aboveRibbon]}
    >
      <View style={s.top}>
        <View style={shared.titles}>
          <Text style={shared.name}>{name}</Text>
          <Text style={shared.note}>{description}</Text>
        </View>
        <View style={shared.figures}>
          <Text style={shared.amount}>
            {getPriceWithCurrency(priceToPay(ridePass), currency, 'unlessWhole')}
          </Text>
          {isActive && status === usedUpState && (
            <StatusLabel text={strings('RidePasses.usedUp')} containerStyles={shared.atEnd} />
          )}
        </View>
      </View>
      {bullets.length > 0 && <View style={shared.line} />}
      {bullets.map((key) => (
        <View key={key} style={s.bullet}>
          <Icon name="check" size={18} color={colors.SUCCESS} />
          <Text style={s.bulletText}>{strings(key)}</Text>
        </View>
      ))}
      {isActive && status !== cancelledState && <Validity ridePass={ridePass} />}
      {isPopular && (
        <StatusLabel
          text={strings('RidePasses.mostPopular')}
          color={colors.SUCCESS}
          containerStyles={s.ribbon}
        />
      )}
    </PressArea>
  );
}

/**
 * The ribbon sits in the bottom end corner and rounds just two of its corners. Its borderRadius of
 * 0 is needed to undo the radius that StatusLabel sets for all four. Start and end, unlike left
 * and right, follow the writing direction.
 */
const styles = createStyles((colors) => ({
  current: { borderWidth: 1, borderColor: colors.SUCCESS },
  top: { flexDirection: 'row', gap: 12 },
  bullet: { flexDirection: 'row', gap: 8, paddingVertical: 3 },
  bulletText: { flexShrink: 1 },
  validity: { marginTop: 16 },
  aboveRibbon: { paddingBottom: 26 },
  ribbon: {
    position: 'absolute',
    bottom: 0,
    end: 0,
    paddingHorizontal: 12,
    paddingVertical: 4,
    borderRadius: 0,
    borderTopStartRadius: corners.card,
    borderBottomEndRadius: corners.card,
  },
}));
