/** Entering, leaving and finishing an install. */

import { globalEnqueueBigButtonBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { Action } from '#core/store/actions.ts';
import { makeCommand } from '#core/store/commands.ts';
import type { RatedFeedback } from '#fleet/feedback/rated_feedback_commands.ts';
import { maybeSubmitRatedFeedback } from '#fleet/feedback/rated_feedback_commands.ts';
import {
  selectFleetInstallerDeviceId,
  selectFleetInstallerTachographCapabilities,
} from '#fleet/installer/device_details_selectors.ts';
import {
  fleetInstallerDeleteCurrentInstall,
  fleetInstallerSetFeedbackRating,
  fleetInstallerSetHasSubmittedFeedback,
  fleetInstallerSetHasTachograph,
} from '#fleet/installer/installer_actions.ts';
import { selectFleetHasInstallerExperienceEntrypoint } from '#fleet/installer/installer_entry_selectors.ts';
import {
  selectFleetInstallerNextDeviceFormRoute,
  selectFleetInstallerOpenPage,
} from '#fleet/installer/installer_route_selectors.ts';
import {
  selectFleetInstallerCurrentInstall,
  selectFleetInstallerFeedbackRating,
  selectFleetInstallerTargetDevices,
} from '#fleet/installer/installer_selectors.ts';
import { hasUnsavedDetails, isInstallBlank } from '#fleet/installer/installer_state.ts';
import { DeviceType } from '#fleet/installer/installer_types.ts';
import { fleetNavigateToVehicleShow } from '#fleet/map/map_actions.ts';
import { selectFleetCurrentPath } from '#fleet/navigation/fleet_route_selectors.ts';
import { selectFleetHasInstallerTachographSupport } from '#frame/feature_flags/fleet_features_selectors.ts';
import { globalClearForm } from '#frame/forms/forms_actions.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import {
  navigateToInstallerSelectInstall,
  navigateToInstallerVehicleDetailsPage,
} from '#navigation/navigate_to_fleet_actions.ts';
import { globalNavigate, globalPopNavigationTo } from '#navigation/navigation_actions.ts';

/**
 * Leads to the list of installs if the state grants the entry, and otherwise shows an alert and
 * leaves the page as it is.
 */
export const enterInstallFlowCommand = makeCommand(
  'fleetInstallerEnterInstallFlowCommand',
  async (getState, dispatch) => {
    if (selectFleetHasInstallerExperienceEntrypoint(getState())) return dispatch(navigateToInstallerSelectInstall());
    dispatch(
      globalEnqueueBigButtonBlockingAlert({
        title: { id: 'fleet-installer-cannotInstallDevices' },
        subtitle: { id: 'fleet-installer-doNotHaveInstallPermissions' },
        dismissOnPressMask: true,
        buttons: [
          {
            label: { id: 'reusable-interjection-okAllCaps' },
            color: 'primary',
            testID: 'fleet-installer-ok-no-installer-permissions',
          },
        ],
      }),
    );
  },
);

/**
 * Opens the form that comes next for the current install, puts the details page over it where
 * needed, and may ask about a tachograph. State is read once, before the first navigation, so all
 * the decisions rest on the same install.
 */
export const openFirstFormCommand = makeCommand('fleetInstallerOpenFirstFormCommand', async (getState, dispatch) => {
  const state = getState();
  const form = selectFleetInstallerNextDeviceFormRoute(state);
  // Without a next form there is nothing to ask about either, so the tachograph's question is
  // passed over too.
  if (!form) return;
  dispatch(globalNavigate(form));
  // Unsaved details are left where the app has ended while the installer was typing them, so their page opens again.
  // The form would show them as the vehicle's, and could be completed without saving them.
  const isAtDetails = hasUnsavedDetails(selectFleetInstallerCurrentInstall(state));
  // The form has been opened first, so it lies beneath: saving or giving up the details returns to
  // it. With the camera's form as the next one, the details page stays closed.
  if (isAtDetails && form === KorvaneFleetPaths.installerExpeditedForm)
    dispatch(navigateToInstallerVehicleDetailsPage());

  const mayHaveTachograph =
    selectFleetHasInstallerTachographSupport(state) && selectFleetInstallerTachographCapabilities(state);
  // The question belongs to the gateway. An install of a camera alone isn't asked, whatever the
  // two conditions above say.
  if (!mayHaveTachograph || !selectFleetInstallerTargetDevices(state).has(DeviceType.vg)) return;
  // Returns a handler for the button. Were the action dispatched here directly, building the alert
  // would already store both answers.
  const answer = (hasTachograph: boolean) => () => dispatch(fleetInstallerSetHasTachograph(hasTachograph));
  // A press beside this alert doesn't close it, unlike the others in these commands, so the
  // question is ended by yes or no.
  dispatch(
    globalEnqueueBigButtonBlockingAlert({
      title: { id: 'fleet-installer-digitalTachgoraphQuestion' },
      subtitle: { id: 'fleet-installer-digitalTachographQuestionSubheader-2' },
      dismissOnPressMask: false,
      buttons: [
        {
          label: { id: 'reusable-adverb-yes' },
          color: 'primary',
          testID: 'fleet-installer-yes-tachograph',
          onPress: answer(true),
        },
        {
          label: { id: 'reusable-adverb-no' },
          color: 'default',
          testID: 'fleet-installer-no-tachograph',
          onPress: answer(false),
        },
      ],
    }),
  );
});

