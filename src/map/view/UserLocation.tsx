/*
 * Watches the device's location and draws the rider as a dot, with an arrow for the heading unless
 * that is hidden. Readings have to pass a threshold before they reach the state, so small jitter
 * causes no redraw. The position feeds the features and the heading feeds the layers, so a turn
 * leaves the features untouched. Nothing is drawn before the first position arrives.
 */
import { useEffect, useMemo, useState } from 'react';
import { KILOMETERS_UNIT } from '@/core/constants';
import type { Coordinates } from '@/core/records/geometry';
import { captureMessage } from '@/core/telemetry/errorReporter';
import { distance } from '@/core/utils/geometry';
import { location } from '@/platform/location';
import { MapSource } from '@/platform/map';
import type { MapFeature, MapLayer } from '@/platform/map/types';

const LEAST_MOVE_IN_METRES = 1;
/**
 * The difference is taken the short way round. From 359 to 1, (1 - 359 + 540) % 360 - 180 is 2,
 * which is ignored; from 359 to 2 it is 3, which counts.
 */
const LEAST_TURN_IN_DEGREES = 3;
const BLUE = 'rgb(51, 181, 229)';
const place = 'rider';

const DOT: readonly MapLayer[] = [
  { kind: 'circle', id: 'riderPulse', place, radius: 15, color: BLUE, opacity: 0.2 },
  { kind: 'circle', id: 'riderRim', place, radius: 9, color: '#fff' },
  { kind: 'circle', id: 'riderDot', place, radius: 6, color: BLUE },
];

/** The dot, with an arrow in the direction that the phone points to. */
export const normalIcon = (heading: number, hideUserDirection: boolean): readonly MapLayer[] =>
  hideUserDirection
    ? DOT
    : [
        ...DOT,
        {
          kind: 'picture',
          id: 'riderHeading',
          place,
          picture: 'headingIcon',
          size: 1,
          shift: [0, -17],
          rotation: heading,
        },
      ];

/**
 * NaN fails both comparisons and is rejected. 0 and 360 both pass.
 */
const isHeading = (value: unknown): value is number =>
  typeof value === 'number' && value >= 0 && value <= 360;

/**
 * Kept outside the component, so that a faulty sensor causes one report rather than one per
 * reading, even after a remount.
 */
let isInvalidHeadingReported = false;

function reportInvalidHeading(value: unknown) {
  if (isInvalidHeadingReported) return;
  isInvalidHeadingReported = true;
  captureMessage(`Invalid UserLocation heading value ${value} with type ${typeof value}`);
}

/**
 * `distance` takes latitude first while coordinates hold longitude first, hence index 1 before 0.
 * The first reading has nothing to compare with and counts as a move.
 */
const hasMoved = (from: Coordinates | undefined, to: Coordinates) =>
  !from || distance(from[1], from[0], to[1], to[0], KILOMETERS_UNIT) * 1000 >= LEAST_MOVE_IN_METRES;

/** Headings wrap around at north. */
const hasTurned = (from: number, to: number) =>
  Math.abs(((to - from + 540) % 360) - 180) >= LEAST_TURN_IN_DEGREES;

/** The rider's own place. */
export function UserLocation({ hideUserDirection }: { hideUserDirection: boolean }) {
  const [position, setPosition] = useState<Coordinates>();
  const [heading, setHeading] = useState(0);

  // What `watch` returns becomes the effect's cleanup. A change of `hideUserDirection` starts a
  // new watch, as the compass option is passed at the start.
  useEffect(
    () =>
      location.watch(
        ({ coords }) => {
          const next: Coordinates = [coords.longitude, coords.latitude];
          // Returning the known value lets React skip the update. Since readings are compared with
          // the last accepted place, slow steps add up: four of 0.3 metres in one direction make
          // 1.2 and count.
          setPosition((known) => (hasMoved(known, next) ? next : known));
          const turn = coords.heading;
          // A device without a compass reports none.
          if (turn === null || turn === undefined) return;
          if (isHeading(turn)) setHeading((known) => (hasTurned(known, turn) ? turn : known));
          else reportInvalidHeading(turn);
        },
        { withCompass: !hideUserDirection },
      ),
    [hideUserDirection],
  );

  const features = useMemo<MapFeature<undefined>[]>(
    () =>
      position
        ? [{ key: 0, item: undefined, geometry: { type: 'Point', coordinates: position } }]
        : [],
    [position],
  );
  const layers = useMemo(
    () => normalIcon(heading, hideUserDirection),
    [heading, hideUserDirection],
  );
  return position && <MapSource id="rider" features={features} layers={layers} />;
}
