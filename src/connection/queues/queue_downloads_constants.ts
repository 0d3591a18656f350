import type { QueueId } from '#connection/queues/queue_constants.ts';
import type { QueryName } from '#documents/operations.ts';

/**
 * The live queries that bring back what a queue changes. A change that has arrived counts as missing in each of them until
 * an answer has come that was asked for later. Empty: nothing of it is ever downloaded.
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
} as const satisfies Readonly<Record<QueueId, readonly QueryName[]>>;

/** The live queries with which one may ask for the unconfirmed changes of this queue. */
export type DownloadOf<Id extends QueueId> = (typeof downloadsOfQueues)[Id][number];
