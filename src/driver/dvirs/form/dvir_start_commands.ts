/** From "Create DVIR" to the open form, and what the backend can fill in for the driver. */

import { selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import {
  globalEnqueueBaseBlockingAlert,
  globalEnqueueBigButtonBlockingAlert,
} from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { RootState } from '#app/root_state.ts';
import { queryOnce } from '#connection/session/query_once_commands.ts';
import type { Action, Dispatch, GetState } from '#core/store/actions.ts';
import { makeCommand } from '#core/store/commands.ts';
import { globalError } from '#core/store/global_actions.ts';
import { now } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { timeout } from '#core/time/waits.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import { queries } from '#documents/operations.ts';
import { withInterruptedDvir } from '#driver/dvirs/form/dvir_drafts.ts';
import {
  driverDvirSetPreviousDefectPhotos,
  driverFillInDvirReadings,
  driverStartDvirForm,
} from '#driver/dvirs/form/dvir_form_actions.ts';
import {
  isSameDvirForm,
  selectDriverDvirForm,
  selectDriverDvirFormLocation,
  selectDriverDvirFormOdometerMeters,
} from '#driver/dvirs/form/dvir_form_selectors.ts';
import type { DvirFormState } from '#driver/dvirs/form/dvir_form_state.ts';
import { initialDvirFormState } from '#driver/dvirs/form/dvir_form_state.ts';
import {
  selectDriverDvirFormHasTrailerNameInput,
  selectDriverDvirTarget,
  selectDriverDvirTargetEntity,
  selectDriverDvirTargetVehicle,
  selectDriverNeedsDvirTargetSelection,
} from '#driver/dvirs/form/dvir_target_selectors.ts';
import { DvirInspectionType } from '#driver/dvirs/model/dvir_constants.ts';
import { walkaroundSlotsByTargetType } from '#driver/dvirs/model/dvir_rules.ts';
import {
  selectDriverDvirTargetPreviousDefects,
  selectDriverMostRecentDvirForTarget,
} from '#driver/dvirs/reports/driver_dvirs_selectors.ts';
import { fetchDvirPhotos } from '#driver/dvirs/reports/dvir_photo_fetch_commands.ts';
import { selectDriverHosCurrentDutyStatusId } from '#driver/hos/duty_status/driver_hos_current_duty_status_selectors.ts';
import {
  driverHosDutyStatusChangeComponentSaveOrShowOffDutySignOutPrompt,
  driverHosDutyStatusChangeComponentSetSelectedDutyStatus,
  driverHosDutyStatusChangeComponentSubmit,
} from '#driver/hos/duty_status_change/duty_status_change_actions.ts';
import { selectDriverIsEffectivelyEldExempt } from '#driver/hos_state/driver_hos_profile_selectors.ts';
import { DriverMediaUploadStringTypeDVIRDefectPhoto } from '#driver/media_uploads/media_upload_types.ts';
import {
  selectDriverOrgForceManualLocationForDutyStatusChanges,
  selectDriverOrgLocaleIsGB,
} from '#driver/organization/driver_organization_selectors.ts';
import {
  driverFetchCurrentVehicleBackendGpsLocation,
  driverUpdateCurrentVehicleBackendGpsLocationWithoutNewCanadaCitiesList,
  driverUpdateCurrentVehicleLocationUsingBackendGps,
  driverUpdateCurrentVehicleLocationUsingVgGps,
} from '#driver/vehicle_locations/vehicle_locations_actions.ts';
import { selectDriverHasVehicle } from '#driver/vehicles/driver_vehicles_selectors.ts';
import {
  selectDriverHasAssignmentsPage,
  selectDriverHasForceManualLocationForDutyStatusChanges,
} from '#frame/feature_flags/driver_features_selectors.ts';
import { firstToSettle, futureAction } from '#frame/future_actions/future_actions_commands.ts';
import { ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { navigateToAssignmentsPage, navigateToVehiclePicker } from '#navigation/navigate_to_driver_actions.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';

/**
 * The limit is inclusive: a place reported exactly seven hours ago, 25,200,000 ms, is still
 * offered.
 */
const MAX_LOCATION_AGE_MS = 7 * MILLISECONDS_IN_HOUR;
const READINGS_TIMEOUT_MS = MILLISECONDS_IN_MINUTE;
/**
 * Counted from the moment the prompt is raised, not from the press of its button.
 */
const LONGEST_WAIT_FOR_PLACE_MS = 5 * MILLISECONDS_IN_SECOND;

/**
 * There are three ways through. Without a vehicle the driver is only told to pick one. A driver
 * who keeps hours of service and is not on duty gets a prompt, and the form opens from its button,
 * after this command has already ended. Everyone else goes straight on.
 */
export const driverBeginDvirCommand = makeCommand('dvirFormReducer.driverBeginDvir', async (getState, dispatch) => {
  const state = getState();
  // Reads the state anew, since the prompt's button may be pressed long after the command began
  // and the targets may have changed by then.
  const proceed = async () => {
    if (selectDriverNeedsDvirTargetSelection(getState())) dispatch(globalNavigate(KorvaneDriverPaths.dvirSelectTarget));
    else await driverStartDvirFormCommand(getState, dispatch);
  };
  if (!selectDriverHasVehicle(state)) {
    dispatch(askForVehicle(state, dispatch));
  } else if (!selectDriverIsEffectivelyEldExempt(state) && selectDriverHosCurrentDutyStatusId(state) !== ON_DUTY_ID) {
    // As on the page where a driver changes his status, the place is asked for before the checks look for it.
    const placeIsKnown = untilPlaceIsAnswered(dispatch);
    // The wait is set up on the line before, so that the answer to this request finds a listener
    // already in place. In the reverse order a quick answer could be missed and the full five
    // seconds would pass.
    dispatch(driverFetchCurrentVehicleBackendGpsLocation());
    dispatch(
      askToGoOnDuty(() => {
        // The change of status and the opening of the form run side by side, each with its own
        // catch, so neither delays nor stops the other. A driver who presses after six seconds
        // finds the wait already over, and his status is changed at once; one who presses after
        // two waits three more at most, while the form opens meanwhile.
        placeIsKnown.then(() => goOnDuty(state, dispatch)).catch((error: unknown) => dispatch(globalError(error)));
        proceed().catch((error: unknown) => dispatch(globalError(error)));
      }),
    );
  } else {
    await proceed();
  }
});

function askForVehicle(state: RootState, dispatch: Dispatch): Action {
  return globalEnqueueBaseBlockingAlert({
    dismissOnPressMask: false,
    title: { id: 'reusable-message-youHaveNoVehicle' },
    subtitle: { id: 'dvir-message-youNeedAVehicleToCreate' },
    primaryButtonText: { id: 'hos-label-selectVehicle' },
    // The button only navigates. Nothing here resumes the command, so the report has to be begun
    // again once a vehicle is chosen.
    primaryButtonCallback: () =>
      dispatch(selectDriverHasAssignmentsPage(state) ? navigateToAssignmentsPage() : navigateToVehiclePicker(0)),
    cancelButtonText: { id: 'reusable-verb-cancel' },
  });
}

/**
 * Only the first button carries a callback. Cancelling therefore leaves the duty status as it was
 * and opens no form.
 */
function askToGoOnDuty(onPress: () => void): Action {
  return globalEnqueueBigButtonBlockingAlert({
    dismissOnPressMask: false,
    title: { id: 'dvir-prompt-goOnDuty' },
    buttons: [
      {
        label: { id: 'dvir-prompt-goOnDuty-button-label' },
        color: 'HOS-onDuty',
        style: 'large',
        testID: 'driver-dvir-go-on-duty-modal-on-duty-button',
        onPress,
      },
      { label: { id: 'reusable-verb-cancel' }, color: 'default', style: 'large' },
    ],
  });
}

/**
 * Ends at whichever comes first, an answer or the limit, and does not tell the caller which of the
 * two it was.
 */
async function untilPlaceIsAnswered(dispatch: Dispatch): Promise<void> {
  // Any one of these three actions ends the wait, whichever source the place came from.
  const isAnswer = (action: Action) =>
    driverUpdateCurrentVehicleLocationUsingBackendGps.guard(action) ||
    driverUpdateCurrentVehicleLocationUsingVgGps.guard(action) ||
    driverUpdateCurrentVehicleBackendGpsLocationWithoutNewCanadaCitiesList.guard(action);
  await firstToSettle<unknown>((settled) => [
    futureAction(dispatch, isAnswer, settled),
    timeout(LONGEST_WAIT_FOR_PLACE_MS),
  ]);
}

function goOnDuty(state: RootState, dispatch: Dispatch): void {
  // The checks would insist on a location, and the prompt has no field for one.
  const skipsChecks =
    selectDriverHasForceManualLocationForDutyStatusChanges(state) &&
    selectDriverOrgForceManualLocationForDutyStatusChanges(state);
  // Both the driver's feature flag and the organization's setting must be on for the direct
  // submit; with only one of them the status takes the route with the checks.
  const save = skipsChecks
    ? driverHosDutyStatusChangeComponentSubmit
    : driverHosDutyStatusChangeComponentSaveOrShowOffDutySignOutPrompt;
  // The status must be selected before the save is dispatched, as the save is given no status of
  // its own.
  dispatch(driverHosDutyStatusChangeComponentSetSelectedDutyStatus(ON_DUTY_ID));
  dispatch(save({ keepsPage: true }));
}

/**
 * The form is started before anything is fetched, so the driver need not wait for the network. The
 * two fetches then run together, and the command ends when both are done; if one rejects, the
 * command rejects, though the other still runs on.
 */
export const driverStartDvirFormCommand = makeCommand('driverStartDvirFormCommand', async (getState, dispatch) => {
  dispatch(driverStartDvirForm(withInterruptedDvir(makePrefilledForm(getState()))));
  // Taken after the dispatch, so that it holds the new form. Both fetches compare the later state
  // with it to see whether their answer still belongs to the form on display; a state read earlier
  // would hold the form before this one.
  const started = getState();
  await Promise.all([
    fetchPreviousDefectPhotos(started, getState, dispatch),
    fillInReadings(started, getState, dispatch),
  ]);
});

/** The new form has nothing of any other form, and holds its target even where that was the only choice. */
function makePrefilledForm(state: RootState): DvirFormState {
  const target = selectDriverDvirTarget(state);
  // These three are carried over from the present form state, because the initial state spread
  // below would otherwise reset them.
  const { interrupted, desiredPrevDvirCount, loadingNewQuery } = selectDriverDvirForm(state);
  // They go into the form twice: spread out as its own fields, and together under readings, which
  // thus starts with the same values. A trailerName of undefined means that the form has no such
  // input, an empty one that it has the input but no earlier report supplied a name.
  const readings = {
    trailerName: selectDriverDvirFormHasTrailerNameInput(state)
      ? (selectDriverMostRecentDvirForTarget(state)?.trailerName ?? '')
      : undefined,
    licensePlate: selectDriverDvirTargetEntity(state)?.licensePlate ?? '',
    vin: selectDriverDvirTargetVehicle(state)?.vehicleVin,
    location: '',
  };
  // The initial state must be spread first, since whatever follows overrides it. Without a target
  // there are no walkaround slots.
  return {
    ...initialDvirFormState,
    interrupted,
    driverId: selectDriverCurrentDriverId(state),
    desiredPrevDvirCount,
    loadingNewQuery,
    target,
    startFormTime: now(),
    inspectionType: selectDriverOrgLocaleIsGB(state) ? DvirInspectionType.preTrip : DvirInspectionType.untyped,
    walkaroundPhotos: target ? walkaroundSlotsByTargetType[target.type] : [],
    ...readings,
    readings,
  };
}

/**
 * Asks for the first photo of each earlier defect only. It ends without a change where the
 * organization or the list of defects is absent, or no photo is found.
 */
async function fetchPreviousDefectPhotos(started: RootState, getState: GetState, dispatch: Dispatch): Promise<void> {
  const orgId = selectDriverOrgId(started);
  const defects = selectDriverDvirTargetPreviousDefects(started);
  if (!orgId || !defects) return;
  const uris = await fetchDvirPhotos(
    orgId,
    defects.map(({ defectPhotos }) => defectPhotos[0]?.uuid),
    DriverMediaUploadStringTypeDVIRDefectPhoto,
  );
  // Ties the answers back to the defects. If defect D has P as its first photo and P came back
  // with a uri, the result has that uri under D; a defect without a photo, or whose photo brought
  // no uri, drops out.
  const photos = defects.flatMap(({ id, defectPhotos }) => {
    const uri = ownEntry(uris, defectPhotos[0]?.uuid);
    return uri ? [[id, uri] as const] : [];
  });
  // The driver may have begun another form during the fetch, and these photos must not land in
  // that one.
  if (photos.length > 0 && isSameDvirForm(started, getState()))
    dispatch(driverDvirSetPreviousDefectPhotos(Object.fromEntries(photos)));
}

/** What the driver has typed meanwhile wins. */
async function fillInReadings(started: RootState, getState: GetState, dispatch: Dispatch): Promise<void> {
  // A trailer inspected by itself has no target vehicle, so nothing is asked for it.
  const vehicle = selectDriverDvirTargetVehicle(started);
  if (!vehicle) return;
  // Limited to one minute. A failure becomes undefined below and ends this function quietly;
  // otherwise it would reject the whole start command.
  const asked = queryOnce(
    getState,
    dispatch,
    queries.DriverDvirOdometerValueQuery,
    { id: vehicle.id },
    READINGS_TIMEOUT_MS,
  );
  // In a yard without a network there is no answer, and the driver fills in both himself.
  const device = (await asked.catch(() => undefined))?.device;
  if (!device || !isSameDvirForm(started, getState())) return;

  // Zero counts as no reading on both sides: it is not filled in, and a form that holds zero or
  // nothing takes the device's value. The form is read afresh, as the started state knows nothing
  // typed since.
  const meters = device.korvaneOdometer?.odometerMeters;
  if (meters && !selectDriverDvirFormOdometerMeters(getState()))
    dispatch(driverFillInDvirReadings({ odometerMeters: meters }));

  // Drops what is too old and puts the newest first. Of places 8, 3 and 1 hours old the first is
  // dropped and the last is taken. The sort works on the array that filter made, so the answer
  // itself stays unchanged.
  const [latest] = (device.location ?? [])
    .filter(({ time }) => now() - time <= MAX_LOCATION_AGE_MS)
    .sort((a, b) => b.time - a.time);
  // Only the newest place is considered. If its text is empty or says that the location is
  // unknown, in whatever case, no older one is tried.
  if (
    latest?.formatted &&
    latest.formatted.toLowerCase() !== 'location unknown' &&
    !selectDriverDvirFormLocation(getState())
  ) {
    dispatch(driverFillInDvirReadings({ location: latest.formatted }));
  }
}

export const driverDvirHomeNextPageCommand = makeCommand('driverDvirHomeNextPageCommand', async (_getState, dispatch) =>
  dispatch(globalNavigate(KorvaneDriverPaths.dvirList)),
);
