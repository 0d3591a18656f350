import { deviceNow, now } from '#core/time/synced_clock.ts';
import { hasBegunAnew } from '#core/time/synced_clock_rules.ts';
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { appStateReports } from '#device/system/app_state.ts';
import { deviceClock } from '#device/time/clock.ts';

/**
 * How closely a driver sets the phone's clock by another one. He does it once the app asks him to, from three minutes
 * on.
 */
const SET_BY_HAND_WITHIN_MS = 2 * MILLISECONDS_IN_MINUTE;
const SET_BY_HAND_FROM_MS = 3 * MILLISECONDS_IN_MINUTE;
/** How closely a network sets the phone's clock. */
const SET_BY_NETWORK_WITHIN_MS = 2 * MILLISECONDS_IN_SECOND;

export interface DeviceClockWatch {
  /** By how much somebody has set the device's clock since the last reading: negative when back, 0 for not at all. */
  readJumpMs(): number;
  end(): void;
}

export function watchDeviceClock(): DeviceClockWatch {
  let last = readClocks();
  let wasHidden = false;
  const end = appStateReports.current.onChange(() => {
    wasHidden = true;
  });
  return {
    end,
    readJumpMs() {
      const former = last;
      last = readClocks();
      // While nobody sees the app the phone may sleep, and its monotonic clock stand still.
      const maySleep = wasHidden || former.isHidden;
      wasHidden = false;
      const jumpMs = Math.round(last.deviceMs - former.deviceMs - (last.monotonicMs - former.monotonicMs));
      if (Math.abs(jumpMs) < MILLISECONDS_IN_SECOND) return 0;
      return jumpMs < 0 || !maySleep || isOtherDate(jumpMs) || isSetRight(jumpMs, former.behindMs) ? jumpMs : 0;
    },
  };
}

function readClocks() {
  const deviceMs = deviceNow();
  return {
    deviceMs,
    behindMs: now() - deviceMs,
    monotonicMs: deviceClock.current.monotonicMs(),
    isHidden: appStateReports.current.read() !== 'active',
  };
}

/**
 * Whether somebody has set the date: the phone's settings ask for the date and the time one after the other. No phone
 * sleeps for exactly so many days.
 */
function isOtherDate(jumpMs: number): boolean {
  const days = Math.round(jumpMs / MILLISECONDS_IN_DAY);
  return days > 0 && Math.abs(jumpMs - days * MILLISECONDS_IN_DAY) < MILLISECONDS_IN_SECOND;
}

/**
 * Whether a slow clock went forward by just what it was behind, as when a driver sets it right. How far a clock is
 * behind that has begun anew with an empty battery isn't known as exactly.
 */
function isSetRight(jumpMs: number, behindMs: number): boolean {
  if (hasBegunAnew(behindMs)) return hasBegunAnew(jumpMs);
  // A phone often sleeps for a minute or two, which is no reason to take its clock for right.
  const withinMs = behindMs < SET_BY_HAND_FROM_MS ? SET_BY_NETWORK_WITHIN_MS : SET_BY_HAND_WITHIN_MS;
  return Math.abs(behindMs - jumpMs) < withinMs;
}
