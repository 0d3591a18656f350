/*
 * Plays one phone through eleven lives of its app on simulated time, with a disk, a network and a
 * clock that misbehave, and then compares what the local cloud holds with what was made. Whatever
 * must outlive the app stays with the run: the world's time, disk, network, cookies and the list
 * of changes. The process clock, the installed services and the store are made anew for each life.
 * The last life has a good disk and ends with everything being sent, and without that the final
 * comparison could not call a change lost.
 */
import './as_driver_app.ts';

import { strict as assert } from 'node:assert';
import { globalEnqueuePendingAction } from '#connection/queues/pending_actions_actions.ts';
import { selectGlobalPendingActionsQueues } from '#connection/queues/pending_actions_selectors.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import { selectGlobalCurrentHttpsUrl } from '#connection/session/connection_selectors.ts';
import type { Store } from '#core/store.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time_constants.ts';
import { deviceHttp } from '#device/network/http.ts';
import { deviceSockets } from '#device/network/sockets.ts';
import { keyValueStorage } from '#device/storage/key_value_storage.ts';
import { deviceRandom } from '#device/system/random.ts';
import { makeFakeClock } from '#device/testing/fake_clock.ts';
import type { FakePhone } from '#device/testing/fake_phone.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { deviceClock } from '#device/time/clock.ts';
import { mutations } from '#documents/operations.ts';
import { selectDriverAuthViewingDriverId } from '#driver/auth/driver_auth_selectors.ts';
import { selectGlobalIsLoaded } from '#frame/persistence/persistence_selectors.ts';
import { mustReadUnrestoredState } from '#frame/persistence/unrestored_state_commands.ts';
import { internalSyncStoreDemoChangeDeviceName } from '#internal/sync_store_demo/sync_store_demo_actions.ts';
import { internalSyncStoreDemoDeviceId } from '#internal/sync_store_demo/sync_store_demo_constants.ts';
import { drivers } from '../local/cloud/demo/drivers.ts';
import { haulage } from '../local/cloud/demo/organizations.ts';
import { gatewayRenamings, vehicles } from '../local/cloud/demo/vehicles.ts';
import { resetRecords } from '../local/cloud/records.ts';
import type { Cloud } from '../local/cloud/server.ts';
import { loadCloudRoutes, startCloud } from '../local/cloud/server.ts';
import { noFaults, setFaults } from '../local/faults.ts';
import { makeCookieJars } from '../local/phone_host/cookie_jars.ts';
import { finishSignOut, forgetDriver, makeDriverStore, signIn } from './driver_sign_ins.ts';
import { FailingDisk, goodDisk, MOST_UNSAVED_MS } from './failing_disk.ts';
import { FailingNetwork, goodNetwork } from './failing_network.ts';
import { ProcessClock } from './process_clock.ts';
import { startApp } from './running_app.ts';
import type { SeededRandom } from './seeded_random.ts';
import { seededRandom } from './seeded_random.ts';

/**
 * The loop runs one life more than this: with 10, lives 0 to 9 are cut off at work and life 10
 * sends what still waits.
 */
const DEATHS = 10;
/**
 * A lower bound, since one step makes up to three changes: from 19 made, a step of three ends the
 * life at 22.
 */
const CHANGES_PER_LIFE = 20;
/**
 * A fixed start rather than the real time, so that a seed gives the same times on each run.
 */
const START_MS = 1_600_000_000_000;

/** Each queue renames a gateway of its own, so that the gateway's history tells what arrived, in which order. */
const gatewayOfQueue: Readonly<Record<string, number>> = {
  [QueueId.test]: internalSyncStoreDemoDeviceId,
  [QueueId.driverAuth]: 1,
  [QueueId.driverDvirs]: 2,
  [QueueId.driverHosEld]: 3,
  [QueueId.driverSettings]: 4,
  [QueueId.pushTokens]: 5,
};

/**
 * Kept outside the app, so that it survives the deaths. The name is unique within a run, and the
 * check recognises a change by it.
 */
interface Change {
  readonly queueId: string;
  readonly name: string;
  readonly driverId: number;
  readonly atMs: number;
  /** The app died before it could have been stored. On its way to the cloud it may have been all the same. */
  mayBeMissing: boolean;
  /** Made while the disk couldn't be read: nobody knew of the changes that wait there. */
  readonly mayOvertake: boolean;
}

/**
 * One server serves all runs of the process. Runs must follow one another, because each begins by
 * resetting the records they share.
 */
let cloud: Promise<Cloud> | undefined;

