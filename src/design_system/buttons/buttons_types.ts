import type { ReactElement } from 'react';
import type { IconSet } from '#design_system/icons/icons_types.ts';
import type { ButtonColor, ButtonSizeStyle } from '#design_system/tokens/style_fragments_constants.ts';
import type { SpokenProps } from '#design_system/touchable/touchable_types.ts';
import type { TranslatableText } from '#localization/translate.ts';

export interface GlobalButtonProps extends Pick<SpokenProps, 'role' | 'spokenId' | 'aria-checked'> {
  /** The empty text for a button that shows only its icon. */
  readonly label: TranslatableText;
  readonly color?: ButtonColor | undefined;
  readonly style?: ButtonSizeStyle | undefined;
  readonly isDisabled?: boolean | undefined;
  /** Shows a spinner in place of icon and label, and ignores presses. */
  readonly isLoading?: boolean | undefined;
  readonly onPress?: (() => void) | undefined;
  readonly onPressWhileDisabled?: (() => void) | undefined;
  /** A `GlobalIconComponent` or an `Svg...` glyph; the button sets its size and color. */
  readonly IconLeft?: ReactElement | null | undefined;
  readonly testID?: string | undefined;
  readonly accessibilityLabel?: string | undefined;
  /** An event that is reported after each press. */
  readonly logEventProps?:
    | { readonly eventType: string; readonly params: Readonly<Record<string, unknown>> }
    | undefined;
}

export interface GlobalButtonDrawerProps {
  readonly primary: GlobalButtonProps;
  readonly secondary?: GlobalButtonProps | undefined;
}

export interface GlobalFloatingActionButtonProps extends Pick<SpokenProps, 'spokenId'> {
  readonly materialIcon?: string | undefined;
  readonly iconSet?: IconSet | undefined;
  readonly size?: 'medium' | 'large' | undefined;
  readonly backgroundColor?: string | undefined;
  readonly labelColor?: string | undefined;
  readonly onPress?: (() => void) | undefined;
  readonly disabled?: boolean | undefined;
  readonly testID?: string | undefined;
}

export interface GlobalTimeButtonProps extends GlobalButtonProps {
  /** The color of the filling track and of the border. */
  readonly fillColor: string;
  readonly timerDurationMs: number;
  readonly onExpiration?: (() => void) | undefined;
}

export interface GlobalCornerIconProps {
  readonly icon?: string | undefined;
  readonly onPress?: (() => void) | undefined;
  readonly color?: 'dark' | 'light' | undefined;
  readonly onTheRight?: boolean | undefined;
  readonly testID?: string | undefined;
}
