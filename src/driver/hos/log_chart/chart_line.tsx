import { memo } from 'react';
import { G } from 'react-native-svg';
import { deepEquals } from '#core/values/deep_equality.ts';
import { shallowEqual } from '#core/values/shallow_equality.ts';
import type { DutyStatusLine } from '#driver/hos/log_chart/duty_status_strokes.ts';
import { makeDutyStatusStrokes } from '#driver/hos/log_chart/duty_status_strokes.ts';
import { GlobalSVGLine } from '#driver/hos/log_chart/global_svg_line.tsx';

interface Props extends DutyStatusLine {
  readonly parentTestID: string;
}

function ChartLine({ parentTestID, ...line }: Props) {
  const { segments, connectors } = makeDutyStatusStrokes(line);
  return (
    <G testID={`${parentTestID}-line`}>
      {[...segments, ...connectors].map((stroke, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a stroke is nothing but its place, and may as well move
        <GlobalSVGLine key={index} {...stroke} weight="heavy" />
      ))}
    </G>
  );
}

/** Every download brings new objects for the same logs. */
export const DriverHosChartGraphicLine = memo(
  ChartLine,
  (before, after) => shallowEqual(before, after, ['hosLogs']) && deepEquals(before.hosLogs, after.hosLogs),
);
