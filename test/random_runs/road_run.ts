/*
 * Plays a random day on the road from a seed and fails where the logs don't say what happened.
 * runRoad opens two or three driver apps, shortens the drivers' history and hands the apps to a
 * RoadRun, which signs the crews in and draws one possible move after another, with time passing
 * in between. Moves that should change a log enter this in the ledger as well. At the end the
 * phones must have sent everything before they are compared with the cloud, and the cloud with the
 * ledger.
 */
import '../apps/as_driver_app.ts';

import { strict as assert } from 'node:assert';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { statusShort } from '#design_system/duty_status/duty_status_entries.ts';
import { driverChangeViewingDriverId } from '#driver/current_drivers/co_driver_actions.ts';
import {
  driverHosDutyStatusChangeComponentSetSelectedDutyStatus,
  driverHosDutyStatusChangeComponentSubmit,
} from '#driver/hos/duty_status_change/duty_status_change_actions.ts';
import { isLogInForce } from '#driver/hos/logs/hos_log_rows.ts';
import { selectDriverHosEld } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import {
  OFF_DUTY_ID,
  ON_DUTY_ID,
  PERSONAL_CONVEYANCE_ID,
  SLEEPER_ID,
  YARD_MOVE_ID,
} from '#hos_rules/duty_status_constants.ts';
import { isRecordedLogType } from '#hos_rules/log_type_constants.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { haulage } from '#local/cloud/demo/organizations.ts';
import { hoursOf } from '#local/cloud/hours/driver_hours.ts';
import { openSessionOf } from '#local/cloud/hours/vehicle_sessions.ts';
import { driverAppLevers } from '#local/levers/driver_app_levers.ts';
import { firstStartMs } from '#local/world_clock.ts';
import type { DriverApp } from '../apps/driver_app.ts';
import { openDriverApp } from '../apps/driver_app.ts';
import { openDriverAppBeside } from '../apps/driver_app_beside.ts';
import { carryApp, keepRecording } from '../driver/cab.ts';
import { Crew } from './road_crew.ts';
import { forgetOldHours, travelLight } from './road_luggage.ts';
import { Paperwork } from './road_paperwork.ts';
import { answerPrompt } from './road_prompts.ts';
import { RoadTrucks } from './road_trucks.ts';

const MINUTE = MILLISECONDS_IN_MINUTE;
/** The drivers of each phone. */
const CREWS = [['tom'], ['maria'], ['noah']] as const;
const CREWS_WITH_TEAM = [['tom'], ['dana', 'eli']] as const;
/** How far a phone's clock is ahead. */
const CLOCKS_MS = [0, 0, 7 * MINUTE, -7 * MINUTE, 2 * MILLISECONDS_IN_HOUR, -2 * MILLISECONDS_IN_HOUR];
/**
 * Drawn evenly, so two steps in nine follow at once. The values lie on both sides of the five
 * minutes after which a standstill counts as a stop.
 */
const MINUTES_BETWEEN = [0, 0, 1, 1, 2, 4, 7, 15, 40];
/**
 * The order matters: chooseStatus offers only the first three to a team or to a driver without a
 * truck.
 */
const CHOSEN = [OFF_DUTY_ID, SLEEPER_ID, ON_DUTY_ID, PERSONAL_CONVEYANCE_ID, YARD_MOVE_ID];
/**
 * The ledger already holds what the driver did last, so the phone gets this long before it is
 * killed.
 */
const SAVED_AFTER_MS = 4 * MILLISECONDS_IN_SECOND;

/**
 * Drivers who share two trucks, each with a phone that is often offline, dead, new or wrong about the time, while they and the
 * office edit the day's logs.
 */
class RoadRun extends RoadTrucks {
  private readonly openPhone: () => Promise<DriverApp>;
  /**
   * Field initializers run after super() has returned, so what the base class sets up is there.
   * Sharing its random source keeps the paperwork part of the seed's one sequence.
   */
  private readonly paperwork = new Paperwork(this.random, this.ledger, this.say);

  constructor(
    apps: readonly DriverApp[],
    openPhone: () => Promise<DriverApp>,
    seed: number,
    tell: (text: string) => void,
  ) {
    // The number of phones decides: seed 7 opens three, for Tom, Maria and Noah; seed 8 opens two,
    // for Tom and for the team of Dana and Eli.
    const names = apps.length === CREWS.length ? CREWS : CREWS_WITH_TEAM;
    super(
      apps.map((app, i) => new Crew(names[i] ?? [], { app, walk: carryApp(app), isOn: true })),
      seed,
      tell,
    );
    this.openPhone = openPhone;
  }

