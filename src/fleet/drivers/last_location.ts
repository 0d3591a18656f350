/*
 * Decides from a driver's logs whether the last location is in Canada, and puts the answer on a
 * copy of the driver.
 */
import { driverHosCurrentGeoState, isInCanada } from '#hos_rules/state_codes.ts';

type Logs = readonly { readonly locState: string }[];

/** The fleet app shows no Canadian hours. */
export function hosLogsAreInCanada(logs: Logs): boolean {
  // Logs without a state count as ''.
  return isInCanada(driverHosCurrentGeoState(logs)?.trim() ?? '');
}

export function withLastLocation<Driver extends { readonly hosLogs?: Logs | null }>(
  driver: Driver,
): Driver & { readonly lastLocationInCanada: boolean } {
  return { ...driver, lastLocationInCanada: hosLogsAreInCanada(driver.hosLogs ?? []) };
}
