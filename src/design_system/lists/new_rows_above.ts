import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import type { FlatList, ViewToken } from 'react-native';
import type { GlobalFlatListProps } from '#design_system/lists/lists_types.ts';

interface NewRowsAbove<Item> {
  /** Some have come that he can't see. */
  readonly showsPill: boolean;
  readonly scrollToTop: () => void;
  readonly listProps: Required<
    Pick<GlobalFlatListProps<Item>, 'listRef' | 'onViewableItemsChanged' | 'onMomentumScrollEnd' | 'viewabilityConfig'>
  >;
}

/** A sliver of a row is not being read. */
const viewabilityConfig = { itemVisiblePercentThreshold: 20 };

/**
 * For an inbox whose news come in at the top. They are seen when the first row is in view: asked when the page opens,
 * when their count changes, and when a scroll comes to rest.
 */
export function useNewRowsAbove<Item>(newCount: number, isEmpty: boolean, onSeen: () => void): NewRowsAbove<Item> {
  const listRef = useRef<FlatList<Item>>(null);
  const [isAtTop, setIsAtTop] = useState(true);
  const markSeen = () => {
    if (isAtTop && !isEmpty) onSeen();
  };
  const onCountChanged = useEffectEvent((_count: number) => markSeen());
  useEffect(() => onCountChanged(newCount), [newCount]);

  // The list refuses a callback that changes.
  const onViewableItemsChanged = useCallback(
    ({ viewableItems }: { readonly viewableItems: readonly ViewToken[] }) => setIsAtTop(viewableItems[0]?.index === 0),
    [],
  );

  return {
    showsPill: newCount !== 0 && !isAtTop,
    scrollToTop: () => listRef.current?.scrollToOffset({ offset: 0 }),
    listProps: { listRef, viewabilityConfig, onViewableItemsChanged, onMomentumScrollEnd: markSeen },
  };
}
