/*
 * Lays out up to three parts side by side in one touchable: left content, a column with the header
 * and the lines under it, and right content. The props decide first between two layouts, with the
 * left content either centered on the whole row or level with the header; the small components
 * below then draw the texts and icons from the same props. Nothing is kept between renders. A memo
 * around the themed row skips renders whose props are equal, and it treats the list of subheaders
 * by its elements.
 */
import type { ReactNode } from 'react';
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { ComponentTag } from '#design_system/component_registry.ts';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import type { IconProps } from '#design_system/icons/icons_types.ts';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { equalityWithList } from '#design_system/primitives/props_equality.ts';
import type { GlobalRowProps } from '#design_system/rows/rows_types.ts';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, readableColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';

type Props = GlobalRowProps & ThemedProps;

/**
 * Leaves presses to the touchable, which gets `disabled` together with all of the handlers; the
 * row itself only adds the dimming. The highlight is on unless `useHighlight` is false.
 */
function GlobalRow(props: Props) {
  const { leftContent, rightIconProps, disabled, testID, theme } = props;
  // The label also ends the test ids of the parts. With the testID "truck" and no
  // `accessibilityLabel` the left part is "leftContent-truck"; an `accessibilityLabel` would take
  // the place of "truck" there too.
  const label = props.accessibilityLabel ?? testID;
  const rightContent = rightIconProps ? <RowIcon {...rightIconProps} /> : props.rightContent;
  // When this is true, the left content is mounted twice: visibly beside the header, and with
  // opacity 0 in front of the subheaders, so that these start at the same indent however wide the
  // content is. The second copy takes no presses. Left content therefore has to bear being mounted
  // twice, and a test id inside it is found twice.
  const isLeftBesideHeader = hasLeftBesideHeader(props);
  return (
    <GlobalTouchableComponent
      accessibilityLabel={label}
      aria-checked={props['aria-checked']}
      disabled={disabled}
      onDisabledPress={props.onDisabledPress}
      onLongPress={props.onLongPress}
      onPress={props.onPress}
      role={props.role}
      style={[rowStyles[theme].row, disabled && styles.disabled]}
      testID={testID}
      useHighlight={props.useHighlight ?? true}
    >
      {leftContent && !isLeftBesideHeader && (
        <GlobalViewComponent style={[styles.left, styles.centered]} testID={partId('leftContent', label)}>
          {leftContent}
        </GlobalViewComponent>
      )}
      <GlobalViewComponent
        style={[styles.texts, !leftContent && styles.textsAtEdge, Boolean(rightContent) && styles.textsBesideRight]}
      >
        {isLeftBesideHeader ? (
          <>
            <GlobalViewComponent style={styles.line} testID={partId('header', label)}>
              <GlobalViewComponent style={styles.left}>{leftContent}</GlobalViewComponent>
              <Header {...props} />
            </GlobalViewComponent>
            <GlobalViewComponent style={styles.line}>
              <GlobalViewComponent pointerEvents="none" style={[styles.left, styles.invisible]}>
                {leftContent}
              </GlobalViewComponent>
              <Subheaders {...props} />
            </GlobalViewComponent>
          </>
        ) : (
          <>
            <Header {...props} />
            <Subheaders {...props} />
          </>
        )}
      </GlobalViewComponent>
      {rightContent && (
        <GlobalViewComponent style={[styles.right, styles.centered]} testID={partId('rightContent', label)}>
          {rightContent}
        </GlobalViewComponent>
      )}
    </GlobalTouchableComponent>
  );
}

/** Without a second line the left content is beside the header anyway, in the middle of the row. */
function hasLeftBesideHeader({ topAlignedLeftContent, leftContent, subheaders, isRequired }: Props): boolean {
  // The left content moves up to the header only if there is something below the header to set it
  // off from: subheaders, or the "Required" line that `isRequired` can put in their place.
  return Boolean(topAlignedLeftContent && leftContent && (subheaders?.length || isRequired));
}

/**
 * Without a label there is no id at all, rather than one that ends in "undefined".
 */
function partId(part: string, label: string | undefined): string | undefined {
  return label && `${part}-${label}`;
}

/**
 * Turns the named size into the number that the icon component takes. The right icon and the one
 * behind the header both go through here.
 */
function RowIcon({ name, size, color }: IconProps) {
  return <GlobalIconComponent set="MaterialIcon" name={name} size={iconSizes[size]} color={color} />;
}

/**
 * The icon doesn't depend on the header text: with `endOfHeaderIconProps` and no header, it stands
 * alone in the line.
 */
