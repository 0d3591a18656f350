/** What a long run on the road does without: it makes a seed take a fraction of the time. */
import { MILLISECONDS_IN_DAY } from '#core/time/time_constants.ts';
import type { QueryName } from '#documents/operations.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';
import { changeHours } from '#local/cloud/hours/driver_hours.ts';
import { logsFrom } from '#local/cloud/hours/log_lookups.ts';
import { firstStartMs } from '#local/world_clock.ts';
import type { DriverApp } from '../apps/driver_app.ts';

/**
 * The live queries that are followed all day. The other answers that a sign-in needs stay as they are, and most queries
 * have nothing to do with the hours.
 */
const followedQueries: readonly QueryName[] = ['BrixDriverHosEld', 'BrixDriverCurrentDrivers', 'BrixDriverVehicleList'];
const askedQueries: readonly QueryName[] = [
  'DriverOrganization',
  'DriverSettings',
  'BrixDriverFeatures',
  'BrixDriverLaunchDarklyFeatures',
];

export function travelLight(app: DriverApp): void {
  app.keepsQuery = (name) =>
    followedQueries.includes(name) ||
    (askedQueries.includes(name) && !app.select(selectGlobalSubscriptionState)[name]?.value);
}

/** Leaves two days of the driver's six months of logs. The days before the run are certified. */
export function forgetOldHours(driverId: number): void {
  const isRecent = ({ endMs }: { readonly endMs?: number | undefined }) =>
    !endMs || endMs >= firstStartMs() - MILLISECONDS_IN_DAY;
  changeHours(driverId, ({ hosLogs, hosCharts, sessions }) => ({
    hosLogs: logsFrom(hosLogs, firstStartMs() - 2 * MILLISECONDS_IN_DAY),
    hosCharts: hosCharts.filter(isRecent).map((chart) => ({ ...chart, submitted: true })),
    sessions: sessions.filter(isRecent),
    pendingCarrierEdits: [],
  }));
}
