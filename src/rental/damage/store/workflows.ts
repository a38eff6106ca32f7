import { call, put, race, select, take } from 'typed-redux-saga';
import { listOf, recordOf } from '@/core/client/answers';
import { getDamagesApi, reportDamageApi, uploadFileApi } from '@/core/endpoints/rentals';
import { NavigationService, navigationRef } from '@/core/navigation';
import type { VehicleDamage } from '@/core/records/vehicle';
import { setError } from '@/core/store/actions';
import { latest, leading } from '@/core/store/listeners';
import { write$ } from '@/core/store/requests';
import { strings } from '@/core/texts/strings';
import { showAlert } from '@/platform/alert';
import * as actions from './actions';
import { selectDamage } from './selectors';

/** Returns a function that tells whether the rider is still on the screen that is open now. */
function watchScreen() {
  const present = () =>
    navigationRef.isReady() ? navigationRef.getCurrentRoute()?.key : undefined;
  const own = present();
  return () => present() === own;
}

export function* takePhotoDamage$({ payload }: ReturnType<typeof actions.takePhotoDamage>) {
  const isOnOwnScreen = watchScreen();
  const { file } = yield* race({
    file: call(function* () {
      return yield* write$({
        send: () => uploadFileApi(payload),
        expect: recordOf,
        fail: actions.takePhotoDamageFail,
        *onFail() {
          yield* put(actions.removeImageUri(payload.uri));
        },
      });
    }),
    // If the rider leaves the description, the photo is dropped, so that it doesn't join the next part.
    left: take(actions.resetImagesAndFiles),
  });
  if (!file) return;
  yield* put(actions.takePhotoDamageSuccess(file));
  if (isOnOwnScreen()) NavigationService.back();
}

const entriesOf = (part: string, damages: VehicleDamage[]) =>
  damages.filter((damage) => damage.part === part);

export function* reportDamage$({ payload }: ReturnType<typeof actions.reportDamage>) {
  const { vehicleId, part } = payload;
  const isOnOwnScreen = watchScreen();
  const visit = yield* select(selectDamage);
  // Without the old list an earlier report would be taken for this one.
  const isKnown = visit.vehicleId === vehicleId && visit.getDamages.isKnown;
  const before = entriesOf(part, visit.getDamages.damages).length;
  const damage = yield* write$({
    send: () => reportDamageApi(payload),
    expect: recordOf,
    settle: isKnown
      ? async () => entriesOf(part, listOf(await getDamagesApi({ vehicleId })))[before]
      : undefined,
    fail: actions.reportDamageFail,
  });
  if (!damage) return;
  yield* put(actions.reportDamageSuccess(damage));
  yield* put(actions.addSavedPart(payload));
  // If the rider has gone on, the photos in the store may belong to another part.
  if (isOnOwnScreen()) {
    yield* put(actions.resetImagesAndFiles());
    NavigationService.back();
  }
  showAlert(strings('DamageReport.alertTitle'), strings('DamageReport.alertDescription'));
}

export function* getDamages$({ payload }: ReturnType<typeof actions.getDamages>) {
  try {
    const { answer } = yield* race({
      answer: call(getDamagesApi, payload),
      // If the rider leaves, the damages are dropped, because the next vehicle would show them.
      left: take(actions.clearDamages),
    });
    if (answer) yield* put(actions.getDamagesSuccess(listOf(answer)));
  } catch (error) {
    yield* put(setError({ error, action: actions.getDamagesFail }));
  }
}

export function* damageSagas() {
  yield* leading(actions.takePhotoDamage, takePhotoDamage$, {
    about: ({ payload }) => payload.uri,
  });
  yield* leading(actions.reportDamage, reportDamage$, {
    about: ({ payload }) => `${payload.vehicleId} ${payload.part}`,
  });
  yield* latest(actions.getDamages, getDamages$);
}
