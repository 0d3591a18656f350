import type { Reducer } from '#core/store/commands.ts';
import { makeCommand, withSilentSideEffect } from '#core/store/commands.ts';
import { queries } from '#documents/operations.ts';
import type { FleetSafetyHydratorState } from '#fleet/safety/review_state/active_event_state.ts';
import { selectFleetRiskFactorLabelGroups } from '#frame/feature_flags/fleet_features_selectors.ts';
import { guardSubscribedUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { LabelConfigStore } from '#safety_events/labels/label_config_store.ts';

/** The label configuration lives outside the store, so it is told of the organization's features. */
export const fleetSafetyHydratorReducer: Reducer<FleetSafetyHydratorState> = (state, action) =>
  guardSubscribedUpdateAction(queries.BrixFleetFeatures, action)
    ? withSilentSideEffect(action.payload.result, fleetSafetyHydratorFeaturesQueryCommand)
    : state;

const fleetSafetyHydratorFeaturesQueryCommand = makeCommand(
  'fleetSafetyHydratorFeaturesQueryCommand',
  async (getState) => {
    LabelConfigStore.setFeatures({ hasRiskFactorLabelGroups: selectFleetRiskFactorLabelGroups(getState()) });
  },
);
