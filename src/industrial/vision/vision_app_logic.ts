/*
 * Gathers the Vision app's reducers, live subscriptions and sign-out page into one record that
 * names no component.
 */
import { industrialVisionSignOut } from '#connection/session/connection_actions.ts';
import type { AppLogic } from '#frame/app_record_types.ts';
import { industrialVisionDeviceBluetoothConnectionReducer } from '#industrial/vision/device_connection_reducer.ts';
import { visionListReducer } from '#industrial/vision/vision_list_reducer.ts';
import { selectIndustrialVisionActiveSubscriptions } from '#industrial/vision/vision_subscriptions_selectors.ts';
import { KorvaneVisionPaths } from '#navigation/industrial_paths_constants.ts';

/**
 * The keys of `slices` are the names under which selectors read the state:
 * selectIndustrialVisionBluetoothScan takes `visionList` from it, so the two must change together.
 */
export const visionAppLogic: AppLogic = {
  slices: {
    industrialVisionDeviceBluetoothConnection: industrialVisionDeviceBluetoothConnectionReducer,
    visionList: visionListReducer,
  },
  subscriptions: { '/vision': selectIndustrialVisionActiveSubscriptions },
  followsBackendClock: true,
  signOutPages: { [industrialVisionSignOut.acType]: KorvaneVisionPaths.signoutWebview },
};
