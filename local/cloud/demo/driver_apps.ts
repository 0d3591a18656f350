import { makeTable } from '../records.ts';

/** The driver app on one phone, as its latest sign-in described it. */
export interface InstalledDriverApp {
  readonly id: number;
  readonly deviceUUID: string;
  readonly appId: string;
  readonly appType: string;
  readonly appVersion: string;
}

export const driverApps = makeTable<InstalledDriverApp>('driver app');

export function recordDriverApp(app: Omit<InstalledDriverApp, 'id'>): void {
  const known = driverApps.all().find(({ deviceUUID }) => deviceUUID === app.deviceUUID);
  driverApps.put({ ...known, ...app, id: known?.id ?? driverApps.all().length + 1 });
}
