import '../apps/as_driver_app.ts';

import { strict as assert } from 'node:assert';
import {
  selectDriverAuthState,
  selectDriverAuthViewingDriverId,
  selectDriverIsImpersonationMode,
} from '#accounts/driver_auth_selectors.ts';
import { internalSyncStoreDemoDeviceId } from '#connection/live_queries/sync_store_demo_constants.ts';
import { globalMutate } from '#connection/mutations/mutation_actions.ts';
import type { AnyPendingAction } from '#connection/queues/pending_action_types.ts';
import { globalEnqueuePendingAction } from '#connection/queues/pending_actions_actions.ts';
import { selectGlobalPendingActionsQueues } from '#connection/queues/pending_actions_selectors.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import { globalResetWebsocketConnection } from '#connection/session/connection_actions.ts';
import { selectGlobalWebsocketConnection } from '#connection/session/connection_selectors.ts';
import { wirePaths } from '#connection/wire_types.ts';
import type { Store } from '#core/store/store.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { cookieJars } from '#device/network/cookies.ts';
import { deviceHttp } from '#device/network/http.ts';
import { deviceSockets } from '#device/network/sockets.ts';
import { keyValueStorage } from '#device/storage/key_value_storage.ts';
import { deviceRandom } from '#device/system/random.ts';
import { makeFakeClock } from '#device/testing/fake_clock.ts';
import type { FakePhone } from '#device/testing/fake_phone.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { deviceClock } from '#device/time/clock.ts';
import { mutations, queries } from '#documents/operations.ts';
import { selectDriverHasLostSession } from '#driver/auth/ended_session_selectors.ts';
import { globalUpdateWithSubscribedState } from '#frame/live_results/subscriptions_actions.ts';
import {
  PERSISTENCE_VERSION_CODE_ASYNC_STORAGE_KEY,
  storageKeyOf,
} from '#frame/persistence/persisted_keys_constants.ts';
import { selectGlobalIsLoaded } from '#frame/persistence/persistence_selectors.ts';
import { mustReadUnrestoredState } from '#frame/persistence/unrestored_state_commands.ts';
import { internalSyncStoreDemoChangeDeviceName } from '#internal/sync_store_demo/sync_store_demo_actions.ts';
import { demoDrivers, drivers } from '#local/cloud/demo/drivers.ts';
import { haulage, smallFirm } from '#local/cloud/demo/organizations.ts';
import { demoVehicles, gatewayRenamings, vehicles } from '#local/cloud/demo/vehicles.ts';
import { resetRecords } from '#local/cloud/records.ts';
import type { Cloud } from '#local/cloud/server.ts';
import { loadCloudRoutes, startCloud } from '#local/cloud/server.ts';
import { endSession, lastSessionOf } from '#local/cloud/sessions.ts';
import { noFaults, setFaults } from '#local/faults.ts';
import { makeCookieJars } from '#local/phone_host/cookie_jars.ts';
import type { SeededRandom } from '#local/seeded_random.ts';
import { seededRandom } from '#local/seeded_random.ts';
import { FailingDisk, goodDisk, MOST_UNSAVED_MS } from '../apps/failing_disk.ts';
import { FailingNetwork, goodNetwork } from '../apps/failing_network.ts';
import { jarsOfPhone } from '../apps/phone_jars.ts';
import { ProcessClock } from '../apps/process_clock.ts';
import { startApp } from '../apps/running_app.ts';
import { finishFlow, makeDriverStore, signIn, signInAgain, signOut, visit } from '../driver/driver_sign_ins.ts';

const DEATHS = 10;
const CHANGES_PER_LIFE = 20;
const START_MS = 1_600_000_000_000;

/**
 * In each fleet, each queue renames a gateway of its own, so that the gateway's history tells what arrived, in which order.
 */
const gatewayOfQueue: Readonly<Record<string, number>> = {
  [QueueId.test]: internalSyncStoreDemoDeviceId,
  [QueueId.driverAuth]: 1,
  [QueueId.driverDvirs]: 2,
  [QueueId.driverHosEld]: 3,
  [QueueId.driverSettings]: 4,
  [QueueId.pushTokens]: 5,
};
/** The first fleet has switched on sessions for each driver, the second has not. */
const fleets = [haulage, smallFirm];
const FOREIGN_GATEWAY = 99;

const gatewayIn = (queueId: string, organizationId: number) =>
  (gatewayOfQueue[queueId] ?? 0) + (organizationId === haulage ? 0 : 10);

