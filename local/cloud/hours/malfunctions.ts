import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { MalfunctionDiagnosticCodes } from '#hos_rules/eld_event_constants.ts';
import { changeHours, hoursOf } from './driver_hours.ts';
import type { MalfunctionEvent } from './hours_types.ts';

const Codes = MalfunctionDiagnosticCodes;

export function recordMalfunctionEvent(driverId: number, told: MalfunctionEvent): void {
  const { malfunctionEvents: knownEvents } = hoursOf(driverId);
  const lastMs = knownEvents.findLast(({ code }) => code === told.code)?.timeMs ?? 0;
  // A wrong clock may have dated the start: whatever it says, the end comes after it. And where one phone answers another's
  // end with a start of its own, the two clocks may differ by a moment.
  const isLater = !told.isLogged || lastMs - told.timeMs < MILLISECONDS_IN_MINUTE;
  const event = { ...told, timeMs: isLater ? Math.max(told.timeMs, lastMs) : told.timeMs };
  if (knownEvents.some((known) => deepEquals(known, event))) return;
  changeHours(driverId, ({ malfunctionEvents }) => ({
    malfunctionEvents: [...malfunctionEvents, event].sort((a, b) => a.timeMs - b.timeMs),
  }));
}

/** Tells for a code whether its last event logged it. */
export function activeCodesOf(driverId: number): (code: keyof typeof Codes) => boolean {
  const { malfunctionEvents } = hoursOf(driverId);
  return (name) => malfunctionEvents.findLast(({ code }) => code === Codes[name])?.isLogged ?? false;
}

/** 49 CFR 395, appendix A, 7.20: a malfunction is logged with 1 and cleared with 2, a diagnostic event with 3 and 4. */
export function eventCodeOf({ code, isLogged }: MalfunctionEvent): number {
  return (isDiagnosticCode(code) ? 3 : 1) + (isLogged ? 0 : 1);
}

/** Malfunctions have letters. */
export function isDiagnosticCode(code: string): boolean {
  return /\d/.test(code);
}
