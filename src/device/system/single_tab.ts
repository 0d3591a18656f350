import { makeService } from '#device/service.ts';
import { deviceIdentity } from './identity.ts';

/** A phone runs an app once; a browser would run it in every tab, and each would overwrite the other's queues. */
export interface SingleTab {
  /** Takes the installed app for this tab until it closes. False: another tab runs it. */
  claim(): Promise<boolean>;
  /** Waits until the other tab has closed, then takes the app. */
  claimWhenFree(): Promise<void>;
}

function makeBrowserSingleTab(): SingleTab {
  const lockName = () => `app:${deviceIdentity.current.bundleId}`;
  /** Never settles: the browser gives the lock back when the tab is gone, also after a crash. */
  const untilTabCloses = new Promise<never>(() => undefined);

  return {
    claim: () =>
      new Promise((resolve, reject) => {
        navigator.locks
          .request(lockName(), { ifAvailable: true }, (lock) => {
            resolve(lock !== null);
            return lock ? untilTabCloses : undefined;
          })
          .catch((error: DOMException) => {
            // Where the browser keeps nothing for this site, no tab can overwrite what another has stored.
            if (error.name === 'SecurityError') resolve(true);
            else reject(error);
          });
      }),
    claimWhenFree: () =>
      new Promise((resolve, reject) => {
        navigator.locks
          .request(lockName(), () => {
            resolve();
            return untilTabCloses;
          })
          .catch(reject);
      }),
  };
}

export const singleTab = makeService<SingleTab>(makeBrowserSingleTab);
