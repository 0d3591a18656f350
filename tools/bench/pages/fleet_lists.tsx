// The fleet's store, offline, with the real page of recipients over so many drivers, tags and alerts.

import '#test/apps/as_fleet_app.ts';

import { flushSync } from 'react-dom';
import { defaultReduxState } from '#app/default_state.ts';
import { createStore } from '#app/store.ts';
import { registerInfraStoreReferenceForLogging } from '#core/build/remote_log_reference.ts';
import { registerInfraReduxStoreReferenceForDispatchingActionOutsideRedux } from '#core/store/store_reference.ts';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { timeout } from '#core/time/waits.ts';
import { deviceClock } from '#device/time/clock.ts';
import { queries } from '#documents/operations.ts';
import { fleetAlertsInboxReset } from '#fleet/alerts_inbox/alerts_inbox_actions.ts';
import { AlertObjectType } from '#fleet/alerts_inbox/alerts_inbox_types.ts';
import { fleetAppLogic } from '#fleet/fleet_app_logic.ts';
import { selectFleetActiveSubscriptions } from '#fleet/live_queries/fleet_active_subscriptions_selectors.ts';
import { FleetMessagesSelectRecipientsPageComponent } from '#fleet/messages/compose/fleet_messages_select_recipients_page_component.tsx';
import {
  fleetMessagesDeselectDriverIds,
  fleetMessagesSelectDriverIds,
  fleetMessagesSelectTagIds,
} from '#fleet/messages/fleet_messages_actions.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { globalUpdateWithSubscribedState } from '#frame/live_results/subscriptions_actions.ts';
import { makeTestScreen } from '#test/screens/test_screen.tsx';
import { millisecondsOf } from '../timing.ts';

/**
 * Times heartbeats and single ticks on the page of recipients, which is drawn once at load over an
 * empty store. Each measure first calls `load`, which dispatches drivers, tags and alerts as
 * subscription results and waits for the list to settle. Store and clock last as long as the page
 * does, so a later measure starts from the time and the selection that an earlier one left. The
 * two functions on `window` are the way in.
 */
const HEARTBEATS = 600;
const TICKS = 20;

let nowMs = Date.UTC(2024, 5, 3, 18);
// Has to come before the store is made and the page drawn, so that both start from the same fixed
// time. Only `measureHeartbeat` moves it.
deviceClock.replace({ ...deviceClock.current, nowMs: () => nowMs });

const store = createStore(fleetAppLogic, { ...defaultReduxState, persistence: 'loaded', heartbeat: nowMs });
registerInfraStoreReferenceForLogging(store);
registerInfraReduxStoreReferenceForDispatchingActionOutsideRedux(store);
makeTestScreen(store)(<FleetMessagesSelectRecipientsPageComponent />);
// What the app's own frame asks after every dispatch.
store.subscribe(() => selectFleetActiveSubscriptions(store.getState()));

/**
 * Counts from 1, so that no id is 0: `upTo(3)` gives 1, 2 and 3.
 */
const upTo = (count: number) => Array.from({ length: count }, (_, index) => index + 1);
/**
 * Asks the document afresh at each call, because a drawing may have replaced the elements.
 */
const rows = () => [...document.querySelectorAll<HTMLElement>('[data-testid^="fleet-message-select-recipient-"]')];

async function load(driverCount: number, tagCount: number, alertCount: number): Promise<void> {
  // Each driver has one tag, dealt out in turn. With 10 tags, driver 1 gets tag 2, driver 9 gets
  // tag 10 and driver 10 gets tag 1.
  const drivers = upTo(driverCount).map((id) => ({
    id,
    name: `Driver ${id}`,
    isDeleted: false,
    tags: [{ id: 1 + (id % tagCount) }],
  }));
  const tags = upTo(tagCount).map((id) => ({
    id,
    name: `Tag ${id}`,
    parentTagId: null,
    viewerCanActivateDevices: false,
  }));
  const edges = upTo(alertCount).map((id) => ({ cursor: String(id), node: { event: makeAlertEvent(id) } }));
  const alertEventsConnection = { edges, pageInfo: { hasNextPage: false } };
  store.dispatch(fleetAlertsInboxReset());
  store.dispatch(globalUpdateWithSubscribedState({ query: queries.SearchDrivers, result: { group: { drivers } } }));
  store.dispatch(globalUpdateWithSubscribedState({ query: queries.SearchTags, result: { group: { tags } } }));
  store.dispatch(
    globalUpdateWithSubscribedState({
      query: queries.BrixFleetAlertsInboxPaginated,
      result: { group: { alertEventsConnection } },
    }),
  );
  // Until the list has drawn all that it keeps ready.
  await timeout(1500);
}

function makeAlertEvent(id: number) {
  const subjects = { device: { name: `Unit ${id}` }, widget: null, driver: null, route: null };
  // A higher id means an older alert, a minute apart: of 1,000 alerts the last happened 16 hours
  // and 40 minutes ago.
  const happenedAtMs = nowMs - id * MILLISECONDS_IN_MINUTE;
  return {
    ...subjects,
    happenedAtMs,
    resolvedAtMs: null,
    summary: 'Left the yard',
    objectType: AlertObjectType.Device,
    objectId: id,
    alertConditionType: 3,
    alert: null,
  };
}

async function measureHeartbeat(size: 'small' | 'large'): Promise<number> {
  // In both sizes the drivers divide evenly among the tags: one for each tag in the small, ten in
  // the large.
  await (size === 'small' ? load(10, 10, 10) : load(5000, 500, 1000));
  return millisecondsOf(() => {
    for (let beat = 0; beat < HEARTBEATS; beat += 1) {
      // The clock moves before the dispatch, so that code that reads the clock and code that reads
      // the action see the same second. The 600 beats make ten minutes, and so take in ten changes
      // of the minute.
      nowMs += MILLISECONDS_IN_SECOND;
      flushSync(() => store.dispatch(globalHeartbeat(nowMs)));
    }
  });
}

/** With a tag picked too, whose drivers the count must not walk through again. */
async function measureTick(driverCount: number): Promise<number> {
  // The tags stay at ten whatever the number of drivers, so the picked tag grows with it: of 5,000
  // drivers it has 500.
  await load(driverCount, 10, 10);
  store.dispatch(fleetMessagesSelectTagIds(['1']));
  let totalMs = 0;
  for (let tick = 0; tick < TICKS; tick += 1) {
    // Lets work left over from the last tick run outside the measured time.
    await timeout(20);
    // The check below compares this row's markup, so the row at index n has to be the one that
    // changes when driver n + 1 is toggled. A missing row fails the check as well, since both
    // sides are then undefined.
    const row = rows()[tick % 10];
    const before = row?.innerHTML;
    const id = 1 + (tick % 10);
    // The first ten ticks select drivers 1 to 10 and the next ten deselect the same ones, so the
    // mean covers both directions.
    const toggle = tick < 10 ? fleetMessagesSelectDriverIds : fleetMessagesDeselectDriverIds;
    totalMs += await millisecondsOf(() => {
      flushSync(() => store.dispatch(toggle([id])));
      // Makes the browser work out the styles and the layout now.
      document.body.getBoundingClientRect();
    });
    if (row?.innerHTML === before) throw new Error('The tick was not drawn');
  }
  return totalMs / TICKS;
}

Object.assign(window, { measureHeartbeat, measureTick });
