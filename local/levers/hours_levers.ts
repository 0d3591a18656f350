/** What the office does to a driver's hours, and sees of them. */

import type { TimeRange } from '#core/time/time_ranges.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { proposeCarrierEdit } from '../cloud/hours/carrier_edits.ts';
import { writePastCharts } from '../cloud/hours/charts.ts';
import { changeHours, hoursOf } from '../cloud/hours/driver_hours.ts';
import type { HoursSettings } from '../cloud/hours/hours_settings.ts';
import { changeHoursSettings, ownerOf } from '../cloud/hours/hours_settings.ts';
import type { MalfunctionEvent } from '../cloud/hours/hours_types.ts';
import { logOutbox } from '../cloud/hours/log_transfers.ts';
import { recordMalfunctionEvent } from '../cloud/hours/malfunctions.ts';
import { openSessionOf } from '../cloud/hours/vehicle_sessions.ts';
import { worldNowMs } from '../world_clock.ts';

interface OfDriver {
  readonly driverId: number;
}

export const hoursLevers = {
  readHours: ({ driverId }: OfDriver) => hoursOf(driverId),
  // The outbox is answered whole, for all drivers together.
  readLogOutbox: () => logOutbox.all(),
  setHoursSettings({ driverId, settings }: OfDriver & { settings: Partial<HoursSettings> }) {
    // This must come before the change: what it writes up to now is then worked out while the old
    // settings still hold. In the other order the new settings would already apply to the past.
    writePastCharts(driverId, worldNowMs());
    changeHoursSettings(driverId, settings);
  },
  proposeCarrierEdit: ({
    driverId,
    startMs,
    endMs,
    dutyStatus,
    notes,
  }: OfDriver & TimeRange & { dutyStatus: DutyStatusId; notes: string }) =>
    proposeCarrierEdit(driverId, { startMs, endMs }, dutyStatus, notes),
  proposeCycleChange({ driverId, newCycleNum }: OfDriver & { newCycleNum: number }) {
    // The organization is taken from the driver's owner record, so the caller gives only the
    // driver and the cycle.
    const change = {
      orgId: ownerOf(driverId).orgId,
      driverId,
      boundingState: '',
      newCycleNum,
      serverCreatedAtMs: worldNowMs(),
    };
    // The list is replaced and not extended, so a second proposal takes the place of the first and
    // one change at most is pending after this call.
    changeHours(driverId, () => ({ pendingCycleChanges: [change] }));
  },
  // The event is stamped with the present world time and the vehicle of the driver's open session.
  // Without a session the vehicle is 0, so a malfunction can be recorded for a driver who is in no
  // vehicle.
  recordMalfunction: ({ driverId, code, isLogged }: OfDriver & Pick<MalfunctionEvent, 'code' | 'isLogged'>) =>
    recordMalfunctionEvent(driverId, {
      code,
      isLogged,
      timeMs: worldNowMs(),
      vehicleId: openSessionOf(driverId)?.vehicleId ?? 0,
    }),
};
