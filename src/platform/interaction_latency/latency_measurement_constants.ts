/** What starts and ends each measured interaction. */
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { GlobalAutomaticallyMeasuredInteractionLatencyStateMachineMeasurementKey } from '#platform/interaction_latency/interaction_latency_key_constants.ts';
import type {
  InteractionLatencyMeasurement,
  LatencyStartTrigger,
  MeasuredInteraction,
} from '#platform/interaction_latency/latency_measurement_types.ts';
import {
  makeGlobalInteractionLatencyStateMachineActionTypeFinishTrigger,
  makeGlobalInteractionLatencyStateMachineActionTypeStartTrigger,
  makeGlobalInteractionLatencyStateMachineFieldChangeStartTrigger,
  makeGlobalInteractionLatencyStateMachineInteractableFinishTrigger,
  makeGlobalInteractionLatencyStateMachineLagginessFinishTrigger,
  makeGlobalInteractionLatencyStateMachineNavigateStartTrigger,
} from '#platform/interaction_latency/latency_triggers.ts';

const NAVIGATION_TIMEOUT_MS = 20 * MILLISECONDS_IN_SECOND;
const INTERACTION_TIMEOUT_MS = 20 * MILLISECONDS_IN_SECOND;
/**
 * Three times the limit of the other interactions: a sign-out of 40 seconds still counts.
 */
const SIGN_IN_AND_OUT_TIMEOUT_MS = MILLISECONDS_IN_MINUTE;

const onAction = (acType: string) => makeGlobalInteractionLatencyStateMachineActionTypeStartTrigger({ acType });

/**
 * Without a second argument, navigating to the path starts the measurement. With one, that trigger
 * replaces the navigation, as for the daily logs, which start at their own action. In both cases
 * the path is also the id that ends it, so the page has to tell that it is usable under exactly
 * this path pattern.
 */
function navigation(
  path: string,
  startTrigger = makeGlobalInteractionLatencyStateMachineNavigateStartTrigger(path),
): InteractionLatencyMeasurement {
  // The time-out must follow the spread, or the one from `untilUsable` would win. The two are
  // equal now, so a wrong order would show only once they differ.
  return { ...untilUsable(startTrigger, path), timeoutMs: NAVIGATION_TIMEOUT_MS };
}

/**
 * The id is a path pattern for a whole page, or the measurement's own key for a part of one, as
 * with the duty status button on the log edit page.
 */
function untilUsable(startTrigger: LatencyStartTrigger, id: string): InteractionLatencyMeasurement {
  const finishTrigger = makeGlobalInteractionLatencyStateMachineInteractableFinishTrigger(id);
  return { startTrigger, finishTrigger, timeoutMs: INTERACTION_TIMEOUT_MS };
}

/**
 * The key serves as the id under which the captured lagginess comes back. It has to repeat the key
 * of the entry in the table: the types accept any measured interaction here, so a copied entry
 * with the old key would compile and end the wrong measurement.
 */
function lagAfter(actionType: string, key: MeasuredInteraction): InteractionLatencyMeasurement {
  const finishTrigger = makeGlobalInteractionLatencyStateMachineLagginessFinishTrigger(key);
  return { startTrigger: onAction(actionType), finishTrigger, timeoutMs: INTERACTION_TIMEOUT_MS };
}

/**
 * Both ends are action types, so no screen has to tell that it is usable.
 */
function flow(startType: string, finishType: string): InteractionLatencyMeasurement {
  const finishTrigger = makeGlobalInteractionLatencyStateMachineActionTypeFinishTrigger({ acType: finishType });
  return { startTrigger: onAction(startType), finishTrigger, timeoutMs: SIGN_IN_AND_OUT_TIMEOUT_MS };
}

/**
 * Built while the module loads, so the `const` values that the helpers read must stand above it.
 * For example, 'DRIVER_SET_PENDING_VEHICLE' starts `driverSelectVehicle`, and the vehicle
 * confirmation page ends it once usable, within 20 seconds.
 */
export const globalInteractionLatencyStateMachineMeasurements: Readonly<
  Record<MeasuredInteraction, InteractionLatencyMeasurement>
