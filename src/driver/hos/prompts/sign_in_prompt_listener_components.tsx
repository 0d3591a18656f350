/** What a driver is told once after he has signed in. A stored toggle keeps each from coming again. */

import { selectDriverAuthState, selectDriverHasLandedOnPageAfterSignIn } from '#accounts/driver_auth_selectors.ts';
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import {
  driverEnqueueDriverConfigurationBlockingAlert,
  globalEnqueueBigButtonBlockingAlert,
} from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { RootState } from '#app/root_state.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { selectDriverHosUnsubmittedChartsCount } from '#driver/hos/charts/unsubmitted_charts_selectors.ts';
import { selectDriverShouldReviewAndCertifyLogs } from '#driver/hos/daily_log/certification_rows_selectors.ts';
import { selectDriverCurrentDriverIsInDrivingStatus } from '#driver/hos/duty_status/driver_hos_current_duty_status_selectors.ts';
import {
  selectDriverHosFeatureCanadaEldEnabled,
  selectDriverHosFeatureDutyStatusPersonalConveyanceEnabled,
  selectDriverHosFeatureDutyStatusYardMovesEnabled,
} from '#driver/hos/duty_status/driver_hos_duty_status_features_selectors.ts';
import {
  selectDriverHasOwnTimingMalfunction,
  selectDriverIdWithOwnTimingMalfunction,
} from '#driver/hos/malfunctions/malfunction_selectors.ts';
import {
  driverHosClearTimingMalfunction,
  driverHosRecordTimingMalfunction,
} from '#driver/hos/malfunctions/timing_malfunction_actions.ts';
import {
  selectDriverHosDutyStatusPersonalConveyanceSettingHasUpdatedSinceLastVehicleAssignment,
  selectDriverHosDutyStatusYardMoveSettingHasUpdatedSinceLastVehicleAssignment,
  selectDriverShouldCheckConfigurationPromptCondition,
  selectDriverShouldShowConfigurationPromptOnSignin,
} from '#driver/hos/prompts/configuration_prompt_selectors.ts';
import { selectDriverShouldShowEngineDisconnectedPrompt } from '#driver/hos/prompts/engine_connection_selectors.ts';
import { makeListener } from '#driver/hos/prompts/make_listener.tsx';
import { shouldShowClockDriftPrompt, shouldTriggerTimingMalfunction } from '#driver/hos/prompts/prompt_rules.ts';
import { selectDriverIsEldExempt } from '#driver/hos_state/driver_hos_profile_selectors.ts';
import { selectDriverOrgHasHosFeatureEnabled } from '#driver/organization/driver_organization_selectors.ts';
import { selectDriverCurrentWizardIsActive } from '#driver/wizards/driver_wizards_selectors.ts';
import { selectDriverBackendTimetMs, selectDriverClockDriftMs } from '#frame/clocks/heartbeat_selectors.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';
import { globalToggleOn } from '#frame/toggles/toggles_actions.ts';
import {
  selectDriverHasCheckedConfigurationOnSignIn,
  selectDriverHasShownClockDriftPromptOnSignIn,
  selectDriverHasShownEngineDisconnectedPrompt,
  selectDriverHasShownReviewAndCertifyPromptOnSignIn,
} from '#frame/toggles/toggles_selectors.ts';
import { navigateToBulkCertifyHosLog } from '#navigation/navigate_to_driver_actions.ts';

/**
 * Undefined means that the hours' subscription has no entry yet. An entry of any other value
 * counts as downloaded, also one without a single log.
 */
const selectHasDownloadedLogs = (state: RootState) =>
  selectGlobalSubscriptionState(state).BrixDriverHosEld !== undefined;

/**
 * Waits until sign-in, landing page, organization feature and logs are all there, then asks at
 * most once while the toggle is on. The inputs arrive at different moments, so the check has to
 * bear being run with any part of them still outstanding.
 */
