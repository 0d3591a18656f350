/*
 * Sends small hand-made trees through parsing and listing and compares the ids that come out. The
 * first table holds trees that are accepted even though a link leads nowhere or a branch goes
 * unfollowed; the second holds values that are refused as a whole. The last test applies the same
 * check to collections.
 */
import { expect, test } from 'vitest';
import { premadeSigninWizard } from '#driver/wizards/mock_wizards.ts';
import { isWizardTreeCollection, parseWizardTreeString, wizardTreeToWizardList } from '#driver/wizards/wizard_tree.ts';

/**
 * `more` comes last, so that a case can replace a valid field with a bad one. A field set to
 * undefined disappears when the tree is written as JSON.
 */
const node = (id: string, more: object = {}) => ({ id, type: 'linear', name: id, prerequisiteConditions: [], ...more });
/**
 * The root is 'a' whatever nodes are given, so `tree(node('b'))` is a tree without its root.
 */
const tree = (...nodes: readonly { id: string }[]) => ({
  rootNodeId: 'a',
  nodesById: Object.fromEntries(nodes.map((each) => [each.id, each])),
});

/**
 * Text goes in as it stands, which allows broken JSON; other values are written as JSON first.
 * Null means refused, while an empty list means a valid tree whose root leads to no node.
 */
function listIds(value: unknown): readonly string[] | null {
  const parsed = parseWizardTreeString(typeof value === 'string' ? value : JSON.stringify(value));
  return parsed && wizardTreeToWizardList(parsed).map(({ id }) => id);
}

// In the last case both nodes call themselves 'first'. They are listed as 'a' and 'b' because the
// key replaces the id; otherwise the second would pass for one already met and end the list.
test.each<[string, unknown, readonly string[]]>([
  [
    'the links give the order, whatever the kinds',
    tree(node('b', { parent: 'a' }), node('a', { child: 'b' })),
    ['a', 'b'],
  ],
  ['a missing root', tree(node('b')), []],
  ['a missing child ends the list', tree(node('a', { child: 'gone' })), ['a']],
  ['what every object inherits is no child', tree(node('a', { child: 'constructor' })), ['a']],
  ['a branch is not followed', tree(node('a', { type: 'branch', children: ['b'] }), node('b')), ['a']],
  ['but its child is', tree(node('a', { type: 'branch', children: [], child: 'b' }), node('b')), ['a', 'b']],
  ['unless that is no id', tree(node('a', { type: 'branch', children: [], child: { toString: 1 } })), ['a']],
  [
    'two ways into a node are no circle',
    tree(node('a', { child: 'c' }), node('b', { child: 'c' }), node('c')),
    ['a', 'c'],
  ],
  [
    'a node goes by its key',
    { rootNodeId: 'a', nodesById: { a: node('first', { child: 'b' }), b: node('first') } },
    ['a', 'b'],
  ],
])('a tree: %s', (_, value, ids) => expect(listIds(value)).toEqual(ids));

// For a to b to c to b, the walk from 'a' stops at 'c', whose child 'b' still exists: that marks
// the circle. In a sound chain the last child finds no node.
test.each<[string, unknown]>([
  ['text that is no JSON', '{"rootNodeId'],
  ['null', 'null'],
  ['a list', []],
  ['a root that is a number', { rootNodeId: 1, nodesById: {} }],
  ['null for a parent', tree(node('a', { parent: null }))],
  ['null for a child', tree(node('a', { child: null }))],
  ['null for a requisite', tree(node('a', { requisiteCondition: null }))],
  ['no prerequisites', tree(node('a', { prerequisiteConditions: undefined }))],
  ['another type of node', tree(node('a', { type: 'loop' }))],
  ['a branch to a number', tree(node('a', { type: 'branch', children: [1] }))],
  ['a node that is its own child', tree(node('a', { child: 'a' }))],
  ['a circle further on', tree(node('a', { child: 'b' }), node('b', { child: 'c' }), node('c', { child: 'b' }))],
])('no tree: %s', (_, value) => expect(listIds(value)).toBeNull());

test('one bad tree spoils its collection', () => {
  const good = premadeSigninWizard();
  // An empty collection passes. The keys `good` and `bad` are no wizard types, yet only the trees
  // under them are checked.
  const collections = [{}, { good }, { good, bad: tree(node('a', { parent: null })) }, null];
  expect(collections.map(isWizardTreeCollection)).toEqual([true, true, false, false]);
});
