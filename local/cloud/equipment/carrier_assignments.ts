/*
 * Keeps the vehicle, trailers and shipping papers that dispatchers give to drivers. A new
 * assignment withdraws the driver's last one and is stored beside it, so the table grows while
 * lookups by driver see only what still stands. Withdrawn records can still be reached by their
 * id.
 */
import { randomUUID } from 'node:crypto';
import type { DriverCarrierAssignment } from '#driver/carrier_assignments/driver_carrier_assignments_state.ts';
import { demoDrivers, drivers } from '../demo/drivers.ts';
import { demoVehicles } from '../demo/vehicles.ts';
import { vehicleOfDriver } from '../hours/vehicle_sessions.ts';
import { makeTable } from '../records.ts';

/** What a dispatcher gives a driver for his trip. */
export type AssignedEquipment = Pick<DriverCarrierAssignment, 'vehicleId' | 'trailerNames' | 'shippingDocs'>;

export interface CarrierAssignment extends Omit<DriverCarrierAssignment, 'uuid'> {
  /** Its uuid. */
  readonly id: string;
  readonly driverId: number;
  /** It is kept, since an answer to it may still wait on a phone. */
  readonly isWithdrawn: boolean;
}

/**
 * A time of 0 means that it hasn't happened yet. Each new assignment starts from here, so no
 * answer carries over from the one before.
 */
const unanswered = { firstSeenAt: 0, acceptedAt: 0, rejectedAt: 0, isWithdrawn: false };

export const carrierAssignments = makeTable<CarrierAssignment>('carrier assignment', () => [
  {
    ...unanswered,
    id: '6b1f0c52-3d7e-4a19-8c44-0e5a9d2f7b31',
    driverId: demoDrivers.noah,
    vehicleId: demoVehicles.truck22,
    trailerNames: ['Reefer 4', 'T101'],
    shippingDocs: 'BOL-4471, BOL-4472',
  },
  {
    ...unanswered,
    id: '0d94c7a8-52b6-4e3f-9a71-c28f6e04b5d9',
    driverId: demoDrivers.wanda,
    vehicleId: demoVehicles.truck25,
    trailerNames: ['T105'],
    shippingDocs: 'BOL-5120',
  },
]);

export function assignmentOf(driverId: number): CarrierAssignment | undefined {
  // Takes the first that isn't withdrawn, which is enough as long as new ones come in through
  // `assignEquipment`.
  return carrierAssignments.all().find((assignment) => assignment.driverId === driverId && !assignment.isWithdrawn);
}

/** A driver has one assignment at a time: this one takes the place of his last. */
export function assignEquipment(driverId: number, equipment: Partial<AssignedEquipment>): CarrierAssignment {
  const { vehicleId = 0, trailerNames = [], shippingDocs = '' } = equipment;
  // Called before the old assignment is withdrawn, and its result isn't used: if it throws, the
  // driver keeps what he had. A vehicle id of 0 means no vehicle and skips it.
  if (vehicleId) vehicleOfDriver(driverId, vehicleId);
  withdrawAssignment(driverId);
  return carrierAssignments.put({ ...unanswered, id: randomUUID(), driverId, vehicleId, trailerNames, shippingDocs });
}

/**
 * With nothing assigned this does nothing, so it may be called again. The record is marked and not
 * removed.
 */
export function withdrawAssignment(driverId: number): void {
  const assignment = assignmentOf(drivers.get(driverId).id);
  if (assignment) carrierAssignments.change(assignment.id, { isWithdrawn: true });
}
