/*
 * Declares the props that the page-level components take from their callers. Every field is
 * optional, so each component has to cope with getting none. The theme is absent because
 * components that need it add `ThemedProps` themselves.
 */
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { GlobalIconProps } from '#design_system/icons/icons_types.ts';

export interface GlobalPageProps {
  /** Becomes the accessibility label of the page's root. */
  readonly testID?: string | undefined;
  readonly children?: ReactNode;
  /**
   * Replaces the theme's background.
   */
  readonly backgroundColor?: string | undefined;
  /** False leaves out the safe-area padding. */
  readonly safeView?: boolean | undefined;
  /**
   * Leaving it out frees the orientation; it doesn't keep the last page's lock.
   */
  readonly orientationLock?: 'portrait' | 'landscape' | undefined;
}

export interface GlobalKeyboardAvoidingViewProps {
  readonly children?: ReactNode;
  readonly style?: StyleProp<ViewStyle>;
  /**
   * Read on iOS only, where it defaults to 'padding'.
   */
  readonly behavior?: 'padding' | 'position' | undefined;
}

export interface GlobalEmptyStateProps {
  /**
   * Undefined shows the translated phrase for no results; an empty string shows nothing.
   */
  readonly label?: string | undefined;
  readonly icon?: GlobalIconProps | undefined;
  readonly testID?: string | undefined;
}

export interface GlobalLazyProps {
  readonly children?: ReactNode;
  /**
   * Stays for good when there are no children.
   */
  readonly placeholder?: ReactNode;
}

export interface GlobalPlaceholderProps {
  /**
   * Not drawn on iOS.
   */
  readonly description?: string | undefined;
}
