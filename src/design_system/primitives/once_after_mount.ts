import { useEffect, useRef } from 'react';

/** For what can't be undone: in development the toolkit runs each effect of a new component twice. */
export function useOnceAfterMount(act: () => void): void {
  const hasActed = useRef(false);
  useEffect(() => {
    if (hasActed.current) return;
    hasActed.current = true;
    act();
  });
}
