import '../apps/as_driver_app.ts';

import { strict as assert } from 'node:assert';
import { selectDriverAuthState } from '#accounts/driver_auth_selectors.ts';
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { statusShort } from '#design_system/duty_status/duty_status_entries.ts';
import { driverChangeViewingDriverId } from '#driver/current_drivers/co_driver_actions.ts';
import {
  driverHosDutyStatusChangeComponentSetSelectedDutyStatus,
  driverHosDutyStatusChangeComponentSubmit,
} from '#driver/hos/duty_status_change/duty_status_change_actions.ts';
import { isLogInForce } from '#driver/hos/logs/hos_log_rows.ts';
import { driverChangeSteeringWheelDriverId } from '#driver/hos/vehicle_sessions/vehicle_session_actions.ts';
import { selectDriverHosEld } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import {
  selectDriverCurrentVehicleId,
  selectDriverSteeringWheelCurrentOpenVehicleAssignment,
  selectDriverSteeringWheelDriverId,
} from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { driverLeaveVehicle } from '#driver/vehicles/driver_vehicles_actions.ts';
import { isRecordedLogType } from '#eld_recording/log_replay.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import {
  DRIVING_ID,
  OFF_DUTY_ID,
  ON_DUTY_ID,
  PERSONAL_CONVEYANCE_ID,
  SLEEPER_ID,
  YARD_MOVE_ID,
} from '#hos_rules/duty_status_constants.ts';
import type { DemoDriver } from '../../local/cloud/demo/drivers.ts';
import { demoDrivers } from '../../local/cloud/demo/drivers.ts';
import { demoVehicles } from '../../local/cloud/demo/vehicles.ts';
import { hoursOf } from '../../local/cloud/hours/driver_hours.ts';
import { truckLevers } from '../../local/levers/truck_levers.ts';
import type { SeededRandom } from '../../local/seeded_random.ts';
import { seededRandom } from '../../local/seeded_random.ts';
import { firstStartMs } from '../../local/world_clock.ts';
import type { DriverApp } from '../apps/driver_app.ts';
import { openDriverApp } from '../apps/driver_app.ts';
import { openDriverAppBeside } from '../apps/driver_app_beside.ts';
import type { Walk } from '../driver/cab.ts';
import { carryApp, keepRecording } from '../driver/cab.ts';
import { claimVehicle } from '../driver/driver_equipment.ts';
import { RoadLedger } from './road_ledger.ts';

const MINUTE = MILLISECONDS_IN_MINUTE;
/** Of each phone. */
const CREWS = [['tom'], ['maria'], ['noah']] as const;
const CREWS_WITH_TEAM = [['tom'], ['dana', 'eli']] as const;
const TRUCKS = [demoVehicles.truck18, demoVehicles.truck22] as const;
const CHOSEN = [OFF_DUTY_ID, SLEEPER_ID, ON_DUTY_ID, PERSONAL_CONVEYANCE_ID, YARD_MOVE_ID];
const SAVED_AFTER_MS = 4 * MILLISECONDS_IN_SECOND;

interface Handset {
  readonly app: DriverApp;
  readonly walk: Walk;
  isOn: boolean;
}

/** One driver, or a team, with a phone. */
class Crew {
  readonly names: readonly DemoDriver[];
  readonly driverIds: readonly number[];
  atTheWheelId: number;
  /** The last one is in the pocket, the others in a drawer. */
  readonly phones: Handset[];
  /** In which they sit, whatever the phone knows. */
  truckId: number | undefined;
  /** By the app, with whichever phone. Nobody drives a truck that he hasn't chosen. */
  chosenTruckId: number | undefined;
  drivesSinceMs: number | undefined;
  hasInternet = true;

  constructor(names: readonly DemoDriver[], phone: Handset) {
    this.names = names;
    this.driverIds = names.map((name) => demoDrivers[name]);
    this.atTheWheelId = this.driverIds[0] ?? 0;
    this.phones = [phone];
  }

  get isTeam(): boolean {
    return this.names.length > 1;
  }

  get phone(): Handset {
    const last = this.phones.at(-1);
    assert(last);
    return last;
  }

  get app(): DriverApp {
    return this.phone.app;
  }

  get isSignedIn(): boolean {
    return this.phone.isOn && this.app.select(selectDriverAuthState) === DriverAuthStatus.signedIn;
  }
}

