/** What a driver does in a random run, through the actions that his screens dispatch. */

import { selectDriverGroupId, selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import { selectDriverAllDriverIds } from '#accounts/driver_current_drivers_selectors.ts';
import { floorMinutes } from '#core/time/time_arithmetic.ts';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { containsMs } from '#core/time/time_ranges.ts';
import type { MutationName } from '#documents/operations.ts';
import { driverChangeViewingDriverId } from '#driver/current_drivers/co_driver_actions.ts';
import {
  driverHosOnPressCertifyCharts,
  driverOnPressAddRemarkSave,
  driverOnPressDeleteRemark,
} from '#driver/hos/chart_changes/chart_change_actions.ts';
import { selectDriverHosChartDetailForSelectedChartDate } from '#driver/hos/charts/chart_details_selectors.ts';
import { selectDriverHosTodayChartCivilDate } from '#driver/hos/days/chart_date_selectors.ts';
import type { HosChartDetail } from '#driver/hos/days/hos_chart_types.ts';
import { driverSetHosLogSelectedDate } from '#driver/hos/days/log_date_nav_bar_actions.ts';
import { driverSetDutyStatusForTimeRange } from '#driver/hos/duty_status/duty_status_actions.ts';
import {
  driverHosDutyStatusChangeComponentSaveRemark,
  driverHosDutyStatusChangeComponentSetSelectedDutyStatus,
  driverHosDutyStatusChangeComponentSubmit,
} from '#driver/hos/duty_status_change/duty_status_change_actions.ts';
import {
  driverHosExemptionsSelectExemption,
  driverHosExemptionsToggleExemption,
} from '#driver/hos/exemptions/exemptions_actions.ts';
import { driverChangeSteeringWheelDriverId } from '#driver/hos/vehicle_sessions/vehicle_session_actions.ts';
import { selectDriverHosLogsStateForViewingDriver } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import {
  selectDriverCurrentVehicleId,
  selectDriverHosCurrentPassengerDriverIds,
  selectDriverSteeringWheelCurrentOpenVehicleAssignment,
} from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import {
  driverLeaveVehicle,
  driverSignDriverAndPassengersIntoVehicle,
} from '#driver/vehicles/driver_vehicles_actions.ts';
import { selectDriverVehicles } from '#driver/vehicles/driver_vehicles_selectors.ts';
import { driverSetPendingVehicle } from '#driver/vehicles/vehicle_selection_actions.ts';
import {
  selectDriverAllFeatures,
  selectDriverUseBulkCertifyDriverHosChartsEndpoint,
} from '#frame/feature_flags/driver_features_selectors.ts';
import { globalChangeField } from '#frame/forms/forms_actions.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { DRIVING_ID, OFF_DUTY_ID, ON_DUTY_ID, SLEEPER_ID } from '#hos_rules/duty_status_constants.ts';
import { ExemptionTypeAdverseWeather } from '#hos_rules/exemption_constants.ts';
import type { SeededRandom } from '#local/seeded_random.ts';
import type { DriverApp } from '../apps/driver_app.ts';
import type { Fact } from './hours_ledger.ts';

/**
 * The run builds a new one for each move, with times read once before the move acts, so several
 * dispatches in one move share the same `nowMs`. `record` fails unless a change of the given name
 * was queued since the move began, so it has to come after the dispatch that queues it.
 */
export interface Mover {
  readonly app: DriverApp;
  readonly random: SeededRandom;
  /** The driver whose data the phone shows. */
  readonly driverId: number;
  /** The time that the driver's screens show. */
  readonly nowMs: number;
  /** The time of the driver's last log. */
  readonly lastLogMs: number;
  /** A text that no other change of the run has. */
  readonly label: string;
  /** Enters what the driver has just done in the ledger, with the last change of that name that it queued. */
  record(fact: Fact, mutation: MutationName): void;
}

/**
 * Driving is left out: an edit can't pick it, while `changeStatus` adds it for the current status.
 */
const EDITED_STATUSES = [OFF_DUTY_ID, SLEEPER_ID, ON_DUTY_ID];
/**
 * `openDay` is asked for at most this many days back. The run starts its comparisons two days
 * earlier still, so that the oldest day a move can touch lies wholly within them.
 */
export const DAYS_BACK = 4;

export function goOffDuty(mover: Mover): void {
  changeStatus(mover, OFF_DUTY_ID);
}

/**
 * The default is drawn only when no status is passed, so `goOffDuty` takes nothing from the random
 * sequence.
 */
function changeStatus(mover: Mover, status = mover.random.pick([...EDITED_STATUSES, DRIVING_ID])): void {
  const { app, label } = mover;
  app.dispatch(driverHosDutyStatusChangeComponentSetSelectedDutyStatus(status));
  app.dispatch(driverHosDutyStatusChangeComponentSaveRemark(label));
  app.dispatch(driverHosDutyStatusChangeComponentSubmit());
  // The label doubles as the remark because the ledger counts a status in the cloud by its
  // annotation. Without a remark `countIn` returns undefined and a doubled log would go uncounted.
  mover.record({ kind: 'status', atMs: mover.nowMs, status, remark: label }, 'BrixDriverHosSetCurrentDutyStatus');
}

/**
 * Edits a stretch of whole minutes within one day, today included, that ends before the current
 * minute. Edits that reach the present are left to `editUpToNow`.
 */
export function editPast(mover: Mover): void {
  const day = openDay(mover, mover.random.integer(0, DAYS_BACK));
  // At 10:07:30 today the latest end is 10:06, which gives 606 minutes from midnight. For an
  // earlier day it is the day's own end.
  const minutes =
    (Math.min(day.endMs, floorMinutes(mover.nowMs) - MILLISECONDS_IN_MINUTE) - day.startMs) / MILLISECONDS_IN_MINUTE;
  // Just after midnight today has no room: at 00:01:40 the latest end is 00:00, so there are 0
  // minutes and the bounds below would be reversed.
  if (minutes < 1) return;
  // With 606 minutes `from` is at most 605 and `to` at least `from + 1`, so the range is never
  // empty and never passes the limit.
  const from = mover.random.integer(0, Math.floor(minutes) - 1);
  const to = mover.random.integer(from + 1, Math.floor(minutes));
  const range = {
    startMs: day.startMs + from * MILLISECONDS_IN_MINUTE,
    endMs: day.startMs + to * MILLISECONDS_IN_MINUTE,
  };
  const status = edit(mover, range);
  mover.record({ kind: 'edit', ...range, status }, 'BrixDriverHosSetDutyStatusForTimeRange');
  // `day` was read before the edit, so this asks whether it was certified until then. The
  // certification has to be entered after the edit: `expectCount` looks at later entries, and an
  // overlapping edit among them would leave the count undecided.
  if (day.submitted)
    mover.record({ kind: 'certification', dayStartMs: day.startMs }, 'BrixDriverBatchCertifyHosCharts');
}

/**
 * Edits from a whole minute to an instant within the last minute, or to the last log if that is
 * later, and enters both the edit and the status that goes on from its end.
 */
function editUpToNow(mover: Mover): void {
  const { app, random, nowMs } = mover;
  const day = openDay(mover, 0);
  // At 10:07:30 a draw of 45 gives 10:06:45, but a last log at 10:07:10 raises the end to
  // 10:07:10.
  const endMs = Math.max(mover.lastLogMs, nowMs - random.integer(0, 59) * MILLISECONDS_IN_SECOND);
  const startMs = Math.max(day.startMs, floorMinutes(endMs) - random.integer(1, 90) * MILLISECONDS_IN_MINUTE);
  // At 00:00:20 a draw of 40 puts the end at 23:59:40 yesterday, while the start is held at
  // midnight. Nothing has been dispatched yet, so the move can simply stop.
  if (startMs >= endMs) return;
  // The driver had looked at the duty-status page, and left it by the back button.
  app.dispatch(driverHosDutyStatusChangeComponentSetSelectedDutyStatus(DRIVING_ID));
  // An edit never picks driving, so if the abandoned choice above took effect, the phone's status
  // would differ from the one entered here.
  const status = edit(mover, { startMs, endMs });
  // An edit that ends now goes on from its end, and that is a change of its own: the other may be lost with the app.
  mover.record({ kind: 'status', atMs: endMs, status }, 'BrixDriverHosSetCurrentDutyStatus');
  // Without an end the edit holds in the ledger for each instant from its start until a later
  // entry overrides it. `checkStatuses` leaves Infinity out of the instants it compares.
  mover.record({ kind: 'edit', startMs, endMs: Infinity, status }, 'BrixDriverHosSetDutyStatusForTimeRange');
}

/**
 * Picks the status, dispatches the edit and returns the pick for the callers to enter. The label
 * goes along as an annotation but not into the fact, since edits are judged by the statuses they
 * leave and not counted.
 */
function edit({ app, random, driverId, nowMs, label }: Mover, range: TimeRange): DutyStatusId {
  const dutyStatus = random.pick(EDITED_STATUSES);
  const ids = { driverId, orgId: app.select(selectDriverOrgId) ?? 0, groupId: app.select(selectDriverGroupId) ?? 0 };
  const hasEnableEditingPreviouslyUnassignedTime =
    app.select(selectDriverAllFeatures).hasEnableEditingPreviouslyUnassignedTime;
  app.dispatch(
    driverSetDutyStatusForTimeRange({
      ...ids,
      ...range,
      dutyStatus,
      createdAtMs: nowMs,
      annotation: label,
      hasEnableEditingPreviouslyUnassignedTime,
    }),
  );
  return dutyStatus;
}

/**
 * The save takes no arguments: it relies on the day that `openPastDay` has selected and on the two
 * form fields, so these must be set first.
 */
export function addRemark(mover: Mover): void {
  const day = openPastDay(mover);
  mover.app.dispatch(globalChangeField({ field: 'driverAddRemark.timeMs', value: day.startMs }));
  mover.app.dispatch(globalChangeField({ field: 'driverAddRemark.remark', value: mover.label }));
  mover.app.dispatch(driverOnPressAddRemarkSave());
  // This also bears on an earlier certification of the same day: if the remark is the last thing
  // to touch that day, the ledger expects the day to be no longer submitted.
  mover.record({ kind: 'remark', dayStartMs: day.startMs, notes: mover.label }, 'BrixDriverHosChartsActions');
}

function deleteRemark(mover: Mover): void {
  const day = openPastDay(mover);
  const remark = day.remarks.at(-1);
  // The remark may come from an earlier move, `toggleExemption` included. A day without one queues
  // nothing, so nothing may be recorded.
  if (!remark) return;
  mover.app.dispatch(driverOnPressDeleteRemark({ driverId: mover.driverId, remarkId: remark.id }));
  mover.app.press('reusable-prompt-deleteRemark');
  // The remark's own text is entered, not this move's label, because `expectCount` pairs a
  // deletion with its remark by equal notes.
  mover.record({ kind: 'deletion', dayStartMs: day.startMs, notes: remark.notes }, 'BrixDriverHosChartsActions');
}

export function certify(mover: Mover): void {
  const day = openPastDay(mover);
  mover.app.dispatch(driverHosOnPressCertifyCharts());
  // The flag decides which mutation carries the certification. `record` looks for it by name and
  // fails on the wrong one.
  const isBatch = mover.app.select(selectDriverUseBulkCertifyDriverHosChartsEndpoint);
  mover.record(
    { kind: 'certification', dayStartMs: day.startMs },
    isBatch ? 'BrixDriverBatchCertifyHosCharts' : 'BrixDriverHosChartsActions',
  );
}

/** Withdraws a claim that the day has, or makes one. */
function toggleExemption(mover: Mover): void {
  const { app, label } = mover;
  const day = openPastDay(mover);
  const claims = app.select(selectDriverHosLogsStateForViewingDriver)?.exemptionClaimEvents ?? [];
  // A claim already marked as deleted is passed over, so a day whose claim was withdrawn can be
  // claimed again.
  const claim = claims.find(({ appliesAtMs, clientDeletedAtMs }) => containsMs(day, appliesAtMs) && !clientDeletedAtMs);
  // A withdrawal keeps the claim's exact time, because the ledger matches the two by equal `atMs`.
  // A new claim falls within the first 20 hours, which stays inside even a 23-hour day.
  const atMs = claim?.appliesAtMs ?? day.startMs + mover.random.integer(0, 20 * MILLISECONDS_IN_HOUR);
  const selectedExemption = claim?.exemptionTypeId ?? ExemptionTypeAdverseWeather;
  app.dispatch(
    driverHosExemptionsSelectExemption({
      selectedExemption,
      claimedForMs: claim?.appliesAtMs,
      hasClaimed: Boolean(claim),
    }),
  );
  if (!claim) app.dispatch(globalChangeField({ field: 'driverHosExemptionsClaim.applyForTimeMs', value: atMs }));
  app.dispatch(driverHosExemptionsToggleExemption({ notes: label }));
  if (claim) app.press('reusable-verb-proceed');
  // Claiming and withdrawing both leave a remark with the label, so it is entered either way, next
  // to the claim or withdrawal itself.
  mover.record({ kind: 'remark', dayStartMs: day.startMs, notes: label }, 'BrixDriverHosChartsActions');
  if (claim) mover.record({ kind: 'withdrawal', atMs }, 'BrixDriverHosExemptionUnclaimEvent');
  else mover.record({ kind: 'claim', atMs }, 'BrixDriverHosExemptionClaimEvent');
}

// The run itself enters the sessions that these moves begin: it also sees those of a co-driver's sign-in.

export function chooseVehicle({ app, random }: Mover): void {
  const vehicles = app.select(selectDriverVehicles);
  if (vehicles.length === 0) return;
  // The vehicle has to be pending before the sign-in, which is given none itself.
  app.dispatch(driverSetPendingVehicle({ vehicle: random.pick(vehicles) }));
  app.dispatch(driverSignDriverAndPassengersIntoVehicle());
}

export function changeSeats({ app }: Mover): void {
  const session = app.select(selectDriverSteeringWheelCurrentOpenVehicleAssignment);
  const [newDriverId] = app.select(selectDriverHosCurrentPassengerDriverIds);
  // The swap needs an open session at the wheel, a passenger to take it over, and a current
  // vehicle that is the session's own.
  if (!session || !newDriverId || app.select(selectDriverCurrentVehicleId) !== session.vehicleId) return;
  const { orgId, driverId: oldDriverId, sessionUuid: oldDriverSessionUUID } = session;
  app.dispatch(driverChangeSteeringWheelDriverId({ orgId, oldDriverId, oldDriverSessionUUID, newDriverId }));
}

function leaveVehicle(mover: Mover): void {
  // Without a vehicle nothing is done or entered. Otherwise the ledger turns driving into off duty
  // from this time on and leaves other statuses alone.
  if (!mover.app.select(selectDriverCurrentVehicleId)) return;
  mover.app.dispatch(driverLeaveVehicle());
  mover.record({ kind: 'leave', atMs: mover.nowMs }, 'BrixDriverLeaveVehicle');
}

/**
 * Enters nothing, but later moves act for the driver chosen here. The pick may be the one already
 * shown.
 */
function viewOtherDriver({ app, random }: Mover): void {
  app.dispatch(driverChangeViewingDriverId(random.pick(app.select(selectDriverAllDriverIds))));
}

/** A move that stands here twice is made twice as often. */
export const moves: readonly ((mover: Mover) => void)[] = [
  changeStatus,
  changeStatus,
  changeStatus,
  editPast,
  editPast,
  editUpToNow,
  addRemark,
  deleteRemark,
  certify,
  toggleExemption,
  chooseVehicle,
  chooseVehicle,
  changeSeats,
  changeSeats,
  leaveVehicle,
  viewOtherDriver,
  viewOtherDriver,
];

/**
 * Today is excluded, so a remark at the day's start or a claim hours into it can't lie in the
 * future.
 */
function openPastDay(mover: Mover): HosChartDetail {
  return openDay(mover, mover.random.integer(1, DAYS_BACK));
}

/**
 * Selects the day and then reads its chart, in that order, as the selector follows the selected
 * date. The day stays selected, and actions that name no day depend on it. The run makes random
 * moves only once today's chart exists, so a missing chart is an error here.
 */
function openDay({ app }: Mover, daysBack: number): HosChartDetail {
  app.dispatch(driverSetHosLogSelectedDate(app.select(selectDriverHosTodayChartCivilDate)?.addDays(-daysBack)));
  const day = app.select(selectDriverHosChartDetailForSelectedChartDate);
  if (!day) throw new Error(`No chart for ${daysBack} days ago`);
  return day;
}
