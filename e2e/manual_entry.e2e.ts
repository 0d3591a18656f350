/*
 * Tests manual entry from sign-in to a reading that a colleague can see. The helpers work on
 * whichever page is showing and leave it where the next step expects it, so their order matters.
 * Between them the tests cover a reading that waits for the network, a draft that outlives the
 * app, and what must be gone after a change of organization or user.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { App } from '#core/build/app_identity.ts';
import { phoneTest } from './phone.ts';
import { ines, paul, signIn } from './web_users.ts';

const app = App.manualEntry;

/**
 * The button depends on the page: inside an asset it goes back to the list, and on the list it
 * opens the menu with the organizations and "Sign out".
 */
const pressLeftOfTitle = (page: Page) => page.getByTestId('nav-bar-left-button-content').click();

async function switchOrganization(page: Page, from: string, to: string) {
  await pressLeftOfTitle(page);
  await page.getByText(from).click();
  await page.getByText(to).click();
  await page.getByText('Apply').click();
}

const inputOf = (page: Page, name: string) => page.getByLabel(name, { exact: true });
const submissionsOn = (page: Page) => page.getByTestId('manual-entry-submission');

/** Types key by key, since nobody pastes a reading. */
async function typeNumber(page: Page, name: string, text: string) {
  // `pressSequentially` adds to what the field holds, so it is emptied first.
  await inputOf(page, name).fill('');
  await inputOf(page, name).pressSequentially(text);
}

/** One value of each type; the first pressure is out of its range. */
async function fillInBoilerForm(page: Page) {
  // 212.5 lies above the limit of 150, so "Confirm" must show the error. 0.5 lies within 0 to 150
  // and replaces it.
  await typeNumber(page, 'Pressure', '212.5');
  await page.getByText('Confirm').click();
  await page.getByText('Error in x >= 0 && x <= 150').waitFor();
  await typeNumber(page, 'Pressure', '0.5');
  await inputOf(page, 'Pressure').press('Enter');
  await inputOf(page, 'Condition').selectOption('Needs attention');
  await page.getByText('Area clean').click();
  // `force` skips Playwright's check that the field itself would receive the click. The heading
  // then proves that the dialog has opened.
  await inputOf(page, 'Last service').click({ force: true });
  await page.getByRole('heading', { name: 'Last service' }).waitFor();
  // A leap day, which the colleague later reads as "February 29, 2024".
  await page.getByLabel('Date').fill('2024-02-29');
  await page.getByText('OK').click();
  await inputOf(page, 'Round started at').click({ force: true });
  await page.getByLabel('Hour').selectOption('05');
  await page.getByLabel('Minute').selectOption('45');
  await page.getByText('OK').click();
  await inputOf(page, 'Remarks').fill('Valve drips');
}

phoneTest('readings taken without a network arrive once', async ({ phone, otherPhone }) => {
  const { page } = phone;
  const { page: colleague } = otherPhone;
  await Promise.all([phone.open(app), otherPhone.open(app)]);
  // A wrong password must bring an alert inside the sign-in frame, and the right one must still
  // work afterwards.
  await signIn(page, { ...ines, password: 'guessed' });
  await page.frameLocator('iframe').getByRole('alert').waitFor();
  await signIn(page, ines);
  await page.getByText('Heating boiler').click();
  await submissionsOn(page).first().waitFor();
  const formerCount = await submissionsOn(page).count();

  await signIn(colleague, paul);
  await colleague.getByText('Freezer 1').waitFor();
  // Paul starts in another organization. After the switch both phones list the same boiler's
  // readings, and `formerCount` is the common starting point.
  await switchOrganization(colleague, 'Northfield Foods', 'Lakeside Haulage');
  await colleague.getByText('Heating boiler').click();
  await expect.poll(() => submissionsOn(colleague).count()).toBe(formerCount);

  await phone.setFaults(app, { noNetwork: true });
  await page.getByText('Add', { exact: true }).click();
  await fillInBoilerForm(page);
  await page.getByText('Confirm').click();
  await page.getByText('Submit', { exact: true }).click();
  await page.getByText('Submitted').waitFor();
  // The phone counts its own reading before it is sent. With 3 readings before, this phone shows 4
  // and the colleague still 3.
  expect(await submissionsOn(page).count()).toBe(formerCount + 1);
  // The waiting reading must also survive the end of the app, still without a network.
  await phone.close();
  await phone.open(app);
  await page.getByText('Heating boiler').click();
  await expect.poll(() => submissionsOn(page).count()).toBe(formerCount + 1);
  expect(await submissionsOn(colleague).count()).toBe(formerCount);

  await phone.setFaults(app, { noNetwork: false });
  // A live query rests for 10 seconds between two runs.
  await expect.poll(() => submissionsOn(colleague).count()).toBe(formerCount + 1);
  await submissionsOn(colleague).first().click();
  for (const text of ['0.5 PSI', 'Needs attention', 'February 29, 2024', '05:45', 'Valve drips']) {
    await colleague.getByText(text, { exact: true }).waitFor();
  }
  // Once sent, the reading must not show twice on the phone that took it, as the waiting one and
  // as the one that arrived.
  expect(await submissionsOn(page).count()).toBe(formerCount + 1);
});

