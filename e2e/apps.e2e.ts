import { expect } from 'vitest';
import { App, bundleIdsToAppName } from '#core/app_identity.ts';
import { phoneTest } from './phone.ts';

for (const bundleId of Object.values(App)) {
  phoneTest(`${bundleId} opens`, async ({ phone }) => {
    await phone.open(bundleId);
    await phone.page.getByText(bundleIdsToAppName[bundleId]).first().waitFor();
    expect(await phone.page.title()).toBe(bundleIdsToAppName[bundleId]);
  });
}
