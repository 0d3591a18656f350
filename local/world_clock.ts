/** The time of everything around the phones. Tests move it instead of waiting. */
import { makeTable, resetRecords } from './cloud/records.ts';

let readMachineMs = () => Date.now();
const clocks = makeTable<{ readonly id: 'world'; readonly firstStartMs: number; readonly aheadMs: number }>('clock');

function clock() {
  return clocks.find('world') ?? clocks.put({ id: 'world', firstStartMs: readMachineMs(), aheadMs: 0 });
}

export function worldNowMs(): number {
  return clock().aheadMs + readMachineMs();
}

/** How far the world's clock is ahead of this machine's own. */
export function worldAheadMs(): number {
  return clock().aheadMs;
}

/** Demo data is made relative to this instant, so that it is the same whenever somebody first asks for it. */
export function firstStartMs(): number {
  return clock().firstStartMs;
}

export function moveWorldClock(byMs: number): void {
  clocks.put({ ...clock(), aheadMs: clock().aheadMs + byMs });
}

/** Begins the world anew at this instant: for a test whose story depends on the hour of the day. */
export function beginWorldAt(atMs: number): void {
  resetRecords();
  clocks.put({ id: 'world', firstStartMs: atMs, aheadMs: atMs - readMachineMs() });
}

/** For a test in the cloud's own process: the world begins anew, on the test's clock. The returned function ends that. */
export function beginWorldOn(readNowMs: () => number): () => void {
  const former = readMachineMs;
  readMachineMs = readNowMs;
  beginWorldAt(readNowMs());
  return () => {
    readMachineMs = former;
    beginWorldAt(former());
  };
}
