/*
 * Draws one tile of the menu and tells how wide its label may be. In portrait the icon stands
 * above the label, in landscape beside it. MenuStrip first asks getLabelWidth, chooses one label
 * size for the whole menu from it and then passes that size to each MenuTile, so the width worked
 * out here must agree with the styles below.
 */
import { StyleSheet } from 'react-native';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import { borderRadii, distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import type { FontSize } from '#design_system/tokens/type_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import type { AppLayout } from '#frame/phone/app_layout_listener_state.ts';
import { isLandscape } from '#frame/phone/app_layout_listener_state.ts';

export interface MenuTileProps {
  /** Ready to be shown. */
  readonly name: string;
  /** Of the "MaterialIcon" set. */
  readonly iconName: string;
  /**
   * A finished colour value, not a name from the theme. It fills the tile and also colours the
   * letters of the APP badge.
   */
  readonly color: string;
  /**
   * Also the React key in MenuStrip, so no two tiles of a menu may share it.
   */
  readonly testID: string;
  readonly accessibilityLabel: string;
  readonly onPress: () => void;
  /** It leads out of the app. */
  readonly customApp?: boolean | undefined;
}

/** What a tile's margins and paddings take of its width. */
const FRAME_WIDTH = 4 * distances.xxs;

/**
 * In portrait only the frame is taken off. In landscape the icon and the gap beside it take their
 * part as well, so the same tile leaves less for the label. The result can fall below zero for a
 * very narrow tile; no word fits then, and chooseLabelSize falls back to small.
 */
export function getLabelWidth(tileWidth: number, appLayout: AppLayout): number {
  return tileWidth - FRAME_WIDTH - (isLandscape(appLayout) ? iconSizes.xxl + distances.xs : 0);
}

/**
 * The name is drawn as given, without a lookup of translations. The badge is drawn last and placed
 * absolutely, so it takes no room from icon and label.
 */
export function MenuTile(props: MenuTileProps & { readonly appLayout: AppLayout; readonly labelSize: FontSize }) {
  const { name, iconName, color, appLayout } = props;
  return (
    <GlobalTouchableComponent
      accessibilityLabel={props.accessibilityLabel}
      onPress={props.onPress}
      style={[styles.tile, isLandscape(appLayout) && styles.sideBySide, { backgroundColor: color }]}
      testID={props.testID}
    >
      <GlobalIconComponent set="MaterialIcon" name={iconName} size={iconSizes.xxl} color={colors.white} />
      <GlobalTextComponent
        fontColor={colors.white}
        fontSize={props.labelSize}
        fontWeight="medium"
        styleOverrideDesignSystemWithDesignerApproval={styles.name}
        textAlign="center"
      >
        {name}
      </GlobalTextComponent>
      {props.customApp && (
        <GlobalViewComponent style={styles.appLabel}>
          <GlobalTextComponent fontColor={color} fontSize="xxs" fontWeight="bold">
            APP
          </GlobalTextComponent>
        </GlobalViewComponent>
      )}
    </GlobalTouchableComponent>
  );
}

/**
 * FRAME_WIDTH counts this margin and padding on both sides, and getLabelWidth counts the gap in
 * landscape. A change to one of them here has to be made there too, or labels get a size that does
 * not fit.
 */
const styles = StyleSheet.create({
  tile: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: distances.xs,
    margin: distances.xxs,
    padding: distances.xxs,
    borderRadius: borderRadii.medium,
  },
  sideBySide: { flexDirection: 'row' },
  name: { flexShrink: 1, maxWidth: '100%' },
  appLabel: {
    position: 'absolute',
    top: distances.xs,
    left: distances.xs,
    paddingHorizontal: distances.xxs,
    borderRadius: borderRadii.small,
    backgroundColor: colors.white,
  },
});