export const exitInstallFlowCommand = makeCommand(
  'fleetInstallerExitInstallFlowCommand',
  async (getState, dispatch) => {
    // Touches nothing but the navigation: the install stays in the list as it is and can be
    // resumed.
    const leave = () => dispatch(globalPopNavigationTo(KorvaneFleetPaths.installerSelectInstall));
    const discard = () => {
      dispatch(fleetInstallerDeleteCurrentInstall());
      leave();
    };
    // A blank install has nothing worth keeping, so it is discarded without the question. A partly
    // typed serial is such a case.
    if (isInstallBlank(selectFleetInstallerCurrentInstall(getState()))) return discard();
    // A press beside the alert runs neither callback, so the installer stays on his page with the
    // install unchanged.
    dispatch(
      globalEnqueueBigButtonBlockingAlert({
        title: { id: 'installer-save-install-progress-title' },
        subtitle: { id: 'installer-save-install-progress-subtitle' },
        dismissOnPressMask: true,
        buttons: [
          {
            label: { id: 'installer-save-install-progress-save-and-exit' },
            color: 'primary',
            testID: 'fleet-installer-save-install-yes',
            onPress: leave,
          },
          {
            label: { id: 'installer-save-install-progress-dont-save' },
            color: 'default',
            testID: 'fleet-installer-save-install-no',
            onPress: discard,
          },
        ],
      }),
    );
  },
);

/**
 * Made anew for each submission, because the payload of the action tells whether the rating or the
 * text was skipped.
 */
export function makeSubmitFeedbackCommand(cause: Action<Pick<RatedFeedback, 'ratingSkipped' | 'textSkipped'>>) {
  return makeCommand('fleetInstallerExperienceReducer.fleetInstallerSubmitFeedback', async (getState, dispatch) => {
    // Held across the await below. The rating and the device id are both taken from it, so they
    // belong to the install that the feedback is about, even if the state changes meanwhile.
    const state = getState();
    await maybeSubmitRatedFeedback(getState, dispatch, {
      ...cause.payload,
      feedbackRating: selectFleetInstallerFeedbackRating(state),
      ratingDelimiter: '@@KORVANE_INSTALLER_RATING@@',
      submitFeedbackCb: () => dispatch(fleetInstallerSetHasSubmittedFeedback(true)),
    });
    dispatch(globalClearForm('feedback'));
    // Comes after the submission has read the rating. The next install would otherwise start with
    // this one's stars.
    dispatch(fleetInstallerSetFeedbackRating(undefined));
    // Without a known device the id falls back to 0, and the install is finished all the same.
    for (const action of makeFinishingActions(selectFleetInstallerDeviceId(state) ?? 0)) dispatch(action);
  });
}

/** An install ends on its vehicle's page. */
export function makeFinishingActions(deviceId: number): readonly Action[] {
  // The install is deleted before the vehicle's page opens. The id is therefore a parameter:
  // callers read it while the install is still there.
  return [
    fleetInstallerDeleteCurrentInstall(),
    fleetNavigateToVehicleShow({ id: deviceId, source: 'installer-experience' }),
  ];
}

/**
 * The pages from which an install can end, with or without feedback. A page that can lie under the
 * vehicle's but is missing here would open empty on going back.
 */
const lastPagesOfInstall: readonly string[] = [
  KorvaneFleetPaths.installerExpeditedForm,
  KorvaneFleetPaths.installerMainFormCM,
  KorvaneFleetPaths.installerFeedbackRating,
  KorvaneFleetPaths.installerFeedbackText,
];

/** The pages of a finished install still lie under its vehicle's, with nothing to show. Going back passes them by. */
export const leaveFinishedInstallCommand = makeCommand(
  'fleetInstallerLeaveFinishedInstallCommand',
  async (getState, dispatch) => {
    // Looks at the page that is open once the step back is done. If it is one of the four,
    // everything down to the list is popped in one go; any other page is left alone.
    if (lastPagesOfInstall.includes(selectFleetInstallerOpenPage(getState())))
      dispatch(globalPopNavigationTo(KorvaneFleetPaths.installerSelectInstall));
  },
);

/**
 * Drops a blank install that was left with the phone's own button. In the list it would be one more "Unnamed" with
 * nothing in it.
 */
export const dropBlankInstallCommand = makeCommand(
  'fleetInstallerDropBlankInstallCommand',
  async (getState, dispatch) => {
    // Only the page is tested here, so whoever starts this command must know that the install is
    // blank. On any page before the list the install is kept, since the installer is still inside
    // the flow.
    if (selectFleetCurrentPath(getState()) === KorvaneFleetPaths.installerSelectInstall)
      dispatch(fleetInstallerDeleteCurrentInstall());
  },
);
