/*
 * Draws the static layer of the log chart: quarter-hour marks, cell lines, hour labels above and
 * row labels at the left. The number of hours and rows comes from the label arrays, and each set
 * of lines is gathered into one path string, so the grid costs two path elements instead of one
 * per line.
 */
import { memo } from 'react';
import { G, Path } from 'react-native-svg';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import type { ThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { NEUTRAL_350, NEUTRAL_400, NEUTRAL_500, NEUTRAL_600 } from '#design_system/tokens/palette_constants.ts';
import { screenPixel } from '#device/screen/screen_pixel.ts';
import type { HosChartRowMetadata } from '#driver/hos/charts/chart_graphic_types.ts';
import type { ChartGrid } from '#driver/hos/log_chart/chart_geometry.ts';
import { moveTo, rowBaselineY, toSvgUnits } from '#driver/hos/log_chart/chart_geometry.ts';
import {
  chartRowHeightInUnits,
  hourWidthInUnits,
  labelColumnTextRightXInUnits,
  marginBelowHourLabelsInUnits,
} from '#driver/hos/log_chart/chart_geometry_constants.ts';
import { ChartText } from '#driver/hos/log_chart/chart_text.tsx';

interface Props extends ChartGrid, ThemedProps {
  readonly hours: readonly string[];
  /**
   * The label doubles as the React key, so no two rows may share one.
   */
  readonly rowMetadata: readonly HosChartRowMetadata[];
}

/** The empty grid of 49 CFR 395.8(g) with its labels. */
function ChartBackground({ hours, rowMetadata, theme, ...grid }: Props) {
  const { chartStartXInUnits: left, chartStartYInUnits: top } = grid;
  const { neutral500, black } = themedColors[theme];
  // One pixel of the screen at any width: a stroke in chart units would blur on a phone and swell on a tablet.
  const hairline = {
    fill: 'none',
    shapeRendering: 'crispEdges',
    strokeWidth: screenPixel,
    vectorEffect: 'non-scaling-stroke',
  } as const;
  // The quarter marks are painted first, so the cell lines cover them where they meet.
  return (
    <G>
      <Path
        {...hairline}
        d={quarterHoursPath(grid, hours.length, rowMetadata.length)}
        stroke={gridColors[theme].quarters}
      />
      <Path {...hairline} d={cellsPath(grid, hours.length, rowMetadata.length)} stroke={gridColors[theme].cells} />
      {hours.map((label, hour) => {
        const x = left + hourWidthInUnits * hour;
        // The x differs for each hour even where two labels read the same, which makes it fit as a
        // key.
        return (
          <ChartText key={x} anchor="middle" color={neutral500} x={x} y={top - marginBelowHourLabelsInUnits}>
            {label}
          </ChartText>
        );
      })}
      {rowMetadata.map(({ label }, row) => (
        <ChartText key={label} anchor="end" color={black} x={labelColumnTextRightXInUnits} y={rowBaselineY(top, row)}>
          {label}
        </ChartText>
      ))}
    </G>
  );
}

export const DriverHosChartGraphicBackground = memo(ChartBackground);

function cellsPath(grid: ChartGrid, hourCount: number, rowCount: number): string {
  const { chartStartXInUnits: left, chartStartYInUnits: top } = grid;
  let path = '';
  // One line more than there are hours, to close the last cell: 24 hours give 25 lines.
  for (let hour = 0; hour <= hourCount; hour += 1) {
    path += `${moveTo(left + hourWidthInUnits * hour, top)}v${toSvgUnits(grid.chartHeightInUnits)}`;
  }
  for (let row = 0; row <= rowCount; row += 1) {
    // The length comes from the grid and not from the hour count, so `chartWidthInUnits` has to
    // equal the hours times `hourWidthInUnits` for the lines to end at the last vertical.
    path += `${moveTo(left, top + chartRowHeightInUnits * row)}h${toSvgUnits(grid.chartWidthInUnits)}`;
  }
  return path;
}

/** How far the marks of a quarter past, half past and a quarter to reach into a row. */
const quarterLengthsInUnits = [0.22, 0.38, 0.22];

/** As on the paper form, the marks hang from the top of the upper rows and stand on the bottom of the lower ones. */
function quarterHoursPath(grid: ChartGrid, hourCount: number, rowCount: number): string {
  let path = '';
  for (let row = 0; row < rowCount; row += 1) {
    // Of four rows, 0 and 1 hang and 2 and 3 stand. A standing row starts from its lower edge,
    // which is the top of the row after it, hence `row + 1`.
    const hangs = row < rowCount / 2;
    const y = grid.chartStartYInUnits + chartRowHeightInUnits * (hangs ? row : row + 1);
    const nextMark = `m${toSvgUnits(hourWidthInUnits / 4)} 0`;
    const marks = quarterLengthsInUnits.map((length) => {
      const reach = hangs ? length : -length;
      // Each mark steps a quarter to the right, draws, and moves the pen back to the row's edge.
      // The moves are relative, so without the way back each mark would start where the last one
      // ended.
      return `${nextMark}v${toSvgUnits(reach)}m0 ${toSvgUnits(-reach)}`;
    });
    // The closing step completes the fourth quarter, so each repeat begins on the next hour line.
    // 24 hours give 72 marks a row, and none falls on an hour line.
    path += moveTo(grid.chartStartXInUnits, y) + `${marks.join('')}${nextMark}`.repeat(hourCount);
  }
  return path;
}

const gridColors: ThemedObject<{ readonly cells: string; readonly quarters: string }> = {
  day: { cells: NEUTRAL_400, quarters: NEUTRAL_350 },
  night: { cells: NEUTRAL_500, quarters: NEUTRAL_600 },
};
