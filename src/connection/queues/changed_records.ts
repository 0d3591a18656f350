import type { AnyPendingAction } from '#connection/queues/pending_action_types.ts';
import { MILLISECONDS_IN_DAY } from '#core/time/time_constants.ts';
import type { MutationName, VariablesOf } from '#documents/operations.ts';
import { isFiniteNumber, isListOf, isRecord } from '#frame/persistence/restored_values.ts';

/**
 * What each queued mutation changes: two changes of a person that touch the same record keep their order, also when the
 * backend takes only the second. All others may pass each other. A mutation without a row counts as touching everything:
 * one that is forgotten here keeps its order, and is given up for whatever arrives after it was refused for good.
 */
interface Touched {
  readonly record: string;
  /** Only what is called so there: one that was refused is lost to a later change of the same alone. Left out: all of it. */
  readonly part?: string;
  /** Only this part of a record that runs through time, ends included. Left out: the whole. */
  readonly startMs?: number;
  readonly endMs?: number;
}

type Table = {
  readonly [Name in MutationName]?: (variables: VariablesOf<Name>) => readonly Touched[];
};

/** Twice a year a day is an hour longer or shorter, and then one of that hour may wait for the wrong day. */
const LAST_MS_OF_DAY = MILLISECONDS_IN_DAY - 1;

