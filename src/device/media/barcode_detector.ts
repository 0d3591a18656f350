export interface ScannedBarcode {
  readonly data: string;
  /** The same text: browsers don't give the bytes. */
  readonly rawData: string;
  /** The symbology, such as "QR_CODE" or "CODE_128". */
  readonly type: string;
}

export type BarcodeReader = (picture: HTMLVideoElement) => Promise<readonly ScannedBarcode[]>;

interface Detector {
  detect(picture: HTMLVideoElement): Promise<readonly { readonly rawValue: string; readonly format: string }[]>;
}

type DetectorClass = (new () => Detector) & { getSupportedFormats(): Promise<readonly string[]> };

/** The browser's own detector where it has one; else the same in WebAssembly, which is a megabyte to load. */
async function loadDetector(): Promise<Detector> {
  const own = (window as { BarcodeDetector?: DetectorClass }).BarcodeDetector;
  // On some systems the class is there and knows no symbology.
  if (own && (await own.getSupportedFormats()).length > 0) return new own();
  const [{ BarcodeDetector, setZXingModuleOverrides }, { default: wasmUrl }] = await Promise.all([
    import('barcode-detector/ponyfill'),
    import('zxing-wasm/reader/zxing_reader.wasm?url'),
  ]);
  // By itself the library would load its program from somebody else's server.
  setZXingModuleOverrides({ locateFile: () => wasmUrl });
  // It is compiled at the first look, from the browser's cache: there may be no network by then.
  await (await fetch(wasmUrl)).blob();
  return new BarcodeDetector();
}

export async function loadBarcodeReader(): Promise<BarcodeReader> {
  const detector = await loadDetector();
  return async (picture) => {
    const found = await detector.detect(picture);
    return found.map(({ rawValue, format }) => ({ data: rawValue, rawData: rawValue, type: format.toUpperCase() }));
  };
}
