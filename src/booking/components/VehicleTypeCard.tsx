/*
 * Draws one offer of the vehicle search as a card with name, picture, price and a single action.
 * Name and picture are looked up by the category's id, while price and availability come with the
 * offer. `Action` picks what the rider can do from the offer, the settings and the state of the
 * requirements check in the store. A choice is handed to the parent's callbacks, whereas missing
 * requirements are dealt with here by leaving the flow for the status screen.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import type { AvailableCategory } from '@/core/records/booking';
import { selectRentalSettings } from '@/core/settings/selectors';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { closeBookingDialog, setModalTermsAndCond } from '@/map/store/actions';
import { needsTerms, selectRequirementsOf } from '@/map/store/selectors';
import { offerKey } from '@/map/store/state';
import { useCategory } from '@/map/useCategory';
import { getTermsAndConditions } from '@/signin/store/actions';
import { Button } from '@/ui/components/Button';
import { CachedImage } from '@/ui/components/CachedImage';
import { PressArea } from '@/ui/components/PressArea';
import { Spinner } from '@/ui/components/Spinner';
import { Text } from '@/ui/components/Text';
import { forwardChevron } from '@/ui/icons/arrows';
import { Icon } from '@/ui/icons/Icon';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk, ink } from '@/ui/theme/ink';
import { textStyles } from '@/ui/theme/textStyles';
import { offerTexts } from '../prices';
import { stepStyles } from './Step';

interface VehicleTypeCardProps {
  category: AvailableCategory;
  /** The card was chosen, and the next step is about to open. */
  isBusy: boolean;
  selectVehicle(category: AvailableCategory): void;
  /**
   * Called in place of `selectVehicle` when the offer is marked as an alternative.
   */
  selectAlternativeVehicle(category: AvailableCategory): void;
}

/** One offer, with its price and one button. */
export function VehicleTypeCard(props: VehicleTypeCardProps) {
  const { category } = props;
  const s = styles(Colors.colors);
  // The category may be unknown or have no properties. The card then goes without name and picture
  // but keeps price and action.
  const { name, image } = useCategory(category.categoryId)?.appProperties ?? {};
  return (
    <View role="group" accessibilityLabel={name} style={[stepStyles(Colors.colors).card, s.card]}>
      <View style={s.top}>
        <View style={s.column}>
          {name ? (
            <Text accessibilityRole="header" style={s.name}>
              {name}
            </Text>
          ) : null}
          <VehicleTypePricing category={category} />
        </View>
        {image ? (
          <CachedImage uri={image} style={[s.picture, category.notAvailable && s.faded]} />
        ) : null}
      </View>
      <Action {...props} />
    </View>
  );
}

/**
 * Without a note the price is plain text. With one, the line becomes a button that opens and
 * closes the note below it, and an icon hints at that.
 */
function VehicleTypePricing({ category }: { category: AvailableCategory }) {
  const colors = Colors.colors;
  const s = styles(colors);
  // Stands before the early return because React needs the same hooks in each render, and an offer
  // may gain or lose its note.
  const [isNoteOpen, setIsNoteOpen] = useState(false);
  const { line, note } = offerTexts(category);
  if (!note) return <Text style={s.price}>{line}</Text>;
  return (
    <>
      <PressArea
        aria-expanded={isNoteOpen}
        hitSlop={12}
        onPress={() => setIsNoteOpen(!isNoteOpen)}
        style={s.row}
      >
        <Icon name="info" size={18} color={faintInk(colors)} />
        <Text style={s.price}>{line}</Text>
      </PressArea>
      {isNoteOpen && <Text style={s.note}>{note}</Text>}
    </>
  );
}

/**
 * Returns the first case that fits, so the order of the checks decides. An offer that is both
 * taken and an alternative shows just the "not available" label. If the setting for requirements
 * is off, stored requirements are ignored and the offer can be chosen directly.
 */
