/*
 * Checks the order, the naming and the search of the switcher's rows, each written as the
 * organization's id and the row's name.
 */
import { describe, expect, test } from 'vitest';
import { makeOrgSwitcherEntries } from '#platform/org_switcher/org_switcher_entries.ts';

/** Groups by their number of devices; the id of a group is its organization's with its place behind it. */
const org = (id: number, deviceCounts: readonly number[]) => ({
  id,
  name: `Org ${id}`,
  groups: deviceCounts.map((deviceCount, i) => ({ id: id * 10 + i, name: `Group ${i}`, deviceCount })),
});

describe('the switcher lists', () => {
  const currentOrg = org(1, [3, 9]);
  // The current organization appears here again to prove that it isn't listed twice. The last one
  // has no groups and so gives no row.
  const otherOrgs = [currentOrg, org(2, [5]), org(3, [80]), org(4, [5, 5]), org(5, [])];
  const names = (searchText: string, recentPairs: readonly (readonly [number, number])[] = []) =>
    makeOrgSwitcherEntries({ currentOrg, otherOrgs, recentPairs, searchText }).map(({ id, name }) => `${id} ${name}`);

  // Group 41 is recent and precedes the 80 devices of organization 3. The two rows with 5 devices
  // are then ordered by name.
  test.each<[string, string[], string[]]>([
    [
      'the current organization, recent ones, then the largest',
      names('', [[4, 41]]),
      ['1 Group 0', '1 Group 1', '4 Group 1', '3 Org 3', '4 Group 0', '2 Org 2'],
    ],
    ['what contains the search text', names('GROUP 1'), ['1 Group 1', '4 Group 1']],
  ])('%s', (_, listed, expected) => expect(listed).toEqual(expected));
});