interface Change {
  readonly queueId: string;
  readonly name: string;
  /** Who made the change. 0: nobody was known yet, and it goes out with whoever is signed in by then. */
  readonly driverId: number;
  atMs: number;
  /** The app died before the change could have been stored. It may have been on its way to the cloud all the same. */
  mayBeMissing: boolean;
  /** The backend takes this change from nobody. */
  readonly isRefused: boolean;
  /** Made while the disk couldn't be read: nobody knew of the changes that wait there. */
  mayOvertake: boolean;
}

let cloud: Promise<Cloud> | undefined;

/** One driver's phone over many lives of the app, with a disk and a network that fail, before the local cloud itself. */
class Run {
  private readonly seed: number;
  private readonly random: SeededRandom;
  private readonly tell: (text: string) => void;
  private readonly world = makeFakeClock(START_MS);
  private readonly phone: { readonly browserId: string; readonly bundleId: string };
  private readonly jars = makeCookieJars();
  private readonly disk: FailingDisk;
  private readonly network: FailingNetwork;
  private readonly changes: Change[] = [];
  private readonly sentWhenClosed: string[] = [];
  private uuids = 0;
  /** How far the phone's clock is ahead of the world's. */
  private aheadMs = 0;

  constructor(seed: number, startedCloud: Cloud, tell: (text: string) => void) {
    this.seed = seed;
    this.random = seededRandom(seed);
    this.tell = (text) => tell(`${((this.world.nowMs() - START_MS) / 1000).toFixed(3)} s: ${text}`);
    this.phone = { browserId: `run-${seed}`, bundleId: 'com.korvane.driver' };
    this.disk = new FailingDisk(this.random, this.world, this.tell);
    this.disk.unwritableKey = this.random.pick([undefined, storageKeyOf('deviceInfo')]);
    this.network = new FailingNetwork(this.random, this.world, startedCloud, this.jars, this.phone, this.tell);
  }

  async live(isLast: boolean): Promise<void> {
    const process = new ProcessClock(this.world, this.aheadMs);
    this.spoilStorage();
    this.disk.health = isLast ? goodDisk : this.random.pick([goodDisk, { failing: 15, mute: 5, stalling: 5 }]);
    const fakePhone = installFakePhone({ identity: { bundleId: this.phone.bundleId } });
    const restores = this.installServices(process);
    const hasAuthedActions = this.random.integer(0, 1) === 1;
    const { store, kill } = startApp(() => makeDriverStore(hasAuthedActions));
    this.reactToChanges(store);
    await this.changeWhileLoading(store);
    await finishFlow(store, this.world);
    for (let made = 0, step = 0; made < CHANGES_PER_LIFE && step < 1000; step += 1) {
      made += await this.doSomething(store, process, fakePhone);
      await this.world.advance(this.random.pick([0, 10, 300, 1500, 4000, 30_000]));
    }
    if (isLast) {
      await this.sendEverything(store, fakePhone);
      await this.outwaitSilence(store);
    }

    this.tell(isLast ? 'the end' : 'the app dies');
    const savedUntilMs = this.disk.willingTimeBefore(this.world.nowMs(), MOST_UNSAVED_MS);
    for (const change of this.changes) if (change.atMs > savedUntilMs) change.mayBeMissing = true;
    process.die();
    this.disk.cut();
    await kill();
    for (const restore of restores.reverse()) restore();
    fakePhone.restore();
  }

  /** The cloud holds each change once, in the order of its queue, under the driver who made it. */
  check(): void {
    assert.deepEqual(this.sentWhenClosed, [], 'A closed connection has sent');
    assert(this.changes.length >= DEATHS * CHANGES_PER_LIFE, `Only ${this.changes.length} changes were made`);
    for (const queueId of Object.keys(gatewayOfQueue)) {
      const made = this.changes.filter((change) => change.queueId === queueId && !change.isRefused);
      const gatewayIds = fleets.map((fleet) => gatewayIn(queueId, fleet));
      const held = gatewayRenamings.all().filter((renaming) => gatewayIds.includes(renaming.gatewayId));
      const heldNames = new Set(held.map(({ name }) => name));
      const lost = made.filter(({ name, mayBeMissing }) => !mayBeMissing && !heldNames.has(name));
      assert.deepEqual(lost, [], `${queueId}: lost`);
      const ofNobody = new Set(made.filter(({ driverId }) => driverId === 0).map(({ name }) => name));
      const arrived = held.map(({ name, renamedBy }) => `${name} by ${ofNobody.has(name) ? 'driver:0' : renamedBy}`);
      const expected = made.filter(({ name }) => heldNames.has(name));
      const texts = new Map(expected.map((change) => [`${change.name} by driver:${change.driverId}`, change]));
      assert.deepEqual(arrived.toSorted(), [...texts.keys()].toSorted(), `${queueId}: doubled or under another driver`);
      const inOrder = (text: string) => !texts.get(text)?.mayBeMissing && !texts.get(text)?.mayOvertake;
      for (const author of new Set([...texts.values()].map(({ driverId }) => driverId))) {
        const isHis = (text: string) => texts.get(text)?.driverId === author && inOrder(text);
        assert.deepEqual(arrived.filter(isHis), [...texts.keys()].filter(isHis), `${queueId}: out of order`);
      }
    }
  }

