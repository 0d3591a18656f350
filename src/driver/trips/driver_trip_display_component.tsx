/*
 * Shows the two ends of a trip as rows, each with a lettered marker, an address and a time of day.
 * Both rows are drawn by the same code from a small list, so they differ only in their data and in
 * the line that leads from the upper marker down to the lower one. The styles depend on the theme
 * and are picked by it during rendering.
 */
import { StyleSheet } from 'react-native';
import { formatDateTime } from '#core/time/date_time.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, borderWidths, distances } from '#design_system/tokens/spacing_constants.ts';
import { mockDriverTrip } from '#driver/trips/trip_samples.ts';

interface Props {
  readonly startAddress: string;
  /**
   * In milliseconds. Only the time of day is printed, so a trip that runs past midnight shows no
   * change of date here.
   */
  readonly startTime: number;
  readonly endAddress: string;
  readonly endTime: number;
}

/**
 * Width and height alike, which the round border turns into a circle.
 */
const MARKER_SIZE = 24;

/** The end stands above the start, as the newest trip stands above the older ones. */
function DriverTripDisplay({ startAddress, startTime, endAddress, endTime, theme }: Props & ThemedProps) {
  const own = styles[theme];
  // The list's order is the order on screen. The letter is more than a label: it is the React key
  // and decides which row gets the line, so a new order or new letters need the check for "B"
  // adapted.
  const ends = [
    { letter: 'B', address: endAddress, time: endTime, testID: 'driver-trip-display-endAddress' },
    { letter: 'A', address: startAddress, time: startTime, testID: 'driver-trip-display-startAddress' },
  ];
  // The rows are returned without a view around them, so the parent lays them out and has to stack
  // them in a column.
  return ends.map(({ letter, address, time, testID }) => (
    <GlobalViewComponent key={letter} style={own.row}>
      <GlobalViewComponent style={own.rail}>
        <GlobalViewComponent style={own.marker}>
          <GlobalTextComponent fontColor={themedColors[theme].black} fontSize="xs" fontWeight="bold">
            {letter}
          </GlobalTextComponent>
        </GlobalViewComponent>
        {letter === 'B' && <GlobalViewComponent style={own.line} />}
      </GlobalViewComponent>
      <GlobalViewComponent style={own.texts}>
        <GlobalTextComponent fontSize="regular" testID={testID}>
          {address}
        </GlobalTextComponent>
        <GlobalTextComponent fontColor={themedColors[theme].gray800} fontSize="small">
          {formatDateTime(time, 'LT')}
        </GlobalTextComponent>
      </GlobalViewComponent>
    </GlobalViewComponent>
  ));
}

/**
 * The line takes the height that the marker leaves in its row, so an address that wraps makes it
 * longer. The space below the texts is their own padding and belongs to the row; as a margin
 * between the rows it would break the line before it reaches the lower marker.
 */
const styles = createThemedObject(({ blue, gray500 }) =>
  StyleSheet.create({
    row: { flexDirection: 'row', gap: distances.small },
    rail: { alignItems: 'center' },
    marker: {
      width: MARKER_SIZE,
      height: MARKER_SIZE,
      alignItems: 'center',
      justifyContent: 'center',
      borderColor: blue,
      borderRadius: borderRadii.round,
      borderWidth: borderWidths.large,
    },
    line: { flex: 1, width: borderWidths.small, backgroundColor: gray500 },
    texts: { flex: 1, paddingBottom: distances.xs },
  }),
);

const { start, end } = mockDriverTrip;

export const DriverTripDisplayComponent = makeDumbComponent<Props>({
  name: 'DriverTripDisplay',
  component: withTheme(DriverTripDisplay),
  mocks: { startAddress: [start.name], startTime: [start.time], endAddress: [end.name], endTime: [end.time] },
});
