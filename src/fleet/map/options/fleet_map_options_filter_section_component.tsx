/*
 * Draws one titled group of options as rows with check marks, and on request a text button beside
 * the title. It holds no state: whether a row is checked comes from its option, and a press calls
 * that option's own handler, so a row changes only when the parent passes new options. Nothing
 * here limits how many rows are checked at once.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalSectionComponent } from '#design_system/layout/global_section_component.tsx';
import { GlobalSectionHeaderComponent } from '#design_system/layout/global_section_header_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import type { MapOption } from '#fleet/map/options/map_options_types.ts';

interface Props {
  readonly title: string;
  /**
   * Shown in the given order. Each `key` serves both as the React key and in the test id, so it
   * has to be unique within the section.
   */
  readonly filters: readonly MapOption[];
  /**
   * Left out or undefined, it leaves the title the whole width of the header.
   */
  readonly rightButton?: { readonly rightButtonLabel: string; readonly rightButtonOnPress: () => void } | undefined;
}

/**
 * `theme` isn't among the props a caller gives; `withTheme` adds it below.
 */
function FleetMapOptionsFilterSection({ title, filters, rightButton, theme }: Props & ThemedProps) {
  // The header lays the title and the button side by side. The title's wrapper takes all the free
  // width and so pushes the button to the right edge.
  return (
    <GlobalSectionComponent>
      <GlobalViewComponent style={[styles.header, { backgroundColor: themedColors[theme].white }]}>
        <GlobalViewComponent style={flexOne}>
          <GlobalSectionHeaderComponent title={title} />
        </GlobalViewComponent>
        {rightButton && (
          <GlobalTouchableComponent
            onPress={rightButton.rightButtonOnPress}
            style={styles.button}
            testID="fleet-map-options-filter-section-right-button"
          >
            <GlobalTextComponent fontColor={themedColors[theme].blue} fontSize="regular">
              {rightButton.rightButtonLabel}
            </GlobalTextComponent>
          </GlobalTouchableComponent>
        )}
      </GlobalViewComponent>
      {filters.map(({ key, label, selected, onPress }) => (
        <GlobalSelectableRowComponent
          header={label}
          key={key}
          onPress={onPress}
          selectState={selected ? 'selected' : 'unselected'}
          style="check"
          testID={`map-options-filter-row-${key}`}
        />
      ))}
    </GlobalSectionComponent>
  );
}

/**
 * The header stretches the button to its own height, and `flex-end` then moves the label down to
 * the bottom, level with a title that may be taller.
 */
const styles = StyleSheet.create({
  header: { flexDirection: 'row' },
  button: { justifyContent: 'flex-end', paddingHorizontal: distances.xl, paddingBottom: distances.xs },
});

/**
 * Each mock is a list of variants for one prop. `filters` has a single variant that is itself a
 * list, hence the double brackets; `rightButton` has two, with the button and without.
 */
export const FleetMapOptionsFilterSectionComponent = makeDumbComponent<Props>({
  name: 'FleetMapOptionsFilterSection',
  component: withTheme(FleetMapOptionsFilterSection),
  mocks: {
    title: ['Status'],
    filters: [
      [
        { key: 'driving', label: 'Driving', selected: true, onPress: () => {} },
        { key: 'idling', label: 'Idling', selected: false, onPress: () => {} },
      ],
    ],
    rightButton: [{ rightButtonLabel: 'Clear', rightButtonOnPress: () => {} }, undefined],
  },
});