  /** A row that can't be read, or a new version of the app: either clears the storage. */
  private spoilStorage(): void {
    this.disk.unreadableKey = undefined;
    const dice = this.random.integer(1, 12);
    if (dice === 1) this.disk.unreadableKey = storageKeyOf('toggles');
    if (dice === 2) this.disk.texts.set(PERSISTENCE_VERSION_CODE_ASYNC_STORAGE_KEY, 'brix-0');
    if (dice <= 2) this.tell('the storage will be cleared');
  }

  private installServices(process: ProcessClock): (() => void)[] {
    return [
      deviceClock.replace(process),
      keyValueStorage.replace(this.disk.connect(process.steady())),
      deviceHttp.replace(this.network.connect(process)),
      cookieJars.replace(jarsOfPhone(this.jars, this.phone)),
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
    const dice = random.integer(1, 100);
    if (dice <= 8) {
      this.changeNetwork(fakePhone);
    } else if (dice <= 10) {
      this.aheadMs = random.pick([0, -3 * MILLISECONDS_IN_HOUR, 60_000, MILLISECONDS_IN_HOUR]);
      process.aheadMs = this.aheadMs;
      this.tell(`the clock is ${this.aheadMs} ms ahead`);
    } else if (!selectDriverAuthViewingDriverId(store.getState())) {
      await this.signIn(store);
    } else if (selectDriverHasLostSession(store.getState()) && dice <= 50) {
      const driver = drivers.get(selectDriverAuthViewingDriverId(store.getState()) ?? 0);
      await signInAgain(store, this.world, driver);
      this.tell(`${driver.name} has tried to sign in again`);
    } else if (dice === 11) {
      this.tell('the cloud ends the session');
      endSession(lastSessionOf(this.phone));
    } else if (dice <= 14) {
      this.tell('the driver signs out');
      await signOut(store, this.world);
    } else if (dice <= 20) {
      await this.closeConnectionUnderMutation(store);
    } else if (dice <= 35) {
      await this.download(store);
    } else {
      const count = random.integer(1, 3);
      for (let i = 0; i < count; i += 1) this.change(store);
      return count;
    }
    return 0;
  }

  private changeNetwork(fakePhone: FakePhone): void {
    const { random } = this;
    this.network.health = random.pick([
      goodNetwork,
      { ...goodNetwork, isOffline: true },
      { ...goodNetwork, lost: 30, unanswered: 30 },
      { ...goodNetwork, late: 20, mute: 10 },
      { isOffline: false, lost: 10, unanswered: 20, late: 10, mute: 5 },
    ]);
    const fault = random.pick([{}, {}, { answers500: true }, { refusesTokens: true }, { losesAnswers: true }]);
    setFaults(this.phone, { ...noFaults, ...fault });
    fakePhone.network.report({ isInternetReachable: !this.network.health.isOffline });
    this.tell(`network ${JSON.stringify(this.network.health)}, cloud ${JSON.stringify(fault)}`);
  }

  /**
   * No screen can be touched yet, but the program queues changes by itself: they belong behind those that are stored.
   */
  private async changeWhileLoading(store: Store): Promise<void> {
    this.change(store, QueueId.pushTokens);
    // The app asks a disk that stalls for up to a minute and a half.
    await this.world.advance(120_000, () => selectGlobalIsLoaded(store.getState()));
    Object.assign(this.changes.at(-1) ?? {}, { atMs: this.world.nowMs(), mayOvertake: mustReadUnrestoredState() });
  }

  /** A listener that answers some changes with one of its own, in the same queue. */
  private reactToChanges(store: Store): void {
    store.watch(({ internalSyncStoreDemo: name }) => {
      const cause = this.changes.at(-1);
      if (cause?.name === name && cause.atMs === this.world.nowMs() && this.changes.length % 2 === 0) {
        this.change(store, QueueId.test, { isReaction: true });
      }
    });
  }

  /** An answer that was long on its way lacks what has arrived since, and must not take it from the screen. */
  private async download(store: Store): Promise<void> {
    const { name } = vehicles.get(internalSyncStoreDemoDeviceId);
    const known = new Set(gatewayRenamings.all().map((renaming) => renaming.name));
    const askedAtUptimeMs = deviceClock.current.monotonicMs();
    await this.world.advance(this.random.pick([0, 3000, 20_000]));
    const query = queries.BrixInternalDemoGatewayName;
    store.dispatch(globalUpdateWithSubscribedState({ query, result: { device: { name } }, askedAtUptimeMs }));
    await this.world.advance(1);
    // While the disk can't be read, the app knows nothing of the changes that wait there.
    if (mustReadUnrestoredState()) return;
    const driverId = selectDriverAuthViewingDriverId(store.getState());
    const latest = this.changes.findLast((change) => change.queueId === QueueId.test && !change.isRefused);
    if (!latest || latest.driverId !== driverId || latest.mayBeMissing || known.has(latest.name)) return;
    assert.equal(store.getState().internalSyncStoreDemo, latest.name, 'A download has taken back what he has changed');
  }

  /**
   * A mutation that isn't queued is sent at once, with the phone's own cookies. Once its connection is closed, these
   * may be another driver's.
   */
  private async closeConnectionUnderMutation(store: Store): Promise<void> {
    // A new connection has no token yet.
    store.dispatch(globalResetWebsocketConnection());
    await this.world.advance(1);
    const name = `unqueued ${deviceRandom.current.uuid()}`;
    const connection = selectGlobalWebsocketConnection(store.getState());
    const { swallows } = this.network;
    this.network.swallows = (url, body) => {
      const isClosed = selectGlobalWebsocketConnection(store.getState()) !== connection;
      if (isClosed && body.includes(`"${name}"`)) this.sentWhenClosed.push(name);
      return swallows(url, body);
    };
    store.dispatch(globalMutate(mutations.ChangeDeviceName.name, { name, deviceId: demoVehicles.truck18 }, name));
    await this.world.advance(this.random.pick([5, 1500]));
    store.dispatch(globalResetWebsocketConnection());
  }

  /** On a good network one request vanishes: a question for the token, then the post of a change. */
  private async outwaitSilence(store: Store): Promise<void> {
    while (!selectDriverAuthViewingDriverId(store.getState())) await this.signIn(store);
    const swallowNext = (part: string) => {
      this.network.swallows = (url, body) => {
        const isIt = `${url} ${body}`.includes(part);
        if (isIt) this.network.swallows = () => false;
        return isIt;
      };
    };
    const expectWithin = async (limitMs: number, name: string) => {
      const hasArrived = () => gatewayRenamings.all().some((renaming) => renaming.name === name);
      await this.world.advance(limitMs, hasArrived);
      assert(hasArrived(), `"${name}" still waits behind a request that is never answered`);
    };

    swallowNext(wirePaths.csrf);
    store.dispatch(globalResetWebsocketConnection());
    await this.world.advance(1);
    store.dispatch(
      globalMutate(mutations.ChangeDeviceName.name, { name: 'last', deviceId: demoVehicles.truck18 }, 'last'),
    );
    await expectWithin(40_000, 'last');

    swallowNext(`${QueueId.driverDvirs} ${this.changes.length + 1}`);
    this.change(store, QueueId.driverDvirs, { isAccepted: true });
    // The change is sent again after two minutes. Refused ones may have their turn before it, a second each.
    await expectWithin(150_000, this.changes.at(-1)?.name ?? '');
  }

  private change(
    store: Store,
    queueId = this.random.pick(Object.keys(gatewayOfQueue)),
    { isReaction = false, isAccepted = false } = {},
  ): void {
    const driverId = selectDriverAuthViewingDriverId(store.getState()) ?? 0;
    const fleet = drivers.find(driverId)?.organizationId ?? haulage;
    const isRefused = !isAccepted && !isReaction && this.random.integer(1, 12) === 1;
    const name = `${queueId} ${this.changes.length + 1}${isRefused ? ', which is refused' : ''}`;
    this.tell(`driver ${driverId} makes "${name}"`);
    const mayOvertake = mustReadUnrestoredState();
    // A change that support staff try out may be dropped when they leave.
    const mayBeMissing = selectDriverIsImpersonationMode(store.getState());
    this.changes.push({ queueId, name, driverId, atMs: this.world.nowMs(), mayBeMissing, isRefused, mayOvertake });
    const triggeringSourceAction = internalSyncStoreDemoChangeDeviceName(name);
    if (queueId === QueueId.test && !isReaction && !isRefused && fleet === haulage) {
      store.dispatch(triggeringSourceAction);
      return;
    }
    const uuid = deviceRandom.current.uuid();
    const variables = { name, deviceId: isRefused ? FOREIGN_GATEWAY : gatewayIn(queueId, fleet) };
    const mutation = { uuid, mutation: mutations.ChangeDeviceName.name, variables };
    const source = isRefused ? { ...triggeringSourceAction, type: 'ABOUT_A_FOREIGN_GATEWAY' } : triggeringSourceAction;
    store.dispatch(globalEnqueuePendingAction({ uuid, queueId, triggeringSourceAction: source, mutation }));
  }

  /** A driver whose sign-in gets no answer is not signed in, and tries again. */
  private async signIn(store: Store): Promise<void> {
    const driver = this.random.pick(drivers.all().filter(({ organizationId }) => fleets.includes(organizationId)));
    const isVisit = this.random.integer(1, 8) === 1;
    await (isVisit ? visit : signIn)(store, this.world, driver);
    this.tell(`${driver.name} has tried to sign in as ${driver.id}: ${selectDriverAuthState(store.getState())}`);
  }

  private async sendEverything(store: Store, fakePhone: FakePhone): Promise<void> {
    this.tell('the network is good from now on');
    this.network.health = goodNetwork;
    setFaults(this.phone, noFaults);
    fakePhone.network.report({ isInternetReachable: true });
    const waiting = () =>
      Object.values(selectGlobalPendingActionsQueues(store.getState())).flatMap(({ queue }) => queue);
    const refused = new Set(this.changes.flatMap(({ name, isRefused }) => (isRefused ? name : [])));
    const unsent = () => waiting().filter(({ mutation }) => !refused.has(String(mutation.variables.name)));
    // Each author of a waiting change signs in again. At last somebody of the first fleet does, and takes along the
    // changes that are nobody's.
    const authors = [
      ...this.changes.map((change) => change.driverId),
      // The phone reports some things by itself, also of somebody whose sign-in was cut off.
      ...unsent().map(({ cookieMetadata }) => cookieMetadata.principal.driverId),
    ];
    for (const driverId of [...new Set(authors), demoDrivers.maria]) {
      if (!driverId) continue;
      if (selectDriverAuthViewingDriverId(store.getState())) await signOut(store, this.world);
      await signIn(store, this.world, drivers.get(driverId));
      for (let minutes = 0; minutes < 30 && unsent().some((change) => isOf(driverId, change)); minutes += 1)
        await this.world.advance(60_000);
    }
    for (let minutes = 0; minutes < 120 && unsent().length > 0; minutes += 1) await this.world.advance(60_000);
    assert.deepEqual(unsent(), [], 'Changes are still waiting after two hours on a good network');
    const kept = new Set(waiting().map(({ mutation }) => mutation.variables.name));
    const lost = this.changes.filter((change) => change.isRefused && !change.mayBeMissing && !kept.has(change.name));
    assert.deepEqual(lost, [], 'The phone has lost what the cloud refuses');
    // Late requests arrive, too.
    await this.world.advance(600_000);
  }
}

function isOf(driverId: number, { cookieMetadata }: AnyPendingAction): boolean {
  return cookieMetadata.principal.driverId === driverId;
}

/** Fails with a sentence when a change was lost, doubled or taken for another driver's. The same seed does the same. */
export async function runConnection(seed: number, tell: (text: string) => void = () => undefined): Promise<void> {
  cloud ??= loadCloudRoutes().then(startCloud);
  const startedCloud = await cloud;
  resetRecords();
  for (const queueId of Object.keys(gatewayOfQueue)) {
    for (const organizationId of fleets) {
      const id = gatewayIn(queueId, organizationId);
      vehicles.put({ id, name: queueId, kind: 'vehicle', vin: '', serial: `RUN-${id}`, organizationId });
    }
  }
  const run = new Run(seed, startedCloud, tell);
  for (let life = 0; life <= DEATHS; life += 1) await run.live(life === DEATHS);
  run.check();
}
