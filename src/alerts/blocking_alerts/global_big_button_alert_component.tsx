/*
 * Draws an alert with large buttons, an optional icon and an optional countdown, in a layout that
 * depends on the window and the number of buttons. Content passes first through a hook that lays
 * the fields from the latest tick over it, and the result is what gets drawn. Two clocks run side
 * by side: the hook's interval changes the texts, while the progress bar decides when the time is
 * up. A press and an expiry take the same way out, dismissing the alert before calling the
 * handler.
 */
import type { ReactNode } from 'react';
import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions } from 'react-native';
import { AlertCard } from '#alerts/blocking_alerts/alert_card.tsx';
import type { BigButtonAlertButton, BigButtonAlertContent } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import { GlobalExpiringProgressBarComponent } from '#alerts/blocking_alerts/global_expiring_progress_bar_component.tsx';
import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { SvgBoltWhite } from '#design_system/icons/svg_glyphs.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { deviceClock } from '#device/time/clock.ts';
import type { TranslateProps } from '#localization/with_translate.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

export interface BigButtonAlertProps {
  readonly dismiss: (blockingAlertId: string) => void;
  readonly blockingAlertId: string;
  readonly content: BigButtonAlertContent;
  /** Rows under the subtitle: other alerts draw themselves in this frame. */
  readonly children?: ReactNode;
}

/** On a phone that lies sideways, buttons under the texts would leave these no room: there they stand beside them. */
const SIDEWAYS_BELOW_HEIGHT = 480;
/**
 * Wider than usual, as texts and buttons share the width in two halves.
 */
const SIDEWAYS_MAX_WIDTH = 680;

function GlobalBigButtonAlert(props: BigButtonAlertProps & ThemedProps & TranslateProps) {
  const { dismiss, blockingAlertId, children, theme, translateProp } = props;
  // The hook gets the content from the props, not its own result, so fields from a tick can't
  // restart the interval.
  const content = useTickingContent(props.content);
  const { countdownMs, iconProps, subtitle, textAlign = 'left' } = content;
  const { width, height } = useWindowDimensions();
  // The window must be lower than it is wide and lower than 480. With two buttons, 800 by 360
  // counts as sideways; 1200 by 800 doesn't, being too high, nor does 360 by 640, being upright. A
  // single button stays beneath the texts in any case.
  const isSideways = height < Math.min(width, SIDEWAYS_BELOW_HEIGHT) && content.buttons.length > 1;
  // Sideways there is less height to spare, so the margin kept free is counted in the smaller
  // spacing unit.
  const maxHeight = Math.round(height) - (isSideways ? 2 * distances.regular : 4 * distances.xl);
  const colors = themedColors[theme];
  const subtitleText = subtitle && translateProp(subtitle);

  // The alert closes first, so that what the handler raises isn't hidden behind it.
  const closing = (handler: (() => void) | undefined) => () => {
    dismiss(blockingAlertId);
    handler?.();
  };

  // Large buttons shrink to medium when sideways, on a copy, so that the content itself stays
  // unchanged.
  const buttons = content.buttons.map((button, i) => (
    <AlertButton
      // biome-ignore lint/suspicious/noArrayIndexKey: buttons keep their places
      key={i}
      button={isSideways && button.style === 'large' ? { ...button, style: 'medium' } : button}
      testID={`globalBigButtonAlert_${i}_button`}
      closing={closing}
    />
  ));

  // The bar is keyed by the alert's id, so another alert in the same place starts its time afresh.
  // Its expiry handler comes from the props, so no tick can replace it.
  return (
    <AlertCard {...(isSideways && { maxWidth: SIDEWAYS_MAX_WIDTH })}>
      {countdownMs !== undefined && (
        <GlobalExpiringProgressBarComponent
          key={blockingAlertId}
          displayDurationMs={countdownMs}
          onExpiration={closing(props.content.onExpiration)}
        />
      )}
      <GlobalViewComponent style={[styles.body, isSideways && styles.halves, { maxHeight }]}>
        <ScrollView style={isSideways ? styles.half : styles.texts}>
          {iconProps && (
            <GlobalIconComponent
              set="MaterialIcon"
              name={iconProps.name}
              size={iconSizes[iconProps.size]}
              color={iconProps.color}
              style={styles.icon}
            />
          )}
          <GlobalTextComponent
            ellipsizeMode="tail"
            fontColor={colors.neutral900}
            fontSize="large"
            fontWeight="bold"
            numberOfLines={5}
            testID="globalBigButtonAlert_title_label"
            textAlign={textAlign}
          >
            {translateProp(content.title)}
          </GlobalTextComponent>
          {subtitleText && (
            <GlobalViewComponent style={styles.subtitle}>
              <GlobalTextComponent
                ellipsizeMode="tail"
                fontColor={colors.neutral600}
                fontSize="regular"
                numberOfLines={10}
                testID="globalBigButtonAlert_subtitle_label"
                textAlign={textAlign}
              >
                {subtitleText}
              </GlobalTextComponent>
            </GlobalViewComponent>
          )}
          {children}
        </ScrollView>
        {isSideways ? (
          <ScrollView contentContainerStyle={styles.buttonsBeside} style={styles.half}>
            {buttons}
          </ScrollView>
        ) : (
          buttons
        )}
      </GlobalViewComponent>
    </AlertCard>
  );
}

