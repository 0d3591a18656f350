/*
 * Tests inspections from the first press to the list of reports, on the whole driver app with a
 * local backend. Most tests follow one pattern: sign in a driver, open a form, dispatch what the
 * driver would do, sign, then compare selectors or the backend's records. Going offline freezes
 * the moment in which a report waits on the phone, and passing time or waiting until things have
 * settled lets the answers come in. The order of these calls is often the very thing tested, so
 * they can't be moved freely.
 */
import '#test/apps/as_driver_app.ts';
import { describe, expect, test } from 'vitest';
import { globalMutationFailure } from '#connection/mutations/mutation_actions.ts';
import { validateVin } from '#core/texts/vin.ts';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { queries } from '#documents/operations.ts';
import { driverPressAssignmentsDone } from '#driver/assignments/driver_assignments_page_actions.ts';
import { dvirChecklistSelectors } from '#driver/dvirs/checklist/dvir_checklist_selectors.ts';
import {
  driverAdvanceToDvirSign,
  driverBeginDvir,
  driverCertifyDvir,
  driverSetDvirFormHasTrailerDefect,
  driverSetDvirFormHasVehicleDefect,
  driverSetDvirFormVehicleSafety,
  driverSetDvirLicensePlate,
  driverSetDvirLocation,
  driverSetDvirOdometerMeters,
  driverSetDvirTrailerName,
  driverSetDvirVin,
  driverTogglePreviousDefectResolution,
} from '#driver/dvirs/form/dvir_form_actions.ts';
import { selectDriverDvirForm, selectDriverDvirIsloadingNewQuery } from '#driver/dvirs/form/dvir_form_selectors.ts';
import { driverDvirDiscardPhoto, driverDvirPickPhoto } from '#driver/dvirs/form/dvir_photo_actions.ts';
import { selectDriverDvirOrgHasDvirPrePostEnforced } from '#driver/dvirs/form/dvir_settings_selectors.ts';
import { selectDriverCreateDvirMutationVariables } from '#driver/dvirs/form/dvir_submission_selectors.ts';
import { selectDriverAvailableDvirTargets } from '#driver/dvirs/form/dvir_target_selectors.ts';
import {
  selectDriverDvirFormErrors,
  selectDriverDvirNeedsUnsafeWarning,
} from '#driver/dvirs/form/dvir_validation_selectors.ts';
import { mockDvirTarget } from '#driver/dvirs/model/dvir_mocks.ts';
import type { DvirTemplate } from '#driver/dvirs/model/dvir_template_types.ts';
import {
  driverDvirIncrementDesiredPrevDvirCount,
  driverEnqueueDvirMutation,
  driverReplaceDriverDvirsState,
} from '#driver/dvirs/reports/driver_dvirs_actions.ts';
import {
  selectDriverDvirs,
  selectDriverDvirTargetPreviousDefects,
  selectDriverHasLessDvirsThanRequested,
} from '#driver/dvirs/reports/driver_dvirs_selectors.ts';
import {
  selectDriverHasCreatedNewTrailerDvir,
  selectDriverHasCreatedNewVehicleDvir,
} from '#driver/dvirs/reports/dvir_wizard_selectors.ts';
import { selectDriverHosCurrentDutyStatusId } from '#driver/hos/duty_status/driver_hos_current_duty_status_selectors.ts';
import { DriverMediaUploadState, DriverMediaUploadType } from '#driver/media_uploads/media_upload_types.ts';
import { driverSetTrailerIsPending, driverSignInToTrailer } from '#driver/trailers/driver_trailers_actions.ts';
import { selectDriverSignedInTrailerNames } from '#driver/trailers/driver_trailers_selectors.ts';
import { driverUpdateCurrentVehicleLocationUsingBackendGps } from '#driver/vehicle_locations/vehicle_locations_actions.ts';
import { globalUpdate } from '#frame/live_results/subscriptions_actions.ts';
import { ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { canadianTemplates } from '#local/cloud/demo/inspection_templates.ts';
import { canadians, haulage } from '#local/cloud/demo/organizations.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { inspections } from '#local/cloud/inspections/inspection_records.ts';
import { mediaUploads } from '#local/cloud/storage/media_uploads.ts';
import { driverAppLevers } from '#local/levers/driver_app_levers.ts';
import { inspectionLevers } from '#local/levers/inspection_levers.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import { makePath } from '#navigation/route_matching.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { confirmVehicle, trailerNamed, untilSettled } from '#test/driver/driver_equipment.ts';
import { openDvirForm, signDvirForm, startOnDvirList } from '#test/driver/driver_inspections.ts';
import { sampleDriverOrganization } from '#test/driver/sample_organization.ts';

const { truck17, truck18, truck22, pine1, unit301, lorry7, lorry8 } = demoVehicles;
const { readInspections } = inspectionLevers;
/**
 * The first Canadian template, whose items the test of a changed template answers and then
 * replaces.
 */
const [tractors] = canadianTemplates as [DvirTemplate];
/**
 * Has to be written to the phone's files before a photo can be picked from it.
 */
const PHOTO = '/photos/tire.jpg';

const form = (app: DriverApp) => app.select(selectDriverDvirForm);
const path = (app: DriverApp) => app.select(selectGlobalCurrentPath);
/**
 * Spread into an array, which keeps the order of the set, so tests can compare the order of the
 * errors too.
 */
const errors = (app: DriverApp) => [...app.select(selectDriverDvirFormErrors)];
/**
 * Answers an item of the vehicle. Left out, `hasDefect` is undefined and withdraws the answer.
 */
const answer = (app: DriverApp, key: string, hasDefect?: boolean) =>
  app.dispatch(driverSetDvirFormHasVehicleDefect({ key, hasDefect }));

describe('the beginning', () => {
  test('needs a vehicle', async () => {
    // Signs in without a vehicle, unlike most tests here.
    const app = await startOnDvirList('maria');
    app.dispatch(driverBeginDvir());
    await app.pass(10);
    // Presses the alert's button, which has to lead to the page where a vehicle is chosen.
    app.press('hos-label-selectVehicle');
    expect(path(app)).toBe(KorvaneDriverPaths.assignments);
  });

  // Beginning an inspection off duty offers to go on duty first. The two cases differ in whether a
  // question about the location comes in between, and in both the form must still be the page on
  // top.
  test.each([
    ['unchecked, where the firm forces a location,', false],
    ['after the question about the location', true],
  ])('going on duty %s closes no page', async (_, asks) => {
    const app = await startOnDvirList('maria', truck17, () => {
      // The setting and the flag below always carry the same value: both force a location typed by
      // hand when no question is expected.
      const settingsProto = { organizationComplianceSettings: { forceManualLocationForDutyStatusChanges: !asks } };
      driverAppLevers.setOrganizationSettings({ organizationId: haulage, settings: { settingsProto } });
      driverAppLevers.setFlags({
        organizationId: haulage,
        flags: { hasForceManualLocationForDutyStatusChanges: !asks },
      });
    });
    // Otherwise the phone knows the place, as the form behind the question does.
    if (asks) app.swallows = driverUpdateCurrentVehicleLocationUsingBackendGps.guard;
    app.dispatch(driverBeginDvir());
    app.press('driver-dvir-go-on-duty-modal-on-duty-button');
    await app.pass(6000);
    const isAsking = () => app.alertButtons.has('hos-prompt-setDutyStatus');
    // Presses away whatever other alerts come up, and stops at the question about the location or
    // when no alert is left.
    while (app.alert && !isAsking()) app.press();
    // Proves that the loop ended for the right reason, with the question in one case and without
    // any alert in the other.
    expect(Boolean(app.alert)).toBe(asks);
    if (asks) app.press('hos-prompt-setDutyStatus');
    await app.pass(1000);
    expect(app.select(selectDriverHosCurrentDutyStatusId)).toBe(ON_DUTY_ID);
    // Looks at the last two pages of the history. Had going on duty closed a page, the form or the
    // list beneath it would be missing.
    expect(app.store.getState().navigator.history.keys().slice(-2)).toEqual([
      KorvaneDriverPaths.dvirList,
      KorvaneDriverPaths.driverDvirForm,
    ]);
  });

  test.each([
    ['asks for no place that the phone can find out', false],
    ['and "Cancel" leads to where one can be typed', true],
  ])('%s', async (_, isPlaceUnknown) => {
    const app = await startOnDvirList('maria', truck17);
    // Swallowing this action keeps the phone from learning its place, so the question has to be
    // put.
    if (isPlaceUnknown) app.swallows = driverUpdateCurrentVehicleLocationUsingBackendGps.guard;
    app.dispatch(driverBeginDvir());
    app.press('driver-dvir-go-on-duty-modal-on-duty-button');
    await app.pass(6000);
    if (isPlaceUnknown) app.press('hos-prompt-cancelDutyStatus');
    expect(app.alert).toBeUndefined();
    // Comparing two booleans covers both cases in one line: the page for changing the duty status
    // is open exactly when the place is unknown.
    expect(path(app) === KorvaneDriverPaths.hosDutyStatusChange).toBe(isPlaceUnknown);
    // The counterpart: without the question the driver is on duty by now, and after "Cancel" he
    // isn't.
    expect(app.select(selectDriverHosCurrentDutyStatusId) === ON_DUTY_ID).toBe(!isPlaceUnknown);
  });

  test('fills in what the backend knows, but not over what the driver has typed', async () => {
    const app = await startOnDvirList('tom');
    // The last argument leaves no time for the backend's answer, so the location is typed before
    // it arrives.
    await openDvirForm(app, 0, 0);
    app.dispatch(driverSetDvirLocation('Gate 4'));
    await app.pass(2000);
    // The typed location has survived, while the plate and the odometer, which nobody typed, are
    // filled in.
    expect(form(app)).toMatchObject({ location: 'Gate 4', licensePlate: 'KV 018', odometerMeters: expect.any(Number) });
    // The photos are filed under the ids of the earlier defects. The keys of an object are
    // strings, hence '2' and '3'.
    expect(Object.keys(form(app).previousDefectPhotos)).toEqual(['2', '3']);
  });

  // Leaves a form at its signature, goes elsewhere and opens a form again. If the old signing page
  // stayed in the history, going back could lead to the signature of a form that no longer exists.
  test('leaves no way back to the signature under a former form', async () => {
    const app = await startOnDvirList('maria', truck17);
    await openDvirForm(app);
    app.dispatch(driverAdvanceToDvirSign());
    await app.pass(0);
    // The alert of an arrival leads to the stop, whose tasks begin with an inspection.
    app.dispatch(globalNavigate(makePath(KorvaneDriverPaths.dispatchJob, { dispatchRouteId: 4, dispatchJobId: 7 })));
    await openDvirForm(app);
    const { history } = app.store.getState().navigator;
    // Both checks are needed: the history must hold the new form, and the signing page must have
    // gone.
    expect(history.has(KorvaneDriverPaths.driverDvirForm)).toBe(true);
    expect(history.has(KorvaneDriverPaths.dvirSign)).toBe(false);
  });

  test("nothing of a discarded form, not even a late answer, lands in a trailer's", async () => {
    const app = await startOnDvirList('tom');
    app.dispatch(driverSignInToTrailer(trailerNamed(app, 'Flatbed 2')));
    await untilSettled(app);
    // Answers now take 500 ms, but the first form is left after 10. They arrive when the trailer's
    // form is already open, which is the case to be tested.
    app.line.delayMs = 500;
    await openDvirForm(app, 0, 10);
    answer(app, '18', true);
    // Looks up the trailer's position by name, so the test doesn't depend on the order of the
    // targets. The long wait gives the late answers time to come in.
    await openDvirForm(
      app,
      app.select(selectDriverAvailableDvirTargets).findIndex(({ instanceName }) => instanceName === 'Flatbed 2'),
      10_000,
    );
    // Neither the defect marked before nor the photos and the location fetched for the vehicle may
    // show up here.
    expect(form(app)).toEqual(expect.objectContaining({ vehicleDefects: {}, previousDefectPhotos: {}, location: '' }));
    // Checked by itself, because a field that is undefined and one that is absent should both
    // pass.
    expect(form(app).odometerMeters).toBeUndefined();

    app.dispatch(driverSetDvirFormHasTrailerDefect({ key: '40', hasDefect: true }));
    await signDvirForm(app, 'unsafe');
    await untilSettled(app);
    // The sent report has no vehicle and no vehicle defects, and just the one trailer defect that
    // was marked in its own form.
    expect(app.select(selectDriverDvirs).filter(({ label }) => label === 'Flatbed 2')).toMatchObject([
      { isUploading: false, vehicleId: 0, vehicleDefects: [], annotatedTrailerDefects: [{ label: 'Doors' }] },
    ]);
  });
});

describe('the errors of a form', () => {
  test('a British one, in their order; only a VIN that can be edited is judged', async () => {
    const app = await startOnDvirList('harry', lorry8);
    // Offline, nothing from the backend can fill in fields and so remove errors from the list.
    app.goOffline();
    await openDvirForm(app, 1);
    // States what the form starts with. The VIN is already invalid here, yet `invalidVin` is
    // absent from the errors below, since this VIN can't be edited.
    expect([validateVin(form(app).vin ?? ''), form(app).inspectionType, form(app).walkaroundPhotos.length]).toEqual([
      false,
      1,
      7,
    ]);
    // Blanks alone count as a missing plate.
    app.dispatch(driverSetDvirLicensePlate('  '));
    // One character more than the 190 that pass further down.
    app.dispatch(driverSetDvirTrailerName('T'.repeat(191)));
    // The array is compared as a whole, so the order of the errors is part of the test.
    expect(errors(app)).toEqual([
      'missingWalkaroundPhotos',
      'missingSafety',
      'missingOdometer',
      'missingLicensePlate',
      'trailerNameLength',
      'missingVehicleDefectInspections',
      'missingTrailerDefectInspections',
    ]);

    // Changes to a vehicle whose VIN can be edited, so that a wrong one now counts as an error.
    await confirmVehicle(app, lorry7);
    await openDvirForm(app, 1);
    // With its two blanks this is 192 characters long and still passes, so the length is judged
    // without the blanks around the name.
    app.dispatch(driverSetDvirTrailerName(` ${'T'.repeat(190)} `));
    app.dispatch(driverSetDvirVin('1KVAHHDR0RL000708'));
    expect(errors(app)).toContain('invalidVin');
    expect(errors(app)).not.toContain('trailerNameLength');
  });

  test('after a change of the template the new item is missing, and the defect of the old one is sent as "Other"', async () => {
    const app = await startOnDvirList('claire', unit301);
    await openDvirForm(app);
    // Sets the first item apart. It is the one to be dropped from the template after it has been
    // answered.
    const [gone, ...kept] = tractors.defectTypes;
    // Answers every item, with a defect on the first alone, so nothing but the safety is missing
    // before the change.
    for (const { uuid } of tractors.defectTypes) answer(app, uuid, uuid === gone?.uuid);
    expect(errors(app)).toEqual(['missingSafety']);

    // Drops the first item and adds one that has no answer yet, by which the finished list becomes
    // incomplete again.
    const dvirTemplates = [{ ...tractors, defectTypes: [...kept, { uuid: 'new', label: 'Chains', section: 1 }] }];
    driverAppLevers.setOrganizationSettings({ organizationId: canadians, settings: { dvirTemplates } });
    // Waits for the new template to reach the phone. The missing answer is the sign that it has.
    await app.until((state) => selectDriverDvirFormErrors(state).has('missingVehicleDefectInspections'));
    // Two of two items are answered and no defect is counted, although the left-over defect still
    // exists. The counts go by the template's items.
    expect(app.select(dvirChecklistSelectors.vehicleDefects.counts).get(0)).toEqual({
      numPossibleDefects: 2,
      numInteractedDefects: 2,
      numDefects: 0,
    });
    // The left-over defect is still drawn, as the last item of the last section, so the driver can
    // see and change it.
    expect(app.select(dvirChecklistSelectors.vehicleDefects.sections).at(-1)?.data.at(-1)).toMatchObject({
      key: gone?.uuid,
      label: 'Other',
    });
    answer(app, 'new', false);
    expect(errors(app)).toEqual(['missingSafety']);

    // Offline, the entry can be compared while it is uploading, and again once the backend has
    // taken it.
    app.goOffline();
    await signDvirForm(app, 'unsafe');
    const labels = () =>
      app
        .select(selectDriverDvirs)
        .map((entry) => [entry.isUploading, entry.annotatedVehicleDefects.map(({ label }) => label)]);
    expect(labels()).toEqual([[true, ['Other']]]);
    app.goOnline();
    await untilSettled(app);
    // The label has to be the same from the backend as it was from the phone alone.
    expect(labels()).toEqual([[false, ['Other']]]);
  });
});

describe('a signed report', () => {
  test('sends numbers rising, then uuids as answered, and is queued once', async () => {
    const app = await startOnDvirList('tom');
    app.goOffline();
    await openDvirForm(app);
    // Answered in mixed order on purpose. An object lists keys that are whole numbers first and
    // rising, and other keys in the order in which they were added.
    for (const key of ['9b', '30', '1a', '7']) answer(app, key, true);
    // Withdrawing and answering anew moves '9b' behind '1a', which gives 7, 30, '1a', '9b' in the
    // report.
    answer(app, '9b');
    answer(app, '9b', true);
    // An item found fine isn't sent among the defects.
    answer(app, '2', false);
    // Sent as 1609, without the fraction.
    app.dispatch(driverSetDvirOdometerMeters(1609.344));
    // Each call toggles. Defect 5 is toggled twice and drops out, which leaves 3 and 2 in the
    // order of the presses.
    for (const id of [3, 2, 5, 5]) app.dispatch(driverTogglePreviousDefectResolution(id));
    await signDvirForm(app, 'safe');
    // Certifies a second time, as a double press would. `others` must stay empty, or the report
    // would be queued twice.
    app.dispatch(driverCertifyDvir());

    const [sent, ...others] = app.actions
      .filter(driverEnqueueDvirMutation.guard)
      .flatMap(({ payload }) => payload.variablesWithMetadata.variables.dvirs);
    expect(sent?.vehicleDefects.map(({ defectType, defectTypeUuid }) => defectType ?? defectTypeUuid)).toEqual([
      7,
      30,
      '1a',
      '9b',
    ]);
    expect(sent).toMatchObject({
      odometerMeters: 1609,
      resolvedDefectIds: [3, 2],
      trailerName: '',
      trailerDeviceId: null,
    });
    expect([others, path(app)]).toEqual([[], KorvaneDriverPaths.dvirList]);
  });

  // The hours decide: after one hour the answer is still there, after sixteen the form opens
  // empty.
  test.each([
    [1, ['2']],
    [16, []],
  ])('that a dead battery has interrupted %i h ago opens with the ticks %o', async (hours, ticks) => {
    const app = await startOnDvirList('maria', truck17);
    await openDvirForm(app);
    answer(app, '2', false);
    // Gives the app a few seconds to store the form before it is killed without warning.
    await app.pass(5000);
    await app.kill();
    await app.pass(hours * MILLISECONDS_IN_HOUR);
    await app.start();
    await untilSettled(app);
    await openDvirForm(app);
    expect(Object.keys(app.select(selectDriverDvirForm).vehicleDefects)).toEqual(ticks);
  });

  test('stays with its own truck when the driver changes to another without a network', async () => {
    const app = await startOnDvirList('tom');
    const listed = () => app.select(selectDriverDvirs).map(({ label, isUploading }) => [label, isUploading]);
    app.goOffline();
    app.dispatch(driverBeginDvir());
    await openDvirForm(app);
    // Changes the truck while the form for the first one is open. The report must keep the truck
    // it was begun for.
    await confirmVehicle(app, truck22);
    await signDvirForm(app, 'safe');
    // The list shows the present truck's reports, so the one just signed for the former truck
    // doesn't appear.
    expect(listed()).toEqual([]);

    await openDvirForm(app);
    // Undefined means not known, which differs from an empty list: offline, the phone has no
    // defects of this truck.
    expect(app.select(selectDriverDvirTargetPreviousDefects)).toBeUndefined();
    await signDvirForm(app, 'unsafe');
    // The waiting report has to survive a restart of the app.
    await app.restart();
    expect(listed()).toEqual([['Truck 22', true]]);
    app.goOnline();
    await untilSettled(app);
    expect(listed()).toEqual([['Truck 22', false]]);
    // Counts the backend's records by vehicle, to see that the first report didn't land on the
    // second truck.
    expect([truck18, truck22].map((vehicleId) => readInspections({ vehicleId }).length)).toEqual([61, 1]);
  });

  test('keeps a target that was the only choice, and is listed before any download', async () => {
    const app = await startOnDvirList('maria', truck17, () =>
      driverAppLevers.setOrganizationSettings({
        organizationId: haulage,
        settings: { driverAppFeatureSettings: { hosEnabled: false } },
      }),
    );
    app.goOffline();
    // Clears the reports, as on a phone that hasn't downloaded any yet.
    app.dispatch(driverReplaceDriverDvirsState(null));
    app.dispatch(driverBeginDvir());
    await app.pass(10);
    // The trailer comes after the form was begun with the truck as its only target. The report
    // must still be for the truck.
    app.dispatch(driverSignInToTrailer(trailerNamed(app, 'T100')));
    await signDvirForm(app, 'safe');
    // The first report counts as the vehicle's alone, so a wizard would still ask for the
    // trailer's.
    expect([
      app.select(selectDriverHasCreatedNewVehicleDvir),
      app.select(selectDriverHasCreatedNewTrailerDvir),
    ]).toEqual([true, false]);
    await openDvirForm(app, 1);
    await signDvirForm(app, 'safe');
    // The report signed last stands first.
    expect(app.select(selectDriverDvirs).map(({ label }) => label)).toEqual(['T100', 'Truck 17']);
    expect(app.select(selectDriverHasCreatedNewTrailerDvir)).toBe(true);
  });

  test("doesn't stay uploading behind more newer ones than the list holds", async () => {
    const app = await startOnDvirList('sam', pine1);
    const waiting = () => app.select(selectDriverDvirs).filter(({ isUploading }) => isUploading);
    app.goOffline();
    // Seven reports are more than the five that the list holds at the end, so two of them lie
    // beyond what is downloaded.
    for (let signed = 0; signed < 7; signed += 1) {
      await openDvirForm(app);
      await signDvirForm(app, 'safe');
    }
    expect(waiting()).toHaveLength(7);
    // Asks for a longer list, which has room for the waiting reports at first.
    app.dispatch(driverDvirIncrementDesiredPrevDvirCount());
    app.goOnline();
    await app.untilSent();
    await app.pass(1000);
    // Makes the list short again, and so has it downloaded while the phone still lays over it what it has just sent.
    app.dispatch(driverBeginDvir());
    await app.pass(30_000);
    expect(waiting()).toEqual([]);
    // The list is back to five, and none of them is still marked as uploading.
    expect(app.select(selectDriverDvirs)).toHaveLength(5);
  });

  test("of a trailer that the driver drops at once doesn't stay uploading", async () => {
    const app = await startOnDvirList('tom');
    app.goOffline();
    await openDvirForm(app, 1);
    await signDvirForm(app, 'safe');
    const waiting = () => app.select(selectDriverDvirs).filter(({ isUploading }) => isUploading);
    // Makes sure that the report waits under the trailer's name, or the empty list at the end
    // would prove nothing.
    expect(waiting()).toMatchObject([{ label: 'T108' }]);
    // Drops the trailer before the report is sent. Pressing "Done" below confirms it.
    app.dispatch(driverSetTrailerIsPending([trailerNamed(app, 'T108').trailer.id, false]));
    app.dispatch(driverPressAssignmentsDone());
    app.goOnline();
    await untilSettled(app);
    // Neither the trailer nor a waiting entry is left, even though the trailer's reports no longer
    // concern the driver.
    expect([app.select(selectDriverSignedInTrailerNames), waiting()]).toEqual([[], []]);
  });

  test('turns resolved with its last defect, and only then gets the signature of a safe one', async () => {
    const app = await startOnDvirList('sam', pine1);
    // This target covers vehicle and trailer, so one report can carry a defect of each.
    await openDvirForm(app, 1);
    answer(app, '18', true);
    app.dispatch(driverSetDvirFormHasTrailerDefect({ key: '40', hasDefect: true }));
    await signDvirForm(app, 'unsafe');
    const states = [];
    // Each round resolves at most one defect. After the first, one of two is open and the report
    // stays unsafe; after the second it is resolved, but by a driver who signs "unsafe"; the third
    // brings the signature of a safe one.
    for (const verdict of ['safe', 'unsafe', 'safe'] as const) {
      await untilSettled(app);
      await openDvirForm(app);
      // By the third round no defect is open, so there may be nothing to toggle.
      const [open] = app.select(selectDriverDvirTargetPreviousDefects) ?? [];
      if (open) app.dispatch(driverTogglePreviousDefectResolution(open.id));
      app.dispatch(driverSetDvirFormVehicleSafety(verdict));
      // The warning depends on the verdict, and is due even in the round that resolves the last
      // defect.
      expect(app.select(selectDriverDvirNeedsUnsafeWarning)).toBe(verdict === 'unsafe');
      await signDvirForm(app, verdict);
      await untilSettled(app);
      // Finds the first report by its trailer defect, since the reports of the later rounds have
      // none.
      const first = app.select(selectDriverDvirs).find(({ trailerDefects }) => trailerDefects.length > 0);
      states.push([first?.safetyResolution, first?.nextSafeDvirDriver?.name, first?.nextDriver]);
    }
    expect(states).toEqual([
      ['unsafe', undefined, null],
      ['resolved', undefined, null],
      ['resolved', 'Sam Pine', null],
    ]);
  });

  test('closes the defects that it resolves at once, also without a network', async () => {
    const app = await startOnDvirList('tom');
    app.goOffline();
    await openDvirForm(app);
    const open = () => app.select(selectDriverDvirTargetPreviousDefects)?.map(({ id }) => id);
    // The earlier defects were downloaded before the network went away, so they can be resolved
    // offline.
    expect(open()).toEqual([2, 3]);
    app.dispatch(driverTogglePreviousDefectResolution(2));
    await signDvirForm(app, 'safe');
    await openDvirForm(app);
    // No backend has answered yet. The phone itself has to take defect 2 away on account of the
    // report that waits.
    expect(open()).toEqual([3]);
  });

  test('of a trailer that the driver has handed on is resolved when the next one finds it safe', async () => {
    const app = await startOnDvirList('tom');
    await openDvirForm(app, 1);
    await signDvirForm(app, 'unsafe');
    // Hands the trailer on, so the later safe report comes from somebody who isn't this driver.
    app.dispatch(driverSetTrailerIsPending([trailerNamed(app, 'T108').trailer.id, false]));
    app.dispatch(driverPressAssignmentsDone());
    await untilSettled(app);
    const [own] = readInspections({ trailerId: trailerNamed(app, 'T108').trailer.id });
    // Writes the next driver's report straight into the backend. It is a copy of the first one,
    // signed a second later by Maria and without need of correction.
    inspections.put({
      ...inspections.get(own?.id ?? 0),
      id: 9001,
      authorDriverId: demoDrivers.maria,
      authorSignedAtMs: (own?.authorSignedAtMs ?? 0) + 1000,
      createdAtMs: (own?.createdAtMs ?? 0) + 1000,
      defectsNeedCorrection: false,
    });
    await untilSettled(app);
    // Found by its id, because the safe report may stand in the list as well.
    expect(app.select(selectDriverDvirs).find(({ id }) => id === own?.id)?.safetyResolution).toBe('resolved');
  });

  test('that arrives late bears no signature of a driver who had signed the next one by then', async () => {
    const app = await startOnDvirList('maria', truck17);
    app.goOffline();
    await openDvirForm(app);
    await signDvirForm(app, 'unsafe');
    // Puts a safe report by Tom into the backend, signed and arrived at the phone's present time.
    // The id is one more than the number of records, so a second call doesn't replace the first.
    const findSafe = () =>
      inspections.put({
        ...inspections.get(1),
        id: inspections.all().length + 1,
        vehicleId: truck17,
        authorDriverId: demoDrivers.tom,
        authorSignedAtMs: app.phone.clock.nowMs(),
        arrival: { atMs: app.phone.clock.nowMs(), phone: 'of Tom' },
      });
    // Tom signs a minute after Maria, but while her report is still on her phone.
    await app.pass(MILLISECONDS_IN_MINUTE);
    findSafe();
    app.goOnline();
    const signatures = async () => {
      await untilSettled(app);
      // Picks Maria's report by its need for correction, which Tom's copies aren't meant to have.
      const own = readInspections({ vehicleId: truck17 }).find(({ defectsNeedCorrection }) => defectsNeedCorrection);
      return [own?.defectsCorrected, own?.nextSafeDvirDriver?.name, own?.nextDriver?.name];
    };
    // Tom's signature is later than hers, but he signed before her report had arrived. He can't
    // have seen it, so it stays uncorrected.
    expect(await signatures()).toEqual([false, undefined, undefined]);
    // A second safe report, signed after the arrival, is the one that counts.
    findSafe();
    expect(await signatures()).toEqual([true, 'Tom Becker', 'Tom Becker']);
  });

  test("is refused in another driver's name", async () => {
    const app = await startOnDvirList('maria', truck17);
    await openDvirForm(app);
    // Without a verdict on safety the form isn't complete and yields no variables for sending.
    app.dispatch(driverSetDvirFormVehicleSafety('safe'));
    const record = app.select(selectDriverCreateDvirMutationVariables);
    if (!record) throw new Error('The form is not complete');
    // Keeps the whole report and exchanges the author alone, so the refusal can have no other
    // cause.
    const dvirs = record.variables.dvirs.map((dvir) => ({ ...dvir, authorDriverId: demoDrivers.tom }));
    app.dispatch(
      driverEnqueueDvirMutation({
        variablesWithMetadata: { ...record, variables: { ...record.variables, dvirs } },
        target: mockDvirTarget,
        uuid: 'forged',
      }),
    );
    // Waits for the failure to be reported, as an empty backend alone might just mean that nothing
    // had been sent yet.
    await app.until(() => app.actions.some(globalMutationFailure.guard));
    expect(readInspections({ vehicleId: truck17 })).toEqual([]);
  });
});

// The same test for two drivers, whose phones upload their photos in different ways.
describe.each([
  ['the queue', 'maria', truck17],
  ['the older library', 'sam', pine1],
] as const)('photos with %s', (_, driver, vehicleId) => {
  test('a replaced one and one whose item is gone are deleted; the others arrive', async () => {
    const app = await startOnDvirList(driver, vehicleId);
    await app.phone.files.write(PHOTO, new Blob(['tire']));
    await openDvirForm(app);
    // With a uuid it replaces that photo, without one it adds another.
    const pick = (defectKey: string, uuid?: string) =>
      app.dispatch(driverDvirPickPhoto({ place: { kind: 'vehicleDefects', defectKey, uuid }, uri: PHOTO }));
    const uuids = () => form(app).vehicleDefects['30']?.photos.map(({ uuid }) => uuid) ?? [];
    answer(app, '30', true);
    answer(app, '18', true);
    for (const key of ['30', '30', '30', '18']) pick(key);
    // Withdraws the item that has just received a photo, so this photo no longer belongs to
    // anything.
    answer(app, '18');
    await app.pass(MILLISECONDS_IN_MINUTE);
    // Item 30 has three photos by now. The first is replaced and the third discarded, which leaves
    // two.
    const [first, second, third] = uuids();
    pick('30', first);
    app.dispatch(driverDvirDiscardPhoto({ kind: 'vehicleDefects', defectKey: '30', uuid: third }));
    await app.pass(2 * MILLISECONDS_IN_MINUTE);

    // The new photo takes the place of the first, under another uuid, and the second keeps its
    // position.
    expect([Object.keys(form(app).vehicleDefects), uuids()]).toEqual([
      ['30'],
      [expect.not.stringMatching(first ?? ''), second],
    ]);
    // Orphaned uploads are left out. What remains must be exactly the photos that the form still
    // shows.
    const held = mediaUploads
      .all()
      .filter(({ driverId, state }) => driverId === demoDrivers[driver] && state !== DriverMediaUploadState.Orphaned)
      .filter(({ type }) => type === DriverMediaUploadType.DVIR);
    // Sorted on both sides, since the order of the uploads needn't be that of the form.
    expect(held.map(({ id, state }) => [id, state]).sort()).toEqual(
      uuids()
        .map((uuid) => [uuid, DriverMediaUploadState.Uploaded])
        .sort(),
    );
  });
});

test('"More DVIRs" ends where the backend has no more, and a result of either list ends the wait', async () => {
  const app = await startOnDvirList('tom', undefined, () => {
    // Thins out the backend's records, so that seven of the truck's reports are left and the end
    // of the list comes within reach.
    for (let id = 1; id <= 53; id += 1) inspections.remove(id);
  });
  expect(app.select(selectDriverHasLessDvirsThanRequested)).toBe(false);
  app.dispatch(driverDvirIncrementDesiredPrevDvirCount());
  // Asking for more than there is has to end in the knowledge that there is less, or the button
  // would stay forever.
  await app.until(selectDriverHasLessDvirsThanRequested);
  expect(app.select(selectDriverDvirs).filter(({ vehicleId }) => vehicleId)).toHaveLength(7);

  // Offline, the next request can't be answered, so the wait goes on until the test supplies a
  // result by hand.
  app.goOffline();
  app.dispatch(driverDvirIncrementDesiredPrevDvirCount());
  // A result of the trailers' list, and an empty one at that. It has to end the wait as well,
  // without one for the vehicle.
  app.dispatch(
    globalUpdate({
      query: queries.BrixDriverTrailerDvirList,
      state: 'subscribed',
      result: { organization: { id: 1, trailers: [] } },
    }),
  );
  expect(app.select(selectDriverDvirIsloadingNewQuery)).toBe(false);
});

// The setting is on in both cases, so the country alone makes the difference.
test.each([
  ['us', true],
  ['gb', false],
])('in "%s" the choice of pre-trip or post-trip can be required: %s', (id, isRequired) => {
  const { settingsProto, locale } = sampleDriverOrganization;
  const org = {
    ...sampleDriverOrganization,
    locale: { ...locale, id },
    settingsProto: { ...settingsProto, dvirPreOrPostTripRequired: true },
  };
  // `resultFunc` is the selector's last step by itself, so an organization is enough and no state
  // has to be built.
  expect(selectDriverDvirOrgHasDvirPrePostEnforced.resultFunc(org)).toBe(isRequired);
});
