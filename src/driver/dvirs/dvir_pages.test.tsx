/*
 * Tests what the inspection pages show and which actions their buttons send. The tests of the
 * wizard put a page on a copied state whose reducer changes nothing and compare the recorded
 * action types, so a press can't disturb the next one. The other tests draw the page on the store
 * of the running app, because there the change of state is what counts. In both, the app is first
 * led to a form by the shared helpers, as the pages need its data.
 */
import '#test/apps/as_driver_app.ts';
import { act, fireEvent, render, screen } from '@testing-library/react';
import type { ReactNode } from 'react';
import { expect, test } from 'vitest';
import { AppProviders } from '#app/app_providers.tsx';
import type { RootState } from '#app/root_state.ts';
import { makeStore } from '#core/store/store.ts';
import { SafeAreaProvider } from '#device/screen/safe_area.tsx';
import { selectDriverDvirForm } from '#driver/dvirs/form/dvir_form_selectors.ts';
import { DriverDvirFormPageComponent } from '#driver/dvirs/form_page/driver_dvir_form_page_component.tsx';
import { DriverDvirSelectTargetPageComponent } from '#driver/dvirs/pages/driver_dvir_select_target_page_component.tsx';
import { DriverDvirShowPageComponent } from '#driver/dvirs/pages/driver_dvir_show_page_component.tsx';
import { DriverDvirSignPageComponent } from '#driver/dvirs/pages/driver_dvir_sign_page_component.tsx';
import {
  driverReplaceDriverDvirsState,
  driverSelectDvirForDvirShow,
} from '#driver/dvirs/reports/driver_dvirs_actions.ts';
import { driverSignInToTrailer } from '#driver/trailers/driver_trailers_actions.ts';
import type { WizardNodeName } from '#driver/wizards/wizard_node_constants.ts';
import type { WizardNode } from '#driver/wizards/wizard_tree_types.ts';
import type { DriverWizardType } from '#driver/wizards/wizard_type_constants.ts';
import { DriverWizardTypes } from '#driver/wizards/wizard_type_constants.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { canadianTemplates } from '#local/cloud/demo/inspection_templates.ts';
import { canadians } from '#local/cloud/demo/organizations.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { driverAppLevers } from '#local/levers/driver_app_levers.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { trailerNamed } from '#test/driver/driver_equipment.ts';
import { openDvirForm, signDvirForm, startOnDvirList } from '#test/driver/driver_inspections.ts';

/** A page on a copy of the app's state, which reduces nothing but tells what was pressed. */
function showPage(page: ReactNode, state: RootState) {
  // Returned while still empty. It fills as the test presses buttons, so it must be read after the
  // presses.
  const types: string[] = [];
  // Returns the state it was given, so the page looks the same after each press. Types without the
  // `DRIVER_` prefix are left out of the record, and the expected lists hold nothing about them.
  const store = makeStore((same, { type }) => {
    if (type.startsWith('DRIVER_')) types.push(type);
    return same;
  }, state);
  render(
    <AppProviders store={store}>
      <SafeAreaProvider>{page}</SafeAreaProvider>
    </AppProviders>,
  );
  return types;
}

/**
 * Gives back the app's state with an active wizard laid into it. Its tree has a single node, which
 * is both the root and the current one, so the page finds itself in the middle of that step.
 */
function inWizard(app: DriverApp, name: WizardNodeName, isRequired: boolean): RootState {
  const node: WizardNode = {
    id: 'node',
    type: 'linear',
    name,
    prerequisiteConditions: [],
    requisiteCondition: isRequired ? 'hasCreatedVehicleDvir' : undefined,
  };
  // The first type will do, since the same one serves as the key of the tree and as the current
  // wizard's name.
  const [type] = Object.values(DriverWizardTypes) as [DriverWizardType];
  const wizard = {
    wizards: { [type]: { rootNodeId: 'node', nodesById: { node } } },
    currentWizardName: type,
    currentWizardIsActive: true,
    currentNodeUuid: 'node',
  };
  const state = app.store.getState();
  // Copies at each level, so the app's own store is untouched. The wizard is filed under Sam,
  // which is why the tests that use it must sign in as him.
  return { ...state, driverWizards: { ...state.driverWizards, driverWizards: { [demoDrivers.sam]: wizard } } };
}

/**
 * Presses a button of the bar if there is one. A missing button is passed over in silence, and
 * shows up in the test as a type missing from the record.
 */
function pressBar(side: 'left' | 'right'): void {
  const button = screen.queryByTestId(`nav-bar-${side}-button-content`);
  if (button) fireEvent.click(button);
}

/**
 * The types that several cases share, in one place to keep the table short.
 */
const [EXIT, HELP, SKIP] = ['DRIVER_DVIR_EXIT_FORM', 'DRIVER_WIZARD_PRESS_HELP', 'DRIVER_SKIP_WIZARD_NODE'];

