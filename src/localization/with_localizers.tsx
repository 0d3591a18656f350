/*
 * Wraps a component so that it gets the unit props of the localization context, and types the
 * wrapper so that callers no longer pass them.
 */
import type { ComponentType } from 'react';
import { useContext } from 'react';
import type { LocalizersProps } from '#localization/localization_context.tsx';
import { LocalizationContext } from '#localization/localization_context.tsx';

export type { LocalizersProps };

type WithoutLocalizers<P> = P extends unknown ? Omit<P, keyof LocalizersProps> : never;

/** Adds `locale` and the converters between stored units and those that the user reads and types. */
export function withLocalizers<P extends Partial<LocalizersProps>>(
  Component: ComponentType<P>,
): ComponentType<WithoutLocalizers<P>> {
  function WithLocalizers(props: WithoutLocalizers<P>) {
    // The context's props are spread last, so they win over props of the same name from the
    // caller.
    const allProps = { ...props, ...useContext(LocalizationContext).units } as unknown as P;
    return <Component {...allProps} />;
  }
  WithLocalizers.displayName = Component.displayName ?? Component.name;
  return WithLocalizers;
}
