/** On the page's own server. By default the library loads it from a public address. */
const WASM_ADDRESS = '/zxing_reader.wasm';

async function load() {
  const { BarcodeDetector, prepareZXingModule, purgeZXingModule } = await import(
    'barcode-detector/ponyfill'
  );
  try {
    await prepareZXingModule({
      overrides: { locateFile: () => WASM_ADDRESS },
      fireImmediately: true,
    });
  } catch (error) {
    // Otherwise the library would remember the failure and never try again.
    purgeZXingModule();
    throw error;
  }
  return new BarcodeDetector({ formats: ['qr_code'] });
}

/** Milliseconds between a failed download and the next try. */
const PAUSE = 3000;

let loading: ReturnType<typeof load> | undefined;

/** Returns the text of the QR code in the camera's current picture. The first call loads the reader. */
export async function readCode(video: HTMLVideoElement): Promise<string | undefined> {
  loading ??= load().catch((error) => {
    setTimeout(() => {
      loading = undefined;
    }, PAUSE);
    throw error;
  });
  try {
    const [code] = await (await loading).detect(video);
    return code?.rawValue;
  } catch {
    // No picture yet, or no reader: the rider can type the code.
    return undefined;
  }
}
