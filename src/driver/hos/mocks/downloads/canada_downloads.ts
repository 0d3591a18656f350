/** Answers of `BrixDriverHosEld` for a driver under the Canadian rules. */

import { CivilDate } from '#core/time/civil_date.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import {
  CARRIED_OVER_LOG_TYPE,
  sampleAssignment,
  sampleCarrier,
  sampleChart,
  sampleDownload,
  sampleTime,
} from '#driver/hos/mocks/downloads/download_builders.ts';
import { sampleLog } from '#driver/hos/mocks/mock_hos_logs.ts';
import { inReno } from '#driver/hos/mocks/mock_places.ts';
import { MockedRuleset, sampleRuleset } from '#driver/hos/mocks/mock_rulesets.ts';
import type {
  DriverHosEldCurrentDriver,
  DriverHosEldSubscriptionResult,
  HosDriverRuleset,
  PersistedDriverHosLog,
} from '#driver/hos_state/hos_download_types.ts';
import { CYCLES } from '#hos_rules/cycle_constants.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { DRIVING_ID, ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { CanadaSouth } from '#hos_rules/jurisdiction_constants.ts';
import { LOG_TYPE } from '#hos_rules/log_type_constants.ts';
import { testDriverCanada1DriverId } from '#mocks/mock_identities_constants.ts';

/** Every status, and every exemption but that for utilities. */
export const permissiveSettings = {
  canadaHosEnabled: true,
  hasDutyStatusYm: true,
  hasDutyStatusPc: true,
  waitingTimeDutyStatusEnabled: true,
  eldAdverseWeatherExemptionEnabled: true,
  eldBigDayExemptionEnabled: true,
  eldDeferOffDutyExemptionEnabled: true,
  eldCanadaAdverseDrivingExemptionEnabled: true,
} satisfies Partial<DriverHosEldCurrentDriver>;

const day = new CivilDate(2019, 8, 15);
const onDutyHour = 15.5;

export function testDriverCanada1DriverHosEldSubscriptionResult(): DriverHosEldSubscriptionResult {
  const onDuty = logInReno(sampleTime(day, onDutyHour), ON_DUTY_ID, LOG_TYPE.IMPLICIT_DUTY_CHANGE, { id: 8101 });
  return canadianDownload(
    [...drivingLogs(), onDuty],
    MockedRuleset.map((ruleset) => ({ ...ruleset })),
  );
}

/** The same driver, whose latest log lies in Canada South. */
export function testDriverCanada1ToUSDriverHosEldSubscriptionResult(): DriverHosEldSubscriptionResult {
  return canadianDownload(drivingLogs({ locCity: 'Calgary', locState: CanadaSouth }), [
    sampleRuleset('alaska', { cycle: CYCLES.EIGHT_DAYS_SEVENTY_HOURS }),
    sampleRuleset('canadaSouth'),
    sampleRuleset('canadaNorth'),
  ]);
}

function canadianDownload(hosLogs: PersistedDriverHosLog[], allGroupRulesets: HosDriverRuleset[]) {
  const carrier = sampleCarrier('Northern Lights Haulage', '48 Portage Avenue');
  return sampleDownload({
    ...permissiveSettings,
    ...carrier,
    id: testDriverCanada1DriverId,
    hosLogs,
    allGroupRulesets,
    driverHosCharts: [sampleChart(day, carrier)],
    vehicleAssignments: [sampleAssignment(sampleTime(day, onDutyHour))],
  });
}

function drivingLogs(latest?: Partial<PersistedDriverHosLog>) {
  return [
    logInReno(sampleTime(day.addDays(-1)), DRIVING_ID, CARRIED_OVER_LOG_TYPE, { gpsDistanceMeters: 756_271 }),
    logInReno(sampleTime(day), DRIVING_ID, CARRIED_OVER_LOG_TYPE, { gpsDistanceMeters: 412_508, ...latest }),
  ];
}

function logInReno(logMs: number, status: DutyStatusId, logType: number, fields: Partial<PersistedDriverHosLog>) {
  return sampleLog(logMs, status, logType, { ...inReno(), createdAtMs: logMs + 5 * MILLISECONDS_IN_SECOND, ...fields });
}
