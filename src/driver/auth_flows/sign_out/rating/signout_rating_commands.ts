/** A step of the sign-out: a driver who loves the app is led to the store, and one who doesn't to the feedback page. */

import { driverExecuteNextAuthTask, driverSetDriverAuthStatus } from '#accounts/driver_auth_actions.ts';
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import {
  selectDriverIsEligibleForRatingPrompt,
  selectDriverLanguage,
} from '#accounts/driver_current_drivers_selectors.ts';
import {
  globalEnqueueBaseBlockingAlert,
  globalEnqueueBigButtonBlockingAlert,
} from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { globalSubmitFeedback } from '#alerts/feedback/feedback_actions.ts';
import { selectGlobalStoreRatingUrl } from '#alerts/feedback/feedback_selectors.ts';
import { globalMutate } from '#connection/mutations/mutation_actions.ts';
import { selectGlobalNetInfoConnectionType } from '#connection/network_state/global_net_info_selectors.ts';
import { MobileAppAppId } from '#core/build/app_identity.ts';
import { BUNDLE_VERSION_AND_BUILD_NUMBER } from '#core/build/build_info.ts';
import type { Action, Dispatch } from '#core/store/actions.ts';
import { makeCommand } from '#core/store/commands.ts';
import { globalError } from '#core/store/global_actions.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import { deviceLinks } from '#device/system/links.ts';
import { deviceRandom } from '#device/system/random.ts';
import { driverSignoutFlowPromptForRating } from '#driver/auth/sign_out_actions.ts';
import {
  driverRecordSignoutRatingFlowAction,
  driverSendToRateThenSignout,
  driverShowFeedbackOrCancelPrompt,
  driverShowLoveHateClosePrompt,
  driverShowRateOrCancelPrompt,
} from '#driver/auth_flows/sign_out/rating/signout_rating_actions.ts';
import {
  DRIVER_DEVICE_RATING_STATUS_KEY,
  DriverRatingActionType,
} from '#driver/auth_flows/sign_out/rating/signout_rating_constants.ts';
import { getItem, setItem } from '#frame/persistence/device_storage_commands.ts';
import { selectGlobalDeviceType } from '#frame/phone/device_info_selectors.ts';
import { selectDriverIsDebuggingSignOutRatingFlow } from '#frame/toggles/toggles_selectors.ts';
import { translate } from '#localization/translate.ts';

const { Prompt, Like, Dislike, Rate, Feedback, Dismiss } = DriverRatingActionType;

const goOn = () => driverExecuteNextAuthTask(driverSignoutFlowPromptForRating.acType);

export const driverSignoutFlowPromptForRatingCommand = makeCommand(
  'driverSignoutFlowPromptForRatingCommand',
  async (getState, dispatch) => {
    const state = getState();
    const mayBeAsked =
      selectDriverIsEligibleForRatingPrompt(state) && selectGlobalNetInfoConnectionType(state) !== 'none';
    const isAsked = selectDriverIsDebuggingSignOutRatingFlow(state) || (mayBeAsked && !(await hasRated()));
    dispatch(isAsked ? driverShowLoveHateClosePrompt() : goOn());
  },
);

async function hasRated(): Promise<boolean> {
  try {
    return Boolean(await getItem(DRIVER_DEVICE_RATING_STATUS_KEY));
  } catch {
    // The storage has reported it. Better not to ask than to hold up the sign-out.
    return true;
  }
}

/** What a button does: the backend is told the answer, and the next step follows. */
function answer(dispatch: Dispatch, type: DriverRatingActionType, makeNextStep: () => Action): () => void {
  return () => {
    dispatch(driverRecordSignoutRatingFlowAction(type));
    dispatch(makeNextStep());
  };
}

export const driverShowLoveHateClosePromptCommand = makeCommand(
  'driverShowLoveHateClosePromptCommand',
  async (_getState, dispatch) => {
    dispatch(driverRecordSignoutRatingFlowAction(Prompt));
    dispatch(
      globalEnqueueBigButtonBlockingAlert({
        passesLockAs: 'signOut',
        dismissOnPressMask: false,
        title: { id: 'feedback-prompt-driverAppTitle' },
        buttons: [
          {
            label: { id: 'feedback-prompt-responseLoveIt' },
            color: 'primary',
            testID: 'feedback-prompt-loveIt',
            onPress: answer(dispatch, Like, driverShowRateOrCancelPrompt),
          },
          {
            label: { id: 'feedback-prompt-responseNeedsWork' },
            testID: 'feedback-prompt-needsWork',
            onPress: answer(dispatch, Dislike, driverShowFeedbackOrCancelPrompt),
          },
          {
            label: { id: 'reusable-verb-close' },
            testID: 'feedback-prompt-close',
            onPress: answer(dispatch, Dismiss, goOn),
          },
        ],
      }),
    );
  },
);

