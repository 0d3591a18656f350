import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, borderWidths, distances } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';

interface Props {
  /** A label is a translation key. */
  readonly commentOptions: readonly {
    readonly label: string;
    readonly selected: boolean;
    readonly onPress: () => void;
  }[];
}

function DriverDispatchConfirmArrivalComment({ commentOptions, theme }: Props & ThemedProps) {
  const { options, option, chosen } = styles[theme];
  return (
    <GlobalViewComponent style={options}>
      {commentOptions.map(({ label, selected, onPress }) => (
        <GlobalTouchableComponent
          key={label}
          aria-checked={selected}
          onPress={onPress}
          role="radio"
          style={[option, selected && chosen]}
          testID={label}
        >
          <GlobalTextComponent
            fontSize="regular"
            fontColor={themedColors[theme].blue}
            fontWeight="medium"
            id={label}
            textAlign="center"
          />
        </GlobalTouchableComponent>
      ))}
    </GlobalViewComponent>
  );
}

export const DriverDispatchConfirmArrivalCommentComponent = makeDumbComponent<Props>({
  name: 'DriverDispatchConfirmArrivalComment',
  component: withTheme(DriverDispatchConfirmArrivalComment),
  mocks: {
    commentOptions: [
      [
        { label: 'confirmArrival-option-moreEfficient', selected: true, onPress: () => {} },
        { label: 'confirmArrival-option-hadToReroute', selected: false, onPress: () => {} },
      ],
    ],
  },
});

const styles = createThemedObject((colors) =>
  StyleSheet.create({
    options: { gap: distances.small },
    option: {
      padding: distances.regular,
      borderColor: colors.gray300,
      borderRadius: borderRadii.medium,
      borderWidth: borderWidths.small,
    },
    chosen: { backgroundColor: colors.blue100, borderColor: colors.blue },
  }),
);