  async run(steps: number): Promise<void> {
    for (const crew of this.crews) {
      const [first = 'tom', second] = crew.names;
      await crew.app.signIn(first);
      // One of the drivers begins in the middle of his shift.
      const heldId = openSessionOf(crew.atTheWheelId)?.vehicleId;
      // The cloud already has him in a truck. Without this entry doSomething would not count the
      // truck as his, and would not let him drive it.
      if (heldId) this.holders.set(heldId, crew);
      if (!second) continue;
      await this.board(crew);
      await crew.app.addCoDriver(second);
    }
    let crew = this.random.pick(this.crews);
    for (let step = 0; step < steps; step += 1) {
      // Half of the time the same crew goes on: much goes wrong between two things that somebody does in a row.
      if (this.random.integer(0, 1)) crew = this.random.pick(this.crews);
      await this.doSomething(crew);
      await this.letTimePass(this.random.pick(MINUTES_BETWEEN));
    }
    // The order of the end matters. Phones that were offline must first deliver their changes. The
    // logs are told before anything is asserted, so that a failure comes with them. Claims are
    // settled on the final logs, and before the checks, which would otherwise expect the driving
    // in the logs of every driver who claimed it.
    await this.comeHome();
    for (const driverId of this.crews.flatMap(({ driverIds }) => driverIds)) this.tellLog(driverId);
    this.ledger.settleClaims();
    for (const crew of this.crews) for (const driverId of crew.driverIds) this.check(crew, driverId);
    this.ledger.checkUnassigned();
  }

