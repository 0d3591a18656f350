import { makeService } from '#device/service.ts';

/** What was fixed when the script bundle was built. */
export interface BuildRecord {
  readonly nodeEnv: 'test' | 'development' | 'production';
  readonly buildType: 'prod' | 'dev';
  /** The source revision that the bundle was made from. */
  readonly revision: string;
  /** Eleven hexadecimal digits; "dev" marks a development build, "dev_no_sentry" one without crash reports. */
  readonly shortRevisionId: string;
  readonly majorVersion: string;
  readonly minorVersion: string;
  /** Text, since it comes from outside; `BUILD_NUMBER` reads it. */
  readonly buildNumber: string;
  /** The crash-reporting project's address with its public key; empty: reports stay in the console. */
  readonly crashReportsDsn: string;
  /** Whom a user calls or writes to for help; every deployment has its own. */
  readonly supportPhoneNumber: string;
  readonly supportEmail: string;
  /** Users with an e-mail address here belong to the maker's own staff, and see more of the apps. */
  readonly staffEmailDomain: string;
}

declare global {
  interface Window {
    /** Written into the page together with `__phone`. What it leaves out has a default. */
    __build?: Partial<BuildRecord>;
  }
}

export const buildRecord = makeService<BuildRecord>(() => ({
  nodeEnv: '__vitest_worker__' in globalThis ? 'test' : 'production',
  buildType: 'prod',
  revision: 'dev',
  shortRevisionId: 'b68532b8a52',
  majorVersion: '57',
  minorVersion: '1',
  buildNumber: '7429',
  crashReportsDsn: '',
  supportPhoneNumber: '1-800-555-0199',
  supportEmail: 'support@korvane.example',
  staffEmailDomain: 'korvane.example',
  ...(typeof window === 'undefined' ? undefined : window.__build),
}));
