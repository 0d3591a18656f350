/*
 * Turns a text's props into one native text element. `contentOf` settles what is shown and
 * `styleOf` how it looks, and `GlobalText` joins both with the press handling. The style tables
 * are built once while the module loads, and a render only picks entries from them. The exported
 * component wraps this in `withTheme` and `withTranslate`, which supply the theme and the
 * `translate` function.
 */
import { memo } from 'react';
import type { TextStyle } from 'react-native';
import { StyleSheet, Text } from 'react-native';
import { isQa } from '#core/build/build_info.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import type { MockTable } from '#design_system/component_registry.ts';
import type { GlobalTextProps } from '#design_system/primitives/primitives_types.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { stylesheetFragments } from '#design_system/tokens/style_fragments_constants.ts';
import {
  ellipsizeModes,
  fontSizes,
  fontWeights,
  horizontalAlignments,
  letterSpacings,
  lineHeights,
} from '#design_system/tokens/type_constants.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import '#device/screen/system_fonts.ts';
import { pressableText } from '#device/input/pressable_text.ts';
import { clippedTextStyle } from '#device/screen/clipped_text.ts';
import { LineCutInMiddle } from '#device/screen/line_cut_in_middle.tsx';
import type { TranslateProps } from '#localization/with_translate.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

/** The one way in which texts reach the screen: by translation key, or as they are. */
export function GlobalText(props: GlobalTextProps & ThemedProps & TranslateProps) {
  const content = contentOf(props);
  // The special drawing applies only to a single line of plain text: nested elements can't be cut
  // as a string, and with more lines `ellipsizeMode` is left to the native text.
  const isCutInMiddle = props.ellipsizeMode === 'middle' && props.numberOfLines === 1 && typeof content === 'string';
  // The press props are spread before `style` and `testID`, so those two always come from here.
  // The accessibility label is passed on in QA builds only; in others it is dropped even if the
  // caller gives one.
  return (
    <Text
      accessibilityLabel={isQa ? props.accessibilityLabel : undefined}
      allowFontScaling={props.allowFontScaling}
      ellipsizeMode={props.ellipsizeMode}
      numberOfLines={props.numberOfLines}
      {...pressableText(props.onPress)}
      style={styleOf(props)}
      testID={props.testID}
    >
      {isCutInMiddle ? <LineCutInMiddle text={content} /> : content}
    </Text>
  );
}

/**
 * The first source that is neither null nor undefined wins: children, then the untranslated text,
 * then the key. With `children: ''` and an id the text stays empty, because `??` lets an empty
 * string through. Without any source, or with an empty id, nothing is shown.
 */
function contentOf(props: GlobalTextProps & TranslateProps) {
  const { children, dangerouslyInjectUntranslatedText, id, variables, fallback, translate } = props;
  return children ?? dangerouslyInjectUntranslatedText ?? (id ? translate(id, variables, fallback) : undefined);
}

/** Later entries win: a token prop beats the designers' override, and that the theme's color. */
function styleOf(props: GlobalTextProps & ThemedProps) {
  // The weight has a default here, so unless the text is monospace a weight style is always in the
  // list and the override can still replace it.
  const { fontSize, fontColor, letterSpacing, lineHeight, monospace, fontWeight = 'normal' } = props;
  // Weight, alignment, clipping and `isUppercase` stand before the override and lose to it; size,
  // color, spacing, line height, `monospace`, `italic` and `uppercase` stand after and win. So an
  // override with `textTransform: 'none'` undoes `isUppercase` but not `uppercase`. Props that
  // aren't set leave undefined or false in the list, which React Native skips. Monospace leaves
  // the weight out altogether.
  return [
    !monospace && fontWeights[fontWeight],
    props.textAlign && textStyles.textAlign[props.textAlign],
    props.ellipsizeMode === 'clip' && clippedTextStyle,
    props.isUppercase && styles.uppercase,
    themedStyles[props.theme].text,
    props.styleOverrideDesignSystemWithDesignerApproval,
    fontSize && textStyles.fontSize[fontSize],
    fontColor !== undefined && { color: fontColor },
    letterSpacing && textStyles.letterSpacing[letterSpacing],
    lineHeight && textStyles.lineHeight[lineHeight],
    monospace && styles.monospace,
    props.italic && styles.italic,
    props.uppercase && styles.uppercase,
  ];
}

