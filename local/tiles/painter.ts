/**
 * Has pictures painted, and keeps them. Reading the world's geography takes a second and a flight asks for dozens of tiles, so
 * it is done in a thread of its own, which starts with the first order: the cloud's other answers never wait for it.
 */
import { Worker } from 'node:worker_threads';
import type { PictureOrder } from './picture_addresses.ts';

export interface PainterTask {
  readonly id: number;
  readonly order: PictureOrder;
}

export type PainterAnswer = { readonly id: number } & ({ readonly png: Uint8Array } | { readonly error: unknown });

const KEPT_PICTURES = 1500;

/** By their order; the one that was wanted longest ago first. */
const pictures = new Map<string, Promise<Uint8Array>>();
const waiting = new Map<number, (answer: PainterAnswer) => void>();
let thread: Worker | undefined;
let lastId = 0;

/** As PNG. */
export function fetchPicture(order: PictureOrder): Promise<Uint8Array> {
  const key = JSON.stringify(order);
  const picture =
    pictures.get(key) ??
    paint(order).catch((error: unknown) => {
      pictures.delete(key);
      throw error;
    });
  pictures.delete(key);
  pictures.set(key, picture);
  const [oldest] = pictures.keys();
  if (oldest && pictures.size > KEPT_PICTURES) pictures.delete(oldest);
  return picture;
}

function paint(order: PictureOrder): Promise<Uint8Array> {
  thread ??= startThread();
  thread.ref();
  const task: PainterTask = { id: ++lastId, order };
  thread.postMessage(task);
  return new Promise((resolve, reject) => {
    waiting.set(task.id, (answer) => ('png' in answer ? resolve(answer.png) : reject(answer.error)));
  });
}

function startThread(): Worker {
  const started = new Worker(new URL('./start_painter_thread.mjs', import.meta.url), { execArgv: [] });
  function settle(answer: PainterAnswer): void {
    waiting.get(answer.id)?.(answer);
    waiting.delete(answer.id);
    // An idle painter keeps no program alive.
    if (waiting.size === 0) started.unref();
  }
  return started.on('message', settle).on('error', (error) => {
    // The next order starts another.
    thread = undefined;
    for (const id of [...waiting.keys()]) settle({ id, error });
  });
}
