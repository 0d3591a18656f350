import type { GaugeColor } from '#design_system/gauges/gauges_types.ts';
import type { TranslationKey } from '#localization/translations/english.ts';

export type HosDialType =
  | 'break'
  | 'drive'
  | 'shift'
  | 'cycle'
  | 'canadaDrive'
  | 'canadaOnDuty'
  | 'canadaNonResetOffDuty'
  | 'canadaDailyOffDuty'
  | 'canadaNorthShiftReset';

export type HosGaugeStatus = 'neutral' | 'warning' | 'violation' | 'inactive';

/** One clock as a dial shows it. */
export interface HosGaugeInfo {
  readonly type: HosDialType;
  readonly labelId: TranslationKey;
  /** For the `numHours` of an off-duty caption. */
  readonly labelNumHours?: number | undefined;
  readonly fillPercent: number;
  readonly color: GaugeColor;
  /** "7:05" */
  readonly progressLabel: string;
  /** The word under the time; none while all is well. */
  readonly progressSublabelId?: TranslationKey | undefined;
  /** Percent of a short bar under the time. */
  readonly progressBarFill?: number | undefined;
}

export type HosDialsMap = Readonly<Record<HosDialType, HosGaugeInfo | undefined>>;

export interface HosDialsInfo {
  readonly dials: readonly HosDialType[];
  /** The side of each dial's square slot. */
  readonly size: number;
}

export interface RestModeDialInfo {
  readonly color: 'success' | 'primary';
  readonly labelId: TranslationKey;
  readonly progressLabel: string;
  readonly fillPercent: number;
  readonly size: number;
}

export interface RestModeCardInfo {
  readonly timeLeftLabel: string;
  readonly resetLabelId: TranslationKey;
}
