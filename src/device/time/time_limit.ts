import { deviceClock } from './clock.ts';

/** What the work comes to; without an outcome within the time it fails with the message, and goes on unheard. */
export async function withTimeLimit<T>(work: Promise<T>, limitMs: number, message: string): Promise<T> {
  let timer: number | undefined;
  const limit = new Promise<never>((_resolve, reject) => {
    timer = deviceClock.current.setTimeout(() => reject(new Error(message)), limitMs);
  });
  try {
    return await Promise.race([work, limit]);
  } finally {
    deviceClock.current.clearTimeout(timer);
  }
}
