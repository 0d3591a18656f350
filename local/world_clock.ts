/** The time of everything around the phones. Tests move it instead of waiting. */
import { resetRecords, tellChange } from './cloud/records.ts';

let aheadMs = 0;
let startMs: number | undefined;

export function worldNowMs(): number {
  return Date.now() + aheadMs;
}

/** Demo data is made relative to this instant, so that it is the same whenever somebody first asks for it. */
export function firstStartMs(): number {
  startMs ??= worldNowMs();
  return startMs;
}

export function moveWorldClock(byMs: number): void {
  firstStartMs();
  aheadMs += byMs;
  tellChange();
}

/** Begins the world anew at this instant: for a test whose story depends on the hour of the day. */
export function beginWorldAt(atMs: number): void {
  aheadMs = atMs - Date.now();
  startMs = atMs;
  resetRecords();
}
