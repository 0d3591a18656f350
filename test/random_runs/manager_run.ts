/*
 * Plays a random but repeatable sequence of steps with several users on one phone, then compares
 * what reached the cloud with what was made. Each rename is noted in a list before it is
 * dispatched to a queue, and that list is the yardstick at the end. In between, sessions and
 * accounts end, the network fails and the app is killed and started again. The comparison holds
 * only after the closing round, in which every manager signs in once more and gets time to send
 * what still waits.
 */
import '../apps/as_fleet_app.ts';

import { strict as assert } from 'node:assert';
import type { AnyPendingAction } from '#connection/queues/pending_action_types.ts';
import { globalEnqueuePendingAction } from '#connection/queues/pending_actions_actions.ts';
import { selectGlobalPendingActionsQueuesMap } from '#connection/queues/pending_actions_selectors.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import {
  GlobalUserAuthState,
  selectGlobalConnectionUserId,
  selectGlobalUserAuthState,
} from '#connection/session/connection_selectors.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { mutations } from '#documents/operations.ts';
import { PERSISTENCE_VERSION_CODE_ASYNC_STORAGE_KEY } from '#frame/persistence/persisted_keys_constants.ts';
import { haulage } from '#local/cloud/demo/organizations.ts';
import type { DemoUser } from '#local/cloud/demo/users.ts';
import { demoUsers, users } from '#local/cloud/demo/users.ts';
import { gatewayRenamings, vehicles } from '#local/cloud/demo/vehicles.ts';
import { endSession, lastSessionOf } from '#local/cloud/sessions.ts';
import { noFaults, setFaults } from '#local/faults.ts';
import type { SeededRandom } from '#local/seeded_random.ts';
import { seededRandom } from '#local/seeded_random.ts';
import type { FleetApp } from '../apps/fleet_app.ts';
import { openFleetApp } from '../apps/fleet_app.ts';

const STEPS = 80;
/**
 * The closing round signs in each of these and the check goes through the same list, so a user who
 * could make changes without being listed here would escape both.
 */
const managers: readonly DemoUser[] = ['ines', 'nora', 'milo', 'stella'];
/** Each queue renames a gateway of its own, so that the gateway's history tells what arrived, in which order. */
const gatewayOfQueue: Readonly<Record<string, number>> = {
  [QueueId.safetyEvents]: 1,
  [QueueId.safetyEventActivity]: 2,
  [QueueId.fleetUserPreferences]: 3,
};
/**
 * Differs from the gateways 1 to 3 that runManagers puts into the cloud. The check doesn't look
 * for renamings of it; it looks for these changes on the phone.
 */
const FOREIGN_GATEWAY = 99;

interface Change {
  readonly queueId: string;
  /**
   * Unique in a run, because it ends in the number of the change; it serves as the uuid of the
   * action too.
   */
  readonly name: string;
  /**
   * Whoever the phone said was signed in when the change was made, not who was signed in when it
   * was sent.
   */
  readonly userId: number;
  /** The backend takes this change from nobody. */
  readonly isRefused: boolean;
}

/** Several managers, one after the other, on one phone. */
class Run {
  /**
   * Every choice draws from this one sequence, so an added or moved draw changes all that follows
   * for the same seed.
   */
  private readonly random: SeededRandom;
  private readonly app: FleetApp;
  private readonly tell: (text: string) => void;
  /**
   * In the order made, on which the check relies.
   */
  private readonly changes: Change[] = [];
  /**
   * Read when the run is constructed, before any step can end an account; signIn puts these back.
   */
  private readonly accounts = users.all();

  constructor(seed: number, app: FleetApp, tell: (text: string) => void) {
    this.random = seededRandom(seed);
    this.app = app;
    this.tell = tell;
  }

  async play(): Promise<void> {
    for (let step = 0; step < STEPS; step += 1) {
      await this.doSomething();
      // After 10 ms the next step comes while changes may still be on their way; 20 seconds leave
      // time to send them.
      await this.app.pass(this.random.pick([10, 2000, 20_000]));
    }
    await this.sendEverything();
  }

