/*
 * Takes one manager through a whole session in a single test: renaming a vehicle, visiting four
 * pages, writing to a driver, getting an answer and signing out. The steps share one app and one
 * local cloud, so each starts from what the last one left. Results are checked on both sides, in
 * the app's selectors and in the cloud's own records. The closing checks come only after sign-out
 * and after everything is sent, so that they cover the whole session.
 */
import '#test/apps/as_fleet_app.ts';
import { expect, test } from 'vitest';
import { fleetEditDeviceDetailsSetField, fleetEditDeviceSubmitForm } from '#fleet/edit_device/device_actions.ts';
import { fleetGoToEditDeviceDetails } from '#fleet/map/vehicle_show_actions.ts';
import { selectFleetMessageChannelMessages } from '#fleet/messages/channel/message_channel_selectors.ts';
import {
  fleetMessageChannelPageDidMount,
  fleetMessagesCreateSingleMessage,
  fleetMessagesUpdateSingleDraftMessageText,
} from '#fleet/messages/fleet_messages_actions.ts';
import { demoDrivers, drivers } from '#local/cloud/demo/drivers.ts';
import { fleetCases } from '#local/cloud/demo/fleet_devices.ts';
import { vehicles } from '#local/cloud/demo/vehicles.ts';
import { messagesOf, writeAsDriver } from '#local/cloud/dispatch/driver_messages.ts';
import { pushRegistrations } from '#local/cloud/push_messages.ts';
import { worldNowMs } from '#local/world_clock.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { navigateToFleetMessageChannel } from '#navigation/navigate_to_fleet_actions.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import type { FleetApp } from '#test/apps/fleet_app.ts';
import { startFleetApp } from '#test/apps/fleet_app.ts';
import { meetGivenBackend } from '#test/apps/given_backend.ts';
import { openVehicle } from '#test/fleet/fleet_vehicles.ts';

const { maria } = demoDrivers;

/** The latest first. */
const textsOf = (app: FleetApp) =>
  app.select(selectFleetMessageChannelMessages)?.messages.map(({ messageBody }) => messageBody[0]?.text) ?? [];

test('a manager’s day', async () => {
  const app = await startFleetApp();
  const backend = meetGivenBackend(app, 'BrixFleetMessageChannel');
  await app.signIn('ines');
  const truck = fleetCases.driving;
  await openVehicle(app, truck);
  app.dispatch(fleetGoToEditDeviceDetails({}));
  await app.pass(1000);
  app.dispatch(fleetEditDeviceDetailsSetField({ name: 'Blue' }));
  app.dispatch(fleetEditDeviceSubmitForm());
  // Waits for the name in the cloud's vehicle record and not in the app's form, so the step passes
  // only if the change was really received.
  await app.until(() => vehicles.get(truck).name === 'Blue');

  for (const page of [
    KorvaneFleetPaths.driverList,
    '/fleet/safety/tab/0',
    KorvaneFleetPaths.alertsInbox,
    KorvaneFleetPaths.messagesInbox,
  ]) {
    // No page's content is checked in this loop. Each page gets 5 seconds for its requests, which
    // count towards the backend checks at the end.
    app.dispatch(globalNavigate(page));
    await app.pass(5000);
  }

  app.dispatch(navigateToFleetMessageChannel(maria));
  app.dispatch(fleetMessageChannelPageDidMount({ driverId: maria }));
  // The channel's name shows that the channel has loaded. Only then is the draft written and sent.
  await app.until((state) => selectFleetMessageChannelMessages(state)?.name);
  app.dispatch(fleetMessagesUpdateSingleDraftMessageText('Dock 4 is closed'));
  app.dispatch(fleetMessagesCreateSingleMessage());
  await app.pass(5000);
  expect(textsOf(app)[0]).toBe('Dock 4 is closed');
  // Written straight into the cloud as the driver, so the app can learn of it only from the
  // backend. It has to become the first text, as the latest message.
  writeAsDriver(drivers.get(maria), 'Thanks', worldNowMs());
  await app.until(() => textsOf(app)[0] === 'Thanks');

  await app.signOut();
  await app.untilSent();
  expect(backend.refused).toEqual([]);
  expect(backend.unreadableAnswers).toBeGreaterThan(0);
  // Exactly one copy may exist in the cloud. The check on the app's first text alone wouldn't
  // notice a message that was sent twice.
  expect(messagesOf(maria).filter(({ messageBody }) => messageBody === 'Dock 4 is closed')).toHaveLength(1);
  expect(pushRegistrations.all()).toEqual([]);
});
