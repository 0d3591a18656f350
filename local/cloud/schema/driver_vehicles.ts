/*
 * Answers what the driver's phone asks about vehicles: which to offer in the picker, what is known
 * of one, who has been driving it, and what its odometer says. The lists start from the vehicles
 * of one organization, so an id from elsewhere adds nothing to them. Papers, pins, hours and
 * sessions are looked up by vehicle or driver when a field is asked for. An odometer reading that
 * a driver submits goes to the vehicle's papers, from which the time of the last reading is then
 * told.
 */
import type { VehicleAssignment } from '#driver/hos_state/driver_hos_eld_types.ts';
import { NEVER_SUBMITTED } from '#driver/odometer/driver_assignments_page_state.ts';
import { authorIn, findCurrentDrivers } from '../access.ts';
import type { Driver } from '../demo/drivers.ts';
import type { Organization } from '../demo/organizations.ts';
import type { Vehicle } from '../demo/vehicles.ts';
import { vehicles, vehiclesOf } from '../demo/vehicles.ts';
import { visionDevices } from '../demo/vision_devices.ts';
import { assignmentOf } from '../equipment/carrier_assignments.ts';
import { correctOdometer, hasOdometer, odometerOf, papersOf } from '../equipment/vehicle_papers.ts';
import { pinnedVehicleIdOf } from '../equipment/vehicle_pins.ts';
import type { ArgsOf, Asker, Resolvers } from '../graphql_schema.ts';
import { hoursOf } from '../hours/driver_hours.ts';
import { sessionsOfVehicle } from '../hours/vehicle_sessions.ts';

/** The most vehicles in a phone's list, and among the hits of a search. */
const MAX_LISTED = 25;

/** Names the model of logging device, which is the same in every vehicle. */
const ELD_IDENTIFIER = 'QX4TKV';

export const resolvers = {
  Driver: {
    pinnedVehicleId: ({ id }: Driver) => pinnedVehicleIdOf(id),
    truncatedVehicles(
      { id: driverId, organizationId }: Driver,
      args: { pinnedVehicleId?: number | null; requiredVehicleIds?: readonly number[] | null },
    ) {
      // Vehicles that the phone must find in the list even if they stand beyond the limit. Entries
      // may be null or undefined; they match no vehicle id and do no harm.
      const neededIds = [
        ...(args.requiredVehicleIds ?? []),
        args.pinnedVehicleId,
        pinnedVehicleIdOf(driverId),
        assignmentOf(driverId)?.vehicleId,
        // The vehicle that the driver drove last, which the picker suggests.
        hoursOf(driverId).sessions.at(-1)?.vehicleId,
      ];
      // The first 25 stay by their place, later ones only if needed: a vehicle at place 40 that is
      // pinned makes a list of 26. The organization's order is kept.
      return vehiclesOf(organizationId).filter(({ id }, place) => place < MAX_LISTED || neededIds.includes(id));
    },
  },
  Organization: {
    searchVehicles({ id }: Organization, { query }: { query: string }) {
      // An empty query matches every name. The filter makes a new array, so the sort below leaves
      // the organization's own list as it was.
      const hits = vehiclesOf(id).filter(({ name }) => name.toLowerCase().includes(query.toLowerCase()));
      // The shortest first: "Truck 1" must be found, however many names begin with it.
      return { query, vehicles: hits.sort((a, b) => a.name.length - b.name.length).slice(0, MAX_LISTED) };
    },
    // With ids these are vehicles, and an empty list of ids gives none. Without ids they are the
    // organization's vision devices instead.
    devices: ({ id }: Organization, { ids }: { ids?: readonly number[] | null }) =>
      ids
        ? vehiclesOf(id).filter((vehicle) => ids.includes(vehicle.id))
        : visionDevices.all().filter(({ organizationId }) => organizationId === id),
  },
  VehicleDriverSession: { endMs: ({ endMs }: VehicleAssignment) => endMs ?? 0 },
  Device: {
    /**
     * Whether the vehicle is pinned to a driver who asks: he takes it without a question, and one that is pinned to
     * another driver only after one.
     */
    isPinned: ({ id }: Vehicle, _: unknown, asker: Asker) =>
      findCurrentDrivers(asker).some((driver) => pinnedVehicleIdOf(driver.id) === id),
    licensePlate: (vehicle: Vehicle) => papersOf(vehicle).licensePlate,
    gateway: ({ id }: Vehicle) => ({ id }),
    vehicleVin: ({ vin }: Vehicle) => vin,
    vehicleInfo: (vehicle: Vehicle) => papersOf(vehicle).vehicleInfo,
    // A session without an end is still open and stays whatever the duration. A closed one stays
    // if it ended within the duration, so a duration of 0 leaves the open ones alone. Open
    // sessions come first, and among equals the driver comes before his passengers.
    vehicleAssignments: ({ id }: Vehicle, { durationMs }: { durationMs: number }, asker: Asker) =>
      sessionsOfVehicle(id)
        .filter(({ endMs }) => !endMs || (durationMs > 0 && endMs > asker.nowMs() - durationMs))
        .sort(
          (a, b) =>
            Number(Boolean(a.endMs)) - Number(Boolean(b.endMs)) || Number(a.isPassenger) - Number(b.isPassenger),
        ),
    currentMonthWifiApUsageBytes: (vehicle: Vehicle) => papersOf(vehicle).hotspotUsageBytes,
    vehicleEldIdentifier: () => ELD_IDENTIFIER,
    // Null tells the phone that the vehicle reports no odometer, which is different from a reading
    // of 0.
    korvaneOdometer: (vehicle: Vehicle, _: unknown, asker: Asker) =>
      hasOdometer(vehicle) ? odometerOf(vehicle, asker.nowMs()) : null,
    manualOdometerUpdatedAt(vehicle: Vehicle) {
      const { manualOdometer } = papersOf(vehicle);
      return manualOdometer ? new Date(manualOdometer.atMs).toISOString() : NEVER_SUBMITTED;
    },
  },
  Mutation: {
    submitManualOdometer(
      _: unknown,
      { id, manualOdometerMeters }: ArgsOf<'BrixDriverSubmitManualOdometer'>,
      asker: Asker,
    ) {
      // Recalling also yields a vehicle that `find` no longer knows, so the right to act can still
      // be checked. A reading for such a vehicle is dropped and answered with true, as there is
      // nothing left to correct.
      const vehicle = vehicles.recall(id);
      authorIn(vehicle.organizationId, asker);
      if (vehicles.find(id)) correctOdometer(vehicle, manualOdometerMeters, asker.nowMs());
      return true;
    },
  },
} satisfies Resolvers;
