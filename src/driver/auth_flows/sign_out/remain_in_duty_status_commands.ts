/*
 * Settles, before a sign-out goes on, which duty status the drivers on this phone keep after it.
 * Drivers at work elsewhere have their present status recorded at once; the others who qualify get
 * a blocking alert with two buttons, to stay or to go off duty. Both groups are worked out from
 * one state, read at the start, and the answers go to the store by driver id. The next auth task
 * starts right away if nobody is to be asked, and otherwise with the answer of the last candidate.
 */
import { driverExecuteNextAuthTask } from '#accounts/driver_auth_actions.ts';
import {
  asSeenBy,
  selectDriverAllDriverIds,
  selectDriverCurrentDriverId,
  selectDriverCurrentDriverIsTeamDriving,
  selectDriverDriverName,
} from '#accounts/driver_current_drivers_selectors.ts';
import { globalEnqueueBigButtonBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { RootState } from '#app/root_state.ts';
import type { Action } from '#core/store/actions.ts';
import { makeCommand } from '#core/store/commands.ts';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import {
  dutyStatusEntryForDutyStatusId,
  dutyStatusToButtonColor,
} from '#design_system/duty_status/duty_status_entries.ts';
import type { DutyStatusEntry } from '#design_system/duty_status/duty_status_entry_constants.ts';
import { DutyStatuses } from '#design_system/duty_status/duty_status_entry_constants.ts';
import {
  driverSetRemainInDutyStatusAfterSignout,
  driverSignoutFlowCheckDutyStatus,
} from '#driver/auth/sign_out_actions.ts';
import { selectDriverHosCurrentDutyStatusId } from '#driver/hos/duty_status/driver_hos_current_duty_status_selectors.ts';
import { selectDriverHosDutyStatusChangeComponentIsOffDutySignOutFlow } from '#driver/hos/duty_status_change/duty_status_change_selectors.ts';
import { selectDriverHosCurrentGeoState } from '#driver/hos/geo/driver_hos_geo_selectors.ts';
import { canRemainInDutyStatusAfterSignout } from '#driver/hos/logs/hos_log_rows.ts';
import { selectDriverIdsAtWorkElsewhere } from '#driver/hos/vehicle_sessions/phone_vehicle_selectors.ts';
import {
  selectDriverHasPersistentDutyStatus,
  selectDriverHasTeamDrivingPersistentDutyStatus,
} from '#driver/hos_state/driver_hos_settings_selectors.ts';
import { selectDriverHosCurrentSteeringWheelDriverId } from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';

/**
 * What one question needs. The status is the one held when the sign-out got here, and it is also
 * what the driver keeps if he stays.
 */
interface Candidate {
  readonly driverId: number;
  readonly driverName: string;
  readonly dutyStatus: DutyStatusEntry;
  readonly isAtTheWheel: boolean;
}

/**
 * Asks each driver whose status may outlast the sign-out whether it shall. The last answer moves the sign-out on. A
 * driver who works on in another vehicle stays in his status without a question.
 */
export const driverSignoutFlowCheckDutyStatusCommand = makeCommand(
  'driverSignoutFlowCheckDutyStatusCommand',
  async (getState, dispatch) => {
    const goOn = () => dispatch(driverExecuteNextAuthTask(driverSignoutFlowCheckDutyStatus.acType));
    const state = getState();
    // Recorded ahead of the questions and of goOn, so these entries are in the store before the
    // next task begins.
    for (const driverId of listThoseWhoStay(state)) {
      const dutyStatusAfterSignout = dutyStatusOf(state, driverId);
      dispatch(driverSetRemainInDutyStatusAfterSignout({ driverId, dutyStatusAfterSignout }));
    }
    const candidates = findCandidates(state);
    // With no candidate the loop below has no answer that could call goOn, and the sign-out would
    // stand still here.
    if (candidates.length === 0) goOn();
    // The questions are queued in one go; none of them waits for the answer to the one before.
    for (const candidate of candidates) {
      const answer = (dutyStatusAfterSignout: DutyStatusEntry) => {
        dispatch(driverSetRemainInDutyStatusAfterSignout({ driverId: candidate.driverId, dutyStatusAfterSignout }));
        // Compares with the last object of the list, and so counts on the alerts being answered in
        // the order they were queued. With two candidates the first answer is just recorded, and
        // the second is recorded and goes on.
        if (candidate === candidates.at(-1)) goOn();
      };
      dispatch(makeQuestion(candidate, answer));
    }
  },
);

/**
 * Leaves out the driver who has chosen to go off duty, as his present status would otherwise be
 * recorded as the one to keep.
 */
function listThoseWhoStay(state: RootState): readonly number[] {
  const hasChosenId = findWhoHasChosen(state);
  return selectDriverIdsAtWorkElsewhere(state).filter((id) => id !== hasChosenId);
}

/** "Go Off Duty & Sign Out" has answered for the driver who pressed it, but not for his co-driver in the berth. */
function findWhoHasChosen(state: RootState): number | undefined {
  return selectDriverHosDutyStatusChangeComponentIsOffDutySignOutFlow(state)
    ? selectDriverCurrentDriverId(state)
    : undefined;
}

/**
 * The selector answers for the driver who looks at the state, so the state is first turned to the
 * view of the one asked about.
 */
function dutyStatusOf(state: RootState, driverId: number): DutyStatusEntry {
  return dutyStatusEntryForDutyStatusId(selectDriverHosCurrentDutyStatusId(asSeenBy(state, driverId)));
}

/**
 * The order of the result is that of the driver ids, and it decides whose answer moves the
 * sign-out on.
 */
function findCandidates(state: RootState): readonly Candidate[] {
  if (!selectDriverHasPersistentDutyStatus(state)) return EMPTY_ARRAY;
  const isTeam = selectDriverCurrentDriverIsTeamDriving(state);
  // A team needs both settings; for a driver alone the first is enough.
  if (isTeam && !selectDriverHasTeamDrivingPersistentDutyStatus(state)) return EMPTY_ARRAY;
  const steeringWheelDriverId = selectDriverHosCurrentSteeringWheelDriverId(state);
  // Holds undefined where nobody has chosen yet, which does no harm, since it equals no driver's
  // id.
  const unasked = [...selectDriverIdsAtWorkElsewhere(state), findWhoHasChosen(state)];

  return selectDriverAllDriverIds(state).flatMap((driverId) => {
    // An empty array makes flatMap drop the driver, while the object returned at the end becomes
    // one candidate.
    if (unasked.includes(driverId)) return [];
    const asHeSeesIt = asSeenBy(state, driverId);
    const dutyStatus = dutyStatusOf(state, driverId);
    if (!canRemainInDutyStatusAfterSignout(dutyStatus.Id, selectDriverHosCurrentGeoState(asHeSeesIt))) return [];
    const driverName = selectDriverDriverName(asHeSeesIt) || 'no name';
    // A driver alone counts as being at the wheel whatever the assignments say; in a team the id
    // has to match.
    return { driverId, driverName, dutyStatus, isAtTheWheel: !isTeam || driverId === steeringWheelDriverId };
  });
}

/**
 * Builds the alert but leaves its dispatch to the caller. The wheel decides just the title; both
 * titles share the subtitle with the driver's name.
 */
function makeQuestion(
  { driverName, dutyStatus, isAtTheWheel }: Candidate,
  answer: (chosen: DutyStatusEntry) => void,
): Action {
  const { OffDuty } = DutyStatuses;
  return globalEnqueueBigButtonBlockingAlert({
    passesLockAs: 'signOut',
    dismissOnPressMask: false,
    title: {
      id: isAtTheWheel
        ? 'hos-remain-in-duty-status-signout-prompt-title-driver'
        : 'hos-remain-in-duty-status-signout-prompt-title-passenger',
    },
    subtitle: { id: 'hos-remain-in-duty-status-signout-prompt-subtitle', variables: { driverName } },
    buttons: [
      {
        label: { id: 'driver-prompt-stayInDutyStatus', variables: { dutyStatus: dutyStatus.TitleCaseLabel } },
        color: dutyStatusToButtonColor(dutyStatus.Id),
        testID: 'hosRemainInDutyStatusSignoutPrompt_remainInDutyStatus_button',
        onPress: () => answer(dutyStatus),
      },
      {
        label: { id: 'driver-prompt-goDutyStatus', variables: { dutyStatus: OffDuty.TitleCaseLabel } },
        color: 'HOS-offDuty',
        testID: 'hosRemainInDutyStatusSignoutPrompt_goOffDuty_button',
        onPress: () => answer(OffDuty),
      },
    ],
  });
}
