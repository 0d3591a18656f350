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

export interface DriverCarrierAssignmentsState {
  readonly assignment?: DriverCarrierAssignment | undefined;
  /** By driver id, in the order entered. An empty list counts as set: only a driver without one has those of his log. */
  readonly currentShippingIds: Readonly<Record<number, readonly string[]>>;
}

export const initialDriverCarrierAssignmentsState: DriverCarrierAssignmentsState = Object.freeze({
  assignment: undefined,
  currentShippingIds: Object.freeze({}),
});

export const mockDriverCarrierAssignmentsState = initialDriverCarrierAssignmentsState;

/** From the backend or the disk; nothing without a uuid. */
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
