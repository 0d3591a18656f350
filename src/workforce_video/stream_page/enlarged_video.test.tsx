import '#test/apps/as_sites_app.ts';

import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { AppProviders } from '#app/app_providers.tsx';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { SafeAreaProvider } from '#device/screen/safe_area.tsx';
import { foods, haulage } from '#local/cloud/demo/organizations.ts';
import { demoCameras } from '#local/sites/stand_in_cameras.ts';
import { navigateToWorkforceVideoStreamPage } from '#navigation/navigate_to_workforce_video_actions.ts';
import { startSitesApp } from '#test/apps/sites_app.ts';
import { WorkforceVideoSeamlessStreamPageComponent } from '#workforce_video/seamless/seamless_stream_page_component.tsx';
import { WorkforceVideoStreamComponent } from '#workforce_video/stream_page/stream_component.tsx';

const { loadingDock, frontGate, bottlingLine, shippingBay } = demoCameras;

test.each([
  ['classic', haulage, WorkforceVideoStreamComponent, 'stream-video', [loadingDock, frontGate]],
  ['seamless', foods, WorkforceVideoSeamlessStreamPageComponent, 'seamless-video', [bottlingLine, shippingBay]],
])('a link to another camera shows its whole picture on the %s page', async (_, org, Page, testID, cameras) => {
  const app = await startSitesApp();
  await app.signIn('ines');
  await app.switchTo(org);
  const [enlarged = 0, linked = 0] = cameras;
  const open = (streamId: number) =>
    act(async () => {
      app.dispatch(navigateToWorkforceVideoStreamPage({ streamId }));
      await app.pass(5 * MILLISECONDS_IN_SECOND);
    });
  await open(enlarged);
  render(
    <AppProviders store={app.store}>
      <SafeAreaProvider>
        <Page />
      </SafeAreaProvider>
    </AppProviders>,
  );
  const isEnlarged = () => screen.getByTestId(testID).innerHTML.includes('scale(2)');
  const wheel = Object.assign(new Event('wheel'), { clientX: 0, clientY: 0, deltaY: -200 });
  fireEvent(screen.getByTestId(testID), wheel);
  expect(isEnlarged()).toBe(true);
  await open(linked);
  expect(isEnlarged()).toBe(false);
});
