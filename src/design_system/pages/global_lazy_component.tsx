import { startTransition, useEffect, useState } from 'react';
import { isTestEnv } from '#core/build/test_env.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalPlaceholderComponent } from '#design_system/pages/global_placeholder_component.tsx';
import type { GlobalLazyProps } from '#design_system/pages/pages_types.ts';
import { deviceClock } from '#device/time/clock.ts';

/** Lets the screen around it be drawn, with a placeholder, before a heavy part of it is built. */
function GlobalLazy({ children, placeholder }: GlobalLazyProps) {
  const [isReady, setIsReady] = useState(isTestEnv);
  useEffect(() => {
    // As a transition it is built in slices, between which the page answers to touches.
    const timer = deviceClock.current.setTimeout(() => startTransition(() => setIsReady(true)), 1);
    return () => deviceClock.current.clearTimeout(timer);
  }, []);
  return isReady && children ? children : placeholder;
}

export const GlobalLazyComponent = makeDumbComponent({
  name: 'GlobalLazy',
  component: GlobalLazy,
  mocks: {
    children: [<GlobalPlaceholderComponent key="children" description="children" />, undefined],
    placeholder: [undefined, <GlobalPlaceholderComponent key="placeholder" description="placeholder" />],
  },
});
