import { expect, test } from 'vitest';
import { DriverHosOfflineAutoDutyTriggeringSource } from '#driver/hos/offline_auto_duty/driver_hos_offline_auto_duty_types.ts';
import { computeEldStateMachineStateTransitionLog } from '#driver/hos/offline_auto_duty/transition_log.ts';

const source = DriverHosOfflineAutoDutyTriggeringSource.BackendStateDownload;

test('the difference is a JSON Patch', () => {
  const before = { logs: [1, 2, 3], more: [], 'a/b': { kept: 1, gone: 2, never: undefined } };
  const after = { logs: [4], more: [5], 'a/b': { kept: 1, gone: undefined, came: null } };
  expect(JSON.parse(computeEldStateMachineStateTransitionLog(source, before, after, 0).stateDiffString)).toEqual([
    { op: 'remove', path: '/logs/2' },
    { op: 'remove', path: '/logs/1' },
    { op: 'replace', path: '/logs/0', value: 4 },
    { op: 'add', path: '/more/0', value: 5 },
    { op: 'remove', path: '/a~1b/gone' },
    { op: 'add', path: '/a~1b/came', value: null },
  ]);
});

test.each([
  ['none is the empty text', {}, [0, 0, false]],
  ['a long one is cut', { a: 'x'.repeat(2963) }, [3000, 1024, true]],
])('%s', (_, after, lengths) => {
  const log = computeEldStateMachineStateTransitionLog(source, {}, after, 0);
  expect([log.stateDiffLength, log.stateDiffString.length, log.isStateDiffStringTruncated]).toEqual(lengths);
});