/** One driver's phone over many lives of the app, with a disk and a network that fail, before the local cloud itself. */
class Run {
  private readonly seed: number;
  /**
   * The disk and the network draw from this same source, so one more draw anywhere shifts
   * everything that follows it for a given seed.
   */
  private readonly random: SeededRandom;
  private readonly tell: (text: string) => void;
  private readonly world = makeFakeClock(START_MS);
  private readonly phone: { readonly browserId: string; readonly bundleId: string };
  private readonly jars = makeCookieJars();
  private readonly disk: FailingDisk;
  private readonly network: FailingNetwork;
  /**
   * In the order in which they were made; the check takes the expected order of each queue from
   * it.
   */
  private readonly changes: Change[] = [];
  /**
   * Counts on over all lives, because a uuid repeated after a restart could pass for a change
   * already sent.
   */
  private uuids = 0;
  /** How far the phone's clock is ahead of the world's. */
  private aheadMs = 0;

  constructor(seed: number, startedCloud: Cloud, tell: (text: string) => void) {
    this.seed = seed;
    this.random = seededRandom(seed);
    // Must be set before the disk and the network are built, as both are handed it. A message
    // 1,500 ms after the start begins with "1.500 s: ".
    this.tell = (text) => tell(`${((this.world.nowMs() - START_MS) / 1000).toFixed(3)} s: ${text}`);
    this.phone = { browserId: `run-${seed}`, bundleId: 'com.korvane.driver' };
    this.disk = new FailingDisk(this.random, this.world, this.tell);
    this.network = new FailingNetwork(this.random, this.world, startedCloud, this.jars, this.phone, this.tell);
  }

  async live(isLast: boolean): Promise<void> {
    // The phone's wrong time outlasts a restart, so the new process begins with the offset that
    // the last one had.
    const process = new ProcessClock(this.world, this.aheadMs);
    this.disk.health = isLast ? goodDisk : this.random.pick([goodDisk, { failing: 15, mute: 5, stalling: 5 }]);
    const fakePhone = installFakePhone({ identity: { bundleId: this.phone.bundleId } });
    // Before the app starts, so that its first read of the storage already goes to this run's
    // disk.
    const restores = this.installServices(process);
    const { store, kill } = startApp(makeDriverStore);
    // Nothing can be touched before the stored state is there.
    await this.world.advance(60_000, () => selectGlobalIsLoaded(store.getState()));
    // Steps that change the network or the clock, or sign someone in or out, make no change and
    // count as steps alone. The bound of 1000 ends a life in which hardly any sign-in succeeds.
    for (let made = 0, step = 0; made < CHANGES_PER_LIFE && step < 1000; step += 1) {
      made += await this.doSomething(store, process, fakePhone);
      await this.world.advance(this.random.pick([0, 10, 300, 1500, 4000, 30_000]));
    }
    if (isLast) await this.sendEverything(store, fakePhone);

    this.tell(isLast ? 'the end' : 'the app dies');
    // Measured in the world's time, like the changes' own times, since the phone's clock may jump.
    // If this gives 100,000, a change made at 99,000 must arrive and one at 101,000 may be
    // missing. The loop goes over the changes of earlier lives too, and a mark once set stays.
    const savedUntilMs = this.disk.willingTimeBefore(this.world.nowMs(), MOST_UNSAVED_MS);
    for (const change of this.changes) if (change.atMs > savedUntilMs) change.mayBeMissing = true;
    // The process and its disk connection end before kill does the test's own tidying, so that
    // this tidying is no part of the app's life.
    process.die();
    this.disk.cut();
    await kill();
    // Last installed, first restored, and after kill, while the app may still use them. The fake
    // phone was installed before these services and so goes last.
    for (const restore of restores.reverse()) restore();
    fakePhone.restore();
  }