phoneTest('a value that was being typed when the app ended is checked all the same', async ({ phone }) => {
  const { page } = phone;
  // On so low a screen the form doesn't fit, which gives the check of the error's place its
  // meaning.
  await page.setViewportSize({ width: 360, height: 480 });
  await phone.open(app);
  await signIn(page, ines);
  const openForm = async () => {
    await page.getByText('Heating boiler').click();
    await page.getByText('Add', { exact: true }).click();
  };
  await openForm();
  // The app ends right after the last key, with no "Confirm" or Enter. The draft has to come back
  // with the form, and be checked like any other value.
  await typeNumber(page, 'Pressure', '9999');
  await phone.close();
  await phone.open(app);
  await openForm();
  await page.getByText('Confirm').click();
  const reason = page.getByText('Error in x >= 0 && x <= 150');
  // The message must come into view: its top lies above 440 on a screen 480 high. While it is
  // missing, `y` is undefined, both comparisons fail and the poll goes on.
  await expect.poll(async () => (await reason.boundingBox())?.y).toSatisfy((y: number) => y > 0 && y < 440);
  expect(await page.getByText('Confirm Data').count()).toBe(0);
});

phoneTest('nothing stays for the next organization or the next user', async ({ phone }) => {
  const { page } = phone;
  await phone.open(app);
  await signIn(page, ines);
  await page.getByText('Diesel tank').waitFor();
  await switchOrganization(page, 'Lakeside Haulage', 'Northfield Foods');
  await page.getByText('Milk tank 1').click();
  const add = page.getByText('Add', { exact: true });
  // The button's place before the scrolling, to compare with its place afterwards: a page pushed
  // aside would move it.
  const place = await add.boundingBox();
  // The touch area of "Add" reaches beyond the screen. Whatever brings it into view must not push the page aside.
  await add.evaluate((element) => element.scrollIntoView({ inline: 'start' }));
  expect(await add.boundingBox()).toEqual(place);
  await add.click();
  await inputOf(page, 'Remarks').fill('Only for me');
  // The system's back key. The form begins anew each time.
  await page.goBack();
  await page.getByText('Add', { exact: true }).click();
  expect(await inputOf(page, 'Remarks').inputValue()).toBe('');
  // Typed once more, so that there is a draft to leak when Paul opens the same form at the end.
  await inputOf(page, 'Remarks').fill('Only for me');
  await page.goBack();
  await pressLeftOfTitle(page);
  expect(await page.getByText('Diesel tank').count()).toBe(0);

  // The wait begins before the tap that causes the reload, since an event that has already passed
  // would be missed.
  const restart = page.waitForEvent('load');
  await pressLeftOfTitle(page);
  await page.getByText('Sign out').click();
  await restart;
  await signIn(page, paul);
  await page.getByText('Milk tank 1').click();
  await page.getByText('Add', { exact: true }).click();
  // Same organization, same asset, another user: the form must be empty.
  expect(await inputOf(page, 'Remarks').inputValue()).toBe('');
});
