import { outsideHosts } from '#connection/hosts/deployment_constants.ts';
import type { BuildRecord } from '#device/system/build_record.ts';

/** Public, like the keys of the real services: they name a project, and open nothing. */
export const analyticsToken = '0a1b2c3d4e5f60718293a4b5c6d7e8f9';
export const crashReportsKey = 'f9e8d7c6b5a4938271605f4e3d2c1b0a';
export const crashReportsPath = '/projects/1';

/** With these settings a phone's diagnostics reach the stand-ins. STUN_HOST names a real server in place of ours. */
export function localServiceSettings(): Pick<
  BuildRecord,
  'analyticsToken' | 'crashReportsDsn' | 'stunHost' | 'tracerouteTarget'
> {
  return {
    analyticsToken,
    crashReportsDsn: `https://${crashReportsKey}@${outsideHosts.crashReports}${crashReportsPath}`,
    stunHost: process.env.STUN_HOST ?? STUN_STAND_IN_HOST,
    tracerouteTarget: '192.0.2.1',
  };
}

export const STUN_STAND_IN_HOST = 'stun.korvane-services.example';
