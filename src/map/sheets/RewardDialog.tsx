/*
 * Explains the reward for parking at a station, either with the figures of one station or in
 * general words. The figures come from the store, and whether there are any decides both the texts
 * and how the sheet behaves: with them the map stays usable, without them the sheet covers the
 * screen behind a backdrop. Closing lowers the flag on the map screen and empties the figures.
 */
import { useRef } from 'react';
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { priceText } from '@/core/utils/money';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { Sheet, type SheetRef } from '@/ui/components/Sheet';
import { Text } from '@/ui/components/Text';
import { Icon } from '@/ui/icons/Icon';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk } from '@/ui/theme/ink';
import { CARD_GUTTER } from '@/ui/theme/pageStyles';
import { textStyles } from '@/ui/theme/textStyles';
import { useMapScreen } from '../mapScreen/MapScreenContext';
import { useStationSheet } from '../mapScreen/useStationSheet';
import { setRewardsDescription } from '../store/actions';

/** The reward for parking a vehicle at a station. */
export function RewardDialog() {
  const colors = Colors.colors;
  const s = styles(colors);
  const dispatch = useDispatch();
  const { setFlag } = useMapScreen();
  const sheet = useRef<SheetRef>(null);
  const reward = useSelector(({ map }) => map.setRewardsDescription.description);
  // Missing figures become empty texts, the same value that `close` writes, so one comparison
  // covers a reward never set and one that was cleared.
  const { rentalRebate = '', numberOfRentals = '' } = reward || {};
  // One figure is enough. With a rebate of '5' and no number of rentals, the sheet behaves as a
  // station's, the first text names the rebate and the second falls back to the general wording. A
  // figure of 0 also counts, since it differs from the empty text.
  const isOfStation = rentalRebate !== '' || numberOfRentals !== '';
  const reportHeight = useStationSheet();

  // Runs as the sheet's `onClose`. The button asks the sheet to close instead of calling this, so
  // both ways out end here and the flag and the figures are reset together.
  const close = () => {
    setFlag('isRewardDialogOpen', false);
    // The dialog may open next for a vehicle, whose reward has no figures.
    dispatch(setRewardsDescription({ rentalRebate: '', numberOfRentals: '' }));
  };

  return (
    <Sheet
      ref={sheet}
      isOpen
      onClose={close}
      // With a station's reward the map can be used, to compare others.
      onHeight={isOfStation ? reportHeight : undefined}
      coverScreen={!isOfStation}
      hasBackdrop={!isOfStation}
      backButtonClose
      accessibilityLabel={strings('Map.earnReward')}
    >
      <View style={s.content}>
        <Icon name="promotion" size={46} color={colors.PRIMARY} />
        <Text accessibilityRole="header" style={s.title}>
          {strings('Map.earnReward')}
        </Text>
        <Text style={s.text}>
          {rentalRebate === ''
            ? strings('Map.descriptionRewardStation')
            : priceText('Membership.rentalRebate', { rentalRebate }, undefined, 'asSent')}
        </Text>
        <Text style={s.text}>
          {numberOfRentals === ''
            ? strings('Map.descriptionEarnReward')
            : strings('Membership.benefitsOfStation', { numberOfRentals })}
        </Text>
        <View style={s.button}>
          <ButtonSubmit text={strings('Map.ok')} call={() => sheet.current?.close()} />
        </View>
      </View>
    </Sheet>
  );
}

const styles = createStyles((colors) => ({
  content: { alignItems: 'center', gap: 12, paddingHorizontal: CARD_GUTTER },
  title: { ...textStyles.heading, fontWeight: '700' },
  text: {
    ...textStyles.detail,
    textAlign: 'center',
    color: faintInk(colors),
  },
  button: { width: '100%', marginTop: 8 },
}));
