/*
 * Plays a seeded series of driver actions, network failures and app deaths against the phone app
 * and the local cloud, and holds both to a ledger of what was done. Each step does one thing, lets
 * some time pass, reads the actions the app has logged and compares the phone's statuses with the
 * ledger. Moves enter their own facts, while sessions are entered from the queued changes. At the
 * end all that waits is delivered before the cloud is checked, and the app is restarted so that
 * its download can be compared with the cloud's records.
 */
import '../apps/as_driver_app.ts';

import { strict as assert } from 'node:assert';
import { driverStartNextAuthFlow } from '#accounts/driver_auth_actions.ts';
import { selectDriverCurrentAuthTask } from '#accounts/driver_auth_selectors.ts';
import { selectDriverAllDriverIds, selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import type { AnyPendingAction } from '#connection/queues/pending_action_types.ts';
import { globalEnqueuePendingAction } from '#connection/queues/pending_actions_actions.ts';
import { selectGlobalPendingActionsQueuesMap } from '#connection/queues/pending_actions_selectors.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import { globalError } from '#core/store/global_actions.ts';
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { FakeAnswer, SeenRequest } from '#device/testing/fake_network.ts';
import { driverChangeViewingDriverId } from '#driver/current_drivers/co_driver_actions.ts';
import { selectDriverHosChartDetailForToday } from '#driver/hos/charts/chart_details_selectors.ts';
import { selectDriverHosCurrentHosLog } from '#driver/hos/logs/driver_hos_logs_selectors.ts';
import {
  driverChangeSteeringWheelDriverId,
  driverHosPassengerSigninVehicle,
} from '#driver/hos/vehicle_sessions/vehicle_session_actions.ts';
import { selectDriverHosEld, selectDriverHosLogsStateByDriverId } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { driverSignInToVehicle } from '#driver/vehicles/driver_vehicles_actions.ts';
import { selectDriverHasVehicle } from '#driver/vehicles/driver_vehicles_selectors.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { LOG_TYPE } from '#hos_rules/log_type_constants.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { hoursOf } from '#local/cloud/hours/driver_hours.ts';
import type { SeededRandom } from '#local/seeded_random.ts';
import { seededRandom } from '#local/seeded_random.ts';
import type { DriverApp } from '../apps/driver_app.ts';
import { openDriverApp } from '../apps/driver_app.ts';
import { MOST_UNSAVED_MS } from '../apps/failing_disk.ts';
import { goodNetwork } from '../apps/failing_network.ts';
import type { Entry, Fact } from './hours_ledger.ts';
import { HoursLedger } from './hours_ledger.ts';
import type { Mover } from './hours_moves.ts';
import { chooseVehicle, DAYS_BACK, goOffDuty, moves } from './hours_moves.ts';

const STEPS = 70;
/**
 * The ledger follows all five from the start, signed in or not, so a change that lands under the
 * wrong one of them is noticed.
 */
const NAMES = ['maria', 'tom', 'dana', 'eli', 'noah'] as const;
/**
 * The longest delay that `carry` gives a late request. Waiting this long after the last one was
 * sent is what lets the run treat late requests as delivered, so the delay and the waits must
 * share this value.
 */
const LATEST_ARRIVAL_MS = 90_000;
const PATIENCE_MS = 30 * MILLISECONDS_IN_MINUTE;

/** One phone of the haulier over many lives of the app and many drivers, on a network that fails, before the local cloud. */
class HoursRun {
  private readonly app: DriverApp;
  private readonly random: SeededRandom;
  private readonly tell: (text: string) => void;
  private readonly ledger: HoursLedger;
  private health = goodNetwork;
  /** The queued changes that the cloud has made. */
  private readonly arrived = new Set<string>();
  /**
   * Changes read since the current move began. `move` empties it and `record` searches it.
   */
  private queued: AnyPendingAction[] = [];
  /**
   * How far into the app's list of actions the run has read. It goes back to 0 when the app starts
   * anew.
   */
  private actionsRead = 0;
  /**
   * Never reset, not even when the app dies, so that labels stay unique through the whole run.
   */
  private labels = 0;
  /** The drivers who have asked to join the team. The cloud may know of one before the phone does. */
  private joined: number[] = [];

  constructor(app: DriverApp, seed: number, tell: (text: string) => void) {
    this.app = app;
    this.random = seededRandom(seed);
    // Characters 11 to 23 of the ISO text are the time of day in UTC, such as 08:15:30.250.
    this.tell = (text) => tell(`${new Date(this.nowMs()).toISOString().slice(11, 23)} ${text}`);
    // The ledger reads the cloud's logs here, before the first move, as the ground on which later
    // entries are laid.
    this.ledger = new HoursLedger(
      NAMES.map((name) => demoDrivers[name]),
      this.nowMs() - (DAYS_BACK + 2) * MILLISECONDS_IN_DAY,
    );
    app.phone.http.answer = (request) => this.carry(request);
  }

  async run(): Promise<void> {
    for (let step = 0; step < STEPS; step += 1) {
      await this.doSomething();
      // A wait of 0 lets the next step follow at once, while changes may still be queued or on
      // their way.
      await this.app.pass(this.random.pick([0, 0, 300, 1500, 4000, 12_000, 40_000]));
      this.readActions();
      // The driver sees all that he has done, whatever of it is still on its way.
      this.checkPhone();
    }
    // This must precede the cloud check, which would count a change still in the queue as missing.
    await this.letEverythingArrive();
    // An empty ledger would let the counts below pass without testing a single change.
    assert(this.ledger.entries.length > 0, 'Nothing was done');
    this.ledger.checkCloud();
    // A download that comes just after a change is shown with the phone's own logs laid over it: this one is not.
    await this.app.restart();
    await this.app.pass(MILLISECONDS_IN_MINUTE);
    this.checkPhone();
    for (const driverId of this.app.select(selectDriverAllDriverIds)) this.checkDownload(driverId);
  }

  /**
   * The draws overlap on purpose with the state: 1 to 12 change the network, 13 to 16 kill the
   * app, and above that a phone with nobody signed in tries a sign-in. A draw of 25 chooses a
   * vehicle if there is none, adds a co-driver if one driver is signed in, and otherwise falls
   * through to a random move. Without a chart for today that last case does nothing.
   */
  private async doSomething(): Promise<void> {
    const { app, random } = this;
    const signedIn = app.select(selectDriverAllDriverIds);
    const dice = random.integer(1, 100);
    const hasVehicle = app.select(selectDriverHasVehicle);
    if (dice <= 12) this.changeNetwork();
    else if (dice <= 16) await this.dieAndRestart();
    else if (signedIn.length === 0) await this.signIn();
    else if (dice <= 19) await this.signOut();
    else if (dice <= 34 && !hasVehicle) this.move(chooseVehicle);
    else if (dice <= 34 && signedIn.length === 1) await this.addCoDriver();
    else if (app.select(selectDriverHosChartDetailForToday)) this.move(random.pick(moves));
  }

  private move(make: (mover: Mover) => void): void {
    const { app, random } = this;
    while (app.alert) app.press();
    // Earlier changes are read before the list is emptied, so that `record` can't take one of them
    // for this move's own.
    this.readActions();
    this.queued = [];
    this.labels += 1;
    const driverId = app.select(selectDriverCurrentDriverId) ?? 0;
    this.tell(`${driverId}: ${make.name}`);
    make({
      app,
      random,
      driverId,
      nowMs: app.select(selectGlobalNowMsWithSecondsPrecision),
      lastLogMs: app.select(selectDriverHosCurrentHosLog)?.logAtMs ?? 0,
      label: `Change ${this.labels}`,
      // Reads what the move has just queued and takes the last change of that name. A move that
      // queued nothing fails here, before its fact reaches the ledger.
      record: (fact, name) => {
        this.readActions();
        const change = this.queued.findLast(({ mutation }) => mutation.mutation === name);
        assert(change, `${make.name} has queued no ${name}`);
        this.enter(fact, driverId, change);
      },
    });
  }

  /**
   * Ties a fact to the uuid of its change, by which a death of the app later decides whether it
   * was kept. One change may carry several facts, as a swap of seats does. `madeAtMs` is the
   * device's time for the action behind the change.
   */
  private enter(fact: Fact, driverId: number, { uuid, triggeringSourceAction }: AnyPendingAction): void {
    this.tell(`  ${uuid.slice(-4)} for ${driverId}: ${JSON.stringify(fact)}`);
    this.ledger.add({ ...fact, driverId, uuid, madeAtMs: triggeringSourceAction.meta.happenedAtDeviceMs });
  }

  /** Notes the changes that were queued meanwhile, and fails where a command has. */
  private readActions(): void {
    for (const action of this.app.actions.slice(this.actionsRead)) {
      // Errors that speak of the network, a timeout, a status or a fetch are expected on this
      // network. One with another message ends the run.
      if (globalError.guard(action))
        assert(/network|timed? ?out|status|fetch/i.test(action.payload.message), action.payload.message);
      if (!globalEnqueuePendingAction.guard(action)) continue;
      const change = action.payload;
      this.queued.push(change);
      const begin = (driverId: number, sessionUuid: string, atMs: number) =>
        this.enter({ kind: 'session', sessionUuid, atMs }, driverId, change);
      const cause = change.triggeringSourceAction;
      if (driverSignInToVehicle.guard(cause))
        begin(cause.payload.driverId, cause.payload.sessionUuid, cause.payload.timeMs);
      if (driverHosPassengerSigninVehicle.guard(cause))
        begin(cause.payload.driverId, cause.payload.sessionUUID, cause.payload.timeMs);
      // A swap begins two sessions at the same time: the passenger's at the wheel and the former
      // driver's as a passenger. Both hang on one queued change.
      if (driverChangeSteeringWheelDriverId.guard(cause)) {
        begin(cause.payload.newDriverId, cause.payload.newDriverSessionUUID, cause.payload.timeMs);
        begin(cause.payload.oldDriverId, cause.payload.newPassengerSessionUUID, cause.payload.timeMs);
      }
    }
    this.actionsRead = this.app.actions.length;
  }

  // A sign-in or a sign-out may fail on this network: the run goes on with whoever is signed in afterwards.

  private async signIn(): Promise<void> {
    const name = this.random.pick(NAMES);
    this.tell(`${name} signs in`);
    this.app.startSignIn(name);
    // Gives the sign-in a chance to begin. Otherwise the wait below could find no task yet and end
    // at once.
    await this.app.pass(0);
    await this.app.until((state) => !selectDriverCurrentAuthTask(state), PATIENCE_MS);
    // If the attempt left nobody signed in, another network is drawn, so that the run doesn't stay
    // stuck on one that fails.
    if (!this.app.select(selectDriverCurrentDriverId)) this.changeNetwork();
  }

  private async addCoDriver(): Promise<void> {
    const name = this.random.pick(
      NAMES.filter((other) => demoDrivers[other] !== this.app.select(selectDriverCurrentDriverId)),
    );
    this.tell(`${name} joins`);
    // Noted before the outcome is known, as the cloud may accept a driver although the answer
    // never reaches the phone.
    this.joined.push(demoDrivers[name]);
    this.app.startCoDriverSignIn(name);
    await this.app.pass(0);
    await this.app.until((state) => !selectDriverCurrentAuthTask(state), PATIENCE_MS);
  }

  private async signOut(): Promise<void> {
    const { app } = this;
    // All go off duty first, so that the sign-out, which the cloud dates by its own clock, changes no status.
    if (this.joined.some((id) => !app.select(selectDriverAllDriverIds).includes(id))) await this.letEverythingArrive();
    this.joined = [];
    for (const driverId of app.select(selectDriverAllDriverIds)) {
      // `move` acts for the driver shown, so each has to be brought up before going off duty.
      app.dispatch(driverChangeViewingDriverId(driverId));
      this.move(goOffDuty);
    }
    this.tell('the sign-out begins');
    app.dispatch(driverStartNextAuthFlow());
    await app.pass(0);
    await app.answerSignOut(() => !app.select(selectDriverCurrentAuthTask), PATIENCE_MS);
  }

  /**
   * The numbers are chances in a hundred, which `carry` reads for each request. The good network
   * stands twice and is drawn more often for it.
   */
  private changeNetwork(
    health = this.random.pick([
      goodNetwork,
      goodNetwork,
      { ...goodNetwork, isOffline: true },
      { ...goodNetwork, lost: 20, unanswered: 30 },
      { ...goodNetwork, unanswered: 10, late: 20 },
    ]),
  ): void {
    this.tell(`network ${JSON.stringify(health)}`);
    this.health = health;
    this.app.line.setOnline(!health.isOffline);
  }

  /**
   * One draw decides the fate of a request. With 20 lost, none late and 30 unanswered, 1 to 20
   * never reach the cloud, 21 to 50 reach it but the phone hears nothing, and the rest are
   * answered.
   */
  private async carry(request: SeenRequest): Promise<FakeAnswer | undefined> {
    const { lost, unanswered, late } = this.health;
    const dice = this.random.integer(1, 100);
    if (dice <= lost) return undefined;
    if (dice <= lost + late) {
      // Not awaited: the phone is told at once that no answer came, while the request travels on
      // for 10 to 90 seconds. A retry may therefore reach the cloud before it.
      void this.deliver(request, this.random.integer(10_000, LATEST_ARRIVAL_MS), true);
      return undefined;
    }
    const isAnswerLost = dice <= lost + late + unanswered;
    const answer = await this.deliver(request, this.random.integer(10, 900), isAnswerLost);
    // The cloud may have made the change although the phone sees a failure and sends it again. The
    // ledger's counts show whether that doubled it.
    return isAnswerLost ? undefined : answer;
  }

  private async deliver(request: SeenRequest, delayMs: number, isAnswerLost: boolean): Promise<FakeAnswer | undefined> {
    const answer = await this.app.line.send(request, { delayMs, isAnswerLost });
    const uuid = /"mutationUuid":"([^"]*)"/.exec(request.body)?.[1];
    if (uuid && answer) {
      // A refusal is either an HTTP status other than 200 or an error inside a 200 answer. Neither
      // counts as arrived, so `dieAndRestart` won't take a refused change for one the cloud holds.
      const error = answer.status === 200 ? JSON.parse(String(answer.body)).error : answer.status;
      if (!error) this.arrived.add(uuid);
      this.tell(`  ${uuid.slice(-4)} arrives${error ? `, and is refused: ${error}` : ''}`);
    }
    return answer;
  }

  /** The app dies. Only changes from its last seconds may be lost, unless they were on their way by then. */
  private async dieAndRestart(): Promise<void> {
    const { app, ledger } = this;
    this.tell('the app dies');
    // Changes queued up to now must be in the ledger before the app and its list of actions go.
    this.readActions();
    const savedUntilMs = this.nowMs() - MOST_UNSAVED_MS;
    await app.kill();
    // Requests sent before the death get time to land, so `arrived` is complete when the losses
    // are judged.
    await app.pass(LATEST_ARRIVAL_MS);
    this.actionsRead = 0;
    await app.start();

    const waiting = app.select(selectGlobalPendingActionsQueuesMap)[QueueId.driverHosEld] ?? [];
    const isKept = ({ uuid }: Entry) => this.arrived.has(uuid) || waiting.some((change) => change.uuid === uuid);
    // If the limit were 5000 ms and the app died at 60 000, an entry made at 54 000 would have to
    // survive, while one made at 56 000 might be gone.
    const unsaved = ledger.entries.filter(({ madeAtMs }) => madeAtMs > savedUntilMs);
    assert.deepEqual(
      ledger.entries.filter((entry) => !isKept(entry) && !unsaved.includes(entry)),
      [],
      'Lost with the app',
    );
    // Entries lost within the limit are dropped, or the later checks would expect statuses that
    // neither side holds.
    ledger.entries = ledger.entries.filter(isKept);
    // The phone can't show what only the cloud has kept, until it is told. Where the sign-in itself was lost it shows nobody's
    // hours, and what waits there goes out with the next one.
    const isSignedIn = app.select(selectDriverAllDriverIds).length > 0;
    if (isSignedIn && unsaved.some(({ uuid }) => this.arrived.has(uuid))) await this.letEverythingArrive();
  }

  /**
   * The order counts: the network is mended, the queues empty, and then late requests sent earlier
   * get their full delay. The last read enters sessions queued meanwhile. The network stays good
   * afterwards until it is changed again.
   */
  private async letEverythingArrive(): Promise<void> {
    this.changeNetwork(goodNetwork);
    await this.app.untilSent(PATIENCE_MS);
    await this.app.pass(LATEST_ARRIVAL_MS);
    this.readActions();
  }

  private checkPhone(): void {
    for (const { driverId, hosLogs, eldSettings } of Object.values(
      this.app.select(selectDriverHosLogsStateByDriverId),
    )) {
      // A record without settings was begun by a change before the driver's first download.
      if (eldSettings.timezone) this.ledger.checkStatuses('The phone', driverId, hosLogs);
    }
  }

  /** The phone holds the cloud's very records, and none of its own any more. */
  private checkDownload(driverId: number): void {
    const { stateByDriverId, vehicleAssignments } = this.app.select(selectDriverHosEld);
    // A driver without a record on the phone counts as having nothing, which differs from the
    // cloud unless the cloud has nothing in these lists either.
    const { hosLogs = [], hosCharts = [], exemptionClaimEvents = [] } = stateByDriverId[driverId] ?? {};
    const phone = { hosLogs, hosCharts, exemptionClaimEvents, sessions: vehicleAssignments[driverId] ?? [] };
    const sinceMs = this.nowMs() - (DAYS_BACK + 2) * MILLISECONDS_IN_DAY;
    // Both sides go through the same reduction. Implicit intermediate logs are left out, and a
    // missing end or deletion time counts as 0, so that undefined, null and 0 compare as equal.
    // The order of the records still matters.
    const summarize = (hours: typeof phone) => ({
      logs: hours.hosLogs
        .filter((log) => log.logAtMs > sinceMs && log.logType !== LOG_TYPE.IMPLICIT_INTERMEDIATE)
        .map(({ id }) => id),
      charts: hours.hosCharts
        .filter(({ startMs }) => startMs > sinceMs)
        .map(({ submitted, remarks }) => [submitted, remarks]),
      claims: hours.exemptionClaimEvents.map(({ uuid, clientDeletedAtMs }) => [uuid, clientDeletedAtMs || 0]),
      sessions: hours.sessions.map(({ sessionUuid, endMs }) => [sessionUuid, endMs || 0]),
    });
    assert.deepEqual(
      summarize(phone),
      summarize(hoursOf(driverId)),
      `The phone and the cloud differ about ${driverId}`,
    );
  }

  private nowMs(): number {
    return this.app.phone.clock.nowMs();
  }
}

/** Fails with a sentence when a change was lost, doubled, shown wrongly or taken for another driver's. The same seed does the same. */
export async function runHours(seed: number, tell: (text: string) => void = () => undefined): Promise<void> {
  const { app, close } = openDriverApp();
  try {
    await app.start();
    // The run is built after the start, and from then on it answers the phone's requests through
    // `carry`.
    await new HoursRun(app, seed, tell).run();
  } finally {
    // Runs after a failed check too, and the failure still reaches the caller once closing is
    // done.
    await close();
  }
}
