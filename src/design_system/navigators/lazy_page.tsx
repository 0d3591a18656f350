import type { ComponentType } from 'react';
import { useEffect, useState } from 'react';

type Loaded = { readonly Page: ComponentType<Record<never, never>> } | { readonly error: unknown };

/**
 * A page whose code is fetched when it is first opened. Where that fails, drawing it fails, and the next attempt
 * fetches again. The name is the one by which page transitions tell pages apart.
 */
export function makeLazyPage(
  displayName: string,
  load: () => Promise<ComponentType<Record<never, never>>>,
): ComponentType<Record<never, never>> & { readonly load: typeof load } {
  let opened: Loaded | undefined;

  function LazyPage() {
    const [loaded, setLoaded] = useState(opened);
    useEffect(() => {
      if (opened) return;
      let isMounted = true;
      load().then(
        (Page) => {
          opened = { Page };
          if (isMounted) setLoaded(opened);
        },
        (error: unknown) => {
          if (isMounted) setLoaded({ error });
        },
      );
      return () => {
        isMounted = false;
      };
    }, []);
    if (!loaded) return null;
    if ('error' in loaded) throw loaded.error;
    return <loaded.Page />;
  }
  return Object.assign(LazyPage, { displayName, load });
}
