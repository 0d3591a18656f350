/** From what the backend sends to the figures on the cards. */

import { roundWithPrecision } from '#core/time/time_arithmetic.ts';
import {
  ecoDrivingFactors,
  INT_GRADE_TO_GRADE_DISPLAY_PROPS_MAP,
  NO_FIGURE,
} from '#driver/safety/safety_score_constants.ts';
import type {
  EcoDrivingFactor,
  EcoDrivingSummary,
  ScoreFigure,
  ScoreTrend,
} from '#driver/safety/safety_score_types.ts';

type Figure = number | null | undefined;
type Factor = (typeof ecoDrivingFactors)[number];
/**
 * Expands to a score and a grade field for each factor and for the overall figure, such as
 * `idleScore` and `overallGrade`. A factor added to the constant list thus widens the report's
 * type as well.
 */
type FigureField = `${Factor['name'] | 'overall'}${'Score' | 'Grade'}` | 'drivingTimeMs' | 'engineOnTimeMs';
type DisabledParameters = { readonly [Flag in Factor['flag']]?: boolean | null } | null | undefined;

interface EcoDrivingReport {
  readonly data?: { readonly [Field in FigureField]?: Figure } | null;
  readonly disabledParameters?: DisabledParameters;
}
type Reports = readonly EcoDrivingReport[] | null | undefined;

/**
 * Only grades 1 to 7 have a letter: 2 gives `B`, 8 gives a dash.
 */
export function intGradeToDisplay(grade: number): string {
  return INT_GRADE_TO_GRADE_DISPLAY_PROPS_MAP[grade] ?? NO_FIGURE;
}

/**
 * `??` and not `||`, so that a score of 0 remains a figure and only null and undefined become a
 * dash.
 */
export function dashScoreIfHidden(score: Figure, isHidden?: boolean | null): ScoreFigure {
  return isHidden ? NO_FIGURE : (score ?? NO_FIGURE);
}

export function dashGradeIfHidden(grade: Figure, isHidden?: boolean | null): string {
  return isHidden || typeof grade !== 'number' ? NO_FIGURE : intGradeToDisplay(grade);
}

/**
 * A change needs two numbers. Otherwise it is 0, so a 0 alone doesn't tell that the scores are
 * equal. Rounding hides floating-point residue: 80.3 after 80.1 gives 0.2.
 */
export function makeScoreTrend(latest: Figure, previous: Figure): ScoreTrend {
  const change =
    typeof latest === 'number' && typeof previous === 'number' ? roundWithPrecision(latest - previous, 2) : 0;
  return { latest: dashScoreIfHidden(latest), previous: dashScoreIfHidden(previous), change };
}

function makeGradeTrend(latest: Figure, previous: Figure): ScoreTrend {
  const letters = { latest: dashGradeIfHidden(latest), previous: dashGradeIfHidden(previous) };
  // Compares the letters and not the numbers, so that a grade without a letter, such as 8, yields
  // no change either.
  const hasBoth = letters.latest !== NO_FIGURE && letters.previous !== NO_FIGURE;
  // The operands are the other way round than for scores, because a lower grade is better: 2 after
  // 5 gives sign(5 - 2) = 1. Both values are numbers once both letters exist, so `Number` only
  // satisfies the type checker.
  return { ...letters, change: hasBoth ? Math.sign(Number(previous) - Number(latest)) : 0 };
}

/**
 * Reads the field by the factor's name but the switch by its flag, as the two can differ (`idle`
 * and `idling`). Without a report each factor is still returned, in the list's order, with a dash.
 */
export function getScoreFactors(
  report: EcoDrivingReport | undefined,
  disabled: DisabledParameters,
): readonly EcoDrivingFactor[] {
  return ecoDrivingFactors.map(({ name, flag, translationKey }) => ({
    score: dashScoreIfHidden(report?.data?.[`${name}Score`], disabled?.[flag]),
    translationKey,
  }));
}

export function getGradeFactors(
  report: EcoDrivingReport | undefined,
  disabled: DisabledParameters,
): readonly EcoDrivingFactor[] {
  return ecoDrivingFactors.map(({ name, flag, translationKey }) => ({
    score: dashGradeIfHidden(report?.data?.[`${name}Grade`], disabled?.[flag]),
    translationKey,
  }));
}

/**
 * Only the first report of each period counts. Times and factors come from the latest one; the
 * previous one supplies nothing but the overall score for the trend.
 */
export function getEcoDrivingScoresFromSubscription(latest: Reports, previous: Reports): EcoDrivingSummary {
  const report = latest?.[0];
  const trend = makeScoreTrend(report?.data?.overallScore, previous?.[0]?.data?.overallScore);
  return { ...trend, ...timesOf(report), factors: getScoreFactors(report, report?.disabledParameters) };
}

export function getEcoDrivingGradesFromSubscription(latest: Reports, previous: Reports): EcoDrivingSummary {
  const report = latest?.[0];
  const trend = makeGradeTrend(report?.data?.overallGrade, previous?.[0]?.data?.overallGrade);
  return { ...trend, ...timesOf(report), factors: getGradeFactors(report, report?.disabledParameters) };
}

/**
 * Turns null into undefined, as the summary's optional fields don't admit null.
 */
function timesOf(report: EcoDrivingReport | undefined) {
  return {
    drivingTimeMs: report?.data?.drivingTimeMs ?? undefined,
    engineOnTimeMs: report?.data?.engineOnTimeMs ?? undefined,
  };
}

/**
 * Both bounds are exclusive: 85 is still `warning`, and 70 is already `danger`.
 */
export function getSafetyScoreColor(score: number): 'success' | 'warning' | 'danger' {
  if (score > 85) return 'success';
  return score > 70 ? 'warning' : 'danger';
}
