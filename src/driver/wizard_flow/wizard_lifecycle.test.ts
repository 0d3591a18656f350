/*
 * Runs the driver app with sample wizards and checks after each action which pages are open, which
 * step is current and which alert shows. A test signs in with a list of steps, passes actions
 * through doInWizard in the order given, and compares the result with atHome or an inStep value,
 * changed where needed. The sign-in wizard comes first: pausing, conditions and broken trees. Then
 * come the fetched text and the wizard of a stop, which waits at home until it is resumed.
 */
import '#test/apps/as_driver_app.ts';
import { describe, expect, onTestFinished, test } from 'vitest';
import { selectDriverAuthId } from '#accounts/driver_auth_selectors.ts';
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import type { Dispatchable } from '#core/store/actions.ts';
import { DriverWizardsPrereqListenerComponent } from '#driver/wizard_flow/driver_wizards_prereq_listener_component.tsx';
import {
  driverAttemptAbandonRouteStopWizard,
  driverExecuteNextWizardNode,
  driverPauseWizard,
  driverResumeWizard,
  driverSetDispatchJobWizard,
  driverSkipWizardNode,
  driverUpdateStoreWizards,
  driverWizardPressHelp,
  driverWizardSubmitFeedback,
} from '#driver/wizards/driver_wizards_actions.ts';
import {
  selectDriverCurrentWizardExitDestination,
  selectDriverHasAnyWizards,
  selectDriverWizards,
  selectDriverWizardsStateStore,
} from '#driver/wizards/driver_wizards_selectors.ts';
import type { WizardStepSample } from '#driver/wizards/mock_wizards.ts';
import { makeWizardChain } from '#driver/wizards/mock_wizards.ts';
import { globalChangeField } from '#frame/forms/forms_actions.ts';
import { selectDriverWizardFeedbackFormText } from '#frame/forms/forms_selectors.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { haulage } from '#local/cloud/demo/organizations.ts';
import { driverAppLevers } from '#local/levers/driver_app_levers.ts';
import { equipmentLevers } from '#local/levers/equipment_levers.ts';
import { wizardLevers } from '#local/levers/wizard_levers.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { navigateToSettings } from '#navigation/navigate_to_driver_actions.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { makePath } from '#navigation/route_matching.ts';
import { atHome, describeWizard, doInWizard, giveWizard, inStep, signInToWizard } from '#test/driver/driver_wizards.ts';

const { home } = KorvaneDriverPaths;
const { maria } = demoDrivers;
/**
 * This skip respects the requisite of a step, as the second test shows. The forced advance in the
 * first test is a different action.
 */
const skip = driverSkipWizardNode();
/**
 * Home is handed over as the exit destination: the steps open above it, and the end of the wizard
 * leads back to it.
 */
const resume = () => driverResumeWizard(home);
const OK = 'reusable-interjection-okAllCaps';
const unexpected = 'wizard-message-somethingUnexpectedHappened';
const twoSteps = [{ name: 'selectVehicle' }, { name: 'goOnDuty' }];
/**
 * The pages are listed from the bottom of the stack to the top, so the picker lies above home.
 */
const inPicker = inStep('selectVehicle', 'home vehiclePicker');
const inGoOnDuty = inStep('goOnDuty', 'home hosGoOnDuty');

test('a wizard is paused, resumed, and taken up by a restart, and runs once a sign-in', async () => {
  const app = await signInToWizard('maria', twoSteps);
  expect(await doInWizard(app, driverPauseWizard())).toEqual({ ...atHome, step: 'selectVehicle' });
  // Even a forced advance must not move a paused wizard: the step stays selectVehicle and no page
  // opens.
  expect(await doInWizard(app, driverExecuteNextWizardNode({ force: true }))).toEqual({
    ...atHome,
    step: 'selectVehicle',
  });
  // Resuming starts the same step again, so the picker is back although the pause had closed it.
  expect(await doInWizard(app, resume())).toEqual(inPicker);
  await doInWizard(app, skip);

  // The active flag is not restored from storage, yet the sign-in wizard is entered again at
  // goOnDuty, the step where it stood, without a connection.
  app.goOffline();
  await app.restart();
  expect(describeWizard(app)).toEqual(inGoOnDuty);
  expect(await doInWizard(app, skip)).toEqual(atHome);
  app.goOnline();
  await app.restart();
  // A finished wizard must not come back with a mere restart, even online. Only the new sign-in
  // below begins it again, from its first step.
  expect(describeWizard(app).step).toBeUndefined();

  await app.signOut();
  await app.signIn('maria');
  expect(describeWizard(app)).toEqual(inPicker);
});

