/*
 * Keeps the delivered flags and the local overrides apart in the state, so that resetting the
 * overrides brings the delivered values back. Restored, delivered and overridden flags all leave
 * through withFeaturesApplied, whose command tells the synced clock and announces the flags that
 * now count. Other actions return the state as it is.
 */
import type { Reducer } from '#core/store/commands.ts';
import { withSilentSideEffect } from '#core/store/commands.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { queries } from '#documents/operations.ts';
import { driverOverrideFeatures, driverResetFeatureOverrides } from '#frame/feature_flags/driver_features_actions.ts';
import { driverApplyFeaturesCommand } from '#frame/feature_flags/driver_features_commands.ts';
import { defaultDriverFeatures } from '#frame/feature_flags/driver_features_constants.ts';
import type { DriverFeaturesState } from '#frame/feature_flags/driver_features_state.ts';
import { initialDriverFeaturesState } from '#frame/feature_flags/driver_features_state.ts';
import { guardSubscribedUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import type { StoredRecord } from '#frame/persistence/restored_values.ts';
import {
  isFlag,
  isRecord,
  readBy,
  restoreFields,
  restoreTable,
  soundTableOf,
} from '#frame/persistence/restored_values.ts';

/** Flags outlive a sign-out: the next driver has the last ones until those of his own group arrive. */
export const driverFeaturesReducer: Reducer<DriverFeaturesState> = (state, action) => {
  if (globalLoaded.guard(action)) return withFeaturesApplied(restoreFeatures(action.payload.driverFeatures));
  if (
    guardSubscribedUpdateAction(queries.BrixDriverFeatures, action) ||
    guardSubscribedUpdateAction(queries.BrixDriverLaunchDarklyFeatures, action)
  ) {
    // A result without a group gives an empty record, which leaves the flags as they were.
    const delivered: StoredRecord = action.payload.result.group?.organization ?? {};
    const featureFlags = { ...state.featureFlags, ...delivered };
    // Equal flags keep the same state object, so selectors see no change, but the command still
    // runs.
    return withFeaturesApplied(deepEquals(featureFlags, state.featureFlags) ? state : { ...state, featureFlags });
  }
  if (driverOverrideFeatures.guard(action)) {
    return withFeaturesApplied({ ...state, localOverrides: { ...state.localOverrides, ...action.payload } });
  }
  if (driverResetFeatureOverrides.guard(action)) return withFeaturesApplied({ ...state, localOverrides: {} });
  return state;
};

/**
 * Each branch that can change a flag has to return through here, or the clock would go on with the
 * old setting.
 */
function withFeaturesApplied(state: DriverFeaturesState) {
  return withSilentSideEffect(state, driverApplyFeaturesCommand);
}

function restoreFeatures(stored: unknown): DriverFeaturesState {
  const isFlagValue = (value: unknown): value is boolean | StoredRecord => isFlag(value) || isRecord(value);
  // Defaults lie under the stored flags, so a flag that was not yet known when they were stored
  // still has a value.
  return restoreFields(initialDriverFeaturesState, stored, {
    localOverrides: soundTableOf(isFlagValue),
    featureFlags: readBy((flags) => ({ ...defaultDriverFeatures, ...restoreTable(flags, isFlagValue) })),
  });
}
