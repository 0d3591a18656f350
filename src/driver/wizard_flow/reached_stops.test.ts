/** Which stop's tasks a driver is led through, while he comes to stops and leaves them with a paper begun or put off. */

import '#test/apps/as_driver_app.ts';
import { expect, test } from 'vitest';
import { now } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import {
  driverDispatchRouteManualEventSubmitted,
  driverDispatchRouteManualEventTimeSet,
} from '#driver/dispatch/driver_dispatch_routes_actions.ts';
import { selectDriverDispatchStopOptions } from '#driver/dispatch/stops/stop_selectors.ts';
import {
  driverDocumentNumberFieldUpdate,
  driverDocumentStringFieldUpdate,
} from '#driver/documents/fields/document_field_actions.ts';
import { DocumentState } from '#driver/documents/model/document_types.ts';
import { driverResumeWizard } from '#driver/wizards/driver_wizards_actions.ts';
import { selectDriverCurrentDispatchJobId } from '#driver/wizards/driver_wizards_selectors.ts';
import { demoRoutes, demoStops } from '#local/cloud/demo/dispatch_routes.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { dispatchRoutes } from '#local/cloud/dispatch/dispatch_routes.ts';
import { documentsOfDriver } from '#local/cloud/documents/documents.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { navigateToDriverDispatchRouteManualEventPage } from '#navigation/navigate_to_driver_actions.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import { makePath } from '#navigation/route_matching.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { untilSettled } from '#test/driver/driver_equipment.ts';
import { beginDocument, editField, submitDocumentOn } from '#test/driver/driver_paperwork.ts';
import { comeTo, leave, startOnRoute } from '#test/driver/driver_stops.ts';
import { describeWizard, doInWizard, giveStopTasks } from '#test/driver/driver_wizards.ts';

const { southBend, elkhart, fortWayne, toledo } = demoStops;
const receipt = {
  name: 'submitDocument',
  documentTemplateName: 'Fuel receipt',
  requisiteCondition: 'hasCompletedDocument',
};
const delivery = { name: 'submitDocument', documentTemplateName: 'Proof of delivery' };
const pageOf = (dispatchJobId: number) =>
  makePath(KorvaneDriverPaths.dispatchJob, { dispatchRouteId: demoRoutes.live, dispatchJobId });

/** The stop whose tasks the driver is led through, and the step. */
const taskOf = (app: DriverApp) => [app.select(selectDriverCurrentDispatchJobId), describeWizard(app).step];

function closeAlerts(app: DriverApp): void {
  while (app.alert) app.press('reusable-verb-close');
}

async function submitReceipt(app: DriverApp): Promise<void> {
  await editField(app, 0, driverDocumentStringFieldUpdate('Joliet Fuel'));
  await editField(app, 1, driverDocumentNumberFieldUpdate(310.5));
  await submitDocumentOn(app);
  await untilSettled(app);
}

const stopsOfSent = () =>
  documentsOfDriver(demoDrivers.rosa)
    .filter(({ state }) => state === DocumentState.submitted)
    .map(({ dispatchJobId }) => dispatchJobId);

test('a receipt left for later gives way to the next stop, and is added on its own stop’s page', async () => {
  const app = await startOnRoute([receipt, delivery]);
  giveStopTasks(elkhart, [delivery]);
  await comeTo(app, southBend);
  closeAlerts(app);
  await comeTo(app, elkhart);
  closeAlerts(app);
  await doInWizard(app, globalNavigate(pageOf(elkhart)));
  expect(app.select(selectDriverDispatchStopOptions)).toMatchObject({
    isWizardsJob: true,
    currentTaskId: expect.any(String),
    hasDocuments: false,
  });

  await doInWizard(app, globalNavigate(pageOf(southBend)));
  expect(app.select(selectDriverDispatchStopOptions)).toMatchObject({ isWizardsJob: false, hasDocuments: true });
  await doInWizard(
    app,
    globalNavigate(makePath(KorvaneDriverPaths.documentTemplateSelect, { dispatchJobId: southBend })),
  );
  await beginDocument(app, 'Fuel receipt');
  await submitReceipt(app);
  expect([stopsOfSent(), taskOf(app)]).toEqual([[southBend], [elkhart, 'submitDocument']]);
});

