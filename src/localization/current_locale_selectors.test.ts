/*
 * Tests which source wins for the current locale, in the fleet app and in the driver app, and how
 * language tags map to labels and to languages with texts. Each locale case describes what is
 * known, makeState turns that into the slices that the selectors read, and a fake phone installed
 * before the test decides by its bundle id which app runs.
 */
import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import type { RootState } from '#app/root_state.ts';
import { App } from '#core/build/app_identity.ts';
import type { Locale } from '#core/texts/locale_constants.ts';
import { defaultLocale } from '#core/texts/locale_constants.ts';
import { OrderedMap } from '#core/values/ordered_map.ts';
import type { FakePhone } from '#device/testing/fake_phone.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import type { DriverCurrentDriver } from '#driver/current_drivers/driver_current_drivers_state.ts';
import { selectGlobalCurrentLanguage, selectGlobalCurrentLocale } from './current_locale_selectors.ts';
import { findNearestLanguage, getLanguageLabelFromOverride } from './language_constants.ts';

/**
 * The two locales differ in id, currency and language, so a result shows which source each of
 * these came from. The unit system is the same in both.
 */
const canada: Locale = { id: 'ca', currency: 'CAD', language: 'en-ca', unitSystem: 'metric' };
const germany: Locale = { id: 'de', currency: 'EUR', language: 'de-de', unitSystem: 'metric' };

/**
 * Undefined and null mean different things here. Without override there is no CurrentUser result
 * at all, while null is a user who chose no language. Without driver the list of current drivers
 * is empty, while null is a driver who has no locale.
 */
interface Known {
  readonly path?: string;
  readonly device?: Locale;
  readonly org?: Partial<Record<keyof Locale, string | null>>;
  readonly override?: string | null;
  readonly driver?: Locale | null;
}

function makeState({ path = '/fleet', device, org, override, driver }: Known): RootState {
  // The id 7 equals viewingDriverId below, which makes this the viewing driver. With another id
  // the driver cases would fall back to the device.
  const currentDrivers = driver === undefined ? [] : [{ id: 7, locale: driver } as DriverCurrentDriver];
  return {
    navigator: { history: new OrderedMap([[path, 'none']]), direction: 'none' },
    deviceInfo: { deviceLocale: device },
    subscriptions: {
      CurrentOrg: org && { value: { organization: { locale: org } } },
      CurrentUser: override === undefined ? undefined : { value: { currentUser: { languageOverride: override } } },
    },
    driverAuth: { viewingDriverId: 7 },
    driverCurrentDrivers: { currentDrivers },
  } as unknown as RootState;
}

let phone: FakePhone | undefined;
const install = (bundleId: App) => {
  phone = installFakePhone({ identity: { bundleId } });
};
// The optional call is for the tables at the end, which install no phone: run alone, they leave
// phone undefined.
afterEach(() => phone?.restore());

describe('the locale of the fleet app', () => {
  beforeEach(() => install(App.admin));

  // In the last case the organization gives only id and currency. Its language is null and
  // 'nautical' is no known unit system, so 'de-de' and 'metric' come from the device. The 'de-at'
  // case shows the step after that, where a language without texts gives way to the nearest one
  // that has them.
  test.each<[string, Known, Locale]>([
    ['before anything is known', {}, defaultLocale],
    ["the device's", { device: germany }, germany],
    ['of a device whose variety of German has no texts', { device: { ...germany, language: 'de-at' } }, germany],
    ["the organization's before the device's", { org: canada, device: germany }, canada],
    ['in the language that the user chose', { org: canada, override: 'fr-ca' }, { ...canada, language: 'fr-ca' }],
    ['an empty choice is none', { org: canada, override: '' }, canada],
    [
      'what the backend leaves out comes from the device',
      { org: { id: 'ca', language: null, unitSystem: 'nautical', currency: 'CAD' }, device: germany },
      { ...germany, id: 'ca', currency: 'CAD' },
    ],
  ])('%s', (_, known, locale) => {
    expect(selectGlobalCurrentLocale(makeState(known))).toEqual(locale);
  });

  // Each makeState gets a fresh copy of canada, so toBe passes only because the selector compares
  // its output by value and keeps the earlier object. With toEqual the test would pass even
  // without that.
  test('an equal locale in a new record is the same object', () => {
    const first = selectGlobalCurrentLocale(makeState({ org: { ...canada } }));
    expect(selectGlobalCurrentLocale(makeState({ org: { ...canada } }))).toBe(first);
  });

  test('the language of the locale is that of the texts', () => {
    expect(selectGlobalCurrentLanguage(makeState({ org: canada, override: 'it-it' }))).toBe('it-it');
  });
});

describe('the locale of the driver app', () => {
  beforeEach(() => install(App.Driver));

  // Organization and override feed only the user's locale, so here they must have no effect, even
  // before the driver is known. In the last case the fallback also goes through the nearest
  // language: 'de' from the phone becomes 'de-de'.
  test.each<[string, Known, Locale]>([
    ["the device's until the driver is known", { org: canada, override: 'fr-ca', device: germany }, germany],
    ["the viewing driver's, whatever the organization says", { org: canada, device: canada, driver: germany }, germany],
    ['a driver without one', { device: germany, driver: null }, germany],
    [
      'a driver without one, on a phone that says "de"',
      { device: { ...germany, language: 'de' }, driver: null },
      germany,
    ],
  ])('%s', (_, known, locale) => {
    expect(selectGlobalCurrentLocale(makeState({ path: '/driver', ...known }))).toEqual(locale);
  });
});

// 'toString' stands for names that every plain object inherits: a bare lookup would return a
// function instead of the empty label.
test.each([
  ['en-gb', 'English (United Kingdom)'],
  ['en', ''],
  ['toString', ''],
])('the label of %s is "%s"', (language, label) => expect(getLanguageLabelFromOverride(language)).toBe(label));

// Tags come with underscore or hyphen, in mixed case, with or without a region. A variety without
// texts falls to its language's main one, as 'de_AT' does to 'de-de'. Undefined means that no text
// fits, and the locale selectors then keep the language as it was.
test.each([
  ['fr_CA', 'fr-ca'],
  ['de_AT', 'de-de'],
  ['es-MX', 'es-es'],
  ['nl', 'nl-nl'],
  ['zh-Hans', undefined],
  ['', undefined],
])('a phone in "%s" reads %s', (tag, language) => expect(findNearestLanguage(tag)).toBe(language));
