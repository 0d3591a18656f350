/** Where the test files of one run keep the program of the further phones: `apps/driver_app_beside.ts` bundles it once. */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { TestProject } from 'vitest/node';

export default function makeBundleFolder(project: TestProject): () => void {
  const folder = mkdtempSync(join(tmpdir(), 'phone-bundle-'));
  process.env.PHONE_BUNDLE = join(folder, 'driver_app.json');
  // A source was changed, while the runner watches them.
  project.onTestsRerun(() => rmSync(join(folder, 'driver_app.json'), { force: true }));
  return () => rmSync(folder, { recursive: true });
}