  /**
   * Tells a driver's logs and rides since the run began, in UTC. A star marks a recorded log, a
   * truck is named by the last two digits of its id, and a ride that still goes on has no end:
   * vehicle 1042 gives "42 beside 08:10:00-" for a passenger.
   */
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
      .map(
        ({ vehicleId, isPassenger, startMs, endMs }) =>
          `${vehicleId % 100}${isPassenger ? ' beside' : ''} ${time(startMs)}-${endMs ? time(endMs) : ''}`,
      );
    this.say(`${driverId}: ${entries.join(', ')}; in ${rides.join(', ')}`);
  }

  /** The crew does one of the things that it could do now. One that stands here twice is done twice as often. */
  private async doSomething(crew: Crew): Promise<void> {
    const { truckId, phone } = crew;
    const isMoving = crew.drivesSinceMs !== undefined;
    // An entry's weight is the number of times it is listed. A moving crew whose phone is on, with
    // no free truck and no next crew, has eleven entries: four for the network, one each for
    // clock, proposal and battery, and four that stop the truck.
    const moves: ((crew: Crew) => Promise<void> | void)[] = [
      // The network changes often, so that what begins without one meets what others do meanwhile.
      ...Array(4).fill(this.changeNetwork),
      this.setClock,
      this.propose,
      ...(this.findFreeTrucks().length > 0 ? [this.lendTruck] : []),
      ...(phone.isOn ? [this.loseBattery] : [this.charge, this.charge, this.charge]),
      ...(phone.isOn && !isMoving && !crew.isTeam && crew.phones.length === 1 ? [this.changePhone] : []),
    ];
    if (truckId !== undefined && this.findNextCrew()) moves.push(this.handOver, this.handOver, this.handOver);
    if (isMoving) moves.push(this.stop, this.stop, this.stopAndAnswer, this.stopAndAnswer);
    else if (crew.isSignedIn) {
      // findDue returns names of methods of this class, which are looked up here, so certifyToday,
      // answerOffice and claimDriving must be called the same in both places. A name that is
      // returned twice weighs twice.
      moves.push(
        this.chooseStatus,
        this.chooseStatus,
        this.chooseStatus,
        crew.isTeam ? this.changeSeats : this.signOut,
        this.editLog,
        this.editLog,
        ...this.paperwork.findDue(crew).map((due) => this[due]),
      );
      if (truckId === undefined) moves.push(this.board, this.board, this.board, this.board, this.board, this.board);
      else {
        moves.push(crew.isTeam ? this.changeSeats : this.leave, this.walkAway, this.walkAway);
        if (this.findEmptyTrucks().length > 0) moves.push(this.changeTruck, this.changeTruck);
      }
    } else if (phone.isOn) moves.push(this.signIn, this.signIn, this.signIn);
    // Sitting in a truck is not enough to drive it: the crew must also have chosen it, and nobody
    // else may have become its holder since.
    const isTheirs = truckId !== undefined && crew.chosenTruckId === truckId && this.holders.get(truckId) === crew;
    if (isTheirs && !isMoving) {
      moves.push(...Array(8).fill(this.drive));
      if (this.enginesOffMs.has(truckId)) moves.push(this.startEngine, this.startEngine, this.startEngine);
    }
    const move = this.random.pick(moves);
    this.say(`${crew.names.join(' and ')}: ${move.name}`);
    // The moves are listed as bare methods, which gives them a name to tell but no object, so this
    // has to be supplied.
    await move.call(this, crew);
    // These ten seconds belong to the run, so a seed can take another course with this setting
    // than without it.
    if (process.env.TELL === '2') {
      await this.first.pass(10_000);
      this.tellLog(crew.atTheWheelId);
    }
  }

  /**
   * The flag belongs to the crew and not to the phone, so it outlasts a dead battery; connect
   * applies it.
   */
  private changeNetwork(crew: Crew): void {
    crew.hasInternet = !crew.hasInternet;
    this.connect(crew);
  }

  private async setClock({ phone }: Crew): Promise<void> {
    // Leaving out the present value makes the clock really jump. From 0 both zeros drop out and
    // four values remain; from seven minutes ahead, two of the five that remain set it right
    // again.
    phone.app.clockAheadMs = this.random.pick(CLOCKS_MS.filter((ms) => ms !== phone.app.clockAheadMs));
    phone.hasUnseenClock = !phone.isOn;
    await this.first.pass(2 * MILLISECONDS_IN_SECOND);
  }

  private async loseBattery({ phone }: Crew): Promise<void> {
    await this.first.pass(SAVED_AFTER_MS);
    await phone.app.kill();
    phone.isOn = false;
  }

  private async charge(crew: Crew): Promise<void> {
    const { phone } = crew;
    if (phone.isOn) return;
    // Where nothing else tells the time, a clock that was set meanwhile can't be told from a long sleep.
    if (phone.hasUnseenClock) crew.hasInternet = true;
    // The network is settled before the app starts, so that it wakes up to the state the crew is
    // in.
    this.connect(crew);
    await phone.app.start();
    phone.isOn = true;
    phone.hasUnseenClock = false;
  }

  /** The driver gets a new phone. The old one goes into a drawer once it has sent everything. */
  private async changePhone(crew: Crew): Promise<void> {
    crew.hasInternet = true;
    this.connect(crew);
    await crew.app.untilSent();
    await this.loseBattery(crew);
    // The old phone leaves the truck but stays in the crew's list, so comeHome switches it on
    // again and check compares it too.
    crew.phone.walk.goTo(undefined);
    const app = await this.openPhone();
    const walk = carryApp(app, crew.truckId);
    crew.phones.push({ app, walk, isOn: true });
    await app.start();
    await this.signIn(crew);
    if (crew.truckId !== undefined) await this.take(crew, crew.truckId);
  }

  private async signIn(crew: Crew): Promise<void> {
    crew.hasInternet = true;
    this.connect(crew);
    await crew.app.signIn(crew.names[0] ?? 'tom');
  }

  private async signOut(crew: Crew): Promise<void> {
    // Time and status are read before the sign-out, which may change both.
    const atMs = this.nowMs();
    // The sign-out of a driver who is off duty already enters nothing.
    const isOffDuty = this.shownStatus(crew) === OFF_DUTY_ID;
    await crew.app.signOut();
    if (!isOffDuty) this.ledger.addStatus(crew.atTheWheelId, atMs, OFF_DUTY_ID);
    this.release(crew);
    this.getOut(crew);
  }

  private chooseStatus({ app, driverIds, truckId, isTeam }: Crew): void {
    const driverId = this.random.pick(driverIds);
    if (isTeam) app.dispatch(driverChangeViewingDriverId(driverId));
    const status = this.random.pick(truckId === undefined || isTeam ? CHOSEN.slice(0, 3) : CHOSEN);
    const atMs = this.nowMs();
    app.dispatch(driverHosDutyStatusChangeComponentSetSelectedDutyStatus(status));
    app.dispatch(driverHosDutyStatusChangeComponentSubmit());
    this.ledger.addStatus(driverId, atMs, status);
  }

  /**
   * Reads the phone and not the cloud, which may differ while the phone is offline. Undefined if
   * the phone has no state for the driver.
   */
  private shownStatus({ app, atTheWheelId: id }: Crew): DutyStatusId | undefined {
    return app.select(selectDriverHosEld).stateByDriverId[id]?.hosLogs.findLast(isLogInForce)?.dutyStatus;
  }

  /**
   * A stop is known after five minutes. A driver who has chosen a status before he looks at the question is not asked
   * any more.
   */
  private async stopAndAnswer(crew: Crew): Promise<void> {
    await this.stop(crew);
    await this.letTimePass(this.random.pick([6, 6, 9]));
    // One time in three. A team is left out because chooseStatus might pick the driver who is not
    // at the wheel, and the question would stay open.
    const choosesFirst = crew.isSignedIn && !crew.isTeam && this.random.integer(0, 2) === 0;
    if (choosesFirst) this.chooseStatus(crew);
    const answer = this.answerPrompt(crew);
    // Both "nothing" and "nothing that counts" pass: neither has put an answer into the ledger.
    assert(!choosesFirst || answer.startsWith('nothing'), `${crew.atTheWheelId} is asked about a stop that is over`);
  }

  protected override async startEngine(crew: Crew): Promise<void> {
    await super.startEngine(crew);
    this.answerPrompt(crew);
  }

  private answerPrompt(crew: Crew): string {
    const answer = crew.isSignedIn ? answerPrompt(crew, this.random, this.ledger) : 'nothing';
    this.say(`  ${crew.atTheWheelId} says ${answer}`);
    return answer;
  }

  /**
   * This and the next four only pass the crew on, so that the paperwork can be drawn and told like
   * any other move.
   */
  private propose(crew: Crew): void {
    this.paperwork.propose(crew);
  }

  private editLog(crew: Crew): void {
    this.paperwork.editLog(crew);
  }

  private certifyToday(crew: Crew): void {
    this.paperwork.certifyToday(crew);
  }

  private answerOffice(crew: Crew): void {
    this.paperwork.answerOffice(crew);
  }

  private claimDriving(crew: Crew): void {
    this.paperwork.claimDriving(crew);
  }

  /** All phones are on and online, also those in drawers, until everything is sent and told. */
  private async comeHome(): Promise<void> {
    this.say('All come home');
    for (const crew of this.crews) {
      await this.stop(crew);
      for (const phone of crew.phones) {
        phone.app.goOnline();
        if (!phone.isOn) await phone.app.start();
        phone.isOn = true;
      }
    }
    // Longer than the five minutes that make a stop, so the last one is known before the phones
    // are asked whether all is sent. The second wait lets them hear what the others sent.
    await this.letTimePass(10);
    for (const { app } of this.crews.flatMap(({ phones }) => phones)) await app.untilSent(30 * MINUTE);
    await this.letTimePass(10);
    await this.first.pass(MINUTE);
    // A proposal that is still pending has changed no log, so an acceptance that the ledger holds
    // for it must not count.
    for (const driverId of this.crews.flatMap(({ driverIds }) => driverIds))
      for (const edit of hoursOf(driverId).pendingCarrierEdits) this.ledger.withdraw(driverId, edit);
  }

  private check(crew: Crew, driverId: number): void {
    const { hosLogs } = hoursOf(driverId);
    const describe = (logs = hosLogs) =>
      logs
        .filter(({ logAtMs }) => logAtMs >= firstStartMs())
        .map(({ id, logAtMs, dutyStatus }) => [id, logAtMs, dutyStatus]);
    // Old phones are compared as well. One that holds no state for this driver is passed over.
    for (const { app } of crew.phones) {
      const driverState = app.select(selectDriverHosEld).stateByDriverId[driverId];
      if (driverState)
        assert.deepEqual(describe([...driverState.hosLogs]), describe(), `${driverId}: phone and cloud differ`);
    }
    // The last twenty minutes are left out. comeHome lets at least twenty-one pass after the last
    // truck has stopped, so the driving is still covered.
    this.ledger.check(driverId, this.nowMs() - 20 * MINUTE);
  }
}

