import { Text as SvgText } from 'react-native-svg';
import { toSvgUnits } from '#driver/hos/log_chart/chart_geometry.ts';

interface ChartTextProps {
  readonly x: number;
  /** The place of the baseline. */
  readonly y: number;
  readonly anchor: 'start' | 'middle' | 'end';
  readonly color: string;
  readonly testID?: string;
  readonly children: string;
}

/** Its font comes from the drawing around it. */
export function ChartText({ x, y, anchor, color, testID, children }: ChartTextProps) {
  return (
    <SvgText fill={color} textAnchor={anchor} x={toSvgUnits(x)} y={toSvgUnits(y)} {...(testID && { testID })}>
      {children}
    </SvgText>
  );
}
