/*
 * Collects damage reports from riders and lets staff approve them. A report is checked against the
 * vehicle's category and the rider's own rental and files, then kept in one array; listing a
 * vehicle joins these with damages worked out from its id. Approval changes the kept report, so
 * the next listing shows the new state. Riders get a shortened view, while the control route and
 * the page section read the full reports.
 */
import type { DamageReportRequest, Vehicle } from '../../src/core/records/vehicle.ts';
import { categoryOf } from '../city/catalogue.ts';
import { createCity } from '../city/city.ts';
import { createFiles } from '../riders/files.ts';
import type { Rider } from '../riders/riders.ts';
import { escapeHtml } from '../server/page.ts';
import { notFound, refuse } from '../server/refusal.ts';
import { riderOf } from '../server/server.ts';
import type { Control, Family, PageSection, World } from '../world.ts';
import { createRentals } from './rentals.ts';

interface Damage {
  id: number;
  part: string;
  state: 'REPORTED' | 'APPROVED';
}

interface Report extends Damage {
  vehicleId: number;
  riderId: number;
  rentalId?: number;
  description: string;
  fileIds: string[];
}

/** The id of the first report. Damages that were there before have their vehicle's id. */
const FIRST_REPORT = 90_001;

const partsOf = ({ categoryId }: Vehicle) => categoryOf(categoryId)?.sharedProperties?.parts ?? [];

/** Every fifth vehicle has a damage from the start. */
function oldDamages(vehicle: Vehicle): Damage[] {
  const parts = partsOf(vehicle);
  // Vehicle 1010 gives 1010 / 5 = 202, and with four parts 202 % 4 picks index 2. With no parts
  // the index is NaN, which finds nothing, so the vehicle has no old damage.
  const part = vehicle.id % 5 === 0 ? parts[(vehicle.id / 5) % parts.length] : undefined;
  return part ? [{ id: vehicle.id, part: part.code, state: 'APPROVED' }] : [];
}

/** Leaves out who reported it, and in what words: other riders see this. */
const describe = ({ id, part, state }: Damage): Damage => ({ id, part, state });

/** Damages that riders report: REPORTED → APPROVED once staff have looked at them. */
export function createDamages(world: World) {
  const reports: Report[] = [];
  const vehicleOf = (id: number) => world.use(createCity).vehicles.find(id) ?? notFound('vehicle');
  const turnDown = (reason: string) => refuse(400, 'D400', reason);

  return {
    of: (id: number): Damage[] => [
      ...oldDamages(vehicleOf(id)),
      ...reports.filter(({ vehicleId }) => vehicleId === id).map(describe),
    ],

    report(rider: Rider, vehicleId: number, request: Partial<DamageReportRequest>): Damage {
      const { description, currentRentalId, files } = request;
      const part =
        partsOf(vehicleOf(vehicleId)).find(({ code }) => code === request.part)?.code ??
        turnDown('This vehicle has no such part.');
      if (typeof description !== 'string' || !description.trim()) {
        // Returning here also narrows `description` to a string for the report below.
        return turnDown('Please describe the damage.');
      }
      // The ride is optional: an empty or missing id skips the lookup. `get` takes the rider too,
      // so someone else's ride is refused.
      const rental = currentRentalId
        ? world.use(createRentals).get(rider, Number(currentRentalId))
        : undefined;
      if (rental && rental.vehicle.id !== vehicleId) turnDown('This ride is of another vehicle.');
      // Anything but an array counts as no files.
      const fileIds = (Array.isArray(files) ? files : []).map((file) => String(file?.id));
      // An unknown file and another rider's file fail the same comparison and get the same
      // refusal.
      if (fileIds.some((id) => world.use(createFiles).find(id)?.riderId !== rider.id)) {
        refuse(400, 'F004', '', 'There is no such file');
      }
      // Ids count up from 90001, so the third report gets 90003. `reports` has to keep its
      // entries, since removing one would hand out an id twice.
      const report: Report = {
        id: FIRST_REPORT + reports.length,
        part,
        state: 'REPORTED',
        vehicleId,
        riderId: rider.id,
        rentalId: rental?.id,
        description,
        fileIds,
      };
      reports.push(report);
      return describe(report);
    },

    // A copy of the array, but its entries are the kept reports themselves.
    reports: () => [...reports],
    approve(id: number): Damage {
      // Finds reports only; a damage derived from the vehicle's id is approved already.
      const report = reports.find((one) => one.id === id) ?? notFound('report');
      report.state = 'APPROVED';
      return describe(report);
    },
  };
}

interface OfVehicle {
  Params: { id: string };
  Body: Partial<DamageReportRequest> | undefined;
}

export const damages: Family = (app, world) => {
  app.get<OfVehicle>('/vehicles/:id/damages', async (request) => {
    riderOf(request);
    return world.use(createDamages).of(Number(request.params.id));
  });

  app.post<OfVehicle>('/vehicles/:id/damages', async (request) =>
    world
      .use(createDamages)
      .report(riderOf(request), Number(request.params.id), request.body ?? {}),
  );
};

export const damagesControl: Control = (app, worldOf) => {
  app.get('/damages', async (request) => worldOf(request).use(createDamages).reports());

  app.post<{ Params: { id: string } }>('/damages/:id/approve', async (request, reply) => {
    const world = worldOf(request);
    const damage = world.use(createDamages).approve(Number(request.params.id));
    const isFromPage = request.headers.accept?.includes('text/html');
    // A browser form is sent back to the page, and 303 makes it load that with GET. Other callers
    // get the damage itself.
    return isFromPage ? reply.redirect(`/sandbox?tenant=${world.tenant.slug}`, 303) : damage;
  });
};

export const damagesSection: PageSection = (world) => {
  // The description is the rider's free text and has to be escaped; the part is a code from the
  // catalogue.
  const rows = world
    .use(createDamages)
    .reports()
    .filter(({ state }) => state === 'REPORTED')
    .map(
      ({ id, vehicleId, part, description }) =>
        `<form method="post" action="/sandbox/damages/${id}/approve?tenant=${world.tenant.slug}"><p><b>${vehicleId} ${part}</b> ${escapeHtml(description)}</p><button>Approve</button></form>`,
    );
  return rows.length ? `<h2>Reported damages</h2>\n${rows.join('\n')}` : '';
};
