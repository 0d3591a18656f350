import { MPH_PER_MILLIKNOT } from '#core/distances/distance_constants.ts';
import '../apps/as_driver_app.ts';

import { strict as assert } from 'node:assert';
import { METERS_PER_MILE } from '#core/distances/distance_constants.ts';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND, SECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { statusShort } from '#design_system/duty_status/duty_status_entries.ts';
import { driverChangeViewingDriverId } from '#driver/current_drivers/co_driver_actions.ts';
import { WIRE_UNITS_PER_DEGREE } from '#driver/gateway_link/driver_vg_direct_connection_constants.ts';
import { selectDriverVgDirectConnection } from '#driver/gateway_link/driver_vg_direct_connection_selectors.ts';
import type { VgGpsEvent } from '#driver/gateway_link/driver_vg_direct_connection_types.ts';
import { getHosDayStartTime } from '#driver/hos/days/hos_day.ts';
import {
  driverHosDutyStatusChangeComponentSetSelectedDutyStatus,
  driverHosDutyStatusChangeComponentSubmit,
} from '#driver/hos/duty_status_change/duty_status_change_actions.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { DriverClockDriftOnSignInPromptListenerComponent } from '#driver/hos/prompts/sign_in_prompt_listener_components.tsx';
import { driverChangeSteeringWheelDriverId } from '#driver/hos/vehicle_sessions/vehicle_session_actions.ts';
import { selectDriverHosEld } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { selectDriverSteeringWheelCurrentOpenVehicleAssignment } from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { driverLeaveVehicle } from '#driver/vehicles/driver_vehicles_actions.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import {
  DRIVING_ID,
  OFF_DUTY_ID,
  ON_DUTY_ID,
  PERSONAL_CONVEYANCE_ID,
  SLEEPER_ID,
  YARD_MOVE_ID,
} from '#hos_rules/duty_status_constants.ts';
import { driverAppSetups } from '#local/cloud/demo/driver_app_setup.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { canadians, haulage } from '#local/cloud/demo/organizations.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { hoursOf } from '#local/cloud/hours/driver_hours.ts';
import { hoursSettingsOf } from '#local/cloud/hours/hours_settings.ts';
import { activeCodesOf } from '#local/cloud/hours/malfunctions.ts';
import { advance, legAt } from '#local/fleet/legs.ts';
import { beginLeg, legsOf } from '#local/fleet/simulation.ts';
import { changeGateway } from '#local/gateway/gateway_settings.ts';
import { driverAppLevers } from '#local/levers/driver_app_levers.ts';
import { truckLevers } from '#local/levers/truck_levers.ts';
import type { SeededRandom } from '#local/seeded_random.ts';
import { seededRandom } from '#local/seeded_random.ts';
import { firstStartMs } from '#local/world_clock.ts';
import type { DriverApp } from '../apps/driver_app.ts';
import { openDriverApp } from '../apps/driver_app.ts';
import type { Walk } from '../driver/cab.ts';
import { carryApp, isLinkedToGateway, keepRecording } from '../driver/cab.ts';
import { claimVehicle } from '../driver/driver_equipment.ts';
import { spoilGateway, withSample } from '../driver/spoilt_gateway.ts';
import type { Blind, Snapshot } from './gateway_snapshots.ts';
import { checkSnapshot, describe, SETTLED_AFTER_MS } from './gateway_snapshots.ts';
import { RoadLedger } from './road_ledger.ts';

const MINUTE = MILLISECONDS_IN_MINUTE;
const { truck17: neighbour, truck18, truck22 } = demoVehicles;
const { tom, eli } = demoDrivers;
const CHOSEN = [OFF_DUTY_ID, SLEEPER_ID, ON_DUTY_ID, PERSONAL_CONVEYANCE_ID, YARD_MOVE_ID];
const SAVED_AFTER_MS = 4 * MILLISECONDS_IN_SECOND;
/**
 * How far the phone's clock is off at the end. Each measurement of a real clock finds another error, and a phone that
 * never hears of a change looks at nothing anew.
 */
const CLOCK_ERROR_MS = 40;
/** Within the limit of a yard move. */
const SPEED_MPH = 18;
/** A way home in personal conveyance. Two of them are more than Canada's daily limit, one isn't. */
const WAY_HOME = { speedMph: 55, minutes: 30 };

