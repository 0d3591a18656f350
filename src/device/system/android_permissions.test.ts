import { expect, onTestFinished, test, vi } from 'vitest';
import { alertDialogs } from '#device/screen/alert_dialog.ts';
import { androidPermissions } from '#device/system/android_permissions.ts';

const rationale = { title: 'Location', message: 'To show where you are', buttonPositive: 'Allow' };

test.each([
  ['a user who has blocked the location is not asked again', 'denied', 0, [false, false]],
  ['a user who has allowed the location is not asked', 'granted', 0, [true, true]],
  ['two requests at once are one question', 'prompt', 1, [true, true]],
] as const)('%s', async (_, state, dialogs, answers) => {
  const getCurrentPosition = vi.fn((onPosition: () => void) => onPosition());
  vi.stubGlobal('navigator', { permissions: { query: async () => ({ state }) }, geolocation: { getCurrentPosition } });
  onTestFinished(() => void vi.unstubAllGlobals());
  const show = vi.fn(({ buttons }) => buttons[0].onPress());
  onTestFinished(alertDialogs.replace({ show }));
  const ask = () => androidPermissions.current.request('ACCESS_FINE_LOCATION', rationale);
  expect(await Promise.all([ask(), ask()])).toEqual(answers);
  expect(show).toHaveBeenCalledTimes(dialogs);
});
