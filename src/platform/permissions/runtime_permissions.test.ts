/*
 * Runs requestPermission against a fake phone with replaced Android permissions, and checks both
 * the answer and how many dialogs it took.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { androidPermissions } from '#device/system/android_permissions.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { requestPermission } from '#platform/permissions/runtime_permissions.ts';

const fail = (): Promise<boolean> => Promise.reject(new Error('no such service'));
const yes = async () => true;
const no = async () => false;

// Where a call must not happen, fail stands in for it: on iOS a check that was reached would count
// as refused and lead on to the dialog, giving 'denied' and 1 instead of 'granted' and 0.
test.each([
  ['iOS is never asked', 'ios', fail, fail, 'granted', 0],
  ['one that is held shows no dialog', 'android', yes, fail, 'granted', 0],
  ['the user allows it', 'android', no, yes, 'granted', 1],
  ['the user refuses', 'android', no, no, 'denied', 1],
  ['a phone that fails refuses', 'android', fail, fail, 'denied', 1],
] as const)('%s', async (_, operatingSystem, check, answer, expected, dialogs) => {
  onTestFinished(installFakePhone({ identity: { operatingSystem } }).restore);
  const request = vi.fn(answer);
  onTestFinished(androidPermissions.replace({ apiLevel: 34, check, request }));
  expect(await requestPermission('ACCESS_FINE_LOCATION', 'Location', 'To show where you are')).toBe(expected);
  expect(request).toHaveBeenCalledTimes(dialogs);
});
