/*
 * Opens one journal file three times, as successive runs would, to show that a commit counts
 * wholly or not at all.
 */
import { mkdtempSync, readFileSync, rmSync, truncateSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { openJournal } from './journal.ts';

test('changes that a kill has cut off are all undone, and the next run writes on', () => {
  const folder = mkdtempSync(join(tmpdir(), 'journal-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  const file = join(folder, 'records.jsonl');
  const first = openJournal(file);
  first.note('vehicle', 1, { name: 'Truck 1' });
  first.note('vehicle', 2, null);
  first.commit();
  first.note('vehicle', 1, { name: 'Renamed' });
  first.note('done mutation', 'a', {});
  first.commit();
  // Takes the line end and the last of the JSON from the second commit, so both the new name and
  // the mutation noted with it must vanish.
  truncateSync(file, readFileSync(file).length - 5);

  // Opening rewrites the file without the cut line, so the next commit starts on a line of its
  // own.
  const second = openJournal(file);
  second.note('vehicle', 3, { name: 'Truck 3' });
  second.commit();
  const third = openJournal(file);
  expect([...third.changesOf('vehicle')]).toEqual([
    [1, { name: 'Truck 1' }],
    [2, null],
    [3, { name: 'Truck 3' }],
  ]);
  expect(third.changesOf('done mutation').size).toBe(0);
});
