import { expect, test } from 'vitest';
import {
  dutyStatusEntryForDutyStatusId,
  dutyStatusIdToBackendProtoId,
  getDutyStatus,
  getDutyStatusDisplay,
  statusLong,
} from '#design_system/duty_status/duty_status_entries.ts';
import { DutyStatuses } from '#design_system/duty_status/duty_status_entry_constants.ts';
import { dutyStatusEntryForDriverId } from '#driver/hos/duty_status/duty_status_features.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import type { EldSettings } from '#driver/hos_state/driver_hos_eld_types.ts';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { defaultTranslations } from '#localization/translate.ts';

const { PersonalConveyance, WaitingTime, YardMove } = DutyStatusId;

test('an id finds the status itself, never the entry that ends another', () => {
  expect([0, 3, 9, -1].map(getDutyStatus)).toEqual([DutyStatuses.OffDuty, DutyStatuses.OnDuty, null, null]);
  expect([dutyStatusEntryForDutyStatusId(-1).Label, statusLong(7), statusLong(99)]).toEqual([
    'OFF DUTY',
    'DISCONNECTED',
    'OFF DUTY',
  ]);
  expect(Object.values(DutyStatusId).map(dutyStatusIdToBackendProtoId)).toEqual([1, 2, 3, 4, 0, 5, 6, 0, 8]);
});

test('every status has its English texts', () => {
  const keys = Object.values(DutyStatuses).flatMap(({ LabelId, AbbreviationId }) => [LabelId, AbbreviationId]);
  expect(keys.filter((key) => !defaultTranslations.has(key))).toEqual([]);
});

test('waiting time shows as such in the United States, or where the place is unknown', () => {
  const display = (inUnitedStates?: boolean | null) => getDutyStatusDisplay(WaitingTime, { inUnitedStates })?.Id;
  expect([true, null, false, undefined].map(display)).toEqual([8, 8, 0, 0]);
});

test.each<[string, Partial<HosLog>, EldSettings, string]>([
  ['yard move, which he may use', { dutyStatus: YardMove }, { hasDutyStatusYm: true }, 'YARD MOVE'],
  ['yard move, which he may not', { dutyStatus: YardMove }, {}, 'ON DUTY'],
  ['personal conveyance, which he may not', { dutyStatus: PersonalConveyance }, {}, 'OFF DUTY'],
  ['waiting time, somewhere', { dutyStatus: WaitingTime }, { hasDutyStatusWt: true }, 'WAITING TIME'],
  ['waiting time in Ontario', { dutyStatus: WaitingTime, locState: ' ON ' }, { hasDutyStatusWt: true }, 'OFF DUTY'],
])('a driver in %s', (_, log, settings, expected) => {
  expect(dutyStatusEntryForDriverId(true, [{ logAtMs: 0, ...log }], settings).Label).toBe(expected);
});
