/*
 * Draws a page's top bar: a button on each side, a title block between them if there is something
 * to put in it, and the look of the phone's status bar. The colour "primary" turns everything blue
 * with white writing, and it overrules the border and the status bar style that the page asks for.
 * The theme picks the remaining colours. Buttons are left to `NavbarButton`, which draws nothing
 * when it has no text, but their side containers stay so that the title keeps its place.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { ComponentTag } from '#design_system/component_registry.ts';
import { GlobalImageComponent } from '#design_system/images/global_image_component.tsx';
import { NavbarButton } from '#design_system/navigation_bars/navbar_button.tsx';
import type { GlobalNavbarProps } from '#design_system/navigation_bars/navigation_bars_types.ts';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, hairlineWidth } from '#design_system/tokens/spacing_constants.ts';
import { StatusBar } from '#device/screen/status_bar.tsx';

/**
 * What the page passes, plus the theme that `withTheme` adds.
 */
type Props = GlobalNavbarProps & ThemedProps;

/** The top bar of nearly every page. */
function GlobalNavbar(props: Props) {
  // `statusBarStyle` counts only outside the blue bar. With "primary" the style is fixed to
  // "light-content", since dark writing would be hard to read on blue.
  const { noborder, statusBarStyle, theme } = props;
  // In the frame's style list the later entries win, so the blue has to stay behind the theme's
  // white background. The border is added only if neither `noborder` nor "primary" is set.
  const isPrimary = props.color === 'primary';
  // A subtitle or an icon alone is enough for the title block. Empty strings count as absent, and
  // without a block the two sides share the bar, each up to its limit of half the width.
  const hasTitle = Boolean(props.title || props.subtitle || props.iconSrc);
  return (
    <GlobalViewComponent
      style={[frameStyles[theme].frame, !noborder && !isPrimary && frameStyles[theme].border, isPrimary && styles.blue]}
      testID="global-navbar"
    >
      {isPrimary ? (
        <StatusBar backgroundColor={colors.blue} barStyle="light-content" />
      ) : (
        <StatusBar barStyle={statusBarStyle} />
      )}
      {isPrimary && <GlobalViewComponent style={[styles.aboveBar, styles.blue]} />}
      <GlobalViewComponent style={styles.bar}>
        <GlobalViewComponent style={styles.left}>
          <NavbarButton
            isDisabled={props.leftButtonDisabled}
            isPrimary={isPrimary}
            onPress={props.leftButtonOnPress}
            side="left"
            text={props.leftButton}
            type={props.leftButtonType}
          />
        </GlobalViewComponent>
        {hasTitle && <Title {...props} />}
        <GlobalViewComponent style={styles.right}>
          <NavbarButton
            isDisabled={props.rightButtonDisabled}
            isPrimary={isPrimary}
            onPress={props.rightButtonOnPress}
            side="right"
            text={props.rightButton}
            type={props.rightButtonType}
          />
        </GlobalViewComponent>
      </GlobalViewComponent>
    </GlobalViewComponent>
  );
}

/**
 * Title and subtitle are cut to one line each and share `titleEllipsizeMode`. The icon stands
 * beside both lines, not beside the title alone.
 */
function Title({ title, subtitle, titleEllipsizeMode, iconSrc, color, theme }: Props) {
  const { black, gray500 } = themedColors[theme];
  // The blue is the same in every theme, so the writing on it uses the fixed white instead of a
  // theme colour, which may differ from theme to theme.
  const isPrimary = color === 'primary';
  return (
    <GlobalViewComponent style={styles.title}>
      <GlobalViewComponent style={styles.lines}>
        <GlobalTextComponent
          accessibilityLabel="globalNavbar_title_label"
          ellipsizeMode={titleEllipsizeMode}
          fontColor={isPrimary ? colors.white : black}
          fontSize="regular"
          fontWeight="bold"
          numberOfLines={1}
          styleOverrideDesignSystemWithDesignerApproval={styles.titleText}
        >
          {title}
        </GlobalTextComponent>
        {Boolean(subtitle) && (
          <GlobalTextComponent
            accessibilityLabel="globalNavbar_subtitle_label"
            ellipsizeMode={titleEllipsizeMode}
            fontColor={isPrimary ? colors.white : gray500}
            fontSize="small"
            numberOfLines={1}
          >
            {subtitle}
          </GlobalTextComponent>
        )}
      </GlobalViewComponent>
      {iconSrc && (
        <GlobalViewComponent style={styles.picture}>
          <GlobalImageComponent height={17} source={iconSrc} width={17} />
        </GlobalViewComponent>
      )}
    </GlobalViewComponent>
  );
}

