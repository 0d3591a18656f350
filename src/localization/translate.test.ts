import { expect, test, vi } from 'vitest';
import { registerInfraStoreReferenceForLogging } from '#core/build/remote_log_reference.ts';
import type { Store } from '#core/store/store.ts';
import { LanguageKeys } from './language_constants.ts';
import { getCopy, parseVariables, translate, translatedProp } from './translate.ts';

test.each([
  ['a text without variables', ['hos-label-endTime'], 'End time'],
  ['placeholders stay without variables', ['alerts-label-newAlertsPlural'], '{numNewAlerts} new alerts'],
  ['a variable', ['alerts-label-newAlertsPlural', { numNewAlerts: 3 }], '3 new alerts'],
  ['a variable in other letter case', ['alerts-label-newAlertsPlural', { numnewalerts: 3 }], '3 new alerts'],
  ['an absent value', ['alerts-label-newAlertsPlural', { numNewAlerts: null }], ' new alerts'],
  ['an unknown key', ['hos-label-unknown', { name: 'x' }], 'hos-label-unknown'],
  ['a key that every object has', ['constructor'], 'constructor'],
  ['an unknown key with a fallback', ['dvir-defect-Unknown', undefined, 'Unknown {part}'], 'Unknown {part}'],
  ['an empty fallback', ['dvir-defect-Unknown', undefined, ''], ''],
  ['a defect with punctuation', ['dvir-defect-Lights,Front', undefined, 'x'], 'Lights, Front'],
] as const)('%s', (_, [key, variables, fallback], text) => {
  for (const language of ['en', 'en-us', 'en-ca']) expect(translate(language, key, variables, fallback)).toBe(text);
});

test('a value is inserted as it is, and only a later variable fills what it brings in', () => {
  expect(parseVariables('{a} {b}', { a: '$& {b} {a}', b: 2 })).toBe('$& 2 {a} 2');
  expect(parseVariables('{a} {b}', { b: '{a}', a: '{b}' })).toBe('{b} {b}');
});

test('a final text is never translated, even when it is a key', () => {
  expect(translatedProp('en', 'hos-label-endTime')).toBe('hos-label-endTime');
  expect(translatedProp('en', { id: 'hos-label-endTime' })).toBe('End time');
});

test('every language answers, with the English text where it has none', () => {
  for (const language of LanguageKeys) {
    expect(translate(language, 'driver-resetPassword-enterCode')).toBe('Enter code');
    expect(translate(language, 'help-answer-roadsideInspection-7')).not.toMatch(/[{}]/);
  }
  expect(getCopy('de-de', 'driver-resetPassword-enterCode')).toBe('');
});

test('an unknown language shows English and is reported once', () => {
  vi.useFakeTimers();
  const dispatch = vi.fn();
  registerInfraStoreReferenceForLogging({ dispatch } as unknown as Store);
  expect(translate('pt-br', 'hos-label-endTime')).toBe('End time');
  expect(translate('pt-br', 'reusable-verb-save')).toBe('Save');
  expect(dispatch).not.toHaveBeenCalled();
  vi.runAllTimers();
  expect(dispatch).toHaveBeenCalledOnce();
  expect(dispatch.mock.lastCall?.[0].payload.action.payload.message).toBe(
    'Translations not found for language with key: pt-br',
  );
});
