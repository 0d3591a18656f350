import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import { borderRadii } from '#design_system/tokens/spacing_constants.ts';

interface Props {
  readonly driverName: string;
}

const SIZE = 28;
const avatarColors = [
  colors.blue,
  colors.blue700,
  colors.teal400,
  colors.purple500,
  colors.orange400,
  colors.smokyBlue,
];

/** A name has the same colour everywhere, by day and by night. */
function DriverAvatar({ driverName }: Props) {
  const sum = driverName.split('').reduce((total, unit) => total + unit.charCodeAt(0), 0);
  return (
    <GlobalViewComponent style={[styles.circle, { backgroundColor: avatarColors[sum % avatarColors.length] }]}>
      <GlobalTextComponent fontColor={colors.white} fontSize="small" fontWeight="medium">
        {(driverName[0] ?? 'D').toUpperCase()}
      </GlobalTextComponent>
    </GlobalViewComponent>
  );
}

const styles = StyleSheet.create({
  circle: {
    width: SIZE,
    height: SIZE,
    borderRadius: borderRadii.round,
    alignItems: 'center',
    justifyContent: 'center',
  },
});

export const DriverAvatarComponent = makeDumbComponent<Props>({
  name: 'DriverAvatar',
  component: DriverAvatar,
  mocks: { driverName: ['Ann', 'ann', ''] },
});