  /** The cloud holds each change once, under its author and in his order; the phone still has the refused ones. */
  check(): void {
    for (const [queueId, gatewayId] of Object.entries(gatewayOfQueue)) {
      const made = this.changes.filter((change) => change.queueId === queueId && !change.isRefused);
      const held = gatewayRenamings.all().filter((renaming) => renaming.gatewayId === gatewayId);
      for (const name of managers) {
        const author = `user:${demoUsers[name]}`;
        // Filtering keeps the order of both lists. If one manager makes numbers 1 and 4 in a queue
        // and another makes 2, they are compared on [1, 4] and [2]; the order between managers is
        // not looked at.
        const arrived = held.filter(({ renamedBy }) => renamedBy === author).map((renaming) => renaming.name);
        const expected = made.filter(({ userId }) => userId === demoUsers[name]).map((change) => change.name);
        assert.deepEqual(arrived, expected, `${queueId}: lost, doubled, out of order or under another user`);
      }
    }
    // The waiting changes come queue by queue and the noted ones by time, hence the sorting below.
    // A change that is kept twice still shows, since these are lists and not sets.
    const kept = this.waiting().map(({ mutation }) => mutation.variables.name);
    const refused = this.changes.flatMap(({ name, isRefused }) => (isRefused ? name : []));
    assert.deepEqual(kept.toSorted(), refused.toSorted(), 'The phone keeps what was refused, and nothing else');
  }

  private waiting(): readonly AnyPendingAction[] {
    const queues = this.app.select(selectGlobalPendingActionsQueuesMap);
    return Object.keys(gatewayOfQueue).flatMap((queueId) => queues[queueId] ?? []);
  }

  private get isSignedIn(): boolean {
    return this.app.select(selectGlobalUserAuthState) === GlobalUserAuthState.signedIn;
  }

  /**
   * For a signed-in user the dice mean: 1-6 sign out, 7-12 end the session, 13-15 end the account,
   * 16-20 restart, 21-35 change the network, 36-100 make changes.
   */
  private async doSomething(): Promise<void> {
    const { app, random } = this;
    const dice = random.integer(1, 100);
    // A state that is neither signed in nor signed out, such as loading, gets a restart or a
    // mended network, as there is nobody to make changes and no page to sign in.
    if (!this.isSignedIn) {
      if (dice <= 20) await this.restart();
      else if (app.select(selectGlobalUserAuthState) === GlobalUserAuthState.signedOut) {
        await this.signIn(random.pick(managers));
      } else this.mendNetwork();
    } else if (dice <= 6) {
      this.tell('signs out');
      // Otherwise the sign-out could run into the trouble that an earlier step has set.
      this.mendNetwork();
      await app.signOut();
      await this.restart();
    } else if (dice <= 12) {
      this.tell('the cloud ends the session');
      // Nothing is dispatched to the app here, so it has to learn of this from the cloud. The same
      // goes for the ended account below.
      endSession(lastSessionOf(app.line.id));
    } else if (dice <= 15) {
      this.tell('the office ends the account');
      users.change(app.select(selectGlobalConnectionUserId) ?? 0, { memberships: [] });
    } else if (dice <= 20) {
      await this.restart();
    } else if (dice <= 35) {
      this.changeNetwork();
    } else {
      // No time passes between these changes, so up to three are enqueued at one moment.
      for (let count = random.integer(1, 3); count > 0; count -= 1) this.change();
    }
  }

  private change(): void {
    const queueId = this.random.pick(Object.keys(gatewayOfQueue));
    const userId = this.app.select(selectGlobalConnectionUserId) ?? 0;
    const isRefused = this.random.integer(1, 10) === 1;
    const name = `${queueId} ${this.changes.length + 1}`;
    this.tell(`user ${userId} makes "${name}"${isRefused ? ', which is refused' : ''}`);
    // Noted before the dispatch, so that a change which the app drops at once is missed too.
    this.changes.push({ queueId, name, userId, isRefused });
    const variables = { name, deviceId: isRefused ? FOREIGN_GATEWAY : gatewayOfQueue[queueId] };
    const mutation = { uuid: name, mutation: mutations.ChangeDeviceName.name, variables };
    const triggeringSourceAction = { type: 'RUN', payload: {}, meta: { happenedAtMs: 0, happenedAtDeviceMs: 0 } };
    this.app.dispatch(globalEnqueuePendingAction({ uuid: name, queueId, triggeringSourceAction, mutation }));
  }

