import type { Ref } from 'react';
import type { TextInputProps } from 'react-native';
import { StyleSheet, TextInput } from 'react-native';

interface TextFieldProps extends TextInputProps {
  readonly ref?: Ref<TextInput> | undefined;
  /** No key leads to it either. */
  readonly isOutOfReach?: boolean | undefined;
}

/** The phone's text field, with what the toolkit leaves out of it in a browser. */
export function TextField(props: TextFieldProps) {
  const { blurOnSubmit, isOutOfReach, keyboardAppearance = 'light', keyboardType, multiline, style, ...others } = props;
  return (
    <TextInput
      {...others}
      // A browser's "numeric" keyboard has no decimal point.
      keyboardType={keyboardType === 'numeric' ? 'decimal-pad' : keyboardType}
      multiline={multiline}
      style={[styles.field, multiline && styles.lines, styles[keyboardAppearance], style]}
      submitBehavior={(blurOnSubmit ?? !multiline) ? 'blurAndSubmit' : multiline ? 'newline' : 'submit'}
      tabIndex={isOutOfReach ? -1 : undefined}
    />
  );
}

// A phone marks the field in use by its caret alone.
const field: object = { outlineStyle: 'none' };
// Several lines grow with their text, between the heights that the caller's style allows.
const lines: object = { fieldSizing: 'content' };
// A browser's scroll bars and filled-in suggestions follow it, as a phone's keyboard does.
const light: object = { colorScheme: 'light' };
const dark: object = { colorScheme: 'dark' };

const styles = StyleSheet.create({
  field,
  lines,
  default: {},
  light,
  dark,
});
