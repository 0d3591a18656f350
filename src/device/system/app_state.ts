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

/** A name of the origin's locks, held while the app ends its work in the background. */
export const BACKGROUND_WORK_LOCK = 'background_work';

/** What an app that nobody sees asks the phone for, so that it isn't suspended half-way through. */
export interface BackgroundWork {
  keepRunningUntil(work: Promise<unknown>): void;
}

function makeBrowserBackgroundWork(): BackgroundWork {
  return {
    keepRunningUntil(work) {
      // A browser doesn't freeze a page that holds a lock. The work runs without one too, and reports its own failures.
      navigator.locks?.request(BACKGROUND_WORK_LOCK, { mode: 'shared' }, () => work).catch(() => undefined);
    },
  };
}

export const backgroundWork = makeService<BackgroundWork>(makeBrowserBackgroundWork);
