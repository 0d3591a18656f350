/*
 * Draws a titled row of picture tiles from which one is meant to be chosen. Which tile is selected
 * comes in with the tiles, and a press only calls the tile's handler, so the frame moves once the
 * parent passes the new choice down. The styles depend on the theme and are kept apart from the
 * component, which picks the set it needs.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalImageComponent } from '#design_system/images/global_image_component.tsx';
import { GlobalSectionComponent } from '#design_system/layout/global_section_component.tsx';
import { GlobalSectionHeaderComponent } from '#design_system/layout/global_section_header_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, borderWidths, distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import type { MapOptionTile } from '#fleet/map/options/map_options_types.ts';
import defaultTile from './default-tile.png';

interface Props {
  readonly title: string;
  /**
   * Each tile brings the size of its picture. The `key` must be unique, as it also goes into the
   * test id.
   */
  readonly filters: readonly MapOptionTile[];
}

function FleetMapOptionsIconFilterSection({ title, filters, theme }: Props & ThemedProps) {
  const styles = themedStyles[theme];
  // The tiles have the role of radio buttons, and `aria-checked` tells a screen reader what the
  // blue frame and label show. That only one is checked is up to the caller: two selected tiles
  // would both be drawn as such.
  return (
    <GlobalSectionComponent>
      <GlobalSectionHeaderComponent title={title} />
      <GlobalViewComponent style={styles.tiles}>
        {filters.map(({ key, label, selected, onPress, icon, width, height }) => (
          <GlobalTouchableComponent
            key={key}
            aria-checked={selected}
            onPress={onPress}
            role="radio"
            style={styles.tile}
            testID={`map-options-tile-${key}`}
          >
            <GlobalViewComponent style={[styles.frame, selected && styles.selected]}>
              <GlobalImageComponent borderRadius={borderRadii.small} height={height} source={icon} width={width} />
            </GlobalViewComponent>
            <GlobalTextComponent fontColor={selected ? themedColors[theme].blue : undefined} fontSize="small">
              {label}
            </GlobalTextComponent>
          </GlobalTouchableComponent>
        ))}
      </GlobalViewComponent>
    </GlobalSectionComponent>
  );
}

/**
 * The frame has a border of the same width whether selected or not, and `selected` changes its
 * colour alone, so a tile keeps its size when it is chosen. In the style list `selected` stands
 * after `frame`, as the later colour wins.
 */
const themedStyles = createThemedObject(({ gray200, blue, white }) =>
  StyleSheet.create({
    tiles: {
      flexDirection: 'row',
      columnGap: distances.xl,
      paddingHorizontal: distances.xl,
      paddingTop: distances.xs,
      paddingBottom: distances.regular,
      backgroundColor: white,
    },
    tile: { alignItems: 'center', rowGap: distances.xs },
    frame: { padding: 1, borderWidth: borderWidths.large, borderRadius: borderRadii.medium, borderColor: gray200 },
    selected: { borderColor: blue },
  }),
);

/**
 * What the two mock tiles share; each adds its own key, label and selection.
 */
const sampleTile = { icon: { uri: defaultTile }, width: iconSizes.xl, height: iconSizes.xl, onPress: () => {} };

/**
 * One variant with a selected and an unselected tile, so both looks are seen side by side.
 */
export const FleetMapOptionsIconFilterSectionComponent = makeDumbComponent<Props>({
  name: 'FleetMapOptionsIconFilterSection',
  component: withTheme(FleetMapOptionsIconFilterSection),
  mocks: {
    title: ['Type'],
    filters: [
      [
        { ...sampleTile, key: 'one', label: 'Selected', selected: true },
        { ...sampleTile, key: 'other', label: 'Other', selected: false },
      ],
    ],
  },
});
