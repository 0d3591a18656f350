import { createSelector } from '#core/store/selectors.ts';
import { BORDER_CHECK_NOTE, BorderCheckRegionInfo } from '#driver/hos/border_check/border_check_constants.ts';
import { normalizeJurisdictionForCanada, rulesetForGeoState } from '#driver/hos/geo/current_place.ts';
import { selectDriverHosLogsWithPlaces } from '#driver/hos/logs/driver_hos_logs_selectors.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import type { OperatingZoneChangedEvent } from '#driver/hos/prompts/operating_zone_types.ts';
import { selectDriverBoundingStateSettingsMap } from '#driver/hos/rules/driver_hos_rulesets_selectors.ts';
import { selectDriverHosTimeMsOfLastOperatingZoneChangedEventPromptedToDriver } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { selectDriverHasCanadaEld } from '#frame/feature_flags/driver_features_selectors.ts';
import { isInCanada } from '#hos_rules/state_codes.ts';

/** The last crossing between zones, not provinces: driving on from one province to the next is no second crossing. */
export const selectDriverLastOperatingZoneChangedEvent = createSelector(
  'selectDriverLastOperatingZoneChangedEvent',
  selectDriverHosLogsWithPlaces,
  selectDriverBoundingStateSettingsMap,
  (logs, rulesets): OperatingZoneChangedEvent | null => {
    const located = logs?.filter((log) => log.locState && !isBorderCheckLog(log)) ?? [];
    const latest = located.at(-1);
    if (!latest) return null;
    const oldIndex = located.findLastIndex((log) => zoneOf(log) !== zoneOf(latest));
    const oldLog = located[oldIndex];
    const newLog = located[oldIndex + 1];
    if (!oldLog?.locState || !newLog?.locState) return null;
    return {
      driverId: newLog.driverId,
      vehicleId: newLog.vehicleId,
      operatingZoneChangedAtMs: newLog.logAtMs,
      newGeoState: newLog.locState,
      newGeoStateLat: newLog.locLat ?? undefined,
      newGeoStateLng: newLog.locLng ?? undefined,
      newDriverRuleset: rulesetForGeoState(rulesets, zoneOf(newLog)),
      oldGeoState: oldLog.locState,
      oldDriverRuleset: rulesetForGeoState(rulesets, zoneOf(oldLog)),
    };
  },
);

export const selectDriverShouldShowOperatingZoneChangedPrompt = createSelector(
  'selectDriverShouldShowOperatingZoneChangedPrompt',
  selectDriverHasCanadaEld,
  selectDriverLastOperatingZoneChangedEvent,
  selectDriverHosTimeMsOfLastOperatingZoneChangedEventPromptedToDriver,
  (hasCanadaEld, event, lastPromptedMs) =>
    hasCanadaEld &&
    event !== null &&
    isInCanada(event.newGeoState) &&
    isInCanada(event.oldGeoState) &&
    event.operatingZoneChangedAtMs > (lastPromptedMs ?? -Infinity),
);

function zoneOf({ locState = '', locLat }: HosLog): string {
  return normalizeJurisdictionForCanada(locState, locLat);
}

/** Whether the log is the border check's, with which the driver only looks at how it would be there. */
function isBorderCheckLog({ annotation, locState, locLat, locLng }: HosLog): boolean {
  const { CS, CN } = BorderCheckRegionInfo.borderRegionDetailsMap;
  return (
    annotation === BORDER_CHECK_NOTE &&
    [CS, CN].some((region) => region?.state === locState && region?.lat === locLat && region?.lng === locLng)
  );
}
