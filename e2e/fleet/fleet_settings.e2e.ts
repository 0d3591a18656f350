/*
 * One story that signs in with the notification question left open, goes from it to the message
 * settings, and picks tags and a language there. It then reopens the app and checks that both
 * choices are shown again. The locators go by test id, so they still hold once the texts are
 * German.
 */
import { demoTags } from '#local/cloud/demo/tags.ts';
import { worldTest } from '../world.ts';
import { openFleetApp } from './fleet_phone.ts';

worldTest('the message setting and the language are found again after a restart', async ({ phone }) => {
  const fleet = await openFleetApp(phone, { skipsQuestion: false });
  const tagsRow = fleet.control('fleet-settings-page-messages-tags-row');
  const languageRow = fleet.control('fleet-settings-language-row');
  const tagRow = (tagId: number) => fleet.control(`fleet-tag-tree-row-${tagId}`);
  // Only the first half of signing in, as the question is answered here before anything else.
  await fleet.startSignIn('ines');
  await fleet.control('fleet-settings-opt-in-modal-primary-button').tap();
  await tagsRow.getByText('Notify me of messages for all tags').tap();

  await tagRow(demoTags.greatLakes).getByTestId('fleet-tag-parent-row-arrow-to-visit-children').tap();
  await tagRow(demoTags.illinois).getByTestId('fleet-tag-checkbox').tap();
  // Ticking Illinois selects two tags; with Toronto below that makes the three that the settings
  // row reports.
  await tagRow(demoTags.illinois).getByText('2/2').waitFor();
  await fleet.control('fleet-tag-search-bar').fill('toronto');
  await fleet.page.getByText('Tags / Canada / Ontario').waitFor();
  await tagRow(demoTags.toronto).getByTestId('fleet-tag-checkbox').tap();
  await fleet.control('fleet-tag-select-page-done-button').tap();
  await tagsRow.getByText('for 3 tags').waitFor();

  await languageRow.tap();
  await fleet.control('fleet-language-de-de').tap();
  await fleet.page.getByText('Apply', { exact: true }).tap();
  await fleet.page.getByText('Einstellungen').waitFor();

  await fleet.reopen();
  // Rows of the More page are found by their title, which is German by now.
  await fleet.openFromMore('Einstellungen');
  await tagsRow.getByText('for 3 tags').waitFor();
  await languageRow.getByText('Deutsch').waitFor();
  await fleet.control('fleet-settings-page-message-org-toggle').tap();
  await tagsRow.waitFor({ state: 'detached' });
});
