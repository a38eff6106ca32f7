export { OpeningTime } from './OpeningTime';
export {
  Address,
  ChargingPower,
  Counter,
  ModalHandle,
  PhoneNumber,
  Separator,
  StationTitle,
} from './parts';
