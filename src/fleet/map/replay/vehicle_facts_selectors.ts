/** What the details say about the vehicle that is shown. */

import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import {
  selectFleetVehicleShowDevice,
  selectFleetVehicleShowDeviceWithDelayedEngineStateAndLocation,
} from '#fleet/map/replay/vehicle_show_selectors.ts';
import { RuleIsNotActive } from '#hos_rules/rule_setting_constants.ts';
import { isInViolationToday, isNearViolationToday } from '#hos_rules/violation_status.ts';
import { selectGlobalCurrentLanguage } from '#localization/current_locale_selectors.ts';
import { translate } from '#localization/translate.ts';

/** In miles per hour. */
export const selectFleetVehicleShowSpeed = createSelector(
  'selectFleetVehicleShowSpeed',
  selectFleetVehicleShowDeviceWithDelayedEngineStateAndLocation,
  (device) => (device?.engineIsOn ? (device.currLocation?.ecuOrGpsSpeed ?? undefined) : undefined),
);

/** As the backend knows it now, not as it is replayed. */
export const selectFleetVehicleShowIsMoving = createSelector(
  'selectFleetVehicleShowIsMoving',
  selectFleetVehicleShowDevice,
  (device) => device?.isMoving ?? undefined,
);

/**
 * Read from the device without the replay delay, so the hours are those of the last answer even
 * while the map shows an older position. No device, no current driver or no summary all end as
 * undefined, which the selectors built on this one pass on.
 */
const selectFleetVehicleShowHosSummary = createSelector(
  'selectFleetVehicleShowHosSummary',
  selectFleetVehicleShowDevice,
  (device) => device?.currentDriver?.hosLogsSummary ?? undefined,
);

/**
 * The order counts: the tuple is spread into positional arguments of isNearViolationToday. The
 * const assertion keeps its length fixed, so that TypeScript accepts the spread.
 */
const selectFleetVehicleShowHosClocks = createSelector(
  'selectFleetVehicleShowHosClocks',
  selectFleetVehicleShowHosSummary,
  (summary) =>
    summary &&
    ([
      summary.cycleRemainingMs,
      summary.timeUntilBreakMs,
      summary.shiftDriveRemainingMs,
      summary.shiftRemainingMs,
    ] as const),
);

/**
 * Undefined rather than false where there is no summary, so a caller can tell an unknown state
 * from a good one.
 */
export const selectFleetVehicleShowIsNearViolation = createSelector(
  'selectFleetVehicleShowIsNearViolation',
  selectFleetVehicleShowHosClocks,
  (clocks) => clocks && isNearViolationToday(...clocks),
);

/**
 * Judged by the time already driven in violation today, not by the four clocks.
 */
export const selectFleetVehicleShowIsInViolationToday = createSelector(
  'selectFleetVehicleShowIsInViolationToday',
  selectFleetVehicleShowHosSummary,
  (summary) => summary && isInViolationToday(summary.drivingInViolationTodayMs),
);

/** In milliseconds. Undefined where no clock applies to the driver. */
export const selectFleetVehicleShowTimeToViolation = createSelector(
  'selectFleetVehicleShowTimeToViolation',
  selectFleetVehicleShowIsInViolationToday,
  selectFleetVehicleShowHosClocks,
  (isInViolation, clocks) => {
    // A violation that has happened outranks the clocks: with 1,200,000 ms left on one of them the
    // result is still 0.
    if (isInViolation) return 0;
    // The marker for an inactive rule is no duration and must go before the minimum is taken.
    // Missing clocks become an empty list.
    const running = clocks?.filter((ms) => ms !== RuleIsNotActive) ?? [];
    // Clocks of 7,200,000, 1,800,000 and 3,600,000 beside an inactive one give 1,800,000. Math.min
    // without arguments is Infinity, hence the check of the length.
    return running.length > 0 ? Math.min(...running) : undefined;
  },
);

/**
 * Builds new rows whenever the device or the language changes; the deep comparison lets the former
 * list stand if the texts came out the same.
 */
export const selectFleetVehicleShowAssetStats = createSelector(
  'selectFleetVehicleShowAssetStats',
  selectFleetVehicleShowDevice,
  selectGlobalCurrentLanguage,
  (device, language): readonly { readonly title: string; readonly value: string }[] => {
    if (!device) return EMPTY_ARRAY;
    // All three parts or none: a year and a make without a model give no type row at all.
    const type = [device.vehicleYear, device.vehicleMake, device.vehicleModel];
    const facts = [
      ['fleet-installer-vehicleDetailsVIN', device.vehicleVin],
      ['fleet-vehicle-show-license-plate', device.licensePlate],
      ['reusable-label-vehicleType', type.every(Boolean) ? type.join(' ') : undefined],
    ] as const;
    // A missing or empty value drops its row, title included; the rest keep the order above.
    return facts.flatMap(([id, value]) => (value ? [{ title: translate(language, id), value }] : []));
  },
  { outputsAreEqual: deepEquals },
);
