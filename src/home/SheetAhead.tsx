import {
  Activity,
  Component,
  type PropsWithChildren,
  useEffect,
  useInsertionEffect,
  useState,
} from 'react';
import type { Vehicle } from '@/core/records/vehicle';
import { useStore } from '@/core/store/hooks';
import { SECOND } from '@/core/utils/time';
import { selectIsMapIdle, selectVehicleList } from '@/map/store/selectors';
import { SharingModal } from '@/rental/sheets/SharingModal';

/** The map has shown its vehicles by then. */
const BEGIN = 2 * SECOND;

/**
 * Draws a vehicle's sheet once, out of sight and while the phone has nothing else to do: the first tap on a
 * vehicle then finds all code loaded. Nothing of it runs: a hidden part asks for nothing.
 */
export function SheetAhead() {
  const { getState } = useStore();
  const [vehicle, setVehicle] = useState<Vehicle>();
  useEffect(() => {
    const timer = setTimeout(() => {
      const state = getState();
      if (selectIsMapIdle(state)) setVehicle(selectVehicleList(state)[0]);
    }, BEGIN);
    return () => clearTimeout(timer);
  }, [getState]);
  if (!vehicle) return null;
  return (
    <Activity mode="hidden">
      <Unheard>
        <HiddenSheet vehicle={vehicle} onDrawn={() => setVehicle(undefined)} />
      </Unheard>
    </Activity>
  );
}

/** The map goes on without a sheet that can't be drawn: nobody has asked for it yet. */
class Unheard extends Component<PropsWithChildren, { hasFailed: boolean }> {
  state = { hasFailed: false };
  static getDerivedStateFromError = () => ({ hasFailed: true });
  render() {
    return this.state.hasFailed ? null : this.props.children;
  }
}

function HiddenSheet({ vehicle, onDrawn }: { vehicle: Vehicle; onDrawn: () => void }) {
  // Of all effects, a hidden part has these alone. They may not change it themselves.
  useInsertionEffect(() => queueMicrotask(onDrawn));
  return <SharingModal ahead={vehicle} />;
}
