/** Answers the blocks of text in the picture, each with its line breaks. */
export type TextReader = (picture: HTMLVideoElement) => Promise<readonly string[]>;

/** Not part of every browser, and not of its types yet. */
interface TextDetectorClass {
  new (): { detect(picture: HTMLVideoElement): Promise<readonly { readonly rawValue: string }[]> };
}

/** The browser's own detector where it has one; else a worker of ours, which is 7 megabytes to load and ends with `closed`. */
export async function loadTextReader(closed: AbortSignal): Promise<TextReader> {
  const { TextDetector } = window as { TextDetector?: TextDetectorClass };
  if (!TextDetector) return (await import('./text_worker.ts')).startTextWorker(closed);
  const detector = new TextDetector();
  return async (picture) => (await detector.detect(picture)).map(({ rawValue }) => rawValue);
}
