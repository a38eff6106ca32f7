/*
 * Checks the browser's location module with a fake `navigator.geolocation`, and the rule that
 * moves distant riders to the sample city. The first test reports a position by hand through the
 * callback that `watchPosition` received.
 */
import { buildValues } from '../buildValues';
import { location } from './index.web';
import { inSampleCity } from './sampleCity';

const here = { coords: { latitude: 48.2, longitude: 16.4 }, timestamp: 1 } as GeolocationPosition;

test('while the position is watched, a fix is the last one reported; afterwards the browser is asked', async () => {
  let report: PositionCallback = () => {};
  // Never calls back, so after the watch has ended only the time limit of 10 milliseconds can
  // settle `getFix`.
  const getCurrentPosition = jest.fn();
  Object.defineProperty(navigator, 'geolocation', {
    value: {
      getCurrentPosition,
      watchPosition: (listener: PositionCallback) => {
        report = listener;
        return 1;
      },
      clearWatch: () => {},
    },
  });
  const options = { enableHighAccuracy: true, timeout: 10, maximumAge: 0 };
  const stop = location.watch(() => {});
  report(here);
  expect((await location.getFix(options)).coords.latitude).toBe(48.2);
  expect(getCurrentPosition).not.toHaveBeenCalled();

  stop();
  await expect(location.getFix(options)).rejects.toThrow('time limit');
  expect(getCurrentPosition).toHaveBeenCalledTimes(1);
});

// Each row gives the rider's position and the expected one. For the first, 0.66 degrees of
// longitude times the cosine of the latitude, 0.666, are 0.44 degrees or about 48.9 km, within the
// reach of 50. The second is 0.459 degrees north, about 51.1 km, and so becomes the centre.
test.each([
  ['49 km east', true, [48.2067, 17.03], [48.2067, 17.03]],
  ['51 km north', true, [48.666, 16.37], [48.2067034, 16.3701653]],
  ['in Lisbon', true, [38.72, -9.14], [48.2067034, 16.3701653]],
  ['in Lisbon, with a tenant’s build', false, [38.72, -9.14], [38.72, -9.14]],
] as const)('a rider %s', (_, isSandbox, [latitude, longitude], expected) => {
  // The city is read at each call, so replacing the property works without loading the module
  // again.
  if (!isSandbox) jest.replaceProperty(buildValues, 'SANDBOX_CITY', undefined);
  const { coords } = inSampleCity({ coords: { latitude, longitude }, timestamp: 1 });
  expect([coords.latitude, coords.longitude]).toEqual(expected);
});
