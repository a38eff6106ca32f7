/*
 * Picks the editor for the field in the route params and gives it the customer, the required flag
 * and a submit function. Typed fields share one input, the others are looked up in EDITORS, and a
 * field without an editor leads straight back. Submitting dispatches the change and leaves without
 * waiting for the result.
 */
import { type ComponentType, useEffect, useRef } from 'react';
import { NavigationService, type ScreenProps } from '@/core/navigation';
import type { CustomerChanges } from '@/core/records/customer';
import { isTyped, type RowField, type TypedField } from '@/core/records/profile';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { editCustomerWithoutRedirection } from '@/signin/store/actions';
import { selectCustomer } from '@/signin/store/selectors';
import { pageHeader } from '@/ui/components/pageHeader';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import type { EditorProps } from '../editors/Editor';
import { ProfileEditCountryInput } from '../editors/ProfileEditCountryInput';
import { ProfileEditDateInput } from '../editors/ProfileEditDateInput';
import { ProfileEditFullName } from '../editors/ProfileEditFullName';
import { ProfileEditNewsletter } from '../editors/ProfileEditNewsletter';
import { ProfileEditPhoneInput } from '../editors/ProfileEditPhoneInput';
import { ProfileEditSingleInput } from '../editors/ProfileEditSingleInput';

declare module '@/core/navigation/params' {
  interface RouteParams {
    /** `header` is translated already. A `required` field can't be saved empty. */
    ProfileEditField: { field: RowField; header: string; required: boolean } | undefined;
  }
}

export const profileEditFieldNavigationOptions = ({ route }: ScreenProps<'ProfileEditField'>) =>
  pageHeader({
    title: route.params?.header,
    onClose: NavigationService.back,
    gestureEnabled: false,
  });

/**
 * Takes the place of an editor where there is none. It goes back from an effect because navigating
 * during render would update other components in the middle of rendering.
 */
function Leave() {
  useEffect(() => NavigationService.back(), []);
  return null;
}

/** Fields that are not simply typed. */
const EDITORS: Record<Exclude<RowField, TypedField>, ComponentType<EditorProps>> = {
  fullName: ProfileEditFullName,
  birthdate: ProfileEditDateInput,
  phone: ProfileEditPhoneInput,
  country: ProfileEditCountryInput,
  newsletterOptions: ProfileEditNewsletter,
  helmetsize: Leave,
  drivingLicence: Leave,
  manualVerification: Leave,
};

/** Edits one field. Saving closes the editor at once; the account shows the outcome. */
export function ProfileEditField({ route }: ScreenProps<'ProfileEditField'>) {
  const dispatch = useDispatch();
  const customer = useSelector(selectCustomer);
  // A ref and not state, because a second tap must see the new value before any render. It isn't
  // reset, so each opening of the page can save once.
  const isSaved = useRef(false);
  // Without params `field` is undefined, and the lookup at the end falls back to Leave.
  const { field, required = false } = route.params ?? {};
  useHardwareBack(() => NavigationService.navigate('Map'));

  const updateCustomer = (change: CustomerChanges) => {
    // A second tap while the screen slides away would go back twice.
    if (isSaved.current) return;
    isSaved.current = true;
    dispatch(editCustomerWithoutRedirection(change));
    NavigationService.back();
  };

  const props = { customer, required, onSubmit: updateCustomer };
  // This narrows `field` to the keys of EDITORS. A new RowField must be a typed field or get an
  // entry there, or the Record type doesn't compile.
  if (isTyped(field)) return <ProfileEditSingleInput {...props} field={field} />;
  const Editor = (field && EDITORS[field]) ?? Leave;
  return <Editor {...props} />;
}
