/*
 * Pins the rules of the report model that are easy to break: how labels and old names become keys
 * and numbers, which status a report shows, what is kept of damaged stored data, and where the
 * odometer's limit lies. The functions are called directly with small literals, and no store or
 * screen is involved.
 */
import { expect, test } from 'vitest';
import { defectLabelToTranslateId, driverDvirAnnotatePreviousDefects } from '#driver/dvirs/model/defect_annotations.ts';
import { isPossibleOdometerReading, prettyDate } from '#driver/dvirs/model/dvir_rules.ts';
import { getDefectConstFromStrOrNumber } from '#driver/dvirs/model/legacy_dvir_names.ts';
import { makeDvirListEntries } from '#driver/dvirs/reports/dvir_list_entries.ts';
import { blankDvirRecord, readVehicleResult } from '#driver/dvirs/reports/dvir_records.ts';

// A run of spaces counts as one break. In '(AdBlue)' the first character is the bracket, so the
// letters after it all become small.
test.each([
  ['Emergency Door & Buzzer', 'dvir-defect-EmergencyDoor&Buzzer'],
  ['Diesel exhaust  fluid (AdBlue)', 'dvir-defect-DieselExhaustFluid(adblue)'],
  [undefined, 'dvir-defect-'],
])('the translation key of "%s"', (label, key) => expect(defectLabelToTranslateId(label)).toBe(key));

test.each([
  ['18', 18],
  ['Belts AND Hoses', 4],
  ['belts hoses', undefined],
  ['stop arm', undefined],
  ['18e45678-0000-4000-8000-000000000000', undefined],
])('"%s" is the catalogue number %s', (text, type) => expect(getDefectConstFromStrOrNumber(text)).toBe(type));

// Each row overrides only a few fields of a blank record.
test.each([
  ['a report with only the older flags', { defectsNeedCorrection: true, defectsIgnored: true }, 'resolved'],
  ['one that is still open', { defectsNeedCorrection: true }, 'unsafe'],
  ['a status wins over the flags', { defectsNeedCorrection: true, safetyStatus: 1 }, 'safe'],
  ['an unknown status is no reason to drive', { safetyStatus: 7 }, 'unsafe'],
])('%s', (_, fields, resolution) => {
  const viewer = { vehicle: undefined, trailerNames: new Set(['T1']), isCanadian: false };
  const [entry] = makeDvirListEntries([{ ...blankDvirRecord, trailerName: 'T1', ...fields }], viewer);
  // If the report were left out of the list, `entry` would be undefined and the row would fail.
  expect(entry?.safetyResolution).toBe(resolution);
});

test('an old and damaged list keeps what is sound', () => {
  const result = readVehicleResult({
    dvirs: [null, { id: 4, vehicleDefects: 3 }],
    defects: [{ id: 9, defectType: 77 }, 'x'],
  });
  expect(result?.dvirs).toEqual([{ ...blankDvirRecord, id: 4 }]);
  // The catalogue has no type 77, so the defect is named 'Other' instead of being dropped. The
  // array's length is compared too, so 'x' must be gone.
  expect(driverDvirAnnotatePreviousDefects(result?.defects ?? [])).toMatchObject([
    { id: 9, resolutionStatus: 0, label: 'Other' },
  ]);
});

test.each([
  [0, true],
  [-5, false],
  [9_999_999, true],
  [10_000_000, false],
])('an odometer of %d is possible: %s', (reading, isPossible) => {
  // One reading is given in metres twice, from miles and from kilometres; the limit applies to the
  // number shown, whatever the unit.
  expect([
    isPossibleOdometerReading(reading * 1609.344, 'us'),
    isPossibleOdometerReading(reading * 1000, 'ca'),
  ]).toEqual([isPossible, isPossible]);
});

// Months count from 0, so this is noon on 3 June, in 2019 in every time zone.
test('a signature has its year', () => expect(prettyDate(Date.UTC(2019, 5, 3, 12))).toContain('2019'));
