/** Zones that a driver's settings can name; the first one counts where they name none. */
export const TIMEZONES = [
  'America/Los_Angeles',
  'America/New_York',
  'America/Chicago',
  'America/Denver',
  'America/Phoenix',
  'America/Anchorage',
  'America/Adak',
  'Pacific/Honolulu',
] as const;

/** Days of charts that the log list shows. */
export const MAX_DISPLAYED_CHART_DAYS_WITHIN_ONE_MONTH = 30;
export const MIN_DISPLAYED_CHART_DAYS_US = 8;
export const MIN_DISPLAYED_CHART_DAYS_CANADA = 15;
/** Six months: carriers and drivers must keep their records for that long (49 CFR 395.8(k)). */
export const MAX_DISPLAYED_CHART_DAYS_WITHIN_SIX_MONTHS = 184;
