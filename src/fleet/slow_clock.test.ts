/** A phone whose clock is ten minutes slow: what the backend says of now must not read as something to come. */

import '#test/apps/as_fleet_app.ts';
import { expect, test } from 'vitest';
import { now } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { fleetAlertsInboxDidMount } from '#fleet/alerts_inbox/alerts_inbox_actions.ts';
import { selectFleetAlertsInboxNumNewElements } from '#fleet/alerts_inbox/alerts_inbox_selectors.ts';
import { selectFleetMessageChannelMessages } from '#fleet/messages/channel/message_channel_selectors.ts';
import {
  fleetMessageChannelPageDidMount,
  fleetMessagesCreateSingleMessage,
  fleetMessagesUpdateSingleDraftMessageText,
} from '#fleet/messages/fleet_messages_actions.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { channelOf, messagesOf } from '#local/cloud/dispatch/driver_messages.ts';
import { alertLevers } from '#local/levers/alert_levers.ts';
import { dispatchLevers } from '#local/levers/dispatch_levers.ts';
import { moveWorldClock, worldNowMs } from '#local/world_clock.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { navigateToFleetMessageChannel } from '#navigation/navigate_to_fleet_actions.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import type { FleetApp } from '#test/apps/fleet_app.ts';
import { startFleetApp } from '#test/apps/fleet_app.ts';

const SECOND = MILLISECONDS_IN_SECOND;
const driverId = demoDrivers.maria;

async function startWithSlowClock(): Promise<FleetApp> {
  const app = await startFleetApp();
  moveWorldClock(10 * MILLISECONDS_IN_MINUTE);
  await app.signIn('ines');
  await app.pass(5 * SECOND);
  return app;
}

test('the app’s time is the backend’s', async () => {
  const app = await startWithSlowClock();
  for (const nowMs of [now(), app.select(selectGlobalNowMsWithSecondsPrecision)])
    expect(Math.abs(nowMs - worldNowMs())).toBeLessThan(2 * SECOND);
});

test('a manager’s answer stands below the driver’s question, is unread by him, and marks the question read', async () => {
  const app = await startWithSlowClock();
  dispatchLevers.writeToOffice({ driverId, text: 'May I go?' });
  app.dispatch(navigateToFleetMessageChannel(driverId));
  app.dispatch(fleetMessageChannelPageDidMount({ driverId }));
  await app.until((state) => selectFleetMessageChannelMessages(state)?.name);
  app.dispatch(fleetMessagesUpdateSingleDraftMessageText('No! Wait there.'));
  app.dispatch(fleetMessagesCreateSingleMessage());
  await app.pass(10 * SECOND);
  const [question, answer] = messagesOf(driverId).slice(-2);
  expect([question?.messageBody, answer?.messageBody]).toEqual(['May I go?', 'No! Wait there.']);
  expect(channelOf(driverId).orgLastMessageReadAtMs).toBeGreaterThanOrEqual(question?.createdAtMs ?? Infinity);
});

test('the cloud stamps a message when it arrives, also before the phone has learnt the time', async () => {
  const app = await startWithSlowClock();
  app.swallows = ({ type }) => type === 'DRIVER_UPDATE_SYNCED_BACKEND_CLOCK';
  moveWorldClock(10 * MILLISECONDS_IN_MINUTE);
  dispatchLevers.writeToOffice({ driverId, text: 'May I go?' });
  app.dispatch(navigateToFleetMessageChannel(driverId));
  app.dispatch(fleetMessageChannelPageDidMount({ driverId }));
  await app.until((state) => selectFleetMessageChannelMessages(state)?.name);
  app.dispatch(fleetMessagesUpdateSingleDraftMessageText('No! Wait there.'));
  app.dispatch(fleetMessagesCreateSingleMessage());
  await app.pass(20 * SECOND);
  const shown = app.select(selectFleetMessageChannelMessages)?.messages.map(({ messageBody }) => messageBody[0]?.text);
  expect(shown).toEqual(['No! Wait there.', 'May I go?']);
});

test('a new alert comes at once', async () => {
  const app = await startWithSlowClock();
  app.dispatch(globalNavigate(KorvaneFleetPaths.alertsInbox));
  app.dispatch(fleetAlertsInboxDidMount(now()));
  await app.pass(5 * SECOND);
  alertLevers.raiseAlert({ kind: 'idling', vehicleId: demoVehicles.truck17 });
  await app.until(selectFleetAlertsInboxNumNewElements, 15 * SECOND);
});
