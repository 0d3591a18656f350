/*
 * Lists the measured latency of interactions, with count, minimum, maximum and average, and offers
 * to clear or report the figures. The rows come ready from the selector, so nothing is calculated
 * here. Both buttons dispatch actions, and the list changes only once the selector returns other
 * metrics. With an empty list the buttons and the overlay switch remain and no rows follow them.
 */
import { Fragment } from 'react';
import { ScrollView } from 'react-native';
import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import { DevtoolsInset, DevtoolsPageFrame } from '#internal/devtools/devtools_frames.tsx';
import { InternalToggleRowComponent } from '#internal/devtools/internal_toggle_row_component.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';
import {
  globalClearInternalLatencyMetrics,
  globalReportInternalLatencyMetrics,
} from '#platform/interaction_latency/interaction_latency_actions.ts';
import type { InteractionLatencyRow } from '#platform/interaction_latency/interaction_latency_selectors.ts';
import { selectGlobalInteractionLatencyMetrics } from '#platform/interaction_latency/interaction_latency_selectors.ts';

interface Props {
  /**
   * The interactionId of an entry is its React key and its header, so it may occur only once in
   * the list.
   */
  readonly metrics: readonly InteractionLatencyRow[];
  readonly goBack: () => void;
  readonly clear: () => void;
  readonly report: () => void;
}

/**
 * A row and its divider are siblings, so they are wrapped in a Fragment, written out by name
 * because the short form can't take a key. The last entry gets a divider too. All entries are
 * drawn at once, as a ScrollView doesn't leave out those off the screen.
 */
function LatencyMetricsPage({ metrics, goBack, clear, report }: Props) {
  return (
    <DevtoolsPageFrame
      goBack={goBack}
      testID="InternalInteractionLatencyMetricsPage"
      title="Interaction Latency Metrics"
    >
      <ScrollView>
        <DevtoolsInset>
          <GlobalButtonComponent label="Clear metrics" onPress={clear} testID="clear-latency-metrics" />
          <GlobalButtonComponent
            accessibilityLabel="report-latency-metrics"
            label="Report metrics to BQ"
            onPress={report}
            testID="report-latency-metrics"
          />
        </DevtoolsInset>
        <InternalToggleRowComponent header="Show history overlay" name="isShowingInteractionLatencyHistory" />
        {metrics.map(({ interactionId, count, min, max, avg }) => (
          <Fragment key={interactionId}>
            <GlobalRowComponent
              header={interactionId}
              subheaders={[`count: ${count}`, `min: ${min}`, `max: ${max}`, `average: ${avg}`]}
            />
            <GlobalHorizontalDividerComponent />
          </Fragment>
        ))}
      </ScrollView>
    </DevtoolsPageFrame>
  );
}

/**
 * The overlay switch has no prop here, since its row finds its state by name. The mocks show one
 * filled list and one empty list; in the filled one two samples of 900 and 1400 give the average
 * 1150.
 */
export const InternalInteractionLatencyMetricsPageComponent = makeConnectedComponent({
  name: 'InternalInteractionLatencyMetricsPage',
  component: LatencyMetricsPage,
  selectors: { metrics: selectGlobalInteractionLatencyMetrics },
  mapDispatchToProps: {
    goBack: popNavigationCallback,
    clear: globalClearInternalLatencyMetrics,
    report: globalReportInternalLatencyMetrics,
  },
  mocks: { metrics: [[{ interactionId: 'driverSignIn', count: 2, min: 900, max: 1400, avg: 1150 }], []] },
});
