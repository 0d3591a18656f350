/** Sample downloads as the slice of the hours holds them. */

import { mapDownloadToState } from '#driver/hos/download/hos_download_producers.ts';
import {
  testDriverCanada1DriverHosEldSubscriptionResult,
  testDriverCanada1ToUSDriverHosEldSubscriptionResult,
} from '#driver/hos/mocks/downloads/canada_downloads.ts';
import { testDriverUnitedStatesWithLogsNoOverridesDriverHosEldSubscriptionResult } from '#driver/hos/mocks/downloads/us_log_downloads.ts';
import { testDriverUnitedStatesDriverHosEldSubscriptionResult } from '#driver/hos/mocks/downloads/us_ruleset_downloads.ts';

export const testDriverCanada1DriverHosEldState = () =>
  mapDownloadToState(testDriverCanada1DriverHosEldSubscriptionResult());
export const testDriverUnitedStatesDriverHosEldState = () =>
  mapDownloadToState(testDriverUnitedStatesDriverHosEldSubscriptionResult());
export const testDriverCanadaToUsDriverHosEldState = () =>
  mapDownloadToState(testDriverCanada1ToUSDriverHosEldSubscriptionResult());
export const testDriverUnitedStatesWithLogsNoOverridesDriverHosEldState = () =>
  mapDownloadToState(testDriverUnitedStatesWithLogsNoOverridesDriverHosEldSubscriptionResult());
