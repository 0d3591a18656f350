/*
 * Checks that the selector picks, of the reports on the target vehicle, the one signed last. It
 * calls the selector's result function directly, so no store is needed.
 */
import { expect, test } from 'vitest';
import { mockDvirTarget } from '#driver/dvirs/model/dvir_mocks.ts';
import { selectDriverMostRecentDvirForTarget } from '#driver/dvirs/reports/driver_dvirs_selectors.ts';
import { blankDvirRecord } from '#driver/dvirs/reports/dvir_records.ts';

test('the latest report on a vehicle is its own and the last to be signed, wherever it stands in the list', () => {
  const vehicleId = mockDvirTarget.instanceId;
  const dvirs = [
    [vehicleId, 100],
    [vehicleId, 300],
    [vehicleId + 1, 400],
    [vehicleId, 200],
  ].map(([id = 0, logAtMs = 0]) => ({ ...blankDvirRecord, vehicleId: id, logAtMs }));
  const result = { id: vehicleId, dvirs, unsafeDvirs: [] };
  // Index 1 was signed at 300: 400 is later but another vehicle's, and 200 stands last. The same
  // object must come back, not a copy.
  expect(selectDriverMostRecentDvirForTarget.resultFunc(result, mockDvirTarget)).toBe(dvirs[1]);
});
