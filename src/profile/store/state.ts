import type { UploadedFile } from '@/core/client/fileService';
import type { VerificationInitResponse } from '@/core/records/customer';
import { idleWith } from '@/core/store/operation';
import type { ParkingPhoto } from './actions';

/** The `verification` slice: one entry for each remote operation. */
export const initialState = () => ({
  verificationMethod: idleWith({ response: null as VerificationInitResponse | null }),
  uploadFile: idleWith({ file: {} as Partial<UploadedFile> }),
  /** Names of photos: the one that is being sent, and those that the account has. */
  documents: { underWay: undefined as string | undefined, sent: [] as string[], areAllIn: false },
  /** Kept until the ride has ended, so that another try needs no new photo. */
  takePhoto: idleWith({ file: {} as Partial<ParkingPhoto> }),
  submitFeedback: idleWith({ feedback: {} as unknown }),
});

type VerificationState = ReturnType<typeof initialState>;

declare module '@/core/store/state' {
  interface RootState {
    verification: VerificationState;
  }
}
