import { expect, test } from 'vitest';
import { mapDownloadToState } from '#driver/hos/download/hos_download_producers.ts';
import { sampleAssignment, sampleDownload } from '#driver/hos/mocks/downloads/download_builders.ts';
import { mockPersistedPendingCarrierEdit } from '#driver/hos/mocks/mock_download_records.ts';
import { sampleLog } from '#driver/hos/mocks/mock_hos_logs.ts';
import { sampleRuleset } from '#driver/hos/mocks/mock_rulesets.ts';
import { EmptyTeamDriverSwapUuid } from '#driver/hos/team_driving/team_driving_constants.ts';
import { emptyHosStateForDriver } from '#driver/hos_state/driver_hos_eld_state.ts';
import type { DriverHosDriverState, EldSettings } from '#driver/hos_state/driver_hos_eld_types.ts';
import type { DriverHosEldCurrentDriver } from '#driver/hos_state/hos_download_types.ts';
import { DRIVING_ID, OFF_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { RESTBREAK } from '#hos_rules/rest_break_constants.ts';
import { firstDriver } from '#test/hours/hours_day.ts';

type Download = Parameters<typeof mapDownloadToState>[0];

const { driverId, orgId } = firstDriver;
const mapDriver = (...args: Parameters<typeof sampleDownload>) =>
  mapDownloadToState(sampleDownload(...args)).stateByDriverId[driverId] as DriverHosDriverState;

test("the backend's zeroes and empty texts become absent, and a virtual log stays only with a distance", () => {
  const { hosLogs } = mapDriver({
    hosLogs: [
      sampleLog(1, OFF_DUTY_ID, 18, { vehicleId: 0, notes: '', locLat: 0, gpsDistanceMeters: 0 }),
      sampleLog(2, DRIVING_ID, 24, { gpsDistanceMeters: 0 }),
      sampleLog(3, DRIVING_ID, 24, { gpsDistanceMeters: 12, notes: 'Fuel', locOverride: 'Depot' }),
    ],
  });
  expect(hosLogs).toMatchObject([
    {
      logAtMs: 1,
      dutyStatus: OFF_DUTY_ID,
      vehicleId: undefined,
      annotation: undefined,
      locLat: undefined,
      gpsDistanceMeters: undefined,
    },
    { logAtMs: 3, dutyStatus: DRIVING_ID, gpsDistanceMeters: 12, annotation: 'Fuel', manualLocation: 'Depot' },
  ]);
});

test.each<[Partial<DriverHosEldCurrentDriver>, EldSettings]>([
  [{ eldDayStartHour: 12 }, { dayStartHour: 12 }],
  [
    { eldDayStartHour: 6, timezone: '' },
    { dayStartHour: 0, timezone: 'America/Los_Angeles' },
  ],
  [
    { waitingTimeDutyStatusEnabled: true, carrierUsDotNumberOverride: 0 },
    { hasDutyStatusWt: true, carrierUsDotNumberOverride: undefined, homeTerminalName: '' },
  ],
])('the settings %o', (driver, settings) => expect(mapDriver(driver).eldSettings).toMatchObject(settings));

// The officer reads most of them: a mix-up would show on no other page.
test('each text and each right of the settings comes from its own field', () => {
  const texts = {
    carrierName: 'Bluebird Freight',
    carrierNameOverride: 'Bluebird West',
    carrierAddress: '120 Harbor Road',
    carrierAddressOverride: '8 Mill Lane',
    carrierUsDotNumber: 68_214,
    carrierUsDotNumberOverride: 77_310,
    homeTerminalName: 'Bend yard',
    homeTerminalAddress: '4 Depot Street',
    eldExemptReason: 'Vintage engine',
    eldPcUpdatedAtMs: 5,
    eldYmUpdatedAtMs: 6,
  };
  expect(mapDriver(texts).eldSettings).toMatchObject(texts);
  const rights = [
    'canadaHosEnabled',
    'eldAdverseWeatherExemptionEnabled',
    'eldBigDayExemptionEnabled',
    'eldCanadaAdverseDrivingExemptionEnabled',
    'eldDeferOffDutyExemptionEnabled',
    'eldExempt',
    'eldUtilityExemptionEnabled',
    'forceReviewUnassignedHosEnabled',
    'hasDutyStatusPc',
    'hasDutyStatusYm',
    'shippingDocsRequired',
    'useBackendGeneratedHos',
  ] as const;
  const none = Object.fromEntries(rights.map((right) => [right, false]));
  for (const right of rights) {
    const { eldSettings } = mapDriver({ ...none, [right]: true });
    expect(rights.filter((name) => eldSettings?.[name])).toEqual([right]);
  }
});

test('each reading of a log keeps its place', () => {
  const readings = {
    id: 11,
    clientCreatedAtMs: 12,
    createdAtMs: 13,
    notesUpdatedAtMs: 14,
    locLat: 44.05,
    locLng: -121.31,
    locCity: 'Bend',
    locState: 'OR',
    eldLocation: '2mi E Bend',
    gpsDistanceMeters: 15,
    metersSinceLastValidCoordinate: 16,
    odometerMeters: 17,
    gpsOdometerMeters: 18,
    totalEngineHours: 19,
    engineSeconds: 20,
    eventRecordOrigin: 2,
    eventRecordStatus: 3,
  };
  expect(mapDriver({ hosLogs: [sampleLog(1, DRIVING_ID, 18, readings)] }).hosLogs).toMatchObject([readings]);
});

test("a driver without rulesets gets the group's, each with the modifiers of its break", () => {
  const rulesets = [1, RESTBREAK.HAZMAT, RESTBREAK.NONE].map((restbreak) => sampleRuleset('us70', { restbreak }));
  const modifiers = ({ rulesets: mapped }: DriverHosDriverState) => mapped.map((ruleset) => ruleset.restbreakModifiers);
  expect(modifiers(mapDriver({}, { driverRulesets: rulesets }))).toEqual([[], [1], [2]]);
  expect(modifiers(mapDriver({ allGroupRulesets: rulesets.slice(2) }, { driverRulesets: rulesets }))).toEqual([[2]]);
});

test('segments that nobody has accounted for are kept once, by vehicle and times', () => {
  const segment = { vehicleId: 7, startMs: 1000, endMs: 2000, annotation: '', statusCode: DRIVING_ID, vehicle: null };
  const segments = [
    segment,
    { ...segment, statusCode: OFF_DUTY_ID, vehicle: { name: 'Truck 7' } },
    { ...segment, endMs: 3000, annotation: 'Mechanic' },
  ];
  expect(
    mapDriver({}, { hosUnassignedReportForVehicle: { vehicleId: 7, segments } }).unassignedDrivingSegments,
  ).toEqual({
    '7:1000:2000': { vehicleId: 7, startMs: 1000, endMs: 2000, isSelected: false, vehicleName: 'Truck 7' },
  });
});

test('open sessions have no end, and co-drivers with a name come latest first', () => {
  const record = (startMs: number, username: string) => ({ codriverId: 2, startMs, endMs: 0, name: 'Eli', username });
  const vehicleAssignments = [
    sampleAssignment(10, 20, { codriverRecords: [record(10, 'eli'), record(15, '')] }),
    sampleAssignment(30, 0, { codriverRecords: [record(30, 'eli')] }),
  ];
  const state = mapDownloadToState(sampleDownload({ vehicleAssignments }));
  expect(state.vehicleAssignments[driverId]?.map(({ endMs }) => endMs)).toEqual([20, undefined]);
  expect(state.stateByDriverId[driverId]?.codriverRecords?.map(({ startMs }) => startMs)).toEqual([30, 10]);
});

test('the id that stands for no swap is dropped, and an unknown answer to a zone prompt counts as accepted', () => {
  const prompt = {
    orgId,
    driverId,
    vehicleId: 7,
    operatingZoneChangedAtMs: 1,
    promptShownAtMs: 2,
    promptConfirmedAtMs: 0,
    newGeolocation: 'YT',
    oldGeolocation: 'BC',
    locLatitude: 61,
    locLongitude: -135,
  };
  const [driver] = sampleDownload({
    pendingCarrierEdits: [EmptyTeamDriverSwapUuid, ''].map((teamDriverSwapUuid) =>
      mockPersistedPendingCarrierEdit({ teamDriverSwapUuid }),
    ),
  }).currentDrivers;
  const operatingZoneChangedPromptEvents = [0, 1, 3].map((driverAction) => ({ ...prompt, driverAction }));
  const mapped = mapDownloadToState({
    currentDrivers: [{ ...driver, operatingZoneChangedPromptEvents }],
    group: null,
  } as Download).stateByDriverId[driverId];
  expect(mapped?.pendingCarrierEdits.map((edit) => edit.teamDriverSwapUuid)).toEqual([undefined, '']);
  expect(mapped?.operatingZoneChangedPromptEvent).toMatchObject(
    [2, 1, 3].map((driverAction) => ({ driverAction, promptConfirmedAtMs: undefined })),
  );
});

test('a missing group and missing lists count as empty', () => {
  const state = mapDownloadToState({ currentDrivers: [{ id: driverId }] } as unknown as Download);
  const { eldSettings: _, currentVehicle: __, ...lists } = emptyHosStateForDriver(driverId);
  expect(state).toMatchObject({
    groupId: undefined,
    hasDownloadedState: true,
    vehicleAssignments: { [driverId]: [] },
    stateByDriverId: { [driverId]: lists },
  });
});
