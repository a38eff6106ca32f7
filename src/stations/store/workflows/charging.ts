/*
 * Loads the charging stations around the rider at intervals, and the ports of one station on
 * request. The results go into the map's part of the store, where the selectors of this folder
 * read them.
 */
import { call, put, select } from 'typed-redux-saga';
import { isGone, listOf, recordOf } from '@/core/client/answers';
import { getOCPIStationByIdApi, getOCPIStationsApi } from '@/core/endpoints/stations';
import { setError } from '@/core/store/actions';
import { poll$ } from '@/core/store/poll';
import { tellFailure } from '@/core/store/requests';
import {
  type getOCPIStationPorts,
  getOCPIStationsFail,
  getOCPIStationsSuccess,
  selectOCPIStation,
  setOCPIStationPorts,
} from '@/map/store/actions';
import { selectUserPosition } from '@/map/store/selectors';
import { isAuthorized } from '@/signin/store/selectors';
import { selectSelectedChargingStation } from '../selectors';

const POLL_PAUSE = 30_000;

export function* getOCPIStations$(place: { lat: string; lng: string }) {
  try {
    // Without a signed-in rider no request goes out, and the stations in the store stay as they
    // are.
    if (!(yield* select(isAuthorized))) return;
    const pointsData = listOf(yield* call(getOCPIStationsApi, place));
    yield* put(getOCPIStationsSuccess({ pointsData }));
  } catch (error) {
    yield* put(setError({ error, action: getOCPIStationsFail }));
  }
}

/** Polls the charging stations around the rider. */
export const scheduleGetOCPIStations$ = () =>
  poll$({
    pause: POLL_PAUSE,
    *round() {
      // "48.2067034;16.3701653" gives both parts. Without a semicolon lng is undefined, and the
      // round ends without a request.
      const [lat, lng] = (yield* select(selectUserPosition)).split(';');
      if (lat && lng) yield* getOCPIStations$({ lat, lng });
    },
  });

/** After a failure the sheet keeps its ports, unless the station is gone. */
export function* getOCPIStationById$({ payload }: ReturnType<typeof getOCPIStationPorts>) {
  try {
    yield* put(setOCPIStationPorts(recordOf(yield* call(getOCPIStationByIdApi, payload))));
  } catch (error) {
    yield* put(setError({ error }));
    // Read after the answer, because the rider may have opened another charger meanwhile. That
    // one's sheet must stay open.
    const selected = yield* select(selectSelectedChargingStation);
    if (!isGone(error) || selected?.id !== payload.id) return;
    tellFailure({ error });
    yield* put(selectOCPIStation(null));
  }
}
