/** What managers do with a safety event: its state, its labels, and their comments. */

import { expect } from 'vitest';
import { App } from '#core/build/app_identity.ts';
import { demoUsers } from '#local/cloud/demo/users.ts';
import { worldTest } from '../world.ts';
import { openSafetyInbox } from './safety_inbox_screen.ts';

worldTest(
  'a manager changes state and labels and mentions a colleague, who sees it all and can change nothing',
  async ({ phone, otherPhone, world }) => {
    const event = await world.pull('findSafetyCase', { name: 'plain' });
    // Both inboxes open before anything changes, so Vera's list still shows the event in its
    // former state.
    const [ines, vera] = await Promise.all([openSafetyInbox(phone, 'ines'), openSafetyInbox(otherPhone, 'vera')]);

    await ines.openEvent(event);
    await ines.setState('NEEDS_COACHING');
    await ines.stateButton.getByText('Needs Coaching').waitFor();
    await ines.openComments();
    await ines.commentField.pressSequentially('Look, @ve');
    await ines.fleet.control(`fleet-safety-mention-${demoUsers.vera}`).tap();
    await ines.fleet.page.keyboard.type('please');
    expect(await ines.commentField.inputValue()).toBe('Look, @Vera Lind please');
    await ines.fleet.control('fleet-safety-comment-send').tap();
    await expect.poll(() => ines.readFeed()).toContain('Look, @Vera Lind please');
    await ines.pressLeftOfBar();
    // The event starts with Braking, so one call removes that label and adds Smoking, which gives
    // the notice its two counts.
    await ines.toggleLabels('Smoking', 'Braking');
    await ines.fleet.page.getByText('You added 1 label and removed 1.').waitFor();
    // toMatchObject still compares the length of arrays, so a Braking label left beside Smoking
    // would fail.
    await expect
      .poll(() => world.pull('readSafetyEvent', event))
      .toMatchObject({
        behaviorLabels: [{ labelType: 'Smoking' }],
        mentions: [{ userId: demoUsers.vera, message: 'Look, @Vera Lind please' }],
      });

    // The event has left the tab that Vera had open.
    await vera.showInvestigated();
    await vera.openEvent(event, 'investigated');
    await vera.stateButton.getByText('Needs Coaching').waitFor();
    await vera.chip.getByText('Smoking').waitFor();
    // The tap is forced because Playwright would otherwise wait for a button that can be pressed;
    // no menu may open from it.
    await vera.stateButton.tap({ force: true });
    expect(await vera.fleet.control('fleet-safety-event-review-labels-button').count()).toBe(0);
    // Nothing has opened over the menu.
    await vera.openComments();
    await expect
      .poll(() => vera.readFeed())
      .toEqual(['Marked as NEEDS COACHING', 'Look, @Vera Lind please', 'Removed Harsh Brake', 'Added Smoking']);
    expect(await vera.commentField.count()).toBe(0);
  },
);

worldTest(
  'changes made while the cloud fails survive a restart, arrive once, and stay with their event',
  async ({ phone, world }) => {
    const event = await world.pull('findSafetyCase', { name: 'plain' });
    const nextEvent = await world.pull('findSafetyCase', { name: 'crash' });
    const inbox = await openSafetyInbox(phone, 'ines');
    await inbox.openEvent(event);
    phone.expectComplaints('500');
    await phone.setFaults(App.admin, { answers500: true });

    await inbox.setState('COACHED');
    await inbox.openComments();
    await inbox.commentField.fill('Talked to her');
    await inbox.fleet.control('fleet-safety-comment-send').tap();
    await inbox.pressLeftOfBar();
    await inbox.toggleLabels('Drowsy');
    // The label shows on the phone although the cloud has refused it.
    await inbox.chip.getByText('+1').waitFor();
    await phone.close();
    const readFeed = async () => (await world.pull('readSafetyEvent', event)).feed.map(({ content }) => content).sort();
    // The cloud knows nothing yet, so whatever arrives after the restart was kept on the phone.
    expect(await readFeed()).toEqual([]);

    await phone.setFaults(App.admin, { answers500: false });
    await phone.open(App.admin);
    await inbox.open();
    // Another event is opened on purpose: the waiting changes must reach their own event without
    // showing on this one.
    await inbox.openEvent(nextEvent);
    await inbox.stateButton.getByText('Needs Review').waitFor();
    await inbox.chip.filter({ hasText: /^crash$/i }).waitFor();
    await inbox.openComments();
    // The feed is sorted because the changes may arrive in any order. A change sent twice would
    // add a fourth entry and fail.
    await world.passTimeUntil(10_000, async () =>
      expect(await readFeed()).toEqual(['COACHED', 'Drowsy', 'Talked to her']),
    );
    // Read after the changes have arrived, so an entry put on the wrong event would be seen here.
    expect(await inbox.readFeed()).toEqual([]);
  },
);