/** Drivers who share two trucks, each with a phone that is often offline, dead or new. */
class RoadRun {
  private readonly first: DriverApp;
  private readonly random: SeededRandom;
  private readonly say: (text: string) => void;
  private readonly crews: readonly Crew[];
  private readonly openPhone: () => Promise<DriverApp>;
  private readonly ledger = new RoadLedger(firstStartMs());
  /** By the truck: since when its engine has been off, where a driver has switched it off. */
  private readonly enginesOffMs = new Map<number, number>();

  constructor(
    apps: readonly DriverApp[],
    openPhone: () => Promise<DriverApp>,
    seed: number,
    tell: (text: string) => void,
  ) {
    const [first] = apps;
    assert(first);
    this.first = first;
    this.openPhone = openPhone;
    this.random = seededRandom(seed);
    this.say = (text) => tell(`${new Date(this.nowMs()).toISOString().slice(11, 19)} ${text}`);
    const crews = apps.length === CREWS.length ? CREWS : CREWS_WITH_TEAM;
    this.crews = apps.map((app, i) => new Crew(crews[i] ?? [], { app, walk: carryApp(app), isOn: true }));
  }

  async run(steps: number): Promise<void> {
    for (const crew of this.crews) {
      const [first = 'tom', second] = crew.names;
      await crew.app.signIn(first);
      if (!second) continue;
      await this.board(crew);
      await crew.app.addCoDriver(second);
    }
    for (let step = 0; step < steps; step += 1) {
      await this.doSomething(this.random.pick(this.crews));
      await this.letTimePass(this.random.pick([0, 1, 2, 4, 7, 15, 40]));
    }
    await this.comeHome();
    for (const driverId of this.crews.flatMap(({ driverIds }) => driverIds)) this.tellLog(driverId);
    for (const crew of this.crews) for (const driverId of crew.driverIds) this.check(crew, driverId);
  }

  private tellLog(driverId: number): void {
    const { hosLogs, sessions } = hoursOf(driverId);
    const time = (ms: number) => new Date(ms).toISOString().slice(11, 19);
    const entries = hosLogs
      .filter(({ logAtMs }) => logAtMs >= firstStartMs())
      .map(
        (log) =>
          `${statusShort(log.dutyStatus ?? 0)}${isRecordedLogType(log.logType ?? 0) ? '*' : ''} ${time(log.logAtMs)}`,
      );
    const rides = sessions
      .filter(({ endMs }) => !endMs || endMs > firstStartMs())
      .map(({ vehicleId, startMs, endMs }) => `${vehicleId % 100} ${time(startMs)}-${endMs ? time(endMs) : ''}`);
    this.say(`${driverId}: ${entries.join(', ')}; in ${rides.join(', ')}`);
  }

  /** All that a crew could do now; one that stands there twice is done twice as often. */
  private async doSomething(crew: Crew): Promise<void> {
    const { truckId, phone } = crew;
    const isMoving = crew.drivesSinceMs !== undefined;
    const moves: ((crew: Crew) => Promise<void> | void)[] = [
      this.changeNetwork,
      ...(phone.isOn ? [this.loseBattery] : [this.charge, this.charge, this.charge]),
      ...(phone.isOn && !isMoving && !crew.isTeam ? [this.changePhone] : []),
    ];
    if (isMoving) moves.push(this.stop, this.stop, this.stop, this.stop);
    else if (crew.isSignedIn) {
      moves.push(
        this.chooseStatus,
        this.chooseStatus,
        this.chooseStatus,
        crew.isTeam ? this.changeSeats : this.signOut,
      );
      if (truckId === undefined) moves.push(this.board, this.board, this.board, this.board, this.board, this.board);
      else moves.push(crew.isTeam ? this.changeSeats : this.leave, this.walkAway);
    } else if (phone.isOn) moves.push(this.signIn, this.signIn, this.signIn);
    if (truckId !== undefined && !isMoving && crew.chosenTruckId === truckId) moves.push(...Array(8).fill(this.drive));
    const move = this.random.pick(moves);
    this.say(`${crew.names.join(' and ')}: ${move.name}`);
    await move.call(this, crew);
  }

  private changeNetwork(crew: Crew): void {
    crew.hasInternet = this.random.integer(0, 1) === 1;
    this.connect(crew);
  }

