import { location } from './index.web';

const here = { coords: { latitude: 48.2, longitude: 16.4 }, timestamp: 1 } as GeolocationPosition;

test('while somebody watches, a question takes the last place; afterwards the browser is asked', async () => {
  let report: PositionCallback = () => {};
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
