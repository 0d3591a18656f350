/** The office's side of the drivers' channels. */

import type { Locator } from 'playwright-core';
import { expect } from 'vitest';
import { App } from '#core/build/app_identity.ts';
import { channelCases } from '#local/cloud/demo/driver_messages.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { driverCases } from '#local/cloud/demo/fleet_drivers.ts';
import { demoTags } from '#local/cloud/demo/tags.ts';
import { signInAndGoHome } from '../driver/dispatch_steps.ts';
import type { TestPhone } from '../phone.ts';
import { worldTest } from '../world.ts';
import type { FleetPhone } from './fleet_phone.ts';
import { openFleetApp } from './fleet_phone.ts';
import { expectToStandStill, scrollUntil } from './inbox_steps.ts';

const rowOf = (fleet: FleetPhone, driverId: number) => fleet.control(`fleet-inbox-page-message-row-${driverId}`);
const goBack = (fleet: FleetPhone) => fleet.control('nav-bar-left-button-content').tap();

/**
 * Returns an unfinished assertion and not a boolean: the caller adds toBe(true) or toBe(false) and
 * awaits that. Without a matcher nothing is checked.
 */
function isUnread(fleet: FleetPhone, driverId: number) {
  const name = rowOf(fleet, driverId).getByTestId('fleet-message-inbox-row-driver-name');
  // An unread channel shows only in the bold name of its driver. The computed weight is a number
  // even where the style says "bold", so 700 counts as unread and 400 as read.
  return expect.poll(() => name.evaluate((text) => Number(getComputedStyle(text).fontWeight) >= 700));
}

async function openInbox(phone: TestPhone): Promise<FleetPhone> {
  const fleet = await openFleetApp(phone);
  await fleet.signIn('ines');
  await fleet.tab('messages').tap();
  // A row that is known to be there shows that the list has loaded, so callers can scroll or tap
  // at once.
  await rowOf(fleet, channelCases.unread).waitFor();
  return fleet;
}

/**
 * Stops short of sending, so that a test can cut the network or make the cloud fail while the text
 * is still a draft. The search only narrows the list; the test id decides whether a driver or a
 * tag is chosen.
 */
async function writeTo(fleet: FleetPhone, search: string, rowTestId: string, text: string): Promise<void> {
  await fleet.control('fleet-messages-inbox-new-message-button').tap();
  await fleet.control('fleet-messages-recipients-search-bar').fill(search);
  await fleet.control(rowTestId).tap();
  await fleet.control('fleet-messages-select-recipients-done-button').tap();
  await fleet.control('fleet-message-compose-text-body').fill(text);
}

worldTest(
  'a message reaches a driver’s phone, her answer turns the inbox unread, and both marks are set',
  async ({ phone, otherPhone, world }) => {
    const { maria } = demoDrivers;
    // Reads the channel from the world and not from either phone, which tells whether a message
    // has really arrived before a screen is checked for it.
    const readChannel = () => world.pull('readMessages', { driverId: maria });
    // An empty channel gives undefined, which matches no text, so the poll goes on.
    const untilLatestIs = (text: string) =>
      expect.poll(async () => (await readChannel()).messages.at(-1)?.messageBody).toBe(text);
    // A live query waits ten seconds between two answers.
    const untilShown = (text: Locator) => world.passTimeUntil(10_000, async () => expect(await text.count()).toBe(1));

    // The two phones don't depend on each other until the first message, so they sign in side by
    // side.
    const [fleet, driver] = await Promise.all([openInbox(phone), signInAndGoHome(otherPhone, 'maria')]);
    await writeTo(fleet, 'maria', `fleet-message-select-recipient-${maria}`, 'Dock 4, please');
    await fleet.page.getByText('Send', { exact: true }).tap();
    await fleet.page.getByText('Message sent', { exact: true }).waitFor();
    // The badge has to be seen before the next tap, because opening the messages reads them.
    await untilShown(driver.control('driver-home-messages').getByText('1', { exact: true }));
    await driver.control('driver-home-messages').tap();
    await driver.control('global-messageBubble').getByText('Dock 4, please').waitFor();
    await driver.control('driver-messages-input').fill('On my way');
    await driver.control('driver-messages-send').tap();
    await untilLatestIs('On my way');
    await untilShown(rowOf(fleet, maria).getByText('Maria Lopez: On my way'));
    await isUnread(fleet, maria).toBe(true);

    await rowOf(fleet, maria).tap();
    const bubbles = fleet.control('global-messageBubble');
    await bubbles.getByText('On my way').waitFor();
    // This mark goes back to the driver, who opened her messages above; the check after it
    // concerns the office's own mark, set by opening the channel here.
    await untilShown(bubbles.filter({ hasText: 'Dock 4, please' }).getByText(/^Read/));
    await expect.poll(async () => (await readChannel()).officeReadAtMs).toBeGreaterThan(0);
    await fleet.control('fleet-message-input').fill('Thanks');
    await fleet.control('fleet-message-input-send-button').tap();
    await bubbles.getByText('Thanks').waitFor();
    await untilLatestIs('Thanks');
    await untilShown(driver.control('global-messageBubble').getByText('Thanks'));
    // The three are the office's two messages and the driver's answer. A sent message that was
    // shown both from the phone and from the cloud would make four.
    expect(await bubbles.count()).toBe(3);
    await goBack(fleet);
    // The row loses its bold name because the office has opened the channel, and the office's own
    // "Thanks" must not bring it back.
    await isUnread(fleet, maria).toBe(false);
  },
);

