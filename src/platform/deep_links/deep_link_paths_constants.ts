/** The pages of the office's web application that an app opens in their place. */
import type { AlertConditionName } from '#platform/deep_links/deep_link_type_constants.ts';
import {
  AlertConditionsNameMap,
  SafetyEventDeepLinkType,
  VideoRetrievalDeepLinkType,
} from '#platform/deep_links/deep_link_type_constants.ts';

/**
 * The address for this type names only the organisation and the stream; the older type's address
 * names the device and the camera device too.
 */
export const WorkforceVideoDeepLinkType_Stream = 'WorkforceVideoDeepLinkType_Stream';
export const WorkforceVideoDeepLinkType_OldStream = 'WorkforceVideoDeepLinkType_OldStream';

/** The query key under which a link says what it is about. */
export const DEEP_LINK_URL_SEARCH_PARAM_KEY = 'dl';
/**
 * Given as urlMatch in place of path data when a link is read with defaults and its path doesn't
 * fit.
 */
export const URL_MATCH_FAILED_STRING = 'urlmatchFailed';

/** The alerts whose link leads to a vehicle. */
export const vehicleAlertLinkTypes: readonly AlertConditionName[] = [
  'AlertConditionType_BatteryVoltageBelow',
  'AlertConditionType_DeviceHasVehicleFault',
  'AlertConditionType_DeviceLocationInsideGeofence',
  'AlertConditionType_DeviceLocationOutsideGeofence',
  'AlertConditionType_DeviceMovement',
  'AlertConditionType_DeviceMovementStartStop',
  'AlertConditionType_DeviceMovementStop',
  'AlertConditionType_DeviceSpeedAbove',
  'AlertConditionType_DeviceSpeedAboveSpeedLimit',
  'AlertConditionType_DeviceUnplugged',
  'AlertConditionType_DigioActivated',
  'AlertConditionType_DispatchRouteETAThreshold',
  'AlertConditionType_EngineIdle',
  'AlertConditionType_ReeferHasNewAlarm',
  'AlertConditionType_SafeDvirWithDefects',
  'AlertConditionType_UnassignedDriving',
  'AlertConditionType_UnsafeDvir',
  'AlertConditionType_VehicleFuelLevelBelow',
  'AlertConditionType_VehicleFuelLevelDecrease',
  'AlertConditionType_WidgetBatteryVoltageLow',
];

/**
 * Each parameter takes digits only, and the doubled backslash puts a single one into the pattern.
 * For example, /o/1/alerts/incidents/v2/5/1/77/1000 gives alertId "5", objectId "77" and startedAt
 * "1000", as text and not as numbers.
 */
const incidentPath =
  '/o/:orgId(\\d+)/alerts/incidents/v2/:alertId(\\d+)/:objectType(\\d+)/:objectId(\\d+)/:startedAt(\\d+)';

/**
 * Looked up by the type that a link names, after which the link's path has to match the pattern
 * found here. A type without an entry therefore yields no path data. The vehicle alerts share one
 * pattern, and the harsh event is added to it by hand because it isn't in their list. The safety
 * event's path holds only the organisation; its group and event have to come from the link's "dl"
 * value.
 */
export const deepLinkTypeToPath: Readonly<Record<string, string>> = {
  ...Object.fromEntries(vehicleAlertLinkTypes.map((type) => [type, incidentPath])),
  [AlertConditionsNameMap.AlertConditionType_HarshEvent]: incidentPath,
  [VideoRetrievalDeepLinkType]: '/o/:orgId(\\d+)/fleet/reports/dashcam/:deviceId(\\d+)/trip/:startMs(\\d+)',
  [SafetyEventDeepLinkType]: '/o/:orgId(\\d+)/fleet/safety/event_review',
  [WorkforceVideoDeepLinkType_OldStream]:
    '/o/:orgId(\\d+)/workforce/device/:deviceId(\\d+)/stream/:cameraDeviceId(\\d+)/:streamId(\\d+)',
  [WorkforceVideoDeepLinkType_Stream]: '/o/:orgId(\\d+)/workforce/streams/:streamId(\\d+)',
};
