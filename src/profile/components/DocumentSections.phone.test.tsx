import { screen } from '@testing-library/react-native';
import { show } from '@/testing/show';
import { freshState } from '@/testing/state';
import { DocumentSections } from './DocumentSections';

test.each([
  ['UNVERIFIED', undefined, true],
  ['UNVERIFIED', 'LICENCE', false],
  ['PROCESSING', undefined, false],
  ['VERIFIED', undefined, false],
])(
  'a sent document can be replaced until the check begins: %s, with %s under way',
  async (manualVerificationState, underWay, isOpen) => {
    const state = freshState();
    Object.assign(state.auth.settings.navigation, { manualVerification: true });
    Object.assign(state.auth.getCustomer.customer, { manualVerificationState });
    Object.assign(state.verification.documents, { sent: ['ADDRESS'], underWay });
    await show(<DocumentSections />, { state });
    const button = screen.getByRole('button', { name: 'Proof of Address' });
    if (isOpen) expect(button).toBeEnabled();
    else expect(button).toBeDisabled();
  },
);
