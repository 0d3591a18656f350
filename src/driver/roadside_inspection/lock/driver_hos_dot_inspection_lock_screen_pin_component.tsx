/*
 * Supplies the PIN entry shared by the page that sets the PIN and the page that asks for it. The
 * caller holds the digits through usePinEntry and passes them down with the setter. The component
 * sends each change of an invisible text field to that setter and draws its boxes from the value
 * that comes back. A press on a box only focuses the field; it doesn't select that digit.
 */
import type { RefObject } from 'react';
import { useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, borderWidths, distances } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { TextField } from '#device/input/text_field.tsx';
import { LOCK_SCREEN_PIN_LENGTH } from '#driver/roadside_inspection/lock/lock_screen_state.ts';

interface PinProps {
  readonly pin: string;
  /**
   * Sets the number of boxes only. What can be typed is limited by LOCK_SCREEN_PIN_LENGTH in
   * usePinEntry, so the two have to agree.
   */
  readonly pinLength: number;
  /**
   * Gets the whole new text of the field, not the key that was pressed.
   */
  readonly onChange: (text: string) => void;
  /** For a page that gives the field the focus back. */
  readonly inputRef?: RefObject<TextInput | null> | undefined;
}

/** What has been typed, and its setter, which ignores anything but up to four digits. */
export function usePinEntry(): readonly [string, (text: string) => void] {
  const [pin, setPin] = useState('');
  const change = (text: string) => {
    // The new text is taken whole or not at all, never cut short. After '12', a change to '12a'
    // leaves '12', and after '1234' a fifth digit changes nothing. The star lets the empty text
    // through, which deleting the last digit and changePin('') both rely on.
    if (/^\d*$/.test(text) && text.length <= LOCK_SCREEN_PIN_LENGTH) setPin(text);
  };
  return [pin, change];
}

/** A box for each digit, which never shows it. The keys go to a field that nobody sees. */
function DriverHosDotInspectionLockScreenPin({ pin, pinLength, onChange, inputRef, theme }: PinProps & ThemedProps) {
  // Made even when the caller brings its own ref, because hooks must run in the same order on
  // every render.
  const ownRef = useRef<TextInput>(null);
  const input = inputRef ?? ownRef;
  const themed = styles[theme];
  // These indexes, from 0 to pinLength - 1, are compared with pin.length below. With '12' and four
  // boxes, boxes 0 and 1 show a dot, box 2 is marked as the next and box 3 stays plain. Once four
  // digits are in, no box is marked, since no position equals 4.
  const positions = Array.from({ length: pinLength }, (_, position) => position);
  return (
    <GlobalViewComponent style={themed.entry}>
      <TextField
        ref={input}
        aria-label="PIN"
        autoCapitalize="none"
        autoComplete="off"
        autoCorrect={false}
        autoFocus
        importantForAutofill="no"
        keyboardType="number-pad"
        onChangeText={onChange}
        placeholder=""
        returnKeyType="done"
        style={themed.input}
        testID="roadside-pin-input"
        value={pin}
      />
      <GlobalViewComponent style={themed.boxes}>
        {positions.map((position) => (
          <GlobalViewComponent key={position} style={themed.place}>
            <GlobalTouchableComponent
              onPress={() => input.current?.focus()}
              role="none"
              style={[themed.box, position === pin.length && themed.next]}
              testID={`roadside-pin-box-${position}`}
            >
              {position < pin.length && <GlobalTextComponent fontSize="large">⬤</GlobalTextComponent>}
            </GlobalTouchableComponent>
          </GlobalViewComponent>
        ))}
      </GlobalViewComponent>
    </GlobalViewComponent>
  );
}

/**
 * The field takes no room and can't be seen, yet it stays rendered to receive the keys. `next`
 * follows `box` in the style array, so it overrides the background and border colour and keeps the
 * size and the radius.
 */
const styles = createThemedObject((colors) =>
  StyleSheet.create({
    entry: { alignSelf: 'center', width: '100%', maxWidth: 500 },
    input: { height: 0, margin: 0, padding: 0, opacity: 0 },
    boxes: { flexDirection: 'row', gap: distances.regular },
    place: { flex: 1 },
    box: {
      height: 80,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.neutral100,
      borderColor: colors.neutral200,
      borderRadius: borderRadii.medium,
      borderWidth: borderWidths.small,
    },
    next: { backgroundColor: colors.white, borderColor: colors.gray300, boxShadow: `0 0 8px ${colors.blue500}` },
  }),
);

export const DriverHosDotInspectionLockScreenPinComponent = makeDumbComponent<PinProps>({
  name: 'DriverHosDotInspectionLockScreenPin',
  component: withTheme(DriverHosDotInspectionLockScreenPin),
  mocks: { pin: ['', '1234'], pinLength: [LOCK_SCREEN_PIN_LENGTH], onChange: [() => {}] },
});
