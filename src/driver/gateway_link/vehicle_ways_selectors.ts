import { createSelector } from '#core/store/selectors.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { selectDriverVgDirectConnection } from '#driver/gateway_link/driver_vg_direct_connection_selectors.ts';
import type {
  DriverVgDirectConnectionState,
  VehicleWay,
  WayOfVehicle,
} from '#driver/gateway_link/driver_vg_direct_connection_state.ts';
import { convertVgEventToMotionSample } from '#driver/gateway_link/vg_messages.ts';
import { selectDriverOrgAutoDutyPcDailyDistanceLimitEnabled } from '#driver/organization/driver_organization_selectors.ts';
import type { VehicleMotionStatusChangedEvent } from '#eld_recording/auto_duty_types.ts';
import type { Odometer } from '#eld_recording/odometer.ts';
import type { LastKnownMotion } from '#eld_recording/vehicle_motion.ts';
import { selectDriverHasCanadaEld } from '#frame/feature_flags/driver_features_selectors.ts';

export interface StoredWay extends LastKnownMotion {
  readonly vehicleId: number;
  /** The last start of the vehicle. Absent where it is known to have stopped since. */
  readonly lastChange?: VehicleMotionStatusChangedEvent | undefined;
  readonly odometer: Odometer;
}

/** Only in Canada personal conveyance has a limit. */
export const selectDriverIsPersonalWayMeasured = createSelector(
  'selectDriverIsPersonalWayMeasured',
  selectDriverHasCanadaEld,
  selectDriverOrgAutoDutyPcDailyDistanceLimitEnabled,
  (hasCanadaEld, hasLimit) => Boolean(hasCanadaEld && hasLimit),
);

/** The phone may die just after the truck has stopped, and link up again in the morning. */
export const selectDriverPersistableVehicleWays = createSelector(
  'selectDriverPersistableVehicleWays',
  selectDriverVgDirectConnection,
  (link): readonly StoredWay[] =>
    listWays(link)
      .map((way) => ({ ...storeMotion(way), odometer: way.odometer }))
      .filter(({ lastChange, odometer }) => lastChange || odometer.length > 0),
  { outputsAreEqual: deepEquals },
);

/** The linked vehicle's stands last. */
export function listWays(link: DriverVgDirectConnectionState): readonly WayOfVehicle[] {
  return link.deviceId ? [...link.otherWays, { ...wayOf(link), vehicleId: link.deviceId }] : link.otherWays;
}

export function wayOf(way: VehicleWay): VehicleWay {
  const { motionStatusChanges, recentEvents, locationEvents, lastKnownMotion, odometer } = way;
  return { motionStatusChanges, recentEvents, locationEvents, lastKnownMotion, odometer };
}

function storeMotion(way: WayOfVehicle): Omit<StoredWay, 'odometer'> {
  const { vehicleId, motionStatusChanges, locationEvents, lastKnownMotion } = way;
  const lastChange = motionStatusChanges.at(-1);
  if (!lastChange?.InMotion) return { vehicleId };
  const lastPlace = locationEvents.at(-1);
  // Under way there is another last sample every few seconds, and another kept place every minute.
  if (lastKnownMotion.standingSince || !lastPlace) return { vehicleId, lastChange, ...lastKnownMotion };
  return { vehicleId, lastChange, lastMoving: convertVgEventToMotionSample(lastPlace) };
}
