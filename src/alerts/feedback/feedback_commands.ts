import { globalEnqueueRatingBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { selectGlobalCurrentAppRating } from '#alerts/feedback/feedback_selectors.ts';
import {
  selectDriverFeedbackFormVariables,
  selectFleetFeedbackFormVariables,
} from '#alerts/feedback/feedback_variables_selectors.ts';
import { fleetRatingContent } from '#alerts/feedback/fleet_rating_content.ts';
import { globalMutate } from '#connection/mutations/mutation_actions.ts';
import { MobileAppAppId } from '#core/build/app_identity.ts';
import { BUNDLE_VERSION } from '#core/build/build_info.ts';
import type { Action } from '#core/store/actions.ts';
import { makeCommand } from '#core/store/commands.ts';
import { timeout } from '#core/time/waits.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import { deviceRandom } from '#device/system/random.ts';
import { globalClearForm } from '#frame/forms/forms_actions.ts';
import { selectGlobalDeviceInfo } from '#frame/phone/device_info_selectors.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { globalNavigate, globalPopNavigationTo } from '#navigation/navigation_actions.ts';
import { selectGlobalSelectedOrgId } from '#organizations/organizations_selectors.ts';

/** Sends what was written, once; the page is left either way. */
export function submitFeedbackCommand(action: Action<MobileAppAppId>) {
  const appId = action.payload;
  return makeCommand('feedbackReducer.globalSubmitFeedback', async (getState, dispatch) => {
    if (appId === MobileAppAppId.driver) {
      const variables = selectDriverFeedbackFormVariables(getState());
      if (variables.text) dispatch(globalMutate('CreateDriverAppFeedback', variables, deviceRandom.current.uuid()));
      dispatch(globalPopNavigationTo(KorvaneDriverPaths.home));
    } else if (appId === MobileAppAppId.admin) {
      const variables = selectFleetFeedbackFormVariables(getState());
      if (variables.text) dispatch(globalMutate('CreateAdminAppFeedback', variables, deviceRandom.current.uuid()));
      dispatch(globalNavigate(KorvaneFleetPaths.fleet));
    }
    dispatch(globalClearForm('feedback'));
  });
}

/** Tells the backend what became of a request for a rating. */
export function fleetAppRatingCommand(action: 'prompt' | 'rate' | 'dismiss') {
  return makeCommand('fleetAppRatingCommand', async (getState, dispatch) => {
    const state = getState();
    const orgId = selectGlobalSelectedOrgId(state);
    if (!orgId) return;
    const device = selectGlobalDeviceInfo(state);
    const variables = {
      orgId,
      action,
      deviceType: `${deviceIdentity.current.operatingSystem} ${device.deviceType ?? ''}`,
      deviceModel: device.deviceName,
      appVersion: BUNDLE_VERSION,
      rating: action === 'rate' ? selectGlobalCurrentAppRating(state) : undefined,
    };
    dispatch(globalMutate('BrixFleetAppRatingAction', variables, deviceRandom.current.uuid()));
  });
}

const FLEET_PROMPT_DELAY_MS = 2000;

export const promptFleetRatingCommand = makeCommand('feedbackReducer.promptFleetRating', async (_, dispatch) => {
  await timeout(FLEET_PROMPT_DELAY_MS);
  dispatch(globalEnqueueRatingBlockingAlert(fleetRatingContent));
});
