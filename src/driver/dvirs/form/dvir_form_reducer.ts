import { globalEnqueueBannerBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { Action } from '#core/store/actions.ts';
import type { Reducer, ReducerResult } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { queries } from '#documents/operations.ts';
import { isChangeOfViewingDriver } from '#driver/current_drivers/co_driver_actions.ts';
import { reduceDvirAnswers } from '#driver/dvirs/form/dvir_answers_reducer.ts';
import { interruptDvir, restoreInterruptedDvir } from '#driver/dvirs/form/dvir_drafts.ts';
import {
  driverCreateDvirCommand,
  driverDvirExitFormCommand,
  makeDvirMutationEnqueuedCommand,
} from '#driver/dvirs/form/dvir_end_commands.ts';
import {
  driverAdvanceToDvirSign,
  driverBeginDvir,
  driverCertifyDvir,
  driverDiscardDvirForm,
  driverDvirSetPreviousDefectPhotos,
  driverFillInDvirReadings,
  driverSetDvirFormVehicleSafety,
  driverSetDvirInspectionType,
  driverSetDvirLicensePlate,
  driverSetDvirLocation,
  driverSetDvirOdometerMeters,
  driverSetDvirTarget,
  driverSetDvirTrailerName,
  driverSetDvirVin,
  driverStartDvirForm,
  driverTogglePreviousDefectResolution,
} from '#driver/dvirs/form/dvir_form_actions.ts';
import type { DvirFormState } from '#driver/dvirs/form/dvir_form_state.ts';
import { initialDvirFormState } from '#driver/dvirs/form/dvir_form_state.ts';
import { driverDvirExitForm, driverSaveDvirFormDefects } from '#driver/dvirs/form/dvir_leave_actions.ts';
import {
  driverBeginDvirCommand,
  driverDvirHomeNextPageCommand,
  driverStartDvirFormCommand,
} from '#driver/dvirs/form/dvir_start_commands.ts';
import { driverDvirLoadMoreIncrement, maxDesiredPrevDvirCount } from '#driver/dvirs/model/dvir_constants.ts';
import { driverDvirHasAnyDefectsMissingComments } from '#driver/dvirs/model/dvir_rules.ts';
import {
  driverClickDvirHomePage,
  driverDvirIncrementDesiredPrevDvirCount,
  driverEnqueueDvirMutation,
  driverSelectDvirForDvirShow,
} from '#driver/dvirs/reports/driver_dvirs_actions.ts';
import { globalChangeField } from '#frame/forms/forms_actions.ts';
import { guardUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalForgetPages, globalNavigate, globalPopNavigation } from '#navigation/navigation_actions.ts';
import { makePath } from '#navigation/route_matching.ts';

type Result = ReducerResult<DvirFormState>;

const stepsOfForm = [
  KorvaneDriverPaths.dvirFormVehicleDefects,
  KorvaneDriverPaths.dvirFormTrailerDefects,
  KorvaneDriverPaths.dvirSign,
];

/** A stop's tasks may have led to this form from that of another inspection, which could then be signed as this one. */
const forgetFormerForm = globalForgetPages(stepsOfForm);

const forgetForm = globalForgetPages([KorvaneDriverPaths.driverDvirForm, ...stepsOfForm]);

export const dvirFormReducer: Reducer<DvirFormState> = (state, action) =>
  reduceLife(state, action) ??
  reduceFields(state, action) ??
  reduceDvirAnswers(state, action) ??
  reduceList(state, action) ??
  state;

/** Without an open form. Its list of reports stays as long as it is. */
function withFormPutAway(state: DvirFormState): DvirFormState {
  const { desiredPrevDvirCount, loadingNewQuery } = state;
  return { ...initialDvirFormState, desiredPrevDvirCount, loadingNewQuery, interrupted: interruptDvir(state) };
}

/** From the beginning of a report to its signature. */
function reduceLife(state: DvirFormState, action: Action): Result | undefined {
  if (globalResetStateOnSignout.guard(action)) return { ...initialDvirFormState, interrupted: interruptDvir(state) };
  if (globalLoaded.guard(action))
    return { ...initialDvirFormState, interrupted: restoreInterruptedDvir(action.payload.driverDvirDrafts) };
  // What one driver has left half filled would be signed in the name of the other, who must not come back to its page.
  if (isChangeOfViewingDriver(action)) return withActions(withFormPutAway(state), forgetForm);
  if (driverBeginDvir.guard(action)) {
    return withSilentSideEffect({ ...initialDvirFormState, interrupted: interruptDvir(state) }, driverBeginDvirCommand);
  }
  if (driverSetDvirTarget.guard(action))
    return withSilentSideEffect({ ...withFormPutAway(state), target: action.payload }, driverStartDvirFormCommand);
  if (driverStartDvirForm.guard(action))
    return withActions(action.payload, forgetFormerForm, globalNavigate(KorvaneDriverPaths.driverDvirForm));
  if (driverDvirExitForm.guard(action)) return withSilentSideEffect(state, driverDvirExitFormCommand);
  if (driverSaveDvirFormDefects.guard(action)) {
    if (action.payload.defectsRequireComments && driverDvirHasAnyDefectsMissingComments(state)) {
      return withActions(
        state,
        globalEnqueueBannerBlockingAlert({ title: { id: 'dvir-alert-defectCommentsRequired' } }),
      );
    }
    return withActions(
      state,
      globalPopNavigation(),
      globalChangeField({ field: 'dvirInspection.searchQuery', value: '' }),
    );
  }
  if (driverAdvanceToDvirSign.guard(action)) return withActions(state, globalNavigate(KorvaneDriverPaths.dvirSign));
  if (driverCertifyDvir.guard(action)) return withSilentSideEffect(state, driverCreateDvirCommand);
  if (driverDiscardDvirForm.guard(action)) return { ...initialDvirFormState, interrupted: state.interrupted };
  // Without its verdict the form can't be signed a second time.
  if (driverEnqueueDvirMutation.guard(action)) {
    const { target } = action.payload;
    return withSilentSideEffect(
      { ...initialDvirFormState, interrupted: state.interrupted },
      makeDvirMutationEnqueuedCommand(target),
    );
  }
  return undefined;
}

function reduceFields(state: DvirFormState, action: Action): DvirFormState | undefined {
  if (driverFillInDvirReadings.guard(action)) {
    const { payload: readings } = action;
    return { ...state, ...readings, readings: { ...state.readings, ...readings } };
  }
  if (driverDvirSetPreviousDefectPhotos.guard(action)) return { ...state, previousDefectPhotos: action.payload };
  const edited = reduceEdits(state, action);
  return edited && { ...edited, isEdited: true };
}

function reduceEdits(state: DvirFormState, action: Action): DvirFormState | undefined {
  if (driverSetDvirVin.guard(action)) return { ...state, vin: action.payload };
  if (driverSetDvirTrailerName.guard(action)) return { ...state, trailerName: action.payload };
  if (driverSetDvirLicensePlate.guard(action)) return { ...state, licensePlate: action.payload };
  if (driverSetDvirLocation.guard(action)) return { ...state, location: action.payload };
  if (driverSetDvirOdometerMeters.guard(action)) return { ...state, odometerMeters: action.payload };
  if (driverSetDvirInspectionType.guard(action)) return { ...state, inspectionType: action.payload };
  if (driverSetDvirFormVehicleSafety.guard(action)) return { ...state, vehicleSafety: action.payload };
  if (driverTogglePreviousDefectResolution.guard(action)) {
    const ids = new Set(state.resolvedPreviousDefectIds);
    if (!ids.delete(action.payload)) ids.add(action.payload);
    return { ...state, resolvedPreviousDefectIds: ids };
  }
  return undefined;
}

/** The length of the list is kept here, so that each new report makes it short again. */
function reduceList(state: DvirFormState, action: Action): Result | undefined {
  if (driverClickDvirHomePage.guard(action)) return withSilentSideEffect(state, driverDvirHomeNextPageCommand);
  if (driverSelectDvirForDvirShow.guard(action))
    return withActions(state, globalNavigate(makePath(KorvaneDriverPaths.dvirShow, action.payload)));
  if (driverDvirIncrementDesiredPrevDvirCount.guard(action)) {
    const desiredPrevDvirCount = state.desiredPrevDvirCount + driverDvirLoadMoreIncrement;
    return desiredPrevDvirCount > maxDesiredPrevDvirCount
      ? state
      : { ...state, desiredPrevDvirCount, loadingNewQuery: true };
  }
  // Either list: a driver without a vehicle has only that of his trailers.
  if (
    guardUpdateAction(queries.DriverDvirList, action) ||
    guardUpdateAction(queries.BrixDriverTrailerDvirList, action)
  ) {
    return state.loadingNewQuery ? { ...state, loadingNewQuery: false } : state;
  }
  return undefined;
}
