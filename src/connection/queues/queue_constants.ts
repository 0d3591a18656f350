import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import type { QueryName } from '#documents/operations.ts';

/**
 * The queues of changes. Each sends one change after the other, independently of the rest. Whatever visits all queues
 * does so in this order.
 *
 * Each has the live queries that bring back what it changes. A change that has arrived counts as missing in each of
 * them until an answer has come that was asked for later. Empty: nothing of the queue is ever downloaded.
 */
export const downloadsOfQueues = {
  test: ['BrixInternalDemoGatewayName'],
  driverAuth: ['CurrentDriverApp'],
  driverCarrierAssignments: ['BrixDriverCarrierAssignments'],
  driverDispatchRoutes: ['BrixDriverDispatchRoutes'],
  driverDocuments: ['BrixDriverDriverDocuments'],
  driverDvirs: ['BrixDriverTrailerDvirList', 'DriverDvirList'],
  driverEuHosStatus: ['BrixDriverEuHosCurrentStatus'],
  driverHosEld: ['BrixDriverHosEld'],
  driverMessages: ['BrixDriverDriverMessages'],
  driverSettings: ['DriverSettings'],
  driverTrailers: ['BrixDriverTrailers'],
  driverTripsList: ['BrixDriverTrips'],
  driverUpdateNotifications: [],
  driverVehicles: ['BrixDriverVehicleList'],
  fleetMessages: ['BrixFleetMessageChannel'],
  fleetUserPreferences: ['BrixFleetUserPreferences'],
  globalInteractionLatencyReporting: [],
  globalMobileAppCommands: ['BrixGlobalMobileAppCommands'],
  manualEntry: ['BrixManualEntry'],
  pushTokens: [],
  safetyEventActivity: ['BrixFleetSafetyEventReviewActivity'],
  safetyEvents: [
    'BrixFleetSafetyNeedsReviewIncomingEvents',
    'BrixFleetSafetyInvestigatedIncomingEvents',
    'BrixFleetSafetyNeedsReviewActiveViewEvents',
    'BrixFleetSafetyInvestigatedActiveViewEvents',
    'BrixFleetSafetyEventReview',
  ],
} as const satisfies Readonly<Record<string, readonly QueryName[]>>;

export type QueueId = keyof typeof downloadsOfQueues;
export const queueIds: readonly string[] = Object.keys(downloadsOfQueues);
export const QueueId = Object.fromEntries(queueIds.map((id) => [id, id])) as { readonly [Id in QueueId]: Id };

/** The live queries with which one may ask for the unconfirmed changes of this queue. */
export type DownloadOf<Id extends QueueId> = (typeof downloadsOfQueues)[Id][number];

/** The queues whose changes each send a form that somebody has filled in. The disk holds a draft of it until then. */
export const queuesOfDrafts: readonly string[] = [
  QueueId.driverDocuments,
  QueueId.driverDvirs,
  QueueId.driverTripsList,
  QueueId.manualEntry,
];

export const MIN_MS_BETWEEN_UPLOAD_RETRIES = MILLISECONDS_IN_SECOND;
export const MAX_MS_BETWEEN_UPLOAD_RETRIES = MILLISECONDS_IN_MINUTE;
/** A change that got no answer for this long is sent again. */
export const UPLOAD_ATTEMPT_TTL = 2 * MILLISECONDS_IN_MINUTE;
/** After this many refusals by the backend itself, a change lets the others go first. */
export const REFUSALS_UNTIL_OTHERS_PASS = 10;
/**
 * After this many failures while the phone had a connection, the driver isn't told any more that an upload is pending.
 */
export const LOG_EVERY_N_MUTATION_FAILURES = 5;

/** 1, 2, 4, 8, 16 and 32 seconds, then a minute each time. */
export function msBetweenRetries(failedAttemptCount: number): number {
  return Math.min(2 ** (failedAttemptCount - 1) * MIN_MS_BETWEEN_UPLOAD_RETRIES, MAX_MS_BETWEEN_UPLOAD_RETRIES);
}
