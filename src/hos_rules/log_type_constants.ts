/** How a log came about, one bit each. A log's type is a set of them; the first bit is not used. */
export const LogAttributes = {
  EXPLICIT: 1 << 1,
  IMPLICIT: 1 << 2,
  VIRTUAL: 1 << 3,
  DUTY_CHANGE: 1 << 4,
  RANGE_START: 1 << 5,
  RANGE_END: 1 << 6,
  TIMEOUT: 1 << 7,
  SIGNOUT: 1 << 8,
  __UNUSED__: 1 << 9, // reserved
  WAS_AUTO_DRIVING: 1 << 10,
  ENGINE_RESTART: 1 << 11,
  AUTO_DUTY_PROMPT_DISMISS: 1 << 12,
  SIGNOUT_ANYWAYS: 1 << 13,
  UNASSIGNED_SEGMENT: 1 << 14,
  CARRIER_EDIT: 1 << 15,
  PERSISTED_UNASSIGNED_DRIVING_SEGMENT: 1 << 16,
  AUTO_ANNOTATION: 1 << 17,
  OFFLINE_AUTO_DUTY: 1 << 18,
  QUEUED_CARRIER_EDIT: 1 << 19,
  VEHICLE_ASSIGNMENT_FORCE_SIGNED_OUT: 1 << 20,
  VEHICLE_ASSIGNMENT_SIGN_IN: 1 << 21,
  DRIVER_LEAVE_VEHICLE: 1 << 22,
  API_CHANGE: 1 << 23,
  YARD_MOVE_SPEED_LIMIT_EXCEEDED: 1 << 24,
  PC_DISTANCE_LIMIT_EXCEEDED: 1 << 25,
  DEACTIVATED: 1 << 26,
  INTERMEDIATE: 1 << 27,
} as const satisfies Record<string, number>;

/** The combinations that are written to logs. */
export const LogTypes = {
  EXPLICIT_DUTY_CHANGE: LogAttributes.EXPLICIT | LogAttributes.DUTY_CHANGE,
  IMPLICIT_DUTY_CHANGE: LogAttributes.IMPLICIT | LogAttributes.DUTY_CHANGE,
  VIRTUAL_DUTY_CHANGE: LogAttributes.VIRTUAL | LogAttributes.DUTY_CHANGE,
  EXPLICIT_RANGE_START: LogAttributes.EXPLICIT | LogAttributes.RANGE_START,
  VIRTUAL_RANGE_START: LogAttributes.VIRTUAL | LogAttributes.RANGE_START,
  EXPLICIT_RANGE_END: LogAttributes.EXPLICIT | LogAttributes.RANGE_END,
  VIRTUAL_RANGE_END: LogAttributes.VIRTUAL | LogAttributes.RANGE_END,
  IMPLICIT_PROMPT_TIMEOUT: LogAttributes.IMPLICIT | LogAttributes.TIMEOUT,
  EXPLICIT_SIGNOUT: LogAttributes.EXPLICIT | LogAttributes.DUTY_CHANGE | LogAttributes.SIGNOUT,
  IMPLICIT_ENGINE_RESTART: LogAttributes.IMPLICIT | LogAttributes.ENGINE_RESTART,
  EXPLICIT_AUTO_DUTY_PROMPT_DISMISS:
    LogAttributes.EXPLICIT | LogAttributes.DUTY_CHANGE | LogAttributes.AUTO_DUTY_PROMPT_DISMISS,
  IMPLICIT_DUTY_CHANGE_OFFLINE_AUTO_DUTY:
    LogAttributes.IMPLICIT | LogAttributes.DUTY_CHANGE | LogAttributes.OFFLINE_AUTO_DUTY,
  EXPLICIT_VEHICLE_SIGN_IN:
    LogAttributes.EXPLICIT | LogAttributes.DUTY_CHANGE | LogAttributes.VEHICLE_ASSIGNMENT_SIGN_IN,
  EXPLICIT_LEAVE_VEHICLE: LogAttributes.EXPLICIT | LogAttributes.DRIVER_LEAVE_VEHICLE,
  IMPLICIT_INTERMEDIATE: LogAttributes.IMPLICIT | LogAttributes.INTERMEDIATE,
} as const satisfies Record<string, number>;

export { LogAttributes as LOG_ATTRIBUTES, LogTypes as LOG_TYPE };
