import { expect, test } from 'vitest';
import { runReports } from '#test/random_runs/reports_run.ts';

// Whole fortnights, and more seeds: npx tsx tools/check_reports.ts
test('an officer reads what a team has driven, edited, swapped and signed, row by row', async () => {
  await expect(runReports(1, undefined, 2)).resolves.toBeUndefined();
}, 120_000);
