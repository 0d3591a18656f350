import { createSelector, selectState } from '#core/store/selectors.ts';
import type { MapState } from '#fleet/map/map_state.ts';
import { initialMapState } from '#fleet/map/map_state.ts';
import { selectGlobalToggles } from '#frame/toggles/toggles_selectors.ts';
import type { ToggleName } from '#frame/toggles/toggles_state.ts';

export const selectFleetMapState = createSelector('selectFleetMapState', selectState, (state) => state.map);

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
  return createSelector(name, selectGlobalToggles, (toggles) => Boolean(toggles[toggle]));
}

export const selectFleetMapHasLoaded = selectFlag('selectFleetMapHasLoaded', 'mapHasLoaded');
export const selectFleetMapHasLoadedOnce = selectFlag('selectFleetMapHasLoadedOnce', 'mapHasLoadedOnce');
export const selectFleetMapIsMoving = selectFlag('selectFleetMapIsMoving', 'isFleetMapMoving');

/** Only the base layer outlives a restart. */
export const selectFleetPersistableMap = createSelector(
  'selectFleetPersistableMap',
  selectFleetMapBaseLayer,
  (mapBaseLayer): MapState => ({ ...initialMapState, mapBaseLayer }),
);
