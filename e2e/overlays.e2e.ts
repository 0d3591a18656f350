/*
 * Opens pages, alerts, toasts, pickers, a drawer and messages on a phone, and checks that they
 * come, go and take touches as they should. The tests share one built page, load it afresh, open
 * things by name through the page's global, and then tap and press keys as a person would. Where a
 * passing moment matters, motions are held at their start or the page is watched frame by frame.
 * Waiting for a text to be detached tells that something has left the document, not merely that it
 * is out of sight.
 */
import type { Page } from 'playwright-core';
import { beforeAll, expect } from 'vitest';
import type { BuiltPage } from './built_page.ts';
import { buildPage, openBuiltPage } from './built_page.ts';
import type { Overlay, OverlaysPage } from './overlays_page.tsx';
import { phoneTest } from './phone.ts';

/** What the page defines. */
declare const overlaysPage: OverlaysPage;

let built: BuiltPage;
beforeAll(async () => {
  built = await buildPage('overlays_page.tsx');
});

async function openPage(page: Page): Promise<void> {
  await openBuiltPage(page, built);
  await page.getByText('First page').waitFor();
}

async function open(page: Page, overlay: Overlay): Promise<void> {
  // The function runs in the page and cannot see the test's variables, so the name travels as an
  // argument.
  await page.evaluate((name) => overlaysPage.open(name), overlay);
}

/** For each alert, the text that shows when it is open, and the control that closes it. */
const alerts: readonly [Overlay, text: string, close: string][] = [
  ['base', 'Document saved', 'globalBaseAlert_confirm_button'],
  ['question', 'Delete this document?', 'globalBaseAlert_cancel_button'],
  ['bigButton', 'Vehicle stopped', 'globalBigButtonAlert_0_button'],
  ['banner', 'Logs transferred', 'global-blocking-alert-manager'],
  ['rating', 'How would you rate', 'global-blocking-alert-manager'],
  ['toast', 'Document saved', 'global-toast-tappable-dismiss-icon'],
  ['errorToast', 'Not sent', 'global-toast-tappable-dismiss-icon'],
  ['drivingToast', 'You are driving', 'global-toast-tappable-dismiss-icon'],
  ['date', 'OK', 'global-modal-date-time-picker-cancel'],
  ['time', 'OK', 'global-modal-date-time-picker-cancel'],
  ['dateAndTime', 'OK', 'global-modal-date-time-picker-confirm'],
];

phoneTest('alerts, toasts and pickers open and close, by day and by night', async ({ phone: { page } }) => {
  await openPage(page);
  for (const look of ['day', 'night']) {
    if (look === 'night') {
      // Night is switched on from two sides: the toggle in the app's store and the color scheme
      // that the browser reports.
      await open(page, 'night');
      await page.emulateMedia({ colorScheme: 'dark' });
    }
    for (const [overlay, text, close] of alerts) {
      await open(page, overlay);
      // A text such as "OK" may match more than one element, and Playwright refuses to wait for a
      // locator that does.
      await page.getByText(text).first().waitFor();
      // The mask is pressed in its corner, since the alert covers its middle.
      await page.getByTestId(close).click({ position: { x: 12, y: 12 } });
      // The next round may not begin before this control is gone. The three toasts, for example,
      // share one dismiss control, and two of them at once would make the locator ambiguous.
      await page.getByTestId(close).waitFor({ state: 'detached' });
    }
  }
  // The loop closed this alert by its mask; here it is answered, with a star and then the feedback
  // button.
  await open(page, 'rating');
  await page.getByTestId('globalRatingAlert_star_3').click();
  await page.getByText('Leave Feedback').click();
  await page.getByText('How would you rate').waitFor({ state: 'detached' });
});

/** Keeps every motion from now on at its start, so that a test can press what is leaving. */
async function holdMotions(page: Page): Promise<void> {
  await page.evaluate(() => {
    const { animate } = Element.prototype;
    // A plain function and not an arrow, because `this` must be the element that is being
    // animated. The motion is paused before its caller gets it, so it never runs by itself.
    Element.prototype.animate = function (...args) {
      const animation = animate.apply(this, args);
      animation.pause();
      return animation;
    };
  });
}

/**
 * Jumps to their end the motions that exist at this moment, which also tells those who wait for
 * them. Motions begun later are held again, so this has to be called after each step that starts
 * some.
 */
async function endMotions(page: Page): Promise<void> {
  await page.evaluate(() => {
    for (const animation of document.getAnimations()) animation.finish();
  });
}

