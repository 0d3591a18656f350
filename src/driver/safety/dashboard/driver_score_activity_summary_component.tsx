/*
 * Shows a block with three activity figures: time driven, engine-on time and distance. The caller
 * passes raw milliseconds and meters, and the block turns them into text itself. A figure the
 * caller leaves undefined becomes NO_FIGURE in its own place, without hiding the other two.
 */
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalDistanceTextComponent } from '#design_system/text_inputs/global_distance_text_component.tsx';
import { ScoreBlock, Statistic, Statistics, statisticType } from '#driver/safety/dashboard/score_parts.tsx';
import { NO_FIGURE } from '#driver/safety/safety_score_constants.ts';
import { msToHourMinDuration } from '#localization/duration_texts.ts';

interface Props {
  readonly locale?: string | undefined;
  readonly drivingTimeMs?: number | undefined;
  readonly engineOnTimeMs?: number | undefined;
  readonly distanceMeters?: number | undefined;
}

/**
 * The 'us' default applies only when locale is undefined; a null would pass through, so the caller
 * has to turn null into undefined first.
 */
function DriverScoreActivitySummary({ locale = 'us', drivingTimeMs, engineOnTimeMs, distanceMeters }: Props) {
  // Tests for undefined and not for falsiness, so 0 ms reaches the formatter instead of becoming
  // NO_FIGURE.
  const format = (ms: number | undefined) => (ms === undefined ? NO_FIGURE : msToHourMinDuration(ms));
  return (
    <ScoreBlock
      testID="driverScoreDashboard-activitySummary"
      titleKey="driverScoreDashboard-activitySummary-myActivity"
    >
      <Statistics>
        <Statistic labelKey="driverScoreDashboard-activitySummary-timeDriven">{format(drivingTimeMs)}</Statistic>
        <Statistic labelKey="driverScoreDashboard-activitySummary-engineOnTime">{format(engineOnTimeMs)}</Statistic>
        <Statistic labelKey="driverScoreDashboard-activitySummary-distanceDriven">
          {distanceMeters === undefined ? (
            NO_FIGURE
          ) : (
            <GlobalDistanceTextComponent {...statisticType} locale={locale} valueMeters={distanceMeters} />
          )}
        </Statistic>
      </Statistics>
    </ScoreBlock>
  );
}

export const DriverScoreActivitySummaryComponent = makeDumbComponent<Props>({
  name: 'DriverScoreActivitySummary',
  component: DriverScoreActivitySummary,
  mocks: {
    locale: ['us', 'ca'],
    drivingTimeMs: [5_400_000, 0, undefined],
    engineOnTimeMs: [90_000_000, undefined],
    distanceMeters: [3_120_000, 0, undefined],
  },
});