const noPersonalWay = { isOn: false, dayStartMs: 0, meters: 0 };

const moods = ['sound', 'losing', 'late', 'repeating', 'zeros', 'from the future', 'elsewhere'] as const;

/**
 * A driver with two trucks, or a team with one, that really drive; a neighbor's truck beside them; and a bad link to
 * the gateways of all.
 */
class GatewayRun {
  private readonly app: DriverApp;
  private readonly walk: Walk;
  private readonly random: SeededRandom;
  private readonly say: (text: string) => void;
  private readonly driverIds: readonly number[];
  private readonly isCanadian: boolean;
  private atTheWheelId: number = tom;
  private truckId: number = truck18;
  /** By the driver: whether he is in personal conveyance, and how far he has gone in it on which of his days. */
  private readonly personal = new Map<number, { isOn: boolean; dayStartMs: number; meters: number }>();
  private readonly limitsReached: { readonly driverId: number; readonly atMs: number }[] = [];
  private readonly ledger = new RoadLedger(firstStartMs());
  private readonly snapshots: Snapshot[] = [];
  private readonly blind: { -readonly [Key in keyof Blind]: Blind[Key] }[] = [];
  private mood: (typeof moods)[number] = 'sound';
  /** When the last late message comes. */
  private lateUntilMs = 0;
  private isOn = true;
  /** The truck whose gateway is in reach. */
  private place: number | undefined = truck18;
  /** The truck whose gateway the phone has heard last. */
  private lastHeardId: number = truck18;
  /** By the truck: how far its gateway's clock is ahead. */
  private readonly gatewaysAheadMs = new Map<number | undefined, number>();
  private hasMeasuredClock = true;
  private drivesSinceMs: number | undefined;
  private speedMph = SPEED_MPH;

  constructor(app: DriverApp, seed: number, tell: (text: string) => void) {
    this.app = app;
    this.isCanadian = isCanadian(seed);
    this.driverIds = seed % 3 === 0 ? [tom, eli] : [tom];
    this.walk = carryApp(app, truck18);
    this.random = seededRandom(seed);
    this.say = (text) => tell(`${new Date(this.nowMs()).toISOString().slice(11, 19)} ${text}`);
    spoilGateway(app, (events) => this.spoil(events));
  }

  async run(steps: number): Promise<void> {
    this.listen();
    await this.app.signIn('tom');
    if (this.driverIds.length > 1) await this.app.addCoDriver('eli');
    await this.goOffline();
    this.driveBeside();
    for (let step = 0; step < steps; step += 1) {
      const move = this.random.pick(this.listMoves());
      this.say(move.name);
      await move.call(this);
      if (this.random.integer(0, 3)) await this.app.pass(this.random.pick([10, 60, 150, 400]) * MILLISECONDS_IN_SECOND);
      else await this.sleep(this.random.pick([8, 20, 70]));
      this.look();
    }
    await this.comeHome();
    for (const snapshot of this.snapshots) checkSnapshot(snapshot, this.isCanadian);
  }

  /** A move that stands here twice is made twice as often. */
  private listMoves(): readonly (() => Promise<void> | void)[] {
    const moves: (() => Promise<void> | void)[] = [
      this.changeLink,
      this.changeMood,
      this.changeMood,
      this.visitNeighbour,
      this.visitNeighbour,
    ];
    if (!this.isOn) moves.push(this.charge, this.charge, this.charge);
    else moves.push(this.loseBattery, this.visitCloud);
    if (this.hasMeasuredClock && this.isOn) {
      moves.push(this.setPhoneClock);
      if (this.place === this.truckId) moves.push(this.changeGatewayClock);
    }
    if (this.drivesSinceMs !== undefined) {
      if (this.isOn && this.driverIds.length > 1) moves.push(this.swapAtHalt, this.swapAtHalt);
      return [...moves, this.stop, this.stop, this.stop, this.stop];
    }
    if (this.isOn) {
      moves.push(this.chooseStatus, this.chooseStatus);
      if (this.driverIds.length > 1) moves.push(this.changeSeats, this.changeSeats);
      else moves.push(this.changeTruck, this.changeTruck);
      if (this.isCanadian) moves.push(this.driveHome, this.driveHome);
    }
    return [...moves, this.drive, this.drive, this.drive, this.drive, this.drive];
  }

