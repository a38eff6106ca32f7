/*
 * Covers riders who own one group and have a membership in another, where the sheet has to agree
 * with `selectPayer` on which group pays. An approved membership puts the other group first, a
 * requested one leaves the rider's own in place.
 */
import { screen } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { selectPayer } from '@/rental/payer';
import { press } from '@/testing/press';
import { show } from '@/testing/show';
import { freshState } from '@/testing/state';
import { deleteBusiness, leaveBusiness } from '../store/actions';
import { BusinessView } from './BusinessView';

/**
 * The name has to begin with "mock": Jest lifts `jest.mock` above the imports and lets its factory
 * refer to outside variables of such names.
 */
const mockDispatch = jest.fn();
jest.mock('@/core/store/hooks', () => ({
  ...jest.requireActual('@/core/store/hooks'),
  // Actions are recorded and not reduced, so the state, and with it the sheet, is the same for the
  // second press. The other hooks stay real and read the given state.
  useDispatch: () => mockDispatch,
}));

test.each([
  ['APPROVED', 'THEIRS', 'Leave group', leaveBusiness({ code: 'THEIRS' })],
  ['REQUESTED', 'OWN', 'Delete group', deleteBusiness({ id: 1 })],
])(
  'with an own group, and a membership elsewhere that is %s, the card names who pays: %s',
  async (state, code, way, end) => {
    const root = freshState();
    root.payment.selectedBalance = 'business';
    Object.assign(root.business.getAllBusinesses, {
      businesses: [{ id: 1, name: 'North', code: 'OWN', email: '' }],
      memberships: [{ name: 'South', code: 'THEIRS', approvalState: state }],
    });
    await show(<BusinessView isOpen closeModal={() => {}} />, { state: root });
    expect(screen.getByText(code)).toBeTruthy();
    expect(screen.getByRole('button', { name: way })).toBeTruthy();
    expect(selectPayer(root).userGroupCode).toBe(code);
    // The rider's own group keeps its card, whichever group pays for them.
    expect(screen.getByText('North')).toBeTruthy();
    // `GroupSource` shows "Add" when the group has no card.
    expect(screen.getByText('Add')).toBeTruthy();
    // It can be deleted without leaving the other group first.
    expect(screen.getAllByRole('button', { name: 'Delete group' })).toHaveLength(1);

    // Choices 0 and 1 are "No" and "Yes", in the order in which `askToEnd` lists its buttons.
    const alert = jest.spyOn(Alert, 'alert');
    for (const choice of [0, 1]) {
      alert.mockImplementationOnce((_title, _text, buttons) => buttons?.[choice]?.onPress?.());
      await press(way);
    }
    expect(mockDispatch.mock.lastCall).toEqual([end]);
  },
);
