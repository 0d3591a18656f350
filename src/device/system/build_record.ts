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
  /** The analytics project's token; empty: no events are tracked. */
  readonly analyticsToken: string;
  /** Where a developer's perf server listens, unless the devtools name another; empty: there is none. */
  readonly perfServerUrl: string;
  /** For the devtools' network tests: a STUN server, and the address that a trace goes to at first. Either may be empty. */
  readonly stunHost: string;
  readonly tracerouteTarget: string;
  /**
   * Such as "stun:stun.example:3478"; empty: only dashcams on the phone's own networks are reached.
   * One that doesn't answer holds a livestream back for 40 s.
   */
  readonly livestreamStunUrl: string;
  /** The number that a user calls for help, and the address that he writes to. Every deployment has its own. */
  readonly supportPhoneNumber: string;
  readonly supportEmail: string;
  /** Where a driver reads on a computer the logs that the phone doesn't show. */
  readonly driverPortalAddress: string;
  /** Users with an e-mail address here belong to the maker's own staff, and see more of the apps. */
  readonly staffEmailDomain: string;
  /** The one app on the phone that may be handed a driver's session; empty where the deployment has none. */
  readonly agentPackageName: string;
  /** Names the updates for installs that belong to no organization. */
  readonly developmentDeploymentKey: string;
  /** The public key that updates are signed with (ECDSA on P-256, SPKI in Base64); empty: they are only compared with their hash. */
  readonly updateSigningKey: string;
  /** Where the map's pictures come from, with "{z}", "{x}" and "{y}"; empty: the markers stand on plain ground. */
  readonly streetTilesUrl: string;
  readonly satelliteTilesUrl: string;
  /** The makers of the tiles, whom the map credits, as plain text. */
  readonly streetTilesAttribution: string;
  readonly satelliteTilesAttribution: string;
  /** For the pictures of trips. It is public: it stands in their addresses. */
  readonly staticMapsKey: string;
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
  analyticsToken: '',
  perfServerUrl: 'http://localhost:13002',
  stunHost: '',
  tracerouteTarget: '',
  livestreamStunUrl: '',
  supportPhoneNumber: '1-800-555-0199',
  supportEmail: 'support@korvane.example',
  driverPortalAddress: 'cloud.korvane.example/driver',
  staffEmailDomain: 'korvane.example',
  agentPackageName: '',
  developmentDeploymentKey: 'developmentchannel',
  updateSigningKey: '',
  streetTilesUrl: '',
  satelliteTilesUrl: '',
  streetTilesAttribution: '',
  satelliteTilesAttribution: '',
  staticMapsKey: '',
  ...(typeof window === 'undefined' ? undefined : window.__build),
}));