  private changeLink(
    place = this.random.pick([this.truckId, this.truckId, this.truckId, neighbour, this.otherTruckId, undefined]),
  ): void {
    this.place = place;
    this.walk.goTo(place);
    this.say(`  ${this.place === this.truckId ? 'his truck' : this.place ? `number ${this.place % 100}` : 'none'}`);
    if (this.place === neighbour) this.driveBeside();
    this.see();
  }

  /** The phone joins the Wi-Fi of another truck for some minutes. */
  private async visitNeighbour(): Promise<void> {
    this.changeLink(this.random.pick([neighbour, this.otherTruckId]));
    await this.app.pass(this.random.pick([1, 2, 3]) * MINUTE);
    this.changeLink(this.truckId);
    await this.app.pass(MINUTE);
  }

  /**
   * Lets the neighbor drive from the same place on: otherwise one truck's samples would be implausible on the way of
   * the other.
   */
  private driveBeside(): void {
    const { roadId, roadMeters } = advance(legAt(legsOf(this.truckId), this.nowMs()), this.nowMs());
    beginLeg(neighbour, { isEngineOn: true, speedMph: this.random.pick([0, 40]), roadId, roadMeters });
  }

  private changeMood(): void {
    this.mood = this.random.pick(moods);
    this.say(`  ${this.mood}`);
  }

  private spoil(events: readonly VgGpsEvent[]) {
    const last = events.at(-1);
    const isHit = this.random.integer(0, 2) === 0;
    if (!last || !isHit) return { events };
    // The phone can do without some of the last samples, but not without those of a time through which it has slept.
    const spoils = this.mood === 'losing' || this.mood === 'late' || this.mood === 'zeros';
    const firstMs = events[0]?.Data.HappenedAtMs ?? 0;
    if (spoils && last.Data.HappenedAtMs - firstMs > SETTLED_AFTER_MS)
      this.hearNothing({ startMs: firstMs - this.aheadMsOf(this.place) });
    const speeds = { GpsSpeedMilliknots: 50 / MPH_PER_MILLIKNOT, EcuSpeedMilliknots: 50 / MPH_PER_MILLIKNOT };
    switch (this.mood) {
      case 'losing':
        return undefined;
      case 'late': {
        const delayMs = this.random.integer(1, 100) * MILLISECONDS_IN_SECOND;
        this.lateUntilMs = Math.max(this.lateUntilMs, this.nowMs() + delayMs);
        return { events, delayMs };
      }
      case 'repeating':
        return { events: [...events, ...events.slice(-20)] };
      case 'zeros':
        return { events: events.map((event) => withSample(event, { ...speeds, ...withoutPlace(event) })) };
      case 'from the future': {
        const HappenedAtMs = last.Data.HappenedAtMs + this.random.pick([5, 60, 900]) * MINUTE;
        return { events: [...events, withSample(last, { HappenedAtMs, ...speeds })] };
      }
      case 'elsewhere': {
        // Nobody can tell that a first place is wrong.
        if (!this.hearsTruck()) return { events };
        const GpsLatitude = last.Data.GpsLatitude + WIRE_UNITS_PER_DEGREE * this.random.pick([0.5, -3]);
        return { events: [...events.slice(0, -1), withSample(last, { GpsLatitude, ...speeds })] };
      }
      default:
        return { events };
    }
  }

  /** Waits until the phone has found out: later a restart may lie between, and then only the cloud can tell. */
  private async changeGatewayClock(): Promise<void> {
    if (this.nowMs() < this.lateUntilMs) {
      // A socket keeps the order: no pong that tells of the change overtakes what was dated before it.
      this.mood = 'sound';
      await this.app.pass(this.lateUntilMs - this.nowMs());
    }
    const isRight = this.aheadMsOf(this.truckId) === 0;
    const clockOffsetMs = isRight ? this.random.pick([-26 * 60, -60, -3.5, 0.4, 8, 60, 300]) * MINUTE : 0;
    this.setGatewayClock(this.truckId, clockOffsetMs);
    await this.app.pass(30 * MILLISECONDS_IN_SECOND);
  }

  private setGatewayClock(vehicleId: number, clockOffsetMs: number): void {
    this.gatewaysAheadMs.set(vehicleId, clockOffsetMs);
    changeGateway(vehicleId, { clockOffsetMs });
    this.say(`  number ${vehicleId % 100} by ${clockOffsetMs / MINUTE} minutes`);
  }