/** A class for each key of a token table, since the toolkit is quickest with styles that it has seen before. */
function stylesByToken<K extends string, Field extends keyof TextStyle>(
  field: Field,
  tokens: Readonly<Record<K, NonNullable<TextStyle[Field]>>>,
): Readonly<Record<K, TextStyle>> {
  // Each value is wrapped in an object with the one field: for 'fontSize', `{ xl: 21 }` becomes `{
  // xl: { fontSize: 21 } }`.
  const styles = Object.entries(tokens).map(([token, value]) => [token, { [field]: value }]);
  return StyleSheet.create(Object.fromEntries(styles));
}

/**
 * These tables hold bare values and need wrapping. `fontWeights` is missing here because its
 * entries go into the style list as they are.
 */
const textStyles = {
  textAlign: stylesByToken('textAlign', horizontalAlignments),
  fontSize: stylesByToken('fontSize', fontSizes),
  letterSpacing: stylesByToken('letterSpacing', letterSpacings),
  lineHeight: stylesByToken('lineHeight', lineHeights),
};

/**
 * The font family is chosen once, when the module loads, so a system that is replaced later
 * doesn't change it.
 */
const styles = StyleSheet.create({
  uppercase: { textTransform: 'uppercase' },
  italic: { fontStyle: 'italic' },
  monospace: { fontFamily: deviceIdentity.current.operatingSystem === 'ios' ? 'Courier' : 'monospace' },
});

/**
 * The color comes from the style fragments by the theme's name, so the two color arguments go
 * unused.
 */
const themedStyles = createThemedObject((_colors, _dayColors, theme) =>
  StyleSheet.create({ text: { color: stylesheetFragments[theme].text.fontColorDefault } }),
);

/**
 * `as const` keeps the literal values in the type, while `satisfies` still checks them against the
 * props.
 */
export const globalTextComponentMocks = {
  children: [undefined, 'Some text'],
  dangerouslyInjectUntranslatedText: [undefined, 'Untranslated text'],
  id: ['feedback-checkbox-text'],
  variables: [{ phoneNumber: '555-0100' }],
  fontSize: [undefined, 'regular'],
  fontWeight: [undefined, 'bold'],
  fontColor: [undefined, 'grey'],
  textAlign: [undefined, 'center'],
  letterSpacing: [undefined, 'xl'],
  lineHeight: [undefined, 'xl'],
  monospace: [false, true],
  uppercase: [false, true],
  italic: [false, true],
  ellipsizeMode: [undefined, 'tail'],
  numberOfLines: [undefined, 1],
  onPress: [undefined, () => {}],
} as const satisfies MockTable<GlobalTextProps>;

/**
 * `memo` is outermost and compares the caller's props, before theme and translation are added. The
 * storybook mocks go through every key of the token tables, where the plain mocks take one sample
 * of each.
 */
export const GlobalTextComponent = makeDumbComponent<GlobalTextProps>({
  name: 'GlobalText',
  component: memo(withTranslate(withTheme(GlobalText))),
  mocks: globalTextComponentMocks,
  storybookMocks: {
    children: [
      undefined,
      'Some text',
      'Two lines\nof text',
      'A text that is so long that it has to go on in the next line',
      '',
    ],
    dangerouslyInjectUntranslatedText: [undefined, 'Untranslated text'],
    id: ['feedback-checkbox-text'],
    variables: [{ phoneNumber: '555-0100' }],
    fontSize: [undefined, ...keysOf(fontSizes)],
    fontWeight: [undefined, ...keysOf(fontWeights)],
    fontColor: [undefined, 'grey'],
    textAlign: [undefined, ...keysOf(horizontalAlignments)],
    letterSpacing: [undefined, ...keysOf(letterSpacings)],
    lineHeight: [undefined, ...keysOf(lineHeights)],
    ellipsizeMode: [undefined, ...keysOf(ellipsizeModes)],
    numberOfLines: [undefined, 1, 2],
    monospace: [false, true],
    uppercase: [false, true],
    italic: [false, true],
  },
});

/**
 * Has to be a function declaration: the mocks above call it while the module loads, when a
 * constant down here would not be set yet. The cast holds as long as a table has no keys beyond
 * its type.
 */
function keysOf<K extends string>(tokens: Readonly<Record<K, unknown>>): K[] {
  return Object.keys(tokens) as K[];
}
