/*
 * Registers the built-in pictures under fixed keys and looks them up by a name known only at run
 * time. Every path is a literal, because the bundler has to find the files while building and
 * cannot follow a computed path. `satisfies` checks each value as an image source yet keeps the
 * exact keys, so code that writes `Images.logo` is checked by the compiler, while names from
 * outside go through `getImage`. The test counts the keys, so its number changes with each picture
 * added or removed.
 */
import type { ImageSourcePropType } from 'react-native';

/**
 * The pictures in the build. Tenants' settings refer to them by these keys (`welcomeImage`), so the keys must not
 * change.
 */
export const Images = {
  logo: require('../../operator/images/logo.png'),
  logoLight: require('../../operator/images/logoLight.png'),
  logoShort: require('../../operator/images/logoShort.png'),
  loginBackground: require('../../assets/images/loginBackground.png'),
  splashscreen: require('../../operator/images/splashscreen.png'),
  defaultBookingMarker: require('../../assets/images/marker/bookingDefault.png'),
  idealIcon: require('../../assets/images/icons/IDEAL_Logo.png'),
  mastercardIcon: require('../../assets/images/icons/mastercard.png'),
  visaIcon: require('../../assets/images/icons/visa.png'),
  sofortIcon: require('../../assets/images/icons/sofort.png'),
  bancontactIcon: require('../../assets/images/wallet/bancontact.png'),
  apayaIcon: require('../../assets/images/logoBrisken.png'),
  visa: require('../../assets/images/wallet/visa.png'),
  mastercard: require('../../assets/images/wallet/mastercard.png'),
  amex: require('../../assets/images/wallet/amex.png'),
  paypal: require('../../assets/images/wallet/paypal.png'),
  applePay: require('../../assets/images/wallet/applePay.png'),
  paymentBackground: require('../../assets/images/background/paymentBackground.png'),
  cardDetailsBackground: require('../../assets/images/background/cardDetailsBackground.png'),
  iconInsurance: require('../../assets/images/icons/insurance.png'),
  slide01: require('../../assets/images/tutorial/slide01.png'),
  slide02: require('../../assets/images/tutorial/slide02.png'),
  slide03: require('../../assets/images/tutorial/slide03.png'),
  slide04: require('../../assets/images/tutorial/slide04.png'),
  branchDefault: require('../../assets/images/branches/default.png'),
  vehiclePin: require('../../assets/images/marker/vehicle.png'),
  selectPin: require('../../assets/images/marker/selectPin.png'),
  headingIcon: require('../../assets/images/HeadingIndicator.png'),
  googleLogo: require('../../assets/images/social/googleLogo.png'),
  facebookLogo: require('../../assets/images/social/facebookLogo.png'),
  zelLogo: require('../../assets/images/social/zelLogo.png'),
} satisfies Record<string, ImageSourcePropType>;

/**
 * Derived from the registry, so a new picture needs no second list.
 */
type ImageName = keyof typeof Images;

/** The picture of this name; the logo for an unknown name. */
export function getImage(name: string): ImageSourcePropType {
  // An own-key check, because a plain lookup of "constructor" would find the inherited function
  // and return that as a picture. The check does not narrow the type of `name`, hence the cast. An
  // empty name gets the logo, too.
  return Object.hasOwn(Images, name) ? Images[name as ImageName] : Images.logo;
}
