import type { ReactNode, Ref } from 'react';
import type { View } from 'react-native';
import type { Distance } from '#design_system/tokens/spacing_constants.ts';

export const DesignerApprovedSectionHeaderBackgroundColor = { white: 'white', gray: 'gray' } as const;
export type DesignerApprovedSectionHeaderBackgroundColor =
  (typeof DesignerApprovedSectionHeaderBackgroundColor)[keyof typeof DesignerApprovedSectionHeaderBackgroundColor];

export interface GlobalSectionProps {
  readonly children?: ReactNode;
  readonly testID?: string | undefined;
  /** Attached to the content box, so that a page can measure it or scroll to it. */
  readonly forwardRef?: Ref<View> | undefined;
}

export interface GlobalSectionHeaderProps {
  readonly title?: string | undefined;
  readonly required?: boolean | undefined;
  /** Called by a press on "Select" or "Deselect". Without it, neither is shown. */
  readonly onPress?: (() => void) | undefined;
  readonly selected?: boolean | undefined;
  readonly backgroundColor?: DesignerApprovedSectionHeaderBackgroundColor | undefined;
}

export interface GlobalHorizontalDividerProps {
  /** The band between sections instead of a hairline. */
  readonly section?: boolean | undefined;
  readonly inset?: boolean | undefined;
}

export interface GlobalVerticalDividerProps {
  /** Space above and below the line. */
  readonly inset?: number | undefined;
}

export interface GlobalCardProps {
  readonly children?: ReactNode;
}

export interface GlobalColumnsLayoutProps {
  readonly spacing?: Distance | undefined;
  readonly children?: ReactNode;
}

export interface GlobalColumnLayoutProps {
  readonly children?: ReactNode;
  /** Set by the columns layout, as are `last` and `spacing`. */
  readonly first?: boolean | undefined;
  readonly last?: boolean | undefined;
  readonly spacing?: Distance | undefined;
  readonly equalWidth?: boolean | undefined;
  /** Exactly as wide as the summed widths of its children's styles. */
  readonly fixedWidth?: boolean | undefined;
}
