import type { PDFPageProxy } from 'pdfjs-dist';
import workerUrl from 'pdfjs-dist/legacy/build/pdf.worker.min.mjs?url';
import { makeService } from '#device/service.ts';

/** Shows PDF files that come with the app. */
export interface PdfReader {
  /** Fetches these files and all that it takes to show them; from then on they open without a network. */
  prepare(urls: readonly string[]): Promise<void>;
  /** Appends the pages to `frame`, top to bottom. Once `signal` is aborted it draws no more. */
  draw(url: string, frame: HTMLElement, signal: AbortSignal): Promise<void>;
}

/** Sharp on a tablet, and after a pinch on a phone. */
const PAGE_WIDTH_PIXELS = 1400;

function makeBrowserPdfReader(): PdfReader {
  const files = new Map<string, Blob>();

  async function read(url: string): Promise<Blob> {
    const held = files.get(url);
    if (held) return held;
    const response = await fetch(url);
    if (!response.ok) throw new Error(`${url} was answered with status ${response.status}`);
    const file = await response.blob();
    files.set(url, file);
    return file;
  }

  /** The worker is only fetched here: its megabyte of code runs when a document is opened. */
  async function loadLibrary() {
    const [library, worker] = await Promise.all([import('pdfjs-dist/legacy/build/pdf.mjs'), read(workerUrl)]);
    library.GlobalWorkerOptions.workerSrc ||= URL.createObjectURL(worker);
    return library;
  }

  return {
    async prepare(urls) {
      await Promise.all([loadLibrary(), ...urls.map(read)]);
    },
    async draw(url, frame, signal) {
      const [library, file] = await Promise.all([loadLibrary(), read(url)]);
      const loading = library.getDocument({ data: await file.arrayBuffer(), isEvalSupported: false });
      try {
        const pdf = await loading.promise;
        for (let number = 1; number <= pdf.numPages && !signal.aborted; number += 1) {
          const canvas = await drawPage(await pdf.getPage(number));
          if (!signal.aborted) frame.append(canvas);
        }
      } finally {
        await loading.destroy();
      }
    },
  };
}

async function drawPage(page: PDFPageProxy): Promise<HTMLCanvasElement> {
  const viewport = page.getViewport({ scale: PAGE_WIDTH_PIXELS / page.getViewport({ scale: 1 }).width });
  const canvas = document.createElement('canvas');
  canvas.width = viewport.width;
  canvas.height = viewport.height;
  canvas.style.cssText = 'display: block; width: 100%; max-width: 640px; margin: 0 auto 8px';
  await page.render({ canvas, viewport }).promise;
  // What a screen reader reads in place of the picture.
  const { items } = await page.getTextContent();
  canvas.textContent = items.map((item) => ('str' in item ? item.str + (item.hasEOL ? ' ' : '') : '')).join('');
  return canvas;
}

export const pdfReader = makeService<PdfReader>(makeBrowserPdfReader);
