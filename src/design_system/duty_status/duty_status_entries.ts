/** Finds the record under which a duty status is shown. */
import type { DutyStatusEntry } from '#design_system/duty_status/duty_status_entry_constants.ts';
import { DutyStatuses } from '#design_system/duty_status/duty_status_entry_constants.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { DutyStatusBackendProtoId, WAITING_TIME_ID } from '#hos_rules/duty_status_constants.ts';
import { isInUnitedStates } from '#hos_rules/state_codes.ts';

export interface DutyStatusDisplayOptions {
  /** Null where the place is unknown. */
  readonly inUnitedStates?: boolean | null | undefined;
}

/**
 * The entries that end personal conveyance or a yard move are left out because they carry the ids
 * of OffDuty and OnDuty. A Map keeps the last value given for a key, so listed at the end they
 * would replace the plain entries. Null and undefined are in the key type for lookups only;
 * neither is stored, so both find nothing.
 */
const entriesById: ReadonlyMap<number | null | undefined, DutyStatusEntry> = new Map(
  [
    DutyStatuses.OffDuty,
    DutyStatuses.SleeperBerth,
    DutyStatuses.Driving,
    DutyStatuses.OnDuty,
    DutyStatuses.AutoDuty,
    DutyStatuses.YardMove,
    DutyStatuses.PersonalConveyance,
    DutyStatuses.Disconnected,
    DutyStatuses.WaitingTime,
  ].map((entry) => [entry.Id, entry]),
);

/**
 * Made from the map, so a shared id gives the plain label: off duty reads OFF DUTY, not END PC.
 */
export const DutyStatusLabelFromDutyStatusId: Readonly<Record<number, string>> = Object.fromEntries(
  [...entriesById.values()].map(({ Id, Label }) => [Id, Label]),
);

export function getDutyStatus(id: number | null | undefined): DutyStatusEntry | null {
  return entriesById.get(id) ?? null;
}

/** Waiting time at a well site is a status of the United States alone; elsewhere it shows as off duty. */
export function getDutyStatusDisplay(
  id: number | null | undefined,
  { inUnitedStates }: DutyStatusDisplayOptions,
): DutyStatusEntry | null {
  // Null keeps waiting time, while false and undefined both turn it into off duty. Any other id
  // passes by this test, wherever the place is.
  if (id === WAITING_TIME_ID && !(inUnitedStates === true || inUnitedStates === null)) return DutyStatuses.OffDuty;
  return getDutyStatus(id);
}

export function getDutyStatusDisplayOptions(stateCode: string): DutyStatusDisplayOptions {
  return { inUnitedStates: isInUnitedStates(stateCode) };
}

/**
 * Sets the place to the United States, so waiting time keeps its own entry.
 */
export function dutyStatusIdToDutyStatusEntry(id: number | null | undefined): DutyStatusEntry | null {
  return getDutyStatusDisplay(id, { inUnitedStates: true });
}

/**
 * Never null: an id without an entry counts as off duty, so statusLong(null) gives OFF DUTY and
 * statusShort(null) gives OFF.
 */
export function dutyStatusEntryForDutyStatusId(id: number | null | undefined): DutyStatusEntry {
  return dutyStatusIdToDutyStatusEntry(id) ?? DutyStatuses.OffDuty;
}

/** "ON DUTY" */
export function statusLong(id: number | null | undefined): string {
  return dutyStatusEntryForDutyStatusId(id).Label;
}

/** "ON" */
export function statusShort(id: number | null | undefined): string {
  return dutyStatusEntryForDutyStatusId(id).Abbreviation;
}

/**
 * Goes past the display rule on purpose of place, so waiting time keeps its own number even where
 * it is shown as off duty.
 */
export function dutyStatusIdToBackendProtoId(id: DutyStatusId | null | undefined): number {
  return getDutyStatus(id)?.backendProtoEnum ?? DutyStatusBackendProtoId.Unknown;
}

/** The color variant of the button that shows the status. */
export function dutyStatusToButtonColor(id: number | null | undefined): 'HOS-onDuty' | 'HOS-driving' | 'HOS-offDuty' {
  // Sleeper berth, waiting time, null and unknown ids all end in the default.
  switch (id) {
    case DutyStatuses.OnDuty.Id:
    case DutyStatuses.YardMove.Id:
      return 'HOS-onDuty';
    case DutyStatuses.Driving.Id:
      return 'HOS-driving';
    default:
      return 'HOS-offDuty';
  }
}