export const DriverCertifyLogsOnSignInPromptListenerComponent = makeListener({
  name: 'DriverCertifyLogsOnSignInPromptListener',
  until: selectDriverHasShownReviewAndCertifyPromptOnSignIn,
  inputs: {
    unsubmittedDays: selectDriverHosUnsubmittedChartsCount,
    authStatus: selectDriverAuthState,
    isInWizard: selectDriverCurrentWizardIsActive,
    hasLanded: selectDriverHasLandedOnPageAfterSignIn,
    shouldCertify: selectDriverShouldReviewAndCertifyLogs,
    hasHosFeature: selectDriverOrgHasHosFeatureEnabled,
    hasLogs: selectHasDownloadedLogs,
    isDriving: selectDriverCurrentDriverIsInDrivingStatus,
  },
  check(dispatch, { unsubmittedDays, shouldCertify, ...inputs }) {
    const { authStatus, hasLanded, hasHosFeature, hasLogs, isInWizard, isDriving } = inputs;
    // Each return up to the toggle leaves the question open: nothing is stored, and a later change
    // of an input can still bring the prompt. Setting the toggle above these lines would use up
    // the prompt before the driver could see it.
    if (!hasLanded || authStatus !== DriverAuthStatus.signedIn || !hasHosFeature || !hasLogs) return;
    // A driver who stays signed in is told of the first day that ends, once he has stopped.
    if (isInWizard || isDriving || !shouldCertify) return;
    // The toggle records that the driver was asked, not what he answered. Skipping and reviewing
    // therefore both end the matter for this listener.
    dispatch(globalToggleOn('hasShownReviewAndCertifyPromptOnSignIn'));
    // One day takes the singular text, and two or more take the plural. The number goes along as a
    // variable in both cases. Since a press on the mask doesn't dismiss the alert, the driver has
    // to choose one of the buttons.
    dispatch(
      globalEnqueueBigButtonBlockingAlert({
        dismissOnPressMask: false,
        title: {
          id: unsubmittedDays > 1 ? 'hos-alerts-uncertifiedLogsPlural' : 'home-alerts-uncertifiedLogsSingular',
          variables: { unsubmittedDays },
        },
        buttons: [
          {
            label: { id: 'reusable-prompt-reviewAndCertify' },
            color: 'primary',
            testID: 'hos-certify-on-sign-in-review',
            // Skip has no handler of its own; this is the one button that leads the driver to
            // another page.
            onPress: () => dispatch(navigateToBulkCertifyHosLog()),
          },
          { label: { id: 'reusable-verb-skip' }, color: 'default', testID: 'hos-certify-on-sign-in-skip' },
        ],
      }),
    );
  },
});

/**
 * This listener also keeps the timing malfunction in step with the drift, and so never stops listening. Once the clock
 * is right, the malfunction is cleared for everybody on the phone: for one driver after the other, as each change is
 * heard. What another phone has recorded stays, or the two phones would record and clear by turns for as long as their
 * clocks differ.
 */
export const DriverClockDriftOnSignInPromptListenerComponent = makeListener({
  name: 'DriverClockDriftOnSignInPromptListener',
  inputs: {
    hasMalfunction: selectDriverHasOwnTimingMalfunction,
    driverIdToClear: selectDriverIdWithOwnTimingMalfunction,
    hasShownPrompt: selectDriverHasShownClockDriftPromptOnSignIn,
    authStatus: selectDriverAuthState,
    driftMs: selectDriverClockDriftMs,
    // Each measurement counts, also one that finds the same drift as before: somebody may have put the clock right
    // while the app was off.
    measuredAtMs: selectDriverBackendTimetMs,
  },
  // Does two jobs in a fixed order. The malfunction is brought in line with the drift first,
  // whether or not anybody is signed in or has seen the prompt; only then do the conditions of the
  // prompt apply. Moving the return for the prompt up would stop the recording and clearing as
  // soon as the prompt had been shown.
  check(dispatch, { hasMalfunction, driverIdToClear, hasShownPrompt, authStatus, driftMs }) {
    // The two limits give three ranges. A drift of 2 minutes clears a malfunction and shows
    // nothing, 5 minutes clears it too but shows the prompt, and 12 minutes records it and shows
    // the prompt. Exactly 10 minutes is no malfunction yet, and the sign of the drift makes no
    // difference.
    const isMalfunction = shouldTriggerTimingMalfunction(driftMs);
    // Without the look at what is recorded already, each new measurement of a clock that is still
    // wrong would record the malfunction again.
    if (isMalfunction && !hasMalfunction) dispatch(driverHosRecordTimingMalfunction({}));
    if (!isMalfunction && driverIdToClear) dispatch(driverHosClearTimingMalfunction({ driverId: driverIdToClear }));
    // Here the order of the conditions is free, since none of them has an effect. A drift of
    // exactly 3 minutes is still let pass.
    if (hasShownPrompt || authStatus !== DriverAuthStatus.signedIn || !shouldShowClockDriftPrompt(driftMs)) return;
    // A positive drift takes the text for a clock that is behind, a negative one the text for a
    // clock that is ahead. The minutes are rounded down before the sign is dropped: 210,000 ms
    // shows 3, and -210,000 ms shows 4.
    dispatch(
      globalEnqueueBigButtonBlockingAlert({
        dismissOnPressMask: false,
        title: { id: 'reusable-prompt-incorrectTime' },
        subtitle: {
          id: driftMs > 0 ? 'driver-prompt-clockSkewBehind' : 'driver-prompt-clockSkewAhead',
          variables: { clockSkewMinutes: String(Math.abs(Math.floor(driftMs / MILLISECONDS_IN_MINUTE))) },
        },
        iconProps: { name: 'warning', size: 'xl', color: 'orange' },
        buttons: [{ label: { id: 'reusable-adj-done' }, color: 'default' }],
      }),
    );
    // Ends the prompt only. The listener goes on, and the next measurement still reaches the two
    // malfunction lines above.
    dispatch(globalToggleOn('hasShownClockDriftPromptOnSignIn'));
  },
});

