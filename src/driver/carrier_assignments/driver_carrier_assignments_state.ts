import { isFiniteNumber, isRecord, isText, restoreList, restoreValue } from '#frame/persistence/restored_values.ts';

/** What the dispatcher has given the driver for his trip. Each time is 0 until it has happened. */
export interface DriverCarrierAssignment {
  readonly uuid: string;
  /** 0 without a vehicle. */
  readonly vehicleId: number;
  /** The shipping ids as one text. */
  readonly shippingDocs: string;
  readonly trailerNames: readonly string[];
  readonly firstSeenAt: number;
  readonly acceptedAt: number;
  readonly rejectedAt: number;
}

/** A trailer that a driver has signed out of, or a shipping id that he has removed. */
export interface DroppedName {
  readonly driverId: number;
  readonly name: string;
  readonly atMs: number;
}

export interface DriverCarrierAssignmentsState {
  readonly assignment?: DriverCarrierAssignment | undefined;
  /** By driver id, in the order entered. An empty list counts as set: only a driver without one has those of his log. */
  readonly currentShippingIds: Readonly<Record<number, readonly string[]>>;
  /**
   * Names that drivers have dropped in the last week. The log of that day keeps them, and the next day's begins without
   * them. Its text alone doesn't tell them from names that the driver has typed there himself.
   */
  readonly droppedNames?: readonly DroppedName[] | undefined;
}

export const initialDriverCarrierAssignmentsState: DriverCarrierAssignmentsState = Object.freeze({
  assignment: undefined,
  currentShippingIds: Object.freeze({}),
});

export const mockDriverCarrierAssignmentsState = initialDriverCarrierAssignmentsState;

export function isDroppedName(value: unknown): value is DroppedName {
  return isRecord(value) && isFiniteNumber(value.driverId) && isText(value.name) && isFiniteNumber(value.atMs);
}

/** Reads what comes from the backend or the disk. Undefined without a uuid. */
export function readCarrierAssignment(record: unknown): DriverCarrierAssignment | undefined {
  if (!isRecord(record) || !isText(record.uuid)) return undefined;
  return {
    uuid: record.uuid,
    vehicleId: restoreValue(record.vehicleId, isFiniteNumber, 0),
    shippingDocs: restoreValue(record.shippingDocs, isText, ''),
    trailerNames: restoreList(record.trailerNames, isText),
    firstSeenAt: restoreValue(record.firstSeenAt, isFiniteNumber, 0),
    acceptedAt: restoreValue(record.acceptedAt, isFiniteNumber, 0),
    rejectedAt: restoreValue(record.rejectedAt, isFiniteNumber, 0),
  };
}
