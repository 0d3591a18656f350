import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';

interface Props {
  /** Already translated. */
  readonly label: string;
  readonly onPress: () => void;
  readonly testID?: string | undefined;
}

function DriverAssignmentAddItemRow({ label, onPress, testID, theme }: Props & ThemedProps) {
  return (
    <GlobalTouchableComponent onPress={onPress} style={styles.row} testID={testID}>
      <GlobalTextComponent fontColor={themedColors[theme].blue} fontSize="regular">
        {label}
      </GlobalTextComponent>
    </GlobalTouchableComponent>
  );
}

const styles = StyleSheet.create({ row: { paddingHorizontal: distances.xl, paddingVertical: distances.regular } });

export const DriverAssignmentAddItemRowComponent = makeDumbComponent<Props>({
  name: 'DriverAssignmentAddItemRow',
  component: withTheme(DriverAssignmentAddItemRow),
  mocks: { label: ['+ Add a Trailer'], onPress: [() => {}] },
});
