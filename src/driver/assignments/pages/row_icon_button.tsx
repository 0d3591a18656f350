import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';

interface Props {
  readonly icon: string;
  readonly color: string;
  readonly onPress: () => void;
  readonly testID: string;
}

const margin = distances.small;
const hitSlop = { top: margin, right: margin, bottom: margin, left: margin };

/** Ends a row that can't be pressed itself. */
export function RowIconButton({ icon, color, onPress, testID }: Props) {
  return (
    <GlobalTouchableComponent hitSlop={hitSlop} onPress={onPress} testID={testID}>
      <GlobalIconComponent color={color} name={icon} set="MaterialIcon" size={iconSizes.medium} />
    </GlobalTouchableComponent>
  );
}
