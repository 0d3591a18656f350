import '#test/apps/as_driver_app.ts';
import { describe, expect, test } from 'vitest';
import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import type { Dispatchable } from '#core/store/actions.ts';
import { deviceNow, now } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { queries } from '#documents/operations.ts';
import { driverPressAssignmentsDone } from '#driver/assignments/driver_assignments_page_actions.ts';
import {
  driverAssignmentsReviewOnAccept,
  driverAssignmentsReviewOnReject,
  driverAssignmentsReviewToggleVehicle,
} from '#driver/assignments/driver_assignments_review_actions.ts';
import { selectDriverDocumentsTemplates } from '#driver/documents/driver_documents_selectors.ts';
import {
  driverCertifyDvir,
  driverSetDvirFormVehicleSafety,
  driverSetDvirTarget,
} from '#driver/dvirs/form/dvir_form_actions.ts';
import { driverDvirExitForm } from '#driver/dvirs/form/dvir_leave_actions.ts';
import { selectDriverAvailableDvirTargets, selectDriverDvirTarget } from '#driver/dvirs/form/dvir_target_selectors.ts';
import { DvirTargetType, VehicleSafety } from '#driver/dvirs/model/dvir_constants.ts';
import { driverHosCarrierEditUpdateStateToNextPendingChartState } from '#driver/hos/carrier_edits/driver_hos_carrier_edits_actions.ts';
import {
  selectDriverHasReviewedCarrierEdits,
  selectDriverHosNextCivilDateWithCarrierEdits,
} from '#driver/hos/carrier_edits/pending_carrier_edits_selectors.ts';
import {
  driverAcceptRejectCarrierEditsIntent,
  driverHosOnPressCertifyCharts,
} from '#driver/hos/chart_changes/chart_change_actions.ts';
import {
  driverHosDutyStatusChangeComponentSetSelectedDutyStatus,
  driverHosDutyStatusChangeComponentSubmit,
} from '#driver/hos/duty_status_change/duty_status_change_actions.ts';
import { selectDriverCurrentRoute } from '#driver/routes/driver_route_selectors.ts';
import { driverSetTrailerIsPending } from '#driver/trailers/driver_trailers_actions.ts';
import {
  driverClaimDespiteMutex,
  driverConfirmPendingVehicle,
  driverPickVehicle,
} from '#driver/vehicles/vehicle_pages_actions.ts';
import {
  driverExecuteNextWizardNode,
  driverFinishWizard,
  driverResumeWizard,
  driverSkipWizardNode,
} from '#driver/wizards/driver_wizards_actions.ts';
import {
  selectDriverCurrentNodeUuid,
  selectDriverCurrentWizardIsLoading,
} from '#driver/wizards/driver_wizards_selectors.ts';
import type { WizardStepSample } from '#driver/wizards/mock_wizards.ts';
import { allWizardNodes } from '#driver/wizards/mock_wizards.ts';
import { wizardTreeToWizardList } from '#driver/wizards/wizard_tree.ts';
import { guardSubscribedUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import type { DemoDriver } from '#local/cloud/demo/drivers.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { haulage } from '#local/cloud/demo/organizations.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { assignEquipment } from '#local/cloud/equipment/carrier_assignments.ts';
import { trailersOf } from '#local/cloud/equipment/trailers.ts';
import { pinVehicle } from '#local/cloud/equipment/vehicle_pins.ts';
import { changeHoursSettings } from '#local/cloud/hours/hours_settings.ts';
import { setFaults } from '#local/faults.ts';
import { driverAppLevers } from '#local/levers/driver_app_levers.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalNavigate, globalReplaceNavigationAbove } from '#navigation/navigation_actions.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { atHome, describeWizard, doInWizard, inStep, signInToWizard } from '#test/driver/driver_wizards.ts';

const { home } = KorvaneDriverPaths;
const skip = driverSkipWizardNode();
const fuelReceipt = { name: 'submitDocument', documentTemplateName: 'Fuel receipt' };
const hasFinished = (app: DriverApp) => app.actions.some(driverFinishWizard.guard);

test('each step stands alone above home, but for the two that are pushed', async () => {
  const app = await signInToWizard('tom', wizardTreeToWizardList(allWizardNodes('Fuel receipt')), () => {
    assignEquipment(demoDrivers.tom, { shippingDocs: 'BOL-1' });
  });
  const seen = [describeWizard(app).pages];
  while (!hasFinished(app)) seen.push((await doInWizard(app, skip)).pages);
  expect(seen).toEqual([
    'home vehiclePicker',
    'home bulkAssignDrivingSegments',
    'home assignments',
    'home assignments',
    'home hosCertifyLog',
    'home hosCertifyLog hosCarrierEdits',
    // The driver is on duty already, so the step for that is passed over.
    'home hosCertifyLog hosCarrierEdits driverDvirForm',
    'home dvirSelectTarget',
    'home documentSummary',
    'home assignmentsReview',
    'home',
  ]);
  expect(app.actions.filter(globalCreateToastMessage.guard).map(({ payload }) => payload.title)).toEqual([
    { id: 'wizard-allTasksComplete' },
  ]);
  expect(app.select(selectDriverCurrentRoute).path).toBe(home);
});

const exempt = () => changeHoursSettings(demoDrivers.maria, { eldExempt: true });

test.each<[string, DemoDriver, WizardStepSample, (() => void)?]>([
  ['a pinned vehicle', 'maria', { name: 'selectVehicle' }, () => pinVehicle(demoDrivers.maria, demoVehicles.truck17)],
  ['unassigned driving in Canada', 'luc', { name: 'reviewUnassignedHours' }],
  ['shipping ids without US hours', 'jana', { name: 'enterShippingIds' }],
  ['logs of an exempt driver', 'maria', { name: 'certifyLogs' }, exempt],
  ['duty of an exempt driver', 'maria', { name: 'goOnDuty', requisiteCondition: 'isOnDuty' }, exempt],
  ['no edits of the carrier', 'maria', { name: 'reviewCarrierEdits' }],
  ['no vehicle to inspect', 'maria', { name: 'performVehicleDvir', requisiteCondition: 'hasCreatedVehicleDvir' }],
  ['no trailer to inspect', 'maria', { name: 'performTrailerDvir' }],
  ['no assignment', 'maria', { name: 'reviewCarrierAssignment' }],
  ['a document without a name', 'maria', { name: 'submitDocument' }],
  ['a template that the firm lacks', 'maria', { ...fuelReceipt, documentTemplateName: 'Toll receipt' }],
  ['a prerequisite that fails', 'maria', { name: 'goOnDuty', prerequisiteConditions: ['hasTrailer'] }],
])('passed without a page: %s', async (_, driver, step, prepare) => {
  const app = await signInToWizard(driver, [step], prepare);
  expect([describeWizard(app), hasFinished(app)]).toEqual([atHome, true]);
  expect(
    app.actions.filter((action) => globalReplaceNavigationAbove.guard(action) || globalNavigate.guard(action)),
  ).toEqual([]);
});

test('a run of skipped steps is over before the dispatch returns', async () => {
  const names = ['selectVehicle', 'reviewCarrierEdits', 'performTrailerDvirV2', 'reviewCarrierAssignment', 'goOnDuty'];
  const app = await signInToWizard(
    'maria',
    names.map((name) => ({ name })),
  );
  app.dispatch(driverExecuteNextWizardNode({}));
  expect(describeWizard(app)).toEqual(inStep('goOnDuty', 'home hosGoOnDuty'));
});

test('a step that loads is left after three seconds, unless it has work', async () => {
  const steps = [{ name: 'reviewUnassignedHours', requisiteCondition: 'isOnDuty' }, { name: 'certifyLogs' }];
  const app = await signInToWizard('wanda', [{ name: 'selectVehicle' }, ...steps]);
  await doInWizard(app, skip);
  await app.pass(2900);
  expect([describeWizard(app).step, app.select(selectDriverCurrentWizardIsLoading)]).toEqual([
    'reviewUnassignedHours',
    true,
  ]);
  await app.pass(1100);
  expect(describeWizard(app).step).toBe('certifyLogs');

  await app.pass(4000);
  const { driverWizards, toggles } = app.store.getState();
  await app.pass(5000);
  expect([describeWizard(app).step, app.select(selectDriverCurrentWizardIsLoading)]).toEqual(['certifyLogs', false]);
  expect(app.store.getState().driverWizards).toBe(driverWizards);
  expect(app.store.getState().toggles).toBe(toggles);
});

test('a document waits on the banner until the templates have come', async () => {
  const app = await signInToWizard(
    'maria',
    [{ ...fuelReceipt, requisiteCondition: 'hasCompletedDocument' }],
    (unready) => {
      unready.swallows = (action) => guardSubscribedUpdateAction(queries.BrixDriverDriverDocuments, action);
    },
  );
  expect([describeWizard(app), hasFinished(app)]).toEqual([{ ...atHome, step: 'submitDocument' }, false]);

  await app.restart();
  await app.until(selectDriverDocumentsTemplates);
  expect(await doInWizard(app, driverResumeWizard(home))).toEqual(inStep('submitDocument', 'home documentSummary'));
});

test('a required step is left as soon as its task is done, also without a network', async () => {
  const done = () => driverExecuteNextWizardNode({});
  const trailerId = () => trailersOf(haulage).find(({ name }) => name === 'T105')?.id ?? 0;
  const tasks: readonly [name: string, requisite: string, doTask: () => readonly Dispatchable[]][] = [
    ['selectVehicle', 'hasVehicle', () => [driverPickVehicle(demoVehicles.truck25), driverConfirmPendingVehicle()]],
    [
      'selectTrailer',
      'hasTrailer',
      () => [driverSetTrailerIsPending([trailerId(), true]), driverPressAssignmentsDone()],
    ],
    ['certifyLogs', 'hasCertifiedLogs', () => [driverHosOnPressCertifyCharts(), done()]],
    [
      'goOnDuty',
      'isOnDuty',
      () => [
        driverHosDutyStatusChangeComponentSetSelectedDutyStatus(ON_DUTY_ID),
        driverHosDutyStatusChangeComponentSubmit(),
        done(),
      ],
    ],
    ['reviewCarrierAssignment', 'hasReviewedCarrierAssignment', () => [driverAssignmentsReviewOnReject()]],
  ];
  const app = await signInToWizard(
    'wanda',
    tasks.map(([name, requisiteCondition]) => ({ name, requisiteCondition })),
  );
  app.goOffline();
  for (const [name, , doTask] of tasks) {
    expect(await doInWizard(app, skip)).toMatchObject({ step: name, alert: 'wizard-stepMustBeCompleted' });
    app.press();
    expect((await doInWizard(app, ...doTask())).alert, name).toBeUndefined();
  }
  expect(describeWizard(app)).toEqual(atHome);
});

test('an assigned vehicle that another driver holds leads one step on, once it is claimed', async () => {
  const steps = [{ name: 'reviewCarrierAssignment' }, { name: 'goOnDuty' }, { name: 'enterShippingIds' }];
  const app = await signInToWizard('maria', steps, () =>
    assignEquipment(demoDrivers.maria, { vehicleId: demoVehicles.truck18 }),
  );
  const asked = await doInWizard(app, driverAssignmentsReviewToggleVehicle(), driverAssignmentsReviewOnAccept());
  expect(asked).toEqual(inStep('reviewCarrierAssignment', 'home assignmentsReview mutexWarningVehicleConfirm'));
  expect(await doInWizard(app, driverClaimDespiteMutex('vehicle'))).toEqual(inStep('goOnDuty', 'home hosGoOnDuty'));
});

describe('edits of the carrier on two days', () => {
  const submit = () => driverAcceptRejectCarrierEditsIntent();
  const inReview = inStep('reviewCarrierEdits', 'hosCarrierEdits');
  const signIn = (requisiteCondition?: string) =>
    signInToWizard('wanda', [{ name: 'reviewCarrierEdits', requisiteCondition }, { name: 'goOnDuty' }]);

  test('the wizard moves on after the last', async () => {
    const app = await signIn();
    expect(await doInWizard(app, submit())).toEqual(inReview);
    expect(await doInWizard(app, submit())).toEqual(inStep('goOnDuty', 'home hosGoOnDuty'));
    expect(app.select(selectDriverHasReviewedCarrierEdits)).toBe(true);
  });

  test('a required step returns to a day that was passed over', async () => {
    const app = await signIn('hasReviewedCarrierEdits');
    const passOver = driverHosCarrierEditUpdateStateToNextPendingChartState(
      app.select(selectDriverHosNextCivilDateWithCarrierEdits),
    );
    expect(await doInWizard(app, passOver, submit())).toEqual(inReview);
    expect((await doInWizard(app, submit())).step).toBe('goOnDuty');
  });
});

describe('an inspection', () => {
  const required = { name: 'performVehicleDvirV2', requisiteCondition: 'hasCreatedVehicleDvir' };
  const inspect = async (app: DriverApp) => {
    await app.pass(2000);
    return doInWizard(app, driverSetDvirFormVehicleSafety(VehicleSafety.safe), driverCertifyDvir());
  };

  test.each([
    ['fast', -10 * MILLISECONDS_IN_MINUTE],
    ['slow', 10 * MILLISECONDS_IN_MINUTE],
  ])('counts for its own step alone, on a phone that is %s', async (_, clockOffsetMs) => {
    const app = await signInToWizard('tom', [{ name: 'selectVehicle' }, required, required], ({ line }) => {
      setFaults(line.id, { clockOffsetMs });
    });
    await app.until(() => Math.abs(now() - deviceNow() - clockOffsetMs) < 1000);
    await doInWizard(app, skip);
    expect((await inspect(app)).alert).toBeUndefined();
    expect(app.select(selectDriverCurrentNodeUuid)).toBe('performVehicleDvirV2-2');
    expect((await doInWizard(app, skip)).alert).toBe('wizard-stepMustBeCompleted');
  });

  /** The firm's drivers choose no trailers, and inspect theirs together with the vehicle. */
  const signInWithoutTrailers = (...names: string[]) =>
    signInToWizard(
      'tom',
      names.map((name) => ({ name })),
      () => {
        const settings = { trailerSelectionEnabled: false };
        driverAppLevers.setOrganizationSettings({ organizationId: haulage, settings });
      },
    );

  test('of tractor and trailer does the step that asks for trailers, too', async () => {
    const app = await signInWithoutTrailers('selectVehicle', 'performTrailerDvir');
    const choice = await doInWizard(app, skip);
    expect(choice).toEqual(inStep('performTrailerDvir', 'home dvirSelectTarget'));
    const targets = app.select(selectDriverAvailableDvirTargets);
    const both = targets.find(({ type }) => type === DvirTargetType.tractorAndTrailer);
    await doInWizard(app, driverSetDvirTarget(both ?? expect.unreachable()));
    expect(await inspect(app)).toEqual(choice);
  });

  test('of tractor and trailer pauses the wizard when it is discarded', async () => {
    const app = await signInWithoutTrailers('selectVehicle', 'selectTrailer', 'performVehicleDvir');
    await doInWizard(app, skip);
    expect(app.select(selectDriverDvirTarget)?.type).toBe(DvirTargetType.tractorAndTrailer);
    await doInWizard(app, driverDvirExitForm());
    app.press('reusable-verb-discard');
    expect(await doInWizard(app)).toEqual({ ...atHome, step: 'performVehicleDvir' });
  });
});

test('a trailer claimed from another driver leads on, where the firm has no assignments page', async () => {
  const app = await signInToWizard('maria', [{ name: 'selectTrailer' }, { name: 'goOnDuty' }], () => {
    driverAppLevers.setFlags({ organizationId: haulage, flags: { hasAssignmentsPage: false } });
  });
  const held = trailersOf(haulage).find(({ name }) => name === 'T108');
  const asked = await doInWizard(app, driverSetTrailerIsPending([held?.id ?? 0, true]), driverPressAssignmentsDone());
  expect(asked.pages).toBe('home assignments mutexWarningVehicleConfirm');
  expect(await doInWizard(app, driverClaimDespiteMutex('trailer'))).toEqual(inStep('goOnDuty', 'home hosGoOnDuty'));
});
