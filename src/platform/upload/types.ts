export interface UploadRequest {
  url: string;
  headers: Record<string, string>;
  field: string;
  file: { uri: string; name: string; type: string };
  signal?: AbortSignal;
}

/** Sends one file as multipart form data; resolves whatever the status, rejects only without an answer. */
export type UploadFile = (request: UploadRequest) => Promise<{ status: number; data: string }>;
