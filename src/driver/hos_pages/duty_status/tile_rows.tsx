/** What the pickers of the US and the EU statuses share. */
import { useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { areArrayContentsShallowEqual, shallowEqual } from '#core/values/shallow_equality.ts';
import { windowMetrics } from '#device/screen/window_metrics.ts';
import { makeTileLayout, resizeTileLayout } from '#driver/hos_pages/duty_status/tile_layout.ts';

/** The notice about the missing vehicle stands under the tiles then, and brings a margin of its own. */
const EXTRA_HEIGHT_WITHOUT_DRIVING = 15;

/** The entries in rows, for the area whose layout goes to `measure`. */
export function useTileRows<Entry>(entries: readonly Entry[], offersDriving: boolean, fixedHeight: number | undefined) {
  const [layout, setLayout] = useState(() =>
    makeTileLayout(fixedHeight ?? 0, Math.round(windowMetrics.current.read().width), entries.length),
  );
  const measure = ({ nativeEvent: { layout: area } }: LayoutChangeEvent) => {
    if (area.width === 0 && area.height === 0) return;
    const height = fixedHeight ?? area.height + (offersDriving ? 0 : EXTRA_HEIGHT_WITHOUT_DRIVING);
    setLayout((last) => resizeTileLayout(last, height, Math.round(area.width), entries.length));
  };
  const rows = Array.from({ length: layout.numRows }, (_, i) =>
    entries.slice(i * layout.numCols, (i + 1) * layout.numCols),
  );
  return { rows, size: layout.size, measure };
}

interface TileRowProps {
  readonly dutyStatusEntryOptions: readonly unknown[];
  readonly selectedDutyStatusId?: number | undefined;
  readonly containsSelectedDutyStatus: boolean;
}

/** A selection that moves between two other rows leaves this one as it is. */
export function isSameTileRow(before: TileRowProps, after: TileRowProps): boolean {
  return (
    !after.containsSelectedDutyStatus &&
    areArrayContentsShallowEqual(before.dutyStatusEntryOptions, after.dutyStatusEntryOptions) &&
    shallowEqual(before, after, ['dutyStatusEntryOptions', 'selectedDutyStatusId'])
  );
}
