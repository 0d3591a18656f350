/**
 * The fleet app without its screens, before the local cloud in this process, on a clock that the test moves:
 *
 *     const app = await startFleetApp();
 *     await app.signIn('ines');
 *     app.dispatch(...);
 *     await app.until(selectSomething);
 *
 * Import `as_fleet_app.ts` first: many constants depend on the installed app. Listeners don't run here.
 */

import './as_fleet_app.ts';
import { onTestFinished } from 'vitest';
import { fleetSignOut } from '#connection/session/connection_actions.ts';
import { fleetAppLogic } from '#fleet/fleet_app_logic.ts';
import { selectFleetCurrentPath } from '#fleet/navigation/fleet_route_selectors.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { DEFAULT_NOW_MS, openScreenlessApp } from './screenless_app.ts';
import { WebUserApp } from './web_user_app.ts';

/** The world begins anew, and a new phone starts the app. Both end with the test. */
export async function startFleetApp({ nowMs = DEFAULT_NOW_MS } = {}): Promise<FleetApp> {
  const { app, close } = openFleetApp(nowMs);
  onTestFinished(close);
  await app.start();
  return app;
}

/** The same for a script, which starts the app and ends both itself. */
export function openFleetApp(nowMs = DEFAULT_NOW_MS): { readonly app: FleetApp; close(): Promise<void> } {
  return openScreenlessApp((phone) => new FleetApp(phone), nowMs);
}

export class FleetApp extends WebUserApp {
  protected readonly logic = fleetAppLogic;
  protected readonly paths = KorvaneFleetPaths;
  protected readonly selectPage = selectFleetCurrentPath;
  protected readonly askToSignOut = fleetSignOut;
}
