/*
 * Draws the graph of the harsh event under review, or nothing while the feature flag is off. The
 * store supplies the series and the flag, while the parent supplies the rest, such as the
 * progress, the height and the scrub handlers. The list of data points is reduced to its length on
 * the way to the shared graph.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import {
  selectFleetSafetyEventReviewHarshEventDataAcceleration,
  selectFleetSafetyEventReviewHarshEventDataBrake,
  selectFleetSafetyEventReviewHarshEventDataPoints,
  selectFleetSafetyEventReviewHarshEventDataSpeed,
} from '#fleet/safety/review_state/event_graph_selectors.ts';
import { selectFleetHasHarshEventGraph } from '#frame/feature_flags/fleet_features_selectors.ts';
import type { SafetyEventGraphProps } from '#safety_events/graph/safety_event_graph_component.tsx';
import { SafetyEventGraphComponent } from '#safety_events/graph/safety_event_graph_component.tsx';

interface Props extends Omit<SafetyEventGraphProps, 'pointCount'> {
  readonly dataPoints: readonly unknown[];
  readonly hasHarshEventGraph: boolean;
}

/**
 * The points and the flag are taken out of the props here so that the spread does not pass them on
 * to the shared graph.
 */
function FleetSafetyEventReviewGraph({ dataPoints, hasHarshEventGraph, ...graph }: Props) {
  return hasHarshEventGraph ? <SafetyEventGraphComponent {...graph} pointCount={dataPoints.length} /> : null;
}

/**
 * The index becomes x, so the five speeds run from { x: 0, y: 58 } to { x: 4, y: 33 }.
 */
const mockSpeed = [58, 58, 44, 31, 33].map((y, x) => ({ x, y, label: ' mph' }));

export const FleetSafetyEventReviewGraphComponent = makeConnectedComponent({
  name: 'FleetSafetyEventReviewGraph',
  component: FleetSafetyEventReviewGraph,
  selectors: {
    dataPoints: selectFleetSafetyEventReviewHarshEventDataPoints,
    speed: selectFleetSafetyEventReviewHarshEventDataSpeed,
    acceleration: selectFleetSafetyEventReviewHarshEventDataAcceleration,
    brakeOn: selectFleetSafetyEventReviewHarshEventDataBrake,
    hasHarshEventGraph: selectFleetHasHarshEventGraph,
  },
  mapDispatchToProps: {},
  mocks: {
    dataPoints: [mockSpeed],
    speed: [mockSpeed],
    acceleration: [null],
    brakeOn: [null],
    hasHarshEventGraph: [true, false],
    progress: [0.3],
    height: [80],
    onScrubStart: [() => {}],
    onScrub: [() => {}],
    onScrubEnd: [() => {}],
  },
});