export const driverShowFeedbackOrCancelPromptCommand = makeCommand(
  'driverShowFeedbackOrCancelPromptCommand',
  async (_getState, dispatch) => {
    const showFeedbackPage = () => driverSetDriverAuthStatus(DriverAuthStatus.signingOutGivingFeedback);
    dispatch(
      globalEnqueueBigButtonBlockingAlert({
        passesLockAs: 'signOut',
        dismissOnPressMask: false,
        title: { id: 'settings-label-sendFeedback' },
        buttons: [
          {
            label: { id: 'settings-label-sendFeedback' },
            color: 'primary',
            testID: 'feedback-prompt-sendFeedback',
            onPress: answer(dispatch, Feedback, showFeedbackPage),
          },
          {
            label: { id: 'reusable-verb-cancel' },
            testID: 'feedback-prompt-cancel',
            onPress: answer(dispatch, Dismiss, goOn),
          },
        ],
      }),
    );
  },
);

export const driverShowRateOrCancelPromptCommand = makeCommand(
  'driverShowRateOrCancelPromptCommand',
  async (_getState, dispatch) => {
    dispatch(
      globalEnqueueBigButtonBlockingAlert({
        passesLockAs: 'signOut',
        dismissOnPressMask: false,
        title: { id: 'feedback-prompt-rateKorvane' },
        subtitle: { id: isIos() ? 'feedback-prompt-pleaseRateUsIOS' : 'feedback-prompt-pleaseRateUsAndroid' },
        buttons: [
          {
            label: { id: 'feedback-prompt-rateNow' },
            color: 'primary',
            testID: 'feedback-prompt-rateNow',
            onPress: answer(dispatch, Rate, driverSendToRateThenSignout),
          },
          {
            label: { id: 'reusable-verb-cancel' },
            testID: 'feedback-prompt-cancel',
            onPress: answer(dispatch, Dismiss, goOn),
          },
        ],
      }),
    );
  },
);

export const driverSendToRateThenSignoutCommand = makeCommand(
  'driverSendToRateThenSignoutCommand',
  async (getState, dispatch) => {
    const state = getState();
    setItem(DRIVER_DEVICE_RATING_STATUS_KEY, 'true').catch((error: unknown) => dispatch(globalError(error)));
    dispatch(goOn());
    try {
      await deviceLinks.current.open(selectGlobalStoreRatingUrl(state) ?? '');
    } catch {
      const storeName = translate(
        selectDriverLanguage(state),
        isIos() ? 'reusable-noun-appStore' : 'reusable-noun-playStore',
      );
      dispatch(
        globalEnqueueBaseBlockingAlert({
          passesLockAs: 'signOut',
          dismissOnPressMask: true,
          title: { id: 'feedback-prompt-driverFailTitle', variables: { storeName } },
          subtitle: { id: 'feedback-prompt-driverFailSubitle', variables: { storeName } },
          primaryButtonText: { id: 'reusable-adj-done' },
        }),
      );
    }
  },
);

export const driverCancelFeedbackAndSignoutCommand = makeCommand(
  'driverCancelFeedbackAndSignoutCommand',
  async (_getState, dispatch) => {
    dispatch(driverSetDriverAuthStatus(DriverAuthStatus.signingOut));
    dispatch(goOn());
  },
);

export const driverSubmitFeedbackAndSignoutCommand = makeCommand(
  'driverSubmitFeedbackAndSignoutCommand',
  async (getState, dispatch) => {
    dispatch(globalSubmitFeedback(MobileAppAppId.driver));
    await driverCancelFeedbackAndSignoutCommand(getState, dispatch);
  },
);

export function driverRecordSignoutRatingFlowActionCommand(step: Action<DriverRatingActionType>) {
  return makeCommand('driverRecordSignoutRatingFlowActionCommand', async (getState, dispatch) => {
    const variables = {
      deviceType: selectGlobalDeviceType(getState()),
      appVersion: BUNDLE_VERSION_AND_BUILD_NUMBER,
      action: step.payload,
    };
    dispatch(globalMutate('BrixDriverRecordRatingAction', variables, deviceRandom.current.uuid()));
  });
}

function isIos(): boolean {
  return deviceIdentity.current.operatingSystem === 'ios';
}