function Header({ header, headerFontWeight = 'medium', endOfHeaderIconProps }: Props) {
  const text = header && (
    <GlobalTextComponent
      fontSize="regular"
      fontWeight={headerFontWeight}
      styleOverrideDesignSystemWithDesignerApproval={styles.text}
      testID="global-row-header"
    >
      {header}
    </GlobalTextComponent>
  );
  // A header without an icon gets no box around it, so its text is laid out directly by the column
  // or by the line it shares with the left content.
  if (!endOfHeaderIconProps) return text;
  return (
    <GlobalViewComponent style={styles.line}>
      {text}
      <GlobalViewComponent style={styles.endOfHeader}>
        <RowIcon {...endOfHeaderIconProps} />
      </GlobalViewComponent>
    </GlobalViewComponent>
  );
}

/**
 * The filter drops 0 along with null, false and empty texts, so a zero that should be seen has to
 * come as the text "0". The count for "Required" is taken after the filter: `['', null]` leaves no
 * lines and asks, while `['On duty']` is shown as it is, required or not.
 */
function Subheaders({ subheaders = EMPTY_ARRAY, isRequired, theme }: Props) {
  const lines: readonly ReactNode[] = subheaders.filter(Boolean);
  if (lines.length === 0 && isRequired) {
    return <GlobalTextComponent fontColor={readableColors[theme].red} fontSize="regular" id="reusable-verb-required" />;
  }
  // The numbers in keys and test ids count the lines that are left. `['', 'The only line', null]`
  // gives one line, "global-row-subheader-0". If an earlier line goes away, the later ones move up
  // and take over its key.
  return lines.map((line, i) => {
    const testID = `global-row-subheader-${i}`;
    // React Native can't draw bare text inside a view, so texts and numbers are wrapped in a text
    // component. Other nodes only get a box for the test id and bring their own looks.
    return typeof line === 'string' || typeof line === 'number' ? (
      <GlobalTextComponent
        key={testID}
        fontColor={readableColors[theme].gray800}
        fontSize="regular"
        styleOverrideDesignSystemWithDesignerApproval={styles.text}
        testID={testID}
      >
        {line}
      </GlobalTextComponent>
    ) : (
      <GlobalViewComponent key={testID} testID={testID}>
        {line}
      </GlobalViewComponent>
    );
  });
}

/**
 * The distance to the left edge is the same with and without left content: `left` carries the
 * margin in one case, `textsAtEdge` in the other. In the style arrays a later entry wins, which is
 * how `textsBesideRight` takes back the right margin of `texts`; it has to stay behind it.
 */
const styles = StyleSheet.create({
  disabled: { opacity: 0.4 },
  centered: { alignSelf: 'center', marginVertical: distances.regular },
  left: { marginLeft: distances.xl, marginRight: distances.regular },
  invisible: { opacity: 0 },
  right: { marginLeft: distances.regular, marginRight: distances.xl },
  texts: { flex: 1, marginVertical: distances.regular, marginRight: distances.xl },
  textsAtEdge: { marginLeft: distances.xl },
  // The right part brings a margin of its own.
  textsBesideRight: { marginRight: 0 },
  line: { flexDirection: 'row', alignItems: 'center' },
  // Beside something else a text goes on in the next line instead of leaving the row.
  text: { flexShrink: 1 },
  endOfHeader: { paddingLeft: distances.xs },
});

/**
 * Parts start at the top of the row, so the left and right content need `centered` to stand in the
 * middle beside several lines of text.
 */
const rowStyles = createThemedObject(({ white }) =>
  StyleSheet.create({
    row: { flexDirection: 'row', flexWrap: 'nowrap', alignItems: 'flex-start', backgroundColor: white },
  }),
);

const noop = () => {};
const icon = { name: 'info', size: 'medium', color: colors.blue } as const;

/**
 * The memo is outside of `withTheme` and so compares what the caller passed, not the theme.
 * Subheaders written in place don't cause a render while their elements are the same. A handler or
 * an element for `leftContent` that is created anew each time does.
 */
export const GlobalRowComponent = makeDumbComponent<GlobalRowProps>({
  name: 'GlobalRow',
  figmaId: 'Row',
  tags: new Set([ComponentTag.coreDesignSystem]),
  component: memo(withTheme(GlobalRow), equalityWithList('subheaders')),
  doc: 'This is our main component for presenting information.',
  mocks: {
    header: ['Header', 'A header that is so long that it has to go on in the next line', undefined],
    headerFontWeight: ['medium', 'normal', 'bold'],
    endOfHeaderIconProps: [undefined, icon],
    subheaders: [['First line', 'Second line'], undefined, ['', 'The only line', null]],
    leftContent: [undefined, <GlobalIconComponent key="truck" set="MaterialIcon" name="local-shipping" size={32} />],
    topAlignedLeftContent: [false, true],
    rightIconProps: [undefined, icon],
    rightContent: [
      undefined,
      <GlobalTextComponent key="right" fontSize="regular">
        10:45
      </GlobalTextComponent>,
    ],
    onPress: [noop, undefined],
    onLongPress: [undefined, noop],
    onDisabledPress: [undefined, noop],
    isRequired: [false, true],
    disabled: [false, true],
    testID: ['row'],
    useHighlight: [true, false],
  },
});
