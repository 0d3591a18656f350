import type { BlockingAlert } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import {
  driverEnqueueDispatchRouteManualStartBlockingAlert,
  driverEnqueueDispatchRouteStopArrivalBlockingAlert,
  driverEnqueueDriverConfigurationBlockingAlert,
  driverEnqueueDriverCycleChangeBlockingAlert,
  driverEnqueueDriverOperatingZoneChangeBlockingAlert,
  fleetEnqueueVideoDownloadBlockingAlert,
  globalEnqueueBannerBlockingAlert,
  globalEnqueueBaseBlockingAlert,
  globalEnqueueBigButtonBlockingAlert,
  globalEnqueueOrgSwitcherBlockingAlert,
  globalEnqueueRatingBlockingAlert,
  globalEnqueueUpdateNotificationBlockingAlert,
} from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { GlobalBlockingAlertManagerState } from '#alerts/blocking_alerts/blocking_alerts_state.ts';
import { fleetRatingContent } from '#alerts/feedback/fleet_rating_content.ts';

/** Sample alerts for the gallery and the devtools, as the enqueue actions make them. */

const happenedAtMs = Date.UTC(2024, 5, 10, 9, 30);
const noop = () => {};

export const mockBlockingBaseAlert: BlockingAlert = globalEnqueueBaseBlockingAlert({
  title: 'Document saved',
  subtitle: 'It will be sent as soon as there is a connection.',
  primaryButtonText: { id: 'reusable-interjection-okAllCaps' },
}).payload;

const mockBlockingBaseConfirmationAlert: BlockingAlert = globalEnqueueBaseBlockingAlert({
  title: 'Delete this document?',
  primaryButtonText: 'Delete',
  cancelButtonText: { id: 'reusable-verb-cancel' },
}).payload;

export const mockBlockingBigButtonAlert: BlockingAlert = globalEnqueueBigButtonBlockingAlert({
  title: { id: 'vehicleStopped-label-vehicleStopped' },
  subtitle: 'Are you still driving?',
  iconProps: { name: 'info', size: 'xl', color: '#0D6EDE' },
  countdownMs: 60_000,
  buttons: [
    { label: 'Keep driving', color: 'HOS-driving' },
    { label: 'Go on duty', color: 'HOS-onDuty' },
  ],
}).payload;

export const mockBlockingRatingAlert: BlockingAlert = globalEnqueueRatingBlockingAlert(fleetRatingContent).payload;

export const mockBannerAlert: BlockingAlert = globalEnqueueBannerBlockingAlert({
  title: 'Logs transferred',
  subtitle: 'The inspector has received your logs.',
}).payload;

export const mockOrgSwitcherAlert: BlockingAlert = globalEnqueueOrgSwitcherBlockingAlert({}).payload;

export const mockBlockingVideoDownloadAlert: BlockingAlert = fleetEnqueueVideoDownloadBlockingAlert({
  dashcamVideoUrls: { forwardVideoUrl: 'https://videos.example/forward.mp4' },
  dashcamStillUrls: { forwardStillUrl: 'https://videos.example/forward.jpg' },
  multicamStreams: [{ cameraId: 3, cameraName: 'Left side', videoUrl: 'https://videos.example/left.mp4' }],
  hasForwardCollisionWarningOverlaidVideos: false,
  hasAttachAudioToFrontFacing: false,
  hasDistractedDrivingDetectionOverlaidVideos: false,
  hasPiiForwardBlurring: false,
  hasPiiInwardBlurring: false,
  hasShowUnblurredAssets: false,
  hasUnblurredVideoDownloadOption: false,
  viewerCanUnblurredVideoDownloadRead: false,
}).payload;

export const mockBlockingUpdateNotificationAlert: BlockingAlert = globalEnqueueUpdateNotificationBlockingAlert({
  description: 'updateNotification-updatedApp-title',
}).payload;

export const mockBlockingCycleChangeAlert: BlockingAlert = driverEnqueueDriverCycleChangeBlockingAlert({
  driverId: 1,
  oldCycleNum: 1,
  newCycleNum: 2,
  cycleUpdatedByAdmin: true,
  serverCreatedAtMs: happenedAtMs,
}).payload;

export const mockBlockingOperatingZoneChangeAlert: BlockingAlert = driverEnqueueDriverOperatingZoneChangeBlockingAlert({
  driverId: 1,
  operatingZoneChangedAtMs: happenedAtMs,
  oldCycleNum: 1,
  newCycleNum: 2,
  boundingState: 'CS',
}).payload;

export const mockBlockingDispatchRouteManualStartAlert: BlockingAlert =
  driverEnqueueDispatchRouteManualStartBlockingAlert({
    title: 'Start this route?',
    subtitle: 'Another route is under way.',
    subtitles: [{ subtitle: 'Morning deliveries' }],
    buttons: [{ label: 'Start' }],
  }).payload;

export const mockBlockingDriverConfigurationAlert: BlockingAlert = driverEnqueueDriverConfigurationBlockingAlert({
  isEldExempt: false,
  ymEnabled: true,
  pcEnabled: true,
  primaryButtonOnPress: noop,
}).payload;

export const mockBlockingDispatchRouteStopArrivalAlert: BlockingAlert =
  driverEnqueueDispatchRouteStopArrivalBlockingAlert({
    header: 'routeStopArrival-header-detected',
    stopName: 'Warehouse 4',
    arrivalTime: '9:30 AM',
    primaryButtonText: 'reusable-interjection-okAllCaps',
    primaryButtonOnPress: noop,
  }).payload;

export const mockGlobalBlockingAlertManagerState: GlobalBlockingAlertManagerState = {
  alertsQueue: [mockBlockingBaseAlert, mockBlockingBaseConfirmationAlert, mockBlockingRatingAlert],
};
