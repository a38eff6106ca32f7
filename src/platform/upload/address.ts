import { device } from '../device';

/** iOS names a picture by its bare path. */
export const uploadAddressOf = ({ uri }: { uri: string }) =>
  device.os === 'ios' ? uri.replace(/^file:\/\//, '') : uri;
