/*
 * Draws the standard push button: a touchable around an optional icon, a text and, while loading,
 * a spinner. Colours and sizes come from the theme's button fragment, while the press logic and
 * the icon's spacing are shared with the time button through the button parts. The wrappers at the
 * end of the module supply the theme, the translation function and `logEvent`, so the inner
 * function expects all three as props. The mock values are exported because the time button builds
 * its own from them.
 */
import { StyleSheet } from 'react-native';
import { ButtonLeftIcon, buttonLabelStyle, pressHandlerOf } from '#design_system/buttons/button_parts.tsx';
import type { GlobalButtonProps } from '#design_system/buttons/buttons_types.ts';
import type { LoggerProps } from '#design_system/buttons/with_logger.tsx';
import { withLogger } from '#design_system/buttons/with_logger.tsx';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { ComponentTag } from '#design_system/component_registry.ts';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { nameIdOfIcon } from '#design_system/icons/icon_names.tsx';
import { GlobalSpinnerComponent } from '#design_system/primitives/global_spinner_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { stylesheetFragments } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import type { TranslateProps } from '#localization/with_translate.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

function GlobalButton(props: GlobalButtonProps & ThemedProps & TranslateProps & LoggerProps) {
  // The defaults apply to undefined only. `color` and `style` are keys into the theme's fragment,
  // not style objects.
  const { color = 'default', style = 'medium', isDisabled, isLoading, IconLeft, testID } = props;
  const fragment = stylesheetFragments[props.theme].button;
  const colorSet = fragment.colors[color];
  const size = fragment.styles[style];
  // The translated text also decides the layout: an empty one marks an icon-only button, which
  // gets no icon margin and takes its spoken id from the icon.
  const label = props.translateProp(props.label);
  const isVertical = style === 'vertical';
  // `aria-disabled` only marks the state; the touchable still gets a handler, since a disabled
  // button may have `onPressWhileDisabled`. While loading, the visible text is emptied, so the
  // label is handed over as `spokenName` to keep the button's name. Disabled and loading share the
  // opacity of 0.5.
  return (
    <GlobalTouchableComponent
      accessibilityLabel={props.accessibilityLabel ?? testID}
      aria-checked={props['aria-checked']}
      aria-disabled={Boolean(isDisabled || isLoading)}
      autoUseGestureTouchable
      onPress={pressHandlerOf(props)}
      role={props.role ?? 'button'}
      spokenId={props.spokenId ?? (label ? undefined : nameIdOfIcon(IconLeft))}
      spokenName={isLoading ? label : undefined}
      style={{
        backgroundColor: colorSet.background,
        borderColor: colorSet.borderColor,
        borderRadius: size.borderRadius,
        borderWidth: fragment.borderWidth,
        minHeight: size.minHeight,
        opacity: isDisabled || isLoading ? 0.5 : 1,
        paddingHorizontal: fragment.paddingHorizontal,
        paddingVertical: distances.xxs,
      }}
      testID={testID}
    >
      <GlobalViewComponent style={isVertical ? styles.column : styles.row}>
        {IconLeft && !isLoading && (
          <ButtonLeftIcon
            color={colorSet.label}
            icon={IconLeft}
            label={label ? (isVertical ? 'below' : 'beside') : 'none'}
          />
        )}
        <GlobalTextComponent
          fontColor={colorSet.label}
          fontSize={size.fontSizeString}
          fontWeight={size.fontWeightString}
          styleOverrideDesignSystemWithDesignerApproval={buttonLabelStyle}
          testID="global-button-text-component"
          textAlign="center"
        >
          {isLoading ? '' : label}
        </GlobalTextComponent>
        {isLoading && <GlobalSpinnerComponent fill={colorSet.label} />}
      </GlobalViewComponent>
    </GlobalTouchableComponent>
  );
}

/**
 * Both layouts grow to fill the touchable and centre their contents; they differ in direction
 * alone. The direction has to agree with the icon's margin: 'below' in the column, 'beside' in the
 * row.
 */
const styles = StyleSheet.create({
  column: { flexGrow: 1, flexDirection: 'column', alignItems: 'center', justifyContent: 'center' },
  row: { flexGrow: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
});

const doc = `
### When to use this component
To start or finish an action. To go to another page use a row.

### When not to use this component
For a choice among several values, and for what can be done by pressing the information itself.

### Best practices
- The primary colour is for an action that is taken regularly.
- The danger colour is for destructive actions that are hard or impossible to undo.

### Content guidelines
- Begin with a strong verb; add a noun when the verb alone is unclear.
- Leave out articles.
- Write in sentence case.
`;

/**
 * One shared handler that does nothing, for mocks that need a press without an effect.
 */
const noop = () => {};

/**
 * Each key lists sample values for the prop of that name. The labels include an empty and a very
 * long one, to cover the icon-only layout and the line wrap. `as const` keeps the literal types,
 * without which 'primary' would widen to string and no longer fit `ButtonColor`.
 */
export const globalButtonMocks = {
  label: ['Save changes', 'A', '', 'A label that is so long that it has to go on in the next line of the button'],
  color: ['default', 'primary', 'danger', 'HOS-offDuty', 'HOS-onDuty', 'HOS-driving'],
  style: ['medium', 'small', 'large', 'vertical'],
  isDisabled: [false, true],
  isLoading: [false, true],
  onPress: [noop],
  onPressWhileDisabled: [undefined, noop],
  IconLeft: [undefined, <GlobalIconComponent key="icon" set="MaterialIcon" name="directions" />],
  testID: ['global-button'],
  logEventProps: [undefined, { eventType: 'press', params: {} }],
} as const;

/**
 * Props pass through translation first, then the logger, then the theme, and reach `GlobalButton`
 * with all additions. `withLogger` reads the current logger while it renders, so a logger set
 * later reaches this button with its next render.
 */
export const GlobalButtonComponent = makeDumbComponent<GlobalButtonProps>({
  name: 'GlobalButton',
  figmaId: 'Button',
  tags: new Set([ComponentTag.coreDesignSystem]),
  component: withTranslate(withLogger(withTheme(GlobalButton))),
  doc,
  mocks: globalButtonMocks,
});
