/*
 * The actions of the `map` slice, which also holds what the rider does with vehicles and stations.
 * Some types differ from their creators' names, because backend logs and older builds know them.
 */
export {
  buyTime,
  checkLocationPermissionMap,
  getActiveRadar,
  getDirection,
  setModalTermsAndCond,
  setMultipleRentalProcess,
} from '@/core/store/actions';
export * from './bookings/actions';
export * from './dialogs/actions';
export * from './pickUp/actions';
export * from './places/actions';
export * from './radar/actions';
export * from './rentals/actions';
export * from './vehicles/actions';
