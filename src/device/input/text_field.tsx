import type { Ref } from 'react';
import { useContext } from 'react';
import type { TextInputProps } from 'react-native';
import { StyleSheet, TextInput } from 'react-native';
import type { FieldLabel } from './field_label.ts';
import { FieldLabelContext } from './field_label.ts';

interface TextFieldProps extends TextInputProps {
  readonly ref?: Ref<TextInput> | undefined;
  /** Whether the field is disabled: the keyboard doesn't lead to it either. */
  readonly isOutOfReach?: boolean | undefined;
  /** What is in it was refused. */
  readonly isRefused?: boolean | undefined;
}

/** The phone's text field, with what the toolkit leaves out of it in a browser. */
export function TextField(props: TextFieldProps) {
  const {
    blurOnSubmit,
    isOutOfReach,
    isRefused,
    keyboardAppearance = 'light',
    keyboardType,
    multiline,
    style,
    ...others
  } = props;
  const label = useContext(FieldLabelContext);
  return (
    <TextInput
      {...others}
      {...spokenState(label, isRefused)}
      // A browser's "numeric" keyboard has no decimal point.
      keyboardType={keyboardType === 'numeric' ? 'decimal-pad' : keyboardType}
      multiline={multiline}
      style={[styles.field, multiline && styles.lines, styles[keyboardAppearance], style]}
      submitBehavior={(blurOnSubmit ?? !multiline) ? 'blurAndSubmit' : multiline ? 'newline' : 'submit'}
      tabIndex={isOutOfReach ? -1 : undefined}
    />
  );
}

function spokenState(label: FieldLabel | undefined, isRefused = label?.isRefused): object {
  return {
    'aria-invalid': isRefused || undefined,
    'aria-labelledby': label?.id,
    'aria-required': label?.isRequired || undefined,
  };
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