// Each last column lists the types in the order of the presses, left before right. `[HELP]` alone
// thus means that the left side sent nothing, while `[EXIT, SKIP]` means that each side sent one.
test.each([
  ['the form of a required step has no way out', DriverDvirFormPageComponent, 'performVehicleDvirV2', true, [HELP]],
  [
    'that of an optional one asks before it is left',
    DriverDvirFormPageComponent,
    'performVehicleDvir',
    false,
    [EXIT, SKIP],
  ],
  ["a trailer's form can always be left", DriverDvirFormPageComponent, 'performTrailerDvirV2', true, [EXIT, HELP]],
  [
    'the targets of an optional step pause the wizard',
    DriverDvirSelectTargetPageComponent,
    'performTrailerDvir',
    false,
    ['DRIVER_PAUSE_WIZARD', SKIP],
  ],
  ['the signing page offers help, and never pauses', DriverDvirSignPageComponent, 'performVehicleDvir', true, [HELP]],
] as const)('in a wizard %s', async (_, Page, node, isRequired, types) => {
  // The form is opened in the real app first, so the copied state has a vehicle and a form in it.
  const app = await startOnDvirList('sam', demoVehicles.pine1);
  await openDvirForm(app);
  const pressed = showPage(<Page />, inWizard(app, node, isRequired));
  pressBar('left');
  pressBar('right');
  // Compares the whole list, so an additional action fails the test just as a missing one does.
  expect(pressed).toEqual(types);
});

test('in a wizard the vehicle alone is no target, and "Done" moves on', async () => {
  const app = await startOnDvirList('sam', demoVehicles.pine1);
  const pressed = showPage(<DriverDvirSelectTargetPageComponent />, inWizard(app, 'performTrailerDvir', false));
  // The full list of rows is compared, which proves that the vehicle alone isn't offered beside
  // the pair.
  expect(screen.getAllByTestId('global-row-header').map((row) => row.textContent)).toEqual(['Vehicle + Trailer']);
  fireEvent.click(screen.getByText('Done'));
  expect(pressed).toEqual(['DRIVER_EXECUTE_NEXT_WIZARD_NODE']);
});

test("a Canadian report names its own schedule, whatever would be inspected next; once it's gone the bar stays", async () => {
  // Names the schedules "Our Schedule 1b", "Our Schedule 2b" and so on. The signature below is
  // expected to say "Schedule 2", so it has to come from the report's own template and without the
  // letter.
  const dvirTemplates = canadianTemplates.map((template, i) => ({
    ...template,
    metadata: { ...template.metadata, name: `Our Schedule ${i + 1}b` },
  }));
  const app = await startOnDvirList('claire', demoVehicles.unit301, () =>
    driverAppLevers.setOrganizationSettings({ organizationId: canadians, settings: { dvirTemplates } }),
  );
  // The trailer provides the second target, which is opened as number 1 below.
  app.dispatch(driverSignInToTrailer(trailerNamed(app, 'T100')));
  app.goOffline();
  await openDvirForm(app, 1);
  // Read before signing and before the next form is opened, because the report is looked up by
  // this time further down.
  const dvirCreatedAtMs = app.select(selectDriverDvirForm).startFormTime;
  await signDvirForm(app, 'safe');
  // Opens a form for the other target, so a page that took its schedule from the current form
  // would show the wrong one.
  await openDvirForm(app, 0);
  // The report was signed offline and is selected by its time of creation, with 0 for the id.
  app.dispatch(driverSelectDvirForDvirShow({ dvirId: 0, dvirCreatedAtMs }));
  await app.pass(10);

  render(
    <AppProviders store={app.store}>
      <SafeAreaProvider>
        <DriverDvirShowPageComponent />
      </SafeAreaProvider>
    </AppProviders>,
  );
  expect(screen.getByTestId('driver-dvir-signature-author').textContent).toMatch(/of Schedule 2 and.*Claire Tremblay/);
  // The first value shows that the heading for defects is absent, the second that two signatures
  // are still open.
  expect([screen.queryByText('Vehicle Defects'), screen.getAllByText('Not Signed').length]).toEqual([null, 2]);
  // Takes all reports away while the page is showing one. `act` lets React finish drawing before
  // the next check.
  act(() => app.dispatch(driverReplaceDriverDvirsState(null)));
  expect(screen.queryByTestId('driver-dvir-signature-author')).toBeNull();
  // The bar has to work without a report as well, and leads back to the form opened last.
  pressBar('left');
  expect(app.select(selectGlobalCurrentPath)).toBe(KorvaneDriverPaths.driverDvirForm);
});

test('an odometer reading that no truck has stays as it was typed, with a word beside it, and is never sent as another', async () => {
  const app = await startOnDvirList('sam', demoVehicles.pine1);
  await openDvirForm(app);
  render(
    <AppProviders store={app.store}>
      <SafeAreaProvider>
        <DriverDvirFormPageComponent />
      </SafeAreaProvider>
    </AppProviders>,
  );
  // Looked up anew at each use, so it can't hold on to an element that a redraw has replaced.
  const input = () => screen.getByTestId<HTMLInputElement>('driver-dvir-odometer');
  // Types a text, leaves the field and reports three things: the text that stands there, whether
  // the warning shows, and whether the form holds a reading.
  const type = (text: string) => {
    fireEvent.change(input(), { target: { value: text } });
    fireEvent.blur(input());
    const { odometerMeters } = app.select(selectDriverDvirForm);
    return [input().value, screen.queryByText('Please check this number') !== null, odometerMeters !== undefined];
  };
  // Seven digits pass. This comes first so that a reading is stored, which the refused texts then
  // have to clear.
  expect(type('1234567')).toEqual(['1234567', false, true]);
  // Eight digits and a negative number stay visible with the warning, and the stored reading is
  // gone. Kept, the former one would be sent in place of what the driver sees.
  for (const text of ['12345678', '-5']) expect(type(text)).toEqual([text, true, false]);
  // The largest number of seven digits is still accepted, and the warning goes away again.
  expect(type('9999999')).toEqual(['9999999', false, true]);
});
