/** Ruled tables whose columns are weights, and which scroll sideways where the screen is too narrow for them. */

import type { ReactElement, ReactNode } from 'react';
import flattenChildren from 'react-keyed-flatten-children';
import { ScrollView } from 'react-native';
import { formatDateTime } from '#core/time/date_time.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import {
  hasDisallowedChildren,
  numberChildren,
  TableBody,
  TableCell,
  TableHead,
  TableRow,
  TableRowDivider,
  TableTitle,
} from '#driver/roadside_inspection/table_kit/table_parts.tsx';
import { selectGlobalAppLayout } from '#frame/phone/app_layout_listener_selectors.ts';
import { selectGlobalDeviceOrientation } from '#frame/phone/device_info_selectors.ts';
import { LANDSCAPE_ORIENTATION } from '#frame/phone/orientation_constants.ts';

interface TableProps {
  /**
   * The table never gets narrower than this. Left out, the table takes just the width available
   * and doesn't scroll.
   */
  readonly minWidth?: number | undefined;
  readonly marginBottom?: number | undefined;
  /** It stays in place while the rest scrolls. */
  readonly title?: ReactElement | undefined;
  readonly children?: ReactNode;
  readonly orientation: string;
  readonly appLayout: { readonly width: number };
}

const LANDSCAPE_ALLOWANCE = 26;
const PORTRAIT_ALLOWANCE = 116;

function FittedTable({
  minWidth,
  marginBottom = distances.regular,
  title,
  children,
  orientation,
  appLayout,
}: TableProps) {
  // Fragments are opened first, so heads and bodies are checked and numbered as one flat list.
  const parts = flattenChildren(children);
  if (hasDisallowedChildren(parts, [TableHead.displayName, TableBody.displayName])) return null;
  if (title && hasDisallowedChildren([title], [TableTitle.displayName])) return null;
  // Any orientation but landscape takes the portrait allowance: an app width of 360 leaves 334 in
  // landscape and 244 otherwise.
  const available =
    appLayout.width - (orientation === LANDSCAPE_ORIENTATION ? LANDSCAPE_ALLOWANCE : PORTRAIT_ALLOWANCE);
  // Rows are 100% wide and cells are percentages, so the scrolled content needs a width of its
  // own. With 334 available, a minWidth of 700 gives 700 and scrolls; without one the content is
  // 334 wide. The 0 also keeps the width from going negative on a very narrow layout.
  return (
    <GlobalViewComponent style={{ marginBottom }}>
      {title}
      <ScrollView horizontal scrollEnabled={minWidth !== undefined && minWidth >= available}>
        <GlobalViewComponent style={{ width: Math.max(available, minWidth ?? 0) }}>
          {numberChildren(parts)}
        </GlobalViewComponent>
      </ScrollView>
    </GlobalViewComponent>
  );
}

/**
 * Orientation and layout come from the store, so callers leave them out, and turning the phone
 * fits the table anew.
 */
const Table = makeConnectedComponent({
  name: 'Table',
  component: FittedTable,
  selectors: { orientation: selectGlobalDeviceOrientation, appLayout: selectGlobalAppLayout },
  mapDispatchToProps: {},
  mocks: { orientation: [LANDSCAPE_ORIENTATION], appLayout: [{ width: 360 }] },
});

export const TableKit = {
  Table,
  Title: TableTitle,
  Head: TableHead,
  Body: TableBody,
  Row: TableRow,
  Cell: TableCell,
  RowDivider: TableRowDivider,
};

/**
 * The zone decides the date: 0 ms is 1 January 1970 in UTC, but still 31 December 1969 in New
 * York.
 */
export function toDay(ms: number, timezone: string): string {
  return formatDateTime(ms, 'll', timezone);
}
