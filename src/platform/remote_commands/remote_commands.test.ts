import '#test/apps/as_driver_app.ts';
import { expect, test } from 'vitest';
import { globalEnqueuePendingAction } from '#connection/queues/pending_actions_actions.ts';
import { selectGlobalPendingActionsQueues } from '#connection/queues/pending_actions_selectors.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import { globalOk } from '#core/store/global_actions.ts';
import { getAsyncStores } from '#frame/persistence/device_storage_commands.ts';
import { selectGlobalDeviceUuid } from '#frame/phone/device_info_selectors.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { runOperation } from '#local/cloud/operations.ts';
import { startSession } from '#local/cloud/sessions.ts';
import { levers } from '#local/levers/levers.ts';
import { worldNowMs } from '#local/world_clock.ts';
import { globalLogSomethingForTesting } from '#platform/event_logger/event_logger_actions.ts';
import {
  globalExecuteQueuedMobileAppCommands,
  globalUploadMobileAppCommandResult,
} from '#platform/remote_commands/mobile_app_commands_actions.ts';
import {
  selectGlobalCurrentlyExecutingMobileAppCommands,
  selectGlobalMobileAppCommands,
  selectGlobalNewestCommandIssuedAtMs,
} from '#platform/remote_commands/mobile_app_commands_selectors.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';

async function signedIn(): Promise<DriverApp> {
  const app = await startDriverApp();
  await app.signIn('maria');
  await app.pass(4000);
  return app;
}

async function receive(app: DriverApp, commandType: string, queueName?: string): Promise<number> {
  const id = levers.issueRemoteCommand({ commandType, ...(queueName && { queueName }) });
  await app.until((state) => selectGlobalMobileAppCommands(state).some((command) => command.id === id));
  return id;
}

async function complete(app: DriverApp, id: number) {
  app.dispatch(globalExecuteQueuedMobileAppCommands());
  await app.until(() => levers.readRemoteCommand({ id }).completedAt);
  return levers.readRemoteCommand({ id });
}

test.each([
  ['ping', undefined, { status: 'success' }],
  ['a_newer_command', undefined, { status: 'success' }],
  [
    'drop_queue_head',
    'constructor',
    { status: 'failure', message: 'drop_queue_head: constructor sync store not found' },
  ],
  ['drop_queue_head', 'test', { status: 'failure', message: 'drop_queue_head: test sync store is empty' }],
  ['drop_queue_head', undefined, { status: 'failure', message: 'drop_queue_head: the parameters name no queue' }],
])('the command "%s" for the queue "%s" is completed with its result', async (commandType, queueName, result) => {
  const app = await signedIn();
  expect((await complete(app, await receive(app, commandType, queueName))).result).toEqual(result);
});

function queueStuckAndGood(app: DriverApp): void {
  for (const uuid of ['stuck', 'good']) {
    const mutation = { uuid, mutation: 'Unknown', variables: { password: 'hush' } };
    app.dispatch(
      globalEnqueuePendingAction({ uuid, queueId: QueueId.test, triggeringSourceAction: globalOk(uuid), mutation }),
    );
  }
}

test('a command is noticed also while an older one is open', async () => {
  const app = await signedIn();
  await receive(app, 'ping');
  const olderIssuedAtMs = app.select(selectGlobalNewestCommandIssuedAtMs);
  await app.pass(1000);
  await receive(app, 'ping');
  expect(app.select(selectGlobalNewestCommandIssuedAtMs)).toBeGreaterThan(olderIssuedAtMs);
});

test('the head of a queue is dropped once, however often the execution starts while its result goes up', async () => {
  const app = await signedIn();
  queueStuckAndGood(app);
  const id = await receive(app, 'drop_queue_head', QueueId.test);
  app.dispatch(globalExecuteQueuedMobileAppCommands());
  const { result } = await complete(app, id);
  expect(result?.message).toMatchObject({ uuid: 'stuck', mutation: { variables: { password: '' } } });
  expect(app.select(selectGlobalPendingActionsQueues).test?.queue).toMatchObject([{ uuid: 'good' }]);
});

test('the next command waits for a completion that is on its way, and for nothing else', async () => {
  const app = await signedIn();
  const uuid = 'stuck';
  const mutation = { uuid, mutation: 'Unknown', variables: {} };
  app.dispatch(
    globalEnqueuePendingAction({ uuid, queueId: QueueId.test, triggeringSourceAction: globalOk(uuid), mutation }),
  );
  await receive(app, 'ping');
  app.goOffline();
  expect(app.select(selectGlobalCurrentlyExecutingMobileAppCommands)).toBe(false);
  app.dispatch(globalExecuteQueuedMobileAppCommands());
  await app.until(selectGlobalCurrentlyExecutingMobileAppCommands);
});

