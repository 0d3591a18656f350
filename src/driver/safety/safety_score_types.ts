/*
 * Types that carry a score from a query's result to its display. A trend pairs two figures with a
 * change, and both the score data and the eco-driving summary build on that trend.
 */
import type { ResultOf } from '#documents/operations.ts';

/** A number, a grade's letter, or `NO_FIGURE`. */
export type ScoreFigure = number | string;

export interface ScoreTrend {
  readonly latest: ScoreFigure;
  readonly previous: ScoreFigure;
  /** Positive always means better. Of grades it is only a sign. */
  readonly change: number;
}

export interface ScoreData {
  readonly type: 'scores' | 'grades';
  readonly data: ScoreTrend;
}

export interface EcoDrivingFactor {
  readonly score: ScoreFigure;
  readonly translationKey: string;
}

export interface EcoDrivingSummary extends ScoreTrend {
  readonly factors: readonly EcoDrivingFactor[];
  readonly drivingTimeMs?: number | undefined;
  readonly engineOnTimeMs?: number | undefined;
}

/**
 * Narrow on `type` before reading `data`: the `loading` variant has none, and in the other the
 * intersection tightens `data` to a summary with factors.
 */
export type EcoDrivingScoreData = { readonly type: 'loading' } | (ScoreData & { readonly data: EcoDrivingSummary });

export type DriverSafetyScore = NonNullable<ResultOf<'BrixDriverSafetyScore'>['currentDriver']>;
export type SafetySummary = NonNullable<DriverSafetyScore['scoreLatest']>;