/**
 * How far the blue strip reaches above the bar. It begins at -200 and is 201 high, so it ends at
 * 1, one unit inside the frame; this overlap leaves no gap between the two blue areas.
 */
const aboveBarHeight = 200;

// The bar is shared 4 : 7 : 4. A text that needs more gets what the others leave unused; then the title is cut first.
const side = {
  flexGrow: 1,
  flexBasis: 0,
  minWidth: 'auto',
  maxWidth: '50%',
  flexDirection: 'row',
  alignItems: 'center',
} as const;

/**
 * `left` and `right` must keep the same growth, basis and limits, or the title would no longer be
 * centred between them. They differ only in that `right` pushes its button to the outer edge. The
 * title may shrink, but not below 4/15 of the width, about 26.7 %, so long button texts cannot
 * squeeze it out entirely. `lines` can shrink too, which lets the text be cut while the icon
 * beside it keeps its size.
 */
const styles = StyleSheet.create({
  blue: { backgroundColor: colors.blue },
  // The page around the bar is white up to the phone's edge.
  aboveBar: { position: 'absolute', top: -aboveBarHeight, left: 0, right: 0, height: aboveBarHeight + 1 },
  bar: { flexDirection: 'row', alignItems: 'stretch', height: 56, paddingHorizontal: distances.regular },
  left: side,
  right: { ...side, justifyContent: 'flex-end' },
  title: {
    flexShrink: 1,
    minWidth: `${(100 * 4) / 15}%`,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: distances.xs,
  },
  lines: { flexShrink: 1, alignItems: 'center' },
  titleText: { letterSpacing: 0.2 },
  picture: { paddingLeft: distances.xxs, paddingTop: 2 },
});

/**
 * The border is a style of its own because the bar adds it only in some cases, while the frame's
 * background is always there and may be covered by the blue.
 */
const frameStyles = createThemedObject(({ white, gray200 }) =>
  StyleSheet.create({
    frame: { backgroundColor: white },
    border: { borderBottomColor: gray200, borderBottomWidth: hairlineWidth },
  }),
);

const noop = () => {};

/**
 * The samples combine short and overlong titles, both button types and both colours. "menu" is a
 * glyph name, so it shows as an icon only together with the type "icon", and as plain text
 * otherwise.
 */
export const GlobalNavbarComponent = makeDumbComponent<GlobalNavbarProps>({
  name: 'GlobalNavbar',
  figmaId: 'Navbar',
  tags: new Set([ComponentTag.coreDesignSystem]),
  component: withTheme(GlobalNavbar),
  mocks: {
    title: ['Title', 'A title that is longer than the bar has room for'],
    subtitle: [undefined, 'Subtitle'],
    titleEllipsizeMode: [undefined, 'clip'],
    leftButton: ['<', 'x', 'Cancel', 'menu', undefined],
    leftButtonType: ['string', 'icon'],
    leftButtonOnPress: [noop],
    leftButtonDisabled: [false, true],
    rightButton: ['Save', '...', '>', undefined],
    rightButtonType: ['string', 'icon'],
    rightButtonOnPress: [noop],
    rightButtonDisabled: [false, true],
    noborder: [false, true],
    color: [undefined, 'primary'],
    statusBarStyle: [undefined, 'dark-content', 'light-content'],
  },
});
