import { makeCommand } from '#core/store/commands.ts';
import { setSyncedClockState } from '#core/time/synced_clock.ts';
import { driverFeaturesUpdated } from '#frame/feature_flags/driver_features_actions.ts';
import {
  selectDriverFeatureState,
  selectDriverUseSyncedClockInDriverApp,
} from '#frame/feature_flags/driver_features_selectors.ts';

/** The clock that stamps every action stands outside the store, so it has to be told. */
export const driverApplyFeaturesCommand = makeCommand('driverApplyFeaturesCommand', async (getState, dispatch) => {
  setSyncedClockState('shouldUseSyncedClockInDriverApp', selectDriverUseSyncedClockInDriverApp(getState()));
  dispatch(driverFeaturesUpdated(selectDriverFeatureState(getState())));
});
