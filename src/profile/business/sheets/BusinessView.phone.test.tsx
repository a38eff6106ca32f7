import { screen } from '@testing-library/react-native';
import { selectPayer } from '@/rental/payer';
import { show } from '@/testing/show';
import { freshState } from '@/testing/state';
import { BusinessView } from './BusinessView';

test.each([
  ['APPROVED', 'THEIRS', 'Leave group'],
  ['REQUESTED', 'OWN', 'Delete group'],
])(
  'beside an own group, one that has %s the rider: the card names who pays, %s',
  async (state, code, way) => {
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
    // The own group needs its card whoever pays for its owner.
    expect(screen.getByText('North')).toBeTruthy();
    expect(screen.getByText('Add')).toBeTruthy();
    // And it can be given up without leaving the other first.
    expect(screen.getAllByRole('button', { name: 'Delete group' })).toHaveLength(1);
  },
);
