/*
 * Lays the menu's tiles out for the present window and draws them as pages in a sideways scroll
 * view. The window's width, less insets and side padding, goes to layOutMenu; the narrowest tile
 * that comes out then sets the label size for all tiles, so the layout has to come first.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { useSafeAreaInsets } from '#device/screen/safe_area.tsx';
import { chooseLabelSize, layOutMenu } from '#driver/home/menu/menu_layout.ts';
import type { MenuTileProps } from '#driver/home/menu/menu_tile.tsx';
import { getLabelWidth, MenuTile } from '#driver/home/menu/menu_tile.tsx';
import type { AppLayout } from '#frame/phone/app_layout_listener_state.ts';
import { isLandscape } from '#frame/phone/app_layout_listener_state.ts';

/**
 * The least height per tile, lower in landscape, where icon and label stand side by side.
 */
const LOWEST_TILE = { portrait: 136, landscape: 84 };

interface Props {
  readonly tiles: readonly MenuTileProps[];
  readonly appLayout: AppLayout;
}

/** The tiles in pages that scroll sideways. It takes all the height that the home page has left. */
export function MenuStrip({ tiles, appLayout }: Props) {
  const { left, right } = useSafeAreaInsets();
  // The two small distances are the padding that styles.pages puts at both ends. Both have to
  // change together, or a single page would no longer fit the window exactly. A width below zero
  // counts as zero.
  const pages = layOutMenu(tiles, Math.max(0, appLayout.width - left - right - 2 * distances.small));
  // Pages can differ: at a width of 300, seven tiles give 284 / 3, about 94.7, on the first page
  // and 100 on the second, so labels are measured for 94.7.
  const narrowestTile = Math.min(...pages.map(({ width, columns }) => width / columns));
  const labelSize = chooseLabelSize(
    tiles.map(({ name }) => name),
    getLabelWidth(narrowestTile, appLayout),
    appLayout,
  );
  // Room for two rows, even if a lone tile fills it as one: 272 in portrait, 168 in landscape.
  const minHeight = 2 * LOWEST_TILE[isLandscape(appLayout) ? 'landscape' : 'portrait'];
  return (
    <ScrollView
      contentContainerStyle={styles.pages}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={[flexOne, { minHeight }]}
      testID="driver-home-menu"
    >
      {pages.map(({ tiles: onPage, width, columns, rows }) => (
        <GlobalViewComponent key={onPage[0]?.testID} style={[styles.page, { width }]}>
          {onPage.map((tile) => (
            <GlobalViewComponent key={tile.testID} style={{ width: `${100 / columns}%`, height: `${100 / rows}%` }}>
              <MenuTile {...tile} appLayout={appLayout} labelSize={labelSize} />
            </GlobalViewComponent>
          ))}
        </GlobalViewComponent>
      ))}
    </ScrollView>
  );
}

/**
 * Tiles wrap into rows by their share of the page's width: at three columns each takes a third,
 * and the fourth starts the second row.
 */
const styles = StyleSheet.create({
  pages: { paddingHorizontal: distances.small },
  page: { flexDirection: 'row', flexWrap: 'wrap', alignContent: 'flex-start' },
});
