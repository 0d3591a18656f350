/*
 * Checks what leaves the phone for an action: the payload that each destination gets, which apps
 * send at all, and the finished request to the tracker. The first two parts call the transforms
 * and the reducer directly, while the last runs a started driver app and reads its fake network.
 * The driver app import stands first because the dispatching reducer picks its table from the
 * bundle id while its module loads.
 */
import '#test/apps/as_driver_app.ts';
import { expect, onTestFinished, test } from 'vitest';
import type { MobileAppAppId } from '#core/build/app_identity.ts';
import type { UnstampedAction } from '#core/store/actions.ts';
import { wrapActionWithMetadata } from '#core/store/actions.ts';
import { getReducedEffects } from '#core/store/commands.ts';
import { buildRecord } from '#device/system/build_record.ts';
import { analyticsToken } from '#local/cloud/diagnostics/service_settings.ts';
import { levers } from '#local/levers/levers.ts';
import { FleetMapPaths } from '#navigation/fleet_paths_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { lightboxPath, vehicleShowPath } from '#navigation/path_matchers.ts';
import type { Destination } from '#platform/analytics/action_destination_types.ts';
import { MIXPANEL_API_URL } from '#platform/analytics/analytics_commands.ts';
import { makeEventDispatchingReducer } from '#platform/analytics/event_dispatching_reducer.ts';
import { getTransformedPayload } from '#platform/analytics/payload_transforms.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';

/**
 * Two addresses, so the counts below must be 2, although each address has slashes of its own.
 */
const pictures = lightboxPath(['https://pictures.example/a?sig=1', 'https://pictures.example/b?sig=2']);
/**
 * Its metadata must be merged into the tracked payload but stay nested in the logged one.
 */
const vehicle = globalNavigate({ destination: vehicleShowPath(7), mixpanelMetadata: { from: 'map' } });

test.each<[string, UnstampedAction, Destination, unknown]>([
  [
    'a page is tracked by its pattern',
    vehicle,
    'mixpanel',
    {
      from: 'map',
      dest_param_vehicleId: '7',
      destination: FleetMapPaths.vehicleShow,
      cleanDestination: FleetMapPaths.vehicleShow,
    },
  ],
  ['a page is logged as it is', vehicle, 'bigquery', vehicle.payload],
  [
    'pictures are counted for the tracker',
    globalNavigate(pictures),
    'mixpanel',
    expect.objectContaining({ dest_param_uri: 2 }),
  ],
  [
    'pictures are counted for the log',
    globalNavigate({ destination: pictures, additionalHistory: [pictures] }),
    'bigquery',
    expect.objectContaining({ destination: '/fleet/lightbox/2', additionalHistory: ['/fleet/lightbox/2'] }),
  ],
  [
    'pictures are counted in a measurement',
    { type: 'GLOBAL_REPORT_PERF_MEASUREMENT', payload: { currentRouteId: pictures } },
    'bigquery',
    { currentRouteId: '/fleet/lightbox/2' },
  ],
  [
    'a chart stays on the phone',
    { type: 'DRIVER_HOS_CREATE_CHART_REMARK', payload: { chartData: {}, remark: 'r' } },
    'bigquery',
    { remark: 'r' },
  ],
])('%s', (_, action, destination, payload) => expect(getTransformedPayload(action, destination)).toEqual(payload));

test('each app has its own table', () => {
  // Counts the effects of one navigation. The admin app sends it to two destinations and still
  // gives 1, since the reducer combines the commands into one; `vision` has an empty table and
  // gives 0.
  const sends = (appId: MobileAppAppId | undefined) =>
    getReducedEffects(makeEventDispatchingReducer(appId)(null, vehicle)).length;
  expect([sends('admin'), sends('workforceVideo'), sends('vision'), sends(undefined)]).toEqual([1, 1, 0, 0]);
});

test('an event is tracked only with a token, in the name of the driver', async () => {
  const app = await startDriverApp();
  await app.signIn('maria');
  const requests = () => app.phone.http.requests.filter(({ url }) => url.startsWith(MIXPANEL_API_URL));
  expect(requests()).toEqual([]);

  // `replace` acts at once and returns its undo, which runs when the test ends, even if it fails.
  onTestFinished(buildRecord.replace({ ...buildRecord.current, analyticsToken }));
  // The emoji lies beyond what `btoa` accepts, so this passes only if the text is turned into
  // bytes first.
  app.dispatch(wrapActionWithMetadata({ type: 'DRIVER_ELD_KIT_PDF_LOADED', payload: 'Größe ~~~ 🚚' }));
  await app.pass(1000);
  expect(requests()).toHaveLength(1);
  expect(levers.readAnalyticsEvents()).toEqual([
    {
      event: 'brix.driver.driver_eld_kit_pdf_loaded',
      properties: { payload: 'Größe ~~~ 🚚', token: analyticsToken, distinct_id: 'driver:1001' },
    },
  ]);
});
