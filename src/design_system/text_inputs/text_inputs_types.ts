import type { ReactElement, Ref } from 'react';
import type { StyleProp, TextInput, TextInputProps, TextStyle, ViewStyle } from 'react-native';
import type { GlobalTextProps } from '#design_system/primitives/primitives_types.ts';
import type { GlobalDistanceTarget } from '#localization/distances.ts';
import type { TranslatableText } from '#localization/translate.ts';

export interface GlobalTextInputProps {
  readonly value?: string | undefined;
  /** Already translated. */
  readonly placeholder?: string | undefined;
  readonly onChangeText?: ((text: string) => void) | undefined;
  readonly onFocus?: (() => void) | undefined;
  readonly onBlur?: (() => void) | undefined;
  readonly onSubmitEditing?: (() => void) | undefined;
  readonly textInputRef?: Ref<TextInput> | undefined;
  readonly secureTextEntry?: boolean | undefined;
  readonly blurOnSubmit?: boolean | undefined;
  readonly returnKeyType?: TextInputProps['returnKeyType'];
  readonly enablesReturnKeyAutomatically?: boolean | undefined;
  readonly editable?: boolean | undefined;
  readonly autoCorrect?: boolean | undefined;
  readonly autoCapitalize?: TextInputProps['autoCapitalize'];
  readonly autoFocus?: boolean | undefined;
  readonly keyboardType?: TextInputProps['keyboardType'];
  readonly multiline?: boolean | undefined;
  readonly maxLength?: number | undefined;
  readonly allowFontScaling?: boolean | undefined;
  readonly selection?: { readonly start: number; readonly end: number } | undefined;
  /** Keeps the text out of reach and gray; the icons stay pressable. */
  readonly disabled?: boolean | undefined;
  readonly IconLeft?: ReactElement | null | undefined;
  readonly IconRight?: ReactElement | null | undefined;
  readonly iconLeftOnPress?: (() => void) | undefined;
  readonly iconRightOnPress?: (() => void) | undefined;
  readonly inputStyle?: StyleProp<TextStyle>;
  readonly containerStyle?: StyleProp<ViewStyle>;
  readonly testID?: string | undefined;
  readonly accessibilityLabel?: string | undefined;
  /** Read aloud for a field without a label beside it. Without a spoken name, its placeholder is. */
  readonly spokenName?: string | undefined;
  /** Whether the text in the field was refused. */
  readonly isRefused?: boolean | undefined;
}

export interface GlobalSearchBarProps extends Pick<GlobalTextInputProps, 'textInputRef' | 'onFocus' | 'testID'> {
  readonly searchQuery?: string | undefined;
  readonly onChangeSearch: (text: string) => void;
  readonly onClearSearch?: (() => void) | undefined;
  readonly placeholder?: TranslatableText | undefined;
  readonly hasBorders?: boolean | undefined;
  readonly backgroundColor?: string | undefined;
  readonly disableDebounce?: boolean | undefined;
  /** A flag, in spite of its name: waits 1000 ms instead of 200. */
  readonly useBackendSearchDebounceMs?: boolean | undefined;
}

export interface GlobalTextAreaProps extends Pick<GlobalTextInputProps, 'textInputRef'> {
  readonly value?: string | undefined;
  readonly onChange?: ((text: string) => void) | undefined;
  readonly placeholder?: string | undefined;
  readonly autoFocus?: boolean | undefined;
  readonly scrollEnabled?: boolean | undefined;
  readonly testID?: string | undefined;
}

interface DistanceUnitProps {
  /** "ca" shows kilometers, "gb" and "us" miles, any other kilometers. */
  readonly locale?: string | undefined;
  readonly unitOverride?: GlobalDistanceTarget | undefined;
}

export interface GlobalDistanceTextInputProps extends GlobalTextInputProps, DistanceUnitProps {
  readonly valueMeters?: number | null | undefined;
  /** Receives undefined when the field was emptied, or holds no distance that its caller can take. */
  readonly onChangeNum: (meters?: number) => void;
  /**
   * Whether the caller can take the distance. One that it can't take stays as it was typed, with an error beside the
   * field.
   */
  readonly isPossible?: ((meters: number) => boolean) | undefined;
}

export interface GlobalDistanceTextProps extends GlobalTextProps, DistanceUnitProps {
  readonly valueMeters: number;
}
