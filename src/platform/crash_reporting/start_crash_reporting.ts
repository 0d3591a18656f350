import { bundleId } from '#core/build/app_identity.ts';
import { BUILD_NUMBER, SENTRY_RELEASE_ID } from '#core/build/build_info.ts';
import { crashReports } from '#device/diagnostics/crash_reports.ts';
import { buildRecord } from '#device/system/build_record.ts';

/** Called by the entry, before the store exists. A build can be marked to report nothing. */
export function init(): void {
  if (SENTRY_RELEASE_ID === 'brix:dev_no_sentry') return;
  crashReports.current.start({
    dsn: buildRecord.current.crashReportsDsn,
    environment: SENTRY_RELEASE_ID === 'brix:dev' ? 'Development' : 'Production',
    release: SENTRY_RELEASE_ID,
    dist: String(BUILD_NUMBER),
  });
  crashReports.current.setTag('bundleId', bundleId());
}
