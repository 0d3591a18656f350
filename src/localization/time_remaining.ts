import type { DurationRoundingMode } from '#localization/hos_duration_texts.ts';
import { durationRoundingModeDown, msToHoursMinutesString } from '#localization/hos_duration_texts.ts';

/** A time that is left of a total. */
export class TimeRemaining {
  /** False where a time is missing or no whole number. */
  readonly valid: boolean;
  readonly totalTimeMs: number;
  readonly durationRoundingMode: DurationRoundingMode;
  timeRemainingMs: number;

  constructor(
    timeRemainingMs: number | null | undefined,
    totalTimeMs: number | null | undefined,
    durationRoundingMode: DurationRoundingMode = durationRoundingModeDown,
  ) {
    this.valid = Number.isInteger(timeRemainingMs) && Number.isInteger(totalTimeMs);
    this.timeRemainingMs = Math.max(timeRemainingMs ?? Number.NaN, 0);
    this.totalTimeMs = totalTimeMs ?? Number.NaN;
    this.durationRoundingMode = durationRoundingMode;
  }

  /** For a clock that ends with another one, as driving does with the shift. */
  setMinimumTime(other: TimeRemaining): void {
    if (other.timeRemainingMs < this.timeRemainingMs) this.timeRemainingMs = other.timeRemainingMs;
  }

  /** 0 to 1. */
  getPercent(): number {
    return this.valid && this.totalTimeMs !== 0 ? this.timeRemainingMs / this.totalTimeMs : 1;
  }

  toString(): string {
    return this.valid ? msToHoursMinutesString(this.timeRemainingMs, this.durationRoundingMode) : '-';
  }
}
