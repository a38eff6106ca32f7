/*
 * Lets the rider pick which account pays and shows beside it how that account pays. The choice
 * lives in the payments store: a press dispatches the account, and the new balance comes back
 * through the selector to move the mark and change the payment part. That part appears only if a
 * card is stored, and it leads to the Payment screen whichever account is chosen.
 */
import { View } from 'react-native';
import { BUSINESS, DEFAULT, TAVIK } from '@/core/constants';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { PaymentInfo } from '@/payments/components/PaymentInfo';
import { setSelectedBalance } from '@/payments/store/actions';
import { selectCards, selectSelectedBalance } from '@/payments/store/selectors';
import { PressArea } from '@/ui/components/PressArea';
import { Tag } from '@/ui/components/Tag';
import { Text } from '@/ui/components/Text';
import { createStyles } from '@/ui/theme/createStyles';
import { optionLook } from '@/ui/theme/ink';

/**
 * These flags add options to the personal one, which is always listed. With both false it stands
 * alone.
 */
interface SwitchAccountProps {
  showBusinessOption: boolean;
  showTavikOption: boolean;
  /** A ride is being started: who pays can't be changed any more. */
  isBusy: boolean;
}

/** The choice of who pays for the ride with this vehicle. */
export function SwitchAccount({ showBusinessOption, showTavikOption, isBusy }: SwitchAccountProps) {
  const dispatch = useDispatch();
  const s = styles();
  // The look of a chosen option. Its ground and text colour go to each tag, its ink to the icon of
  // the chosen one only; the others are set apart by the inactive prop.
  const filled = optionLook(Colors.colors, true);
  const balance = useSelector(selectSelectedBalance);
  const hasCard = useSelector(selectCards).length > 0;

  // A balance other than these two, including a missing one, counts as personal, so the payment
  // part has a defined case.
  const chosen = balance === BUSINESS || balance === TAVIK ? balance : DEFAULT;
  // A switched-off option leaves false in the list, and the filter removes it before map takes the
  // entries apart. The business entry sets no iconSize, so Tag gets none for it.
  const accounts = [
    { account: DEFAULT, icon: 'user', label: strings('Tags.personal'), iconSize: 16 },
    showBusinessOption && { account: BUSINESS, icon: 'briefcase', label: strings('Tags.business') },
    showTavikOption && {
      account: TAVIK,
      icon: 'tavik',
      label: strings('Tags.tavik'),
      iconSize: 16,
    },
  ].filter((option) => option !== false);

  // Only the chosen tag shows its label, so the others need the accessibilityLabel to be told
  // apart by a screen reader. The chosen one is disabled, which keeps a second press from
  // dispatching the same account again.
  return (
    <View style={s.row}>
      <View accessibilityRole="radiogroup" style={s.tags}>
        {accounts.map(({ account, label, ...look }) => (
          <PressArea
            key={account}
            accessibilityRole="radio"
            accessibilityState={{ checked: account === chosen }}
            accessibilityLabel={label}
            disabled={account === chosen}
            busy={isBusy}
            hitSlop={7}
            onPress={() => dispatch(setSelectedBalance(account))}
          >
            <Tag
              {...look}
              text={account === chosen ? label : undefined}
              inactive={account !== chosen}
              iconColor={account === chosen ? filled.ink : undefined}
              customStyle={{ backgroundColor: filled.ground }}
              customTextStyle={{ color: filled.ink }}
            />
          </PressArea>
        ))}
      </View>
      {hasCard && (
        <PressArea
          onPress={() => NavigationService.navigate('Payment')}
          style={[s.payment, chosen !== DEFAULT && s.words]}
        >
          {chosen === DEFAULT ? (
            <PaymentInfo />
          ) : (
            <Text>
              {strings(
                chosen === TAVIK ? 'Payment.tavikPayment' : 'BusinessAccount.businessPayment',
              )}
            </Text>
          )}
        </PressArea>
      )}
    </View>
  );
}

const styles = createStyles(() => ({
  // If the line is too narrow, the payment stands below the accounts.
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 16 },
  payment: { minHeight: 44, justifyContent: 'center' },
  // The words wrap before the row does.
  words: { flexGrow: 1, flexBasis: 70, alignItems: 'flex-start' },
  tags: { flexDirection: 'row', alignItems: 'center', gap: 10 },
}));
