/*
 * Fills the first tab with a card for each of the two scores and a block of activity figures. It
 * waits for both sources, because the activity block mixes them: the distance comes from the
 * safety report, the two times from the fuel efficiency data. Links on the cards change to the
 * matching dashboard tab.
 */
import { selectDriverLocale } from '#accounts/driver_current_drivers_selectors.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { DriverScoreActivitySummaryComponent } from '#driver/safety/dashboard/driver_score_activity_summary_component.tsx';
import { DriverScoreSummaryCardComponent } from '#driver/safety/dashboard/driver_score_summary_card_component.tsx';
import { ScoreTab } from '#driver/safety/dashboard/score_parts.tsx';
import type { DriverSafetyScore, EcoDrivingScoreData } from '#driver/safety/safety_score_types.ts';
import { selectDriverEcoDrivingScore, selectDriverSafetyScore } from '#driver/safety/score_dashboard_selectors.ts';
import { makeScoreTrend } from '#driver/safety/score_figures.ts';
import { mockDriverSafetyScore, mockEcoDrivingSummary } from '#driver/safety/score_samples.ts';
import { navigateToDriverScoreDashboardPage } from '#navigation/navigate_to_driver_actions.ts';

interface Props {
  readonly safetyData: DriverSafetyScore | 'loading';
  readonly ecoDrivingData: EcoDrivingScoreData;
  readonly driverLocale: { readonly id?: string | null } | undefined;
  readonly navigateToSafetyScorePage: () => void;
  readonly navigateToEcoDrivingScorePage: () => void;
}

function DriverScorePageSummary(props: Props) {
  const { safetyData, ecoDrivingData } = props;
  // One source still loading blanks the whole tab, even if the other is ready. After this line
  // both types are narrowed, so ecoDrivingData.data can be read without further checks.
  if (safetyData === 'loading' || ecoDrivingData.type === 'loading') return <ScoreTab />;
  // Undefined when there is no latest score or report; then the distance is undefined too and the
  // activity block shows NO_FIGURE for it.
  const report = safetyData.scoreLatest?.currentDriverSafetyReport;
  const data = makeScoreTrend(
    report?.safetyPercent,
    safetyData.scorePrevious?.currentDriverSafetyReport?.safetyPercent,
  );
  // A null locale id is turned into undefined so that the activity block's default of 'us' takes
  // effect, which null would not trigger.
  return (
    <ScoreTab>
      <DriverScoreSummaryCardComponent
        label="reusable-noun-safety"
        onLinkPress={props.navigateToSafetyScorePage}
        scoreData={{ type: 'scores', data }}
      />
      <DriverScoreSummaryCardComponent
        label="reusable-phrase-fuelEfficiency"
        onLinkPress={props.navigateToEcoDrivingScorePage}
        scoreData={ecoDrivingData}
      />
      <DriverScoreActivitySummaryComponent
        distanceMeters={report?.distanceMeters}
        drivingTimeMs={ecoDrivingData.data.drivingTimeMs}
        engineOnTimeMs={ecoDrivingData.data.engineOnTimeMs}
        locale={props.driverLocale?.id ?? undefined}
      />
    </ScoreTab>
  );
}

export const DriverScorePageSummaryComponent = makeConnectedComponent({
  name: 'DriverScorePageSummary',
  component: DriverScorePageSummary,
  selectors: {
    safetyData: selectDriverSafetyScore,
    ecoDrivingData: selectDriverEcoDrivingScore,
    driverLocale: selectDriverLocale,
  },
  mapDispatchToProps: {
    // 1 and 2 are positions in the dashboard page's tabs array and must change with it.
    navigateToSafetyScorePage: () => navigateToDriverScoreDashboardPage(1),
    navigateToEcoDrivingScorePage: () => navigateToDriverScoreDashboardPage(2),
  },
  mocks: {
    safetyData: [mockDriverSafetyScore, 'loading'],
    ecoDrivingData: [{ type: 'scores', data: mockEcoDrivingSummary }],
    driverLocale: [undefined],
  },
});
