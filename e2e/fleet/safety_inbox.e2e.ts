/** The lists of the Safety tab. */

import { expect } from 'vitest';
import { NEEDS_REVIEW } from '#fleet/safety/review_state/coaching_state_constants.ts';
import { fleetCases } from '#local/cloud/demo/fleet_devices.ts';
import { haulage } from '#local/cloud/demo/organizations.ts';
import { demoUsers } from '#local/cloud/demo/users.ts';
import type { SafetyEventKind } from '#local/cloud/safety/event_kinds.ts';
import { worldTest } from '../world.ts';
import { openSafetyInbox } from './safety_inbox_screen.ts';

/** How long a live query waits between two answers. */
const ANSWER_GAP_MS = 10_000;

// The new event is raised while the list stands at its far end. That is why it waits behind the
// banner, and why the tap on the banner has to bring the list back to the top.
worldTest('a manager pages to the oldest event, and a new one waits behind its banner', async ({ phone, world }) => {
  const inbox = await openSafetyInbox(phone, 'ines');
  // The expected count and the two ends come from the cloud's answer, not from the screen. The
  // filter keeps what the default list shows, and the answer has to run from newest to oldest for
  // the two picks to be right.
  const all = await world.pull('listSafetyEvents', { organizationId: haulage });
  const events = all.filter(({ coachingState }) => coachingState === NEEDS_REVIEW);
  const [newest, oldest] = [events[0], events.at(-1)];
  if (!newest || !oldest) throw new Error('The demo has no events');
  await inbox.list().getByText(`${events.length} events from the past week`).waitFor();

  // The list is scrolled in jumps, each of which reports the distance 0.
  await expect
    .poll(async () => {
      // A jump goes no further than the rows loaded so far, so the poll repeats it until a later
      // page brings the oldest row.
      await inbox.list().evaluate((list) => list.scrollBy(0, list.scrollHeight));
      return inbox.row(oldest).count();
    })
    .toBe(1);

  const raised = await world.pull('raiseSafetyEvent', { vehicleId: fleetCases.driving, kind: 'turn' });
  const banner = inbox.fleet.page.getByText('1 new event', { exact: true });
  // The world's clock is moved on, since the list hears of the event only with its next answer.
  await world.passTimeUntil(ANSWER_GAP_MS, async () => expect(await banner.count()).toBe(1));
  // Read once, without polling: the banner proves that the answer has come, and the row must still
  // be held back.
  expect(await inbox.row(raised).count()).toBe(0);
  await banner.tap();
  await expect.poll(() => inbox.rows().first().innerText()).toMatch(/Aaron Fields\s+harsh turn\s+Unit 101/i);
  await expect.poll(() => inbox.list().evaluate((list) => list.scrollTop)).toBe(0);
  expect(await banner.count()).toBe(0);
});

worldTest('the rows to which a manager has scrolled stay current', async ({ phone, world }) => {
  const event = await world.pull('findSafetyCase', { name: 'plain' });
  // Times count back from the plain event: 3 gives eventMs - 3000, which puts the row just below
  // it in a list that runs from new to old.
  const raise = (secondsAgo: number, kind: SafetyEventKind) =>
    world.pull('raiseSafetyEvent', { vehicleId: fleetCases.driving, eventMs: event.eventMs - secondsAgo * 1000, kind });
  for (const secondsAgo of [1, 2, 3]) await raise(secondsAgo, 'braking');
  const inbox = await openSafetyInbox(phone, 'ines');
  // Same vehicle and same moment as the last braking event, but another kind, so a row already
  // listed has to change its label.
  const changed = await raise(3, 'turn');
  await inbox.row(event).evaluate((row) => row.scrollIntoView());
  await inbox.list().evaluate((list) => list.scrollBy(0, 30));
  await inbox.row(changed).getByText('Harsh Turn').waitFor();
});

worldTest('a manager searches, and filters by label and manager', async ({ phone, world }) => {
  const inbox = await openSafetyInbox(phone, 'ines');
  const { fleet } = inbox;
  const crash = await world.pull('findSafetyCase', { name: 'crash' });

  await inbox.pressLeftOfBar();
  await fleet.pageNamed('FleetSafetyInboxSearchPage').waitFor();
  // No field is tapped first, so the search page must open with its field focused.
  await fleet.page.keyboard.type('crash');
  await inbox.row(crash).waitFor();
  expect(await inbox.rows().count()).toBe(1);
  // The phone's own back button ends the search as well.
  await fleet.page.keyboard.press('Escape');
  // A second row proves that the list is no longer cut down to the one hit.
  await inbox.rows().nth(1).waitFor();

  await inbox.pressRightOfBar();
  await fleet.control('fleet-safety-filter-LateResponse').tap();
  // The tags take the filter page's place, and it comes back as the manager left it.
  await fleet.control('fleet-safety-filters-tags').tap();
  await fleet.pageNamed('TagSelectPage').waitFor();
  await inbox.pressLeftOfBar();
  // The tags row goes away once the search narrows the page, so waiting for that shows the text
  // has taken effect before the manager is tapped.
  await fleet.control('fleet-safety-filters-search-bar').fill('ines@');
  await fleet.control('fleet-safety-filters-tags').waitFor({ state: 'detached' });
  await fleet.control(`fleet-safety-filter-${demoUsers.ines}`).tap();
  await fleet.control('fleet-safety-filters-apply-button').tap();
  await inbox.row(await world.pull('findSafetyCase', { name: 'commented' })).waitFor();
  // A filtered list starts its heading with "Showing"; the optional s allows for a single event.
  await inbox
    .list()
    .getByText(/^Showing \d+ events? from the past week/)
    .waitFor();
  // Counts the rows without the label, so 0 means that no row slipped past the filter.
  expect(await inbox.rows().filter({ hasNotText: 'Late Response' }).count()).toBe(0);

  // The first press opens the filter page and the second, on that page, clears the choices. The
  // heading below then starts with the bare number again.
  await inbox.pressRightOfBar();
  await inbox.pressRightOfBar();
  await fleet.control('fleet-safety-filters-apply-button').tap();
  await inbox
    .list()
    .getByText(/^\d+ events from the past week/)
    .waitFor();
});
