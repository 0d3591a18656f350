import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { jan_2_2019_12pm_Utc } from '#mocks/test_instants_constants.ts';

export const mockActivityRange: TimeRange = {
  startMs: jan_2_2019_12pm_Utc,
  endMs: jan_2_2019_12pm_Utc + MILLISECONDS_IN_HOUR,
};
