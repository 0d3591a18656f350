/** Reads printed text off the camera's picture, in a thread of its own. All its files come from the page's own origin. */

import languageUrl from '@tesseract.js-data/eng/4.0.0_best_int/eng.traineddata.gz?url';
import { createWorker, OEM, PSM } from 'tesseract.js';
import workerUrl from 'tesseract.js/dist/worker.min.js?url';
import coreUrl from 'tesseract.js-core/tesseract-core-simd-lstm.wasm.js?url';
import type { TextReader } from './text_detector.ts';

/** Of 100. Below it lie the words that it sees in a dashboard's grain, and half-read ones, which would replace a good read. */
const MIN_CONFIDENCE = 40;

export async function startTextWorker(closed: AbortSignal): Promise<TextReader> {
  // A worker that can't load its language never answers and can't be ended. This way it finds it in the browser's cache.
  const language = await fetch(languageUrl, { signal: closed });
  if (!language.ok) throw new Error('The text reader could not be loaded');
  await language.blob();

  const worker = await createWorker('eng', OEM.LSTM_ONLY, {
    workerPath: workerUrl,
    workerBlobURL: false,
    corePath: coreUrl,
    // It appends the file's usual name, but the build has given the file another: behind "#" that does no harm.
    langPath: `${languageUrl}#`,
    cacheMethod: 'none',
    // A look that fails rejects by itself; without a handler it is thrown a second time.
    errorHandler: () => {},
  });
  // A label is a few words anywhere in the picture. The second setting keeps its remarks off the console.
  await worker.setParameters({ tessedit_pageseg_mode: PSM.SPARSE_TEXT, debug_file: '/dev/null' });
  if (closed.aborted) await worker.terminate();
  closed.addEventListener('abort', () => void worker.terminate());

  const canvas = document.createElement('canvas');
  return async (picture) => {
    canvas.width = picture.videoWidth;
    canvas.height = picture.videoHeight;
    canvas.getContext('2d')?.drawImage(picture, 0, 0);
    // As a text it is sent at once; a canvas would be sent later, perhaps to a worker that has ended.
    const frame = canvas.toDataURL('image/jpeg', 0.9);
    const { data } = await worker.recognize(frame, {}, { text: false, blocks: true });
    return (data.blocks ?? []).filter(({ confidence }) => confidence >= MIN_CONFIDENCE).map(({ text }) => text);
  };
}
