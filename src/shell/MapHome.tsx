import type { ComponentProps } from 'react';
import { MapScreen } from '@/home/MapScreen';
import { NetworkTimeout } from './network/NetworkTimeout';
import { NoConnection } from './network/NoConnection';
import { SlowNetwork } from './network/SlowNetwork';

/** The map with the shell's notices about the network. */
export const MapHome = (props: Omit<ComponentProps<typeof MapScreen>, 'networkOverlays'>) => (
  <MapScreen
    {...props}
    networkOverlays={
      <>
        <SlowNetwork />
        <NoConnection />
        <NetworkTimeout />
      </>
    }
  />
);