test('the head of a queue is dropped once, also when the phone restarts while its result goes up', async () => {
  const app = await signedIn();
  queueStuckAndGood(app);
  const id = await receive(app, 'drop_queue_head', QueueId.test);
  app.phone.http.answer = (request) => (request.method === 'PUT' ? new Promise(() => {}) : app.line.send(request));
  app.dispatch(globalExecuteQueuedMobileAppCommands());
  await app.restart();
  app.phone.http.answer = (request) => app.line.send(request);
  await app.until((state) => selectGlobalMobileAppCommands(state).length > 0);
  const { result } = await complete(app, id);
  expect(result).toMatchObject({ status: 'success', message: { uuid: 'stuck' } });
  expect(app.select(selectGlobalPendingActionsQueues).test?.queue).toMatchObject([{ uuid: 'good' }]);
});

test('the head of a queue is dropped once, also when the phone dies before the disk holds the completion', async () => {
  const app = await signedIn();
  queueStuckAndGood(app);
  const id = await receive(app, 'drop_queue_head', QueueId.test);
  app.dispatch(globalExecuteQueuedMobileAppCommands());
  await app.until((state) => state.globalMobileAppCommands.droppedChanges[id]);
  app.goOffline();
  await app.until(selectGlobalCurrentlyExecutingMobileAppCommands);
  app.phone.storage.findFault = (operation) => (operation === 'multiSet' ? 'hangs' : undefined);
  await app.pass(4000);
  await app.kill();
  app.phone.storage.findFault = () => undefined;
  await app.start();
  app.goOnline();
  await app.until((state) => selectGlobalMobileAppCommands(state).length > 0);
  await complete(app, id);
  expect(app.select(selectGlobalPendingActionsQueues).test?.queue).toMatchObject([{ uuid: 'good' }]);
});

test('a change that was dropped stays away, also when the phone dies as soon as the office knows', async () => {
  const app = await signedIn();
  const mutation = { uuid: 'stuck', mutation: 'Unknown', variables: {} };
  const change = { uuid: 'stuck', queueId: QueueId.test, triggeringSourceAction: globalOk(''), mutation };
  app.dispatch(globalEnqueuePendingAction(change));
  await app.pass(4000);
  await complete(app, await receive(app, 'drop_queue_head', QueueId.test));
  await app.kill();
  await app.start();
  expect(app.select(selectGlobalPendingActionsQueues).test?.queue).toEqual([]);
});

test('an upload that is refused completes the command with the answer, cut short', async () => {
  const app = await signedIn();
  app.phone.http.answer = async (request) =>
    request.method === 'PUT' ? { status: 500, body: 'x'.repeat(256) } : app.line.send(request);
  const { completionResultKey } = await complete(app, await receive(app, 'ping'));
  expect(completionResultKey).toBe(`invalid key length (256): ${'x'.repeat(200)}`);
});

test('the storage is wiped only after the backend knows, and stays empty until the restart', async () => {
  const app = await signedIn();
  await complete(app, await receive(app, 'clear_async_storage'));
  await app.until(() => app.phone.restarts === 1);
  app.dispatch(globalLogSomethingForTesting());
  await app.pass(10_000);
  expect(await getAsyncStores()).toEqual([]);
});

// The backend goes on listing a finished command. A second wipe would cost the driver all that he has entered since the
// first.
test('a finished command is never run again, not even after a restart', async () => {
  const app = await signedIn();
  await complete(app, await receive(app, 'snapshot_async_storage'));
  await app.restart();
  await complete(app, await receive(app, 'ping'));
  const run = app.actions.filter(globalUploadMobileAppCommandResult.guard);
  expect(run.map(({ payload }) => payload.command.commandType)).toEqual(['ping']);
});

test('a driver on another phone can neither read nor complete the commands of this one', async () => {
  const app = await signedIn();
  const commandId = await receive(app, 'ping');
  const deviceUuid = app.select(selectGlobalDeviceUuid);
  const asker = { session: startSession({ driverIds: [demoDrivers.maria], deviceUuid: 'another' }), nowMs: worldNowMs };
  const ask = (query: string) => runOperation({ query, variables: {} }, asker);
  expect(
    await ask(`{ currentDriverApp(deviceUUID: "${deviceUuid}") { commandQueue(durationMs: 99999) { id } } }`),
  ).toContain('"commandQueue":[]');
  await expect(
    ask(
      `mutation { completeMobileAppCommand(commandId: ${commandId}, completedAt: 1, completionResultKey: "", deviceUuid: "${deviceUuid}") }`,
    ),
  ).rejects.toThrow('No driver is signed in on this device');
});
