/*
 * Maps the names of the profile's routes to functions that return a screen, its header options
 * and, for some, a `begun` value. That value marks pages where leaving can lose work: a constant
 * for the editors and the photo page, a function of the route params for the driving licence.
 * `satisfies` checks the table against RouteTable and still keeps the exact route names in its
 * type.
 */
import type { RouteTable } from '@/core/navigation';
import { Business, businessNavigationOptions } from './business/screens/Business';
import { BusinessCode, businessCodeNavigationOptions } from './business/screens/BusinessCode';
import {
  BusinessPayment,
  businessPaymentNavigationOptions,
} from './business/screens/BusinessPayment';
import {
  BusinessProfile,
  businessProfileNavigationOptions,
} from './business/screens/BusinessProfile';
import {
  BusinessTravelReports,
  businessTravelReportsNavigationOptions,
} from './business/screens/BusinessTravelReports';
import { DeleteAccount, deleteAccountNavigationOptions } from './screens/DeleteAccount';
import { DrivingLicense, drivingLicenseNavigationOptions } from './screens/DrivingLicense';
import { EditProfile, editProfileNavigationOptions } from './screens/EditProfile';
import { ProfileEditField, profileEditFieldNavigationOptions } from './screens/ProfileEditField';
import { UploadPhoto, uploadPhotoNavigationOptions } from './screens/UploadPhoto';

export const profileRoutes = {
  EditProfile: () => ({ component: EditProfile, options: editProfileNavigationOptions }),
  ProfileEditField: () => ({
    component: ProfileEditField,
    options: profileEditFieldNavigationOptions,
    begun: 'work',
  }),
  DeleteAccount: () => ({ component: DeleteAccount, options: deleteAccountNavigationOptions }),
  // The header of this page tests `webFlow` against undefined in the same way, so both count an
  // empty string as an open check. Change the two together.
  DrivingLicense: () => ({
    component: DrivingLicense,
    options: drivingLicenseNavigationOptions,
    // Leaving this page loses work only while a web identity check is open.
    begun: (params) => (params?.webFlow === undefined ? undefined : 'form'),
  }),
  UploadPhoto: () => ({
    component: UploadPhoto,
    options: uploadPhotoNavigationOptions,
    begun: 'work',
  }),
  Business: () => ({ component: Business, options: businessNavigationOptions }),
  // Of the business pages in this table, this is the one with a `begun` value.
  BusinessProfile: () => ({
    component: BusinessProfile,
    options: businessProfileNavigationOptions,
    begun: 'work',
  }),
  BusinessCode: () => ({ component: BusinessCode, options: businessCodeNavigationOptions }),
  BusinessPayment: () => ({
    component: BusinessPayment,
    options: businessPaymentNavigationOptions,
  }),
  BusinessTravelReports: () => ({
    component: BusinessTravelReports,
    options: businessTravelReportsNavigationOptions,
  }),
} satisfies RouteTable;
