/** The bar under the videos, and its items. */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, distances, heights } from '#design_system/tokens/spacing_constants.ts';
import { fontSizes } from '#design_system/tokens/type_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';

interface BarProps {
  /** While there is nothing that the items could be about. */
  readonly isCovered: boolean;
  readonly children: ReactNode;
}

/**
 * The cover comes after the children and is positioned absolutely, so it is drawn over them and
 * receives the touches meant for them. The children stay mounted beneath it and keep the bar's
 * height, so nothing jumps when the cover goes.
 */
export const VideoMenuBar = withTheme(({ isCovered, children, theme }: BarProps & ThemedProps) => (
  <GlobalViewComponent style={safetyEventReviewMenuStyles[theme].bar}>
    {children}
    {isCovered && (
      <GlobalViewComponent style={safetyEventReviewMenuStyles[theme].cover} testID="fleet-safety-menu-cover" />
    )}
  </GlobalViewComponent>
));

interface ItemProps {
  readonly icon: string;
  /**
   * Drawn as it stands, so the caller must translate it first.
   */
  readonly label: string;
  /** Written into the icon. */
  readonly count?: number;
  /**
   * Leaving it out means enabled. When true, it both blocks the press and fades the content.
   */
  readonly isDisabled?: boolean;
  readonly onPress: () => void;
  readonly testID: string;
}

/**
 * The count is compared with undefined rather than tested for truth, so 0 is shown as "0" and only
 * an item without a count has no number. It is positioned absolutely over the icon, so adding or
 * removing it does not move the label.
 */
export const VideoMenuItem = withTheme((props: ItemProps & ThemedProps) => {
  const { count, isDisabled, theme } = props;
  const styles = safetyEventReviewMenuStyles[theme];
  // The count uses the theme's white, which is also the bar's background, so it stands out against
  // the neutral900 icon in whichever theme is active.
  const { neutral900, white } = themedColors[theme];
  return (
    <GlobalTouchableComponent disabled={isDisabled} onPress={props.onPress} style={styles.item} testID={props.testID}>
      <GlobalViewComponent style={[styles.itemContent, isDisabled && styles.disabled]}>
        <GlobalIconComponent color={neutral900} name={props.icon} set="MaterialIcon" size={fontSizes.xxl} />
        {count !== undefined && (
          <GlobalViewComponent style={styles.count}>
            <GlobalTextComponent fontColor={white} fontSize="xxs">
              {String(count)}
            </GlobalTextComponent>
          </GlobalViewComponent>
        )}
        <GlobalTextComponent fontColor={neutral900} fontSize="xxs" numberOfLines={1}>
          {props.label}
        </GlobalTextComponent>
      </GlobalViewComponent>
    </GlobalTouchableComponent>
  );
});

/**
 * Shared with the event's menu, which builds its coaching button from the last styles and fades it
 * with the same disabled style as the items. The shrinking style is needed on both the button and
 * the view around its text: together they let a long state narrow to one cut-off line instead of
 * pushing the items aside.
 */
export const safetyEventReviewMenuStyles = createThemedObject(({ white, neutral200 }) =>
  StyleSheet.create({
    bar: {
      alignItems: 'center',
      backgroundColor: white,
      flexDirection: 'row',
      minHeight: heights.large,
      paddingHorizontal: distances.small,
    },
    cover: { backgroundColor: white, inset: 0, position: 'absolute' },
    // No wider than it must be where a long state needs the room.
    item: { flexGrow: 1, minWidth: heights.small, paddingVertical: distances.xs },
    itemContent: { alignItems: 'center' },
    count: { position: 'absolute', top: distances.xxs },
    disabled: { opacity: 0.3 },
    shrinking: { flexShrink: 1 },
    coachingState: {
      alignItems: 'center',
      backgroundColor: neutral200,
      borderRadius: borderRadii.medium,
      flexDirection: 'row',
      minHeight: heights.small,
      paddingHorizontal: distances.xs,
    },
  }),
);
