/*
 * Wraps a component so that the text props come from the localization context and vanish from the
 * props that callers have to give.
 */
import type { ComponentType } from 'react';
import { useContext } from 'react';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { LocalizationContext } from '#localization/localization_context.tsx';

export type { TranslateProps };

/**
 * The conditional type applies `Omit` to each member of a union of props by itself, which keeps
 * their differences.
 */
type WithoutTranslate<P> = P extends unknown ? Omit<P, keyof TranslateProps> : never;

/** Adds `language` and the functions `translate` and `translateProp`, bound to it. */
export function withTranslate<P extends Partial<TranslateProps>>(
  Component: ComponentType<P>,
): ComponentType<WithoutTranslate<P>> {
  function WithTranslate(props: WithoutTranslate<P>) {
    const allProps = { ...props, ...useContext(LocalizationContext).texts } as unknown as P;
    return <Component {...allProps} />;
  }
  WithTranslate.displayName = Component.displayName ?? Component.name;
  return WithTranslate;
}
