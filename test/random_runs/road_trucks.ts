import '../apps/as_driver_app.ts';

import { strict as assert } from 'node:assert';
import { selectDriverAllDriverIds } from '#accounts/driver_current_drivers_selectors.ts';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { driverChangeViewingDriverId } from '#driver/current_drivers/co_driver_actions.ts';
import { driverChangeSteeringWheelDriverId } from '#driver/hos/vehicle_sessions/vehicle_session_actions.ts';
import { selectDriverCurrentVehicleId } from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { driverLeaveVehicle } from '#driver/vehicles/driver_vehicles_actions.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { truckLevers } from '#local/levers/truck_levers.ts';
import type { SeededRandom } from '#local/seeded_random.ts';
import { seededRandom } from '#local/seeded_random.ts';
import { firstStartMs } from '#local/world_clock.ts';
import type { DriverApp } from '../apps/driver_app.ts';
import { claimVehicle } from '../driver/driver_equipment.ts';
import type { Crew } from './road_crew.ts';
import { RoadLedger } from './road_ledger.ts';

const MINUTE = MILLISECONDS_IN_MINUTE;
const TRUCKS = [demoVehicles.truck18, demoVehicles.truck22] as const;
const STRANGERS_MINUTES = [3, 8, 20];
/** Nobody finds out what a truck does before its next sample. */
const MEASURED_AFTER_MS = 6 * MILLISECONDS_IN_SECOND;

/** What the crews do with the trucks, and what it makes of their hours. */
export class RoadTrucks {
  protected readonly first: DriverApp;
  protected readonly random: SeededRandom;
  protected readonly say: (text: string) => void;
  protected readonly crews: readonly Crew[];
  protected readonly ledger = new RoadLedger(firstStartMs());
  /** By the truck: the crew that is signed in to it, wherever it may be. */
  protected readonly holders = new Map<number, Crew>();
  /** By the truck: since when its engine has been off, where a driver has switched it off. */
  protected readonly enginesOffMs = new Map<number, number>();

  constructor(crews: readonly Crew[], seed: number, tell: (text: string) => void) {
    const [firstCrew] = crews;
    assert(firstCrew);
    this.first = firstCrew.app;
    this.crews = crews;
    this.random = seededRandom(seed);
    this.say = (text) => tell(`${new Date(this.nowMs()).toISOString().slice(11, 19)} ${text}`);
  }

  /** The Wi-Fi of the truck's gateway is always there, with internet or without. */
  protected connect({ app, phone, truckId, hasInternet }: Crew): void {
    phone.walk.goTo(truckId);
    if (hasInternet) app.goOnline();
    else app.goOffline();
    if (!hasInternet && truckId !== undefined)
      app.phone.network.report({ connectionType: 'wifi', isInternetReachable: false });
  }

  protected changeSeats(crew: Crew): void {
    const session = crew.wheelSession;
    const newDriverId = crew.driverIds.find((id) => id !== session?.driverId);
    // The crew's phone may still show it in a truck with which somebody else has gone on.
    const isTaken = this.crews.some((other) => other !== crew && other.truckId === session?.vehicleId);
    if (!session || !newDriverId || isTaken) return;
    const { orgId, driverId: oldDriverId, sessionUuid: oldDriverSessionUUID } = session;
    const atMs = this.nowMs();
    crew.app.dispatch(driverChangeSteeringWheelDriverId({ orgId, oldDriverId, oldDriverSessionUUID, newDriverId }));
    for (const driverId of crew.driverIds) this.ledger.addChangeOfTruck(driverId, atMs);
    crew.atTheWheelId = newDriverId;
    // A change of seats is a sign-in like any other: a truck that somebody had taken from this crew is theirs again.
    this.hold(crew, session.vehicleId, atMs);
  }

  protected async board(crew: Crew): Promise<void> {
    const free = this.findEmptyTrucks();
    if (free.length === 0) return;
    const truckId = this.random.pick(free);
    crew.truckId = truckId;
    this.connect(crew);
    await this.take(crew, truckId);
  }

  protected async take(crew: Crew, truckId: number): Promise<void> {
    const { app } = crew;
    while (app.alert) app.press();
    const onPhone = app.select(selectDriverAllDriverIds);
    for (const id of crew.driverIds.filter((driverId) => onPhone.includes(driverId))) {
      if (crew.isTeam) app.dispatch(driverChangeViewingDriverId(id));
      if (app.select(selectDriverCurrentVehicleId) === truckId) continue;
      const atMs = this.nowMs();
      await claimVehicle(app, truckId);
      assert.equal(app.select(selectDriverCurrentVehicleId), truckId, 'The truck was not taken');
      for (const driverId of crew.driverIds) this.ledger.addChangeOfTruck(driverId, atMs);
      this.hold(crew, truckId, atMs);
    }
    crew.atTheWheelId = crew.wheelSession?.driverId ?? crew.atTheWheelId;
    crew.chosenTruckId = truckId;
    this.say(`  ${crew.atTheWheelId} at the wheel of ${truckId % 100}`);
  }

