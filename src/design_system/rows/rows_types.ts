/*
 * Declares the props of the row components. The general row's props are the base, and the
 * navigation and selectable rows pick from them, so a changed type carries over. The accordion
 * stands apart, as it holds other content instead of lines.
 */
import type { ReactNode } from 'react';
import type { IconProps } from '#design_system/icons/icons_types.ts';
import type { FontWeight } from '#design_system/tokens/type_constants.ts';
import type { GlobalTouchableProps } from '#design_system/touchable/touchable_types.ts';

export interface GlobalRowProps
  extends Pick<
    GlobalTouchableProps,
    | 'onPress'
    | 'onLongPress'
    | 'onDisabledPress'
    | 'disabled'
    | 'useHighlight'
    | 'testID'
    | 'accessibilityLabel'
    | 'role'
    | 'aria-checked'
  > {
  readonly header?: string | undefined;
  readonly headerFontWeight?: FontWeight | undefined;
  /**
   * Drawn right behind the header text, in the same line.
   */
  readonly endOfHeaderIconProps?: IconProps | undefined;
  /** Lines under the header; empty entries are dropped. */
  readonly subheaders?: readonly ReactNode[] | undefined;
  /**
   * Can be mounted twice at once when it is aligned with the header.
   */
  readonly leftContent?: ReactNode;
  /**
   * Has an effect only together with `leftContent` and either subheaders or `isRequired`.
   */
  readonly topAlignedLeftContent?: boolean | undefined;
  /** Wins over `rightContent`. */
  readonly rightIconProps?: IconProps | undefined;
  readonly rightContent?: ReactNode;
  /** Shows "Required" while there are no subheaders. */
  readonly isRequired?: boolean | undefined;
}

/**
 * Right content is left out, since that place belongs to the chevron.
 */
export type GlobalNavRowProps = Pick<
  GlobalRowProps,
  'header' | 'subheaders' | 'leftContent' | 'topAlignedLeftContent' | 'onPress' | 'disabled' | 'testID'
>;

export type SelectState = 'selected' | 'indeterminate' | 'unselected';

interface SelectableRowProps
  extends Pick<GlobalRowProps, 'header' | 'headerFontWeight' | 'subheaders' | 'disabled' | 'testID'> {
  readonly selectState: SelectState;
}

export interface GlobalSwitchRowProps extends SelectableRowProps {
  readonly style: 'switch';
  readonly switchTestID?: string | undefined;
  /** Receives the switch's new value. */
  readonly onPress?: ((isOn: boolean) => void) | undefined;
  /**
   * Declared as undefined so that both kinds of selectable row have the property, while a switch
   * row can't be given a value for it.
   */
  readonly rightContent?: undefined;
}

export interface GlobalMarkRowProps extends SelectableRowProps {
  readonly style: 'radio' | 'check';
  /**
   * Gets no value, unlike a switch's handler: the caller works out the next state from the current
   * one.
   */
  readonly onPress?: (() => void) | undefined;
  readonly rightContent?: ReactNode;
}

/**
 * `style` tells the two kinds apart, and with it the signature of `onPress`.
 */
export type GlobalSelectableRowProps = GlobalSwitchRowProps | GlobalMarkRowProps;

export interface GlobalAccordionRowProps {
  readonly title?: string | undefined;
  readonly rightSubtitle?: string | undefined;
  readonly children?: ReactNode;
  /** Without content: true shows the empty state, false draws nothing at all. */
  readonly showEmptyState?: boolean | undefined;
  /**
   * Used only while the empty state is shown.
   */
  readonly emptyStateLabel?: string | undefined;
  /**
   * Read at the first render only; after that the row keeps its own state.
   */
  readonly initialOpened?: boolean | undefined;
}
