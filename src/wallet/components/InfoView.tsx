/*
 * Shows a button for each extra that the tenant offers or the rider holds: membership, insurance
 * and business account. A table turns settings and store data into visibility, label and colour
 * for each, and the hidden ones are filtered out before drawing. A press only reports the extra
 * and whether it is held; what opens is up to the parent.
 */
import { View } from 'react-native';
import { SUBSCRIPTION_ACTIVE } from '@/core/constants';
import { Colors } from '@/core/palette';
import { selectIsInsuranceActiveSettings, selectSettings } from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { useWalletColor } from '@/payments/components/useWalletColor';
import { selectInsuranceAddition } from '@/payments/store/selectors';
import {
  selectBusinessCode,
  selectBusinessRequest,
  selectShownBusiness,
} from '@/profile/business/store/selectors';
import { selectInsurance } from '@/signin/store/selectors';
import { selectMembership } from '../store/selectors';
import { WalletIconButton } from './WalletIconButton';

/**
 * Also the React key of a button, so each may occur only once in the table.
 */
export type Extra = 'membership' | 'insurance' | 'business';

interface InfoViewProps {
  /** `isHeld`: the rider has it already. */
  openModal(extra: Extra, isHeld: boolean): void;
  isUserInRoaming: boolean;
}

const row = { flexDirection: 'row', gap: 10 } as const;

/** The tenant's extras beside rides. One that the rider has can be cancelled here. */
export function InfoView({ openModal, isUserInRoaming }: InfoViewProps) {
  const { PRIMARY } = Colors.colors;
  const colorOf = useWalletColor();
  const accounts = useSelector(selectSettings);
  const membership = useSelector(selectMembership);
  const isActiveInsurance = useSelector(selectIsInsuranceActiveSettings);
  const addition = useSelector(selectInsuranceAddition);
  const insurance = useSelector(selectInsurance);
  const hasBusiness = Boolean(useSelector(selectBusinessCode));
  const business = useSelector(selectShownBusiness);
  const businessRequest = useSelector(selectBusinessRequest);
  // Decides between the labels of a held membership: active if it renews itself, expiring if it
  // merely runs out.
  const renews = membership?.autoRenewal === SUBSCRIPTION_ACTIVE;

  // A membership is hidden while roaming, even one that is held. A held insurance is shown
  // whatever the settings say; a new one needs both the setting and an addition to offer. For
  // business the settings alone decide. Its label is active once there is a code, and pending with
  // just an account or a request; a request alone is labelled pending but passed on as not held.
  // `as const` keeps the names as literal types for `openModal`, `strings` and `colorOf`.
  const buttons = (
    [
      {
        extra: 'membership',
        shows: !isUserInRoaming && (membership || accounts?.subscriptions?.active),
        isHeld: Boolean(membership),
        icon: 'users',
        color: 'MEMBERSHIP_ICON',
        text: 'Membership.membership',
        label: membership && (renews ? 'Payment.active' : 'Payment.expiring'),
      },
      {
        extra: 'insurance',
        shows: insurance || (isActiveInsurance && addition),
        isHeld: Boolean(insurance),
        icon: 'shield',
        color: 'INSURANCE_ICON',
        text: 'Insurance.insurance',
        label: insurance && 'Payment.active',
      },
      {
        extra: 'business',
        shows: accounts?.businessAccounts?.active && accounts.businessAccounts.showInWallet,
        isHeld: Boolean(business),
        icon: 'briefcase',
        color: 'BUSINESS_ICON',
        text: 'BusinessAccount.business',
        label: hasBusiness ? 'Payment.active' : (business ?? businessRequest) && 'Payment.pending',
      },
    ] as const
  ).filter(({ shows }) => shows);

  // An empty row would still count as a child in the parent's layout and could leave a gap there.
  if (buttons.length === 0) return null;
  return (
    <View style={row}>
      {buttons.map(({ extra, isHeld, icon, color, text, label }) => (
        <WalletIconButton
          key={extra}
          iconName={icon}
          text={strings(text)}
          activeText={label ? strings(label) : undefined}
          singleButton={buttons.length === 1}
          customIconColor={colorOf(color, PRIMARY)}
          activeColor={colorOf('ACTIVE_LABEL', PRIMARY)}
          onPress={() => openModal(extra, isHeld)}
        />
      ))}
    </View>
  );
}
