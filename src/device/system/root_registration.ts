import type { ComponentType } from 'react';
import { createElement } from 'react';
import { pushClient } from '#device/notifications/push_client.ts';
import { makeService } from '#device/service.ts';
import { singleTab } from './single_tab.ts';
import { updateService } from './update_service.ts';

/** Where the entry leaves the root component, and where the phone picks it up when it starts the app. */
export interface RootRegistration {
  /** `loadRoot` is called when the phone asks for the component, not now. */
  registerRoot(appName: string, loadRoot: () => Promise<ComponentType>): void;
  /**
   * The phone's part: draws the registered component on the screen, or runs the script package that has been installed
   * in place of this program. A second tab with the same app says so and waits for the first one to close.
   */
  startApp(appName: string): Promise<void>;
}

async function waitForOtherTab(screen: HTMLElement): Promise<void> {
  if (await singleTab.current.claim()) return;
  const notice = document.createElement('p');
  notice.setAttribute('role', 'status');
  notice.style.cssText = 'margin: auto; padding: 32px; text-align: center; font: 17px/1.5 system-ui, sans-serif';
  notice.textContent = 'This app is open in another tab. It starts here as soon as that tab is closed.';
  screen.replaceChildren(notice);
  await singleTab.current.claimWhenFree();
  notice.remove();
}

function makeBrowserRootRegistration(): RootRegistration {
  const roots = new Map<string, () => Promise<ComponentType>>();
  return {
    registerRoot(appName, loadRoot) {
      roots.set(appName, loadRoot);
    },
    async startApp(appName) {
      const loadRoot = roots.get(appName);
      if (!loadRoot) throw new Error(`No root component is registered as "${appName}"`);
      const screen = document.getElementById('root');
      if (!screen) throw new Error('The page has no element "root" to draw the app in');
      // A package brings its own copy of this program, which comes here again.
      if (!updateService.current.isRunningPackage()) {
        await waitForOtherTab(screen);
        if (await updateService.current.runPackage()) return;
      }
      pushClient.current.resume();
      const [Root, { createRoot }] = await Promise.all([loadRoot(), import('react-dom/client')]);
      createRoot(screen).render(createElement(Root));
    },
  };
}

export const rootRegistration = makeService<RootRegistration>(makeBrowserRootRegistration);
