/** Runs in a thread of its own: see `painter.ts`. */
import { parentPort } from 'node:worker_threads';
import type { PainterAnswer, PainterTask } from './painter.ts';
import { paintRoutePicture } from './route_picture.ts';
import { paintTilePicture } from './tile_painter.ts';

// Orders may overlap, since the handler waits inside. The id goes back with the answer, so the
// order of finishing doesn't matter.
parentPort?.on('message', async ({ id, order }: PainterTask) => {
  const answer = (message: PainterAnswer) => parentPort?.postMessage(message);
  try {
    const png = await (order.kind === 'tile'
      ? paintTilePicture(order.tile, order.baseLayer)
      : paintRoutePicture(order.picture));
    answer({ id, png });
  } catch (error) {
    // Sent rather than thrown: this order alone fails, and the thread goes on.
    answer({ id, error });
  }
});