> = {
  driverChangeSteeringWheelDriver: lagAfter(
    'DRIVER_CHANGE_STEERING_WHEEL_DRIVER_ID',
    'driverChangeSteeringWheelDriver',
  ),
  driverChangeViewingDriver: lagAfter('DRIVER_CHANGE_VIEWING_DRIVER_ID', 'driverChangeViewingDriver'),
  driverConfirmVehicle: lagAfter('DRIVER_SIGN_DRIVER_AND_PASSENGERS_INTO_VEHICLE', 'driverConfirmVehicle'),
  driverHosCertifyCharts: untilUsable(onAction('DRIVER_HOS_ON_PRESS_CERTIFY_CHARTS'), KorvaneDriverPaths.home),
  driverNavigateToDocuments: navigation(KorvaneDriverPaths.documents),
  driverNavigateToDriverHosLogEdit: navigation(
    KorvaneDriverPaths.hosDailyLogEdit,
    onAction('DRIVER_HOS_EDIT_BEGIN_EXISTING'),
  ),
  driverNavigateToDutyStatusPickerPage: navigation(KorvaneDriverPaths.hosDutyStatusChange),
  driverNavigateToHosDailyLogs: navigation(
    KorvaneDriverPaths.hosDailyLog,
    onAction('DRIVER_NAV_TO_HOS_DAILY_LOG_PAGE_DATE'),
  ),
  driverNavigateToHosDotInspection: navigation(KorvaneDriverPaths.hosDotInspection),
  driverNavigateToHosHome: navigation(KorvaneDriverPaths.hosHome),
  driverNavigateToMessages: navigation(KorvaneDriverPaths.messages),
  driverSelectDutyStatusButtonOnDutyStatusChangePage: lagAfter(
    'DRIVER_HOS_DUTY_STATUS_CHANGE_COMPONENT_SET_SELECTED_DUTY_STATUS',
    'driverSelectDutyStatusButtonOnDutyStatusChangePage',
  ),
  driverSelectDutyStatusButtonOnLogEditPage: untilUsable(
    makeGlobalInteractionLatencyStateMachineFieldChangeStartTrigger('driverHosGraphEdit.dutyStatusId'),
    'driverSelectDutyStatusButtonOnLogEditPage',
  ),
  driverSelectVehicle: untilUsable(onAction('DRIVER_SET_PENDING_VEHICLE'), KorvaneDriverPaths.vehicleConfirm),
  driverSignIn: flow('DRIVER_START_SIGNIN_FLOW', 'DRIVER_FINISH_SIGNIN_FLOW'),
  driverSignOut: flow('DRIVER_START_SIGNOUT_FLOW', 'DRIVER_FINISH_SIGNOUT_FLOW'),
};

/**
 * The values are sets because several measurements may share a trigger.
 */
export type MeasurementIndex = ReadonlyMap<string, ReadonlySet<MeasuredInteraction>>;

/**
 * Inverts the table for one kind of trigger. `valuesOf` returns an empty list for triggers of
 * another kind, so these leave no entry: in the index of starting action types,
 * 'DRIVER_START_SIGNOUT_FLOW' leads to `driverSignOut`, while `driverNavigateToMessages` does not
 * appear.
 */
function indexBy(valuesOf: (measurement: InteractionLatencyMeasurement) => Iterable<string>): MeasurementIndex {
  const index = new Map<string, Set<MeasuredInteraction>>();
  // Walks the list of names and not the table's own keys, which `Object.keys` would type as plain
  // strings.
  for (const key of Object.values(GlobalAutomaticallyMeasuredInteractionLatencyStateMachineMeasurementKey)) {
    for (const value of valuesOf(globalInteractionLatencyStateMachineMeasurements[key])) {
      // `add` returns the set itself, so one line serves for the first measurement of a value and
      // for later ones.
      index.set(value, (index.get(value) ?? new Set<MeasuredInteraction>()).add(key));
    }
  }
  return index;
}

/** From a trigger's value to the measurements that have it: the reducer sees every action of the app. */
export const globalInteractionLatencyStateMachineIndices = {
  measurementKeysIndexedByActionTypeStartTriggerActionType: indexBy(({ startTrigger: start }) =>
    start.type === 'actionType' ? [start.actionType] : [],
  ),
  measurementKeysIndexedByNavigateStartTriggerCleanDestination: indexBy(({ startTrigger: start }) =>
    start.type === 'navigate' ? [start.cleanDestination] : [],
  ),
  measurementKeysIndexedByFieldChangeStartTriggerFormKey: indexBy(({ startTrigger: start }) =>
    start.type === 'fieldChange' ? [start.formKey] : [],
  ),
  measurementKeysIndexedByActionTypeFinishTriggerActionType: indexBy(({ finishTrigger: finish }) =>
    finish.type === 'actionType' ? finish.actionTypes : [],
  ),
  measurementKeysIndexedByInteractableFinishTriggerInteractableId: indexBy(({ finishTrigger: finish }) =>
    finish.type === 'interactable' ? finish.interactableIds : [],
  ),
  measurementKeysIndexedByLagginessFinishTriggerInteractableId: indexBy(({ finishTrigger: finish }) =>
    finish.type === 'lagginess' ? [finish.interactableId] : [],
  ),
} as const;