/** Fails with a sentence where a log doesn't say what happened. The same seed does the same. */
export async function runRoad(seed: number, tell: (text: string) => void = () => undefined, steps = 40): Promise<void> {
  const { app: first, close } = openDriverApp();
  const closes = [close];
  const openPhone = async () => {
    const { app, close: closeOther } = await openDriverAppBeside(first);
    // Put in front, so that the phones are closed in reverse order and the first, beside which the
    // others were opened, comes last. Phones bought during the run are closed this way too.
    closes.unshift(closeOther);
    travelLight(app);
    return app;
  };
  // Without this flag, driving that a driver has claimed is as firm as what was recorded under his name.
  const flags = { hasEnableEditingPreviouslyUnassignedTime: false };
  // The ledger reckons with this: after a claim it lets an edit turn the driving only into another
  // way of driving.
  driverAppLevers.setFlags({ organizationId: haulage, flags });
  const apps = [first, await openPhone(), ...(seed % 2 ? [await openPhone()] : [])];
  travelLight(first);
  // Done before any phone starts, so that none loads the long history.
  for (const name of [...CREWS, ...CREWS_WITH_TEAM].flat()) forgetOldHours(demoDrivers[name]);
  const stopRecording = keepRecording(first.phone.clock);
  try {
    for (const app of apps) await app.start();
    await new RoadRun(apps, openPhone, seed, tell).run(steps);
  } finally {
    // Also reached when a check fails. The recording uses the first phone's clock, so it ends
    // before that phone is closed.
    stopRecording();
    for (const closeOne of closes) await closeOne();
  }
}
