/**
 * Reading the trees that the backend sends. Kinds of task and conditions are not checked here: one that this version
 * doesn't know stops a wizard only when the driver reaches it.
 */

import { ownEntry } from '#core/values/own_keys.ts';
import { taskNameForWizardNode, WizardNodeCondition, WizardNodeName } from '#driver/wizards/wizard_node_constants.ts';
import type {
  ReadableWizardNode,
  WizardNode,
  WizardTree,
  WizardTreeCollection,
} from '#driver/wizards/wizard_tree_types.ts';
import { isListOf, isOneOf, isText } from '#frame/persistence/restored_values.ts';

export function parseWizardTreeString(text: string | null | undefined): WizardTree | null {
  const parsed = parseWizardText(text);
  return isWizardTree(parsed) ? parsed : null;
}

/** Undefined where there is no JSON. */
export function parseWizardText(text: string | null | undefined): unknown {
  try {
    return JSON.parse(text ?? '');
  } catch {
    return undefined;
  }
}

export function isWizardTreeCollection(value: unknown): value is WizardTreeCollection {
  return isObject(value) && Object.values(value).every(isWizardTree);
}

/** A link to a node that is missing ends the chain. A circle would never end it. */
export function isWizardTree(value: unknown): value is WizardTree {
  if (!isObject(value)) return false;
  const { rootNodeId, nodesById } = value;
  return isText(rootNodeId) && isNodeTable(nodesById) && !hasCircle({ rootNodeId, nodesById });
}

function isNodeTable(value: unknown): value is WizardTree['nodesById'] {
  return isObject(value) && Object.values(value).every(isWizardNode);
}

export function isWizardNode(value: unknown): value is WizardNode {
  if (!isObject(value) || !isText(value.id) || !isTextOrAbsent(value.parent)) return false;
  if (!Array.isArray(value.prerequisiteConditions) || !isTextOrAbsent(value.requisiteCondition)) return false;
  if (value.type === 'linear') return isTextOrAbsent(value.child);
  return value.type === 'branch' && isListOf(isText)(value.children);
}

function isObject(value: unknown): value is Readonly<Record<string, unknown>> {
  return typeof value === 'object' && value !== null;
}

function isTextOrAbsent(value: unknown): boolean {
  return value === undefined || isText(value);
}

function hasCircle(tree: WizardTree): boolean {
  return Object.keys(tree.nodesById).some((id) => findWizardNode(tree, listWizardNodesFrom(tree, id).at(-1)?.child));
}

/**
 * Nothing says what the `child` of a branch node is. A node goes by the key under which it stands: by another id of its own
 * nobody would find it again.
 */
export function findWizardNode(tree: WizardTree, id: unknown): WizardNode | undefined {
  const node = isText(id) ? ownEntry(tree.nodesById, id) : undefined;
  return isText(id) && node && node.id !== id ? { ...node, id } : node;
}

/** The tasks in the order in which they run. The `children` of a branch node are never followed. */
export function wizardTreeToWizardList(tree: WizardTree | null | undefined): readonly WizardNode[] {
  return tree ? listWizardNodesFrom(tree, tree.rootNodeId) : [];
}

/** The same from the given node on. A missing node, or one met before, ends the list. */
export function listWizardNodesFrom(tree: WizardTree, firstId: string | undefined): readonly WizardNode[] {
  const nodes = new Map<string, WizardNode>();
  let node = findWizardNode(tree, firstId);
  while (node && !nodes.has(node.id)) {
    nodes.set(node.id, node);
    node = findWizardNode(tree, node.child);
  }
  return [...nodes.values()];
}

export const isWizardNodeName = isOneOf(Object.values(WizardNodeName));
export const isWizardNodeCondition = isOneOf(Object.values(WizardNodeCondition));

export function hasUnreadableWizardCondition(conditions: readonly unknown[]): boolean {
  return !conditions.every(isWizardNodeCondition);
}

/** Whether this version knows the node's task and all of its conditions. */
export function isReadableWizardNode(node: WizardNode): node is ReadableWizardNode {
  return (
    isWizardNodeName(node.name) &&
    !hasUnreadableWizardCondition(node.prerequisiteConditions) &&
    (node.requisiteCondition === undefined || isWizardNodeCondition(node.requisiteCondition))
  );
}

/** A translation key; none for a kind of task that this version doesn't know. */
export function taskNameOfWizardNode(node: WizardNode | undefined): string | undefined {
  return isWizardNodeName(node?.name) ? taskNameForWizardNode[node.name] : undefined;
}
