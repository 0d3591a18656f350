/*
 * Runs the dispatch operations from their query texts through to the stored records: a session
 * with one signed-in driver goes in, and a parsed answer or a refusal comes out. The tests then
 * read the route and message tables directly, because many rules show only in what was left
 * unchanged there. All of them work on the same demo routes and drivers, so they depend on the
 * records being reset in between. What the office writes skips the operations and goes straight to
 * its function.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import type { Variables } from '#connection/wire_types.ts';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { OperationTypes } from '#documents/documents.generated.ts';
import { documentTexts } from '#documents/documents.generated.ts';
import type { DispatchManualEventType } from '#driver/dispatch/dispatch_constants.ts';
import { DispatchRouteJobState } from '#driver/dispatch/dispatch_constants.ts';
import { jobsOf } from '#driver/dispatch/route_rules.ts';
import { worldNowMs } from '../../world_clock.ts';
import { demoRoutes, demoStops } from '../demo/dispatch_routes.ts';
import { dispatcherOf } from '../demo/driver_messages.ts';
import { demoDrivers } from '../demo/drivers.ts';
import { haulage } from '../demo/organizations.ts';
import type { Asker } from '../graphql_schema.ts';
import { prepareOperations, runOperation } from '../operations.ts';
import { resetRecords } from '../records.ts';
import { nobody } from '../sessions.ts';
import { dispatchRoutes } from './dispatch_routes.ts';
import { messageChannels, messagesOf, writeAsOffice } from './driver_messages.ts';

const { rosa, maria, sam } = demoDrivers;
const { EnRoute, Completed } = DispatchRouteJobState;

// Operations are prepared once, but records are reset before each test: a route that one test ends
// or takes would otherwise reach the next in that state.
beforeAll(() => prepareOperations());
beforeEach(() => resetRecords());

/**
 * The session holds just this one driver, so asking as somebody else is a matter of passing
 * another id. The answer comes as JSON text, and a refusal as a rejected promise.
 */
async function ask(driverId: number, name: keyof OperationTypes, variables: Variables) {
  const asker: Asker = { session: { ...nobody, id: 'session', driverIds: [driverId] }, nowMs: worldNowMs };
  return JSON.parse(await runOperation({ query: documentTexts[name], variables }, asker));
}

/**
 * By default Rosa reports on the South Bend stop of the live route. The stamp `clientCreatedAtMs`
 * is the same 1 each time, so two reports of one type on one stop count as a repeat unless
 * `changes` gives another stamp.
 */
function report(eventType: DispatchManualEventType, changes: Variables = {}, driverId: number = rosa) {
  const event = {
    orgId: haulage,
    dispatchRouteId: demoRoutes.live,
    dispatchJobId: demoStops.southBend,
    eventType,
    eventMs: worldNowMs(),
    clientCreatedAtMs: 1,
  };
  return ask(driverId, 'BrixDriverCreateDispatchManualEvent', { ...event, ...changes });
}

/**
 * The asker and the driver who gets the route differ only where a test tries to take it for
 * somebody else.
 */
const take = (askerId: number, driverId = askerId) =>
  ask(askerId, 'BrixDriverUpdateDispatchRouteDriverAssignment', {
    dispatchRouteId: demoRoutes.firstUnassigned,
    driverId,
  });
const liveRoute = () => dispatchRoutes.get(demoRoutes.live);

test('a departure counts once, and puts the next stop en route', async () => {
  const eventMs = worldNowMs();
  await report('driverCompletion', { eventMs });
  const route = liveRoute();
  await report('driverCompletion', { eventMs });
  // Identity, not equality: a repeat must not even put a new record, which would add to the
  // history.
  expect(liveRoute()).toBe(route);
  // The 45 minutes come from the schedule, as the fallback for an unknown drive would be 30.
  expect(jobsOf(route.dispatchJobs).slice(2, 4)).toMatchObject([
    { jobState: Completed, departureTimeMs: eventMs, eta: null },
    { jobState: EnRoute, eta: { etaMs: eventMs + 45 * MILLISECONDS_IN_MINUTE } },
  ]);
});

// These come from phones that are behind or mistaken. They must resolve, since a rejection would
// fail the test at `send`, and the whole table must compare equal afterwards.
test.each<[string, () => Promise<unknown>]>([
  ['an arrival at a completed stop', () => report('driverArrival', { dispatchJobId: demoStops.gary })],
  ['the start of a live route', () => report('driverRouteStart')],
  ['an answer to no question', () => report('driverConfirmPendingEvent')],
  ['an event of a route that is gone', () => report('driverArrival', { dispatchRouteId: 1 })],
  ['an event of a route that is another’s', () => report('driverArrival', {}, maria)],
])('%s is answered as done, and changes nothing', async (_, send) => {
  const routes = dispatchRoutes.all();
  await send();
  expect(dispatchRoutes.all()).toEqual(routes);
});

