/*
 * Lays out a text field between two optional icons and fills in the defaults for what its caller
 * leaves out. The theme picks a prepared set of styles; multiline and disabled then add theirs on
 * top, and the caller's own styles come last, so they win. The text is not stored here: it comes
 * in as value and goes out through onChangeText. The mocks are exported as well, because the
 * distance field builds its own from them.
 */
import type { ReactElement } from 'react';
import { cloneElement } from 'react';
import { StyleSheet } from 'react-native';
import { isQa } from '#core/build/build_info.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import type { MockTable } from '#design_system/component_registry.ts';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalColumnLayoutComponent } from '#design_system/layout/global_column_layout_component.tsx';
import { GlobalColumnsLayoutComponent } from '#design_system/layout/global_columns_layout_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { GlobalTextInputProps } from '#design_system/text_inputs/text_inputs_types.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { Theme } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, heights, hitSlops, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { stylesheetFragments } from '#design_system/tokens/style_fragments_constants.ts';
import { fontSizes, fontWeights } from '#design_system/tokens/type_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { TextField } from '#device/input/text_field.tsx';

/** The text field of every form. Its caller holds the text. */
function GlobalTextInput(props: GlobalTextInputProps & ThemedProps) {
  // A disabled field is shut off in three ways: the view around it takes no touches, isOutOfReach
  // is passed to the field, and the text turns gray. The icons stand outside that view, so they
  // can still be pressed. This is apart from editable, which is passed on as it is and changes
  // neither color nor touches here.
  const { theme, disabled, multiline = false, IconLeft, IconRight } = props;
  const themedStyles = styles[theme];
  // In a QA build a given accessibilityLabel goes to the field and spokenName is held back; in
  // other builds the accessibilityLabel is dropped and spokenName is used. The focus, blur and
  // submit handlers are wrapped so that callers get no event, and a missing one stays undefined
  // instead of becoming an empty function.
  return (
    <GlobalViewComponent
      style={[themedStyles.container, multiline && fieldStyles.growingContainer, props.containerStyle]}
    >
      <GlobalColumnsLayoutComponent spacing="none">
        {IconLeft && iconColumn(IconLeft, props.iconLeftOnPress)}
        <GlobalColumnLayoutComponent>
          <GlobalViewComponent pointerEvents={disabled ? 'none' : 'auto'}>
            <TextField
              accessibilityLabel={isQa ? props.accessibilityLabel : undefined}
              aria-label={isQa && props.accessibilityLabel ? undefined : props.spokenName}
              allowFontScaling={props.allowFontScaling ?? true}
              autoCapitalize={props.autoCapitalize ?? 'sentences'}
              autoCorrect={props.autoCorrect ?? true}
              autoFocus={props.autoFocus ?? false}
              blurOnSubmit={props.blurOnSubmit ?? true}
              editable={props.editable ?? true}
              enablesReturnKeyAutomatically={props.enablesReturnKeyAutomatically ?? false}
              isOutOfReach={disabled}
              isRefused={props.isRefused}
              keyboardAppearance={theme === Theme.night ? 'dark' : 'light'}
              keyboardType={props.keyboardType ?? 'default'}
              maxLength={props.maxLength}
              multiline={multiline}
              onBlur={props.onBlur && (() => props.onBlur?.())}
              onChangeText={props.onChangeText}
              onFocus={props.onFocus && (() => props.onFocus?.())}
              onSubmitEditing={props.onSubmitEditing && (() => props.onSubmitEditing?.())}
              placeholder={props.placeholder}
              placeholderTextColor={stylesheetFragments[theme].textInput.placeholderTextColor}
              ref={props.textInputRef}
              returnKeyType={props.returnKeyType ?? 'done'}
              secureTextEntry={props.secureTextEntry ?? false}
              selection={props.selection}
              style={[
                themedStyles.text,
                multiline && fieldStyles.lines,
                disabled && themedStyles.disabledText,
                props.inputStyle,
              ]}
              testID={props.testID}
              value={props.value}
            />
          </GlobalViewComponent>
        </GlobalColumnLayoutComponent>
        {IconRight && iconColumn(IconRight, props.iconRightOnPress)}
      </GlobalColumnsLayoutComponent>
    </GlobalViewComponent>
  );
}

/** Not a component: the columns layout hands its gaps to the column itself. */
function iconColumn(icon: ReactElement, onPress: (() => void) | undefined) {
  // Cloning overrides whatever size the icon came with: one made with size 64 is still drawn at
  // iconSizes.medium. The hit slop widens the area that takes a press without making the column
  // wider.
  return (
    <GlobalColumnLayoutComponent fixedWidth>
      <GlobalTouchableComponent hitSlop={iconHitSlop} onPress={onPress} style={iconStyle}>
        {cloneElement(icon as ReactElement<{ size?: number }>, { size: iconSizes.medium })}
      </GlobalTouchableComponent>
    </GlobalColumnLayoutComponent>
  );
}

