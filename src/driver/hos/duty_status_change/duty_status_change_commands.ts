/** From the Save button to the new log: the question at the end of the day, the checks, the notices, the change. */

import { driverStartNextAuthFlow } from '#accounts/driver_auth_actions.ts';
import { selectDriverLanguage } from '#accounts/driver_current_drivers_selectors.ts';
import {
  globalEnqueueBaseBlockingAlert,
  globalEnqueueBigButtonBlockingAlert,
} from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { RootState } from '#app/root_state.ts';
import type { Action, Dispatch, GetState } from '#core/store/actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { truthyGuard } from '#core/values/lists.ts';
import { DutyStatuses } from '#design_system/duty_status/duty_status_entry_constants.ts';
import { alertDialogs } from '#device/screen/alert_dialog.ts';
import { selectDriverHosCurrentDutyStatusId } from '#driver/hos/duty_status/driver_hos_current_duty_status_selectors.ts';
import { driverSetCurrentDutyStatus } from '#driver/hos/duty_status/duty_status_actions.ts';
import { disabledStatusTitles } from '#driver/hos/duty_status/duty_status_picker_selectors.ts';
import { DisabledDutyStatusReasonId } from '#driver/hos/duty_status/duty_status_types.ts';
import { selectDriverHosStatusesBarredNow } from '#driver/hos/duty_status/status_choice_selectors.ts';
import type { DutyStatusSubmitOptions } from '#driver/hos/duty_status_change/duty_status_change_actions.ts';
import {
  driverHosDutyStatusChangeComponentReset,
  driverHosDutyStatusChangeComponentStartOffDutySignOutFlow,
  driverHosDutyStatusChangeComponentSubmit,
} from '#driver/hos/duty_status_change/duty_status_change_actions.ts';
import {
  selectDriverHosDutyStatusChangeComponentIsMissingNonRequiredLocation,
  selectDriverHosDutyStatusChangeComponentIsMissingRequiredLocation,
  selectDriverHosDutyStatusChangeComponentIsMissingRequiredRemark,
  selectDriverHosDutyStatusChangeComponentPassengerSelectedInvalidDutyStatus,
  selectDriverHosDutyStatusChangeComponentRemarkIsTooShort,
  selectDriverHosDutyStatusChangeComponentSelectedDutyStatusEntryLabelId,
  selectDriverHosDutyStatusChangeComponentSelectedOrCurrentDutyStatusId,
} from '#driver/hos/duty_status_change/duty_status_change_selectors.ts';
import { selectDriverHosDutyStatusChangeComponentNewlyCreatedLog } from '#driver/hos/duty_status_change/new_log_selectors.ts';
import { selectDriverShouldShowEngineDisconnectedPromptOnAction } from '#driver/hos/prompts/engine_connection_selectors.ts';
import { warnOfMissingVehicle } from '#driver/hos/vehicle_sessions/missing_vehicle_commands.ts';
import { selectDriverOrgHasHosFeatureEnabled } from '#driver/organization/driver_organization_selectors.ts';
import { selectDriverCurrentWizardIsActive } from '#driver/wizards/driver_wizards_selectors.ts';
import { OFF_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { translate } from '#localization/translate.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalNavigate, globalPopNavigation } from '#navigation/navigation_actions.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';

export const driverChangeDutyStatusSaveOrShowOffDutySignOutPromptCommand = (options: DutyStatusSubmitOptions) =>
  makeCommand('driverChangeDutyStatusSaveOrShowOffDutySignOutPromptCommand', async (getState, dispatch) => {
    const state = getState();
    const goesOffDuty =
      selectDriverHosDutyStatusChangeComponentSelectedOrCurrentDutyStatusId(state) === OFF_DUTY_ID &&
      selectDriverHosCurrentDutyStatusId(state) !== OFF_DUTY_ID;
    if (!goesOffDuty) {
      validateAndSubmitDutyStatusChange(getState, dispatch, options);
      return;
    }
    dispatch(
      globalEnqueueBigButtonBlockingAlert({
        dismissOnPressMask: false,
        title: { id: 'driver-prompt-doneForTheDay' },
        buttons: [
          {
            label: { id: 'driver-prompt-offDutyAndSignOut' },
            color: 'HOS-offDuty',
            style: 'large',
            testID: 'driver-prompt-offDutyAndSignOut',
            onPress() {
              if (objectToDutyStatusChange(getState(), dispatch)) return;
              // The status changes at once: a driver who leaves the questions of the sign-out unanswered has gone home
              // all the same.
              dispatch(driverHosDutyStatusChangeComponentSubmit(options));
              dispatch(driverHosDutyStatusChangeComponentStartOffDutySignOutFlow());
              dispatch(driverStartNextAuthFlow());
            },
          },
          {
            label: { id: 'driver-prompt-goDutyStatus', variables: { dutyStatus: DutyStatuses.OffDuty.TitleCaseLabel } },
            style: 'large',
            onPress: () => validateAndSubmitDutyStatusChange(getState, dispatch, options),
          },
        ],
      }),
    );
  });

export function validateAndSubmitDutyStatusChange(
  getState: GetState,
  dispatch: Dispatch,
  options: DutyStatusSubmitOptions = {},
): void {
  const state = getState();
  if (objectToDutyStatusChange(state, dispatch)) return;
  if (selectDriverShouldShowEngineDisconnectedPromptOnAction(state)) dispatch(showLimitedConnection());
  warnOfMissingVehicle(state, dispatch);
  const submit = () => dispatch(driverHosDutyStatusChangeComponentSubmit(options));
  if (selectDriverHosDutyStatusChangeComponentIsMissingNonRequiredLocation(state))
    dispatch(askAboutMissingLocation(submit, getState, dispatch));
  else submit();
}

/** Tells the driver what speaks against the change, and returns whether anything does. */
function objectToDutyStatusChange(state: RootState, dispatch: Dispatch): boolean {
  const objections = formatObjections(state);
  if (objections.length === 0) return false;
  dispatch(
    globalEnqueueBaseBlockingAlert({
      dismissOnPressMask: false,
      title: objections.join('\n\n'),
      primaryButtonText: { id: 'reusable-interjection-okAllCaps' },
    }),
  );
  return true;
}

function formatObjections(state: RootState): readonly string[] {
  const language = selectDriverLanguage(state);
  const labelId = selectDriverHosDutyStatusChangeComponentSelectedDutyStatusEntryLabelId(state);
  const aboutStatus = (key: string) =>
    labelId && translate(language, key, { dutyStatus: translate(language, labelId) });
  const dutyStatus = selectDriverHosDutyStatusChangeComponentSelectedOrCurrentDutyStatusId(state);
  return [
    selectDriverHosDutyStatusChangeComponentRemarkIsTooShort(state) && translate(language, 'hos-message-remarkMinChar'),
    selectDriverHosDutyStatusChangeComponentIsMissingRequiredRemark(state) &&
      aboutStatus('hos-label-pleaseEnterRemark'),
    selectDriverHosDutyStatusChangeComponentIsMissingRequiredLocation(state) &&
      aboutStatus('hos-label-pleaseEnterLocation'),
    selectDriverHosDutyStatusChangeComponentPassengerSelectedInvalidDutyStatus(state) &&
      aboutStatus(selectDriverHosStatusesBarredNow(state)[dutyStatus] ?? ''),
  ].filter(truthyGuard);
}

function showLimitedConnection(): Action {
  return globalEnqueueBigButtonBlockingAlert({
    dismissOnPressMask: true,
    title: { id: 'connectivity-phrase-limitedEldConnection2' },
    subtitle: { id: 'connectivity-prompt-limitedEldConnection2' },
    buttons: [
      {
        label: { id: 'reusable-interjection-okAllCaps' },
        color: 'primary',
        testID: 'driver-engine-disconnected-prompt-button',
      },
    ],
  });
}

function askAboutMissingLocation(submit: () => void, getState: GetState, dispatch: Dispatch): Action {
  // A vehicle inspection also asks the driver to go on duty, and its page has no field for the place.
  const openPageWithLocation = () => {
    const page = KorvaneDriverPaths.hosDutyStatusChange;
    if (selectGlobalCurrentPath(getState()) !== page) dispatch(globalNavigate(page));
  };
  return globalEnqueueBigButtonBlockingAlert({
    dismissOnPressMask: true,
    title: { id: 'hos-prompt-locationMissing' },
    buttons: [
      { label: { id: 'hos-prompt-setDutyStatus' }, color: 'danger', onPress: submit },
      { label: { id: 'hos-prompt-cancelDutyStatus' }, color: 'default', onPress: openPageWithLocation },
    ],
  });
}

export const driverSubmitDutyStatusChangeCommand = ({ keepsPage }: DutyStatusSubmitOptions) =>
  makeCommand(
    'driverHosDutyStatusChangeComponentReducer.driverHosDutyStatusChangeComponentSubmit',
    async (getState, dispatch) => {
      const state = getState();
      const log = selectDriverHosDutyStatusChangeComponentNewlyCreatedLog(state);
      if (!log) {
        alertDialogs.current.show({
          title: 'Change Duty Status Failed',
          message: 'Please try again',
          buttons: [{ text: 'OK' }],
          isCancelable: false,
        });
        return;
      }
      // In a wizard, and for an organization without hours, the change comes from no page of its own.
      if (!keepsPage && !selectDriverCurrentWizardIsActive(state) && selectDriverOrgHasHosFeatureEnabled(state))
        dispatch(globalPopNavigation());
      dispatch(driverSetCurrentDutyStatus(log));
      dispatch(driverHosDutyStatusChangeComponentReset());
    },
  );

const disabledStatusPrompts: ReadonlyMap<number, { readonly subtitle: string; readonly testID: string }> = new Map([
  [
    DisabledDutyStatusReasonId.YmPcDisabledDueToNoEngineConnectivity,
    {
      subtitle: 'dutystatus-promptSubtitle-ymPcDisabledDueToNoEngineConnectivity',
      testID: 'ymPcDisabledDueToNoEngineConnectivity_dismiss_button',
    },
  ],
  [
    DisabledDutyStatusReasonId.EndYmPcDisabledDueToNoEngineConnectivity,
    {
      subtitle: 'dutystatus-promptSubtitle-endYmPcDisabledDueToNoEngineConnectivity',
      testID: 'endYmPcDisabledDueToNoEngineConnectivity_dismiss_button',
    },
  ],
  [
    DisabledDutyStatusReasonId.PcDisabledDueToDistanceLimitExceeded,
    {
      subtitle: 'dutystatus-promptSubtitle-pcDisabledDueToDistanceLimitExceeded',
      testID: 'pcDisabledDueToDistanceLimitExceeded_dismiss_button',
    },
  ],
]);

export function driverHosDutyStatusChangeComponentShowDisabledDutyStatusPromptCommandCreator(
  reason: DisabledDutyStatusReasonId,
): Command {
  return makeCommand(
    'driverHosDutyStatusChangeComponentShowDisabledDutyStatusPromptCommandCreator',
    async (_getState, dispatch) => {
      const prompt = disabledStatusPrompts.get(reason);
      if (!prompt) return;
      dispatch(
        globalEnqueueBigButtonBlockingAlert({
          highPriority: true,
          dismissOnPressMask: false,
          title: { id: disabledStatusTitles[reason] },
          subtitle: { id: prompt.subtitle },
          buttons: [
            {
              label: { id: 'reusable-interjection-okSentenceCase' },
              color: 'primary',
              style: 'medium',
              testID: prompt.testID,
            },
          ],
        }),
      );
    },
  );
}
