import { useCallback, useEffect, useEffectEvent, useLayoutEffect, useMemo, useRef, useState } from 'react';
import type { FlatList, ViewToken } from 'react-native';
import { areArrayContentsShallowEqual } from '#core/values/shallow_equality.ts';
import type { GlobalFlatListProps } from '#design_system/lists/lists_types.ts';
import { keepPlaces } from '#design_system/lists/row_places.ts';

interface Inbox<Item> {
  /** The newest first. */
  readonly rows: readonly Item[];
  readonly keyOf: (item: Item, index: number) => string;
  readonly newCount: number;
  readonly onSeen: () => void;
}

interface NewRowsAbove<Item> {
  /** New rows have come above the ones that the user sees. */
  readonly showsPill: boolean;
  readonly scrollToTop: () => void;
  readonly listProps: Required<
    Pick<
      GlobalFlatListProps<Item>,
      'data' | 'keyExtractor' | 'listRef' | 'onViewableItemsChanged' | 'onMomentumScrollEnd' | 'viewabilityConfig'
    >
  >;
}

/** A sliver of a row is not being read. */
const viewabilityConfig = { itemVisiblePercentThreshold: 20 };

/**
 * For an inbox whose news come in at the top. They count as seen when the first row is in view: that is asked when the
 * page opens, when their count changes, and when a scroll comes to rest. While the user reads further down, every row
 * keeps its place.
 */
export function useNewRowsAbove<Item>({ rows, keyOf, newCount, onSeen }: Inbox<Item>): NewRowsAbove<Item> {
  const listRef = useRef<FlatList<Item>>(null);
  const [isAtTop, setIsAtTop] = useState(true);
  const [jumpCount, setJumpCount] = useState(0);
  const [placedKeys, setPlacedKeys] = useState<readonly string[]>([]);
  const data = useMemo(
    () => (isAtTop ? rows : keepPlaces(rows, keyOf, placedKeys)),
    [isAtTop, rows, keyOf, placedKeys],
  );
  const keys = data.map(keyOf);
  if (!areArrayContentsShallowEqual(keys, placedKeys)) setPlacedKeys(keys);

  const markSeen = () => {
    if (isAtTop && rows.length > 0) onSeen();
  };
  const onCountChanged = useEffectEvent((_count: number) => markSeen());
  useEffect(() => onCountChanged(newCount), [newCount]);

  // The list jumps once the news are in place, and doesn't glide: meanwhile a browser would hold on to the row that it
  // shows.
  useLayoutEffect(() => {
    if (jumpCount > 0) listRef.current?.scrollToOffset({ offset: 0, animated: false });
  }, [jumpCount]);

  // The list refuses a callback that changes.
  const onViewableItemsChanged = useCallback(
    ({ viewableItems }: { readonly viewableItems: readonly ViewToken[] }) => setIsAtTop(viewableItems[0]?.index === 0),
    [],
  );

  return {
    showsPill: newCount !== 0 && !isAtTop,
    scrollToTop: () => {
      setIsAtTop(true);
      setJumpCount((count) => count + 1);
    },
    listProps: {
      data,
      keyExtractor: keyOf,
      listRef,
      viewabilityConfig,
      onViewableItemsChanged,
      onMomentumScrollEnd: markSeen,
    },
  };
}
