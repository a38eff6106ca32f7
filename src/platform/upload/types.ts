export interface UploadRequest {
  url: string;
  /** "Content-Type" is set here, with the boundary that only the sender knows. */
  headers: Record<string, string>;
  /** The name of the one part that holds the file. */
  field: string;
  /** `uri` may also be a bare path. */
  file: { uri: string; name: string; type: string };
  signal?: AbortSignal;
  /** Milliseconds. The phone's system counts them, also while the app is put away and its timers stand still. */
  timeout: number;
}

/** Sends one file as multipart form data. Resolves with any status, rejects when there is no answer. */
export type UploadFile = (request: UploadRequest) => Promise<{ status: number; data: string }>;
