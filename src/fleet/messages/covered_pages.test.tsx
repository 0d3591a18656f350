/*
 * Checks that text typed on the compose page or in a channel is gone once the manager has moved
 * on. WritingPages mounts the page that belongs to the current path, so navigation in the store
 * really mounts and unmounts components. The tests type through startWriting, navigate with go,
 * and read the input back.
 */
import '#test/apps/as_fleet_app.ts';

import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { AppProviders } from '#app/app_providers.tsx';
import type { Dispatchable } from '#core/store/actions.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { SafeAreaProvider } from '#device/screen/safe_area.tsx';
import { FleetMessageChannelPageComponent } from '#fleet/messages/channel/fleet_message_channel_page_component.tsx';
import { FleetMessagesComposePageComponent } from '#fleet/messages/compose/fleet_messages_compose_page_component.tsx';
import { fleetNavigateToComposeMessage } from '#fleet/messages/fleet_messages_actions.ts';
import { ComposeFlowSource } from '#fleet/messages/fleet_messages_types.ts';
import { selectFleetCurrentPath } from '#fleet/navigation/fleet_route_selectors.ts';
import { useStoreValue } from '#frame/store_binding.tsx';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { navigateToFleetMessageChannel } from '#navigation/navigate_to_fleet_actions.ts';
import { globalNavigate, globalPopNavigation } from '#navigation/navigation_actions.ts';
import { vehicleShowPath } from '#navigation/path_matchers.ts';
import { startFleetApp } from '#test/apps/fleet_app.ts';

const { maria, tom } = demoDrivers;

/**
 * Going from one channel to another keeps the same component mounted, so there the input has to be
 * emptied without an unmount. On a path other than these two nothing is drawn.
 */
function WritingPages() {
  const path = useStoreValue(selectFleetCurrentPath);
  if (path === KorvaneFleetPaths.messagesCompose) return <FleetMessagesComposePageComponent />;
  return path === KorvaneFleetPaths.messageChannel ? <FleetMessageChannelPageComponent /> : null;
}

async function startWriting(open: Dispatchable, inputId: string) {
  const app = await startFleetApp();
  await app.signIn('ines');
  render(
    <AppProviders store={app.store}>
      <SafeAreaProvider>
        <WritingPages />
      </SafeAreaProvider>
    </AppProviders>,
  );
  // The two seconds pass inside act, so React has applied the updates they cause before the input
  // is read.
  const go = (action: Dispatchable) =>
    act(async () => {
      app.dispatch(action);
      await app.pass(2 * MILLISECONDS_IN_SECOND);
    });
  // Undefined means that no such input is on the screen, and an empty string that it is there but
  // empty. The tests rely on the difference.
  const readInput = () => (screen.queryByTestId(inputId) as HTMLInputElement | null)?.value;
  await go(open);
  fireEvent.change(screen.getByTestId(inputId), { target: { value: 'Park at gate' } });
  // Without this check, an input that ignored typing would pass as one that was emptied.
  expect(readInput()).toBe('Park at gate');
  return { go, readInput };
}

const toDriver = (driverId: number) =>
  fleetNavigateToComposeMessage({ recipientIds: [driverId], source: ComposeFlowSource.VehicleShow });
const toVehicle = globalNavigate(vehicleShowPath(demoVehicles.truck18));

test.each([
  ['a message to many', toDriver(maria), 'fleet-message-compose-text-body', toVehicle],
  ['a word in a channel', navigateToFleetMessageChannel(maria), 'fleet-message-input', toVehicle],
  [
    'a word in a channel, when another driver writes,',
    navigateToFleetMessageChannel(maria),
    'fleet-message-input',
    navigateToFleetMessageChannel(tom),
  ],
])('a manager who follows a link from %s finds an empty input when she is back', async (_, open, inputId, link) => {
  const { go, readInput } = await startWriting(open, inputId);
  await go(link);
  // The vehicle page is not drawn here, so there is no input at all. The other driver's channel
  // has one, and it must not show the first driver's text.
  expect(readInput()).toBe(link === toVehicle ? undefined : '');
  await go(globalPopNavigation());
  expect(readInput()).toBe('');
});

test('what was written to one driver never stands in a message to the next', async () => {
  const { go, readInput } = await startWriting(toDriver(maria), 'fleet-message-compose-text-body');
  // The detour closes the compose page before it opens again for the other driver.
  await go(toVehicle);
  await go(toDriver(tom));
  expect(readInput()).toBe('');
});
