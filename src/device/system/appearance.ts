import { makeService } from '#device/service.ts';

export type ColorScheme = 'light' | 'dark';

/** The colours that the phone's owner chose for the whole phone. */
export interface DeviceAppearance {
  read(): ColorScheme;
  onChange(listen: (scheme: ColorScheme) => void): () => void;
}

function makeBrowserAppearance(): DeviceAppearance {
  // The store's initial state asks for the scheme, also where there is no screen.
  if (typeof window === 'undefined') return { read: () => 'light', onChange: () => () => {} };
  const dark = window.matchMedia('(prefers-color-scheme: dark)');
  const read = () => (dark.matches ? 'dark' : 'light');
  return {
    read,
    onChange(listen) {
      const report = () => listen(read());
      dark.addEventListener('change', report);
      return () => dark.removeEventListener('change', report);
    },
  };
}

export const deviceAppearance = makeService<DeviceAppearance>(makeBrowserAppearance);
