/*
 * Walks a manager, a viewer and a user with the map alone through the app's tabs, its organization
 * switch, a lost connection and a change of user. Each test opens the app on its phone, signs in
 * and acts through the fleet object. A count does not wait, and would be zero on a page that is
 * still loading. So the tests first wait for something that shows the page is there, and only then
 * check that other things are absent.
 */
import { expect } from 'vitest';
import { couriers } from '#local/cloud/demo/organizations.ts';
import { worldTest } from '../world.ts';
import { openFleetApp } from './fleet_phone.ts';

worldTest(
  'a manager goes through the tabs, and sees nothing of an organization that she has left',
  async ({ phone }) => {
    const fleet = await openFleetApp(phone);
    const vehicles = fleet.control('fleet-overview-vehicle-list-item');
    const channels = fleet.control('fleet-message-inbox-row-driver-name');
    const alerts = fleet.control('fleet-alerts-inbox-item-description-label');
    await fleet.signIn('ines');
    await fleet.control('cluster-marker').first().waitFor();
    await fleet.tab('safety').tap();
    await fleet.sheet.waitFor({ state: 'detached' });
    await fleet.tab('messages').tap();
    await channels.first().waitFor();
    await fleet.tab('alerts').tap();
    await alerts.first().waitFor();

    await fleet.switchTo(couriers);
    // The array fixes the length at two, so a row left over from the former organization keeps the
    // poll going. The patterns leave the order of the two vans open.
    await expect
      .poll(() => vehicles.allInnerTexts())
      .toEqual([expect.stringMatching(/Van [34]/), expect.stringMatching(/Van [34]/)]);
    await fleet.tab('messages').tap();
    await fleet.page.getByText('Keine Nachrichten').waitFor();
    expect(await channels.count()).toBe(0);
    await fleet.tab('alerts').tap();
    await fleet.pageNamed('FleetAlertsInboxPage').waitFor();
    // An empty list has no row to wait for, so the page itself is awaited above. The pattern then
    // looks for vehicle names such as "Unit 107".
    expect(await fleet.page.getByText(/Unit \d|Trailer \d|Truck \d/).count()).toBe(0);
    await fleet.tab('more').tap();
    await fleet.control('fleet-more-switch-organization').getByText('Rhine Couriers').waitFor();
  },
);

worldTest(
  'a manager comes back to her page after a time offline; a viewer who signs in after her can’t write',
  async ({ phone }) => {
    const fleet = await openFleetApp(phone);
    const channel = fleet.control('fleet-message-inbox-row-driver-name').first();
    const compose = fleet.control('fleet-messages-inbox-new-message-button');
    const input = fleet.control('fleet-message-input');
    await fleet.signIn('ines');
    await fleet.tab('messages').tap();
    await compose.waitFor();
    await channel.tap();
    await input.waitFor();

    await fleet.goOffline();
    await fleet.page.getByText('You are offline.').waitFor();
    await fleet.goOnline();
    // Nothing is tapped after the network returns: the open channel has to come back by itself.
    await input.waitFor();

    await fleet.page.keyboard.press('Escape');
    await fleet.signOut();
    await fleet.signIn('vera');
    await fleet.tab('messages').tap();
    await channel.waitFor();
    expect(await compose.count()).toBe(0);
    await channel.tap();
    // The bubble shows that the channel has opened; without this wait the missing input would
    // prove nothing.
    await fleet.page
      .getByTestId(/^fleet-message-channel-bubble-/)
      .first()
      .waitFor();
    expect(await input.count()).toBe(0);
  },
);

worldTest('a firm with the map alone has no tabs, and its menu behind the avatar', async ({ phone }) => {
  const fleet = await openFleetApp(phone);
  await fleet.signIn('pat');
  await fleet.control('fleet-overview-omni-bar-settings-button').tap();
  await fleet.control('fleet-org-switcher-row').getByText('Pine & Sons').waitFor();
  expect(await fleet.tab('map').count()).toBe(0);
  // The same six taps lead to the devtools in the livestream tests. Here they must also close the
  // switcher and the sheet.
  for (let taps = 0; taps < 6; taps += 1) await fleet.control('fleet-version-label').tap();
  await fleet.control('fleet-org-switcher').waitFor({ state: 'detached' });
  await fleet.sheet.waitFor({ state: 'detached' });
});
