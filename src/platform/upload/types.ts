export interface UploadRequest {
  url: string;
  /** "Content-Type" is ignored, because only the sender knows the boundary that it has to name. */
  headers: Record<string, string>;
  /** The name of the form's only field, which has the file. */
  field: string;
  /** `uri` may also be a bare path. */
  file: { uri: string; name: string; type: string };
  signal?: AbortSignal;
  /**
   * Milliseconds. The phone's system counts them, even while the app is in the background and its own timers stand
   * still.
   */
  timeout: number;
}

/** Sends one file as multipart form data. Resolves with any status, rejects when there is no answer. */
export type UploadFile = (request: UploadRequest) => Promise<{ status: number; data: string }>;
