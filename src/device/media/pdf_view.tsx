import { useEffect, useEffectEvent, useRef } from 'react';
import { pdfReader } from '#device/media/pdf_reader.ts';

interface PdfViewProps {
  /** Of a file that comes with the app. */
  readonly url: string;
  /** Around and between the pages. */
  readonly backgroundColor: string;
  readonly onLoaded: () => void;
  readonly onError: (error: unknown) => void;
}

/** A document whose pages scroll from top to bottom. */
export function PdfView({ url, backgroundColor, onLoaded, onError }: PdfViewProps) {
  const frameRef = useRef<HTMLDivElement>(null);
  const loaded = useEffectEvent(onLoaded);
  const failed = useEffectEvent(onError);
  useEffect(() => {
    const frame = frameRef.current;
    if (!frame) return;
    const drawing = new AbortController();
    pdfReader.current.draw(url, frame, drawing.signal).then(
      () => drawing.signal.aborted || loaded(),
      (error: unknown) => drawing.signal.aborted || failed(error),
    );
    return () => {
      drawing.abort();
      frame.replaceChildren();
    };
  }, [url]);
  return (
    <div
      ref={frameRef}
      role="document"
      style={{ flex: 1, minHeight: 0, overflowY: 'auto', padding: '8px 8px 0', backgroundColor }}
    />
  );
}
