/**
 * The Sites app without its screens, before the local cloud in this process, on a clock that the test moves. Import
 * `as_sites_app.ts` first: many constants depend on the installed app. Listeners don't run here.
 */

import './as_sites_app.ts';
import { onTestFinished } from 'vitest';
import { workforceVideoSignOut } from '#connection/session/connection_actions.ts';
import { KorvaneWorkforceVideoPaths } from '#navigation/workforce_video_paths_constants.ts';
import { selectWorkforceVideoCurrentPath } from '#workforce_video/routes/route_selectors.ts';
import { workforceVideoAppLogic } from '#workforce_video/workforce_video_app_logic.ts';
import { DEFAULT_NOW_MS, openScreenlessApp } from './screenless_app.ts';
import { WebUserApp } from './web_user_app.ts';

/** The world begins anew, and a new phone starts the app. Both end with the test. */
export async function startSitesApp({ nowMs = DEFAULT_NOW_MS } = {}): Promise<SitesApp> {
  const { app, close } = openScreenlessApp((phone) => new SitesApp(phone), nowMs);
  onTestFinished(close);
  await app.start();
  return app;
}

export class SitesApp extends WebUserApp {
  protected readonly logic = workforceVideoAppLogic;
  protected readonly paths = KorvaneWorkforceVideoPaths;
  protected readonly selectPage = selectWorkforceVideoCurrentPath;
  protected readonly askToSignOut = workforceVideoSignOut;
}
