/** From a time on a clock to what its dial shows. */
import type { HosGaugeInfo, HosGaugeStatus } from '#driver/hos/dials/dial_types.ts';
import { RuleIsNotActive } from '#hos_rules/rule_setting_constants.ts';
import { NEAR_VIOLATION_MS } from '#hos_rules/violation_status.ts';
import { msToHoursMinutesString } from '#localization/hos_duration_texts.ts';

/** What the dials need to know about today. */
export interface GaugeDay {
  readonly endMs: number;
  readonly utilityExemptionEnabled?: boolean | null | undefined;
}

const looksByStatus = {
  neutral: { color: 'primary' },
  warning: { color: 'warning', progressSublabelId: 'reusable-nounUpperCase-warning' },
  violation: { color: 'danger', progressSublabelId: 'reusable-nounUpperCase-violation' },
  inactive: { color: 'inactive', progressSublabelId: 'reusable-adjUpperCase-inactive' },
} as const satisfies Record<HosGaugeStatus, Pick<HosGaugeInfo, 'color' | 'progressSublabelId'>>;

/** Undefined without a fill: the limit isn't known yet. */
export function makeGaugeInfo(
  caption: Pick<HosGaugeInfo, 'type' | 'labelId' | 'labelNumHours' | 'progressBarFill'>,
  status: HosGaugeStatus,
  fillPercent: number | undefined,
  progressLabel: string | undefined,
): HosGaugeInfo | undefined {
  if (fillPercent === undefined || progressLabel === undefined) return undefined;
  return { ...caption, ...looksByStatus[status], fillPercent, progressLabel };
}

/** A driver who repairs a utility's lines is under no limit that day. */
export function isJudged<Day extends GaugeDay>(today: Day | undefined): today is Day {
  return today !== undefined && !today.utilityExemptionEnabled;
}

export function statusOfTimeLeft(leftMs: number | undefined, today: GaugeDay | undefined): HosGaugeStatus {
  if (leftMs === undefined || leftMs === RuleIsNotActive || !isJudged(today)) return 'neutral';
  if (leftMs === 0) return 'violation';
  return leftMs < NEAR_VIOLATION_MS ? 'warning' : 'neutral';
}

/** The time off duty that is still owed has to fit into what is left of the day. */
export function statusOfOffDuty(
  takenMs: number,
  requiredMs: number | undefined,
  today: GaugeDay | undefined,
  nowMs: number,
): HosGaugeStatus {
  const owedMs = (requiredMs ?? 0) - takenMs;
  if (!today || takenMs === RuleIsNotActive || owedMs <= 0) return 'neutral';
  return statusOfTimeLeft(Math.max(today.endMs - nowMs - owedMs, 0), today);
}

/** In whole percent, so that a dial is drawn anew only when one can see it. */
export function fillPercentOf(ms: number | undefined, fullMs: number | undefined): number | undefined {
  return ms === undefined || !fullMs ? undefined : Math.round((Math.max(ms, 0) / fullMs) * 100);
}

export function formatGaugeTime(ms: number | undefined): string | undefined {
  return ms === undefined ? undefined : msToHoursMinutesString(ms);
}