test('a required step holds until the driver explains himself', async () => {
  const app = await signInToWizard('maria', [
    { name: 'selectVehicle', requisiteCondition: 'hasVehicle' },
    { name: 'goOnDuty' },
  ]);
  // Maria has no vehicle, so the requisite fails before a next step is even looked for. The alert
  // shows above the same open step.
  expect(await doInWizard(app, skip)).toEqual({ ...inPicker, alert: 'wizard-stepMustBeCompleted' });
  app.press(OK);
  await doInWizard(app, driverWizardPressHelp());
  app.press('driver-wizard-help-continue');
  expect(describeWizard(app)).toEqual({ ...inPicker, pages: 'home vehiclePicker wizardFeedback' });
  // The text goes into the form as well as into the submitted message, so that the last line can
  // tell that submitting empties the form.
  app.dispatch(globalChangeField({ field: 'driverWizardFeedback.text', value: 'No keys' }));
  // Feedback is the way past a required step: the wizard goes on to goOnDuty although still no
  // vehicle is selected.
  expect(await doInWizard(app, driverWizardSubmitFeedback({ message: 'No keys' }))).toEqual(inGoOnDuty);
  expect(app.select(selectDriverWizardFeedbackFormText)).toBe('');
});

test('a required document holds nobody', async () => {
  const receipt = { name: 'submitDocument', documentTemplateName: 'Fuel receipt' };
  const app = await signInToWizard('tom', [
    { ...receipt, requisiteCondition: 'hasCompletedDocument' },
    { name: 'enterShippingIds' },
  ]);
  // One plain skip leaves the document although it has a requisite, where the vehicle step above
  // answered with an alert.
  expect(await doInWizard(app, skip)).toEqual(inStep('enterShippingIds', 'home assignments'));
});

test('a wizard waits in front of a required step, and names what is missing', async () => {
  const prerequisiteConditions = ['hasTrailer', 'hasCertifiedLogs', 'hasVehicle'];
  // The requisite makes the wizard stop here. Without it the step would be passed over for its
  // failed prerequisites, and the wizard, having no other step, would finish.
  const app = await signInToWizard('maria', [
    { name: 'goOnDuty', prerequisiteConditions, requisiteCondition: 'isOnDuty' },
  ]);
  // The step is already current but its page is not open: the command records the node and makes
  // the wizard inactive.
  const waiting = { ...atHome, step: 'goOnDuty', alert: 'wizard-stepsMustBeCompleted' };
  expect(describeWizard(app)).toEqual(waiting);
  // Two of the three prerequisites are named, in the order in which the step lists them. The
  // certified logs are not among them.
  expect(app.alert).toMatchObject({
    subtitle: 'Select a trailer\nSelect a vehicle',
  });
  app.press(OK);
  // Resuming tests the prerequisites afresh. Nothing has changed, so the same alert returns and no
  // page opens.
  expect(await doInWizard(app, resume())).toEqual(waiting);
});

