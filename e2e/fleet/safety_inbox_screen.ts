/** The safety inbox and the pages on which an event is changed, as a manager uses them. */

import type { Locator } from 'playwright-core';
import type { SafetyInboxBucket } from '#fleet/safety/inbox/safety_inbox_types.ts';
import type { DemoUser } from '#local/cloud/demo/users.ts';
import type { LabelKey } from '#safety_events/labels/label_facts_constants.ts';
import type { SafetyEventId } from '#safety_events/safety_event_types.ts';
import { safetyEventKey } from '#safety_events/safety_event_types.ts';
import type { TestPhone } from '../phone.ts';
import type { FleetPhone } from './fleet_phone.ts';
import { openFleetApp } from './fleet_phone.ts';
import { scrollUntil } from './inbox_steps.ts';
import { VideoScreen } from './video_screen.ts';

/**
 * Gives the screen back once the first row is there, so callers can use the list at once.
 */
export async function openSafetyInbox(phone: TestPhone, name: DemoUser): Promise<SafetyInboxScreen> {
  const fleet = await openFleetApp(phone);
  // At the end of a clip the player's controls take the place of the label chip.
  const video = new VideoScreen(fleet);
  // Playwright runs the handler when the refresh control shows up before an action, then waits for
  // the control to go away. Registered before the sign-in, it covers all that a test does on this
  // page afterwards.
  await phone.page.addLocatorHandler(fleet.control('fleet-safety-video-refresh'), () => video.tapVideo());
  await fleet.signIn(name);
  const inbox = new SafetyInboxScreen(fleet);
  await inbox.open();
  return inbox;
}

/**
 * The locators look into the page only when they are used, so they outlast a new rendering of the
 * list. The methods that change an event expect its review page to be open, which openEvent sees
 * to.
 */
export class SafetyInboxScreen {
  readonly fleet: FleetPhone;

  constructor(fleet: FleetPhone) {
    this.fleet = fleet;
  }

  /**
   * rows and row hand on an undefined bucket, which becomes needsReview here.
   */
  list(bucket: SafetyInboxBucket = 'needsReview'): Locator {
    return this.fleet.control(`fleet-safety-inbox-list-${bucket}`);
  }

  /**
   * The digit in the pattern keeps out elements whose test id merely starts the same way.
   */
  rows(bucket?: SafetyInboxBucket): Locator {
    return this.list(bucket).getByTestId(/^fleet-safey-inbox-list-item-\d/);
  }

  row(event: SafetyEventId, bucket?: SafetyInboxBucket): Locator {
    return this.list(bucket).getByTestId(`fleet-safey-inbox-list-item-${safetyEventKey(event)}`);
  }

  get stateButton(): Locator {
    return this.fleet.control('fleet-safety-event-review-coaching-button');
  }

  get chip(): Locator {
    return this.fleet.control('safety-event-label');
  }

  get commentField(): Locator {
    return this.fleet.control('fleet-safety-comment-field');
  }

  /**
   * Needs at least one event to review; with an empty list the wait runs out.
   */
  async open(): Promise<void> {
    await this.fleet.tab('safety').tap();
    await this.rows().first().waitFor();
  }

  /**
   * Tabs count from 0, so tab 1 is the second. The list must hold an investigated event, or the
   * wait fails.
   */
  async showInvestigated(): Promise<void> {
    await this.fleet.control('global-tab-view-tab-bar-tab-1').tap();
    await this.rows('investigated').first().waitFor();
  }

  /** Ends when the review page has the event. */
  async openEvent(event: SafetyEventId, bucket?: SafetyInboxBucket): Promise<void> {
    // The row may not be rendered until the list has been scrolled near it, so the scrolling comes
    // before the tap.
    await scrollUntil(this.list(bucket), this.row(event, bucket));
    await this.row(event, bucket).tap();
    await this.fleet.control('fleet-safety-event-review-comments-button').waitFor();
    await this.chip.waitFor();
  }

  /**
   * The state is the tail of the option's test id, so it must be spelled as the app spells it.
   */
  async setState(coachingState: string): Promise<void> {
    await this.stateButton.tap();
    await this.fleet.control(`fleet-safety-event-coaching-state-${coachingState}`).tap();
  }

  /**
   * A tap flips an option: a key that is already set is taken off, and a key given twice ends as
   * it began. The apply button closes the choice, even when no keys are given.
   */
  async toggleLabels(...keys: readonly LabelKey[]): Promise<void> {
    await this.fleet.control('fleet-safety-event-review-labels-button').tap();
    for (const key of keys) await this.fleet.control(`fleet-safety-label-option-${key}`).tap();
    await this.fleet.control('fleet-safety-label-options-apply-button').tap();
  }

  async openComments(): Promise<void> {
    await this.fleet.control('fleet-safety-event-review-comments-button').tap();
    await this.fleet.pageNamed('FleetSafetyEventReviewCommentPage').waitFor();
  }

  /**
   * Non-breaking spaces become plain ones, so that tests can compare with ordinary text.
   */
  async readFeed(): Promise<readonly string[]> {
    // This doesn't wait for entries: a feed that hasn't loaded gives an empty array, so callers
    // should poll.
    const texts = await this.fleet.control('fleet-safety-event-activity-body').allTextContents();
    return texts.map((text) => text.replaceAll('\u00a0', ' '));
  }

  /**
   * What the button does depends on the page: it opens the search from the inbox, and goes back
   * from the tag page.
   */
  async pressLeftOfBar(): Promise<void> {
    await this.fleet.control('nav-bar-left-button-content').tap();
  }

  async pressRightOfBar(): Promise<void> {
    await this.fleet.control('nav-bar-right-button-content').tap();
  }
}
