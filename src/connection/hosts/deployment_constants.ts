/** Where this deployment's backend and the services of others answer. Another deployment has its own. */

/** The backend's public domain: every host of its own lies below it. */
export const BASE_DOMAIN = 'korvane.example';

/** The office's web application, and the host of the short links that lead into it. */
export const CLOUD_WEB_HOST = `cloud.${BASE_DOMAIN}`;
export const SHORT_LINK_HOST = BASE_DOMAIN;

/** A developer's local backend, and the local vision server of the workforce video app. */
export const LOCALHOST_BASE_URL = 'localhost:3000';
export const WORKFORCE_LOCALHOST_BASE_URL = 'localhost:3050';

/** Services of others that the apps call. */
export const outsideHosts = {
  statusPage: 'status.korvane-services.example',
  analytics: 'analytics.korvane-services.example',
  connectivityCheck: 'connectivity.korvane-services.example',
  crashReports: 'crashes.korvane-services.example',
  staticMaps: 'maps.korvane-services.example',
} as const;

/** Through it the drivers of some organizations sign in. The client id is public: it only names the app there. */
export const identityProvider = {
  origin: 'https://login.korvane-services.example',
  driverAppClientId: 'korvane-driver-app_local-example',
} as const;

/** Web sites with help for drivers and installers: the maker's, and that of the US regulator for electronic logs. */
export const helpHosts = {
  knowledgeBase: `kb.${BASE_DOMAIN}`,
  products: `www.${BASE_DOMAIN}`,
  regulator: 'eld.fmcsa.dot.gov',
} as const;

/** The web maps that the phone's own system opens. */
export const mapsHosts = {
  apple: 'maps.apple.com',
  google: ['maps.google.com', 'www.google.com'],
} as const;

/** A bucket is reached under two names: its region follows a dash or a dot. */
function bucketHosts(bucket: string, region: string): string[] {
  return ['-', '.'].map((joint) => `${bucket}.storage${joint}${region}.korvane-services.example`);
}

export const storageHosts: readonly string[] = [
  ...bucketHosts('driver-media', 'us'),
  ...bucketHosts('driver-media', 'eu'),
  ...bucketHosts('mobile-app-snapshots', 'us'),
  ...bucketHosts('mobile-app-files', 'us'),
];