  /** The truck's own Wi-Fi is always there. */
  private connect({ app, phone, truckId, hasInternet }: Crew): void {
    phone.walk.goTo(truckId);
    if (hasInternet) app.goOnline();
    else app.goOffline();
    if (!hasInternet && truckId !== undefined)
      app.phone.network.report({ connectionType: 'wifi', isInternetReachable: false });
  }

  private async loseBattery({ phone }: Crew): Promise<void> {
    await this.first.pass(SAVED_AFTER_MS);
    await phone.app.kill();
    phone.isOn = false;
  }

  private async charge({ phone }: Crew): Promise<void> {
    if (phone.isOn) return;
    await phone.app.start();
    phone.isOn = true;
  }

  /** The old one goes into a drawer, with whatever it still has to send. */
  private async changePhone(crew: Crew): Promise<void> {
    if (crew.phones.length > 1) return;
    await this.loseBattery(crew);
    crew.phone.walk.goTo(undefined);
    const app = await this.openPhone();
    const walk = carryApp(app, crew.truckId);
    crew.phones.push({ app, walk, isOn: true });
    await app.start();
    await this.signIn(crew);
    // It knows of no truck that the old one hasn't told of.
    if (crew.truckId !== undefined) await this.take(crew, crew.truckId);
  }

  private async signIn(crew: Crew): Promise<void> {
    crew.hasInternet = true;
    this.connect(crew);
    await crew.app.signIn(crew.names[0] ?? 'tom');
  }

  private async signOut(crew: Crew): Promise<void> {
    const atMs = crew.app.select(selectGlobalNowMsWithSecondsPrecision);
    await crew.app.signOut();
    this.ledger.addStatus(crew.atTheWheelId, atMs, OFF_DUTY_ID);
    this.getOut(crew);
  }

  private chooseStatus({ app, driverIds, truckId, isTeam }: Crew): void {
    const driverId = this.random.pick(driverIds);
    if (isTeam) app.dispatch(driverChangeViewingDriverId(driverId));
    const status = this.random.pick(truckId === undefined || isTeam ? CHOSEN.slice(0, 3) : CHOSEN);
    const atMs = app.select(selectGlobalNowMsWithSecondsPrecision);
    app.dispatch(driverHosDutyStatusChangeComponentSetSelectedDutyStatus(status));
    app.dispatch(driverHosDutyStatusChangeComponentSubmit());
    this.ledger.addStatus(driverId, atMs, status);
  }

  private changeSeats(crew: Crew): void {
    const session = crew.app.select(selectDriverSteeringWheelCurrentOpenVehicleAssignment);
    const newDriverId = crew.driverIds.find((id) => id !== session?.driverId);
    if (!session || !newDriverId) return;
    const { orgId, driverId: oldDriverId, sessionUuid: oldDriverSessionUUID } = session;
    const atMs = crew.app.select(selectGlobalNowMsWithSecondsPrecision);
    crew.app.dispatch(driverChangeSteeringWheelDriverId({ orgId, oldDriverId, oldDriverSessionUUID, newDriverId }));
    for (const driverId of crew.driverIds) this.ledger.addChangeOfTruck(driverId, atMs);
    crew.atTheWheelId = newDriverId;
  }

  private async board(crew: Crew): Promise<void> {
    const free = TRUCKS.filter((id) => this.crews.every(({ truckId }) => truckId !== id));
    if (free.length === 0) return;
    const truckId = this.random.pick(free);
    crew.truckId = truckId;
    this.connect(crew);
    await this.take(crew, truckId);
  }

  private async take(crew: Crew, truckId: number): Promise<void> {
    const { app } = crew;
    while (app.alert) app.press();
    if (app.select(selectDriverCurrentVehicleId) !== truckId) {
      const atMs = app.select(selectGlobalNowMsWithSecondsPrecision);
      await claimVehicle(app, truckId);
      assert.equal(app.select(selectDriverCurrentVehicleId), truckId, 'The truck was not taken');
      for (const driverId of crew.driverIds) this.ledger.addChangeOfTruck(driverId, atMs);
    }
    crew.atTheWheelId = app.select(selectDriverSteeringWheelDriverId) ?? crew.atTheWheelId;
    crew.chosenTruckId = truckId;
  }

  private leave(crew: Crew): void {
    const { app, atTheWheelId: id } = crew;
    if (app.select(selectDriverCurrentVehicleId)) {
      const atMs = app.select(selectGlobalNowMsWithSecondsPrecision);
      const wasDriving = this.shownStatus(crew) === DRIVING_ID;
      app.dispatch(driverLeaveVehicle());
      if (wasDriving) this.ledger.addStatus(id, atMs, OFF_DUTY_ID);
      else this.ledger.addChangeOfTruck(id, atMs);
    }
    this.getOut(crew);
  }

