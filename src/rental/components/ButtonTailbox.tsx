/*
 * Offers a button that sends the OPEN_TAILBOX operation for the current ride and disappears when
 * there is no ride. The store's operating flag marks it as busy.
 */
import { Colors } from '@/core/palette';
import { selectMapSettings } from '@/core/settings/selectors';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { rentalOperation } from '@/map/store/actions';
import { selectIsOperating, selectRide } from '@/map/store/selectors';
import { pillStyles } from '@/map/vehicle/pillStyles';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { useBottomInset } from '@/ui/components/useBottomInset';
import { Icon } from '@/ui/icons/Icon';

/** Opens the top case of the ride's vehicle. */
export function ButtonTailbox() {
  const dispatch = useDispatch();
  const rentalId = useSelector(selectRide)?.id;
  const isOperating = useSelector(selectIsOperating);
  // A plain boolean from the settings, not a hook, in spite of its prefix.
  const { useNavigateToStart } = useSelector(selectMapSettings);
  const colors = Colors.colors;
  const s = pillStyles(colors);
  const marginBottom = useBottomInset();
  if (!rentalId) return null;
  // The setting lifts the button by 45, and the inset is added as a margin: with an inset of 34
  // the two sums are 349 and 304.
  return (
    <PressArea
      busy={isOperating}
      onPress={() => dispatch(rentalOperation({ rentalId, state: 'OPEN_TAILBOX' }))}
      style={[s.pill, s.tailbox, { bottom: useNavigateToStart ? 315 : 270, marginBottom }]}
    >
      <Icon name="tailbox" size={20} color={s.text.color} />
      <Text style={s.text}>{strings('Map.openTailbox')}</Text>
    </PressArea>
  );
}
