import '#test/apps/as_sites_app.ts';

import { fireEvent, render, screen } from '@testing-library/react';
import { expect, onTestFinished, test } from 'vitest';
import { AppProviders } from '#app/app_providers.tsx';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { deviceClipboard } from '#device/system/clipboard.ts';
import { demoCameras } from '#local/sites/stand_in_cameras.ts';
import { navigateToWorkforceVideoStreamPage } from '#navigation/navigate_to_workforce_video_actions.ts';
import { DEFAULT_NOW_MS } from '#test/apps/screenless_app.ts';
import { startSitesApp } from '#test/apps/sites_app.ts';
import { WorkforceVideoShareLinkButtonComponent } from '#workforce_video/stream_page/share_link_button_component.tsx';
import { msAsDateTime } from '#workforce_video/streams/stream_times.ts';
import {
  workforceVideoSetClipTimePlayedMs,
  workforceVideoSetStreamTime,
} from '#workforce_video/streams/streams_actions.ts';

test('text and link name the moment that is shown, not the one where playback began', async () => {
  const copied: string[] = [];
  onTestFinished(deviceClipboard.replace({ setText: async (text) => void copied.push(text) }));
  const app = await startSitesApp();
  await app.signIn('ines');
  app.dispatch(navigateToWorkforceVideoStreamPage({ streamId: demoCameras.loadingDock }));
  await app.pass(2 * MILLISECONDS_IN_SECOND);
  const fromMs = DEFAULT_NOW_MS - MILLISECONDS_IN_HOUR;
  const shownMs = fromMs + 51 * MILLISECONDS_IN_SECOND;
  app.dispatch(workforceVideoSetStreamTime(fromMs));
  app.dispatch(workforceVideoSetClipTimePlayedMs(shownMs - fromMs + 0.4));

  render(
    <AppProviders store={app.store}>
      <WorkforceVideoShareLinkButtonComponent />
    </AppProviders>,
  );
  fireEvent.click(screen.getByTestId('stream-share'));
  expect(app.alert).toMatchObject({ title: `Share stream at current time:\n${msAsDateTime(shownMs)}` });
  app.press('Copy');
  await app.pass(MILLISECONDS_IN_SECOND);
  expect(copied.map((link) => new URL(link).searchParams.get('t'))).toEqual([String(shownMs)]);
  expect(app.alert).toMatchObject({ key: 'banner', title: 'Link copied!' });
});
