import type { HorizontalAlignment } from '#design_system/tokens/type_constants.ts';

export type BannerStyle = 'info' | 'warning' | 'error';

export interface GlobalBannerProps {
  readonly bannerStyle?: BannerStyle | undefined;
  readonly text: string;
  readonly title?: string | undefined;
  /** Without it a press shows the whole text in an alert. */
  readonly onPress?: (() => void) | undefined;
}

export interface GlobalTooltipProps {
  readonly copy: string;
  /** The tooltip never hides itself: its owner stops drawing it. */
  readonly onDismiss: () => void;
  readonly tooltipWidth?: number | undefined;
  readonly tooltipHeight?: number | undefined;
  readonly tooltipRight?: number | `${number}%` | undefined;
  readonly tooltipBottom?: number | undefined;
  readonly tooltipCaretRight?: HorizontalAlignment | undefined;
  readonly fontColor?: string | undefined;
  readonly textAlign?: HorizontalAlignment | undefined;
  /** Whether a press anywhere on the screen dismisses it. */
  readonly visible?: boolean | undefined;
  readonly testID?: string | undefined;
}

export interface GlobalIndeterminateProgressBarProps {
  /** One sweep, in milliseconds, as are the delays. */
  readonly duration: number;
  readonly loopDelay: number;
  readonly initialDelay: number;
}

export interface GlobalFloatingContentNotificationButtonProps {
  readonly onPress?: (() => void) | undefined;
  readonly materialIcon: string;
  readonly label: string;
}

export interface GlobalDataMarkdownProps {
  readonly children: string;
}