/** Each entry of a log stands at its own time, so that later hours needn't wait for an earlier entry. */
const hours = (driverId: number, startMs: number, endMs = startMs, part = 'log'): Touched => ({
  record: `hours of ${driverId}`,
  part,
  startMs,
  endMs,
});
/** What he certifies: the log, and all that stands around it. */
const wholeDay = (driverId: number, startMs: number): Touched => ({
  record: `hours of ${driverId}`,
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

const touchedBy: Table = {
  BrixDriverHosSetCurrentDutyStatus: ({ input }) => [hours(input.driverID, input.createdAtMs)],
  BrixDriverHosSetDutyStatusForTimeRange: ({ input }) => [hours(input.driverID, input.startMs, input.endMs)],
  BrixDriverBatchCertifyHosCharts: ({ driverId, charts }) =>
    charts.map(({ dayStartMs }) => wholeDay(driverId, dayStartMs)),
  BrixDriverHosChartsActions: ({ actionsString }) => readDaysOfCharts(actionsString),
  BrixDriverBulkAcceptRejectCarrierEdits: ({ input }) =>
    input.pendingCarrierEdits.map(({ startMs, endMs }) => hours(input.driverId, startMs, endMs)),
  BrixDriverHosExemptionClaimEvent: exemption,
  BrixDriverHosExemptionUnclaimEvent: exemption,
  BrixDriverHosDismissAutoDutyStillDrivingPrompt: prompt,
  BrixDriverHosDismissAutoDutyStillInPCPrompt: prompt,
  BrixDriverHosDismissAutoDutyStillInYMPrompt: prompt,
  BrixDriverHosAssignUnassignedSegments: (claim) => [
    ...drivenSegments(claim),
    ...claim.segments.map(({ startMs, endMs }) => hours(claim.driverId, startMs, endMs)),
  ],
  BrixDriverHosIgnoreUnassignedSegments: drivenSegments,
  BrixDriverHosUnignoreDrivingSegments: drivenSegments,
  BrixDriverSetRulesetCycle: ({ driverId }) => only('cycle', driverId),
  BrixDriverAcceptRejectPendingCycleChange: ({ driverId }) => only('cycle', driverId),
  BrixOperatingZoneChangedPromptShownToDriver: operatingZone,
  BrixOperatingZoneChangedPromptConfirmedByDriver: operatingZone,
  BrixDriverRecordTimingMalfunction: timingMalfunction,
  BrixDriverClearTimingMalfunction: timingMalfunction,
  BrixDriverRecordDataRecordingMalfunction: ({ driverId, triggeredAtMs }) =>
    only('data recording malfunction', driverId, triggeredAtMs),
  BrixDriverSignInToVehicle: ({ sessionUUID, forceSignOutSessionUUID }) =>
    vehicleSessions(sessionUUID, forceSignOutSessionUUID),
  BrixDriverSignInPassengerToVehicle: ({ sessionUUID }) => vehicleSessions(sessionUUID),
  BrixDriverLeaveVehicle: ({ sessionUUID }) => vehicleSessions(sessionUUID),
  BrixDriverChangeSteeringWheelDriver: (change) =>
    vehicleSessions(
      change.newDriverSessionUUID,
      change.oldDriverSessionUUID,
      change.newPassengerSessionUUID,
      change.oldPassengerSessionUUID,
    ),
  BrixDriverSignOutFromVehicle: ({ sessionUUID, driverId, dutyStatusChanges, timeMs }) => [
    ...vehicleSessions(sessionUUID),
    ...[driverId, ...(dutyStatusChanges ?? []).map((change) => change.driverId)].map((id) => hours(id, timeMs)),
  ],

  BrixDriverSyncTrailerSelections: ({ driver, passengers, signOutSessionUuids }) =>
    [
      ...[...(driver ? [driver] : []), ...(passengers ?? [])].flatMap(({ trailerSessions }) =>
        trailerSessions.map(({ sessionUuid }) => sessionUuid),
      ),
      ...(signOutSessionUuids ?? []),
    ].map((uuid) => ({ record: `trailer session ${uuid}` })),
  BrixDriverCreateTrailer: ({ orgId, trailerName }) => only('trailer', orgId, trailerName),
  BrixDriverSubmitDvirsByDriver: ({ dvirs }) =>
    dvirs.flatMap(({ authorDriverId, createdAtMs }) => only('inspection', authorDriverId, createdAtMs)),
  BrixDriverCreateDriverDocument: ownDocument,
  BrixDriverUpdateDriverDocument: ownDocument,
  BrixDriverCreateDispatchManualEvent: ({ dispatchRouteId }) => only('route', dispatchRouteId),
  BrixDriverViewedCarrierAssignment: assignment,
  BrixDriverAcceptedCarrierAssignment: assignment,
  BrixDriverRejectedCarrierAssignment: assignment,
  BrixDriverEuHosSetStatus: ({ driverId, setAtMs: startMs }) => [
    { record: `EU hours of ${driverId}`, startMs, endMs: startMs },
  ],
  BrixDriverUpdateDriverReadReceipt: ({ driverMessageChannelDriverId }) =>
    only('read receipt', driverMessageChannelDriverId),
  UpdateDriverBooleanSetting: setting,
  UpdateDriverStringSetting: setting,
  BrixDriverUpdateTripPurposeAssignment: ({ deviceId, endMs }) => only('trip', deviceId, endMs),
  BrixDriverViewedUpdateNotifications: () => [],
  BrixDriverUpdateVehicleName: ({ vehicleId }) => only('name of', vehicleId),
  ChangeDeviceName: ({ deviceId }) => only('name of', deviceId),
  BrixInternalDemoUpdateGatewayName: ({ deviceId }) => only('name of', deviceId),

  BrixFleetUpdateMessageChannelOrgLastRead: ({ driverId }) => only('last read', driverId),
  BrixFleetUpdateUserPreferences: ({ orgId, key }) => only('preference', orgId, key),
  BrixFleetSafetyEventReviewAddComment: (comment) => safetyEvent(comment, 'comment', comment.content),
  BrixFleetSafetyEventReviewTagSafetyManagers: (tags) => safetyEvent(tags, 'tags', tags.customMessage),
  BrixFleetUpdateBehaviorLabel: (label) => safetyEvent(label, 'label', label.labelType),
  BrixFleetUpdateCoachingState: (decision) => safetyEvent(decision, 'coaching'),
  BrixManualEntryCreateAssetManualEntrySubmission: ({ assetUuid, timeMs }) => [
    { record: `readings of ${assetUuid}`, startMs: timeMs, endMs: timeMs },
  ],

  BrixGlobalCreateDeviceInfoEntry: () => [],
  BrixGlobalInteractionLatencyReportingReportHistograms: () => [],
  BrixGlobalCompleteMobileAppCommand: ({ commandId }) => only('command', commandId),
  BrixGlobalRegisterPushToken: pushRegistration,
  BrixGlobalUnregisterPushToken: pushRegistration,
};

/** Each action names the start of its day, and a certification those of several. */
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

const answers = new WeakMap<AnyPendingAction['mutation'], readonly Touched[] | undefined>();

/** Undefined: anything. So it is with what an older version has queued in another form. */
function findTouched({ mutation }: AnyPendingAction): readonly Touched[] | undefined {
  if (!answers.has(mutation)) {
    const describe = Object.hasOwn(touchedBy, mutation.mutation)
      ? (touchedBy[mutation.mutation as MutationName] as ((variables: unknown) => readonly Touched[]) | undefined)
      : undefined;
    try {
      answers.set(mutation, describe?.(mutation.variables));
    } catch {
      answers.set(mutation, undefined);
    }
  }
  return answers.get(mutation);
}

/** Only tells the backend something: no download will ever hold it. */
export function changesNothing(change: AnyPendingAction): boolean {
  return findTouched(change)?.length === 0;
}

/** Also what a co-driver has made for him: a change of seats, of the truck, of the papers of both. */
export function concernsDriver(change: AnyPendingAction, driverId: number): boolean {
  const { driverId: ofDriver, newDriverId, oldDriverId } = change.mutation.variables;
  return (
    [change.cookieMetadata.principal.driverId, ofDriver, newDriverId, oldDriverId].includes(driverId) ||
    (findTouched(change) ?? []).some(({ record }) => record === hours(driverId, 0).record)
  );
}

/** Whether the second one may not arrive before the first. Nobody waits for another person. */
export function mustFollow(first: AnyPendingAction, second: AnyPendingAction): boolean {
  const { driverId, userId, isVisit } = first.cookieMetadata.principal;
  const other = second.cookieMetadata.principal;
  if (driverId !== other.driverId || userId !== other.userId || isVisit !== other.isVisit) return false;
  const touchedByFirst = findTouched(first);
  const touchedBySecond = findTouched(second);
  if (!touchedByFirst || !touchedBySecond) return true;
  return touchedByFirst.some((one) => touchedBySecond.some((another) => overlap(one, another)));
}

function overlap(one: Touched, other: Touched): boolean {
  const { startMs = Number.NEGATIVE_INFINITY, endMs = Number.POSITIVE_INFINITY } = one;
  const { startMs: otherStartMs = Number.NEGATIVE_INFINITY, endMs: otherEndMs = Number.POSITIVE_INFINITY } = other;
  const isSamePart = one.part === undefined || other.part === undefined || one.part === other.part;
  return one.record === other.record && isSamePart && startMs <= otherEndMs && otherStartMs <= endMs;
}

/**
 * They say that something is settled. Where the backend doesn't accept that, the screens show again what it says. All else
 * that a person has entered stays on the phone as he made it.
 */
const settling: ReadonlySet<string> = new Set<MutationName>([
  'BrixDriverBatchCertifyHosCharts',
  'BrixDriverBulkAcceptRejectCarrierEdits',
  'BrixDriverAcceptRejectPendingCycleChange',
  'BrixDriverAcceptedCarrierAssignment',
  'BrixDriverRejectedCarrierAssignment',
  'BrixFleetUpdateCoachingState',
  'BrixFleetUpdateBehaviorLabel',
  'UpdateDriverBooleanSetting',
  'UpdateDriverStringSetting',
]);

export function isSettling({ mutation }: AnyPendingAction): boolean {
  const { actionsString } = mutation.variables;
  const certifies = typeof actionsString === 'string' && actionsString.includes('SYNCED_SUBMIT_CHARTS');
  return settling.has(mutation.mutation) || certifies;
}