interface AlertButtonProps {
  readonly button: BigButtonAlertButton;
  readonly testID: string;
  readonly closing: (handler: (() => void) | undefined) => () => void;
}

/**
 * The button's own props are spread before onPress, so the closing version wins over the bare
 * handler. A press on a disabled button gets a handler only if the content has one: wrapping
 * undefined would give a function that still closes the alert. hasBolt is taken out first because
 * it only chooses the icon.
 */
export function AlertButton({ button: { hasBolt, ...button }, testID, closing }: AlertButtonProps) {
  return (
    <GlobalViewComponent style={styles.button}>
      <GlobalButtonComponent
        testID={testID}
        IconLeft={hasBolt ? <SvgBoltWhite width={26} height={26} /> : undefined}
        {...button}
        accessibilityLabel={testID}
        onPress={closing(button.onPress)}
        onPressWhileDisabled={button.onPressWhileDisabled && closing(button.onPressWhileDisabled)}
      />
    </GlobalViewComponent>
  );
}

/** The content, with the fields that the last tick of its countdown gave. */
function useTickingContent(content: BigButtonAlertContent): BigButtonAlertContent {
  // Each tick's fields are kept with the content object they were made for, so that they can't
  // show up on a different one.
  const [tick, setTick] = useState<{ readonly of: BigButtonAlertContent; readonly fields: object }>();
  // Lets the running interval read the newest content without depending on it. Otherwise each new
  // content object would restart the timer and the count with it.
  const latest = useRef(content);
  useEffect(() => {
    latest.current = content;
  });
  const { countdownMs, progressIntervalMs } = content;
  // A flag instead of the callback itself, since a callback created anew on each render would
  // restart the interval.
  const hasTicks = content.onProgressInterval !== undefined;

  useEffect(() => {
    // No timer without a countdown, without a callback, or with an interval that is missing or
    // zero.
    if (countdownMs === undefined || !progressIntervalMs || !hasTicks) return;
    let remainingMs = countdownMs;
    const timer = deviceClock.current.setInterval(() => {
      // The time left is counted in ticks, not read from a clock: 3000 ms with an interval of 1000
      // gives the callback 2000, then 1000.
      remainingMs -= progressIntervalMs;
      const of = latest.current;
      const fields = of.onProgressInterval?.(remainingMs);
      // A callback that returns nothing leaves the previous fields on the screen and causes no
      // render.
      if (fields) setTick({ of, fields });
    }, progressIntervalMs);
    // Reaching zero doesn't stop the interval. This cleanup does, when the alert goes away or its
    // timing changes.
    return () => deviceClock.current.clearInterval(timer);
  }, [countdownMs, progressIntervalMs, hasTicks]);

  // Matched by identity: a new content object shows its own fields until the next tick. Fields a
  // tick doesn't mention keep their values from the content, not from the tick before.
  return tick?.of === content ? { ...content, ...tick.fields } : content;
}

export const GlobalBigButtonAlertComponent = makeDumbComponent<BigButtonAlertProps>({
  name: 'GlobalBigButtonAlert',
  component: withTranslate(withTheme(GlobalBigButtonAlert)),
  mocks: {
    dismiss: [() => {}],
    blockingAlertId: ['blocking-alert-0'],
    content: [
      {
        title: 'Vehicle stopped',
        subtitle: 'Are you still driving?',
        iconProps: { name: 'info', size: 'xl', color: '#0D6EDE' },
        countdownMs: 60_000,
        buttons: [{ label: 'Keep driving', color: 'HOS-driving' }, { label: 'Change duty status' }],
      },
    ],
  },
});

/**
 * The scrolling texts shrink when the height runs out. In the sideways layout both halves get
 * equal width and scroll separately.
 */
const styles = StyleSheet.create({
  body: { flexShrink: 1, padding: distances.xl },
  texts: { flexGrow: 0, flexShrink: 1 },
  halves: { flexDirection: 'row', gap: distances.xl },
  half: { flex: 1 },
  // The first button has nothing above it to keep away from.
  buttonsBeside: { marginTop: -distances.regular },
  icon: { alignSelf: 'center', marginBottom: distances.regular },
  subtitle: { marginTop: distances.xs },
  button: { marginTop: distances.regular },
});
