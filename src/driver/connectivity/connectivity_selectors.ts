/*
 * Decides whether the driver sees the connectivity banner, and works out the facts behind it.
 * Queued changes and picture uploads become one answer about pending uploads, which the banner
 * joins with the state of session, internet and engine. A lost session is enough by itself; the
 * other reasons need the feature flag, and a disconnected engine also needs the Canadian ELD
 * feature. The table of queues must name each QueueId, so a new queue doesn't compile until it is
 * settled whether it counts.
 */
import { selectGlobalNetInfoIsInternetReachable } from '#connection/network_state/global_net_info_selectors.ts';
import { selectGlobalPendingActionsQueues } from '#connection/queues/pending_actions_selectors.ts';
import { PendingActionUploaderStateKey } from '#connection/queues/pending_actions_state.ts';
import type { QueueId } from '#connection/queues/queue_constants.ts';
import { LOG_EVERY_N_MUTATION_FAILURES } from '#connection/queues/queue_constants.ts';
import { createSelector } from '#core/store/selectors.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import { selectDriverHasLostSession } from '#driver/auth/ended_session_selectors.ts';
import { selectDriverHasDocumentsMediaUploads } from '#driver/documents/pictures/document_pictures_selectors.ts';
import { selectDriverVgDirectConnectionStatus } from '#driver/gateway_link/driver_vg_direct_connection_selectors.ts';
import { selectDriverHosFeatureCanadaEldEnabled } from '#driver/hos/duty_status/driver_hos_duty_status_features_selectors.ts';
import { selectDriverEngineIsDisconnectedForViewingDriver } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { selectDriverIsEldExempt } from '#driver/hos_state/driver_hos_profile_selectors.ts';
import { selectDriverMediaUploadIsCurrentlyUploading } from '#driver/media_uploads/queue/driver_media_upload_selectors.ts';
import { selectDriverOrgHasHosEnabled } from '#driver/organization/driver_organization_selectors.ts';
import { selectGlobalNowMsWithMinutesPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import {
  selectDriverHasBackgroundUploader,
  selectDriverHasConnectivityBanner,
  selectDriverHasUseDriverMediaUploadQueue,
} from '#frame/feature_flags/driver_features_selectors.ts';

/** Whether a queue holds the driver's own work, which he would lose by leaving too early. */
const countsAsPendingUpload: Readonly<Record<QueueId, boolean>> = {
  test: true,
  driverAuth: true,
  driverCarrierAssignments: true,
  driverDispatchRoutes: true,
  driverDocuments: true,
  driverDvirs: true,
  driverEuHosStatus: true,
  driverHosEld: true,
  driverMessages: true,
  driverSettings: true,
  driverTrailers: true,
  driverTripsList: true,
  driverVehicles: true,
  safetyEventActivity: true,
  safetyEvents: true,
  driverUpdateNotifications: false,
  fleetMessages: false,
  fleetUserPreferences: false,
  globalInteractionLatencyReporting: false,
  globalMobileAppCommands: false,
  manualEntry: false,
  pushTokens: false,
};

/**
 * A queue that has been busy no longer than this is taken for an ordinary upload and isn't
 * reported. For one last inactive at 12:00:10, a clock reading of 12:00:40 is exactly 30 seconds
 * and doesn't count yet, while 12:01:00 is 50 seconds and does. The clock compared with it has
 * only minute precision, so the change doesn't come to the second.
 */
const USUAL_UPLOAD_MS = 30 * MILLISECONDS_IN_SECOND;

/** A change that the backend keeps refusing is not worth waiting for. */
export const selectDriverHasPendingActionQueueUploads = createSelector(
  'selectDriverHasPendingActionQueueUploads',
  selectGlobalPendingActionsQueues,
  selectGlobalNowMsWithMinutesPrecision,
  (queues, nowMs) =>
    Object.entries(queues).some(
      ([queueId, { uploader }]) =>
        ownEntry(countsAsPendingUpload, queueId) &&
        uploader.state !== PendingActionUploaderStateKey.inactive &&
        uploader.onlineFailureCount < LOG_EVERY_N_MUTATION_FAILURES &&
        nowMs - uploader.lastInactiveAtMs > USUAL_UPLOAD_MS,
    ),
);

/**
 * Queued changes count in every case; pictures depend on the flags. With the media queue, a
 * running upload counts only if there is no background uploader: isUploading true and
 * uploadsInBackground true give false unless changes are queued too. Without the media queue,
 * neither of those two is looked at.
 */
export const selectDriverHasPendingUploads = createSelector(
  'selectDriverHasPendingUploads',
  selectDriverHasPendingActionQueueUploads,
  selectDriverHasUseDriverMediaUploadQueue,
  selectDriverHasBackgroundUploader,
  selectDriverMediaUploadIsCurrentlyUploading,
  selectDriverHasDocumentsMediaUploads,
  // Without the queue only documents tell of their pictures: those of inspections never count.
  (hasQueuedChanges, usesQueue, uploadsInBackground, isUploading, hasDocumentPictures) =>
    hasQueuedChanges || (usesQueue ? isUploading && !uploadsInBackground : hasDocumentPictures),
);

/**
 * Only the exact status CONNECTED counts; any other, such as one for a connection still being
 * made, gives false.
 */
export const selectDriverHasVgDirectConnection = createSelector(
  'selectDriverHasVgDirectConnection',
  selectDriverVgDirectConnectionStatus,
  (status) => status === 'CONNECTED',
);

/**
 * Both must hold: the organization has HOS enabled and the driver isn't exempt from the ELD. An
 * organization setting that is undefined counts as not enabled.
 */
export const selectDriverHasHosEnabledAndNotExempt = createSelector(
  'selectDriverHasHosEnabledAndNotExempt',
  selectDriverOrgHasHosEnabled,
  selectDriverIsEldExempt,
  (hasHos, isExempt) => Boolean(hasHos) && !isExempt,
);

/**
 * A driver whose session has ended sees the banner without the feature flag too: all his changes wait until he is back.
 */
export const selectDriverShouldShowConnectivityBanner = createSelector(
  'selectDriverShouldShowConnectivityBanner',
  selectDriverHasLostSession,
  selectGlobalNetInfoIsInternetReachable,
  selectDriverHasConnectivityBanner,
  selectDriverHasPendingUploads,
  selectDriverHosFeatureCanadaEldEnabled,
  selectDriverEngineIsDisconnectedForViewingDriver,
  (hasLostSession, hasInternet, hasBanner, hasPendingUploads, hasCanadaEld, isEngineDisconnected) =>
    hasLostSession ||
    Boolean(hasBanner && (!hasInternet || hasPendingUploads || (hasCanadaEld && isEngineDisconnected))),
);
