import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import { guardMutationFailure, guardMutationSuccess } from '#connection/mutations/mutation_actions.ts';
import type { Reducer, ReducerResult } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { deviceRandom } from '#device/system/random.ts';
import { mutations } from '#documents/operations.ts';
import {
  driverGoToDriverTripsExportPage,
  driverTripsExport,
  driverTripsExportGaveUp,
  driverTripsExportPageChangeDates,
  driverTripsExportPageChangeEmail,
  driverTripsExportPageToggleRememberEmail,
} from '#driver/trips/export/trips_export_actions.ts';
import { driverSendMileageReportCommand } from '#driver/trips/export/trips_export_commands.ts';
import type { DriverTripsExportPageState } from '#driver/trips/trips_state.ts';
import { initialDriverTripsExportPageState } from '#driver/trips/trips_state.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { isText, restoreTable } from '#frame/persistence/restored_values.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalNavigate, popNavigationCallback } from '#navigation/navigation_actions.ts';

type State = DriverTripsExportPageState;

export const driverTripsExportPageReducer: Reducer<State> = (state, action) => {
  if (globalResetStateOnSignout.guard(action))
    return { ...initialDriverTripsExportPageState, rememberedEmails: state.rememberedEmails };
  if (globalLoaded.guard(action)) {
    return { ...state, rememberedEmails: restoreTable(action.payload.driverTripsExportRememberedEmails, isText) };
  }
  if (driverGoToDriverTripsExportPage.guard(action)) {
    const driverId = action.payload.driverId || undefined;
    const email = (driverId && state.rememberedEmails[driverId]) || '';
    return withActions(
      { ...withEmptyForm(state), driverId, email, rememberEmail: email !== '' },
      globalNavigate(KorvaneDriverPaths.tripsExport),
    );
  }
  if (driverTripsExportPageChangeEmail.guard(action)) return { ...state, email: action.payload };
  if (driverTripsExportPageToggleRememberEmail.guard(action)) {
    return state.rememberEmail
      ? { ...withRemembered(state, undefined), rememberEmail: false }
      : { ...state, rememberEmail: true };
  }
  if (driverTripsExportPageChangeDates.guard(action))
    return { ...state, startDateMs: action.payload[0], endDateMs: action.payload[1] };
  if (driverTripsExport.guard(action)) {
    const uuid = deviceRandom.current.uuid();
    const sent = withEmptyForm(withRemembered(state, state.rememberEmail ? state.email : undefined));
    return withActions(
      withSilentSideEffect(
        { ...sent, recipientsUnderWay: { ...state.recipientsUnderWay, [uuid]: action.payload.email } },
        driverSendMileageReportCommand(action.payload, uuid),
      ),
      popNavigationCallback(),
    );
  }
  if (guardMutationSuccess(mutations.BrixDriverSendMileageReport, action))
    return withOutcome(state, action.payload.uuid, true);
  if (driverTripsExportGaveUp.guard(action)) return withOutcome(state, action.payload, false);
  if (guardMutationFailure(mutations.BrixDriverSendMileageReport, action))
    return withOutcome(state, action.payload.uuid, false);
  return state;
};

function withEmptyForm({ rememberedEmails, recipientsUnderWay }: State): State {
  return { ...initialDriverTripsExportPageState, rememberedEmails, recipientsUnderWay };
}

/** Without an address the driver's is forgotten. */
function withRemembered(state: State, email: string | undefined): State {
  if (state.driverId === undefined) return state;
  const { [state.driverId]: _, ...ofOthers } = state.rememberedEmails;
  return { ...state, rememberedEmails: email === undefined ? ofOthers : { ...ofOthers, [state.driverId]: email } };
}

/** The request is sent once and never again, so the driver has to be told how it went. */
function withOutcome(state: State, uuid: string, isSent: boolean): ReducerResult<State> {
  const { [uuid]: recipientEmail, ...recipientsUnderWay } = state.recipientsUnderWay;
  if (recipientEmail === undefined) return state;
  const toast = isSent
    ? globalCreateToastMessage({
        icon: 'check',
        title: { id: 'professionalMileageLogging-exportModal-sendLogsSuccess', variables: { recipientEmail } },
      })
    : globalCreateToastMessage({ icon: 'error', title: { id: 'generic-error-description' } });
  return withActions({ ...state, recipientsUnderWay }, toast);
}
