import { createSelector } from '#core/store/selectors.ts';
import type { FleetSafetyLivestream } from '#fleet/livestream/livestream_types.ts';
import { selectFleetOverviewSubscription } from '#fleet/map/replay/overview_selectors.ts';

/** The vehicles that the map shows singly, and whose dashcam can send live. */
export const selectFleetSafetyLivestream = createSelector(
  'selectFleetSafetyLivestream',
  selectFleetOverviewSubscription,
  (result): FleetSafetyLivestream => ({
    orgLivestreamSettings: result?.group?.organization?.settingsProto?.safety?.livestreamSettings ?? undefined,
    devices: result?.group?.clusteredDevices.onScreen.flatMap((entry) =>
      'dashcamGateway' in entry && entry.dashcamGateway?.supportsLivestream
        ? { id: entry.id, name: entry.name, dashcam: entry.dashcamGateway }
        : [],
    ),
  }),
);
