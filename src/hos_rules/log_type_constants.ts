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

/** Driving with one of these was recorded by the device, and nobody may edit it away: 49 CFR 395.30(c)(2). */
export const RECORDED_FOR_DRIVER = LogAttributes.IMPLICIT | LogAttributes.WAS_AUTO_DRIVING;
/** Driving with one of these was recorded for nobody, until somebody took it over. */
export const RECORDED_FOR_NOBODY =
  LogAttributes.UNASSIGNED_SEGMENT | LogAttributes.PERSISTED_UNASSIGNED_DRIVING_SEGMENT;

/**
 * Each replay of what the vehicle did drops the entries that a `replay` has made, and makes them anew. Those of the
 * `backend` stay as they came. A `page` only marks an edge, such as the start of a day.
 */
const makers = {
  driver: LogAttributes.EXPLICIT,
  replay: LogAttributes.IMPLICIT,
  backend: LogAttributes.IMPLICIT,
  page: LogAttributes.VIRTUAL,
};

interface LogReason {
  readonly by: keyof typeof makers;
  readonly bits: readonly (keyof typeof LogAttributes)[];
  /**
   * `own`: the entry says it. `carried`: the one before goes on, and where that is changed later, this follows. `none`:
   * a mark within a status, which it doesn't change.
   */
  readonly status: 'own' | 'carried' | 'none';
}

/** Why an entry is written: whatever holds for one reason and not for another is asked of these rows. */
const logReasons = {
  EXPLICIT_DUTY_CHANGE: { by: 'driver', bits: ['DUTY_CHANGE'], status: 'own' },
  IMPLICIT_DUTY_CHANGE: { by: 'replay', bits: ['DUTY_CHANGE'], status: 'own' },
  VIRTUAL_DUTY_CHANGE: { by: 'page', bits: ['DUTY_CHANGE'], status: 'own' },
  EXPLICIT_RANGE_START: { by: 'driver', bits: ['RANGE_START'], status: 'own' },
  VIRTUAL_RANGE_START: { by: 'page', bits: ['RANGE_START'], status: 'own' },
  EXPLICIT_RANGE_END: { by: 'driver', bits: ['RANGE_END'], status: 'own' },
  VIRTUAL_RANGE_END: { by: 'page', bits: ['RANGE_END'], status: 'own' },
  IMPLICIT_PROMPT_TIMEOUT: { by: 'backend', bits: ['TIMEOUT'], status: 'own' },
  EXPLICIT_SIGNOUT: { by: 'driver', bits: ['DUTY_CHANGE', 'SIGNOUT'], status: 'own' },
  IMPLICIT_ENGINE_RESTART: { by: 'backend', bits: ['ENGINE_RESTART'], status: 'own' },
  EXPLICIT_AUTO_DUTY_PROMPT_DISMISS: { by: 'driver', bits: ['DUTY_CHANGE', 'AUTO_DUTY_PROMPT_DISMISS'], status: 'own' },
  IMPLICIT_DUTY_CHANGE_OFFLINE_AUTO_DUTY: { by: 'replay', bits: ['DUTY_CHANGE', 'OFFLINE_AUTO_DUTY'], status: 'own' },
  EXPLICIT_VEHICLE_SIGN_IN: { by: 'driver', bits: ['DUTY_CHANGE', 'VEHICLE_ASSIGNMENT_SIGN_IN'], status: 'carried' },
  EXPLICIT_LEAVE_VEHICLE: { by: 'driver', bits: ['DRIVER_LEAVE_VEHICLE'], status: 'carried' },
  IMPLICIT_INTERMEDIATE: { by: 'replay', bits: ['INTERMEDIATE'], status: 'none' },
} as const satisfies Readonly<Record<string, LogReason>>;

const typeOf = ({ by, bits }: LogReason) => bits.reduce((type, bit) => type | LogAttributes[bit], makers[by]);

/** The types that logs are written with. An edit, or the backend, may add attributes to them. */
export const LogTypes = Object.fromEntries(
  Object.entries<LogReason>(logReasons).map(([name, reason]) => [name, typeOf(reason)]),
) as Readonly<Record<keyof typeof logReasons, number>>;

export { LogAttributes as LOG_ATTRIBUTES, LogTypes as LOG_TYPE };

const reasons = Object.values<LogReason>(logReasons);
const recordedTypes = new Set(reasons.filter(({ by }) => by === 'replay').map(typeOf));
const markTypes = new Set(reasons.filter(({ status }) => status === 'none').map(typeOf));
/** An edit of such an entry takes its DUTY_CHANGE away, and keeps its kind. */
const carryingBits = reasons
  .filter(({ status }) => status === 'carried')
  .flatMap(({ bits }) => bits.filter((bit) => bit !== 'DUTY_CHANGE'));

export const isRecordedLogType = (logType = 0): boolean => recordedTypes.has(logType);
export const isMark = (logType = 0): boolean => markTypes.has(logType);
/** A stop or a start of the vehicle, as the device has recorded it. */
export const isRecordedChange = (logType = 0): boolean => isRecordedLogType(logType) && !isMark(logType);
export const carriesStatus = (logType = 0): boolean => carryingBits.some((bit) => logType & LogAttributes[bit]);
