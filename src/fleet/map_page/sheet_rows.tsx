import type { ReactNode } from 'react';
import { useContext, useState, useSyncExternalStore } from 'react';
import { View } from 'react-native';
import { SheetViewportContext } from '#fleet/bottom_sheet/bottom_sheet_contexts.tsx';

/** What a row is taken to measure until it has been drawn. */
const ESTIMATED_ROW_HEIGHT = 90;
/**
 * How far beyond the sheet's edges rows are drawn. The choice is made anew each time the body has scrolled half as far.
 */
const OVERSCAN = 400;
const SCROLL_STEP = OVERSCAN / 2;

interface Props<Row> {
  readonly rows: readonly Row[];
  readonly renderRow: (row: Row) => ReactNode;
}

/**
 * A list in the bottom sheet that draws only the rows in view, with empty room for the others. The sheet scrolls its body
 * itself, so the toolkit's lists, which scroll, don't serve here.
 */
export function SheetRows<Row extends { readonly id: number }>({ rows, renderRow }: Props<Row>) {
  const viewport = useContext(SheetViewportContext);
  const scrollOffset = viewport?.scrollOffset;
  const offset = useSyncExternalStore(
    scrollOffset?.addListener ?? hearNothing,
    () => Math.round((scrollOffset?.get() ?? 0) / SCROLL_STEP) * SCROLL_STEP,
  );
  const [heights] = useState(() => new Map<number, number>());

  const bottom = offset + (viewport?.height ?? Number.POSITIVE_INFINITY) + OVERSCAN;
  const shown: Row[] = [];
  let above = 0;
  let below = 0;
  let top = 0;
  for (const row of rows) {
    const height = heights.get(row.id) ?? ESTIMATED_ROW_HEIGHT;
    if (top + height < offset - OVERSCAN) above += height;
    else if (top > bottom) below += height;
    else shown.push(row);
    top += height;
  }

  return (
    <View style={{ paddingTop: above, paddingBottom: below }}>
      {shown.map((row) => (
        <View key={row.id} onLayout={({ nativeEvent }) => heights.set(row.id, nativeEvent.layout.height)}>
          {renderRow(row)}
        </View>
      ))}
    </View>
  );
}

function hearNothing(): () => void {
  return () => {};
}
