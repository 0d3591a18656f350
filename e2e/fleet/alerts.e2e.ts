/** The week's alerts. */

import { expect } from 'vitest';
import { alertRules } from '#local/cloud/alerts/alert_rules.ts';
import { openDesk } from '../driver/dispatch_steps.ts';
import { worldTest } from '../world.ts';
import { openFleetApp } from './fleet_phone.ts';
import { expectToStandStill } from './inbox_steps.ts';

// One story on two phones: a desk on the second raises and resolves an alert while the fleet app
// on the first shows its inbox. The inbox is first scrolled through until enough different cards
// have been drawn, and stays scrolled down when the new alert comes in. The pill then leads to the
// new card, and a filter by kind narrows the list until a tap on that card opens its vehicle. The
// order matters: the alert resolved at the desk is the one later looked for as resolved on the
// phone.
worldTest(
  'three pages of alerts; a new one raises the pill, is filtered for, and opens its vehicle',
  async ({ phone, otherPhone, world }) => {
    const office = await openDesk(otherPhone, 'alerts', 'maria');
    // The dd right after the term that names the truck. A locator is looked up at each use, so it
    // can be made before the alert exists.
    const raised = office.getByRole('term').filter({ hasText: 'Truck 17' }).locator('+ dd');
    const fleet = await openFleetApp(phone);
    await fleet.signIn('ines');
    await fleet.tab('alerts').tap();
    const list = fleet.control('fleet-alerts-inbox-list');
    const cards = list.locator('[data-testid^="fleet-alerts-inbox-item-touchable-row-"]');
    await cards.first().waitFor();
    const seen = new Set<string | null>();
    // Each try notes the cards drawn now, then scrolls on by one height of the list. The set
    // counts a card seen in two tries once, so this passes at the 51st different id.
    await expect
      .poll(async () => {
        for (const id of await cards.evaluateAll((all) => all.map((card) => card.getAttribute('data-testid'))))
          seen.add(id);
        await list.evaluate((scroller) => scroller.scrollBy(0, scroller.clientHeight));
        return seen.size;
      })
      .toBeGreaterThan(50);

    const pill = fleet.page.getByText(/^\d new alerts?$/);
    // The first card in document order whose top lies more than 100 pixels down the screen. It is
    // the one that has to keep its place while a new alert arrives.
    const readId = await list.evaluate((scroller) => {
      const inView = [...scroller.querySelectorAll('[data-testid^="fleet-alerts-inbox-item-touchable-row-"]')];
      return inView.find((card) => card.getBoundingClientRect().top > 100)?.getAttribute('data-testid');
    });
    await expectToStandStill(fleet.control(readId ?? '').first(), async () => {
      await office.getByLabel('Kind of alert').selectOption('Speeding');
      await office.getByLabel('Vehicle', { exact: true }).selectOption('Truck 17');
      await office.getByRole('button', { name: 'Raise' }).click();
      await raised.waitFor();
      await world.passTime(6000);
      await pill.waitFor();
    });
    await pill.tap();
    await pill.waitFor({ state: 'hidden' });
    await cards.filter({ hasText: 'Source: Truck 17' }).getByText('Alerting').waitFor();
    await raised.getByRole('button', { name: 'Resolve' }).click();
    await raised.getByText('Resolved').waitFor();

    await fleet.page.getByText('Filter', { exact: true }).tap();
    await fleet.control('fleet-alerts-filters-search-bar').fill('speed');
    const found = fleet.page.getByTestId(/^alert-filter-/).filter({ visible: true });
    await expect.poll(() => found.count()).toBe(1);
    await fleet.control('alert-filter-speeding').tap();
    await fleet.control('fleet-alerts-filters-apply-button').tap();
    await fleet.page.getByText('Filters (1)').waitFor();
    const summaries = list.getByTestId('fleet-alerts-inbox-item-description-label');
    // Without duplicates, one entry means that the drawn cards all have the speeding summary. An
    // empty list gives [] and keeps the poll waiting.
    await expect
      .poll(async () => [...new Set(await summaries.allTextContents())])
      .toEqual([alertRules.speeding.summary]);
    await cards.filter({ hasText: 'Source: Truck 17' }).getByText('Resolved').tap();
    await fleet.sheet.getByText('Truck 17', { exact: true }).waitFor();
  },
);
