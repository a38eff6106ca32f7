export { OpeningTime } from './OpeningTime';
export {
  Address,
  ChargingPower,
  Counter,
  ModalHandle,
  PhoneNumber,
  Separator,
  Title,
} from './parts';
