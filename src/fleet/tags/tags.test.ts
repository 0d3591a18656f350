/*
 * Checks the rules of the tag tree and of the reducer without starting the app. The first tests
 * share one small tree and compare what the tree functions return for given picks. The last group
 * sends actions through the reducer, each time from the same picked state, so its cases don't
 * depend on each other.
 */
import { describe, expect, test } from 'vitest';
import type { Action } from '#core/store/actions.ts';
import { getReducedState } from '#core/store/commands.ts';
import {
  getDeselectedTagKeys,
  getTagRowState,
  getTagSearchQueryResults,
  getTagSelectedChilren,
  getTagSelectionTree,
} from '#fleet/map/search/tag_tree.ts';
import { fleetTagClearSelectedTagIds, fleetTagDeselectTagIds, fleetTagSelectTagIds } from '#fleet/tags/tags_actions.ts';
import { fleetTagsReducer } from '#fleet/tags/tags_reducer.ts';
import type { FleetTagsState } from '#fleet/tags/tags_state.ts';
import { initialFleetTagsState } from '#fleet/tags/tags_state.ts';
import type { TagNode } from '#fleet/tags/tags_types.ts';
import { FleetTagSetFeature } from '#fleet/tags/tags_types.ts';
import { globalChangeSelectedOrgId } from '#organizations/organizations_actions.ts';

/**
 * Ids are written as numbers for short, and a node without a given parent lies right below the
 * root, whose key is '0'.
 */
const node = (key: number, label: string, parent = 0): TagNode => ({
  key: String(key),
  parentKey: String(parent),
  label,
});

/**
 * Adds the root to the nodes of the tree and the map, but leaves it out of the returned `tags`.
 * The tree starts with nothing picked.
 */
function makeTree(...tags: TagNode[]) {
  const nodes = [{ key: '0', label: 'Tags' }, ...tags];
  return { tags, tree: getTagSelectionTree(nodes, []), byKey: new Map(nodes.map((tag) => [tag.key, tag])) };
}

/**
 * Below the root lie b, Z and a. Only a has children: Illinois (4) is below it, with Joliet (5)
 * and Chicago (6) one level further down.
 */
const { tags, tree, byKey } = makeTree(
  node(1, 'b'),
  node(2, 'Z'),
  node(3, 'a'),
  node(4, 'Illinois', 3),
  node(5, 'Joliet', 4),
  node(6, 'Chicago', 4),
);

test('parents come first, and capitals before small letters', () => {
  // 'a' leads as the only parent among the three, and then 'Z' goes before 'b', which an order
  // that ignores case would turn round.
  expect(getTagSelectedChilren(0, tree, byKey).map(({ label }) => label)).toEqual(['a', 'Z', 'b']);
});

// In the second case, tag 3 has 4, 5 and 6 below it, of which only 5 is picked, so it counts 1 of
// 3. The picked 1 lies elsewhere and adds nothing.
test.each([
  ['a leaf stands for itself', '1', [1], { checked: true, selected: 0, total: 0, keys: ['1'] }],
  [
    'a parent counts every level below it',
    '3',
    [5, 1],
    { checked: true, selected: 1, total: 3, keys: ['4', '5', '6'] },
  ],
  ['its own id never counts', '4', [4], { checked: false, selected: 0, total: 2, keys: ['5', '6'] }],
])('%s', (_, key, picked, row) => expect(getTagRowState(key, tree, new Set(picked))).toEqual(row));

// In the last case 4 itself isn't picked, so not all that lies below 3 was, and unticking 5 leaves
// the key of 3 alone.
test.each([
  ['a leaf goes alone', '5', [5, 1], ['5']],
  ['the first that is taken from a full set takes its parents’ own keys along', '5', [4, 5, 6, 3], ['5', '4', '3']],
  ['and so does the last', '5', [3, 4, 5], ['5', '4', '3']],
  ['a parent’s row drops its own key with all below it', '4', [4, 5, 6, 1], ['5', '6', '4']],
  ['the key of a parent that is picked in part stays', '5', [3, 5, 6], ['5']],
])('of what is picked, %s', (_, key, picked, dropped) =>
  expect(getDeselectedTagKeys(key, tree, new Set(picked))).toEqual(dropped),
);

test('search results are grouped by where they lie, in the order of the first of each', () => {
  // `toReversed` makes a copy, so the shared `tags` keep their order. The search then meets
  // Chicago first, which is why its group leads.
  const groups = getTagSearchQueryResults(tags.toReversed(), byKey, tree);
  expect(groups.map(({ group, tags: found }) => `${group}: ${found.map(({ label }) => label)}`)).toEqual([
    'Tags / a / Illinois: Chicago,Joliet',
    'Tags / a: Illinois',
    'Tags: a,Z,b',
  ]);
});

test('tags that are each other’s parents, or their own, can be reached from the root', () => {
  // 1, 2 and 3 form a ring and 4 is its own parent, so none of them leads up to the root by
  // itself. The expected path shows the ring opened at 3, which hangs from the root.
  const looped = makeTree(node(1, 'one', 2), node(2, 'two', 3), node(3, 'three', 1), node(4, 'own', 4)).tree;
  expect([...looped.getAllDescendants('0')].sort()).toEqual(['1', '2', '3', '4']);
  expect(looped.pathFromRoot('1')).toEqual(['0', '3', '2', '1']);
});

describe('a tag set', () => {
  const featureSet = FleetTagSetFeature.EditDeviceDetails;
  const reduce = (state: FleetTagsState, action: Action) => getReducedState(fleetTagsReducer(state, action));
  // One id is given as a key and the other as a number, so this start, [7, 3], already rests on
  // the conversion.
  const picked = reduce(initialFleetTagsState, fleetTagSelectTagIds({ featureSet, tagIds: ['7', 3] }));

  // The first case adds 5, '3' and 5 to [7, 3]: 3 is held already and 5 counts once, which leaves
  // [7, 3, 5]. Dropping '9', which isn't held, does nothing.
  test.each([
    ['keeps its order, and holds no tag twice', fleetTagSelectTagIds({ featureSet, tagIds: [5, '3', 5] }), [7, 3, 5]],
    ['drops keys as ids', fleetTagDeselectTagIds({ featureSet, tagIds: ['7', '9'] }), [3]],
    ['stays when another is cleared', fleetTagClearSelectedTagIds({ featureSet: 'DriversListFilters' }), [7, 3]],
    ['is emptied by a change of organization', globalChangeSelectedOrgId({ org: 2, group: 21 }), []],
  ])('%s', (_, action, tagIds) => expect(reduce(picked, action).tagSets[featureSet]).toEqual({ tagIds }));
});
