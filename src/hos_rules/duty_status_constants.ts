/** Duty statuses as the phone and the calculation engine number them. */
export const DutyStatusId = {
  OffDuty: 0,
  SleeperBerth: 1,
  Driving: 2,
  OnDuty: 3,
  AutoDuty: 4,
  YardMove: 5,
  PersonalConveyance: 6,
  Disconnected: 7,
  WaitingTime: 8,
} as const;
export type DutyStatusId = (typeof DutyStatusId)[keyof typeof DutyStatusId];

/** The backend's numbers. Auto duty and disconnected have none of their own, and there is no 7. */
export const DutyStatusBackendProtoId = {
  Unknown: 0,
  OffDuty: 1,
  SleeperBerth: 2,
  Driving: 3,
  OnDuty: 4,
  YardMove: 5,
  PersonalConveyance: 6,
  WaitingTime: 8,
} as const;
export type DutyStatusBackendProtoId = (typeof DutyStatusBackendProtoId)[keyof typeof DutyStatusBackendProtoId];

export const NO_DATA_ID = -1;
export const OFF_DUTY_ID = DutyStatusId.OffDuty;
export const SLEEPER_ID = DutyStatusId.SleeperBerth;
export const DRIVING_ID = DutyStatusId.Driving;
export const ON_DUTY_ID = DutyStatusId.OnDuty;
export const AUTO_DUTY_ID = DutyStatusId.AutoDuty;
export const YARD_MOVE_ID = DutyStatusId.YardMove;
export const PERSONAL_CONVEYANCE_ID = DutyStatusId.PersonalConveyance;
export const DISCONNECTED_ID = DutyStatusId.Disconnected;
export const WAITING_TIME_ID = DutyStatusId.WaitingTime;

/** At the wheel: the vehicle moves by the driver's hand, whatever the hours count as. */
export const DRIVING_STATES: readonly number[] = [DRIVING_ID, YARD_MOVE_ID, PERSONAL_CONVEYANCE_ID];

/** Which display the driving and rest-mode popup shows. */
export const DRIVER_POPUP_STATES = {
  DRIVING: [DRIVING_ID],
  RESTING: [OFF_DUTY_ID, SLEEPER_ID, PERSONAL_CONVEYANCE_ID, WAITING_TIME_ID],
} as const satisfies Record<string, readonly number[]>;

/** An inspector sees these as on duty on a day under the short-haul exception, which asks for no record of them. */
export const SHORT_HAUL_OBFUSCATION_STATUSES: readonly number[] = [DRIVING_ID, ON_DUTY_ID, YARD_MOVE_ID];

/** For a number from outside. A status that this version doesn't know counts as off duty, as a log without one does. */
export function toDutyStatusId(code: number | null | undefined): DutyStatusId {
  return knownStatuses.get(code) ?? OFF_DUTY_ID;
}

const knownStatuses: ReadonlyMap<unknown, DutyStatusId> = new Map(Object.values(DutyStatusId).map((id) => [id, id]));
