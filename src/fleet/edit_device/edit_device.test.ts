/*
 * Runs the vehicle edit form in a whole fleet app against the local demo cloud, from opening the
 * form to what the cloud holds afterwards. Most cases go through openForm and save, then compare
 * toasts, the current page and the stored vehicle. Changes made directly in vehicles or its papers
 * play the part of a colleague who edits at the same time. Time moves only as far as a test lets
 * it, so waits are part of each scenario.
 */
import '#test/apps/as_fleet_app.ts';
import { expect, test } from 'vitest';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { fleetHandleOpenDeepLinkUrl } from '#fleet/deep_links/fleet_deep_link_commands.ts';
import {
  fleetDeviceEditFieldsApplyTags,
  fleetEditDeviceDetailsSetField,
  fleetEditDeviceSubmitForm,
} from '#fleet/edit_device/device_actions.ts';
import { fleetSaveDeviceDetailsCommand } from '#fleet/edit_device/device_commands.ts';
import { selectFleetDeviceEditFields, selectFleetDeviceEditTagIds } from '#fleet/edit_device/device_selectors.ts';
import type { DeviceEditFields } from '#fleet/edit_device/device_state.ts';
import { fleetGoToEditDeviceDetails } from '#fleet/map/vehicle_show_actions.ts';
import { fleetTagDeselectTagIds, fleetTagSelectTagIds } from '#fleet/tags/tags_actions.ts';
import { FleetTagSetFeature } from '#fleet/tags/tags_types.ts';
import { fleetCases } from '#local/cloud/demo/fleet_devices.ts';
import { shortLinkOf } from '#local/cloud/demo/short_links.ts';
import { demoTags, tagIdsOfDevice } from '#local/cloud/demo/tags.ts';
import { demoVehicles, vehicles } from '#local/cloud/demo/vehicles.ts';
import { amendPapers, papersOf } from '#local/cloud/equipment/vehicle_papers.ts';
import { setFaults } from '#local/faults.ts';
import {
  GlobalDistanceTarget,
  globalDistanceConvertToMeters,
  globalDistanceGetDisplayedVal,
} from '#localization/distances.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { navigateToFleetEditDeviceTagSelect } from '#navigation/navigate_to_fleet_actions.ts';
import { globalPopNavigation } from '#navigation/navigation_actions.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import type { FleetApp } from '#test/apps/fleet_app.ts';
import { listenFor, openVehicle, startAtVehicle, toastTitlesOf } from '#test/fleet/fleet_vehicles.ts';

/**
 * Cases below count on its name, 'Unit 101', and on its own tag, chicago.
 */
const truck = fleetCases.driving;
const SAVED = 'fleet-installer-toastVehicleDetailsUpdated';
const FAILED = 'fleet-installer-toastFailedToUpdateVehicleDetails';

/**
 * Needs a vehicle's page to be open already. The second that passes lets the form fill, so its
 * fields can be read as soon as this returns.
 */
async function openForm(app: FleetApp): Promise<FleetApp> {
  app.dispatch(fleetGoToEditDeviceDetails({}));
  await app.pass(MILLISECONDS_IN_SECOND);
  return app;
}

/**
 * Returns at the first toast, whether the save succeeded or failed, so the caller has to check
 * which one it was. A toast still present from an earlier save would end the wait at once.
 */
async function save(app: FleetApp, fields: Partial<DeviceEditFields>): Promise<void> {
  app.dispatch(fleetEditDeviceDetailsSetField(fields));
  app.dispatch(fleetEditDeviceSubmitForm());
  await app.until(() => toastTitlesOf(app).length > 0);
}

/**
 * What the field holds once the same whole miles are typed again: 1700 m shows as 1, which turns
 * back into about 1609 m.
 */
const asShown = (meters = 0) =>
  globalDistanceConvertToMeters(Number(globalDistanceGetDisplayedVal(meters, 'us')), GlobalDistanceTarget.mi);

// Each row gives a title, the vehicle, what is typed in view of the reading the form opened with,
// and the meters that must reach the cloud.
test.each<[string, number, (opened?: number) => number | undefined, number | undefined]>([
  ['is not sent where nobody touched it', truck, (opened) => opened, undefined],
  ['nor the 0 of a vehicle that has none', fleetCases.neverReported, (opened) => opened, undefined],
  ['nor when it was typed again as it stood', truck, asShown, undefined],
  ['nor the missing one of a vehicle that has none', fleetCases.neverReported, () => undefined, undefined],
  ['nor where the engine counts it', demoVehicles.truck18, () => 5000, undefined],
  ['is sent in whole meters when it was changed', truck, () => 1609.344, 1609],
])('the odometer %s', async (_, id, type, sentMeters) => {
  const app = await openForm(await startAtVehicle(id));
  // The new name goes along in each case, so there is proof of a completed save even where no
  // odometer may arrive.
  await save(app, { name: 'Blue', odometerMeters: type(app.select(selectFleetDeviceEditFields).odometerMeters) });
  const saved = vehicles.get(id);
  expect([toastTitlesOf(app), app.page]).toEqual([[SAVED], KorvaneFleetPaths.vehicleShow]);
  // Undefined means that the cloud has recorded no manual reading at all, not a reading of 0.
  expect([saved.name, papersOf(saved).manualOdometer?.meters]).toEqual(['Blue', sentMeters]);
});