function Action({
  category,
  isBusy,
  selectVehicle,
  selectAlternativeVehicle,
}: VehicleTypeCardProps) {
  const colors = Colors.colors;
  const s = styles(colors);
  const dispatch = useDispatch();
  const { displayRentalRequirements } = useSelector(selectRentalSettings);
  const requirements = useSelector((state) => selectRequirementsOf(state, category));
  // Looks for this offer's own key, so a check of another offer puts no spinner here.
  const isChecking = useSelector(({ map }) =>
    map.rentalRequirements.asked.includes(offerKey(category)),
  );

  if (category.notAvailable) {
    return <Text style={s.taken}>{strings('Bookings.notAvailableBookingLabel')}</Text>;
  }
  // Comes before the look at the requirements, since a list from an earlier check may be outdated
  // while a new one runs.
  if (displayRentalRequirements && isChecking) {
    return (
      <View style={s.checking}>
        <Spinner size={30} color={ink(colors)} />
      </View>
    );
  }
  // An empty list falls through to the choice of the vehicle. A failed check can end up there as
  // well, so the rider is not held back by it.
  if (displayRentalRequirements && requirements.length > 0) {
    // Closes the booking dialog and shows on the status screen what is missing. The requirements
    // travel as a parameter, so that screen gets the very list this button was drawn for.
    const open = () => {
      dispatch(closeBookingDialog());
      NavigationService.navigate('Status', { requirements });
      // The terms are loaded and their modal opened only if one of the requirements is about them.
      // Otherwise the status screen is enough.
      if (!needsTerms(requirements)) return;
      // The vehicle may be at another station than the searched one.
      dispatch(getTermsAndConditions({ branchId: category.branchId }));
      dispatch(setModalTermsAndCond(true));
    };
    return <CardButton title={strings('Booking.requirementsButton')} onPress={open} />;
  }
  // An ordinary offer at the searched station. `isBusy` shows on this button alone, as the link
  // for alternatives below has no busy state.
  if (!category.alternative) {
    const title = strings('Bookings.selectBookingButtonTitle');
    return <CardButton title={title} isBusy={isBusy} onPress={() => selectVehicle(category)} />;
  }
  // An alternative gets a link instead of the button, with a line above it that says what it is,
  // so that the rider doesn't take it for an offer of the chosen station.
  return (
    <View style={s.alternative}>
      <Text style={s.note}>{strings('Bookings.alternativeOptions')}</Text>
      <PressArea
        accessibilityLabel={strings('Bookings.differentLocation')}
        hitSlop={12}
        onPress={() => selectAlternativeVehicle(category)}
        style={s.row}
      >
        <Icon name="map-pin" size={18} color={colors.ACTIVE} />
        <Text style={s.link}>{strings('Bookings.differentLocation')}</Text>
        <Icon name={forwardChevron()} size={18} color={ink(colors)} />
      </PressArea>
    </View>
  );
}

/**
 * The card's button, used for choosing as well as for the requirements. While busy it keeps its
 * title and swaps the arrow for a spinner of the same size, 21, so its width doesn't jump.
 */
function CardButton({
  title,
  isBusy,
  onPress,
}: {
  title: string;
  /**
   * Left out by the requirements button, which opens its screen at once and has nothing to wait
   * for.
   */
  isBusy?: boolean;
  onPress(): void;
}) {
  const colors = Colors.colors;
  const s = styles(colors);
  return (
    <Button
      title={title}
      busy={isBusy}
      onPress={onPress}
      iconAfterText
      containerStyles={s.button}
      iconContainerStyles={s.buttonIcon}
    >
      {isBusy ? (
        <Spinner size={21} color={colors.WHITE} />
      ) : (
        <Icon name={forwardChevron()} size={21} color={colors.WHITE} />
      )}
    </Button>
  );
}

/**
 * The picture takes 36% of the width and the text column the rest, where long names wrap. The
 * button has a minimum height and not a fixed one, so a title in two lines can make it grow.
 * `maxWidth` keeps rows and buttons inside the card, because its children are aligned to the start
 * and would otherwise be as wide as their content.
 */
const styles = createStyles((colors) => ({
  card: { alignItems: 'flex-start', gap: 4, padding: 16 },
  top: { alignSelf: 'stretch', flexDirection: 'row', gap: 8 },
  column: { flex: 1, gap: 6, alignItems: 'flex-start' },
  picture: { width: '36%', height: 76 },
  faded: { opacity: 0.4 },
  name: { ...textStyles.heading, fontWeight: '700' },
  row: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 6 },
  price: { flexShrink: 1 },
  note: { ...textStyles.caption, color: faintInk(colors) },
  taken: {
    marginTop: 6,
    paddingVertical: 8,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: corners.control,
    borderColor: colors.DANGER,
    fontWeight: '600',
    color: colors.DANGER,
  },
  // As high as the button that replaces it.
  checking: { height: 44, marginTop: 6, justifyContent: 'center' },
  alternative: { maxWidth: '100%', marginTop: 6, gap: 4, alignItems: 'flex-start' },
  link: { flexShrink: 1, ...textStyles.detail, fontWeight: '600' },
  button: {
    maxWidth: '100%',
    minHeight: 44,
    marginTop: 6,
    paddingVertical: 4,
    backgroundColor: colors.ACTIVE_BUTTON,
  },
  buttonIcon: { marginStart: 6, marginEnd: -6 },
}));
