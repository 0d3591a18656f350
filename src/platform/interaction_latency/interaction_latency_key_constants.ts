/**
 * Turns two lists of names into objects whose keys equal their values, and derives a union type
 * from each. The `const` type parameter keeps the literals: `namesOf(['driverSignIn'])` is typed
 * as `{ driverSignIn: 'driverSignIn' }` and not as a record of strings. The first object is also
 * used at run time, to build the trigger indices and to pick the metrics that are reported.
 */
function namesOf<const Name extends string>(names: readonly Name[]): { readonly [N in Name]: N } {
  // `Object.fromEntries` forgets which keys it was given, so the cast restores them. It holds
  // because each pair repeats one name.
  return Object.fromEntries(names.map((name) => [name, name])) as { readonly [N in Name]: N };
}

/** Interactions that are measured from an action to the screen that it leads to. Only these are reported. */
export const GlobalAutomaticallyMeasuredInteractionLatencyStateMachineMeasurementKey = namesOf([
  'driverChangeSteeringWheelDriver',
  'driverChangeViewingDriver',
  'driverConfirmVehicle',
  'driverHosCertifyCharts',
  'driverNavigateToDocuments',
  'driverNavigateToDriverHosLogEdit',
  'driverNavigateToDutyStatusPickerPage',
  'driverNavigateToHosDailyLogs',
  'driverNavigateToHosDotInspection',
  'driverNavigateToHosHome',
  'driverNavigateToMessages',
  'driverSelectDutyStatusButtonOnDutyStatusChangePage',
  'driverSelectDutyStatusButtonOnLogEditPage',
  'driverSelectVehicle',
  'driverSignIn',
  'driverSignOut',
]);
/**
 * The table of measurements is a `Record` over this union, so a name added to the list does not
 * compile until it has a start, a finish and a time-out there.
 */
export type GlobalAutomaticallyMeasuredInteractionLatencyStateMachineMeasurementKey =
  keyof typeof GlobalAutomaticallyMeasuredInteractionLatencyStateMachineMeasurementKey;

/** The tasks of a driver's sign-in and sign-out, which measure themselves. */
export const GlobalManuallyMeasuredInteractionLatencyStateMachineMeasurementKey = namesOf([
  'DRIVER_START_SIGNIN_FLOW',
  'DRIVER_FINISH_SIGNIN_FLOW',
  'DRIVER_CANCEL_SIGNIN_FLOW',
  'DRIVER_GET_CSRF_TOKEN',
  'DRIVER_AUTH',
  'DRIVER_GET_GRAPHQL_TOKEN',
  'DRIVER_CONFIGURE_PUSH_NOTIFICATIONS',
  'DRIVER_WAIT_FOR_HOME_PAGE_QUERIES',
  'DRIVER_LOAD_AND_SET_CURRENT_SHIPPING_IDS',
  'DRIVER_GET_UPDATE_NOTIFICATIONS',
  'DRIVER_WAIT_FOR_APP_TO_LOAD',
  'DRIVER_PASSENGER_START_SIGNIN_FLOW',
  'DRIVER_PASSENGER_CANCEL_SIGNIN_FLOW',
  'DRIVER_PASSENGER_AUTH',
  'DRIVER_PASSENGER_GET_GRAPHQL_TOKEN',
  'DRIVER_PASSENGER_SIGNIN_VEHICLE',
  'DRIVER_PASSENGER_SIGNIN_TRAILERS',
  'DRIVER_PASSENGER_FINISH_SIGNIN_FLOW',
  'DRIVER_START_SIGNOUT_FLOW',
  'DRIVER_SIGNOUT_FLOW_CHECK_PENDING_CARRIER_EDITS',
  'DRIVER_SIGNOUT_FLOW_CHECK_UNSUBMITTED_CHARTS',
  'DRIVER_SIGNOUT_FLOW_CHECK_CONFIGURATION',
  'DRIVER_SIGNOUT_FLOW_PROMPT_FOR_RATING',
  'DRIVER_SIGNOUT_FLOW_CONFIRM_SIGNOUT',
  'DRIVER_SIGNOUT_FLOW_CHECK_DUTY_STATUS',
  'DRIVER_SIGNOUT_FLOW_SET_GOOD_STATE',
  'DRIVER_SIGNOUT_FLOW_SIGN_OUT_OF_VEHICLE',
  'DRIVER_SIGNOUT_FLOW_SIGN_OUT_OF_TRAILERS',
  'DRIVER_SIGNOUT_FLOW_CALL_SIGNOUT_ENDPOINT',
  'DRIVER_SIGNOUT_FLOW_UNREGISTER_PUSH_NOTIFICATIONS',
  'DRIVER_FINISH_SIGNOUT_FLOW',
  'DRIVER_CANCEL_SIGNOUT_FLOW',
  'DRIVER_INITIATE_CODEPUSH_UPDATE_CHECK',
  'DRIVER_WAIT_FOR_THEN_APPLY_CODEPUSH',
]);
/**
 * Shares no name with the union above. That matters because membership in the first object alone
 * decides whether a metric is reported: 'DRIVER_AUTH' is passed over, 'driverSignIn' is not.
 */
export type GlobalManuallyMeasuredInteractionLatencyStateMachineMeasurementKey =
  keyof typeof GlobalManuallyMeasuredInteractionLatencyStateMachineMeasurementKey;
