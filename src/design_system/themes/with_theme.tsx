import type { ComponentType, ReactNode } from 'react';
import { createContext, useContext } from 'react';
import { selectGlobalTheme } from '#design_system/themes/theme_selectors.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { Theme } from '#design_system/themes/theme_types.ts';
import { useStoreValue } from '#frame/store_binding.tsx';

/**
 * The current theme for everything below it. It is read from the store in one place, near the root: a subscription in
 * every text and box would run the selector hundreds of times for each dispatch.
 */
export const ThemeContext = createContext<Theme>(Theme.day);

export function ThemeProvider(props: { readonly children?: ReactNode }) {
  return <ThemeContext value={useStoreValue(selectGlobalTheme)}>{props.children}</ThemeContext>;
}

type WithoutTheme<P> = P extends unknown ? Omit<P, 'theme'> : never;

/** Adds `theme`, by which a component picks its entry of a `ThemedObject`. */
export function withTheme<P extends ThemedProps>(Component: ComponentType<P>): ComponentType<WithoutTheme<P>> {
  function WithTheme(props: WithoutTheme<P>) {
    const themedProps = { ...props, theme: useContext(ThemeContext) } as unknown as P;
    return <Component {...themedProps} />;
  }
  WithTheme.displayName = Component.displayName ?? Component.name;
  return WithTheme;
}
