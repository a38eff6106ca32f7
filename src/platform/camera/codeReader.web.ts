/** Stands beside the page; left alone, the library would fetch it from a public address. */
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
    // The library would remember the failure for good.
    purgeZXingModule();
    throw error;
  }
  return new BarcodeDetector({ formats: ['qr_code'] });
}

/** After a failed download, before the next one. */
const PAUSE = 3000;

let loading: ReturnType<typeof load> | undefined;

/** The text of the QR code in the camera's present picture. The reader is fetched at the first look. */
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
