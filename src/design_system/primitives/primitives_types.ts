import type { ReactNode, Ref } from 'react';
import type { StyleProp, TextStyle, View, ViewProps, ViewStyle } from 'react-native';
import type {
  EllipsizeMode,
  FontSize,
  FontWeight,
  HorizontalAlignment,
  LetterSpacing,
  LineHeight,
} from '#design_system/tokens/type_constants.ts';
import type { TranslationVariables } from '#localization/translate.ts';

export interface GlobalViewProps {
  readonly style?: StyleProp<ViewStyle>;
  readonly children?: ReactNode;
  readonly onLayout?: ViewProps['onLayout'];
  readonly pointerEvents?: ViewProps['pointerEvents'];
  /** Attached to the platform's view, so that a page can measure it or scroll to it. */
  readonly forwardRef?: Ref<View> | undefined;
  readonly testID?: string | undefined;
  readonly accessibilityLabel?: string | undefined;
  readonly nativeID?: string | undefined;
  readonly 'aria-checked'?: boolean | 'mixed' | undefined;
  readonly 'aria-disabled'?: boolean | undefined;
  readonly 'aria-label'?: string | undefined;
  readonly onStartShouldSetResponder?: ViewProps['onStartShouldSetResponder'];
}

export interface GlobalTextProps {
  /** Shown unchanged, before any other content; an empty text counts too. */
  readonly children?: ReactNode;
  readonly dangerouslyInjectUntranslatedText?: string | number | null | undefined;
  /** The translation key that is looked up when there is neither of the above. */
  readonly id?: string | undefined;
  readonly variables?: TranslationVariables | undefined;
  /** Shown for a key that doesn't exist. */
  readonly fallback?: string | undefined;
  readonly fontSize?: FontSize | undefined;
  readonly fontWeight?: FontWeight | undefined;
  readonly fontColor?: string | undefined;
  readonly textAlign?: HorizontalAlignment | undefined;
  readonly letterSpacing?: LetterSpacing | undefined;
  readonly lineHeight?: LineHeight | undefined;
  readonly monospace?: boolean | undefined;
  readonly uppercase?: boolean | undefined;
  readonly isUppercase?: boolean | undefined;
  readonly italic?: boolean | undefined;
  readonly ellipsizeMode?: EllipsizeMode | undefined;
  readonly numberOfLines?: number | undefined;
  readonly allowFontScaling?: boolean | undefined;
  readonly onPress?: (() => void) | undefined;
  readonly testID?: string | undefined;
  readonly accessibilityLabel?: string | undefined;
  /** Lies over the theme's text color and under the token props. */
  readonly styleOverrideDesignSystemWithDesignerApproval?: TextStyle | undefined;
}

export interface GlobalSpinnerProps {
  /** The side of the square box. */
  readonly size?: number | undefined;
  readonly fill?: string | undefined;
}
