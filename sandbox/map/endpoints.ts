/*
 * Answers the app's questions about vehicles, branches, zones and prices from the one city that
 * the world holds. Requests read its current state, while a timer moves the traffic on between
 * them, so two equal requests can give different vehicles. Numbers arrive as text in the address
 * and are converted here before they are compared with ids.
 */
import { attributes, categories, pricingDetailsOf } from '../city/catalogue.ts';
import { createCity, positionOf } from '../city/city.ts';
import { rewardStations } from '../city/places.ts';
import { notFound, refuse } from '../server/refusal.ts';
import { riderOf } from '../server/server.ts';
import type { Family } from '../world.ts';

type Query = Record<string, string | string[] | undefined>;

/**
 * A parameter given once arrives as a string, given twice as an array: categoryId=1&categoryId=2
 * becomes ['1', '2'], a missing one an empty list.
 */
const list = (value: string | string[] | undefined) =>
  value === undefined ? [] : Array.isArray(value) ? value : [value];

/** Vehicles, branches and zones. */
export const map: Family = (app, world) => {
  const city = () => world.use(createCity);

  // Traffic moves without requests, too: a radar may be waiting for a free vehicle.
  const timer = setInterval(() => {
    try {
      city().vehicles.advance();
    } catch (error) {
      // If thrown on, it would end the sandbox.
      console.error('The traffic stumbled:', error);
    }
  }, 5000);
  // Without this the timer alone would keep the process alive; the hook below stops it when the
  // server closes.
  timer.unref();
  app.addHook('onClose', async () => clearInterval(timer));

  app.get('/branches', async () => city().areas.branches);

  app.get('/branches/resolve', async (request) => {
    const position = positionOf(request.headers['device-position']);
    const branches = city().closestBranches(position);
    const homeId = request.rider?.homeBranchId;
    // Falls back to the first of the closest branches for a visitor without a home, or when the
    // home is not among them.
    const home = branches.find(({ id }) => id === homeId) ?? branches[0];
    // Roaming begins inside another city's area, not on the way there.
    const standsIn = city().groundAt(position).branchId;
    // The flag is false only if the rider has a home and stands inside the area of a different
    // branch. With home 1, standing in 2 gives false, standing between areas gives true.
    return {
      firstBranchHomeBillableBranch:
        homeId === undefined || standsIn === undefined || standsIn === homeId,
      mapPosition: home?.position,
      branches: branches.map((branch) => ({ ...branch, currency: 'EUR' })),
    };
  });

  app.get<{ Params: { id: string } }>('/branches/:id/intersectable', async ({ params }) => {
    const { free } = city().areas;
    // An id that is no number becomes NaN, which equals nothing, so the answer is an empty list
    // and not an error.
    const own = free.find(({ branch }) => branch.id === Number(params.id));
    return own ? [{ id: own.branch.id, name: own.branch.name }] : [];
  });

  app.get<{ Querystring: Query }>('/promotions', async ({ query }) =>
    city()
      .areas.promotions.filter(({ branchId }) => branchId === Number(query.branchId))
      .map(({ record }) => record),
  );

  app.get<{ Querystring: Query }>('/vehicles', async ({ query }) => {
    const [latitude, longitude, miles] = [query.lat, query.lng, query.rad].map(Number);
    const isPlace = [latitude, longitude, miles].every((value) => Number.isFinite(value));
    // A missing value has become NaN and is refused here. A radius of 0 is allowed, a negative one
    // is not.
    if (!isPlace || !((miles ?? 0) >= 0)) {
      return refuse(400, 'V400', '', 'lat, lng and rad are needed');
    }
    // Twice the radius asked for: the app keeps the list until the map leaves that circle.
    return city().vehicles.near(
      latitude ?? 0,
      longitude ?? 0,
      2 * (miles ?? 0),
      list(query.categoryId).map(Number),
    );
  });

  app.get('/vehicles/categories', async () => categories);
  app.get('/vehicle-attributes', async () => attributes);

  app.get<{ Params: { id: string } }>(
    '/vehicles/:id',
    async ({ params }) => city().vehicles.find(Number(params.id)) ?? notFound('vehicle'),
  );

  app.post<{ Params: { id: string } }>('/vehicles/:id/locate', async (request) => {
    riderOf(request);
    // Only checks that the rider and the vehicle exist; nothing about the vehicle changes.
    if (!city().vehicles.find(Number(request.params.id))) notFound('vehicle');
    return {};
  });

  app.get<{ Querystring: Query }>('/stations', async ({ query }) =>
    rewardStations().filter(({ branchId }) => branchId === Number(query.branchId)),
  );

  app.get<{ Querystring: Query }>('/pricing-details', async ({ query }) =>
    pricingDetailsOf(Number(query.vehicleCategoryId)),
  );
};
