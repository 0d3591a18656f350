/*
 * Turns a stroke, measured in chart units, into an SVG line with round ends.
 */
import { Line } from 'react-native-svg';
import { toSvgUnits } from '#driver/hos/log_chart/chart_geometry.ts';
import { heavyStrokeWidthInUnits, mediumStrokeWidthInUnits } from '#driver/hos/log_chart/chart_geometry_constants.ts';
import type { Stroke } from '#driver/hos/log_chart/duty_status_strokes.ts';

interface GlobalSVGLineProps extends Stroke {
  readonly weight: 'heavy' | 'medium';
}

/**
 * This reads "100 300". The round caps add half the stroke's width of 0.125 at both ends, so a
 * dash looks 0.225 long and a gap 0.175.
 */
const dashes = `${toSvgUnits(0.1)} ${toSvgUnits(0.3)}`;

/**
 * A dashed line is heavy whatever its weight says, which keeps those proportions.
 */
export function GlobalSVGLine({ xStart, yStart, xEnd, yEnd, color, weight, isDashed }: GlobalSVGLineProps) {
  return (
    <Line
      stroke={color}
      strokeLinecap="round"
      strokeWidth={toSvgUnits(weight === 'medium' && !isDashed ? mediumStrokeWidthInUnits : heavyStrokeWidthInUnits)}
      x1={toSvgUnits(xStart)}
      x2={toSvgUnits(xEnd)}
      y1={toSvgUnits(yStart)}
      y2={toSvgUnits(yEnd)}
      {...(isDashed && { strokeDasharray: dashes })}
    />
  );
}
