/*
 * Checks which button a vehicle card offers after each outcome of the requirements check: a
 * failure, a missing requirement and an empty list. The three rounds run on one card and one
 * store, and the labels are collected and compared at the end.
 */
import { act, screen } from '@testing-library/react-native';
import * as map from '@/map/store/actions';
import { show } from '@/testing/show';
import { freshState } from '@/testing/state';
import { VehicleTypeCard } from './VehicleTypeCard';

/**
 * Has the same station and category as the request in the loop, so that the answers count for this
 * card.
 */
const offered = { branchId: 21, categoryId: 15 };
const lacks = [{ rentalRequirement: 'CARD', message: '' }];

test('"Select" appears once the requirements have been checked, or the check has failed', async () => {
  const state = freshState();
  // Without this setting the card would ignore the check and show "Select" at once.
  state.auth.settings.rental.displayRentalRequirements = true;
  const nothing = () => {};
  const card = (
    <VehicleTypeCard
      category={offered}
      isBusy={false}
      selectVehicle={nothing}
      selectAlternativeVehicle={nothing}
    />
  );
  const store = await show(card, { state });
  const buttons: (string | undefined)[] = [];
  for (const answer of [
    map.getRentalRequirementsFail({ status: 500 }, offered),
    map.getRentalRequirementsSuccess({ ...offered, requirementsArray: lacks }),
    map.getRentalRequirementsSuccess({ ...offered, requirementsArray: [] }),
  ]) {
    // Each round starts a new check, during which the card must show no button, whatever the round
    // before has left.
    await act(async () => void store.dispatch(map.getRentalRequirements(21, 15)));
    expect(screen.queryByRole('button')).toBeNull();
    await act(async () => void store.dispatch(answer));
    buttons.push(screen.getByRole('button').props.accessibilityLabel);
  }
  // A failed check doesn't block the choice. The last "Select" also shows that an empty answer
  // replaces the requirement of the second round.
  expect(buttons).toEqual(['Select', 'Requirements', 'Select']);
});
