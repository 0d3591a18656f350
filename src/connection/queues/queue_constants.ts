import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';

/**
 * The queues of changes. Each sends one change after the other, independently of the rest. Whatever visits all queues
 * does so in this order.
 */
export const QueueId = {
  test: 'test',
  driverAuth: 'driverAuth',
  driverCarrierAssignments: 'driverCarrierAssignments',
  driverDispatchRoutes: 'driverDispatchRoutes',
  driverDocuments: 'driverDocuments',
  driverDvirs: 'driverDvirs',
  driverEuHosStatus: 'driverEuHosStatus',
  driverHosEld: 'driverHosEld',
  driverMessages: 'driverMessages',
  driverSettings: 'driverSettings',
  driverTrailers: 'driverTrailers',
  driverTripsList: 'driverTripsList',
  driverUpdateNotifications: 'driverUpdateNotifications',
  driverVehicles: 'driverVehicles',
  fleetMessages: 'fleetMessages',
  fleetUserPreferences: 'fleetUserPreferences',
  globalInteractionLatencyReporting: 'globalInteractionLatencyReporting',
  globalMobileAppCommands: 'globalMobileAppCommands',
  manualEntry: 'manualEntry',
  pushTokens: 'pushTokens',
  safetyEventActivity: 'safetyEventActivity',
  safetyEvents: 'safetyEvents',
} as const;
export type QueueId = (typeof QueueId)[keyof typeof QueueId];

export const queueIds: readonly string[] = Object.values(QueueId);

/** What the phone tells by itself: nobody would know what it is about. */
export const queuesOfThePhone: readonly string[] = [
  QueueId.driverAuth,
  QueueId.driverMessages,
  QueueId.driverUpdateNotifications,
  QueueId.fleetMessages,
  QueueId.globalInteractionLatencyReporting,
  QueueId.globalMobileAppCommands,
  QueueId.pushTokens,
];

/** Each of their changes ends what somebody has filled in, of which the disk holds a draft until then. */
export const queuesOfDrafts: readonly string[] = [
  QueueId.driverDocuments,
  QueueId.driverDvirs,
  QueueId.driverTripsList,
  QueueId.manualEntry,
];

export const MIN_MS_BETWEEN_UPLOAD_RETRIES = MILLISECONDS_IN_SECOND;
export const MAX_MS_BETWEEN_UPLOAD_RETRIES = MILLISECONDS_IN_MINUTE;
/** A change that got no answer for so long is sent again. */
export const UPLOAD_ATTEMPT_TTL = 2 * MILLISECONDS_IN_MINUTE;
/** So many refusals in a row, by the backend itself, and the others go first. */
export const REFUSALS_UNTIL_OTHERS_PASS = 10;
/** So many failures while the phone had a connection are worth telling the driver. */
export const LOG_EVERY_N_MUTATION_FAILURES = 5;

/** 1, 2, 4, 8, 16 and 32 seconds, then a minute each time. */
export function msBetweenRetries(failedAttemptCount: number): number {
  return Math.min(2 ** (failedAttemptCount - 1) * MIN_MS_BETWEEN_UPLOAD_RETRIES, MAX_MS_BETWEEN_UPLOAD_RETRIES);
}
