/** How often a script update that was rolled back may be installed again, and how long after the last rollback. */
export const CODEPUSH_MAXIUMUM_RETRY_COUNT = 100_000;
export const CODEPUSH_MINIMUM_RETRY_INTERVAL_HOURS = 1;
