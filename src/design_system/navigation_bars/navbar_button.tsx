/*
 * Draws one button of the top bar, as an icon or as a text, and keeps quick repeated presses from
 * reaching the page. The text decides what is shown: it is a glyph name for the type "icon", a
 * sign from a small table, or plain words. Each button remembers its own last press, so the left
 * and the right one do not block each other.
 */
import { useRef } from 'react';
import { StyleSheet } from 'react-native';
import { isTestEnv } from '#core/build/test_env.ts';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import type { IconSet } from '#design_system/icons/icons_types.ts';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { deviceClock } from '#device/time/clock.ts';

/**
 * `text` may be missing or empty, and then no button appears. `isPrimary` says that the button
 * stands on blue and has to be white.
 */
interface NavbarButtonProps {
  readonly side: 'left' | 'right';
  readonly text: string | undefined;
  readonly type: 'string' | 'icon' | undefined;
  readonly onPress: (() => void) | undefined;
  readonly isDisabled: boolean | undefined;
  readonly isPrimary: boolean;
}

/** Texts that stand for an icon. */
const iconsByText: Readonly<Record<string, { readonly set: IconSet; readonly name: string } | undefined>> = {
  x: { set: 'MaterialIcon', name: 'close' },
  '<': { set: 'MaterialIcon', name: 'arrow-back' },
  '>': { set: 'MaterialIcon', name: 'arrow-forward' },
  '...': { set: 'Entypo', name: 'dots-three-horizontal' },
};

export function NavbarButton({ side, text, type, onPress, isDisabled, isPrimary }: NavbarButtonProps) {
  // Has to stay above the early return: React needs the same hooks in each render, even if the
  // text comes or goes.
  const press = useCalmPress(onPress);
  if (!text) return null;
  // With the type "icon" the table is not asked. Otherwise "<" becomes "arrow-back", while
  // "Cancel" has no entry and is shown as text.
  const icon = type === 'icon' ? ({ set: 'MaterialIcon', name: text } as const) : iconsByText[text];
  // "Einstellungen" has to fit into the same quarter of a small phone as "Settings".
  const isLong = text.replaceAll(' ', '').length > 9;
  // Only for texts outside the blue bar; icons and white texts do not use it.
  const textColor = isDisabled ? colors.blue300 : colors.blue;
  return (
    <GlobalTouchableComponent
      accessibilityLabel={`globalNavbar_${side}_button`}
      disabled={isDisabled}
      hitSlop={touchArea}
      onPress={press}
      style={styles.button}
      testID={`nav-bar-${side}-button-content`}
    >
      {icon ? (
        <GlobalIconComponent {...icon} size={24} color={isPrimary ? colors.white : colors.blue} />
      ) : (
        <GlobalTextComponent
          ellipsizeMode="tail"
          fontColor={isPrimary ? colors.white : textColor}
          fontSize={isLong ? 'small' : 'regular'}
          numberOfLines={1}
          styleOverrideDesignSystemWithDesignerApproval={isLong ? undefined : styles.text}
          testID={`nav-bar-${side}-button-txt`}
        >
          {text}
        </GlobalTextComponent>
      )}
    </GlobalTouchableComponent>
  );
}

/**
 * The pause, in milliseconds, that has to lie between two presses for the second one to count.
 */
const REST_MS = 500;

/**
 * Lets a press through once the button has been left alone for a while: a page that is slow to come must not be opened
 * twice by an impatient finger.
 */
function useCalmPress(onPress: (() => void) | undefined): (() => void) | undefined {
  // A ref, because the handler is made anew in each render but has to see the last press, and
  // storing it should not cause a render. Negative infinity makes the first press count whatever
  // the clock says.
  const lastPressMs = useRef(Number.NEGATIVE_INFINITY);
  if (!onPress) return undefined;
  return () => {
    // A monotonic clock does not jump when the phone's time is set, which could otherwise block
    // presses or let them through.
    const nowMs = deviceClock.current.monotonicMs();
    const isCalm = nowMs - lastPressMs.current >= REST_MS;
    // Stored for ignored presses too, so each one starts the pause again. Of presses at 0, 400,
    // 800 and 1400 ms only the first and the last count.
    lastPressMs.current = nowMs;
    // Under test the pause is skipped, so tests can press twice in a row without moving the clock.
    if (isCalm || isTestEnv()) onPress();
  };
}

const touchArea = { left: 50, right: 50, top: 20, bottom: 20 };

const styles = StyleSheet.create({ button: { maxWidth: '100%' }, text: { letterSpacing: 0.2 } });