  private async signIn(name: DemoUser): Promise<void> {
    this.mendNetwork();
    this.tell(`${name} signs in`);
    // Undoes an ended account; without it this manager could not send what he still has waiting.
    for (const account of this.accounts.filter(({ id }) => id === demoUsers[name])) users.put(account);
    // On a slow network it takes the phone seconds to learn whose session it has.
    this.app.line.delayMs = this.random.pick([20, 900]);
    await this.app.signIn(name);
    this.app.line.delayMs = 20;
  }

  private mendNetwork(): void {
    this.app.goOnline();
    setFaults(this.app.line.id, noFaults);
  }

  private changeNetwork(): void {
    // Troubles don't add up: each new one replaces the last, and "none" leaves the network mended.
    this.mendNetwork();
    const trouble = this.random.pick(['none', 'offline', 'answers500', 'losesAnswers', 'refusesTokens']);
    this.tell(`network: ${trouble}`);
    if (trouble === 'offline') this.app.goOffline();
    else if (trouble !== 'none') setFaults(this.app.line.id, { [trouble]: true });
  }

  /** Starts the app anew, sometimes on a storage that has to be cleared first. */
  private async restart(): Promise<void> {
    const { app, random } = this;
    // The app is not killed in the very moment of a change, since the check forgives no loss, not
    // even over a cleared or broken storage.
    await app.pass(5000);
    await app.kill();
    const { disk } = app.phone.storage;
    const dice = random.integer(1, 8);
    if (dice === 1) disk.set(PERSISTENCE_VERSION_CODE_ASYNC_STORAGE_KEY, 'brix-0');
    // Set anew at each restart, which also ends the fault of the restart before. On a 2, reading
    // fails for as long as the key is on the disk, so removing the key ends the fault.
    app.phone.storage.findFault = (operation, keys) =>
      dice === 2 && /get/i.test(operation) && keys.includes('STATE_toggles') && disk.has('STATE_toggles')
        ? new Error("Couldn't read row 0, col 0")
        : undefined;
    if (dice === 3) app.phone.storage.findFault = () => new Error('broken');
    this.tell(dice <= 2 ? 'restarts, and the storage is cleared' : dice === 3 ? 'restarts; no disk' : 'restarts');
    await app.start();
    // The disk works again once the app has started, so only the start itself meets the failure.
    if (dice === 3) app.phone.storage.findFault = () => undefined;
    await app.pass(5000);
  }

  private async sendEverything(): Promise<void> {
    // A change has to arrive under its author, so each manager gets a turn, with ten minutes on a
    // mended network.
    for (const name of managers) {
      this.mendNetwork();
      // Until the phone knows whose session it has, nobody sees the page to sign in.
      await this.app.until((state) => selectGlobalUserAuthState(state) !== GlobalUserAuthState.loading);
      if (this.isSignedIn) {
        await this.app.signOut();
        await this.restart();
      }
      await this.signIn(name);
      await this.app.pass(10 * MILLISECONDS_IN_MINUTE);
    }
  }
}

/** Fails with a sentence when a change was lost, doubled or taken for another manager's. */
export async function runManagers(seed: number, tell: (text: string) => void = () => undefined): Promise<void> {
  const { app, close } = openFleetApp();
  try {
    // The gateways have to be in the cloud before the first rename; their ids are those by which
    // the check finds the renamings.
    for (const id of Object.values(gatewayOfQueue)) {
      vehicles.put({ id, name: 'Run', kind: 'vehicle', vin: '', serial: `RUN-${id}`, organizationId: haulage });
    }
    const run = new Run(seed, app, (text) => tell(`${new Date(app.phone.clock.nowMs()).toISOString()} ${text}`));
    await app.start();
    await run.play();
    run.check();
  } finally {
    await close();
  }
}
