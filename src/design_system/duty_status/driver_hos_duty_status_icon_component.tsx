/*
 * Draws a duty status as letters on a coloured square. Letters and colours come from a table,
 * looked up by status and then by theme, and the shapes are laid out on a grid of 20 by 20 that is
 * stretched to the asked size.
 */
import Svg, { Rect, Text } from 'react-native-svg';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { dutyStatusDrawings } from '#design_system/duty_status/duty_status_drawing_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';

interface DutyStatusIconProps {
  readonly dutyStatusId: number;
  readonly width: number;
  readonly height: number;
}

/** A square with the letters of the duty status. */
function DriverHosDutyStatusIcon({ dutyStatusId, width, height, theme }: DutyStatusIconProps & ThemedProps) {
  // Any number is accepted as an id, so one without a drawing renders nothing instead of failing.
  const drawing = dutyStatusDrawings[dutyStatusId]?.[theme];
  if (!drawing) return null;
  const { letters, fill, letterColor, outline } = drawing;
  // The outline is centred on the edge of its square and 1 wide by default. An inset of 0.5 keeps
  // it whole: 0.5 + 19 + 0.5 = 20.
  return (
    <Svg width={width} height={height} viewBox="0 0 20 20" preserveAspectRatio="none">
      {outline ? (
        <Rect x={0.5} y={0.5} width={19} height={19} rx={1.5} fill={fill} stroke={outline} strokeDasharray="1 1.2" />
      ) : (
        <Rect width={20} height={20} rx={2} fill={fill} />
      )}
      {/* Capitals of this size are 5.45 high. */}
      <Text
        x={10}
        y={13}
        fill={letterColor}
        fontFamily="Roboto, sans-serif"
        fontSize={7.6}
        fontWeight="bold"
        textAnchor="middle"
      >
        {letters}
      </Text>
    </Svg>
  );
}

export const DriverHosDutyStatusIconComponent = makeDumbComponent<DutyStatusIconProps>({
  name: 'DriverHosDutyStatusIcon',
  component: withTheme(DriverHosDutyStatusIcon),
  mocks: {
    dutyStatusId: Object.values(DutyStatusId).filter((id) => typeof id === 'number'),
    width: [37],
    height: [37],
  },
});
