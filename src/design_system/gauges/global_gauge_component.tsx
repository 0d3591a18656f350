/*
 * Puts texts and an optional short bar inside a ring, with captions below it. The size drives the
 * stroke, the inner padding and the font sizes, and one color name is looked up per theme for the
 * arc, the unfilled part and the tinted texts. The ring stays in the layout flow while the inner
 * view lies over it, so the footer starts under the ring. Percentages become shares of 1 before
 * the indicators get them.
 */
import type { StyleProp, TextStyle } from 'react-native';
import { StyleSheet, Text } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { ComponentTag } from '#design_system/component_registry.ts';
import { themedBackgroundColors, tintColors, tintStyles } from '#design_system/gauges/gauge_colors_constants.ts';
import type { GlobalGaugeProps } from '#design_system/gauges/gauges_types.ts';
import { ProgressBar, ProgressRing } from '#design_system/gauges/progress_indicators.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { fontWeights } from '#design_system/tokens/type_constants.ts';
import { clippedTextStyle } from '#device/screen/clipped_text.ts';

/** An arc on a pale ring, with texts inside and under it. */
function GlobalGauge(props: GlobalGaugeProps & ThemedProps) {
  const { size = 0, color, fillPercent = 0, progressBarFillPercent, testID, theme } = props;
  // The floor holds for rings under 40: 34 / 16 would be 2.125 and becomes 2.5, while 150 gives
  // 9.375.
  const strokeWidth = Math.max(2.5, size / 16);
  const themed = styles[theme];
  // Undefined without a color; a style list skips that, so the text stays black.
  const tint = color && tintStyles[theme][color];
  // Shared by ring and bar. Undefined entries let the defaults of the indicators apply: blue on
  // gray for the ring, blue without a background for the bar.
  const ringColors = {
    color: color && tintColors[theme][color],
    unfilledColor: color && themedBackgroundColors[theme][color],
  };
  // The inner view is as large as the ring; a padding of two strokes per side, 12.5 at size 100,
  // keeps texts off the arc. A bar percentage of 0 leaves the bar out, as undefined does. Tints
  // stand last in their lists to win over the sheet's black.
  return (
    <GlobalViewComponent style={[themed.outer, { width: size }]}>
      <ProgressRing diameter={size} strokeWidth={strokeWidth} progress={fillPercent / 100} {...ringColors} />
      <GlobalViewComponent style={[themed.inner, { width: size, height: size, paddingHorizontal: 2 * strokeWidth }]}>
        <OneLine
          style={[themed.value, { fontSize: valueFontSize(size, props.progressLabel) }]}
          testID={testID}
          text={props.progressLabel}
        />
        {props.progressSublabel && (
          <OneLine
            style={[themed.text, { fontSize: Math.max(10, size / 12) }, props.colorProgressSublabel && tint]}
            testID={testID && `${testID}-sublabel`}
            text={props.progressSublabel}
          />
        )}
        {Boolean(progressBarFillPercent) && (
          <GlobalViewComponent style={themed.bar}>
            <ProgressBar width={0.45 * size} progress={(progressBarFillPercent ?? 0) / 100} {...ringColors} />
          </GlobalViewComponent>
        )}
      </GlobalViewComponent>
      {(props.label || props.sublabel) && (
        <GlobalViewComponent style={themed.footer}>
          {props.label && <Label style={[themed.label, { fontSize: size / 6 }]} text={props.label} />}
          {props.sublabel && (
            <Label style={[themed.label, { fontSize: size / 8 }, props.colorSublabel && tint]} text={props.sublabel} />
          )}
        </GlobalViewComponent>
      )}
    </GlobalViewComponent>
  );
}

/** The ring has room for five characters; a driver has to read the last digit of "100:00" too. */
function valueFontSize(size: number, text = ''): number {
  // For an empty text 5 / 0 is Infinity, which is cut to 1. Shrinking comes after the floor of 12,
  // so size 34 with six characters gives 12 * 5 / 6 = 10.
  return Math.max(12, size / 4) * Math.min(1, 5 / text.length);
}

interface GaugeTextProps {
  readonly text: string | undefined;
  readonly style: StyleProp<TextStyle>;
  readonly testID?: string | undefined;
}

/**
 * Ignores the system's font scale, as the size already follows from the ring. What is still too
 * wide is cut off without an ellipsis.
 */
function OneLine({ text, style, testID }: GaugeTextProps) {
  return (
    <Text
      allowFontScaling={false}
      ellipsizeMode="clip"
      numberOfLines={1}
      style={[style, clippedTextStyle]}
      testID={testID}
    >
      {text}
    </Text>
  );
}

/**
 * Has no line limit, unlike the texts inside the ring, so a long caption wraps.
 */
function Label({ text, style }: GaugeTextProps) {
  return (
    <Text allowFontScaling={false} style={style}>
      {text}
    </Text>
  );
}

const styles = createThemedObject((colors) =>
  StyleSheet.create({
    outer: { flexDirection: 'column', alignItems: 'center', justifyContent: 'center', marginVertical: 2 },
    inner: {
      position: 'absolute',
      top: 0,
      flexDirection: 'column',
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: 'transparent',
    },
    value: { ...fontWeights.bold, color: colors.black },
    text: { ...fontWeights.normal, color: colors.black },
    bar: { paddingVertical: distances.xxs },
    // A caption may be a little wider than the ring before it takes a second line.
    footer: { flexDirection: 'column', marginVertical: distances.xs, marginHorizontal: -distances.xs },
    label: { ...fontWeights.normal, color: colors.black, paddingVertical: 2, textAlign: 'center' },
  }),
);

export const GlobalGaugeComponent = makeDumbComponent<GlobalGaugeProps>({
  name: 'GlobalGauge',
  figmaId: 'Gauge',
  tags: new Set([ComponentTag.coreDesignSystem]),
  component: withTheme(GlobalGauge),
  mocks: {
    size: [100, 150],
    fillPercent: [50, 0, 100],
    color: ['primary', 'danger', 'warning', 'success'],
    progressLabel: ['12:00', '100:00'],
    progressSublabel: [undefined, 'left'],
    colorProgressSublabel: [false, true],
    progressBarFillPercent: [undefined, 50],
    label: [undefined, 'Drive'],
    sublabel: [undefined, 'until 18:30'],
    colorSublabel: [false, true],
  },
});
