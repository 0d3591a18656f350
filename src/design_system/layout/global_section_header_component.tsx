/*
 * Draws the heading of a section: a title, an optional "Required" mark below it, and at the far
 * end an optional action to select or deselect. `withTheme` supplies the theme, which picks the
 * text colours and the background from tables keyed by theme. The component holds no state: a
 * press calls `onPress`, and the label changes when the caller passes another `selected`.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import type { GlobalSectionHeaderProps } from '#design_system/layout/layout_types.ts';
import { DesignerApprovedSectionHeaderBackgroundColor } from '#design_system/layout/layout_types.ts';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, readableColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';

/**
 * `selected` has an effect just where `onPress` is given, since it does no more than choose the
 * action's text. The handler is called through an arrow function so that the press event isn't
 * passed on to it.
 */
function GlobalSectionHeader(props: GlobalSectionHeaderProps & ThemedProps) {
  const { title, required, onPress, selected, theme } = props;
  const { backgroundColor = DesignerApprovedSectionHeaderBackgroundColor.white } = props;
  const colors = readableColors[theme];
  return (
    <GlobalViewComponent style={[styles.header, backgroundStyles[theme][backgroundColor]]}>
      <GlobalViewComponent style={styles.title}>
        <GlobalTextComponent fontSize="large" fontWeight="medium" testID="GlobalSectionHeader_title">
          {title}
        </GlobalTextComponent>
        {required && <GlobalTextComponent fontColor={colors.red} fontSize="small" id="reusable-verb-required" />}
      </GlobalViewComponent>
      {onPress && (
        <GlobalTextComponent
          fontColor={colors.blue}
          fontSize="regular"
          id={selected ? 'reusable-verb-deselect' : 'reusable-verb-select'}
          onPress={() => onPress()}
        />
      )}
    </GlobalViewComponent>
  );
}

/**
 * `flexShrink` lets a long title wrap within the width that the action leaves; without it the
 * title's box would keep its full width and push the action out.
 */
const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: distances.regular,
    paddingHorizontal: distances.xl,
    paddingTop: distances.large,
    paddingBottom: distances.xs,
  },
  title: { flexShrink: 1 },
});

/**
 * The keys have to match the values of `DesignerApprovedSectionHeaderBackgroundColor`: for `gray`
 * the header reads `backgroundStyles[theme].gray`, which is that theme's `gray100`.
 */
const backgroundStyles = createThemedObject((colors) =>
  StyleSheet.create({ white: { backgroundColor: colors.white }, gray: { backgroundColor: colors.gray100 } }),
);

export const GlobalSectionHeaderComponent = makeDumbComponent<GlobalSectionHeaderProps>({
  name: 'GlobalSectionHeader',
  component: withTheme(GlobalSectionHeader),
  mocks: {
    title: ['Section title', 'A title that is so long that it has to go on in the next line'],
    required: [false, true],
    onPress: [undefined, () => {}],
    selected: [false, true],
    backgroundColor: [
      DesignerApprovedSectionHeaderBackgroundColor.white,
      DesignerApprovedSectionHeaderBackgroundColor.gray,
    ],
  },
});
