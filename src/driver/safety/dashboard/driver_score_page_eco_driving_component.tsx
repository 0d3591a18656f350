/*
 * Fills the fuel efficiency tab with a score card and the list of factors behind the score. Score
 * and period come from the store through selectors, and pressing the card dispatches an action
 * that toggles the display type. Nothing is converted here, so the component shows whatever
 * figures the selector returns.
 */
import type { TimeRange } from '#core/time/time_ranges.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { DriverScoreDetailCardComponent } from '#driver/safety/dashboard/driver_score_detail_card_component.tsx';
import { DriverScoreEcoDrivingFactorsComponent } from '#driver/safety/dashboard/driver_score_eco_driving_factors_component.tsx';
import { ScoreTab } from '#driver/safety/dashboard/score_parts.tsx';
import type { EcoDrivingScoreData } from '#driver/safety/safety_score_types.ts';
import { driverScoreDashboardPageToggleEcoDrivingDisplayType } from '#driver/safety/score_dashboard_actions.ts';
import {
  selectDriverEcoDrivingScore,
  selectDriverScoreDashboardEndDateMs,
  selectDriverScoreDashboardStartDateMs,
} from '#driver/safety/score_dashboard_selectors.ts';
import { mockEcoDrivingSummary, mockScorePeriod } from '#driver/safety/score_samples.ts';

interface Props extends TimeRange {
  /**
   * A union told apart by type: the 'loading' form carries no data.
   */
  readonly data: EcoDrivingScoreData;
  readonly toggleDisplayType: () => void;
}

function DriverScorePageEcoDriving({ data, startMs, endMs, toggleDisplayType }: Props) {
  // Has to come first: the check narrows the union, and data.data.factors can be read only after
  // it. The bare ScoreTab stands in until the scores arrive.
  if (data.type === 'loading') return <ScoreTab />;
  return (
    <ScoreTab>
      <DriverScoreDetailCardComponent
        {...{ startMs, endMs }}
        label="reusable-phrase-fuelEfficiency"
        onCardPress={toggleDisplayType}
        scoreData={data}
      />
      <DriverScoreEcoDrivingFactorsComponent factors={data.data.factors} />
    </ScoreTab>
  );
}

export const DriverScorePageEcoDrivingComponent = makeConnectedComponent({
  name: 'DriverScorePageEcoDriving',
  component: DriverScorePageEcoDriving,
  selectors: {
    data: selectDriverEcoDrivingScore,
    startMs: selectDriverScoreDashboardStartDateMs,
    endMs: selectDriverScoreDashboardEndDateMs,
  },
  mapDispatchToProps: { toggleDisplayType: driverScoreDashboardPageToggleEcoDrivingDisplayType },
  mocks: {
    data: [{ type: 'scores', data: mockEcoDrivingSummary }, { type: 'loading' }],
    startMs: [mockScorePeriod.startMs],
    endMs: [mockScorePeriod.endMs],
  },
});
