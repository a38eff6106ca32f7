/*
 * Checks whether an address document that has already been sent can be sent again, for several
 * states of the check and of a running upload. Where it can, the test goes on to pick a photo for
 * the other document and expects that upload to be under way.
 */
import { screen, waitFor } from '@testing-library/react-native';
import { strings } from '@/core/texts/strings';
import { press } from '@/testing/press';
import { show } from '@/testing/show';
import { freshState } from '@/testing/state';
import { DocumentSections } from './DocumentSections';

// Yields a picture at once, so `handleChoosePhoto` gets as far as its dispatch.
jest.mock('@/platform/camera', () => ({
  pickPhoto: async () => ({ uri: 'file:///chosen.jpg', type: 'image/jpeg' }),
}));

test.each([
  ['UNVERIFIED', undefined, true],
  ['UNVERIFIED', 'LICENCE', false],
  ['PROCESSING', undefined, false],
  ['VERIFIED', undefined, false],
])(
  'a sent document can be replaced until the check begins: %s, while %s is being sent',
  async (manualVerificationState, underWay, isOpen) => {
    const state = freshState();
    // Without this setting the address section is not drawn at all.
    Object.assign(state.auth.settings.navigation, { manualVerification: true });
    Object.assign(state.auth.getCustomer.customer, { manualVerificationState });
    Object.assign(state.verification.documents, { sent: ['ADDRESS'], underWay });
    const store = await show(<DocumentSections />, { state });
    const button = screen.getByRole('button', { name: 'Proof of Address' });
    if (!isOpen) return expect(button).toBeDisabled();
    expect(button).toBeEnabled();
    await press(strings('DrivingLicense.mestralProfilePage'));
    await waitFor(() => expect(store.getState().verification.documents.underWay).toBe('LICENCE'));
  },
);