  private aheadMsOf(vehicleId: number | undefined): number {
    return this.gatewaysAheadMs.get(vehicleId) ?? 0;
  }

  /**
   * The network sets the phone's clock. One that is set by hand while the app is hidden stays wrong until the cloud is
   * heard.
   */
  private async setPhoneClock(): Promise<void> {
    const aheadMs = this.random.pick([-120, -3, 0, 5, 180]) * MINUTE;
    this.say(`  ${aheadMs / MINUTE} minutes ahead`);
    this.app.clockAheadMs = aheadMs;
    await this.app.pass(30 * MILLISECONDS_IN_SECOND);
  }

  private async loseBattery(): Promise<void> {
    await this.app.pass(SAVED_AFTER_MS);
    await this.app.kill();
    this.isOn = false;
    this.see();
    // The phone remembers the error of the gateway's clock that it heard last. After a restart only the cloud can tell
    // that the other truck's is wrong.
    for (const vehicleId of [truck18, truck22]) {
      if (vehicleId !== this.lastHeardId && this.aheadMsOf(vehicleId) !== 0) this.setGatewayClock(vehicleId, 0);
    }
  }

  private async charge(): Promise<void> {
    // Without the cloud the phone can't tell which of two clocks has been changed since.
    this.hasMeasuredClock = false;
    await this.app.start();
    this.listen();
    this.isOn = true;
    await this.goOffline();
    this.see();
  }

  /** The phone has the internet for a few minutes. */
  private async visitCloud(): Promise<void> {
    this.app.goOnline();
    await this.app.pass(2 * MINUTE);
    this.hasMeasuredClock = true;
    await this.goOffline();
  }

  private chooseStatus(status = this.random.pick(CHOSEN)): void {
    const atMs = this.app.select(selectGlobalNowMsWithSecondsPrecision);
    if (this.driverIds.length > 1) this.app.dispatch(driverChangeViewingDriverId(this.atTheWheelId));
    this.app.dispatch(driverHosDutyStatusChangeComponentSetSelectedDutyStatus(status));
    this.app.dispatch(driverHosDutyStatusChangeComponentSubmit());
    this.ledger.addStatus(this.atTheWheelId, atMs, status);
    this.setPersonal(this.atTheWheelId, { isOn: status === PERSONAL_CONVEYANCE_ID });
    this.say(`  ${statusShort(status)}`);
  }

  private changeSeats(): void {
    const session = this.app.select(selectDriverSteeringWheelCurrentOpenVehicleAssignment);
    const newDriverId = this.driverIds.find((id) => id !== session?.driverId);
    if (!session || !newDriverId) return;
    const { orgId, driverId: oldDriverId, sessionUuid: oldDriverSessionUUID } = session;
    const atMs = this.app.select(selectGlobalNowMsWithSecondsPrecision);
    this.app.dispatch(driverChangeSteeringWheelDriverId({ orgId, oldDriverId, oldDriverSessionUUID, newDriverId }));
    for (const driverId of this.driverIds) {
      this.ledger.addChangeOfTruck(driverId, atMs);
      this.setPersonal(driverId, { isOn: false });
    }
    this.atTheWheelId = newDriverId;
  }

  /** The drivers swap seats at a halt, before anybody can know that it is a stop. */
  private async swapAtHalt(): Promise<void> {
    this.stop();
    await this.app.pass(this.random.pick([1, 3, 4]) * MINUTE);
    this.changeSeats();
    await this.app.pass(SETTLED_AFTER_MS);
  }

  private async signInAnew(): Promise<void> {
    while (this.app.alert) this.app.press();
    const atMs = this.app.select(selectGlobalNowMsWithSecondsPrecision);
    this.app.dispatch(driverLeaveVehicle());
    this.ledger.addLeaving(this.atTheWheelId, atMs);
    this.setPersonal(this.atTheWheelId, { isOn: false });
    await this.app.pass(MINUTE);
    await claimVehicle(this.app, this.truckId);
  }