  private shownStatus({ app, atTheWheelId: id }: Crew): DutyStatusId | undefined {
    return app.select(selectDriverHosEld).stateByDriverId[id]?.hosLogs.findLast(isLogInForce)?.dutyStatus;
  }

  /** He tells nobody. */
  private walkAway(crew: Crew): void {
    this.getOut(crew);
  }

  private getOut(crew: Crew): void {
    crew.truckId = undefined;
    this.connect(crew);
    crew.chosenTruckId = undefined;
  }

  private drive(crew: Crew): void {
    assert(crew.truckId);
    // Within the limit of a yard move.
    truckLevers.driveTruck({ vehicleId: crew.truckId, speedMph: 18 });
    crew.drivesSinceMs = this.nowMs();
    // What he chose before the engine was switched off is over; what he chose since is for this way.
    if (this.ledger.lastStatusMs(crew.atTheWheelId) < (this.enginesOffMs.get(crew.truckId) ?? 0)) {
      this.ledger.addChangeOfTruck(crew.atTheWheelId, crew.drivesSinceMs - 1);
    }
    this.enginesOffMs.delete(crew.truckId);
  }

  private stop(crew: Crew): void {
    const { truckId: vehicleId, drivesSinceMs: startMs } = crew;
    if (!vehicleId || startMs === undefined) return;
    truckLevers.stopTruck({ vehicleId });
    this.ledger.addTrip({ driverId: crew.atTheWheelId, vehicleId, startMs, endMs: this.nowMs() });
    crew.drivesSinceMs = undefined;
    if (this.random.integer(0, 1)) {
      truckLevers.switchEngine({ vehicleId, isOn: false });
      this.enginesOffMs.set(vehicleId, this.nowMs());
    }
  }

  /** Everything is on and online, also what lay in a drawer, until all is sent and told. */
  private async comeHome(): Promise<void> {
    this.say('All come home');
    for (const crew of this.crews) {
      this.stop(crew);
      for (const phone of crew.phones) {
        if (!phone.isOn) await phone.app.start();
        phone.isOn = true;
        phone.app.goOnline();
      }
    }
    await this.letTimePass(10);
    for (const { app } of this.crews.flatMap(({ phones }) => phones)) await app.untilSent(30 * MINUTE);
    await this.letTimePass(10);
    await this.first.pass(MINUTE);
  }

  private check(crew: Crew, driverId: number): void {
    const { hosLogs } = hoursOf(driverId);
    const describe = (logs = hosLogs) =>
      logs
        .filter(({ logAtMs }) => logAtMs >= firstStartMs())
        .map(({ id, logAtMs, dutyStatus }) => [id, logAtMs, dutyStatus]);
    for (const { app } of crew.phones) {
      const driverState = app.select(selectDriverHosEld).stateByDriverId[driverId];
      if (driverState)
        assert.deepEqual(describe([...driverState.hosLogs]), describe(), `${driverId}: phone and cloud differ`);
    }
    this.ledger.check(driverId, this.nowMs() - 20 * MINUTE);
  }

  private async letTimePass(minutes: number): Promise<void> {
    this.first.phone.clock.sleep(minutes * MINUTE);
    await this.first.pass(10 * MILLISECONDS_IN_SECOND);
  }

  private nowMs(): number {
    return this.first.phone.clock.nowMs();
  }
}

/** Fails with a sentence where a log doesn't say what happened. The same seed does the same. */
export async function runRoad(seed: number, tell: (text: string) => void = () => undefined, steps = 40): Promise<void> {
  const { app: first, close } = openDriverApp();
  const closes = [close];
  const openPhone = async () => {
    const { app, close: closeOther } = await openDriverAppBeside(first);
    closes.unshift(closeOther);
    return app;
  };
  const apps = [first, await openPhone(), ...(seed % 2 ? [await openPhone()] : [])];
  const stopRecording = keepRecording(first.phone.clock);
  try {
    for (const app of apps) await app.start();
    await new RoadRun(apps, openPhone, seed, tell).run(steps);
  } finally {
    stopRecording();
    for (const closeOne of closes) await closeOne();
  }
}