test('while the form of a stop stands open the next ones wait, and only the latest comes', async () => {
  const app = await startOnRoute([receipt, delivery]);
  for (const stop of [elkhart, fortWayne]) giveStopTasks(stop, [delivery]);
  await comeTo(app, southBend);
  app.press('wizard-node-submitDocument');
  const inForm = describeWizard(app);
  await leave(app, southBend);
  for (const stop of [elkhart, fortWayne]) {
    await comeTo(app, stop);
    closeAlerts(app);
  }
  expect([describeWizard(app), taskOf(app)]).toEqual([inForm, [southBend, 'submitDocument']]);
  await submitReceipt(app);
  expect([stopsOfSent(), taskOf(app), describeWizard(app).isActive]).toEqual([
    [southBend],
    [fortWayne, 'submitDocument'],
    false,
  ]);
});

test.each<[string, (app: DriverApp) => Promise<unknown>, string]>([
  ['turns to the page of the next stop', (app) => doInWizard(app, globalNavigate(pageOf(elkhart))), 'dispatchJob'],
  ['starts the app anew', (app) => app.restart(), 'home'],
])('a driver who leaves the open form and %s comes to the next stop’s tasks', async (_, turnAway, page) => {
  const app = await startOnRoute([receipt]);
  giveStopTasks(elkhart, [delivery]);
  await comeTo(app, southBend);
  app.press('wizard-node-submitDocument');
  await comeTo(app, elkhart);
  closeAlerts(app);
  await turnAway(app);
  await app.pass(2000);
  expect([taskOf(app), describeWizard(app).pages.split(' ').at(-1)]).toEqual([[elkhart, 'submitDocument'], page]);
  expect((await doInWizard(app, driverResumeWizard(pageOf(elkhart)))).isActive).toBe(true);
});

test('an alert that the driver answers only at the next stop opens its own stop’s page, and no task of the next', async () => {
  const app = await startOnRoute([receipt]);
  giveStopTasks(elkhart, [receipt]);
  await comeTo(app, southBend);
  // No download tells the phone that the driver leaves, so the alert stays.
  app.goOffline();
  await leave(app, southBend);
  await comeTo(app, elkhart);
  app.goOnline();
  await app.pass(MILLISECONDS_IN_MINUTE);
  expect(taskOf(app)).toEqual([elkhart, 'submitDocument']);
  app.press('wizard-node-submitDocument');
  expect([app.select(selectGlobalCurrentPath), describeWizard(app).isActive]).toEqual([pageOf(southBend), false]);
});

test.each<[string, (app: DriverApp) => unknown]>([
  ['his truck is seen there', () => undefined],
  [
    'he enters it by hand',
    (app) => {
      app.dispatch(navigateToDriverDispatchRouteManualEventPage(demoRoutes.live, toledo));
      app.dispatch(driverDispatchRouteManualEventTimeSet({ manualArrivalTimeMs: now() }));
      app.dispatch(driverDispatchRouteManualEventSubmitted({ eventType: 'driverArrival' }));
    },
  ],
])('the tasks of the last stop outlast the arrival, which completes it, where %s', async (_, arrive) => {
  const app = await startOnRoute([receipt]);
  giveStopTasks(toledo, [receipt]);
  await comeTo(app, southBend);
  await leave(app, southBend);
  expect(describeWizard(app).step).toBeUndefined();
  await arrive(app);
  await comeTo(app, toledo);
  dispatchRoutes.change(demoRoutes.live, { notes: 'Call the dock' });
  await app.pass(15_000);
  expect(taskOf(app)).toEqual([toledo, 'submitDocument']);
});