  /** The cloud holds each change once, in the order of its queue, under the driver who made it. */
  check(): void {
    // Keeps a run from passing because hardly anything happened, for instance when sign-ins kept
    // failing: 10 times 20 asks for at least 200 changes.
    assert(this.changes.length >= DEATHS * CHANGES_PER_LIFE, `Only ${this.changes.length} changes were made`);
    for (const [queueId, gatewayId] of Object.entries(gatewayOfQueue)) {
      const made = this.changes.filter((change) => change.queueId === queueId);
      const held = gatewayRenamings.all().filter((renaming) => renaming.gatewayId === gatewayId);
      const heldNames = new Set(held.map(({ name }) => name));
      // A change that may be missing is excused here, but if it did arrive it must still pass the
      // next comparison.
      const lost = made.filter(({ name, mayBeMissing }) => !mayBeMissing && !heldNames.has(name));
      assert.deepEqual(lost, [], `${queueId}: lost`);
      const arrived = held.map(({ name, renamedBy }) => `${name} by ${renamedBy}`);
      const expected = made.filter(({ name }) => heldNames.has(name));
      // A map keeps the order of insertion, so its keys are the texts in the order the changes
      // were made.
      const texts = new Map(expected.map((change) => [`${change.name} by driver:${change.driverId}`, change]));
      // Compares sorted lists, not sets: a renaming that arrived twice stands twice on the left
      // and once on the right. One under another driver has a text that the right side lacks.
      assert.deepEqual(arrived.toSorted(), [...texts.keys()].toSorted(), `${queueId}: doubled or under another driver`);
      // Changes whose place is uncertain are taken out of both lists. If 1, 2 and 3 were made and
      // 2 may overtake, the arrival 2, 1, 3 passes, as both sides read 1, 3; the arrival 3, 1, 2
      // fails.
      const inOrder = (text: string) => !texts.get(text)?.mayBeMissing && !texts.get(text)?.mayOvertake;
      assert.deepEqual(arrived.filter(inOrder), [...texts.keys()].filter(inOrder), `${queueId}: out of order`);
    }
  }

  private installServices(process: ProcessClock): (() => void)[] {
    return [
      deviceClock.replace(process),
      keyValueStorage.replace(this.disk.connect(process.steady())),
      deviceHttp.replace(this.network.connect(process)),
      // Sockets carry no changes: this phone never gets one.
      deviceSockets.replace({
        open: () => ({ state: 'connecting', send: () => undefined, close: () => undefined }),
      }),
      deviceRandom.replace({
        uuid: () => {
          this.uuids += 1;
          return `${this.seed}-${this.uuids}`;
        },
      }),
    ];
  }

  /** What a driver, the road and the phone do. Tells how many changes were made. */
  private async doSomething(store: Store, process: ProcessClock, fakePhone: FakePhone): Promise<number> {
    const { random } = this;
    // Numbers 1 to 8 change the network and 9 to 10 the clock. With nobody signed in, all the rest
    // try a sign-in; otherwise 11 to 14 sign out and 15 to 100 make changes.
    const dice = random.integer(1, 100);
    if (dice <= 8) {
      this.changeNetwork(fakePhone);
    } else if (dice <= 10) {
      // Kept in the run for the lives to come and set on the process that runs now. The negative
      // choice puts the phone three hours behind.
      this.aheadMs = random.pick([0, -3 * MILLISECONDS_IN_HOUR, 60_000, MILLISECONDS_IN_HOUR]);
      process.aheadMs = this.aheadMs;
      this.tell(`the clock is ${this.aheadMs} ms ahead`);
    } else if (!selectDriverAuthViewingDriverId(store.getState())) {
      await this.signIn(store);
    } else if (dice <= 14) {
      await this.signOut(store);
    } else {
      // No time passes between these, so they share one time and their order shows in the list
      // alone.
      const count = random.integer(1, 3);
      for (let i = 0; i < count; i += 1) this.change(store);
      return count;
    }
    return 0;
  }

  private changeNetwork(fakePhone: FakePhone): void {
    const { random } = this;
    // The way to the cloud and the cloud's own faults are drawn separately, so a bad network can
    // meet a faulty cloud.
    this.network.health = random.pick([
      goodNetwork,
      { ...goodNetwork, isOffline: true },
      { ...goodNetwork, lost: 30, unanswered: 30 },
      { ...goodNetwork, late: 20, mute: 10 },
      { isOffline: false, lost: 10, unanswered: 20, late: 10, mute: 5 },
    ]);
    const fault = random.pick([{}, {}, { answers500: true }, { refusesTokens: true }, { losesAnswers: true }]);
    // Starts from no faults each time, so that the fault drawn before ends when another is set.
    setFaults(this.phone, { ...noFaults, ...fault });
    // The phone learns of being offline, but not of a network that loses or delays: that one is
    // still reported as reachable.
    fakePhone.network.report({ isInternetReachable: !this.network.health.isOffline });
    this.tell(`network ${JSON.stringify(this.network.health)}, cloud ${JSON.stringify(fault)}`);
  }