  /** The crew goes straight from one truck into the other: nobody signs out of the first. */
  protected async changeTruck(crew: Crew): Promise<void> {
    const [nextId] = this.findEmptyTrucks();
    if (nextId === undefined) return;
    this.getOut(crew);
    crew.truckId = nextId;
    this.connect(crew);
    await this.take(crew, nextId);
  }

  protected findEmptyTrucks(): readonly number[] {
    return TRUCKS.filter((id) => this.crews.every(({ truckId }) => truckId !== id));
  }

  protected leave(crew: Crew): void {
    const { app, atTheWheelId: id } = crew;
    if (app.select(selectDriverCurrentVehicleId)) {
      const atMs = this.nowMs();
      app.dispatch(driverLeaveVehicle());
      this.ledger.addLeaving(id, atMs);
    }
    this.release(crew);
    this.getOut(crew);
  }

  /** The crew leaves the truck without telling the app. */
  protected walkAway(crew: Crew): void {
    this.getOut(crew);
  }

  protected findNextCrew(): Crew | undefined {
    return this.crews.find((crew) => crew.isSignedIn && crew.truckId === undefined);
  }

  /** The crew parks, and another one drives on, before anybody can know of the stop. */
  protected async handOver(crew: Crew): Promise<void> {
    const next = this.findNextCrew();
    const { truckId } = crew;
    if (!next || truckId === undefined) return;
    await this.stop(crew);
    this.getOut(crew);
    await this.letTimePass(this.random.pick([0, 1, 3]));
    next.truckId = truckId;
    this.connect(next);
    await this.take(next, truckId);
    await this.first.pass(MEASURED_AFTER_MS);
    if (this.holders.get(truckId) === next) await this.drive(next);
  }

  protected getOut(crew: Crew): void {
    crew.truckId = undefined;
    this.connect(crew);
    crew.chosenTruckId = undefined;
  }

  private hold(crew: Crew, truckId: number, atMs: number): void {
    const former = this.holders.get(truckId);
    if (former && former !== crew) this.ledger.addLossOfTruck(former.atTheWheelId, atMs);
    this.release(crew);
    this.holders.set(truckId, crew);
  }

  protected release(crew: Crew): void {
    for (const [truckId, holder] of this.holders) if (holder === crew) this.holders.delete(truckId);
  }

  protected findFreeTrucks(): readonly number[] {
    return this.findEmptyTrucks().filter((id) => !this.holders.has(id));
  }

  /** Lends a truck to a stranger, who has no phone. */
  protected async lendTruck(): Promise<void> {
    const vehicleId = this.random.pick(this.findFreeTrucks());
    const startMs = this.nowMs();
    truckLevers.driveTruck({ vehicleId });
    await this.letTimePass(this.random.pick(STRANGERS_MINUTES));
    truckLevers.stopTruck({ vehicleId });
    this.ledger.addTrip({ vehicleId, startMs, endMs: this.nowMs() });
    await this.letTimePass(10);
  }

  protected async drive(crew: Crew): Promise<void> {
    assert(crew.truckId);
    // Within the limit of a yard move.
    truckLevers.driveTruck({ vehicleId: crew.truckId, speedMph: 18 });
    crew.drivesSinceMs = this.nowMs();
    this.noteRestart(crew, crew.truckId);
    await this.first.pass(MEASURED_AFTER_MS);
  }

  /** The engine runs for a while before the driver goes. */
  protected async startEngine(crew: Crew): Promise<void> {
    assert(crew.truckId);
    truckLevers.switchEngine({ vehicleId: crew.truckId, isOn: true });
    this.noteRestart(crew, crew.truckId);
    await this.first.pass(MEASURED_AFTER_MS);
  }

  /**
   * A status that the driver chose before the engine was switched off ends with its restart. One that he chose since is
   * for the drive that now begins.
   */
  private noteRestart({ atTheWheelId: id }: Crew, truckId: number): void {
    if (this.ledger.lastStatusMs(id) < (this.enginesOffMs.get(truckId) ?? 0))
      this.ledger.addRestart(id, this.nowMs() - 1);
    this.enginesOffMs.delete(truckId);
  }

  protected async stop(crew: Crew): Promise<void> {
    const { truckId: vehicleId, drivesSinceMs: startMs } = crew;
    if (!vehicleId || startMs === undefined) return;
    truckLevers.stopTruck({ vehicleId });
    this.ledger.addTrip({ driverId: crew.atTheWheelId, vehicleId, startMs, endMs: this.nowMs() });
    crew.drivesSinceMs = undefined;
    if (this.random.integer(0, 1)) {
      truckLevers.switchEngine({ vehicleId, isOn: false });
      this.enginesOffMs.set(vehicleId, this.nowMs());
    }
    await this.first.pass(MEASURED_AFTER_MS);
  }

  protected async letTimePass(minutes: number): Promise<void> {
    this.first.phone.clock.sleep(minutes * MINUTE);
    await this.first.pass(this.random.pick([3, 3, 3, 10]) * MILLISECONDS_IN_SECOND);
  }

  protected nowMs(): number {
    return this.first.phone.clock.nowMs();
  }
}
