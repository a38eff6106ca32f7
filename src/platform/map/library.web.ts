/** Stands beside the page: the library draws in a worker of its own. */
const WORKER_ADDRESS = '/maplibre-gl-worker.mjs';

let loading: Promise<typeof import('maplibre-gl')> | undefined;

async function load() {
  const library = await import('maplibre-gl');
  library.setWorkerUrl(WORKER_ADDRESS);
  library.prewarm();
  return library;
}

/** The map library is half as large as the app: it is fetched on its own, once. */
export function loadLibrary() {
  loading ??= load().catch((error) => {
    loading = undefined;
    throw error;
  });
  return loading;
}