  /**
   * The driver goes straight from one truck into the other, or walks between them; before anybody can know of a stop,
   * or hours after it.
   */
  private async changeTruck(): Promise<void> {
    // The phone may never hear how the last drive in this truck has ended.
    this.hearNothing();
    this.truckId = this.otherTruckId;
    if (this.random.integer(0, 1)) await this.signInAnew();
    else {
      while (this.app.alert) this.app.press();
      const atMs = this.app.select(selectGlobalNowMsWithSecondsPrecision);
      await claimVehicle(this.app, this.truckId);
      this.ledger.addChangeOfTruck(this.atTheWheelId, atMs);
      this.setPersonal(this.atTheWheelId, { isOn: false });
    }
    this.hearNothing();
    this.changeLink(this.truckId);
  }

  private get otherTruckId(): number {
    return this.truckId === truck18 ? truck22 : truck18;
  }

  /**
   * Drives home in personal conveyance, after a new sign-in to the truck: the limit counts all such ways of a day
   * together.
   */
  private async driveHome(): Promise<void> {
    if (this.driverIds.length > 1) this.changeSeats();
    else await this.signInAnew();
    await this.app.pass(MINUTE);
    this.chooseStatus(PERSONAL_CONVEYANCE_ID);
    this.drive(WAY_HOME.speedMph);
    await this.sleep(WAY_HOME.minutes);
    this.stop();
  }

  private drive(speedMph = SPEED_MPH): void {
    truckLevers.driveTruck({ vehicleId: this.truckId, speedMph });
    this.speedMph = speedMph;
    this.drivesSinceMs = this.nowMs();
  }

  private stop(): void {
    if (this.drivesSinceMs === undefined) return;
    truckLevers.stopTruck({ vehicleId: this.truckId });
    const [driverId, vehicleId] = [this.atTheWheelId, this.truckId];
    const trip = { driverId, vehicleId, startMs: this.drivesSinceMs, endMs: this.nowMs() };
    this.ledger.addTrip(trip);
    if (this.isCanadian) this.countPersonalWay(trip);
    this.drivesSinceMs = undefined;
  }

  /**
   * Counts the way in personal conveyance. After 75 km on one day, in whichever trips, a driver in Canada is driving
   * for his firm.
   */
  private countPersonalWay({ driverId, startMs, endMs }: TimeRange & { readonly driverId: number }): void {
    const metersPerSecond = (this.speedMph * METERS_PER_MILE) / SECONDS_IN_HOUR;
    for (let atMs = startMs; atMs < endMs; atMs += MILLISECONDS_IN_SECOND) {
      const { isOn, dayStartMs, meters } = this.personal.get(driverId) ?? noPersonalWay;
      if (!isOn) return;
      const todayMs = getHosDayStartTime(hoursSettingsOf(driverId).timezone, atMs, 0, 0);
      const way = metersPerSecond + (todayMs === dayStartMs ? meters : 0);
      const isReached = way > 75_000;
      this.setPersonal(driverId, { isOn: !isReached, dayStartMs: todayMs, meters: way });
      if (isReached) this.limitsReached.push({ driverId, atMs });
    }
  }

  private setPersonal(driverId: number, change: Partial<typeof noPersonalWay>): void {
    this.personal.set(driverId, { ...noPersonalWay, ...this.personal.get(driverId), ...change });
  }

  /** The phone drops its links to the cloud and to the gateway, and then finds the gateway's again. */
  private async goOffline(): Promise<void> {
    this.app.goOffline();
    this.app.phone.network.report({ connectionType: 'wifi', isInternetReachable: false });
    await this.app.pass(15 * MILLISECONDS_IN_SECOND);
  }

  private async sleep(minutes: number): Promise<void> {
    if (!this.isOn || !this.hearsTruck()) this.hearNothing({ endMs: this.nowMs() + minutes * MINUTE });
    this.app.phone.clock.sleep(minutes * MINUTE);
    await this.app.pass(20 * MILLISECONDS_IN_SECOND);
  }

  /**
   * Whether the phone hears the driver's truck. A link that has just opened tells only of the last minutes, however
   * long the phone sleeps before it hears that.
   */
  private hearsTruck(): boolean {
    const { deviceId, latestVgEvent } = this.app.select(selectDriverVgDirectConnection);
    const lastMs = latestVgEvent?.Data.HappenedAtMs ?? 0;
    const isRecent = this.nowMs() - lastMs < 30 * MILLISECONDS_IN_SECOND;
    return deviceId === this.truckId && isRecent && this.app.select(isLinkedToGateway);
  }

  private hearNothing({ startMs = this.nowMs(), endMs = this.nowMs() }: Partial<TimeRange> = {}): void {
    this.blind.unshift({ vehicleId: this.truckId, startMs, endMs });
  }