test('the next edit begins with what was just saved', async () => {
  const app = await openForm(await startAtVehicle(truck));
  await save(app, { name: 'Blue' });
  // The save helper returns at the toast. This leaves time for the rest of the save to settle
  // before the form opens again.
  await app.pass(MILLISECONDS_IN_SECOND);
  await openForm(app);
  expect(app.select(selectFleetDeviceEditFields).name).toBe('Blue');
});

test('an empty name or VIN leaves the vehicle’s own, and an empty plate takes it away', async () => {
  const app = await openForm(await startAtVehicle(truck));
  // Read before the save, to have the former values to compare with.
  const { name, vin } = vehicles.get(truck);
  // An empty name and VIN are falsy and so drop out of the config, while the plate is sent even as
  // an empty text.
  await save(app, { name: '', vin: '', licensePlate: '' });
  expect([vehicles.get(truck), papersOf(vehicles.get(truck))]).toMatchObject([{ name, vin }, { licensePlate: '' }]);
});

test('a colleague’s changes of what was not edited here stay', async () => {
  const app = await openForm(await startAtVehicle(truck));
  const tagIds = [demoTags.joliet, demoTags.longHaul];
  vehicles.change(truck, { name: 'Red', tagIds });
  amendPapers(truck, { licensePlate: 'RED 1' });
  // Long enough for the app to learn of the colleague's changes. The form's snapshot stays as it
  // was, and that difference is what is tested.
  await app.pass(20 * MILLISECONDS_IN_SECOND);
  // Listening starts right before the save, so the list holds that one request.
  const sent = listenFor(app, 'BrixFleetUpdateDevice');
  await save(app, { vin: '1KVAHHDR3RL999999' });
  expect(sent).toMatchObject([{ config: { licensePlate: 'RED 1', vin: '1KVAHHDR3RL999999', tagIds } }]);
  // The name 'Red' is the proof that the form's older name was not sent, since the match on the
  // request above looks only at the keys it lists.
  expect([vehicles.get(truck), papersOf(vehicles.get(truck))]).toMatchObject([
    { name: 'Red', vin: '1KVAHHDR3RL999999', tagIds },
    { licensePlate: 'RED 1' },
  ]);
});

test('a tag that a colleague gives meanwhile is joined by the manager’s', async () => {
  const app = await openForm(await startAtVehicle(truck));
  // The fallback 0 only satisfies the type; the truck does have a tag.
  const [depot = 0] = tagIdsOfDevice(vehicles.get(truck));
  vehicles.change(truck, { tagIds: [depot, demoTags.longHaul] });
  await app.pass(20 * MILLISECONDS_IN_SECOND);
  const featureSet = FleetTagSetFeature.EditDeviceDetails;
  app.dispatch(fleetTagSelectTagIds({ featureSet, tagIds: [demoTags.trainees] }));
  app.dispatch(fleetTagDeselectTagIds({ featureSet, tagIds: [depot] }));
  // No field changes, because picked tags live outside the form's fields. Former [depot], picked
  // [trainees] and current [depot, longHaul] make [longHaul, trainees].
  await save(app, {});
  expect(vehicles.get(truck).tagIds).toEqual([demoTags.longHaul, demoTags.trainees]);
});

test('a link that is opened during an edit leaves the form as it was', async () => {
  const app = await openForm(await startAtVehicle(truck));
  const tagIds = tagIdsOfDevice(vehicles.get(truck));
  // The opening is started first and awaited after the clock has moved, so that whatever in it
  // waits for time can finish.
  const openLink = async (id: string) => {
    const opening = fleetHandleOpenDeepLinkUrl(app.store.getState, app.store.dispatch)(shortLinkOf(id));
    await app.pass(MILLISECONDS_IN_SECOND);
    await opening;
  };
  await openLink('vehicle');
  expect(app.page).toBe(KorvaneFleetPaths.vehicleShow);
  // The link put a vehicle page on top of the form; going back uncovers the form.
  app.dispatch(globalPopNavigation());
  expect(app.page).toBe(KorvaneFleetPaths.editDeviceDetails);
  expect([...app.select(selectFleetDeviceEditTagIds)]).toEqual(tagIds);
  // The save has to reach the truck, whichever vehicle the link has shown in between.
  await save(app, { name: 'Blue' });
  expect(vehicles.get(truck).name).toBe('Blue');
  expect(tagIdsOfDevice(vehicles.get(truck))).toEqual(tagIds);
});

