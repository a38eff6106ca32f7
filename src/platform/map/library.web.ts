/** On the page's own server. The library draws with the help of a worker, which is a separate file. */
const WORKER_ADDRESS = '/maplibre-gl-worker.mjs';

let loading: Promise<typeof import('maplibre-gl')> | undefined;

async function load() {
  const library = await import('maplibre-gl');
  library.setWorkerUrl(WORKER_ADDRESS);
  library.prewarm();
  return library;
}

/** The map library is half as large as the app, so it is loaded separately, and only once. */
export function loadLibrary() {
  loading ??= load().catch((error) => {
    loading = undefined;
    throw error;
  });
  return loading;
}
