import type { ReactNode } from 'react';
import { isValidElement, memo } from 'react';
import type { CellRendererProps } from 'react-native';
import { View } from 'react-native';
import { shallowEqual } from '#core/values/shallow_equality.ts';

/**
 * The box around an item and its separator. The toolkit draws the boxes of all mounted items again whenever scrolling
 * brings a few new ones, which costs a cheap phone more than the new ones.
 */
export const ListCell = memo(({ cellKey, index, item, ...viewProps }: CellRendererProps<unknown>) => {
  return <View {...viewProps} />;
}, showsTheSame);
ListCell.displayName = 'GlobalListCell';

function showsTheSame(before: CellRendererProps<unknown>, after: CellRendererProps<unknown>): boolean {
  if (before.item !== after.item || before.index !== after.index || before.style !== after.style) return false;
  const [contentBefore, content] = [elementsOf(before.children), elementsOf(after.children)];
  return content.every((element, i) => isSameElement(contentBefore[i], element));
}

/** The item and its separator. */
function elementsOf(children: ReactNode): readonly ReactNode[] {
  return Array.isArray(children) ? children : [children];
}

function isSameElement(a: ReactNode, b: ReactNode): boolean {
  return a === b || (isValidElement(a) && isValidElement(b) && a.type === b.type && shallowEqual(a.props, b.props));
}