test('a second edit takes the place of one that a link has left open', async () => {
  const app = await openForm(await startAtVehicle(truck));
  await openVehicle(app, fleetCases.idling);
  await openForm(app);
  const seen = [app.page];
  // Goes back until no path is left and notes every page on the way, which lists the whole stack
  // from top to bottom.
  while (app.select(selectGlobalCurrentPath)) {
    app.dispatch(globalPopNavigation());
    seen.push(app.page);
  }
  // Two would mean that the truck's form still lay beneath the later one.
  expect(seen.filter((page) => page === KorvaneFleetPaths.editDeviceDetails)).toHaveLength(1);
});

// The first VIN is one character short of the 17 that a VIN has. The second has the right length,
// so it is the cloud that turns it down. The third is empty and thus not sent, which leaves the
// fault as the only cause.
test.each<[string, string, (app: FleetApp) => void, string]>([
  ['a VIN of 16 characters', 'ABCDEFGHIJKLMNOP', () => {}, 'fleet-installer-toastInvalidVin'],
  ['a refusal', '1KVAHHDR3RL000017', () => {}, FAILED],
  ['a cloud that fails', '', (app) => setFaults(app.line.id, { answers500: true }), FAILED],
])('%s keeps the form', async (_, vin, hinder, toast) => {
  const app = await openForm(await startAtVehicle(truck));
  // Comes after the form has opened, so that a fault hits the save and not the loading.
  hinder(app);
  await save(app, { name: 'Blue', vin });
  expect([toastTitlesOf(app), app.page, vehicles.get(truck).name]).toEqual([
    [toast],
    KorvaneFleetPaths.editDeviceDetails,
    'Unit 101',
  ]);
  // What was typed must survive the failure, ready for another try.
  expect(app.select(selectFleetDeviceEditFields)).toMatchObject({ name: 'Blue', vin });
});

test('an odometer that was emptied is asked for, since it can’t be taken away', async () => {
  const app = await openForm(await startAtVehicle(truck));
  // The key is given with undefined on purpose: it empties the reading, whereas leaving the key
  // out would keep it.
  await save(app, { name: 'Blue', odometerMeters: undefined });
  expect([toastTitlesOf(app), app.page, vehicles.get(truck).name]).toEqual([
    ['dvir-alert-odometerRequired'],
    KorvaneFleetPaths.editDeviceDetails,
    'Unit 101',
  ]);
});

test('where no connection can be had, the toast says that nothing was saved', async () => {
  const app = await openForm(await startAtVehicle(truck));
  const state = app.store.getState();
  // Another caller is building the connection, and fails.
  const connection = { ...state.connection, websocketConnection: null, connectionMutex: Promise.resolve(null) };
  // The command reads a doctored state without a connection but dispatches to the real store,
  // which is why the toast can be read from the app.
  await fleetSaveDeviceDetailsCommand(() => ({ ...state, connection }), app.store.dispatch);
  expect(toastTitlesOf(app)).toEqual([FAILED]);
});

test('an answer that comes after the page was left closes nothing', async () => {
  const app = await openForm(await startAtVehicle(truck));
  app.dispatch(fleetEditDeviceSubmitForm());
  // Leaves before the answer can arrive. If success always went back one page, it would now close
  // the vehicle's page.
  app.dispatch(globalPopNavigation());
  await app.until(() => toastTitlesOf(app).includes(SAVED));
  expect(app.page).toBe(KorvaneFleetPaths.vehicleShow);
});

test('each edit starts from the vehicle’s own tags, and applying leaves the tree at any depth', async () => {
  const app = await openForm(await startAtVehicle(fleetCases.inCanada));
  // This first edit, of another vehicle, is given up unsaved. Its tags must not show up in the
  // truck's edit.
  app.dispatch(globalPopNavigation());
  await openVehicle(app, truck);
  await openForm(app);
  // Stacks three levels of the tag tree, each a page of its own, which applying has to leave in
  // one go.
  for (const tagId of [0, demoTags.plains, demoTags.iowa]) app.dispatch(navigateToFleetEditDeviceTagSelect(tagId)());
  app.dispatch(
    fleetTagSelectTagIds({ featureSet: FleetTagSetFeature.EditDeviceDetails, tagIds: [String(demoTags.desMoines)] }),
  );
  app.dispatch(fleetDeviceEditFieldsApplyTags());
  await app.pass(MILLISECONDS_IN_SECOND);
  expect(app.page).toBe(KorvaneFleetPaths.editDeviceDetails);
  await save(app, {});
  expect(app.page).toBe(KorvaneFleetPaths.vehicleShow);
  // The truck's own tag and the picked one, with nothing from the vehicle that was opened first.
  expect(vehicles.get(truck).tagIds).toEqual([demoTags.chicago, demoTags.desMoines]);
});
