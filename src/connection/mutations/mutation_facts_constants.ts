import { MILLISECONDS_IN_DAY } from '#core/time/time_constants.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import type { QueuedMutationName, VariablesOf } from '#documents/operations.ts';
import { isFiniteNumber, isListOf, isRecord } from '#frame/persistence/restored_values.ts';

/**
 * A row for each mutation that waits in a queue: what kind of change it is, and which records it touches. Two changes
 * of one person that touch the same record keep their order, also where the backend takes only the second. All others
 * may pass each other.
 */

export interface Touched {
  readonly record: string;
  /**
   * Only the part of the record with this name: a refused change of it is given up only for a later one that touches
   * the same part. Left out: all of the record.
   */
  readonly part?: string;
  /** Only this time of a record that runs through time, ends included. Left out: all of its time. */
  readonly startMs?: number;
  readonly endMs?: number;
}

interface Facts<Taken> {
  readonly kind: 'entry' | 'decision' | 'report';
  touches(variables: Taken): readonly Touched[];
}

const ofKind =
  (kind: Facts<unknown>['kind']) =>
  <Taken>(touches: (variables: Taken) => readonly Touched[]): Facts<Taken> => ({ kind, touches });

/** A change that a person has entered. It stays on the phone as he made it, also where the backend refuses it. */
const entry = ofKind('entry');
/**
 * An answer that settles something, such as a certification. Where the backend refuses it, the screens show the
 * backend's data again.
 */
const decision = ofKind('decision');
/**
 * A report that the phone makes by itself. Nobody is told what becomes of it: a driver would look in vain for something
 * that he has entered.
 */
const report = ofKind('report');

/** Twice a year a day is an hour longer or shorter. A change in that hour may then wait for those of the wrong day. */
const LAST_MS_OF_DAY = MILLISECONDS_IN_DAY - 1;

export const recordOfHours = (driverId: number) => `hours of ${driverId}`;
/** Each entry of a log stands at its own time, so that later hours needn't wait for an earlier entry. */
const hours = (driverId: number, startMs: number, endMs = startMs, part = 'log'): Touched => ({
  record: recordOfHours(driverId),
  part,
  startMs,
  endMs,
});
/** What a driver certifies: the log of a day, and all that stands around it. */
const wholeDay = (driverId: number, startMs: number): Touched => ({
  record: recordOfHours(driverId),
  startMs,
  endMs: startMs + LAST_MS_OF_DAY,
});
const only = (...names: readonly unknown[]): readonly Touched[] => [{ record: names.join(' ') }];

interface DrivenSegment {
  readonly vehicleId: number;
  readonly startMs: number;
  readonly endMs: number;
}

const drivenSegments = ({ segments }: { segments: readonly DrivenSegment[] }): readonly Touched[] =>
  segments.map(({ vehicleId, startMs, endMs }) => ({ record: `driving of ${vehicleId}`, startMs, endMs }));
const prompt = ({ input }: { input: { driverID: number; createdAtMs: number } }) => [
  hours(input.driverID, input.createdAtMs),
];
const vehicleSessions = (...uuids: readonly (string | null | undefined)[]): readonly Touched[] =>
  uuids.flatMap((uuid) => (uuid ? [{ record: `vehicle session ${uuid}` }] : []));
const ownDocument = ({ input }: { input: { driverId: number; driverCreatedAtMs: number } }) =>
  only('document', input.driverId, input.driverCreatedAtMs);
const exemption = (change: { driverId: number; exemptionTypeId: number; appliesAtMs: number }) => [
  hours(change.driverId, change.appliesAtMs, change.appliesAtMs, `claim ${change.exemptionTypeId}`),
];
const safetyEvent = ({ deviceId, eventMs }: { deviceId: number; eventMs: number }, ...part: readonly string[]) =>
  only('safety event', deviceId, eventMs, ...part);
const assignment = ({ uuid }: { uuid: string }) => only('carrier assignment', uuid);
const pushRegistration = ({ orgId, driverId, userId }: VariablesOf<'BrixGlobalUnregisterPushToken'>) =>
  only('push registration', orgId, driverId, userId);
const setting = ({ driverId, settingType }: { driverId: number; settingType: string }) =>
  only('setting', driverId, settingType);
const timingMalfunction = ({ driverId }: { driverId: number }) => only('timing malfunction', driverId);
const operatingZone = ({
  driverId,
  operatingZoneChangedAtMs,
}: {
  driverId: number;
  operatingZoneChangedAtMs: number;
}) => only('operating zone', driverId, operatingZoneChangedAtMs);

