import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { buildRecord } from '#device/system/build_record.ts';

/** How often a script update that was rolled back may be installed again, and how long after the last rollback. */
export const CODEPUSH_MAXIUMUM_RETRY_COUNT = 100_000;
export const CODEPUSH_MINIMUM_RETRY_INTERVAL_HOURS = 1;

export const CODEPUSH_FETCH_UPDATE_INTERVAL_MS = 10 * MILLISECONDS_IN_MINUTE;
export const CODEPUSH_CHECK_TIMEOUT_MS = 15 * MILLISECONDS_IN_SECOND;
export const CODEPUSH_DOWNLOAD_TIMEOUT_MS = 2 * MILLISECONDS_IN_MINUTE;
/** The app shows nothing but its loading page meanwhile. */
export const CODEPUSH_INSTALL_TIMEOUT_MS = 30 * MILLISECONDS_IN_SECOND;

export const CODEPUSH_DEVELOPMENT_DEPLOYMENT_KEY = buildRecord.current.developmentDeploymentKey;
