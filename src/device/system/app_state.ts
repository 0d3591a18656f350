import { makeService } from '#device/service.ts';

/** "inactive" is a phone's word for the moment in which something else covers the app. */
export type AppState = 'active' | 'inactive' | 'background';

/** Whether somebody looks at the app. */
export interface AppStateReports {
  read(): AppState;
  onChange(listen: (state: AppState) => void): () => void;
}

function makeBrowserAppState(): AppStateReports {
  const read = () => (document.visibilityState === 'visible' ? 'active' : 'background');
  return {
    read,
    onChange(listen) {
      const report = () => listen(read());
      document.addEventListener('visibilitychange', report);
      return () => document.removeEventListener('visibilitychange', report);
    },
  };
}

export const appStateReports = makeService<AppStateReports>(makeBrowserAppState);
