/*
 * Lays port statuses set by hand over those of the city's charging stations. `all` rebuilds the
 * list for the current time on each call and applies the fixed statuses, and `find` searches that
 * list. The PATCH route goes through `setStatus`, whose choice outlasts later rebuilds.
 */
import type { ChargingPort } from '../../src/core/records/station.ts';
import { chargingStations } from '../city/places.ts';
import { notFound, refuse } from '../server/refusal.ts';
import type { Control, World } from '../world.ts';

type Status = ChargingPort['status'];
const STATUSES: Status[] = ['VACANT', 'OCCUPIED', 'OUT_OF_ORDER'];

/** The city's charging stations. Tests can set the status of a port. */
export function createChargers(world: World) {
  const fixed = new Map<string, Status>();

  const all = () =>
    chargingStations(world.clock.now()).map(({ place, record }) => {
      const ports = (record.ports ?? []).map((port, index) => ({
        ...port,
        status: fixed.get(`${record.id} ${index}`) ?? port.status,
      }));
      // Counted after the fixed statuses are applied: ports VACANT, OCCUPIED, VACANT give 2, and
      // fixing port 0 as OUT_OF_ORDER makes it 1.
      const availablePortCount = ports.filter(({ status }) => status === 'VACANT').length;
      return { place, record: { ...record, ports, availablePortCount } };
    });
  const find = (id: number) => all().find(({ record }) => record.id === id)?.record;

  return {
    all,
    find,
    /** `port` counts from 0. */
    setStatus(id: number, port: number, status: Status) {
      // Both checks come before the write, so `fixed` gets no unknown port or status. An id or
      // port that isn't a number ends here too.
      if (!find(id)?.ports[port]) notFound('port');
      if (!STATUSES.includes(status)) refuse(400, 'S004', '', `One of ${STATUSES.join(', ')}`);
      fixed.set(`${id} ${port}`, status);
      return find(id);
    },
  };
}

export const chargersControl: Control = (app, worldOf) => {
  app.patch<{ Params: { id: string; port: string }; Body: { status: Status } | undefined }>(
    '/chargers/:id/ports/:port',
    async (request) => {
      const { id, port } = request.params;
      const status = request.body?.status ?? refuse(400, 'S004', '', 'A status is needed');
      return worldOf(request).use(createChargers).setStatus(Number(id), Number(port), status);
    },
  );
};
