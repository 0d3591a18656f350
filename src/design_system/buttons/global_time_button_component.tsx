/*
 * Draws a button whose background track fills over a given time and calls `onExpiration` when the
 * animation completes. The press handler, label and icon follow the standard button, while
 * `useProgress` owns the animated value that drives the track's width. Content and track are two
 * layers: the label lies in front, and the track behind it is left out while the button is
 * disabled or loading. Rendering matters to the timing, because each render of an active button
 * starts the animation again from the point it has reached.
 */
import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, StyleSheet } from 'react-native';
import { ButtonLeftIcon, buttonLabelStyle, pressHandlerOf } from '#design_system/buttons/button_parts.tsx';
import type { GlobalTimeButtonProps } from '#design_system/buttons/buttons_types.ts';
import { globalButtonMocks } from '#design_system/buttons/global_button_component.tsx';
import type { LoggerProps } from '#design_system/buttons/with_logger.tsx';
import { withLogger } from '#design_system/buttons/with_logger.tsx';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { nameIdOfIcon } from '#design_system/icons/icon_names.tsx';
import { GlobalSpinnerComponent } from '#design_system/primitives/global_spinner_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderWidths, distances, hairlineWidth } from '#design_system/tokens/spacing_constants.ts';
import { stylesheetFragments } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import type { TranslateProps } from '#localization/with_translate.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

type Props = GlobalTimeButtonProps & ThemedProps & TranslateProps & LoggerProps;

/** A button that fills from left to right, and tells when it is full. */
function GlobalTimeButton(props: Props) {
  const { color = 'default', style = 'medium', fillColor, isDisabled, isLoading, IconLeft } = props;
  const fragment = stylesheetFragments[props.theme].button;
  const colorSet = fragment.colors[color];
  const { borderRadius, minHeight, fontSizeString, fontWeightString } = fragment.styles[style];
  const label = props.translateProp(props.label);
  // One flag governs the opacity, the `aria-disabled` mark, the track and the start of the
  // animation, so that these agree.
  const isInactive = Boolean(isDisabled || isLoading);
  const progress = useProgress(props, isInactive);
  // The contents stand in a row for every `style`, 'vertical' included, which here changes only
  // the sizes. The track has two parts: a left cap as wide as the corner radius, visible from the
  // start, and an animated part that takes the share `progress` of the remaining width, a quarter
  // at 0.25. Each part rounds only its outer corners, so they meet in a straight edge.
  return (
    <GlobalTouchableComponent
      accessibilityLabel={props.accessibilityLabel}
      aria-disabled={isInactive}
      autoUseGestureTouchable
      onPress={pressHandlerOf(props)}
      role="button"
      spokenId={props.spokenId ?? (label ? undefined : nameIdOfIcon(IconLeft))}
      spokenName={isLoading ? label : undefined}
      style={{
        backgroundColor: colorSet.background,
        borderColor: fillColor,
        borderRadius,
        borderWidth: hairlineWidth,
        minHeight,
        opacity: isInactive ? 0.5 : 1,
      }}
      testID={props.testID}
    >
      <GlobalViewComponent style={styles.layers}>
        <GlobalViewComponent style={[styles.content, { minHeight }]}>
          {IconLeft && !isLoading && (
            <ButtonLeftIcon color={colorSet.label} icon={IconLeft} label={label ? 'beside' : 'none'} />
          )}
          <GlobalTextComponent
            fontColor={colorSet.label}
            fontSize={fontSizeString}
            fontWeight={fontWeightString}
            styleOverrideDesignSystemWithDesignerApproval={buttonLabelStyle}
            testID="global-timeButton-text-component"
          >
            {isLoading ? '' : label}
          </GlobalTextComponent>
          {isLoading && <GlobalSpinnerComponent fill={colorSet.label} />}
        </GlobalViewComponent>
        {!isInactive && (
          <GlobalViewComponent style={styles.track}>
            <GlobalViewComponent
              style={{
                ...styles.filled,
                backgroundColor: fillColor,
                borderBottomLeftRadius: borderRadius,
                borderColor: fillColor,
                borderTopLeftRadius: borderRadius,
                width: borderRadius,
              }}
            />
            <Animated.View
              style={{
                ...styles.filled,
                backgroundColor: fillColor,
                borderBottomRightRadius: borderRadius,
                borderColor: fillColor,
                borderTopRightRadius: borderRadius,
                flex: progress,
                height: minHeight,
              }}
            />
          </GlobalViewComponent>
        )}
      </GlobalViewComponent>
    </GlobalTouchableComponent>
  );
}

/** Runs from 0 to 1. Each drawing of an active button begins the rest of the way anew, at the full duration. */
function useProgress({ timerDurationMs, onExpiration }: GlobalTimeButtonProps, isInactive: boolean): Animated.Value {
  // The initializer function creates the value once; it then survives all renders, so a new render
  // goes on from the reached point instead of jumping back to 0.
  const [progress] = useState(() => new Animated.Value(0));
  // The animation's callback reads this ref when it ends, so it calls the handler of the latest
  // render and not the one it was started with.
  const expire = useRef(onExpiration);
  // There is no dependency list on purpose of the restart: the effect runs after each render.
  // Starting a new timing on the same value ends the former one with `finished` false, so the
  // replaced run reports no expiration. With 10,000 ms, a render at 0.5 makes the second half
  // alone take 10,000 ms.
  useEffect(() => {
    expire.current = onExpiration;
    if (isInactive) return;
    // Linear easing keeps the filled width proportional to the elapsed time. The native driver
    // must stay off because it can't animate layout properties such as `flex`.
    Animated.timing(progress, {
      toValue: 1,
      duration: timerDurationMs,
      easing: Easing.linear,
      useNativeDriver: false,
    }).start(({ finished }) => finished && expire.current?.());
  });
  // This cleanup is kept apart from the effect above, since there it would run before every
  // restart. `progress` keeps its identity, so this one runs on unmount; the stopped animation
  // ends with `finished` false and a removed button calls nothing.
  useEffect(() => () => progress.stopAnimation(), [progress]);
  return progress;
}

/**
 * The absolute `content` adds no height of its own, and its `zIndex` keeps label and icon in front
 * of the filling track.
 */
const styles = StyleSheet.create({
  layers: { position: 'relative' },
  content: {
    position: 'absolute',
    width: '100%',
    zIndex: 5,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    // A label of several lines keeps clear of the button's ends.
    paddingHorizontal: distances.regular,
  },
  track: { flexDirection: 'row' },
  filled: { borderWidth: borderWidths.large },
});

/**
 * `color` is taken out of the shared mocks so that the list below can put 'primary' in front; the
 * other sample values are used unchanged.
 */
const { color, ...mocks } = globalButtonMocks;

export const GlobalTimeButtonComponent = makeDumbComponent<GlobalTimeButtonProps>({
  name: 'GlobalTimeButton',
  component: withTranslate(withLogger(withTheme(GlobalTimeButton))),
  mocks: {
    ...mocks,
    color: ['primary', ...color],
    fillColor: [colors.blue700, colors.green900],
    timerDurationMs: [10_000],
    onExpiration: [() => {}],
  },
});
