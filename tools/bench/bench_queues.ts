// What a long queue costs the changes on another one: hours without coverage must not slow down what the driver does.
// The save is left out: it writes all queues as one text.
import { setImmediate } from 'node:timers/promises';
import { defaultReduxState } from '#app/default_state.ts';
import { globalMutationSuccess } from '#connection/mutations/mutation_actions.ts';
import type { AnyPendingAction } from '#connection/queues/pending_action_types.ts';
import { emptyPendingActionQueue } from '#connection/queues/pending_actions_state.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import { StickyRoutingConnection } from '#connection/transports/routing_connection.ts';
import type { Store } from '#core/store/store.ts';
import { makeStore } from '#core/store/store.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { queries } from '#documents/operations.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { globalUpdateWithSubscribedState } from '#frame/live_results/subscriptions_actions.ts';
import { internalSyncStoreDemoChangeDeviceName } from '#internal/sync_store_demo/sync_store_demo_actions.ts';
import { rootReducer } from '#test/apps/every_app.ts';
import { median, millisecondsOf } from './timing.ts';

export const name = 'queues of changes';

const WAITING = 1000;
const ROUNDS = 600;
const LATER_MS = 10_000;

export async function run() {
  const phone = installFakePhone({ identity: { bundleId: 'com.korvane.admin' } });
  // Only the start of an upload counts, not what becomes of it.
  phone.http.fetch = () => new Promise(() => undefined);
  const stores = { idle: makeStoreWith(0), busy: makeStoreWith(WAITING) };
  const times = { idle: [] as number[], busy: [] as number[] };
  // In turns, so that a slow moment of the machine hits both alike.
  for (let round = 0; round < ROUNDS; round += 1) {
    for (const key of ['idle', 'busy'] as const) {
      times[key].push(await millisecondsOf(() => changeAndDownload(stores[key], `name ${round}`)));
      await finishUpload(stores[key], phone.clock.nowMs());
      phone.clock.setNowMs(phone.clock.nowMs() + LATER_MS);
    }
  }
  phone.restore();
  const figure = `a change, while ${WAITING.toLocaleString('en')} wait on another queue, against one while none does`;
  return [{ figure, value: median(times.busy) / median(times.idle), limit: 1.2 }];
}

/** The reduction, the start of the upload, and a download over which the change is laid once more. */
async function changeAndDownload(store: Store, name: string): Promise<void> {
  store.dispatch(internalSyncStoreDemoChangeDeviceName(name));
  await setImmediate();
  const result = { device: { name: 'old' } };
  store.dispatch(globalUpdateWithSubscribedState({ query: queries.BrixInternalDemoGatewayName, result }));
  if (store.getState().internalSyncStoreDemo !== name) throw new Error('The download took the change back');
}

async function finishUpload(store: Store, nowMs: number): Promise<void> {
  const [head] = store.getState().pendingActions.queues[QueueId.test]?.queue ?? [];
  if (!head) throw new Error('Nothing was queued');
  store.dispatch(globalMutationSuccess({ name: head.mutation.mutation, uuid: head.uuid, result: {} }));
  await setImmediate();
  store.dispatch(globalHeartbeat(nowMs + LATER_MS));
  await setImmediate();
}

function makeStoreWith(waiting: number): Store {
  const queue = Array.from({ length: waiting }, (_, i) => makeChange(`waiting ${i}`));
  const { pendingActions, connection } = defaultReduxState;
  return makeStore(rootReducer, {
    ...defaultReduxState,
    persistence: 'loaded',
    connection: { ...connection, websocketConnection: new StickyRoutingConnection(async () => 'ws://none', {}, true) },
    pendingActions: {
      ...pendingActions,
      queues: { ...pendingActions.queues, [QueueId.driverHosEld]: { ...emptyPendingActionQueue, queue } },
    },
  });
}

/** About as large as a change of a duty status. */
function makeChange(uuid: string): AnyPendingAction {
  const variables = {
    uuid,
    driverId: 1000,
    statusId: 3,
    remark: 'x'.repeat(60),
    location: { latitude: 1, longitude: 2 },
  };
  return {
    uuid,
    queueId: QueueId.driverHosEld,
    triggeringSourceAction: { type: 'BENCH', payload: variables, meta: { happenedAtMs: 0, happenedAtDeviceMs: 0 } },
    mutation: { uuid, mutation: 'BrixDriverHosSetCurrentDutyStatus', variables },
    cookieMetadata: { principal: { driverId: 1000 } },
  };
}
