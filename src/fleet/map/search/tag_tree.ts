/** The hierarchy of an organization's tags, and what the tag pages list of it. */

import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import type { TagNode, TagNodesByKey, TagSearchGroup } from '#fleet/tags/tags_types.ts';

export class SelectionTree {
  readonly selectedKeys: ReadonlySet<string>;
  readonly #parentKeys = new Map<string, string | undefined>();
  readonly #childKeys = new Map<string, string[]>();

  constructor(nodes: readonly TagNode[], selectedKeys: readonly string[]) {
    this.selectedKeys = new Set(selectedKeys);
    const rootKey = nodes.find(({ parentKey }) => parentKey === undefined)?.key;
    for (const { key, parentKey } of nodes) {
      // Tags that are each other's parents would be out of reach: the one that closes the loop hangs under the root.
      const closesLoop = parentKey !== undefined && this.pathFromRoot(parentKey).includes(key);
      this.#link(key, closesLoop ? rootKey : parentKey);
    }
  }

  #link(key: string, parentKey: string | undefined): void {
    this.#parentKeys.set(key, parentKey);
    if (parentKey === undefined) return;
    const siblings = this.#childKeys.get(parentKey);
    if (siblings) siblings.push(key);
    else this.#childKeys.set(parentKey, [key]);
  }

  getChildKeys(key: string): readonly string[] {
    return this.#childKeys.get(key) ?? EMPTY_ARRAY;
  }

  /** Without the node itself. */
  getAllDescendants(key: string): ReadonlySet<string> {
    const descendants = new Set(this.getChildKeys(key));
    // A set's iterator also visits what is added on the way.
    for (const descendant of descendants) for (const child of this.getChildKeys(descendant)) descendants.add(child);
    return descendants;
  }

  /** With the node itself at its end. */
  pathFromRoot(key: string): readonly string[] {
    const path: string[] = [];
    for (let at: string | undefined = key; at !== undefined; at = this.#parentKeys.get(at)) path.unshift(at);
    return path;
  }
}

export function getTagSelectionTree(nodes: readonly TagNode[], selectedIds: Iterable<number>): SelectionTree {
  return new SelectionTree(nodes, Array.from(selectedIds, String));
}

/** Tags with children of their own come first. Then the character codes of the labels decide. */
export function getTagSelectedChilren(tagId: number, tree: SelectionTree, nodes: TagNodesByKey): readonly TagNode[] {
  const isLeaf = ({ key }: TagNode) => Number(tree.getChildKeys(key).length === 0);
  return tree
    .getChildKeys(String(tagId))
    .flatMap((key) => nodes.get(key) ?? [])
    .sort((a, b) => isLeaf(a) - isLeaf(b) || Number(a.label > b.label) - Number(a.label < b.label));
}

export function getTagSearchQueryResults(
  found: readonly TagNode[],
  nodes: TagNodesByKey,
  tree: SelectionTree,
): readonly TagSearchGroup[] {
  const groups = new Map<string, TagNode[]>();
  for (const node of found) {
    const title = abbreviatePath(tree.pathFromRoot(node.key).map((key) => nodes.get(key)?.label ?? ''));
    const group = groups.get(title);
    if (group) group.push(node);
    else groups.set(title, [node]);
  }
  return Array.from(groups, ([group, tags]) => ({ group, tags }));
}

/** Where a tag lies: the labels above it, with the middle of a long way left out. */
export function abbreviatePath(labels: readonly string[]): string {
  const above = labels.slice(0, -1);
  return (above.length > 3 ? [above[0], '…', ...above.slice(-2)] : above).join(' / ');
}

export interface TagRowState {
  readonly checked: boolean;
  /** How many of the tags below this one are picked, and how many there are. */
  readonly selected: number;
  readonly total: number;
  /** The tags that a press picks: all below a parent, and never the parent itself. */
  readonly keys: readonly string[];
}

export function getTagRowState(key: string, tree: SelectionTree, selectedIds: ReadonlySet<number>): TagRowState {
  const below = [...tree.getAllDescendants(key)];
  if (below.length === 0) return { checked: selectedIds.has(Number(key)), selected: 0, total: 0, keys: [key] };
  const selected = countSelected(below, selectedIds);
  return { checked: selected > 0, selected, total: below.length, keys: below };
}

/**
 * The tags that a press on a picked row drops. A parent's own key stands for all tags below it, and no row shows it. So
 * it goes with the last of them, and with the first that is taken from a full set.
 */
export function getDeselectedTagKeys(
  key: string,
  tree: SelectionTree,
  selectedIds: ReadonlySet<number>,
): readonly string[] {
  const dropped = [...getTagRowState(key, tree, selectedIds).keys];
  const kept = new Set(selectedIds);
  for (const own of dropped) kept.delete(Number(own));
  // From the row up to the root, which is no tag.
  for (const parent of tree.pathFromRoot(key).slice(1).toReversed()) {
    const below = [...tree.getAllDescendants(parent)];
    const wasFull = countSelected(below, selectedIds) === below.length;
    const isEmptied = countSelected(below, kept) === 0;
    if ((wasFull || isEmptied) && kept.delete(Number(parent))) dropped.push(parent);
  }
  return dropped;
}

function countSelected(keys: readonly string[], selectedIds: ReadonlySet<number>): number {
  return keys.filter((key) => selectedIds.has(Number(key))).length;
}
