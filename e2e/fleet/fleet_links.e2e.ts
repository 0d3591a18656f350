/*
 * One story that opens short links while the app runs and when it starts. A good link shows its
 * vehicle and changes the organization in use, while two bad ones must leave the page as it is. At
 * the end the app is reloaded to see that it comes up on the map, still in the last organization.
 */
import { expect } from 'vitest';
import { haulage, organizations } from '#local/cloud/demo/organizations.ts';
import { shortLinkOf } from '#local/cloud/demo/short_links.ts';
import { readDisk } from '../phone_disk.ts';
import { worldTest } from '../world.ts';
import { openFleetApp } from './fleet_phone.ts';

worldTest(
  'a short link starts the app on a vehicle of another organization; others lead nowhere',
  async ({ phone }) => {
    const fleet = await openFleetApp(phone);
    const shownVehicle = fleet.control('fleet-vehicle-show-header-device-name');
    await fleet.signIn('ines');
    await fleet.reopen(shortLinkOf('van'));
    await shownVehicle.getByText('Van 3').waitFor();

    for (const id of ['stranger', 'broken']) {
      // The wait is set up before the link is opened, or a quick answer could be missed.
      const answer = fleet.page.waitForResponse((response) => response.url().includes(id));
      await fleet.openLink(shortLinkOf(id));
      await answer;
    }
    expect(await shownVehicle.innerText()).toBe('Van 3');
    await fleet.control('fleet-corner-back-button').tap();
    await fleet.tab('more').tap();
    await fleet.control('fleet-more-switch-organization').getByText('Rhine Couriers').waitFor();

    await fleet.openLink(shortLinkOf('vehicle'));
    await shownVehicle.getByText('Unit 102').waitFor();

    // The link that started the app is used up: a restart opens nothing.
    const inUse = `"selectedOrgGroupId":{"org":${haulage}`;
    // Joins all stored values, so the check doesn't depend on the key that holds the organization.
    const readStored = async () => Object.values(await readDisk(fleet.page, 'com.korvane.admin')).join();
    // The reload must wait for this, or the app could start again with the organization stored
    // before.
    await expect.poll(readStored, { timeout: 10_000 }).toContain(inUse);
    await fleet.page.reload();
    await fleet.sheet.waitFor();
    const answer = fleet.page.waitForResponse((response) => response.url().includes('stranger'));
    await fleet.openLink(shortLinkOf('stranger'));
    await answer;
    await fleet.tab('more').tap();
    await fleet.control('fleet-more-switch-organization').getByText(organizations.get(haulage).name).waitFor();
  },
);