/**
 * The one regular distance is applied to all four sides of the icon.
 */
const { regular } = hitSlops;
const iconHitSlop = { top: regular, bottom: regular, left: regular, right: regular };

// The column reads its width from this record.
const iconStyle = {
  alignItems: 'center',
  height: iconSizes.medium,
  justifyContent: 'center',
  marginVertical: (heights.medium - iconSizes.medium) / 2,
  width: iconSizes.medium,
} as const;

/**
 * Used for the style of the lines as well as for the heights computed from it, so the limit below
 * stays a whole number of lines when this changes.
 */
const lineHeight = 20;
/**
 * Sets the greatest height of a multiline field: 6 lines of 20 make 120, plus the margin above and
 * below. Longer text has to scroll inside the field.
 */
const shownLines = 6;
// The first of several lines stands where the only one does.
const lineMargin = (heights.medium - lineHeight) / 2;

/**
 * These come after the themed styles in the style lists, so height 'auto' undoes the fixed height
 * there. Both the container and the text need it, or one would stay low while the other grows. A
 * single line takes 20 + 2 * (heights.medium - 20) / 2, which is just heights.medium, so a
 * multiline field starts as high as a plain one.
 */
const fieldStyles = StyleSheet.create({
  growingContainer: { height: 'auto', minHeight: heights.medium },
  lines: {
    height: 'auto',
    lineHeight,
    maxHeight: shownLines * lineHeight + 2 * lineMargin,
    minHeight: heights.medium,
    paddingVertical: lineMargin,
  },
});

/**
 * Built per theme from the shared fragments, so the color arguments go unused and the theme alone
 * is needed to look them up.
 */
const styles = createThemedObject((_colors, _dayColors, theme) => {
  const { textInput, textInputDisabled } = stylesheetFragments[theme];
  return StyleSheet.create({
    container: {
      backgroundColor: textInput.backgroundColor,
      borderRadius: textInput.borderRadius,
      height: textInput.height,
      paddingHorizontal: textInput.padding,
    },
    text: {
      ...fontWeights.normal,
      alignSelf: 'stretch',
      color: textInput.fontColor,
      fontSize: fontSizes.regular,
      height: heights.medium,
      marginHorizontal: distances.xs,
      paddingHorizontal: 0,
    },
    disabledText: { color: textInputDisabled.fontColor },
  });
});

const noop = () => {};

/**
 * The satisfies clause checks the table against the props but keeps the literal types. The
 * distance field takes value, onChangeText and keyboardType out by name and spreads the rest into
 * its own mocks, so a key added or changed here shows up there too.
 */
export const globalTextInputComponentMocks = {
  placeholder: ['placeholder'],
  value: ['username', '', 'A text that is so long that the field shows only a part of it'],
  onChangeText: [noop],
  onFocus: [noop],
  onBlur: [noop],
  onSubmitEditing: [noop],
  textInputRef: [undefined],
  secureTextEntry: [false, true],
  blurOnSubmit: [true, false],
  returnKeyType: ['done', 'next', 'search'],
  enablesReturnKeyAutomatically: [false, true],
  editable: [true, false],
  autoCorrect: [true, false],
  autoCapitalize: ['sentences', 'none', 'characters'],
  autoFocus: [false],
  keyboardType: ['default', 'numeric'],
  multiline: [false, true],
  maxLength: [undefined, 10],
  allowFontScaling: [true, false],
  selection: [undefined],
  disabled: [false, true],
  IconLeft: [undefined, <GlobalIconComponent key="icon" set="MaterialIcon" name="search" />],
  IconRight: [undefined, <GlobalIconComponent key="icon" set="MaterialIcon" name="close" />],
  iconLeftOnPress: [noop],
  iconRightOnPress: [noop],
  inputStyle: [undefined],
  containerStyle: [undefined],
  testID: ['global-text-input'],
  accessibilityLabel: [undefined],
} as const satisfies MockTable<GlobalTextInputProps>;

export const GlobalTextInputComponent = makeDumbComponent<GlobalTextInputProps>({
  name: 'GlobalTextInput',
  component: withTheme(GlobalTextInput),
  mocks: globalTextInputComponentMocks,
  storybookMocks: {
    // Without a value the field keeps its own text, so that it can be tried.
    value: [undefined, 'username', 'A text that is so long that the field shows only a part of it'],
    placeholder: ['User name', undefined, 'A placeholder that is longer than the field it stands in'],
  },
});
