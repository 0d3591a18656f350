/*
 * Draws the timeline of a trip row as three pieces stacked in a column: a line above, an icon and
 * a line below. The color of each line comes from the row's props, and a missing color leaves that
 * line invisible. The columns of neighboring rows join into one continuous line, since each spans
 * the full height of its own row.
 */
import type { ReactElement } from 'react';
import { StyleSheet } from 'react-native';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { Colors } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { borderWidths, distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { lineHeights } from '#design_system/tokens/type_constants.ts';
import { SvgVehicleOff } from '#fleet/map/markers/device_icons.tsx';
import type { TimelineIcon } from '#fleet/map/replay/timeline_constants.ts';
import { TimelineColor } from '#fleet/map/replay/timeline_constants.ts';
import type { ListedTripHistoryRow } from '#fleet/trip_history/trip_history_types.ts';
import { SvgVehicleIcon } from '#fleet/vehicle_details/vehicle_glyphs.tsx';

type Props = Pick<ListedTripHistoryRow, 'prevTimelineColor' | 'timelineColor' | 'timelineIcon'> & ThemedProps;

/**
 * A row's icon, with the lines to its neighbors. It lies over the row's whole height, where the row leaves room for it.
 */
export function TimelineColumn({ prevTimelineColor, timelineColor, timelineIcon, theme }: Props) {
  // The palette is passed on to the icons, so that they follow the theme like the lines do.
  const palette = themedColors[theme];
  // Neutral becomes gray and any other color black. Null or undefined is passed through as the
  // style: the line then has no background but keeps its height, so the icon stays where it is.
  const lineOf = (color: Props['prevTimelineColor']) =>
    color && { backgroundColor: color === TimelineColor.neutral ? palette.neutral300 : palette.black };
  // The column covers part of the row, so it lets touches through to what lies beneath.
  return (
    <GlobalViewComponent pointerEvents="none" style={styles.column}>
      <GlobalViewComponent style={[styles.lineAbove, lineOf(prevTimelineColor)]} />
      <GlobalViewComponent
        style={styles.icon}
        testID={`fleet-vehicle-trip-history-left-icon-${icons[timelineIcon].name}`}
      >
        {icons[timelineIcon].draw(palette)}
      </GlobalViewComponent>
      <GlobalViewComponent style={[styles.lineBelow, lineOf(timelineColor)]} />
    </GlobalViewComponent>
  );
}

/**
 * The record has to name each TimelineIcon, so a new icon doesn't compile until it has an entry
 * here. The name ends up in the test ID of the row's icon and may differ from the key, as it does
 * for the arrow.
 */
const icons: Readonly<
  Record<TimelineIcon, { readonly name: string; readonly draw: (palette: Colors) => ReactElement }>
> = {
  dot: { name: 'dot', draw: () => <SvgVehicleOff /> },
  arrow: {
    name: 'green-arrow',
    draw: ({ green }) => (
      <GlobalIconComponent set="MaterialIcon" name="navigation" size={iconSizes.medium} color={green} />
    ),
  },
  vehicle: { name: 'vehicle', draw: ({ black }) => <SvgVehicleIcon fill={black} /> },
};

/**
 * Shared with the row, which leaves this much room for the column.
 */
export const TIMELINE_WIDTH = iconSizes.medium;

/**
 * The line above has a fixed height and the icon that of a line of text, so the icon sits at the
 * same height in each row. The line below stretches over what is left, however many facts make the
 * row taller.
 */
const styles = StyleSheet.create({
  column: { alignItems: 'center', bottom: 0, left: distances.xl, position: 'absolute', top: 0, width: TIMELINE_WIDTH },
  lineAbove: { height: distances.regular, width: borderWidths.large },
  icon: { height: lineHeights.regular, justifyContent: 'center' },
  // The line goes over the divider too.
  lineBelow: { flex: 1, marginBottom: -borderWidths.small, width: borderWidths.large },
});
