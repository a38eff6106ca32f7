const shown = { visible: true };

/** Without `editable` the app decides: all but the e-mail address and the phone number are. */
export const everyProfileRow = {
  firstName: shown,
  lastName: shown,
  email: shown,
  birthdate: shown,
  phone: shown,
  city: shown,
  street: shown,
  postcode: shown,
  country: shown,
  helmetSize: { visible: true, editable: true },
};
