/** What the office has set for a driver's hours: his organization's settings, and over them his own. */

import { newCivilDateFromTime } from '#core/time/civil_date.ts';
import { newMaterializedDriverHosChartFragment } from '#driver/hos/days/hos_chart.ts';
import type { HosChart } from '#driver/hos/days/hos_chart_types.ts';
import { getHosDayStartTime } from '#driver/hos/days/hos_day.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { DRIVING_ID, PERSONAL_CONVEYANCE_ID, YARD_MOVE_ID } from '#hos_rules/duty_status_constants.ts';
import { flagsOf } from '../demo/driver_app_setup.ts';
import { demoDrivers, drivers } from '../demo/drivers.ts';
import { driverCases } from '../demo/fleet_drivers.ts';
import { canadians, couriers, haulage, organizations, smallFirm } from '../demo/organizations.ts';
import { makeTable } from '../records.ts';

/**
 * The settings after all layers are laid over one another, which is why no field is optional. A
 * layer itself is a `Partial` and names just what it changes.
 */
export interface HoursSettings {
  readonly carrierName: string;
  readonly carrierAddress: string;
  /** 0 for none. */
  readonly carrierUsDotNumber: number;
  /**
   * Null for no override. `makeBlankChart` also passes over an empty text, and over a 0 as number.
   */
  readonly carrierNameOverride: string | null;
  readonly carrierAddressOverride: string | null;
  readonly carrierUsDotNumberOverride: number | null;
  readonly homeTerminalName: string;
  readonly homeTerminalAddress: string;
  readonly timezone: string;
  /**
   * The hour in `timezone` at which the driver's day begins, midnight or noon. Together the two
   * decide which chart an instant belongs to; `driver_hours.ts` places the charts anew when either
   * changes.
   */
  readonly eldDayStartHour: 0 | 12;
  readonly eldExempt: boolean;
  readonly eldExemptReason: string;
  /**
   * Whether driving may be turned into yard moves, and with the next field into personal
   * conveyance; see `mayReclassifyDriving`.
   */
  readonly hasDutyStatusYm: boolean;
  readonly hasDutyStatusPc: boolean;
  readonly eldYmUpdatedAtMs: number;
  readonly eldPcUpdatedAtMs: number;
  readonly waitingTimeDutyStatusEnabled: boolean;
  readonly useBackendGeneratedHos: boolean;
  readonly shippingDocsRequired: boolean;
  readonly canadaHosEnabled: boolean;
  readonly forceReviewUnassignedHosEnabled: boolean;
  readonly eldAdverseWeatherExemptionEnabled: boolean;
  readonly eldBigDayExemptionEnabled: boolean;
  readonly eldDeferOffDutyExemptionEnabled: boolean;
  readonly eldCanadaAdverseDrivingExemptionEnabled: boolean;
  readonly eldUtilityExemptionEnabled: boolean;
}

/**
 * The lowest layer: what holds where neither the organization nor the driver has a setting of its
 * own. The couriers, for example, set just their zone and take the rest from here.
 */
export const plainHoursSettings: HoursSettings = {
  carrierName: '',
  carrierAddress: '',
  carrierUsDotNumber: 0,
  carrierNameOverride: null,
  carrierAddressOverride: null,
  carrierUsDotNumberOverride: null,
  homeTerminalName: '',
  homeTerminalAddress: '',
  timezone: 'America/Chicago',
  eldDayStartHour: 0,
  eldExempt: false,
  eldExemptReason: '',
  hasDutyStatusYm: false,
  hasDutyStatusPc: false,
  eldYmUpdatedAtMs: 0,
  eldPcUpdatedAtMs: 0,
  waitingTimeDutyStatusEnabled: false,
  useBackendGeneratedHos: true,
  shippingDocsRequired: false,
  canadaHosEnabled: false,
  forceReviewUnassignedHosEnabled: false,
  eldAdverseWeatherExemptionEnabled: false,
  eldBigDayExemptionEnabled: false,
  eldDeferOffDutyExemptionEnabled: false,
  eldCanadaAdverseDrivingExemptionEnabled: false,
  eldUtilityExemptionEnabled: false,
};

/**
 * By the organization's id. One without an entry is no error: spreading undefined adds nothing.
 */
const settingsOfOrganizations: Readonly<Record<number, Partial<HoursSettings>>> = {
  [haulage]: {
    homeTerminalName: 'Joliet Terminal',
    homeTerminalAddress: '410 Canal Road, Joliet, IL 60436',
    hasDutyStatusYm: true,
    hasDutyStatusPc: true,
    eldAdverseWeatherExemptionEnabled: true,
    eldBigDayExemptionEnabled: true,
    eldUtilityExemptionEnabled: true,
  },
  [canadians]: {
    homeTerminalName: 'Mississauga Terminal',
    homeTerminalAddress: '75 Freight Way, Mississauga, ON L5T 1A1',
    timezone: 'America/Toronto',
    hasDutyStatusYm: true,
    hasDutyStatusPc: true,
    canadaHosEnabled: true,
    eldDeferOffDutyExemptionEnabled: true,
    eldCanadaAdverseDrivingExemptionEnabled: true,
  },
  [smallFirm]: {
    homeTerminalName: 'The Yard',
    homeTerminalAddress: '12 Mill Lane, Bend, OR 97701',
    timezone: 'America/Los_Angeles',
  },
  [couriers]: { timezone: 'Europe/Berlin' },
};

