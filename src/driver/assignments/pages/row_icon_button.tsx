import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import type { SpokenProps } from '#design_system/touchable/touchable_types.ts';

interface Props extends SpokenProps {
  readonly icon: string;
  readonly color: string;
  readonly onPress: () => void;
  readonly testID: string;
}

const margin = distances.small;
const hitSlop = { top: margin, right: margin, bottom: margin, left: margin };

/** Ends a row that can't be pressed itself. */
export function RowIconButton({ icon, color, onPress, testID, ...spokenProps }: Props) {
  return (
    <GlobalTouchableComponent {...spokenProps} hitSlop={hitSlop} onPress={onPress} testID={testID}>
      <GlobalIconComponent color={color} name={icon} set="MaterialIcon" size={iconSizes.medium} />
    </GlobalTouchableComponent>
  );
}