test('a step that loses its vehicle is interrupted', async () => {
  const prerequisiteConditions = ['hasCompletedDocument', 'hasVehicle'];
  const app = await signInToWizard('tom', [{ name: 'enterShippingIds', prerequisiteConditions }]);
  // The listener is started by hand here and has to stop with the test, or it would go on
  // listening to this store.
  onTestFinished(DriverWizardsPrereqListenerComponent.listenTo(app.store));
  await app.pass(5000);
  equipmentLevers.removeFromVehicle({ driverId: demoDrivers.tom });
  await app.until(() => app.alert);
  await app.pass(5000);
  expect(app.alert).toMatchObject({ subtitle: 'Select a vehicle' });
  app.press(OK);
  // Interrupted is not abandoned: the step is still the current one after the alert is closed.
  expect(describeWizard(app)).toEqual({ ...atHome, pages: 'mutexAlert', step: 'enterShippingIds' });
});

// Each fault is spread over a valid goOnDuty step and so spoils one field. The names constructor
// and toString exist on every plain object by inheritance, so a lookup beyond own keys would find
// them. An object whose toString is 1 throws when it is used as a key.
test.each<[string, object]>([
  ['an unknown kind', { name: 'washTruck' }],
  ['an inherited name', { name: 'constructor' }],
  ['a name that is no text', { name: { toString: 1 } }],
  ['an unknown prerequisite', { prerequisiteConditions: ['toString'] }],
  ['an unknown requisite', { requisiteCondition: 'hasWashed' }],
])('%s abandons the wizard when it is reached', async (_, fault) => {
  // Without a vehicle and without a requisite this step is passed over, so a single skip goes from
  // the first step to the faulty third.
  const passedOver = { name: 'goOnDuty', prerequisiteConditions: ['hasVehicle'] };
  const app = await signInToWizard('maria', [
    { name: 'selectVehicle' },
    passedOver,
    { id: 'new', name: 'goOnDuty', ...fault },
  ]);
  // A fault further on does not keep the wizard from opening its first step.
  expect(describeWizard(app)).toEqual(inPicker);
  expect(await doInWizard(app, skip)).toEqual({ ...atHome, alert: unexpected });
});

// Each row replaces the tree while selectVehicle is running, then gives the actions after which
// the change must be noticed. The row with no actions leaves that to the listener.
test.each<[string, WizardStepSample | undefined, () => Dispatchable[]]>([
  ['lacks the step', { id: 'other', name: 'goOnDuty' }, () => [skip]],
  ['gives it an unknown requisite', { name: 'selectVehicle', requisiteCondition: 'hasWashed' }, () => [skip]],
  ['gives it an unknown prerequisite', { name: 'selectVehicle', prerequisiteConditions: ['hasWashed'] }, () => []],
  ['renames it during a pause', { id: 'selectVehicle-0', name: 'washTruck' }, () => [driverPauseWizard(), resume()]],
  ['is none', undefined, () => [skip]],
])('a newer tree that %s abandons the wizard', async (_, step, then) => {
  const app = await signInToWizard('maria', twoSteps);
  onTestFinished(DriverWizardsPrereqListenerComponent.listenTo(app.store));
  // Without a step the update carries an empty table, so the running wizard is gone altogether.
  const wizards = step ? { driverSigninWizard: makeWizardChain([step]) } : {};
  const seen = await doInWizard(app, driverUpdateStoreWizards({ driverId: maria, wizards }), ...then());
  expect(seen).toEqual({ ...atHome, alert: unexpected });
});

describe('the fetch', () => {
  const circle = makeWizardChain([{ id: 'a', name: 'goOnDuty' }]);
  // The only node names itself as its child, so a walk that merely follows children would go from
  // a to a without end.
  const withCircle = { ...circle, nodesById: { a: { ...circle.nodesById.a, child: 'a' } } };

  // Only the circle raises an alert. toEqual takes an undefined alert and an absent one as equal,
  // so the other two rows demand that none shows.
  test.each([
    ['no JSON', '{"driverSigninWizard', undefined],
    ['a circle', JSON.stringify({ driverSigninWizard: withCircle }), unexpected],
    ['only a type that is not known', JSON.stringify({ driverLunchWizard: circle }), undefined],
  ])('of %s leaves the driver on his usual page', async (_, text, alert) => {
    const app = await signInToWizard('maria', [], () => wizardLevers.setWizards({ driverId: maria, text }));
    expect(describeWizard(app)).toEqual({ ...atHome, pages: 'assignments', alert });
    expect(app.select(selectDriverHasAnyWizards)).toBe(false);
  });

  test('is left out where the firm has no wizards', async () => {
    const flags = { hasWizardsPhase1: false, hasWizardsPhase2: false, hasWizardsPhase3: false };
    const app = await signInToWizard('maria', twoSteps, () =>
      driverAppLevers.setFlags({ organizationId: haulage, flags }),
    );
    // Being undefined is more than having no current step: with all three flags off, the two steps
    // given to Maria never reach the store.
    expect(app.select(selectDriverWizards)).toBeUndefined();
  });
});

