import { device } from '../device';

/** On iOS the address is the picture's plain path. */
export const uploadAddressOf = ({ uri }: { uri: string }) =>
  device.os === 'ios' ? uri.replace(/^file:\/\//, '') : uri;
