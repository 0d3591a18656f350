/** Which actions each app reports, and to whom. The types are texts: their creators would import the whole program. */

import type { MobileAppAppId } from '#core/build/app_identity.ts';
import type { DestinationGroup } from '#platform/analytics/action_destination_types.ts';
import { Destination } from '#platform/analytics/action_destination_types.ts';
import { driverDestinationGroups } from '#platform/analytics/driver_destination_constants.ts';

/**
 * A short alias for the tables below; the full name carries the warning that an event sent offline
 * is lost.
 */
const { bigQuery, mixpanel_DOES_NOT_WORK_OFFLINE: mixpanel } = Destination;

/**
 * The order inside a group's first list is the order of serving: `GLOBAL_NAVIGATE` goes to
 * mixpanel first and then to bigQuery, `FLEET_SAFETY_VIDEO_VIEWED` the other way round. List a
 * type in one group only, because a second listing would replace the first, not add to it.
 */
const fleetGroups: readonly DestinationGroup[] = [
  [
    [mixpanel, bigQuery],
    [
      'GLOBAL_TOGGLE',
      'GLOBAL_NAVIGATE',
      'GLOBAL_CHANGE_SELECTED_ORG_ID',
      'GLOBAL_LIST_COMPLETE_LOADING',
      'GLOBAL_LIST_ABORT_LOADING',
    ],
  ],
  [
    [bigQuery],
    [
      'GLOBAL_LOG_SOMETHING_FOR_TESTING',
      'GLOBAL_LOG_FROM_ERROR_BOUNDARY',
      'FLEET_EDIT_DEVICE_SUBMIT_FORM',
      'FLEET_INSTALLER_ACTIVATE_GATEWAY',
      'FLEET_INSTALLER_EXPERIENCE_ACTIVATION_SUCCESS',
      'FLEET_INSTALLER_ABANDON_RENAME_PAGE',
      'FLEET_INSTALLER_COMPLETE_FLOW',
      'FLEET_INSTALLER_EXIT_FLOW',
      'FLEET_INSTALLER_START_VERIFICATION_CM',
      'FLEET_INSTALLER_START_VERIFICATION_VG',
      'FLEET_INSTALLER_START_INSTALL_TIMEOUT',
      'FLEET_INSTALLER_SELECT_WRONG_CABLE',
      'FLEET_INSTALLER_CONFIRM_CABLE',
      'FLEET_INSTALLER_EXPERIENCE_VIN_CONTINUE',
      'FLEET_INSTALLER_TAKE_PHOTO_ERROR',
      'FLEET_INSTALLER_CAPTURE_STILL_IMAGE',
      'FLEET_INSTALLER_LOG_VERIFICATION',
      'FLEET_INSTALLER_SUBMIT_FEEDBACK',
      'FLEET_INSTALLER_ABANDON_DETAILS_PAGE',
      'FLEET_INSTALLER_DONE_CALIBRATING',
      'FLEET_INSTALLER_UPDATE_VEHICLE_DETAILS',
      'GLOBAL_PERSISTENCE_VERSION_CHANGE',
      'GLOBAL_PERSISTENCE_DANGEROUSLY_CLEAR_STORAGE',
      'GLOBAL_REPORT_PERF_MEASUREMENT',
    ],
  ],
  [
    [bigQuery, mixpanel],
    ['FLEET_SAFETY_VIDEO_COMPLETE_LOADING', 'FLEET_SAFETY_VIDEO_REQUEST_SUBMITTED', 'FLEET_SAFETY_VIDEO_VIEWED'],
  ],
  [
    [mixpanel],
    ['FLEET_MAP_CENTER_BUTTON', 'FLEET_SELECT_FILTER', 'FLEET_SIGN_OUT', 'GLOBAL_SIGNED_OUT', 'GLOBAL_INIT'],
  ],
];

/**
 * `GLOBAL_NAVIGATE` is listed again because the apps share no table: an action missing here isn't
 * reported by this app, even if another table has it.
 */
const workforceVideoGroups: readonly DestinationGroup[] = [
  [
    [bigQuery, mixpanel],
    [
      'GLOBAL_NAVIGATE',
      'WORKFORCE_VIDEO_SET_STREAM_TIME',
      'WORKFORCE_VIDEO_SET_ACTIVE_TIME_RANGE',
      'WORKFORCE_VIDEO_TRIGGERED_DEEP_LINK',
    ],
  ],
  [
    [bigQuery],
    [
      'WORKFORCE_VIDEO_TRACE_STREAM_VIDEO_LOAD',
      'WORKFORCE_VIDEO_TRACE_STREAM_VIDEO_ERROR',
      'WORKFORCE_VIDEO_TRACE_VIEWS_RENDER',
      'WORKFORCE_VIDEO_TRACE_ACTIVITIES_RENDER',
    ],
  ],
];

type DestinationsByType = ReadonlyMap<string, ReadonlySet<Destination>>;

function byType(groups: readonly DestinationGroup[]): DestinationsByType {
  // Each type gets a `Set` of its own. A `Set` keeps insertion order, so the destinations stay in
  // the group's order.
  return new Map(
    groups.flatMap(([destinations, types]) => types.map((type) => [type, new Set(destinations)] as const)),
  );
}

/**
 * The `Record` type demands an entry for each app id, so an app that reports nothing still needs
 * an empty map. The freeze covers this outer object; the maps are read-only by type alone.
 */
export const actionDestinations: Readonly<Record<MobileAppAppId, DestinationsByType>> = Object.freeze({
  admin: byType(fleetGroups),
  workforceVideo: byType(workforceVideoGroups),
  driver: byType(driverDestinationGroups),
  igDiscovery: byType([]),
  vision: byType([]),
  manualEntry: byType([]),
  designSystem: byType([]),
});
