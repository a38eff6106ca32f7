/*
 * Checks where the map operations send the camera, using a real state object and a mocked
 * `moveTo`. The first table covers the centre and zoom of a direct move, the second whether a
 * place is brought out from under its sheet. The last two cover finding the rider: what a late
 * position may still move, and whether the map goes on following a rental. Positions are longitude
 * first, but `moveToLocation` takes latitude first.
 */
import type { RentalState } from '@/core/records/rental';
import type { Vehicle } from '@/core/records/vehicle';
import * as position from '@/core/utils/position';
import type { MapCamera, MapHandle } from '@/platform/map/types';
import { freshState, hold } from '@/testing/state';
import { createMapOperations } from './operations';

interface Case {
  when: string;
  /** The map's zoom; missing while the map has not loaded. */
  zoom?: number;
  /**
   * The zoom setting as the backend may send it, which can be text. "15.9" is expected to give 15,
   * and "near" to fall back to 16.
   */
  standard?: unknown;
  sheet?: number;
  move?: Parameters<ReturnType<typeof createMapOperations>['moveToLocation']>[2];
  /**
   * A target without `zoom` means that the camera must be given none, so that the rider's own zoom
   * stays.
   */
  target: { center: number[]; zoom?: number };
}

const here = [16, 48];

test.each<Case>([
  {
    when: 'from afar',
    zoom: 12,
    move: { aboveSheet: true, zoomsIn: true },
    target: { center: [16, 47.9982], zoom: 16 },
  },
  {
    when: 'from closer by',
    zoom: 18,
    move: { aboveSheet: true, zoomsIn: true },
    target: { center: here },
  },
  { when: 'without zooming', zoom: 12, target: { center: here } },
  { when: 'beside a low sheet', zoom: 16, sheet: 100, target: { center: here } },
  {
    when: 'south of a place that a high sheet would hide',
    zoom: 16,
    sheet: 490,
    // 200 points further south; a point is 0.8 m.
    target: { center: [16, expect.closeTo(47.99856, 5)] },
  },
  { when: 'before the map is there', target: { center: here, zoom: 16 } },
  {
    when: 'to a zoom and an offset of its own',
    zoom: 18,
    move: { aboveSheet: true, zoom: 12, offset: 0.5 },
    target: { center: [16, 47.5], zoom: 12 },
  },
  {
    when: 'by a setting with decimals',
    standard: '15.9',
    zoom: 3,
    move: { zoomsIn: true },
    target: { center: here, zoom: 15 },
  },
  {
    when: 'by a setting that is no number',
    standard: 'near',
    zoom: 3,
    move: { zoomsIn: true },
    target: { center: here, zoom: 16 },
  },
])('the camera moves $when', ({ zoom, standard = 16, sheet = 0, move, target }) => {
  const state = freshState();
  Object.assign(state.auth.settings.map, { mapDefaultZoomLvl: standard });
  const moveTo = jest.fn();
  // From zoom 12 with a standard of 16 the camera zooms in and aims 0.0018 degrees south, at
  // 47.9982. From zoom 18 it doesn't zoom, so only the sheet's height could shift the centre.
  const { moveToLocation } = createMapOperations({
    store: { getState: () => state, dispatch: jest.fn() },
    mapRef: { current: zoom ? ({ getPlacement: () => ({ zoom }) } as MapHandle) : null },
    cameraRef: { current: { moveTo } as unknown as MapCamera },
    isFollowing: { current: true },
    selectSheetHeight: () => sheet,
  });
  moveToLocation(48, 16, move);
  expect(moveTo).toHaveBeenCalledWith({ ...target, duration: 800 });
});

