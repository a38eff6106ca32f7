export * from './bookings/selectors';
export * from './dialogs/selectors';
export * from './pickUp/selectors';
export * from './places/selectors';
export * from './radar/selectors';
export * from './rentals/selectors';
export * from './vehicles/selectors';
