/*
 * Gives the app its view of the fleet map's part of the store. The field selectors all go through
 * one selector of `state.map`, while the loading and moving flags come from the global toggles, as
 * MapState has no such fields. The persistable map lays the restored part of the current state
 * over the initial one, so it is a whole MapState and a new object at each computation, hence the
 * shallow comparison of its outputs.
 */
import { createSelector, selectState } from '#core/store/selectors.ts';
import { shallowEqual } from '#core/values/shallow_equality.ts';
import type { MapState } from '#fleet/map/map_state.ts';
import { initialMapState, mapRules } from '#fleet/map/map_state.ts';
import { restoredPartOf } from '#frame/persistence/restored_values.ts';
import { selectGlobalToggles } from '#frame/toggles/toggles_selectors.ts';
import type { ToggleName } from '#frame/toggles/toggles_state.ts';

export const selectFleetMapState = createSelector('selectFleetMapState', selectState, (state) => state.map);

/**
 * The type parameter ties the result to the field: 'mapMode' gives a selector of MapCenteringMode,
 * not of a union of all field types.
 */
function selectField<K extends keyof MapState>(name: string, field: K) {
  return createSelector(name, selectFleetMapState, (map) => map[field]);
}

export const selectFleetMapMode = selectField('selectFleetMapMode', 'mapMode');
export const selectFleetMapBaseLayer = selectField('selectFleetMapBaseLayer', 'mapBaseLayer');
export const selectFleetUserLocation = selectField('selectFleetUserLocation', 'currentUserLocation');
export const selectFleetCurrentRegion = selectField('selectFleetCurrentRegion', 'currentRegion');
export const selectFleetAnimateToRegion = selectField('selectFleetAnimateToRegion', 'animateToRegion');
export const selectFleetMapHelicopterMode = selectField('selectFleetMapHelicopterMode', 'helicopterMode');

function selectFlag(name: string, toggle: ToggleName) {
  // A toggle that is not set reads as false, so callers get a strict boolean.
  return createSelector(name, selectGlobalToggles, (toggles) => Boolean(toggles[toggle]));
}

export const selectFleetMapHasLoaded = selectFlag('selectFleetMapHasLoaded', 'mapHasLoaded');
export const selectFleetMapHasLoadedOnce = selectFlag('selectFleetMapHasLoadedOnce', 'mapHasLoadedOnce');
export const selectFleetMapIsMoving = selectFlag('selectFleetMapIsMoving', 'isFleetMapMoving');

/** Only the base layer outlives a restart. */
export const selectFleetPersistableMap = createSelector(
  'selectFleetPersistableMap',
  selectFleetMapState,
  (map): MapState => ({ ...initialMapState, ...restoredPartOf(map, mapRules) }),
  { outputsAreEqual: shallowEqual },
);