worldTest(
  'a refused message to a tag says so and keeps its text; sent again, it reaches the depot',
  async ({ phone, world }) => {
    const fleet = await openInbox(phone);
    await writeTo(fleet, 'toronto', `fleet-message-select-tag-recipient-${demoTags.toronto}`, 'The 401 is closed');
    // The draft has to outlive a lost network as well, so the compose page goes offline and back
    // before the first attempt to send.
    await fleet.goOffline();
    await fleet.page.getByText('You are offline').waitFor();
    await fleet.goOnline();
    const send = fleet.page.getByText('Send', { exact: true });
    phone.expectComplaints('500');
    // From here on the admin app's requests are answered with an error until the faults are lifted
    // below.
    await phone.setFaults(App.admin, { answers500: true });
    await send.tap();
    // The notice of the failure has to be closed before the text field and the send button are
    // used again.
    await fleet.page.getByText('OK', { exact: true }).tap();
    expect(await fleet.control('fleet-message-compose-text-body').inputValue()).toBe('The 401 is closed');
    await phone.setFaults(App.admin, { answers500: false });
    await send.tap();
    await fleet.page.getByText('Message sent', { exact: true }).waitFor();
    await rowOf(fleet, driverCases.inCanada).getByText('You: The 401 is closed').waitFor();
    const { messages } = await world.pull('readMessages', { driverId: driverCases.inCanada });
    // Exactly one copy shows that the refused attempt left nothing behind and that the second
    // didn't send twice.
    expect(messages.filter(({ messageBody }) => messageBody === 'The 401 is closed')).toHaveLength(1);
  },
);

worldTest(
  'the inbox pages to its end and stands still under news; the search finds a channel',
  async ({ phone, world }) => {
    const fleet = await openInbox(phone);
    const oldest = rowOf(fleet, 1144);
    await scrollUntil(fleet.control('fleet-messages-inbox-list'), oldest);
    // The news is written and its pill awaited inside the callback, so the row's place is judged
    // after the news has reached the page.
    await expectToStandStill(oldest, async () => {
      await world.pull('writeToOffice', { driverId: demoDrivers.tom, text: 'Flat tyre' });
      await fleet.page.getByText('1 new message').waitFor();
    });
    await fleet.page.getByText('1 new message').tap();
    await fleet.page.getByText('1 new message').waitFor({ state: 'hidden' });
    await rowOf(fleet, demoDrivers.tom).getByText('Tom Becker: Flat tyre').waitFor();

    // On the inbox itself this button leads to the search, though goBack presses the same test id
    // to leave a channel.
    await fleet.control('nav-bar-left-button-content').tap();
    await fleet.control('fleet-messages-search-bar').fill('hutchins');
    await fleet.page.getByText('Earl Hutchins', { exact: true }).tap();
    await fleet.control('global-messageBubble').getByText('Message hidden').waitFor();
  },
);

worldTest(
  'the inbox stands still when drivers of the list write, and its pill leads to them',
  async ({ phone, world }) => {
    const fleet = await openInbox(phone);
    const list = fleet.control('fleet-messages-inbox-list');
    // The row being read lies between the other two. If the list were sorted anew at once, the
    // driver from below would move in above it and push it down by a row.
    const [above, below, read] = [driverCases.inViolation, driverCases.exempt + 4, driverCases.exempt + 2];
    await scrollUntil(list, rowOf(fleet, read));
    const expectPill = async (driverId: number, pill: string) => {
      await expectToStandStill(rowOf(fleet, read), async () => {
        await world.pull('writeToOffice', { driverId, text: 'Flat tyre' });
        await fleet.page.getByText(pill).waitFor();
      });
    };
    // The order of these two calls matters, because the pill counts on: the second writer turns "1
    // new message" into "2 new messages".
    await expectPill(below, '1 new message');
    await expectPill(above, '2 new messages');
    await fleet.page.getByText('2 new messages').tap();
    await fleet.page.getByText('2 new messages').waitFor({ state: 'hidden' });
    await rowOf(fleet, above).getByText('Flat tyre').waitFor();
    // Tapping the pill must also bring the list back to its very top, where the new messages are.
    expect(await list.evaluate((scroller) => scroller.scrollTop)).toBe(0);
  },
);
