import type { FontSize } from '#design_system/tokens/type_constants.ts';

export type GaugeColor = 'primary' | 'warning' | 'danger' | 'success' | 'inactive';

export interface GlobalGaugeProps {
  /** The ring's diameter; every other measure follows from it. */
  readonly size?: number | undefined;
  /** The share of the ring that is filled, 0 to 100. */
  readonly fillPercent?: number | undefined;
  readonly color?: GaugeColor | undefined;
  readonly progressLabel?: string | undefined;
  readonly progressSublabel?: string | undefined;
  readonly colorProgressSublabel?: boolean | undefined;
  /** Shows a short bar under the texts, filled to this share of 100. */
  readonly progressBarFillPercent?: number | undefined;
  readonly label?: string | undefined;
  readonly sublabel?: string | undefined;
  readonly colorSublabel?: boolean | undefined;
  readonly testID?: string | undefined;
}

export interface GlobalAlertCountBadgeProps {
  readonly count?: number | undefined;
  readonly top?: number | undefined;
  readonly left?: number | undefined;
  readonly size?: number | undefined;
  readonly fontSize?: FontSize | undefined;
}
