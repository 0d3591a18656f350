/*
 * Draws a notice as an icon and a single line of text that is cut off at its end. The banner style
 * picks the icon, its colour and, for a warning, the background. A press opens a dialog with the
 * full text, unless the caller brings its own `onPress`. Colours and styles are prepared per theme
 * and looked up by the `theme` that `withTheme` hands in.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import type { BannerStyle, GlobalBannerProps } from '#design_system/notices/notices_types.ts';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import type { ThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { createThemedObject, readableColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { alertDialogs } from '#device/screen/alert_dialog.ts';

/**
 * The record type makes the compiler ask for a colour whenever a banner style is added. The
 * warning icon is black because it lies on the amber of the warning banner.
 */
export const iconColors: ThemedObject<Readonly<Record<BannerStyle, string>>> = createThemedObject(
  (colors, _dayColors, theme) => ({
    info: colors.gray800,
    warning: colors.black,
    error: readableColors[theme].red,
  }),
);

/** One line of a notice; a press shows the whole of it. */
function GlobalBanner({ bannerStyle = 'info', text, title, onPress, theme }: GlobalBannerProps & ThemedProps) {
  // `||` rather than `??`, so an empty title gets the general heading too.
  const showWhole = () => alertDialogs.current.show({ title: title || 'Important system message', message: text });
  // A caller's `onPress` replaces the dialog, so that caller has to offer another way to read a
  // text that is cut. The style's name is also passed as the icon's name, so a new style needs an
  // icon called the same.
  return (
    <GlobalTouchableComponent
      onPress={onPress ?? showWhole}
      style={[styles[theme].banner, bannerStyle === 'warning' && styles[theme].warning]}
      testID="global-banner"
    >
      <GlobalIconComponent
        set="MaterialIcon"
        name={bannerStyle}
        color={iconColors[theme][bannerStyle]}
        size={iconSizes.small}
      />
      <GlobalViewComponent style={styles[theme].text}>
        <GlobalTextComponent ellipsizeMode="tail" numberOfLines={1}>
          {title && <GlobalTextComponent fontWeight="bold">{`${title}: `}</GlobalTextComponent>}
          {text}
        </GlobalTextComponent>
      </GlobalViewComponent>
    </GlobalTouchableComponent>
  );
}

/**
 * `flexShrink` lets the text give way beside the icon; without it a long line could run past the
 * banner's edge instead of ending in an ellipsis.
 */
const styles = createThemedObject((colors) =>
  StyleSheet.create({
    banner: {
      alignItems: 'center',
      borderRadius: borderRadii.small,
      flexDirection: 'row',
      marginVertical: distances.xxs,
      maxHeight: distances.xxl,
    },
    warning: { backgroundColor: colors.amber, paddingHorizontal: distances.xs, paddingVertical: distances.xxs },
    text: { flexShrink: 1, marginHorizontal: distances.xs },
  }),
);

/**
 * The samples pair a short and a long text with and without a title, and with and without an
 * `onPress`.
 */
export const GlobalBannerComponent = makeDumbComponent<GlobalBannerProps>({
  name: 'GlobalBanner',
  component: withTheme(GlobalBanner),
  mocks: {
    bannerStyle: ['info', 'warning', 'error'],
    text: [
      'Some maps load slowly today.',
      'Some maps load slowly today, and pictures of events may come later than usual. We are working on it.',
    ],
    title: [undefined, 'Maps'],
    onPress: [undefined, () => {}],
  },
});