phoneTest('what leaves the screen takes no more touches', async ({ phone: { page } }) => {
  const pressLeaving = async (testId: string) => {
    // For a moment, a screen that has just come takes no touches either: that must not be why nothing happens.
    await page.clock.runFor(350);
    // Without force, Playwright would wait until the control can take the press, while the point
    // here is to press one that should ignore it.
    await page.getByTestId(testId).click({ force: true });
  };
  // The clock is replaced before the page loads, so that the page's timers belong to it from the
  // start.
  await page.clock.install();
  await openPage(page);
  // The change to `animate` lives in the loaded document, so it would be lost if the page were
  // opened after it.
  await holdMotions(page);
  // Builds a pile with the third page below, the second above it and the menu on top, so that each
  // step back has something different beneath it. Held motions may keep a newcomer out of sight,
  // hence the wait for "attached" only.
  for (const [overlay, text] of [
    ['thirdPage', 'Third page'],
    ['secondPage', 'Second page'],
    ['menu', 'The menu'],
  ] as const) {
    await open(page, overlay);
    await page.getByText(text).waitFor({ state: 'attached' });
    await endMotions(page);
  }
  await page.getByTestId('menu-Done').click();
  // The menu is already leaving but its motion is held. If "menu-Done" still counted, it would go
  // back once more, past the second page that is awaited below.
  await pressLeaving('global-modal-mask');
  await pressLeaving('menu-Done');
  await endMotions(page);
  await page.getByText('The menu').waitFor({ state: 'detached' });
  await page.getByText('Second page').waitFor();

  await page.getByTestId('Second-Back').click();
  await page.getByText('Third page').waitFor({ state: 'attached' });
  // "Second-Close" goes back just as "Second-Back" does. If it counted too, the third page would
  // be left as well.
  await pressLeaving('Second-Close');
  await endMotions(page);
  await page.getByText('Second page').waitFor({ state: 'detached' });
  await page.getByText('Third page').waitFor();
});

phoneTest('a double tap answers one alert, not the next one too', async ({ phone: { page } }) => {
  const question = page.getByText('Delete this document?');
  const yes = page.getByTestId('globalBaseAlert_confirm_button');
  await openPage(page);
  // Two equal questions wait in line, so after the first answer the same button stands there for
  // the next one.
  await open(page, 'question');
  await open(page, 'question');
  await yes.dblclick();
  // One question must be left. If both taps had counted, there would be none.
  expect(await question.count()).toBe(1);
  await yes.click();
  await question.waitFor({ state: 'detached' });
});

phoneTest('a double tap opens a drawer, and does not close it again', async ({ phone: { page } }) => {
  await openPage(page);
  await open(page, 'secondPage');
  // By the second tap the drawer's mask may already lie under the finger, and a press on the mask
  // closes the drawer.
  await page.getByTestId('Second-More').dblclick();
  await page.getByText('The menu').waitFor();
  // A drawer that was sent away keeps its shield until it is gone.
  await expect.poll(() => page.getByTestId('touch-shield').count()).toBe(0);
  expect(await page.getByText('The menu').count()).toBe(1);
  // The mask that let the double tap pass must still close the drawer when it is pressed later.
  await page.getByTestId('global-modal-mask').click();
  await page.getByText('The menu').waitFor({ state: 'detached' });
});

phoneTest('the back key closes what lies on top, not an alert that came up beneath it', async ({ phone: { page } }) => {
  const picker = page.getByTestId('global-modal-date-time-picker');
  const alert = page.getByText('Logs transferred');
  await openPage(page);
  await open(page, 'date');
  await picker.waitFor();
  // The alert is opened last but lies beneath the picker. A back key that went by the order of
  // opening would close the alert first.
  await open(page, 'banner');
  await alert.waitFor();
  await page.keyboard.press('Escape');
  await picker.waitFor({ state: 'detached' });
  expect(await alert.count()).toBe(1);
  await page.keyboard.press('Escape');
  await alert.waitFor({ state: 'detached' });
});

phoneTest('pages slide, a drawer rises, and the back key undoes both', async ({ phone: { page } }) => {
  await openPage(page);
  const first = page.getByText('First page');
  // The text is read within the page: on a busy machine the slide is over before a second question gets there.
  const textWhileSliding = await page.evaluate(async () => {
    overlaysPage.open('secondPage');
    // Looks once in each frame and reads in the same turn in which the second page appears, while
    // the first must still be there.
    while (!document.body.textContent.includes('Second page')) await new Promise(requestAnimationFrame);
    return document.body.textContent;
  });
  expect(textWhileSliding).toMatch(/First page.*Second page/);
  await first.waitFor({ state: 'detached' });

  await open(page, 'menu');
  await page.getByText('The menu').waitFor();
  await page.keyboard.press('Escape');
  await page.getByText('The menu').waitFor({ state: 'detached' });
  // The first press took away only the drawer; this one leaves the second page, and the first page
  // has to come back after it had been detached.
  await page.keyboard.press('Escape');
  await first.waitFor();
  await page.getByText('Second page').waitFor({ state: 'detached' });
});

phoneTest('messages show as one line each, and a press opens the whole of one', async ({ phone: { page } }) => {
  await page.clock.install();
  await openPage(page);
  // The messages are for a later minute than the one in which the page was opened.
  await page.clock.fastForward(60_000);
  await open(page, 'messages');
  await open(page, 'outage');
  await page.getByText('This is a message about system message #2').waitFor();
  await page.getByText('The live map is delayed.').click();
  // The opened message is a dialog named by its title, which keeps this "OK" apart from any other
  // on the screen.
  await page.getByRole('alertdialog', { name: 'Outage' }).getByText('OK').click();
});
