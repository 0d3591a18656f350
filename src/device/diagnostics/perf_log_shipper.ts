/** Streams every timing to a developer's perf server while it is taken: the server draws its timeline from them. */

import type { Timing } from '#device/diagnostics/performance_timers.ts';
import { setTimingLog } from '#device/diagnostics/performance_timers.ts';
import { fetchInTime } from '#device/network/fetch_in_time.ts';
import { deviceRandom } from '#device/system/random.ts';
import { deviceClock } from '#device/time/clock.ts';

const SHIP_EVERY_MS = 1000;

interface LogShipper {
  /** A dump names it, so that the server finds the lines that belong to the dump. */
  readonly id: string;
  close(): Promise<void>;
}

let shipper: LogShipper | undefined;

export function getLogShipper(): LogShipper | undefined {
  return shipper;
}

export async function startPerfServerLogger(serverUrl: string): Promise<void> {
  await closePerfServerLogger();
  const id = deviceRandom.current.uuid();
  const lines: Timing[] = [];

  async function ship(): Promise<void> {
    if (lines.length === 0) return;
    const body = JSON.stringify({ logId: id, lines: lines.splice(0) });
    const headers = { 'Content-Type': 'application/json' };
    // A server that has gone costs a gap in its own timeline; the dump says so at the end of the recording.
    await fetchInTime(`${serverUrl}/receive-log-lines`, { method: 'POST', headers, credentials: 'omit', body }).catch(
      () => undefined,
    );
  }

  setTimingLog((timing) => lines.push(timing));
  const interval = deviceClock.current.setInterval(() => void ship(), SHIP_EVERY_MS);
  shipper = {
    id,
    close() {
      setTimingLog(undefined);
      deviceClock.current.clearInterval(interval);
      return ship();
    },
  };
}

export async function closePerfServerLogger(): Promise<void> {
  const open = shipper;
  shipper = undefined;
  await open?.close();
}