  private see(): void {
    if (this.isOn && this.place) this.lastHeardId = this.place;
    const canSee = this.isOn && this.place === this.truckId;
    const last = this.blind.at(-1);
    const isBlind = last?.endMs === Infinity;
    if (last && isBlind && canSee) last.endMs = this.nowMs();
    if (!isBlind && !canSee) this.blind.push({ vehicleId: this.truckId, startMs: this.nowMs(), endMs: Infinity });
  }

  /**
   * Keeps the phone's logs to be checked at the end, but not while the gateway's clock is wrong: then the phone may
   * need the next minutes to be right again.
   */
  private look(): void {
    if (!this.isOn || this.aheadMsOf(this.truckId) !== 0) return;
    for (const driverId of this.driverIds) {
      const logs = this.app.select(selectDriverHosEld).stateByDriverId[driverId]?.hosLogs ?? [];
      this.snapshots.push({ driverId, atMs: this.nowMs(), logs, blind: this.blind.map((range) => ({ ...range })) });
    }
  }

  /** Everything is right again, until all is sent and told: then phone, cloud and truth are one. */
  private async comeHome(): Promise<void> {
    this.say('Comes home');
    this.stop();
    if (!this.isOn) await this.charge();
    if (this.aheadMsOf(this.truckId) !== 0) await this.changeGatewayClock();
    this.app.clockAheadMs = CLOCK_ERROR_MS;
    this.mood = 'sound';
    this.walk.goTo(this.truckId);
    await this.sleep(10);
    await this.app.pass(MINUTE);
    this.look();
    this.app.goOnline();
    await this.sleep(10);
    await this.app.untilSent(30 * MINUTE);
    await this.sleep(10);
    await this.app.pass(MINUTE);
    for (const driverId of this.driverIds) {
      const { hosLogs } = hoursOf(driverId);
      const shown = this.app.select(selectDriverHosEld).stateByDriverId[driverId]?.hosLogs ?? [];
      this.say(`the cloud: ${describe(hosLogs)}`);
      assert.equal(describe(shown), describe(hosLogs), 'Phone and cloud differ');
      for (const limit of this.limitsReached.filter((reached) => reached.driverId === driverId)) {
        // The samples' way is a little longer or shorter.
        const isItsEntry = ({ logAtMs, dutyStatus }: HosLog) =>
          dutyStatus === DRIVING_ID && Math.abs(logAtMs - limit.atMs) < 2 * MINUTE;
        this.ledger.addStatus(driverId, hosLogs.find(isItsEntry)?.logAtMs ?? limit.atMs, DRIVING_ID);
      }
      this.ledger.check(driverId, this.nowMs() - 20 * MINUTE);
    }
    const hasMalfunction = this.driverIds.some((id) => activeCodesOf(id)('TimingMalfunction'));
    assert(!hasMalfunction, 'The clocks are right, and the cloud reports a malfunction');
  }

  /** Starts the listener for a wrong clock by hand: it is a component, and this app has no screens. */
  private listen(): void {
    DriverClockDriftOnSignInPromptListenerComponent.listenTo(this.app.store);
  }

  private nowMs(): number {
    return this.app.phone.clock.nowMs();
  }
}

/** A sample without a place, as the engine still tells its speed. */
function withoutPlace({ Data: { EcuSpeedMilliknots = 0 } }: VgGpsEvent) {
  return { GpsLatitude: 0, GpsLongitude: 0, EcuSpeedMilliknots };
}

function isCanadian(seed: number): boolean {
  return seed % 2 === 0;
}

/** Fails with a sentence where a log says what didn't happen, or lacks what the phone could know. Half the days are Canadian. */
export async function runGateway(
  seed: number,
  tell: (text: string) => void = () => undefined,
  steps = 40,
): Promise<void> {
  const { app, close } = openDriverApp();
  const stopRecording = keepRecording(app.phone.clock);
  try {
    if (isCanadian(seed)) {
      driverAppLevers.setFlags({ organizationId: haulage, flags: { hasCanadaEldFeaturesTest: true } });
      driverAppSetups.change(haulage, { settings: driverAppSetups.get(canadians).settings });
    }
    await app.start();
    await new GatewayRun(app, seed, tell).run(steps);
  } finally {
    stopRecording();
    await close();
  }
}
