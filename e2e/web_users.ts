/** People who sign in on the cloud's own page, as most of the apps show it. */
import type { Page } from 'playwright-core';

export interface WebUser {
  readonly email: string;
  readonly password: string;
}

/** A user of all organizations. Her apps open with Lakeside Haulage. */
export const ines: WebUser = { email: 'ines@demo.example', password: 'dispatch' };
/** A user of Northfield Foods, with which his apps open, and of Lakeside Haulage. */
export const paul: WebUser = { email: 'paul@demo.example', password: 'nightshift' };

export async function signIn(page: Page, { email, password }: WebUser): Promise<void> {
  // The page that has ended a session, unseen, may still be there.
  const form = page.frameLocator('iframe:visible');
  const address = form.getByLabel('E-mail address');
  // After a sign-out the app starts anew, perhaps while the user types. She then finds the form empty, and begins
  // again.
  do {
    await address.fill(email);
    await form.getByLabel('Password').fill(password);
  } while ((await address.inputValue()) !== email);
  await form.getByRole('button', { name: 'Sign in' }).click();
}
