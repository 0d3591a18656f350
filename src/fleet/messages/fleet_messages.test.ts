/*
 * Runs the messaging flows of a whole app against the local demo cloud: channels, messages to
 * many, the inbox and its search. Most tests dispatch what the pages would, let time pass, then
 * compare selectors, alerts and toasts with the messages the cloud holds. Faults are set on the
 * app's line, so that a refused request and a lost answer can be told apart. The count of news and
 * the late unmount at the end are checked on the reducers alone.
 */
import '#test/apps/as_fleet_app.ts';
import { describe, expect, onTestFinished, test, vi } from 'vitest';
import { UserRoles } from '#accounts/user_role_constants.ts';
import { globalEnqueueBaseBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { defaultReduxState } from '#app/default_state.ts';
import { globalMutate, guardMutationSuccess } from '#connection/mutations/mutation_actions.ts';
import { guardEnqueuePendingAction } from '#connection/queues/pending_actions_actions.ts';
import type { Action } from '#core/store/actions.ts';
import { getReducedState } from '#core/store/commands.ts';
import { now } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { mutations, queries } from '#documents/operations.ts';
import { fleetMessagesReducer } from '#fleet/messages/channel/message_channel_reducer.ts';
import {
  selectFleetMessageChannelMessages,
  selectFleetMessagesCurrentChannelDraftText,
  selectFleetMessagesCurrentChannelMessages,
  selectFleetMessagesCurrentChannelPendingMessages,
} from '#fleet/messages/channel/message_channel_selectors.ts';
import { initialFleetMessagesState } from '#fleet/messages/channel/message_channel_state.ts';
import {
  selectFleetDriversFromMessagesRecipientsSearchQuery,
  selectFleetMessagesCompose,
  selectFleetMessagesCurrentBatchDraftText,
  selectFleetMessagesIsBatchMessagePending,
  selectFleetMessagesSelectionNumRecipients,
} from '#fleet/messages/compose/messages_compose_selectors.ts';
import { initialFleetMessagesComposeState } from '#fleet/messages/compose/messages_compose_state.ts';
import {
  fleetMessageChannelPageDidMount,
  fleetMessageChannelPageWillUnmount,
  fleetMessagesChangeInboxSearchQuery,
  fleetMessagesClearDriverIds,
  fleetMessagesClearTagIds,
  fleetMessagesComposePageWillUnmount,
  fleetMessagesCreateBatchMessage,
  fleetMessagesCreateSingleMessage,
  fleetMessagesInboxLoadMoreItems,
  fleetMessagesInboxSearchLoadMoreItems,
  fleetMessagesInboxViewedNewMessages,
  fleetMessagesSelectDriverIds,
  fleetMessagesSelectTagIds,
  fleetMessagesUpdateBatchDraftMessageText,
  fleetMessagesUpdateSingleDraftMessageText,
  fleetNavigateToComposeMessage,
} from '#fleet/messages/fleet_messages_actions.ts';
import type { FleetMessageChannelListItem } from '#fleet/messages/fleet_messages_types.ts';
import { ComposeFlowSource } from '#fleet/messages/fleet_messages_types.ts';
import { fleetMessagesInboxReducer } from '#fleet/messages/inbox/messages_inbox_reducer.ts';
import {
  selectFleetMessagesChannelList,
  selectFleetMessagesInbox,
  selectFleetMessagesInboxItems,
  selectFleetMessagesInboxSearchIsLoading,
  selectFleetMessagesInboxSearchResults,
  selectFleetMessagesNumNewElements,
} from '#fleet/messages/inbox/messages_inbox_selectors.ts';
import { mockMessageChannel } from '#fleet/messages/inbox/messages_inbox_state.ts';
import { globalUpdate } from '#frame/live_results/subscriptions_actions.ts';
import { channelCases } from '#local/cloud/demo/driver_messages.ts';
import { demoDrivers, drivers, driversOf } from '#local/cloud/demo/drivers.ts';
import { driverCases } from '#local/cloud/demo/fleet_drivers.ts';
import { couriers, haulage } from '#local/cloud/demo/organizations.ts';
import { demoTags, makeTagFilter, tagIdsOfDriver } from '#local/cloud/demo/tags.ts';
import type { DemoUser } from '#local/cloud/demo/users.ts';
import { demoUsers } from '#local/cloud/demo/users.ts';
import { channelOf, messagesOf } from '#local/cloud/dispatch/driver_messages.ts';
import { endSession, lastSessionOf } from '#local/cloud/sessions.ts';
import { setFaults } from '#local/faults.ts';
import { dispatchLevers } from '#local/levers/dispatch_levers.ts';
import { fleetAppLevers } from '#local/levers/fleet_app_levers.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { navigateToDriverList, navigateToFleetMessageChannel } from '#navigation/navigate_to_fleet_actions.ts';
import { globalNavigate, globalPopNavigation } from '#navigation/navigation_actions.ts';
import type { FleetApp } from '#test/apps/fleet_app.ts';
import { startFleetApp } from '#test/apps/fleet_app.ts';

const { maria, tom, sam } = demoDrivers;
const SECOND = MILLISECONDS_IN_SECOND;

async function startAs(user: DemoUser = 'ines'): Promise<FleetApp> {
  const app = await startFleetApp();
  await app.signIn(user);
  return app;
}

/**
 * No page is rendered here, so its mount is dispatched by hand after the navigation. The wait for
 * a name makes sure that the channel has been loaded before a test writes in it.
 */
async function openChannelOf(app: FleetApp, driverId: number): Promise<void> {
  app.dispatch(navigateToFleetMessageChannel(driverId));
  app.dispatch(fleetMessageChannelPageDidMount({ driverId }));
  await app.until((state) => selectFleetMessageChannelMessages(state)?.name);
}

/**
 * The create action carries no text of its own: it sends the current draft, which therefore has to
 * be set first.
 */
function send(app: FleetApp, text: string): void {
  app.dispatch(fleetMessagesUpdateSingleDraftMessageText(text));
  app.dispatch(fleetMessagesCreateSingleMessage());
}

/** The oldest first. */
const bubblesOf = (app: FleetApp) => app.select(selectFleetMessageChannelMessages)?.messages.toReversed() ?? [];
/**
 * A body comes as pieces of text. Joined, each bubble can be compared as one string.
 */
const textsOf = (app: FleetApp) =>
  bubblesOf(app).map(({ messageBody }) => messageBody.map(({ text }) => text).join(''));
/**
 * Counts in the cloud and not in the app, so a message that arrived twice shows even where the app
 * would list it once. The text must match exactly.
 */
const receivedBy = (driverId: number, text: string) =>
  messagesOf(driverId).filter(({ messageBody }) => messageBody === text).length;
const alertCountOf = (app: FleetApp) => app.actions.filter(globalEnqueueBaseBlockingAlert.guard).length;
const toastsOf = (app: FleetApp) =>
  app.select((state) => state.globalToastMessageManager.toastMessages.map(({ title }) => title));

/**
 * The errors logged for these answers are expected, so the console is muted until the test ends,
 * also when it fails. Tests that go on afterwards lift the fault through setFaults.
 */
function refuseRequests(app: FleetApp): void {
  const quiet = vi.spyOn(console, 'error').mockImplementation(() => {});
  onTestFinished(() => quiet.mockRestore());
  setFaults(app.line.id, { answers500: true });
}

/** Messages arrive, but no answer comes, and no download shows them. */
function loseAnswers(app: FleetApp, { isShown = false } = {}): void {
  // Undefined stands for no answer. The channel download is dropped before it is sent, unless
  // isShown lets it through; a new message does reach the cloud and loses only its answer; all
  // other requests go through as usual.
  app.phone.http.answer = async (request) => {
    if (!isShown && request.url.endsWith(`q=${queries.BrixFleetMessageChannel.name}`)) return undefined;
    if (!request.body.includes('createMessageBatch(')) return app.line.send(request);
    await app.line.send(request, { isAnswerLost: true });
    return undefined;
  };
}

/**
 * Puts back the plain line after loseAnswers. It doesn't lift what refuseRequests has set.
 */
function healLine(app: FleetApp): void {
  app.phone.http.answer = (request) => app.line.send(request);
}

describe('a channel', () => {
  // The download gets its two seconds before the mount is dispatched, so the mount must pick up
  // what is already there.
  test('shows what was downloaded before its page was mounted, with the divider and the receipt', async () => {
    const app = await startAs();
    const driverId = channelCases.unread;
    app.dispatch(navigateToFleetMessageChannel(driverId));
    await app.pass(2 * SECOND);
    app.dispatch(fleetMessageChannelPageDidMount({ driverId }));
    // The older bubble is the manager's own and carries a clock time as its receipt. The newer one
    // came from the driver, so the divider stands above it and it has no receipt.
    expect(bubblesOf(app)).toMatchObject([
      { isSentByCurrentUser: true, includeUnreadMarker: false, lastReadReceipt: expect.stringMatching(/\d:\d\d/) },
      { isSent: false, includeUnreadMarker: true, lastReadReceipt: '' },
    ]);
  });

  // One second on the page gives no mark, twenty seconds give exactly one.
  test.each([
    ['is not marked read by a glance', 1, 0],
    ['is marked read once, however long it stays open', 20, 1],
  ])('%s', async (_, seconds, marks) => {
    const app = await startAs();
    const driverId = channelCases.unread;
    const before = channelOf(driverId).orgLastMessageReadAtMs;
    app.dispatch(navigateToFleetMessageChannel(driverId));
    app.dispatch(fleetMessageChannelPageDidMount({ driverId }));
    await app.pass(seconds * SECOND);
    app.dispatch(fleetMessageChannelPageWillUnmount({ driverId }));
    // Waits on after the page was closed, so that a mark sent late would still be counted.
    await app.pass(5 * SECOND);
    expect(
      app.actions.filter((action) => guardEnqueuePendingAction('BrixFleetUpdateMessageChannelOrgLastRead', action)),
    ).toHaveLength(marks);
    // Compares the cloud's own read time as well, since a queued action alone doesn't prove that
    // the mark arrived.
    expect(channelOf(driverId).orgLastMessageReadAtMs > before).toBe(marks > 0);
  });

  test('two messages of one second show at once, each once, also when the download overtakes the answers', async () => {
    const app = await startAs();
    await openChannelOf(app, maria);
    const heldBack: Action[] = [];
    // Push returns the new length, which is above zero, so each success answer is kept in the list
    // and swallowed at once. The app then has to do without the answers until they are dispatched
    // below.
    app.swallows = (action) =>
      guardMutationSuccess(mutations.BrixFleetCreateMessageBatch, action) && heldBack.push(action) > 0;
    send(app, 'One');
    send(app, ' ');
    send(app, '');
    // The empty text is not sent, but a single space is. Both messages show before any answer or
    // download.
    expect(textsOf(app)).toEqual(['One', ' ']);
    // Now the download holds both messages while both still count as pending. Each must be drawn
    // once and not once per source.
    await app.until((state) => selectFleetMessagesCurrentChannelMessages(state)?.length === 2);
    expect(textsOf(app)).toEqual(['One', ' ']);
    app.swallows = undefined;
    // The answers come after the download here. They must clear the pending list without adding
    // the messages again.
    for (const answer of heldBack) app.dispatch(answer);
    expect([textsOf(app), app.select(selectFleetMessagesCurrentChannelPendingMessages)]).toEqual([['One', ' '], []]);
    // Makes sure that both messages really carry the same time. Only then does the next check
    // prove that the list keys don't rest on the time alone.
    expect(new Set(messagesOf(maria).map(({ sentAtMs }) => sentAtMs)).size).toBe(1);
    expect(new Set(bubblesOf(app).map(({ listKey }) => listKey)).size).toBe(2);
  });

  // The last column is the draft expected afterwards: null when no channel is open any more, and
  // an empty string when another driver's channel is open and must not receive the text.
  test.each<[string, (app: FleetApp) => void, string | null]>([
    ['returns to the empty input', () => {}, 'Hello'],
    ['leaves a newer draft alone', (app) => app.dispatch(fleetMessagesUpdateSingleDraftMessageText('Newer')), 'Newer'],
    [
      'is told after its page was closed',
      (app) => app.dispatch(fleetMessageChannelPageWillUnmount({ driverId: maria })),
      null,
    ],
    [
      'never lands in the input of another driver',
      (app) => app.dispatch(fleetMessageChannelPageDidMount({ driverId: tom })),
      '',
    ],
  ])('a failed message %s', async (_, meanwhile, draft) => {
    const app = await startAs();
    await openChannelOf(app, maria);
    // Alerts that came before the send, such as those after signing in, are subtracted below.
    const alertsBefore = alertCountOf(app);
    refuseRequests(app);
    send(app, 'Hello');
    meanwhile(app);
    await app.pass(2 * SECOND);
    expect(app.alert).toMatchObject({
      title: { id: 'messages-alerts-messageFailed' },
      subtitle: 'Maria Lopez: Hello',
    });
    // Whatever happened meanwhile, the failure is told once and its bubble is gone. Only the draft
    // differs between the cases.
    expect([
      alertCountOf(app) - alertsBefore,
      textsOf(app),
      app.select(selectFleetMessagesCurrentChannelDraftText),
    ]).toEqual([1, [], draft]);
  });

  const draftOf = (app: FleetApp) => app.select(selectFleetMessagesCurrentChannelDraftText);

  // The cloud got the message the first time, although the app takes it for failed. Sent again
  // unchanged it must be recognised as the same one, so the cloud still holds it once.
  test('a message whose answer was lost stands in the input again, and arrives once when it is sent again', async () => {
    const app = await startAs();
    await openChannelOf(app, maria);
    loseAnswers(app);
    send(app, 'Hello');
    await app.until(() => app.alert);
    expect(draftOf(app)).toBe('Hello');
    healLine(app);
    app.dispatch(fleetMessagesCreateSingleMessage());
    await app.pass(20 * SECOND);
    expect([receivedBy(maria, 'Hello'), textsOf(app), draftOf(app)]).toEqual([1, ['Hello'], '']);
  });

  // Tries both ways out of a channel: an unmount after a failed message, and the opening of
  // another driver's channel while a text is typed but not sent.
  test('what was typed or has failed is gone once the channel was left', async () => {
    const app = await startAs();
    await openChannelOf(app, maria);
    refuseRequests(app);
    send(app, 'Hello');
    await app.until(() => app.alert);
    expect(draftOf(app)).toBe('Hello');
    app.dispatch(fleetMessageChannelPageWillUnmount({ driverId: maria }));
    // The channel has to load again, which refused requests would prevent.
    setFaults(app.line.id, { answers500: false });
    await openChannelOf(app, maria);
    expect(draftOf(app)).toBe('');
    app.dispatch(fleetMessagesUpdateSingleDraftMessageText('Call me'));
    await openChannelOf(app, tom);
    await openChannelOf(app, maria);
    expect(draftOf(app)).toBe('');
  });

  // In the first case a download shows that the message arrived, so the input stays empty. In the
  // second nothing shows it, and the text comes back as a draft; sending something else in between
  // ends its tie to the failed message. Either way the cloud ends up with two.
  test.each([
    ['a download has shown the first', true, ''],
    ['the manager has made another of it', false, 'Call me'],
  ])('the same words later are another message, once %s', async (_, isShown, draft) => {
    const app = await startAs();
    await openChannelOf(app, maria);
    loseAnswers(app, { isShown });
    send(app, 'Call me');
    await app.pass(20 * SECOND);
    expect(draftOf(app)).toBe(draft);
    healLine(app);
    // This text is not counted below, because receivedBy compares whole bodies.
    if (!isShown) send(app, 'Call me at 5');
    send(app, 'Call me');
    await app.pass(20 * SECOND);
    expect([receivedBy(maria, 'Call me'), draftOf(app)]).toEqual([2, '']);
  });

  test('the next manager on the phone does not read what failed', async () => {
    const app = await startAs();
    await openChannelOf(app, maria);
    loseAnswers(app);
    send(app, 'You are late again');
    await app.until(() => app.alert);
    healLine(app);
    endSession(lastSessionOf(app.line.id));
    await app.pass(90 * SECOND);
    // The session has ended, yet the failure is still told. This makes sure there is something
    // that the next sign-in has to remove.
    expect(app.alert).toMatchObject({ subtitle: 'Maria Lopez: You are late again' });
    await app.signIn('nora', { keepsQuestion: true });
    // The alert about the failed message has given way to the one that follows a sign-in, and the
    // draft of the same channel is empty for the new manager.
    expect(app.alert).toMatchObject({ title: { id: 'fleet-messages-notifications-modal-title' } });
    await openChannelOf(app, maria);
    expect(draftOf(app)).toBe('');
  });
});

describe('a message to many', () => {
  // The two ways into the flow: from the inbox with nobody picked, and from a vehicle with its
  // driver already picked.
  const fromInbox = () => fleetNavigateToComposeMessage({ recipientIds: [], source: ComposeFlowSource.MessagesInbox });
  const toMaria = () => fleetNavigateToComposeMessage({ recipientIds: [maria], source: ComposeFlowSource.VehicleShow });

  function sendBatch(app: FleetApp, text: string): void {
    app.dispatch(fleetMessagesUpdateBatchDraftMessageText(text));
    app.dispatch(fleetMessagesCreateBatchMessage());
  }

  test('reaches as many as were counted, each once, and closes both pages', async () => {
    const app = await startAs();
    app.dispatch(globalNavigate(KorvaneFleetPaths.messagesInbox));
    app.dispatch(fromInbox());
    await app.pass(SECOND);
    // Tags are picked by string keys, drivers by numbers.
    app.dispatch(fleetMessagesSelectTagIds([String(demoTags.trainees)]));
    app.dispatch(fleetMessagesSelectDriverIds([driverCases.withoutLogs, maria]));
    app.dispatch(globalNavigate(KorvaneFleetPaths.messagesCompose));
    // Nothing is typed in the search, so every driver who isn't deleted is listed.
    expect(app.select(selectFleetDriversFromMessagesRecipientsSearchQuery)).toHaveLength(60);
    // Six trainees, of whom one is deleted and one also picked by name.
    expect(app.select(selectFleetMessagesSelectionNumRecipients)).toBe(7);
    sendBatch(app, 'Class at nine');
    await app.pass(SECOND);
    // Asks for every driver of the organization and drops those with none. Seven ones then mean
    // seven people with one message each; somebody reached twice would show as a 2.
    expect(
      driversOf(haulage)
        .map(({ id }) => receivedBy(id, 'Class at nine'))
        .filter(Boolean),
    ).toEqual(Array(7).fill(1));
    // Success goes back past the page with the recipients too, to the inbox from which the flow
    // began.
    expect([app.page, toastsOf(app)]).toEqual([
      KorvaneFleetPaths.messagesInbox,
      [{ id: 'fleet-messages-messageSent' }],
    ]);
    expect(app.select(selectFleetMessagesSelectionNumRecipients)).toBe(0);
  });

  test('the tags of an abandoned flow go neither to one driver nor to another organization', async () => {
    const app = await startAs();
    app.dispatch(fleetMessagesSelectTagIds([String(demoTags.joliet)]));
    // Starting from the vehicle must replace the tag picked before, or the message meant for one
    // driver would go to everybody with that tag.
    app.dispatch(toMaria());
    sendBatch(app, 'Only for you');
    await app.pass(SECOND);
    expect([receivedBy(maria, 'Only for you'), receivedBy(tom, 'Only for you')]).toEqual([1, 0]);

    app.dispatch(fleetMessagesSelectTagIds([String(demoTags.joliet)]));
    await app.switchTo(couriers);
    // Changing the organization resets the whole slice, because the picked ids belong to the one
    // that was left.
    expect(app.select(selectFleetMessagesCompose)).toEqual(initialFleetMessagesComposeState);
  });

  // The first message is still under way when its page closes and a flow to another driver begins.
  // Its outcome may raise a toast or an alert, but must not close the new page or touch its draft
  // and recipient.
  test.each([
    ['success', false, [{ id: 'fleet-messages-messageSent' }], undefined],
    ['failure', true, [], { title: { id: 'messages-alerts-messageFailed' } }],
  ])('a %s after its page was left is told, and leaves the next message alone', async (_, fails, toasts, alert) => {
    const app = await startAs();
    app.dispatch(toMaria());
    await app.pass(SECOND);
    if (fails) refuseRequests(app);
    sendBatch(app, 'First');
    app.dispatch(fleetMessagesComposePageWillUnmount());
    app.dispatch(fleetNavigateToComposeMessage({ recipientIds: [tom], source: ComposeFlowSource.VehicleShow }));
    app.dispatch(fleetMessagesUpdateBatchDraftMessageText('Second'));
    await app.pass(2 * SECOND);
    // In the success case the expected alert is undefined, so this also checks that none was
    // raised.
    expect([toastsOf(app), app.alert]).toEqual([toasts, alert && expect.objectContaining(alert)]);
    expect(app.page).toBe(KorvaneFleetPaths.messagesCompose);
    expect(app.select(selectFleetMessagesCompose)).toMatchObject({
      draftBatchMessageText: 'Second',
      selectedMessagesDriverIds: new Set([tom]),
    });
  });

  // A failure keeps text and recipients on the page, so they can be sent again. Once the manager
  // has closed the flow, both must be gone before the next one starts.
  test('what failed goes to nobody else: the next flow begins without its text and its recipients', async () => {
    const app = await startAs();
    app.dispatch(globalNavigate(KorvaneFleetPaths.messagesInbox));
    app.dispatch(fromInbox());
    await app.pass(SECOND);
    app.dispatch(fleetMessagesSelectTagIds([String(demoTags.joliet)]));
    app.dispatch(globalNavigate(KorvaneFleetPaths.messagesCompose));
    const depot = app.select(selectFleetMessagesSelectionNumRecipients);
    // The tag must reach a good many drivers. With one or two, a tag left over from the failed
    // message could go unnoticed at the end.
    expect(depot).toBeGreaterThan(5);
    refuseRequests(app);
    sendBatch(app, 'The yard is closed');
    await app.until(() => app.alert);
    expect([
      app.select(selectFleetMessagesCurrentBatchDraftText),
      app.select(selectFleetMessagesSelectionNumRecipients),
    ]).toEqual(['The yard is closed', depot]);
    // The manager presses "x" on both pages.
    app.dispatch(globalPopNavigation());
    app.dispatch(fleetMessagesComposePageWillUnmount());
    app.dispatch(fleetMessagesClearTagIds());
    app.dispatch(fleetMessagesClearDriverIds());
    app.dispatch(globalPopNavigation());
    setFaults(app.line.id, { answers500: false });
    await app.pass(60 * SECOND);

    app.dispatch(fromInbox());
    await app.pass(SECOND);
    app.dispatch(fleetMessagesSelectDriverIds([tom]));
    expect(app.select(selectFleetMessagesCurrentBatchDraftText)).toBe('');
    sendBatch(app, 'Call me');
    await app.pass(2 * SECOND);
    // Looks through all drivers of the organization, since a leftover tag would show up as
    // recipients beside the one picked now.
    expect(
      driversOf(haulage)
        .filter(({ id }) => receivedBy(id, 'Call me'))
        .map(({ id }) => id),
    ).toEqual([tom]);
  });

  // The first try arrived and lost only its answer. Text and recipients are unchanged, so the
  // second try goes as the same message, even a minute later.
  test('a failed one arrives once when it is sent again', async () => {
    const app = await startAs();
    app.dispatch(toMaria());
    await app.pass(SECOND);
    loseAnswers(app);
    sendBatch(app, 'First');
    await app.until(() => app.alert);
    expect(app.alert).toMatchObject({ subtitle: 'Maria Lopez: First' });
    healLine(app);
    await app.pass(60 * SECOND);
    app.dispatch(fleetMessagesCreateBatchMessage());
    await app.pass(2 * SECOND);
    expect(receivedBy(maria, 'First')).toBe(1);
  });

  // The first try reached both drivers. When it is sent again the list of recipients is shorter,
  // and still the cloud must not take it for a new message to the driver who is left.
  test('a failed one arrives once, also where one of its recipients has gone before it is sent again', async () => {
    const app = await startAs();
    app.dispatch(fromInbox());
    await app.pass(SECOND);
    app.dispatch(fleetMessagesSelectDriverIds([maria, tom]));
    loseAnswers(app);
    sendBatch(app, 'Class at nine');
    await app.until(() => app.alert);
    healLine(app);
    // Two changes together take this driver away: he gets another tag, and the manager is then
    // limited to a tag that he doesn't have.
    drivers.change(tom, { tagIds: [demoTags.toronto] });
    const membership = { organizationId: haulage, roleId: UserRoles.admin.id, tagIds: [demoTags.greatLakes] };
    fleetAppLevers.setUserRole({ userId: demoUsers.ines, ...membership });
    await app.pass(30 * SECOND);
    // His id was picked and is no longer offered, so the count drops from two to one without
    // anybody unticking him.
    expect(app.select(selectFleetMessagesSelectionNumRecipients)).toBe(1);
    app.dispatch(fleetMessagesCreateBatchMessage());
    await app.pass(2 * SECOND);
    // Each has the one message from the first try.
    expect([maria, tom].map((id) => receivedBy(id, 'Class at nine'))).toEqual([1, 1]);
  });

  // The opposite of sending again: clearing the input or leaving the page ends the tie to the
  // failed message. The lost first one and the new one are then two messages, although the words
  // are the same.
  test.each<[string, (app: FleetApp) => void]>([
    ['the manager has cleared the input', (app) => app.dispatch(fleetMessagesUpdateBatchDraftMessageText(''))],
    ['the manager has left the page', (app) => app.dispatch(fleetMessagesComposePageWillUnmount())],
  ])('the same words later are another message, once %s', async (_, forget) => {
    const app = await startAs();
    app.dispatch(toMaria());
    await app.pass(SECOND);
    loseAnswers(app);
    sendBatch(app, 'Meeting at nine');
    await app.until(() => app.alert);
    healLine(app);
    forget(app);
    await app.pass(60 * SECOND);
    sendBatch(app, 'Meeting at nine');
    await app.pass(2 * SECOND);
    expect(receivedBy(maria, 'Meeting at nine')).toBe(2);
  });

  test('a failure is told by the channel that is open too', async () => {
    const app = await startAs();
    await openChannelOf(app, tom);
    const alertsBefore = alertCountOf(app);
    refuseRequests(app);
    app.dispatch(toMaria());
    sendBatch(app, 'Hello');
    await app.pass(2 * SECOND);
    // One failed send raises two alerts while a channel is open, and the channel's own input stays
    // empty.
    expect([alertCountOf(app) - alertsBefore, app.select(selectFleetMessagesCurrentChannelDraftText)]).toEqual([2, '']);
  });

  // Success normally closes the compose page. Here that page was already popped while the send was
  // under way, and its unmount has not been dispatched, so a second pop would take the driver list
  // away.
  test('a success that comes while its page slides away closes no other', async () => {
    const app = await startAs();
    app.dispatch(navigateToDriverList());
    app.dispatch(toMaria());
    await app.pass(SECOND);
    sendBatch(app, 'Hello');
    app.dispatch(globalPopNavigation());
    await app.pass(SECOND);
    expect([app.page, receivedBy(maria, 'Hello')]).toEqual([KorvaneFleetPaths.driverList, 1]);
  });

  // The two sends differ in their uuid but share all variables, the time included. That is what
  // lets the cloud see one message in them.
  test('a send that arrives twice is one message', async () => {
    const app = await startAs();
    const variables = { tagIds: [], driverIds: [maria], messageBody: 'Once', sentAtMs: now() };
    for (const uuid of ['first', 'again']) app.dispatch(globalMutate('BrixFleetCreateMessageBatch', variables, uuid));
    await app.pass(SECOND);
    expect(messagesOf(maria)).toMatchObject([{ messageBody: 'Once', sentAtMs: variables.sentAtMs }]);
  });

  test.each<[string, DemoUser, readonly number[]]>([
    ['a viewer', 'vera', [maria]],
    ['a manager who also names a stranger’s driver', 'ines', [maria, sam]],
    ['a manager of another depot', 'milo', [maria]],
  ])('the cloud refuses %s, and nobody gets it', async (_, user, recipientIds) => {
    const app = await startAs(user);
    const quiet = vi.spyOn(console, 'error').mockImplementation(() => {});
    onTestFinished(() => quiet.mockRestore());
    // With this source the picked ids are not narrowed to the offered drivers. Even the stranger's
    // driver is therefore sent to the cloud, and the refusal comes from there.
    app.dispatch(fleetNavigateToComposeMessage({ recipientIds, source: ComposeFlowSource.VehicleShow }));
    sendBatch(app, 'Refused');
    await app.until(() => app.alert);
    // One recipient who isn't allowed stops the whole message, so the manager's own driver gets
    // nothing either.
    expect(recipientIds.map((id) => receivedBy(id, 'Refused'))).not.toContain(1);
    // After a refusal the text still stands and nothing is pending, so the manager can change it
    // or try again.
    expect([
      app.select(selectFleetMessagesCurrentBatchDraftText),
      app.select(selectFleetMessagesIsBatchMessagePending),
    ]).toEqual(['Refused', false]);
  });
});

describe('the lists', () => {
  const idsOf = (channels: readonly FleetMessageChannelListItem[]) => channels.map(({ driverId }) => driverId);

  test('the inbox lists each of its 45 channels once, counts news, and is cut back at its top', async () => {
    const app = await startAs();
    app.dispatch(globalNavigate(KorvaneFleetPaths.messagesInbox));
    // A page brings 20 channels, so the list grows to 20, 40 and 45. The fourth round asks for
    // more at the end and must add nothing.
    for (const length of [20, 40, 45, 45]) {
      await app.pass(2 * SECOND);
      // A channel listed twice would make the set smaller than the list, whose length is checked
      // next.
      expect(new Set(idsOf(app.select(selectFleetMessagesChannelList))).size).toBe(length);
      expect(app.select(selectFleetMessagesChannelList)).toHaveLength(length);
      app.dispatch(fleetMessagesInboxLoadMoreItems());
    }
    expect(app.select(selectFleetMessagesInboxItems).map(({ latestMessage }) => latestMessage)).toEqual(
      expect.arrayContaining([
        expect.objectContaining({ senderName: 'You' }),
        expect.objectContaining({ messageBody: 'Message hidden' }),
      ]),
    );

    for (const driverId of [1144, tom]) dispatchLevers.writeToOffice({ driverId, text: 'News' });
    await app.until(selectFleetMessagesNumNewElements);
    // Two channels have news but the list grows by one, from 45 to 46: one of the two was in it
    // before.
    expect([app.select(selectFleetMessagesNumNewElements), app.select(selectFleetMessagesChannelList).length]).toEqual([
      2, 46,
    ]);
    // Having seen the news, the manager is back at the first 20 channels. More pages must count as
    // available again, or the channels cut off could not be loaded.
    app.dispatch(fleetMessagesInboxViewedNewMessages());
    expect(app.select(selectFleetMessagesInbox)).toMatchObject({
      numNewElements: 0,
      hasNextPage: true,
      messageChannels: { length: 20 },
    });
  });

  // Gives the manager a role bound to one tag, so drivers without it are no longer hers. The app
  // isn't told directly and has to find out from the cloud.
  const limitTo = (tagId: number) =>
    fleetAppLevers.setUserRole({
      userId: demoUsers.ines,
      organizationId: haulage,
      roleId: UserRoles.admin.id,
      tagIds: [tagId],
    });

  test('channels that were taken from a manager go from the open inbox; one that she taps all the same ends with a word', async () => {
    const app = await startAs();
    app.dispatch(globalNavigate(KorvaneFleetPaths.messagesInbox));
    await app.pass(2 * SECOND);
    app.dispatch(fleetMessagesInboxLoadMoreItems());
    await app.pass(2 * SECOND);
    limitTo(demoTags.wisconsin);
    // The tap comes right after the change, while the inbox still lists the channel. She ends up
    // in the inbox again, with a toast that says why.
    app.dispatch(navigateToFleetMessageChannel(maria));
    await app.pass(5 * SECOND);
    expect([app.page, toastsOf(app)]).toEqual([
      KorvaneFleetPaths.messagesInbox,
      [{ id: 'fleet-vehicle-show-incorrect-permissions-header' }],
    ]);
    await app.pass(20 * SECOND);
    const listed = idsOf(app.select(selectFleetMessagesChannelList));
    const isHers = makeTagFilter([demoTags.wisconsin]);
    // An empty inbox would pass the next check without proving anything.
    expect(listed.length).toBeGreaterThan(2);
    expect(listed.filter((id) => !isHers(tagIdsOfDriver(drivers.get(id))))).toEqual([]);
  });

  test.each([
    ['by itself', false],
    ['once she has tapped one', true],
  ])('a search of several pages forgets channels that were taken from a manager %s', async (_, taps) => {
    const app = await startAs();
    const results = () => idsOf(app.select(selectFleetMessagesInboxSearchResults));
    app.dispatch(globalNavigate(KorvaneFleetPaths.messagesInboxSearch));
    app.dispatch(fleetMessagesChangeInboxSearchQuery('a'));
    await app.pass(2 * SECOND);
    const firstPage = results();
    app.dispatch(fleetMessagesInboxSearchLoadMoreItems());
    await app.pass(2 * SECOND);
    expect(results().length).toBeGreaterThan(firstPage.length);
    const tagsOf = (id: number) => tagIdsOfDriver(drivers.get(id));
    const ofLast = tagsOf(firstPage.at(-1) ?? 0);
    // Without a tap, the tag is one that the last channel of the first page lacks, so this very
    // channel is taken from her. With a tap it is one that the channel has, so it stays hers.
    const tagId = taps ? ofLast[0] : firstPage.flatMap(tagsOf).find((id) => !ofLast.includes(id));
    const isHers = (id: number) => tagsOf(id).includes(tagId ?? 0);
    limitTo(tagId ?? 0);
    // Opens a channel from the first page that she has just lost.
    if (taps) app.dispatch(navigateToFleetMessageChannel(firstPage.find((id) => !isHers(id)) ?? 0));
    await app.pass(20 * SECOND);
    // She is still on the search page. Some results must be left, or the empty list of strangers
    // would mean nothing.
    expect([app.page, results().length > 0, results().filter((id) => !isHers(id))]).toEqual([
      KorvaneFleetPaths.messagesInboxSearch,
      true,
      [],
    ]);
  });

  test('a search that runs again brings its results up to date in place; the same text is no new search', async () => {
    const app = await startAs();
    app.dispatch(globalNavigate(KorvaneFleetPaths.messagesInboxSearch));
    app.dispatch(fleetMessagesChangeInboxSearchQuery('reefer'));
    await app.until((state) => !selectFleetMessagesInboxSearchIsLoading(state));
    const found = idsOf(app.select(selectFleetMessagesInboxSearchResults));
    expect(found.length).toBeGreaterThan(2);
    // Writes to the last channel found. Its message has to change while it stays last, although it
    // now has the newest one.
    dispatchLevers.writeToOffice({ driverId: found.at(-1) ?? 0, text: 'News' });
    await app.until(
      (state) => selectFleetMessagesInboxSearchResults(state).at(-1)?.latestMessage?.messageBody === 'News',
    );
    app.dispatch(fleetMessagesChangeInboxSearchQuery('reefer'));
    // Read without a wait: the same text typed again must not clear the results, not even for a
    // moment.
    expect(idsOf(app.select(selectFleetMessagesInboxSearchResults))).toEqual(found);
  });

  const channel = (driverId: number, orgHasUnread = false) => ({
    ...mockMessageChannel,
    driverId,
    cursor: String(driverId),
    orgHasUnread,
  });

  // The list held channels 1 and 2. With 3 unread at the top and 1 now third, two channels stand
  // above the old head, which makes 2. If the topmost is read the count is 0, even with an unread
  // one below it. Once the old head is not in the page at all, the count is 20, however few
  // channels came.
  test.each([
    ['the same head', [channel(1), channel(2)], 0],
    ['a head that has changed', [channel(1, true)], 1],
    ['two above the head, the first unread', [channel(3, true), channel(2), channel(1)], 2],
    ['two above the head, the first read', [channel(3), channel(2, true), channel(1)], 0],
    ['a head that fell off the page', [channel(3, true)], 20],
  ])('news are counted: %s', (_, newest, count) => {
    // Moves the cursor from the channel to its edge, the shape in which a connection delivers it.
    const edges = newest.map(({ cursor, ...node }) => ({ cursor, node }));
    const result = { organization: { messageChannelsConnection: { edges, pageInfo: { hasNextPage: false } } } };
    // The update is called with a state by hand, which yields the action that the reducer takes,
    // without starting an app.
    const update = globalUpdate({ query: queries.BrixFleetMessageChannelListNewest, result, state: 'subscribed' })(
      defaultReduxState,
    );
    const before = { loadingCursor: null, numNewElements: 0, messageChannels: [channel(1), channel(2)] };
    expect(getReducedState(fleetMessagesInboxReducer(before, update)).numNewElements).toBe(count);
  });
});

// While one page slides over another, the new one mounts before the old one unmounts. The unmount
// therefore has to compare its driver with the current one; clearing without that check would
// leave the open page without a channel.
test('a page that slides away after the next one has opened leaves that one its channel', () => {
  const actions = [
    fleetMessageChannelPageDidMount({ driverId: 1 }),
    fleetMessageChannelPageDidMount({ driverId: 2 }),
    fleetMessageChannelPageWillUnmount({ driverId: 1 }),
  ];
  const state = actions.reduce(
    (before, action) => getReducedState(fleetMessagesReducer(before, action)),
    initialFleetMessagesState,
  );
  expect(state.currentMessageChannelDriverId).toBe(2);
});