// 0.000143 degrees of latitude are 20 points at this zoom.
test.each([
  { place: 'that its sheet covers', south: 0.0015, sheet: 300, before: 0, isMoved: true },
  { place: 'that its sheet leaves in sight', south: 0.0001, sheet: 300, before: 0, isMoved: false },
  { place: 'that a growing sheet covers', south: 0.0001, sheet: 500, before: 300, isMoved: true },
  { place: 'that the rider has left', south: 0.0015, sheet: 500, before: 300, isMoved: false },
  {
    place: 'to which the camera is on its way',
    south: 0.0015,
    sheet: 300,
    isAhead: true,
    isMoved: false,
  },
])('a place $place: moved $isMoved', ({ south, sheet, before, isAhead = false, isMoved }) => {
  const moveTo = jest.fn();
  // At this zoom 0.0015 degrees put a place about 209 points below the middle of the screen, and
  // 0.0001 degrees about 14.
  const placement = { center: here, zoom: 16 };
  const { keepInSight, moveToLocation } = createMapOperations({
    store: { getState: () => freshState(), dispatch: jest.fn() },
    mapRef: { current: { getPlacement: () => placement } as unknown as MapHandle },
    cameraRef: { current: { moveTo } as unknown as MapCamera },
    isFollowing: { current: true },
    selectSheetHeight: () => 0,
  });
  // Starts a move whose target counts as the view for the next 800 ms, although the placement
  // still reports the old centre. Seen from that target the place is in the middle, so nothing has
  // to move.
  if (isAhead) moveToLocation(48 - south, 16);
  // Forgets the move made just above, so that the count covers `keepInSight` alone.
  moveTo.mockClear();
  keepInSight([16, 48 - south], sheet, before);
  expect(moveTo).toHaveBeenCalledTimes(Number(isMoved));
});

test.each<{ shows: string; rental?: RentalState; isAsked: boolean; center: number[] }>([
  { shows: 'the vehicle of a ride', rental: 'ACTIVE', isAsked: false, center: [17, 49] },
  { shows: 'the rider who has asked', rental: 'ACTIVE', isAsked: true, center: here },
  {
    shows: 'the rider who has only reserved a vehicle',
    rental: 'RESERVATION',
    isAsked: false,
    center: here,
  },
  { shows: 'the vehicle that a link has opened', isAsked: false, center: [17, 49] },
  { shows: 'the rider who has asked beside an open vehicle', isAsked: true, center: here },
])('a late fix shows $shows', async ({ rental, isAsked, center }) => {
  const state = freshState();
  // Without this `findCoordinates` returns before it asks for a position.
  state.map.isEnabledLocation = true;
  // Changes the state while the position is being fetched, as a ride or a link may. The operation
  // has to read the store again afterwards, or it would miss the vehicle at [17, 49].
  jest.spyOn(position, 'getPosition').mockImplementation(async () => {
    const vehicle = { position: { coordinates: [17, 49] } } as Vehicle;
    if (rental) hold(state, { state: rental, vehicle });
    else Object.assign(state.map, { selectedSharingVehicle: vehicle, isOpenSharingModal: true });
    return { coords: { longitude: 16, latitude: 48 } } as Awaited<
      ReturnType<typeof position.getPosition>
    >;
  });
  const moveTo = jest.fn();
  const { findCoordinates } = createMapOperations({
    store: { getState: () => state, dispatch: jest.fn() },
    mapRef: { current: null },
    cameraRef: { current: { moveTo, fit: jest.fn() } },
    isFollowing: { current: true },
    selectSheetHeight: () => 0,
  });
  await findCoordinates(true, isAsked);
  // Comparing the whole list of calls also proves that the camera moved just once.
  expect(moveTo.mock.calls).toEqual([[expect.objectContaining({ center })]]);
});

test.each<[RentalState, boolean]>([
  ['ACTIVE', true],
  ['RESERVATION', false],
])('after "Locate me" the map follows a rental that is %s: %s', async (state, follows) => {
  const held = freshState();
  held.map.isEnabledLocation = true;
  hold(held, { state, vehicle: {} as Vehicle });
  const store = { getState: () => held, dispatch: jest.fn() };
  // Starts with the opposite of what is expected, so the test passes only if the operation sets
  // the value.
  const isFollowing = { current: !follows };
  const refs = { mapRef: { current: null }, cameraRef: { current: null }, isFollowing };
  // With `moves` false it returns before any position is fetched, so this test needs no faked
  // position. The second argument says that the rider has asked, and only then is `isFollowing`
  // set.
  await createMapOperations({ store, ...refs, selectSheetHeight: () => 0 }).findCoordinates(
    false,
    true,
  );
  expect(isFollowing.current).toBe(follows);
});
