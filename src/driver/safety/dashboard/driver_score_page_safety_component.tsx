/*
 * Fills the safety tab with the driver's score card, the shared events card and, when there is a
 * latest result, the fleet ranking. One selector supplies the latest and previous results
 * together, and makeScoreTrend joins the two percentages into the shape the card expects. Both
 * links lead to the safety webview, each to a different tab of it.
 */
import type { TimeRange } from '#core/time/time_ranges.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { DriverScoreDetailCardComponent } from '#driver/safety/dashboard/driver_score_detail_card_component.tsx';
import { DriverScoreSafetyRankingComponent } from '#driver/safety/dashboard/driver_score_safety_ranking_component.tsx';
import { DriverScoreSharedEventsComponent } from '#driver/safety/dashboard/driver_score_shared_events_component.tsx';
import { ScoreTab } from '#driver/safety/dashboard/score_parts.tsx';
import type { DriverSafetyScore } from '#driver/safety/safety_score_types.ts';
import {
  selectDriverSafetyScore,
  selectDriverScoreDashboardEndDateMs,
  selectDriverScoreDashboardStartDateMs,
} from '#driver/safety/score_dashboard_selectors.ts';
import { makeScoreTrend } from '#driver/safety/score_figures.ts';
import { mockDriverSafetyScore, mockScorePeriod } from '#driver/safety/score_samples.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { DriverSafetyWebviewTabName } from '#navigation/driver_paths_constants.ts';
import { navigateToSafetyWebview } from '#navigation/navigate_to_driver_actions.ts';

interface Props extends TimeRange, TranslateProps {
  /**
   * Unlike the fuel efficiency data, loading is a plain string here and not an object with a type.
   */
  readonly data: DriverSafetyScore | 'loading';
  readonly navigateToSafetyWebviewDriver: () => void;
  readonly navigateToSafetyWebviewInbox: () => void;
}

function DriverScorePageSafety(props: Props) {
  const { data, startMs, endMs } = props;
  // Must precede the destructuring, as the string has no scores to take out.
  if (data === 'loading') return <ScoreTab />;
  // Either result can be absent, hence the optional chaining below and the test before the
  // ranking.
  const { scoreLatest, scorePrevious } = data;
  const trend = makeScoreTrend(
    scoreLatest?.currentDriverSafetyReport?.safetyPercent ?? 0,
    scorePrevious?.currentDriverSafetyReport?.safetyPercent ?? 0,
  );
  // A null sharedEventsCount is turned into undefined because the events card leaves the number
  // out only for undefined; null would be printed as the word null. The ranking needs a whole
  // summary, so it is dropped when scoreLatest is missing.
  return (
    <ScoreTab>
      <DriverScoreDetailCardComponent
        {...{ startMs, endMs }}
        label="driverScoreDashboard-safety-safetyScore"
        linkLabel={props.translate('driverScoreDashboard-safety-viewAllRiskFactors')}
        onLinkPress={props.navigateToSafetyWebviewDriver}
        scoreData={{ type: 'scores', data: trend }}
      />
      <DriverScoreSharedEventsComponent
        onLinkPress={props.navigateToSafetyWebviewInbox}
        sharedEventsCount={scoreLatest?.sharedEventsCount ?? undefined}
      />
      {scoreLatest && <DriverScoreSafetyRankingComponent data={scoreLatest} />}
    </ScoreTab>
  );
}

export const DriverScorePageSafetyComponent = makeConnectedComponent({
  name: 'DriverScorePageSafety',
  component: withTranslate(DriverScorePageSafety),
  selectors: {
    data: selectDriverSafetyScore,
    startMs: selectDriverScoreDashboardStartDateMs,
    endMs: selectDriverScoreDashboardEndDateMs,
  },
  mapDispatchToProps: {
    // Wrapped so that the tab is fixed here and the press handler needs no arguments; anything
    // passed by the press is ignored.
    navigateToSafetyWebviewDriver: () => navigateToSafetyWebview(DriverSafetyWebviewTabName.driver),
    navigateToSafetyWebviewInbox: () => navigateToSafetyWebview(DriverSafetyWebviewTabName.inbox),
  },
  mocks: {
    data: [mockDriverSafetyScore, 'loading'],
    startMs: [mockScorePeriod.startMs],
    endMs: [mockScorePeriod.endMs],
  },
});