describe('the wizard of a stop', () => {
  const stopPage = makePath(KorvaneDriverPaths.dispatchJob, { dispatchRouteId: 4, dispatchJobId: 7 });
  // The tree travels as JSON text, so a test can pass a broken one such as a lone brace.
  const arrive = (wizardTree = JSON.stringify(makeWizardChain([{ name: 'enterShippingIds' }]))) =>
    driverSetDispatchJobWizard({
      dispatchJobId: 7,
      dispatchJobName: 'Lakeside Foods',
      dispatchRouteId: 4,
      wizard: { uuid: 'w', wizardType: 'driverStopArrivalWizard', wizardTree },
    });
  const waiting = { ...atHome, step: 'enterShippingIds' };

  test('replaces a running one, waits over a restart, and returns to the stop with the way back from there', async () => {
    const app = await signInToWizard('tom', twoSteps);
    expect(await doInWizard(app, arrive())).toEqual(waiting);
    await app.restart();
    expect(describeWizard(app)).toEqual(waiting);
    // The exit destination is set by resuming, and nobody has entered this wizard yet.
    expect(app.select(selectDriverCurrentWizardExitDestination)).toBeUndefined();

    // Resumed from the page of the stop, the wizard opens its step above that page, and finishing
    // uncovers it again instead of going home.
    const entered = await doInWizard(app, globalNavigate(stopPage), driverResumeWizard(stopPage));
    expect(entered).toEqual(inStep('enterShippingIds', 'home dispatchJob assignments'));
    expect(await doInWizard(app, skip)).toEqual({ ...atHome, pages: 'home dispatchJob' });
  });

  test('ends silently with its own stop, and a broken one only ends the last', async () => {
    const app = await signInToWizard('tom', []);
    const complete = (dispatchJobId: number) => driverAttemptAbandonRouteStopWizard({ dispatchJobId });
    await doInWizard(app, navigateToSettings(), arrive());
    const elsewhere = { ...atHome, pages: 'home settings' };
    // Completing stop 8 leaves the wizard of stop 7 alone. Completing 7 ends it, with no alert and
    // with the settings page still open.
    expect((await doInWizard(app, complete(8))).step).toBe('enterShippingIds');
    expect(await doInWizard(app, complete(7))).toEqual(elsewhere);
    // The second arrival cannot be read: it ends the wizard that the first has just set and puts
    // none in its place.
    expect(await doInWizard(app, arrive(), arrive('{'))).toEqual(elsewhere);
  });

  test('is the viewed driver’s, not that of his co-driver who signed in last', async () => {
    const app = await signInToWizard('dana', [], () => giveWizard('eli', twoSteps));
    await app.addCoDriver('eli');
    const ofEli = () => app.select(selectDriverWizardsStateStore).driverWizards[demoDrivers.eli];
    const before = ofEli();
    expect([app.select(selectDriverAuthId), app.select(selectDriverCurrentDriverId)]).toEqual([
      demoDrivers.eli,
      demoDrivers.dana,
    ]);
    expect((await doInWizard(app, arrive())).step).toBe('enterShippingIds');
    // Identity is compared, not content: the record of Eli must not even be copied.
    expect(ofEli()).toBe(before);
    // Without this the comparison above would also pass if Eli had no record, as undefined before
    // and after.
    expect(before?.wizards.driverSigninWizard).toBeDefined();
  });
});