test('a route ends when the driver said so, and an end stays', async () => {
  // The event time is 0 here, so the expected 5000 shows that the end is taken from
  // `clientCreatedAtMs`. The second report has another stamp and so passes the check for repeats;
  // the first end has to survive it all the same.
  await report('driverRouteEnd', { dispatchJobId: 0, eventMs: 0, clientCreatedAtMs: 5000 });
  await report('driverRouteEnd', { dispatchJobId: 0, eventMs: 0, clientCreatedAtMs: 9000 });
  expect(liveRoute().actualEndMs).toBe(5000);
});

test('a phone is given the routes of its own drivers that touch the window', async () => {
  const settings = {
    trackingWindowStartSettingType: 0,
    trackingWindowEndSettingType: 1,
    manualRouteStartSettingType: 5,
  };
  // The window ends ten hours from now and is eleven long, so it begins an hour ago and takes in
  // both the live route and the evening one.
  const window = {
    ...settings,
    orgId: haulage,
    driverIds: [rosa],
    endMs: worldNowMs() + 10 * MILLISECONDS_IN_HOUR,
    durationMs: 11 * MILLISECONDS_IN_HOUR,
  };
  const routesFor = async (askerId: number) =>
    (await ask(askerId, 'BrixDriverDispatchRoutes', window)).organization?.driversDispatchRoutes;
  // Maria is in the same firm but not the driver asked about, so her list is empty. Sam is of
  // another firm and gets no organization at all.
  expect([await routesFor(rosa), await routesFor(maria), await routesFor(sam)]).toMatchObject([
    [{ id: demoRoutes.live }, { id: demoRoutes.evening }],
    [],
    undefined,
  ]);
});

test('a route is taken by one driver, of its own firm, for himself', async () => {
  // Maria passes the same check on the same route below, so Sam is refused for his organization
  // and not for the setting.
  await expect(take(sam)).rejects.toThrow('not his to take');
  await expect(take(maria, rosa)).rejects.toThrow('not signed in here');
  await take(maria);
  // Taking a route again that is already hers is no error, so a phone may repeat its request.
  await take(maria);
  await expect(take(rosa)).rejects.toThrow('Another driver');
});

test('a channel is its driver’s alone; its stamps and its marks only rise', async () => {
  // The sender stays Rosa whoever asks, so Maria's attempt is one to write in another driver's
  // name.
  const write = (askerId: number, messageBody: string) =>
    ask(askerId, 'BrixDriverCreateDriverMessage', {
      driverMessageChannelDriverId: rosa,
      senderDriverId: rosa,
      messageBody,
      sentAtMs: 1,
    });
  const mark = (askerId: number, lastReadMs: number) =>
    ask(askerId, 'BrixDriverUpdateDriverReadReceipt', {
      driverMessageChannelDriverId: rosa,
      lastReadMs,
      lastSeenMs: 1,
    });
  await expect(write(maria, 'Hello')).rejects.toThrow('own channel');
  await expect(mark(maria, 1)).rejects.toThrow('not signed in here');
  expect(
    (await ask(maria, 'BrixDriverDriverMessages', { driverId: rosa, orgId: haulage, durationMS: 1e10 })).driver
      .messageChannel,
  ).toBeNull();

  const { createdAtMs } = writeAsOffice(
    dispatcherOf(haulage),
    rosa,
    'From a clock that is ahead',
    worldNowMs() + 60_000,
  );
  expect(createdAtMs).toBeLessThanOrEqual(worldNowMs());
  // The second "Two" has the same text and the same `sentAtMs` of 1, so it is dropped as a repeat.
  for (const body of ['One', 'Two', 'Two']) await write(rosa, body);
  const stamps = messagesOf(rosa).map((message) => message.createdAtMs);
  // Third from the end is the office's message, followed by "One" and a single "Two". Had the
  // repeat been stored, "One" would stand here.
  expect(stamps.at(-3)).toBe(createdAtMs);
  expect(new Set(stamps).size).toBe(stamps.length);
  await mark(rosa, createdAtMs);
  // A lower mark must not pull the first one back, and opening a channel that exists must not
  // reset it.
  await mark(rosa, 1);
  await ask(rosa, 'BrixDriverCreateDriverMessageChannel', { driverId: rosa });
  expect(messageChannels.get(rosa).driverLastMessageReadAtMs).toBe(createdAtMs);
});