/**
 * The drivers' own settings, the uppermost layer. A driver without a row has none. The first rows
 * come from a function, and hold just the fields in which these drivers differ.
 */
const settingsOfDrivers = makeTable<{ readonly id: number; readonly settings: Partial<HoursSettings> }>(
  'hours setting',
  () => [
    { id: demoDrivers.noah, settings: { eldDayStartHour: 12 } },
    ...[driverCases.exempt, driverCases.exemptWithoutVehicle].map((id) => ({
      id,
      settings: { eldExempt: true, eldExemptReason: 'Short haul' },
    })),
  ],
);

/**
 * Builds the settings anew at each call, so a change shows at the next reading. Later spreads win:
 * Noah's `eldDayStartHour` is 0 in the plain settings and 12 in his own row, so he gets 12. A
 * field that a layer sets to undefined would win too, so a layer must leave out what it doesn't
 * change.
 */
export function hoursSettingsOf(driverId: number): HoursSettings {
  const { organizationId } = drivers.get(driverId);
  const { name, groups } = organizations.get(organizationId);
  return {
    ...plainHoursSettings,
    carrierName: name,
    // A day without a chart shows the group's own, so the two must not differ.
    carrierAddress: groups[0]?.carrierAddress ?? '',
    carrierUsDotNumber: groups[0]?.carrierUsDotNumber ?? 0,
    ...settingsOfOrganizations[organizationId],
    ...settingsOfDrivers.find(driverId)?.settings,
  };
}

/**
 * Lays the changes over the driver's earlier ones, which would be lost if the row held the new
 * ones alone. It stores his own layer and not the merged settings, or his organization's values
 * would be frozen into his row.
 */
export function changeHoursSettings(driverId: number, changes: Partial<HoursSettings>): void {
  settingsOfDrivers.put({ id: driverId, settings: { ...settingsOfDrivers.find(driverId)?.settings, ...changes } });
}

/** Whether what was recorded as driving may become such a status. */
export function mayReclassifyDriving(driverId: number, dutyStatus: DutyStatusId): boolean {
  const { hasDutyStatusYm, hasDutyStatusPc } = hoursSettingsOf(driverId);
  // Driving may stay driving, whatever the flag and the settings say, so this has to come first.
  if (dutyStatus === DRIVING_ID) return true;
  // The organization's flag outweighs the settings: with it on, neither status is open even to a
  // driver who has both.
  if (flagsOf(ownerOf(driverId).orgId).hasDisallowEditDrivingHosLogsToPcYm) return false;
  // Yard moves and personal conveyance go by their settings. Any other status, such as off duty,
  // falls through to the last comparison and gives false.
  return dutyStatus === YARD_MOVE_ID ? hasDutyStatusYm : dutyStatus === PERSONAL_CONVEYANCE_ID && hasDutyStatusPc;
}

/** The ids under which a driver's records are kept. */
export function ownerOf(driverId: number): { orgId: number; groupId: number; driverId: number } {
  // The group is the organization's first, as for the carrier's address above, or 0 if it has
  // none.
  const { id, groups } = organizations.get(drivers.get(driverId).organizationId);
  return { orgId: id, groupId: groups[0]?.id ?? 0, driverId };
}

/** The driver's day that holds the instant, as a chart on which nothing is entered yet. */
export function makeBlankChart(driverId: number, atMs: number): HosChart {
  const settings = hoursSettingsOf(driverId);
  const { timezone, eldDayStartHour } = settings;
  // The date is that of the day's beginning, not of the instant. With days that begin at noon, 9
  // in the morning still belongs to the day that began at noon the day before, and gets that date.
  const date = newCivilDateFromTime(getHosDayStartTime(timezone, atMs, 0, eldDayStartHour), timezone);
  // The fragment comes first, so that the carrier and the terminal from the settings replace
  // whatever it holds for them.
  return {
    ...newMaterializedDriverHosChartFragment(date, timezone, eldDayStartHour),
    // A driver may drive for another carrier than his office. The phones take a chart's carrier before any other.
    carrierName: settings.carrierNameOverride || settings.carrierName,
    carrierAddress: settings.carrierAddressOverride || settings.carrierAddress,
    carrierUsDotNumber: settings.carrierUsDotNumberOverride || settings.carrierUsDotNumber,
    homeTerminalName: settings.homeTerminalName,
    homeTerminalAddress: settings.homeTerminalAddress,
    distanceOverrideMeters: -1,
  };
}
