/** The rows of the daily log's exemptions: the claims for a time, what can be claimed, then the flags of the chart. */

import { formatEnglishDateTime } from '#core/time/date_time.ts';
import { exemptionTextKeys } from '#driver/hos/exemptions/exemption_text_constants.ts';
import type { ExemptionClaimEvent } from '#driver/hos_state/driver_hos_eld_types.ts';
import {
  ExemptionTypeAdverseWeather,
  ExemptionTypeBigDay,
  ExemptionTypeCanadaAdverseDriving,
  ExemptionTypeDeferOffDuty,
  ExemptionTypeUsShortHaul,
  ExemptionTypeUtility,
} from '#hos_rules/exemption_constants.ts';
import { translate } from '#localization/translate.ts';
import type { TranslationKey } from '#localization/translations/english.ts';

export interface HosExemptionRow {
  readonly exemptionType: number;
  readonly rowKey: string;
  readonly headerKey: string;
  /** Fills `{shortHaulTypeLabel}`. */
  readonly headerVariable?: string | undefined;
  readonly isRowDisabled: boolean;
  readonly subheader?: string | undefined;
  readonly claimedForMs?: number | undefined;
  readonly hasClaimed: boolean;
}

export interface ExemptionsOfDay {
  readonly language: string;
  readonly timezone: string;
  readonly shortHaulLabel: string;
  readonly shownTypes: readonly number[];
  readonly eligibleTypes: readonly number[];
  /** Claimed by a flag of the chart. */
  readonly flaggedTypes: readonly number[];
  readonly claims: readonly ExemptionClaimEvent[];
  readonly deferralRow: HosExemptionRow | undefined;
  /** When the cycles of the day's shifts had their 16-hour day; empty unless a cycle may have only one. */
  readonly bigDayClaimTimes: readonly number[];
}

export function makeExemptionRows(day: ExemptionsOfDay): HosExemptionRow[] {
  const rows = [
    ...day.claims.map(({ exemptionTypeId, appliesAtMs }) =>
      makeClaimRow(day, exemptionTypeId, 'not-legacy', appliesAtMs),
    ),
    ...day.eligibleTypes.map((type) => makeRow(type, 'not-legacy')),
    ...makeChartRows(day, ExemptionTypeUtility),
    ...makeBigDayRows(day),
    ...makeChartRows(day, ExemptionTypeAdverseWeather),
    ...(day.deferralRow ? [day.deferralRow] : []),
    ...makeChartRows(day, ExemptionTypeCanadaAdverseDriving),
    ...makeChartRows(day, ExemptionTypeUsShortHaul),
  ];
  return rows.map((row) =>
    row.exemptionType === ExemptionTypeUsShortHaul ? { ...row, headerVariable: day.shortHaulLabel } : row,
  );
}

export function makeDeferralExemptionRow(
  language: string,
  { isDayOne, isDayTwo, isBlocked }: Readonly<Record<'isDayOne' | 'isDayTwo' | 'isBlocked', boolean>>,
): HosExemptionRow {
  const text = (key: TranslationKey) => translate(language, key);
  const row = {
    ...makeRow(ExemptionTypeDeferOffDuty, 'legacy'),
    hasClaimed: isDayOne || isDayTwo,
    isRowDisabled: isDayTwo,
  };
  if (isDayOne) return { ...row, subheader: `${text('reusable-verb-claimed')} (${text('hos-label-day1')})` };
  if (isDayTwo) return { ...row, subheader: text('hos-label-day2') };
  return isBlocked ? { ...row, isRowDisabled: true, subheader: text('hos-label-deferOffDutyDisabledMessage') } : row;
}

/** A flag that no claim stands for, or an exemption that no other row offers. */
function makeChartRows(day: ExemptionsOfDay, type: number): HosExemptionRow[] {
  if (!day.shownTypes.includes(type)) return [];
  if (isFlaggedWithoutClaim(day, type)) {
    return [
      { ...makeRow(type, 'legacy'), hasClaimed: true, subheader: translate(day.language, 'reusable-verb-claimed') },
    ];
  }
  return day.flaggedTypes.includes(type) || day.eligibleTypes.includes(type) ? [] : [makeRow(type, 'legacy')];
}

/** Where the cycle has had its 16-hour day on another date, that date stands in the place of the offer. */
function makeBigDayRows(day: ExemptionsOfDay): HosExemptionRow[] {
  if (day.bigDayClaimTimes.length === 0 || isFlaggedWithoutClaim(day, ExemptionTypeBigDay)) {
    return makeChartRows(day, ExemptionTypeBigDay);
  }
  const isOfThisDay = (timeMs: number) =>
    day.claims.some(
      ({ exemptionTypeId, appliesAtMs }) => exemptionTypeId === ExemptionTypeBigDay && appliesAtMs === timeMs,
    );
  return [...new Set(day.bigDayClaimTimes)]
    .filter((timeMs) => !isOfThisDay(timeMs))
    .map((timeMs) => ({ ...makeClaimRow(day, ExemptionTypeBigDay, 'legacy', timeMs), isRowDisabled: true }));
}

function isFlaggedWithoutClaim({ flaggedTypes, claims }: ExemptionsOfDay, type: number): boolean {
  return flaggedTypes.includes(type) && !claims.some(({ exemptionTypeId }) => exemptionTypeId === type);
}

/** "legacy" rows stand for a flag of the chart, which is how exemptions were claimed before a claim had a time. */
type RowOrigin = 'legacy' | 'not-legacy';

function makeClaimRow(
  { language, timezone }: ExemptionsOfDay,
  type: number,
  origin: RowOrigin,
  claimedForMs: number,
): HosExemptionRow {
  const when = formatEnglishDateTime(claimedForMs, 'DD MMM YYYY hh:mm a', timezone);
  const subheader = `${translate(language, 'reusable-verb-claimed')}: ${when}`;
  return { ...makeRow(type, origin, claimedForMs), subheader, claimedForMs, hasClaimed: true };
}

function makeRow(exemptionType: number, origin: RowOrigin, timeMs = 0): HosExemptionRow {
  return {
    exemptionType,
    rowKey: `${exemptionType}-${origin}${timeMs}`,
    headerKey: exemptionTextKeys.get(exemptionType)?.nameKey ?? '',
    isRowDisabled: false,
    hasClaimed: false,
  };
}
