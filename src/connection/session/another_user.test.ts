import '#test/apps/as_sites_app.ts';
import { expect, test } from 'vitest';
import { withoutSecrets } from '#core/texts/secret_masking.ts';
import { endSession, lastSessionOf } from '#local/cloud/sessions.ts';
import { selectGlobalCurrentUserName } from '#organizations/current_user_selectors.ts';
import { startSitesApp } from '#test/apps/sites_app.ts';

test('in Sites too, whoever signs in where a session has ended finds nothing of its user', async () => {
  const app = await startSitesApp();
  await app.signIn('ines');
  await app.pass(5000);
  endSession(lastSessionOf(app.line.id));
  await app.restart();
  await app.signIn('paul');
  await app.pass(5000);
  expect(app.select(selectGlobalCurrentUserName)).toBe('Paul Novak');
  const { globalEventLogger, ...shown } = app.store.getState();
  expect(JSON.stringify(withoutSecrets(shown))).not.toContain('Ines Carter');
});
