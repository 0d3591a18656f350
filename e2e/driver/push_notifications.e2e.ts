/*
 * Sends push messages to one driver's phone in three situations: signed in, started again without
 * a network, and signed out. The messages go out through the world, and the test looks for them in
 * the tray of the page around the phone. The parts share one page and one sign-in, so their order
 * matters.
 */
import { expect } from 'vitest';
import { App } from '#core/build/app_identity.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { savePicture } from '../phone.ts';
import { worldTest } from '../world.ts';
import { openDriverApp } from './driver_phone.ts';

worldTest(
  'a push message reaches the driver beside his phone, after a restart and a dead spot too, until he signs out',
  async ({ phone, world }) => {
    const driver = await openDriverApp(phone);
    const { page } = driver;
    const push = (body: string) => world.pull('pushToDriver', { driverId: demoDrivers.maria, title: 'Dispatch', body });
    const tray = page.getByRole('log', { name: 'Notifications' });
    await driver.signIn('maria');
    await driver.goHome();
    await expect.poll(() => push('Gate 4 is closed'), { timeout: 30_000 }).toBe(true);
    await tray.getByText('Gate 4 is closed').waitFor();

    await driver.goOffline();
    await driver.close();
    await push('Use gate 7');
    await page.addInitScript(() => {
      // Stands in for the browser's own notifications, which no test can see.
      const shown: string[] = [];
      class BrowserNotification {
        static permission = 'granted';
        constructor(_title: string, { body }: { body: string }) {
          shown.push(body);
        }
        close() {}
      }
      Object.assign(window, { Notification: BrowserNotification, shown });
    });
    await page.setViewportSize({ width: 1280, height: 900 });
    await page.goto(`/phone/${App.driver}`);
    const screen = page.frameLocator('#screen');
    await screen
      .getByTestId('driver-connectivityBanner-offline')
      .or(screen.getByTestId('driver-assignments-done'))
      .filter({ visible: true })
      .waitFor();
    // A count doesn't wait, so it means something only after the app has visibly started.
    expect(await tray.getByText('Use gate 7').count()).toBe(0);
    await driver.goOnline();
    await tray.getByText('Use gate 7').waitFor();
    await savePicture(page, 'driver_push_beside_phone');
    // Frame 0 is the page itself and frame 1 its first child. The exact list also rules out a
    // second showing.
    expect(await page.frames()[1]?.evaluate('shown')).toEqual(['Use gate 7']);
    await tray.getByText('Use gate 7').tap();
    await tray.getByText('Use gate 7').waitFor({ state: 'detached' });

    await phone.open(App.driver);
    await driver.goHome();
    await driver.signOut();
    await expect.poll(() => push('Are you there?'), { timeout: 30_000 }).toBe(false);
  },
);