  private change(store: Store): void {
    const queueId = this.random.pick(Object.keys(gatewayOfQueue));
    const driverId = selectDriverAuthViewingDriverId(store.getState()) ?? 0;
    // Numbered over all queues together: after four changes the next one ends in 5, whichever
    // queue it joins.
    const name = `${queueId} ${this.changes.length + 1}`;
    this.tell(`driver ${driverId} makes "${name}"`);
    // Asked before the dispatch, because it describes the state that the change is about to meet.
    const mayOvertake = mustReadUnrestoredState();
    this.changes.push({ queueId, name, driverId, atMs: this.world.nowMs(), mayBeMissing: false, mayOvertake });
    const triggeringSourceAction = internalSyncStoreDemoChangeDeviceName(name);
    // The test queue's change is the bare action. For the others the same action is merely the
    // trigger, and the mutation beside it names the queue's own gateway.
    if (queueId === QueueId.test) {
      store.dispatch(triggeringSourceAction);
      return;
    }
    const uuid = deviceRandom.current.uuid();
    const variables = { name, deviceId: gatewayOfQueue[queueId] };
    const mutation = { uuid, mutation: mutations.ChangeDeviceName.name, variables };
    store.dispatch(globalEnqueuePendingAction({ uuid, queueId, triggeringSourceAction, mutation }));
  }

  /** What the sign-in does, step by step; without an answer the driver is not signed in, and tries again. */
  private async signIn(store: Store): Promise<void> {
    // The gateways are registered under the same organization before the run, so the drivers who
    // rename them come from it.
    const driver = this.random.pick(drivers.all().filter(({ organizationId }) => organizationId === haulage));
    // The app may have died before it could store the last sign-in, whose session the next driver mustn't join.
    this.jars.clear(this.phone, 'http');
    const patience = new AbortController();
    const cancel = (reason: string) => {
      this.tell(`${driver.name} is not signed in: ${reason}`);
      forgetDriver(store);
      patience.abort();
    };
    let isOver = false;
    // Not awaited, because simulated time moves on in advance() alone, and a sign-in waiting for
    // an answer would wait for ever.
    void signIn(store, driver, patience.signal)
      .then(
        () => this.tell(`${driver.name} is signed in as ${driver.id}`),
        (error: Error) => patience.signal.aborted || cancel(error.message),
      )
      .then(() => {
        isOver = true;
      });
    // Ends as soon as the sign-in has succeeded or failed, or after 15 seconds.
    await this.world.advance(15_000, () => isOver);
    if (!isOver) cancel('it took too long');
  }

  /** Also without a network: the driver may leave the truck. */
  private async signOut(store: Store): Promise<void> {
    this.tell('the driver signs out');
    const baseUrl = selectGlobalCurrentHttpsUrl(store.getState());
    // Not awaited, and a failure is ignored. Within the next 0 to 2 seconds the request may be
    // answered, fail or still be on its way when the sign-out is finished. Changes that this
    // driver left waiting must still arrive under his id.
    deviceHttp.current.fetch(`${baseUrl}/r/auth/signout`).catch(() => undefined);
    await this.world.advance(this.random.integer(0, 2000));
    this.jars.clear(this.phone, 'http');
    finishSignOut(store);
  }

  /**
   * Nobody is signed in for this and the phone's clock keeps its error, so the queues must empty
   * in whatever state the run has reached.
   */
  private async sendEverything(store: Store, fakePhone: FakePhone): Promise<void> {
    this.tell('the network is good from now on');
    this.network.health = goodNetwork;
    setFaults(this.phone, noFaults);
    fakePhone.network.report({ isInternetReachable: true });
    // A function, since the store has to be read anew after each minute.
    const waiting = () =>
      Object.values(selectGlobalPendingActionsQueues(store.getState())).flatMap(({ queue }) => queue);
    for (let minutes = 0; minutes < 120 && waiting().length > 0; minutes += 1) await this.world.advance(60_000);
    assert.equal(waiting().length, 0, 'Changes are still waiting after two hours on a good network');
    // What is still on the road arrives too.
    await this.world.advance(600_000);
  }
}

/** Fails with a sentence when a change was lost, doubled or taken for another driver's. The same seed does the same. */
export async function runConnection(seed: number, tell: (text: string) => void = () => undefined): Promise<void> {
  cloud ??= loadCloudRoutes().then(startCloud);
  const startedCloud = await cloud;
  resetRecords();
  // After the reset, so that the fresh records hold one gateway for each queue.
  for (const [queueId, id] of Object.entries(gatewayOfQueue)) {
    vehicles.put({ id, name: queueId, vin: '', serial: `RUN-${id}`, organizationId: haulage });
  }
  const run = new Run(seed, startedCloud, tell);
  for (let life = 0; life <= DEATHS; life += 1) await run.live(life === DEATHS);
  run.check();
}
