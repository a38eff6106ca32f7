import type { UploadedFile } from '@/core/client/fileService';
import type { DamageReportRequest, VehicleDamage } from '@/core/records/vehicle';
import { idle } from '@/core/store/operation';

/** One visit to the damage report. */
export const initialState = () => ({
  /** The vehicle on the screen; null between two visits. */
  vehicleId: null as number | null,
  /** The uploaded photos, in the order in which they were finished. */
  takePhotoDamage: { ...idle(), file: [] as UploadedFile[] },
  reportDamage: { ...idle(), damage: {} as object },
  getDamages: { ...idle(), damages: [] as VehicleDamage[], isKnown: false },
  /** Codes of the chosen parts, with or without a report. */
  selectedSlots: [] as string[],
  /** Code of the part that is being described. */
  part: '',
  /** The new photos of that part on this device. */
  imagesUri: [] as string[],
  /** The last report of each part that was sent during this visit. */
  savedParts: {} as Record<string, DamageReportRequest | null>,
});

type DamageState = ReturnType<typeof initialState>;

declare module '@/core/store/state' {
  interface RootState {
    damage: DamageState;
  }
}