/**
 * Compares the driver's settings once per sign-in check and tells him only of those that have
 * changed. The toggle stands for the check, not for the alert, so it is set also when there is
 * nothing to tell.
 */
export const DriverConfigurationSignInPromptListenerComponent = makeListener({
  name: 'DriverConfigurationSignInPromptListener',
  until: selectDriverHasCheckedConfigurationOnSignIn,
  inputs: {
    shouldCheck: selectDriverShouldCheckConfigurationPromptCondition,
    shouldShow: selectDriverShouldShowConfigurationPromptOnSignin,
    isEldExempt: selectDriverIsEldExempt,
    hasYmChanged: selectDriverHosDutyStatusYardMoveSettingHasUpdatedSinceLastVehicleAssignment,
    hasPcChanged: selectDriverHosDutyStatusPersonalConveyanceSettingHasUpdatedSinceLastVehicleAssignment,
    hasYm: selectDriverHosFeatureDutyStatusYardMovesEnabled,
    hasPc: selectDriverHosFeatureDutyStatusPersonalConveyanceEnabled,
  },
  check(dispatch, { shouldCheck, shouldShow, isEldExempt, hasYmChanged, hasPcChanged, hasYm, hasPc }) {
    // While the condition for checking isn't met, the toggle stays off and the listener goes on
    // waiting.
    if (!shouldCheck) return;
    // Must come before the next return. Otherwise a check that found nothing to show would stay
    // open, and a setting changed much later could bring up a prompt meant for the sign-in.
    dispatch(globalToggleOn('hasCheckedConfigurationOnSignIn'));
    if (!shouldShow) return;
    // Each of the two settings has three values here: undefined for unchanged, and true or false
    // for what it has changed to. If yard moves were switched off and personal conveyance wasn't
    // touched, the alert gets false and undefined, even where personal conveyance is enabled.
    dispatch(
      driverEnqueueDriverConfigurationBlockingAlert({
        isEldExempt,
        ymEnabled: hasYmChanged ? Boolean(hasYm) : undefined,
        pcEnabled: hasPcChanged ? Boolean(hasPc) : undefined,
        // The button needs no further work from this listener, as the toggle is set already.
        primaryButtonOnPress: () => {},
      }),
    );
  },
});

/** The toggle of this prompt is cleared when the engine is found again, and with each choice of a vehicle. */
export const DriverEngineDisconnectedPromptListenerComponent = makeListener({
  name: 'DriverEngineDisconnectedPromptListener',
  until: selectDriverHasShownEngineDisconnectedPrompt,
  inputs: {
    shouldShow: selectDriverShouldShowEngineDisconnectedPrompt,
    isCanadaEld: selectDriverHosFeatureCanadaEldEnabled,
  },
  // Has three outcomes. With the Canadian feature and no reason to show, it waits with the toggle
  // off; with a reason, it alerts and sets the toggle; without the feature, it sets the toggle and
  // alerts nobody. So the toggle alone doesn't prove that a driver has seen this alert.
  check(dispatch, { shouldShow, isCanadaEld }) {
    if (isCanadaEld && !shouldShow) return;
    if (isCanadaEld) {
      dispatch(
        globalEnqueueBigButtonBlockingAlert({
          dismissOnPressMask: false,
          title: { id: 'connectivity-phrase-limitedEldConnection2' },
          subtitle: { id: 'connectivity-prompt-limitedEldConnection2' },
          buttons: [{ label: { id: 'reusable-interjection-okAllCaps' }, color: 'primary' }],
        }),
      );
    }
    // Shared by both ways through the check. Without it, the alert could be queued again at the
    // next change of an input while the engine is still missing.
    dispatch(globalToggleOn('hasShownEngineDisconnectedPrompt'));
  },
});
