import type { UploadedFile } from '@/core/client/fileService';
import type { VerificationInitResponse } from '@/core/records/customer';
import { idleWith } from '@/core/store/operation';
import type { ParkingPhoto } from './actions';

/** The `verification` slice: one entry for each remote operation. */
export const initialState = () => ({
  verificationMethod: idleWith({
    response: null as VerificationInitResponse | null,
    hasFailed: false,
  }),
  uploadFile: idleWith({ file: {} as Partial<UploadedFile> }),
  /** By photo name: the one on its way, and those that have reached the account. */
  documents: { underWay: undefined as string | undefined, sent: [] as string[], areAllIn: false },
  /** The photo is kept until an operation works: ending the ride again takes no second one. */
  takePhoto: idleWith({ file: {} as Partial<ParkingPhoto> }),
  submitFeedback: idleWith({ feedback: {} as unknown }),
});

type VerificationState = ReturnType<typeof initialState>;

declare module '@/core/store/state' {
  interface RootState {
    verification: VerificationState;
  }
}