const mutationFacts = {
  BrixDriverHosSetCurrentDutyStatus: entry(({ input }) => [hours(input.driverID, input.createdAtMs)]),
  BrixDriverHosSetDutyStatusForTimeRange: entry(({ input }) => [hours(input.driverID, input.startMs, input.endMs)]),
  BrixDriverBatchCertifyHosCharts: decision(({ driverId, charts }) =>
    charts.map(({ dayStartMs }) => wholeDay(driverId, dayStartMs)),
  ),
  BrixDriverHosChartsActions: entry(({ actionsString }) => readDaysOfCharts(actionsString)),
  BrixDriverBulkAcceptRejectCarrierEdits: decision(({ input }) =>
    input.pendingCarrierEdits.map(({ startMs, endMs }) => hours(input.driverId, startMs, endMs)),
  ),
  BrixDriverHosExemptionClaimEvent: entry(exemption),
  BrixDriverHosExemptionUnclaimEvent: entry(exemption),
  BrixDriverHosDismissAutoDutyStillDrivingPrompt: entry(prompt),
  BrixDriverHosDismissAutoDutyStillInPCPrompt: entry(prompt),
  BrixDriverHosDismissAutoDutyStillInYMPrompt: entry(prompt),
  BrixDriverHosAssignUnassignedSegments: entry((claim) => [
    ...drivenSegments(claim),
    ...claim.segments.map(({ startMs, endMs }) => hours(claim.driverId, startMs, endMs)),
  ]),
  BrixDriverHosIgnoreUnassignedSegments: entry(drivenSegments),
  BrixDriverHosUnignoreDrivingSegments: entry(drivenSegments),
  BrixDriverSetRulesetCycle: entry(({ driverId }) => only('cycle', driverId)),
  BrixDriverAcceptRejectPendingCycleChange: decision(({ driverId }) => only('cycle', driverId)),
  BrixOperatingZoneChangedPromptShownToDriver: report(operatingZone),
  BrixOperatingZoneChangedPromptConfirmedByDriver: entry(operatingZone),
  BrixDriverRecordTimingMalfunction: report(timingMalfunction),
  BrixDriverClearTimingMalfunction: report(timingMalfunction),
  BrixDriverRecordDataRecordingMalfunction: report(({ driverId, triggeredAtMs }) =>
    only('data recording malfunction', driverId, triggeredAtMs),
  ),
  BrixDriverSignInToVehicle: entry(({ sessionUUID, forceSignOutSessionUUID }) =>
    vehicleSessions(sessionUUID, forceSignOutSessionUUID),
  ),
  BrixDriverSignInPassengerToVehicle: entry(({ sessionUUID }) => vehicleSessions(sessionUUID)),
  BrixDriverLeaveVehicle: entry(({ sessionUUID }) => vehicleSessions(sessionUUID)),
  BrixDriverChangeSteeringWheelDriver: entry((change) =>
    vehicleSessions(
      change.newDriverSessionUUID,
      change.oldDriverSessionUUID,
      change.newPassengerSessionUUID,
      change.oldPassengerSessionUUID,
    ),
  ),
  BrixDriverSignOutFromVehicle: entry(({ sessionUUID, driverId, dutyStatusChanges, timeMs }) => [
    ...vehicleSessions(sessionUUID),
    ...[driverId, ...(dutyStatusChanges ?? []).map((change) => change.driverId)].map((id) => hours(id, timeMs)),
  ]),

  BrixDriverSyncTrailerSelections: entry(({ driver, passengers, signOutSessionUuids }) =>
    [
      ...[...(driver ? [driver] : []), ...(passengers ?? [])].flatMap(({ trailerSessions }) =>
        trailerSessions.map(({ sessionUuid }) => sessionUuid),
      ),
      ...(signOutSessionUuids ?? []),
    ].map((uuid) => ({ record: `trailer session ${uuid}` })),
  ),
  BrixDriverCreateTrailer: entry(({ orgId, trailerName }) => only('trailer', orgId, trailerName)),
  BrixDriverSubmitDvirsByDriver: entry(({ dvirs }) =>
    dvirs.flatMap(({ authorDriverId, createdAtMs }) => only('inspection', authorDriverId, createdAtMs)),
  ),
  BrixDriverCreateDriverDocument: entry(ownDocument),
  BrixDriverUpdateDriverDocument: entry(ownDocument),
  BrixDriverCreateDispatchManualEvent: entry(({ dispatchRouteId }) => only('route', dispatchRouteId)),
  BrixDriverViewedCarrierAssignment: report(assignment),
  BrixDriverAcceptedCarrierAssignment: decision(assignment),
  BrixDriverRejectedCarrierAssignment: decision(assignment),
  BrixDriverEuHosSetStatus: entry(({ driverId, setAtMs: startMs }) => [
    { record: `EU hours of ${driverId}`, startMs, endMs: startMs },
  ]),
  BrixDriverUpdateDriverReadReceipt: report(({ driverMessageChannelDriverId }) =>
    only('read receipt', driverMessageChannelDriverId),
  ),
  UpdateDriverBooleanSetting: decision(setting),
  UpdateDriverStringSetting: decision(setting),
  BrixDriverUpdateTripPurposeAssignment: entry(({ deviceId, endMs }) => only('trip', deviceId, endMs)),
  BrixDriverViewedUpdateNotifications: report(() => []),
  BrixDriverChangeViewingDriver: report(() => only('viewing driver')),
  BrixDriverUpdateVehicleName: entry(({ vehicleId }) => only('name of', vehicleId)),
  ChangeDeviceName: entry(({ deviceId }) => only('name of', deviceId)),
  BrixInternalDemoUpdateGatewayName: entry(({ deviceId }) => only('name of', deviceId)),

  BrixFleetUpdateMessageChannelOrgLastRead: report(({ driverId }) => only('last read', driverId)),
  BrixFleetUpdateUserPreferences: entry(({ orgId, key }) => only('preference', orgId, key)),
  BrixFleetSafetyEventReviewAddComment: entry((comment) => safetyEvent(comment, 'comment', comment.content)),
  BrixFleetSafetyEventReviewTagSafetyManagers: entry((tags) => safetyEvent(tags, 'tags', tags.customMessage)),
  BrixFleetUpdateBehaviorLabel: decision((label) => safetyEvent(label, 'label', label.labelType)),
  BrixFleetUpdateCoachingState: decision((review) => safetyEvent(review, 'coaching')),
  BrixManualEntryCreateAssetManualEntrySubmission: entry(({ assetUuid, timeMs }) => [
    { record: `readings of ${assetUuid}`, startMs: timeMs, endMs: timeMs },
  ]),

  BrixGlobalCreateDeviceInfoEntry: report(() => []),
  BrixGlobalInteractionLatencyReportingReportHistograms: report(() => []),
  BrixGlobalCompleteMobileAppCommand: report(({ commandId }) => only('command', commandId)),
  BrixGlobalRegisterPushToken: report(pushRegistration),
  BrixGlobalUnregisterPushToken: report(pushRegistration),
} satisfies { readonly [Name in QueuedMutationName]: Facts<VariablesOf<Name>> };

