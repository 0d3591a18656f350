/*
 * Takes the network away from one app and gives it back, once before the sign-in and once at the
 * sign-out. Both tests turn on the fault, wait for what the app tells the user, turn it off, and
 * end at the e-mail field in the sign-in iframe.
 */
import { App } from '#core/build/app_identity.ts';
import { phoneTest } from './phone.ts';
import { ines, signIn } from './web_users.ts';

/** One of the apps that sign in on the cloud's own pages; they all share these. */
const app = App.manualEntry;

phoneTest('without a network the sign-in page comes as soon as there is one', async ({ phone }) => {
  const form = phone.page.frameLocator('iframe');
  await phone.page.goto('/');
  // Set before the app opens, so that its first attempt to show the form already fails.
  await phone.setFaults(app, { noNetwork: true });
  await phone.open(app);
  await form.getByText('Check your internet connection').waitFor();
  await phone.setFaults(app, { noNetwork: false });
  // Nothing is pressed in between: the form has to come by itself within five seconds.
  await form.getByLabel('E-mail address').waitFor({ timeout: 5000 });
});

phoneTest('without a network "Sign out" says that it needs one, and the session goes on', async ({ phone }) => {
  const { page } = phone;
  await phone.open(app);
  await signIn(page, ines);
  await page.getByText('Diesel tank').waitFor();

  await phone.setFaults(app, { noNetwork: true });
  await page.getByTestId('nav-bar-left-button-content').click();
  await page.getByText('Sign out').click();
  await page.getByRole('alertdialog').getByText('Signing out needs a network').waitFor();
  await page.getByRole('alertdialog').getByText('OK').click();
  await page.getByText('Diesel tank').waitFor();

  await phone.setFaults(app, { noNetwork: false });
  await page.getByTestId('nav-bar-left-button-content').click();
  await page.getByText('Sign out').click();
  // An iframe that is hidden may still be in the page, and a locator that matched both would fail.
  await page.frameLocator('iframe:visible').getByLabel('E-mail address').waitFor();
});
