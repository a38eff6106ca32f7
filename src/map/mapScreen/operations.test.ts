import type { MapCamera, MapHandle } from '@/platform/map/types';
import { freshState } from '@/testing/state';
import { createMapOperations } from './operations';

interface Case {
  when: string;
  /** Of the map; missing before its first placement. */
  zoom?: number;
  standard?: unknown;
  sheet?: number;
  move: [withOffset?: boolean, withZoom?: boolean, zoom?: number, offset?: number];
  target: { center: number[]; zoom?: number };
}

const here = [16, 48];

test.each<Case>([
  { when: 'from afar', zoom: 12, move: [true, true], target: { center: [16, 47.9982], zoom: 16 } },
  { when: 'from closer by', zoom: 18, move: [true, true], target: { center: here } },
  { when: 'without zooming', zoom: 12, move: [], target: { center: here } },
  { when: 'beside a low sheet', zoom: 16, sheet: 100, move: [], target: { center: here } },
  {
    when: 'south of a place that a high sheet would hide',
    zoom: 16,
    sheet: 490,
    move: [],
    // 200 points, of 0.8 m each.
    target: { center: [16, expect.closeTo(47.99856, 5)] },
  },
  { when: 'before the map is there', move: [], target: { center: here, zoom: 16 } },
  {
    when: 'to a zoom and an offset of its own',
    zoom: 18,
    move: [true, false, 12, 0.5],
    target: { center: [16, 47.5], zoom: 12 },
  },
  {
    when: 'by a setting with decimals',
    standard: '15.9',
    zoom: 3,
    move: [false, true],
    target: { center: here, zoom: 15 },
  },
  {
    when: 'by a setting that is no number',
    standard: 'near',
    zoom: 3,
    move: [false, true],
    target: { center: here, zoom: 16 },
  },
])('the camera moves $when', ({ zoom, standard = 16, sheet = 0, move, target }) => {
  const state = freshState();
  Object.assign(state.auth.settings.map, { mapDefaultZoomLvl: standard });
  const moveTo = jest.fn();
  const { moveToLocation } = createMapOperations({
    store: { getState: () => state, dispatch: jest.fn() },
    mapRef: { current: zoom ? ({ getPlacement: () => ({ zoom }) } as MapHandle) : null },
    cameraRef: { current: { moveTo } as unknown as MapCamera },
    selectSheetHeight: () => sheet,
  });
  moveToLocation(48, 16, ...move);
  expect(moveTo).toHaveBeenCalledWith({ ...target, duration: 800 });
});