/** The name may come from the disk. Undefined for one that this version doesn't queue. */
export function findMutationFacts(name: string): Facts<unknown> | undefined {
  return ownEntry<Facts<unknown>>(mutationFacts, name);
}

/** Each action names the start of its day. A certification names those of several days. */
function readDaysOfCharts(actionsString: string): readonly Touched[] {
  const actions: unknown = JSON.parse(actionsString);
  if (!isListOf(isRecord)(actions)) throw new Error('The chart actions are no list');
  return actions.flatMap(({ type, payload }) => {
    const { driverId, dayStartMs, dayStartMsList, exemptionType, remarkId } = isRecord(payload) ? payload : {};
    if (!isFiniteNumber(driverId)) throw new Error('It names no driver');
    if (isListOf(isFiniteNumber)(dayStartMsList)) return dayStartMsList.map((startMs) => wholeDay(driverId, startMs));
    if (!isFiniteNumber(dayStartMs)) throw new Error('It names no day');
    // The claim of an exemption may also write a remark.
    const named = { exemption: exemptionType, remark: remarkId };
    const parts = Object.entries(named).flatMap(([name, id]) => (id === undefined ? [] : `${name} ${id}`));
    return (parts.length > 0 ? parts : [String(type)]).map((part) =>
      hours(driverId, dayStartMs, dayStartMs + LAST_MS_OF_DAY, part),
    );
  });
}

export function isLogUpload(name: unknown): boolean {
  return name === 'BrixGlobalCreateLogEvent' || name === 'BrixGlobalCreateLogEvents';
}

/**
 * Whether the mutation tells of the phone itself. It is sent also while nobody is signed in, and the log of events
 * leaves it out.
 */
export function tellsOfPhone(name: unknown): boolean {
  return isLogUpload(name) || name === 'BrixGlobalCreateDeviceInfoEntry';
}
