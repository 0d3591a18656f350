/** What the tables at the head of both reports read alike. */

import {
  selectDriverCurrentDriverUsername,
  selectDriverDriverLicenseNumber,
  selectDriverDriverLicenseState,
  selectDriverDriverName,
} from '#accounts/driver_current_drivers_selectors.ts';
import { selectDriverHosCarrierInfoForSelectedChartDate } from '#driver/hos/charts/selected_chart_carrier_selectors.ts';
import { selectDriverHosIsEldExemptForSelectedChartDate } from '#driver/hos/charts/selected_chart_selectors.ts';
import {
  selectDriverHosDayStartHourForSelectedChartDate,
  selectDriverHosTimezoneForSelectedChartDate,
} from '#driver/hos/days/chart_date_selectors.ts';
import { selectDriverHosTrailerForSelectedChartDate } from '#driver/trailers/trailer_log_selectors.ts';

/**
 * Driver and trailer details may be absent, so a table that shows them has to cope with null and
 * undefined as well as with an empty string.
 */
type Text = string | null | undefined;

/**
 * The keys are shared with reportHeadSelectors and reportHeadMocks below. A field added here needs
 * its selector and its mock values under the same name.
 */
export interface ReportHeadProps {
  readonly driverName: Text;
  readonly username: Text;
  readonly licenseState: Text;
  readonly licenseNumber: Text;
  /**
   * Taken from the selector's return type, so that a change to the carrier's shape reaches the
   * tables through the type checker.
   */
  readonly carrier: ReturnType<typeof selectDriverHosCarrierInfoForSelectedChartDate>;
  readonly trailer: Text;
  readonly isExempt: boolean;
  readonly timezone: string;
  readonly dayStartHour: number;
}

/**
 * Selectors, not values: whoever binds them runs them on the state. Most follow the selected chart
 * date, so those values change as the reader turns to another day; name, username and licence
 * belong to the driver.
 */
export const reportHeadSelectors = {
  driverName: selectDriverDriverName,
  username: selectDriverCurrentDriverUsername,
  licenseState: selectDriverDriverLicenseState,
  licenseNumber: selectDriverDriverLicenseNumber,
  carrier: selectDriverHosCarrierInfoForSelectedChartDate,
  trailer: selectDriverHosTrailerForSelectedChartDate,
  isExempt: selectDriverHosIsEldExemptForSelectedChartDate,
  timezone: selectDriverHosTimezoneForSelectedChartDate,
  dayStartHour: selectDriverHosDayStartHourForSelectedChartDate,
};

/**
 * Each key holds a list of alternative values rather than one value. Two entries, as for isExempt
 * and dayStartHour, stand for two cases to show: exempt or not, and a day that starts at midnight
 * or at noon.
 */
export const reportHeadMocks = {
  driverName: ['Maria Lopez'],
  username: ['maria'],
  licenseState: ['IL'],
  licenseNumber: ['L7926919'],
  carrier: [
    {
      carrierName: 'Lakeside Haulage',
      carrierAddress: '410 Canal Road, Joliet, IL',
      carrierUsDotNumber: 4001,
      homeTerminalName: 'Joliet Terminal',
      homeTerminalAddress: '410 Canal Road, Joliet, IL',
    },
  ],
  trailer: ['T107'],
  isExempt: [false, true],
  timezone: ['America/Los_Angeles'],
  dayStartHour: [0, 12],
};
