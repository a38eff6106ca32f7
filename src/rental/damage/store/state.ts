import type { UploadedFile } from '@/core/client/fileService';
import type { DamageReportRequest, VehicleDamage } from '@/core/records/vehicle';
import { idle } from '@/core/store/operation';

/** One visit of the damage report. */
export const initialState = () => ({
  /** Whose damages are on the screen; null between two visits. */
  vehicleId: null as number | null,
  /** The uploads of `imagesUri`, as they finished. */
  takePhotoDamage: { ...idle(), file: [] as UploadedFile[] },
  reportDamage: { ...idle(), damage: {} as object },
  getDamages: { ...idle(), damages: [] as VehicleDamage[], isKnown: false },
  /** Codes of the parts that the rider has chosen, whether or not a report followed. */
  selectedSlots: [] as string[],
  /** Code of the part that is being described. */
  part: '',
  /** Its new photos on this device. */
  imagesUri: [] as string[],
  /** By part, the last report that was sent during this visit. */
  savedParts: {} as Record<string, DamageReportRequest | null>,
});

type DamageState = ReturnType<typeof initialState>;

declare module '@/core/store/state' {
  interface RootState {
    damage: DamageState;
  }
}
