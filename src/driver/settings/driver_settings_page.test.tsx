/*
 * Renders the connected settings page against hand-built store states and checks which rows
 * appear, in what order, and the label of the language row. The states start from the default one,
 * with a single current driver who is also the viewing driver. Rows are recognised by the prefix
 * of their test IDs, so a row without that prefix goes unnoticed here.
 */
import { expect, test } from 'vitest';
import { defaultReduxState } from '#app/default_state.ts';
import type { RootState } from '#app/root_state.ts';
import { defaultLocale } from '#core/texts/locale_constants.ts';
import type { DriverCurrentDriver } from '#driver/current_drivers/driver_current_drivers_state.ts';
import { mockDriverCurrentDriver } from '#driver/current_drivers/driver_current_drivers_state.ts';
import { DriverSettingsPageComponent } from '#driver/settings/driver_settings_page_component.tsx';
import { mockDriverSettingsState } from '#driver/settings/driver_settings_state.ts';
import { initialDriverFeaturesState } from '#frame/feature_flags/driver_features_state.ts';
import type { GlobalCodepushState } from '#platform/script_updates/codepush_state.ts';
import { mockGlobalCodepushState } from '#platform/script_updates/codepush_state.ts';
import { sampleDriverOrganization } from '#test/driver/sample_organization.ts';
import { showWithStore } from '#test/screens/show_with_store.tsx';

/**
 * querySelectorAll yields elements in document order and the Set keeps first occurrences, so the
 * result is the order of the rows even where one test ID occurs on several elements.
 */
const rowIds = () => [
  ...new Set(
    [...document.querySelectorAll('[data-testid^="driver-settings-"]')].map((row) =>
      row.getAttribute('data-testid')?.replace('driver-settings-', ''),
    ),
  ),
];

/**
 * The rest screen flag is forced on, so the rest switch appears wherever the driving one does. The
 * second argument is spread last and replaces whole slices: an empty driverOrganization drops the
 * sample firm entirely.
 */
function makeState(driver: Partial<DriverCurrentDriver>, more: Partial<RootState> = {}): RootState {
  const current = { ...mockDriverCurrentDriver, locale: defaultLocale, eldExempt: false, ...driver };
  return {
    ...defaultReduxState,
    driverAuth: { ...defaultReduxState.driverAuth, viewingDriverId: current.id },
    driverCurrentDrivers: { ...defaultReduxState.driverCurrentDrivers, currentDrivers: [current] },
    driverFeatures: { ...initialDriverFeaturesState, localOverrides: { hasRestModeScreen: true } },
    driverOrganization: sampleDriverOrganization,
    ...more,
  };
}

/**
 * The expected lists are compared in page order, so a group like this can be spread only where its
 * rows stand together.
 */
const always = ['feedback', 'pinVehicle', 'version'];
const switches = ['autoOpenDrivingScreen', 'autoOpenRestScreen'];
const canadian = { locale: { ...defaultLocale, id: 'ca' } };
/**
 * Leaves driverSettings at its default, which is why the update cases expect neither a language
 * nor a theme row.
 */
const withUpdate = (globalCodepush: GlobalCodepushState) => makeState(canadian, { globalCodepush });

test.each([
  ['before the settings have arrived', makeState({}), ['help', 'hosSettings', ...always, ...switches]],
  [
    'with them',
    makeState({}, { driverSettings: mockDriverSettingsState }),
    ['help', 'hosSettings', 'language', 'theme', ...always, ...switches],
  ],
  [
    'a Canadian has no switches',
    makeState(canadian, { driverSettings: {} }),
    ['help', 'hosSettings', 'theme', ...always],
  ],
  ['a firm without hours has neither', makeState({}, { driverOrganization: {} }), ['help', ...always]],
  [
    'a download hides the other steps',
    withUpdate(mockGlobalCodepushState),
    ['updateProgress', 'help', 'hosSettings', ...always],
  ],
  [
    'a newer update goes before the one that waits',
    withUpdate({ ...mockGlobalCodepushState, downloadProgress: undefined }),
    ['downloadUpdate', 'help', 'hosSettings', ...always],
  ],
])('the rows: %s', (_, state, rows) => {
  showWithStore(<DriverSettingsPageComponent />, state);
  expect(rowIds()).toEqual(rows);
});

// Here 'en-ca' is expected to read as plain "English", while 'fr-ca' keeps a label that names the
// variant.
test.each([
  ['en-ca', 'English'],
  ['fr-ca', 'Français (Canadien)'],
] as const)('a driver who reads %s sees "%s" as his language', (languageOverride, label) => {
  showWithStore(<DriverSettingsPageComponent />, makeState({}, { driverSettings: { languageOverride } }));
  expect(document.querySelector('[data-testid="driver-settings-language"]')?.textContent).toContain(label);
});
