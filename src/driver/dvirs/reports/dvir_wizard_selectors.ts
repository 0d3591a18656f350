/** Whether the driver has done what a wizard's inspection step asks of him. */

import { createSelector } from '#core/store/selectors.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import { selectDriverDvirs } from '#driver/dvirs/reports/driver_dvirs_selectors.ts';
import { selectDriverSignedInTrailerNames } from '#driver/trailers/driver_trailers_selectors.ts';
import {
  selectDriverCurrentNodeStartedAtSyncedMs,
  selectDriverCurrentWizardIsActive,
  selectDriverCurrentWizardNode,
} from '#driver/wizards/driver_wizards_selectors.ts';
import { WizardNodeName } from '#driver/wizards/wizard_node_constants.ts';

const selectStepStartedAtMs = createSelector(
  'selectDriverDvirWizardStepStartedAtMs',
  selectDriverCurrentNodeStartedAtSyncedMs,
  (startedAtMs) => startedAtMs ?? 0,
);

export const selectDriverHasCreatedNewVehicleDvir = createSelector(
  'selectDriverHasCreatedNewVehicleDvir',
  selectDriverDvirs,
  selectStepStartedAtMs,
  (entries, startedAtMs) => entries.some(({ vehicleId, logAtMs }) => vehicleId !== 0 && logAtMs > startedAtMs),
);

export const selectDriverHasCreatedNewTrailerDvir = createSelector(
  'selectDriverHasCreatedNewTrailerDvir',
  selectDriverDvirs,
  selectStepStartedAtMs,
  selectDriverSignedInTrailerNames,
  (entries, startedAtMs, names) =>
    names.every((name) => entries.some(({ trailerName, logAtMs }) => trailerName === name && logAtMs >= startedAtMs)),
);

const inspectedByNode: Readonly<Record<string, 'vehicle' | 'trailer'>> = {
  [WizardNodeName.PerformVehicleDvir]: 'vehicle',
  [WizardNodeName.PerformVehicleDvirV2]: 'vehicle',
  [WizardNodeName.PerformTrailerDvir]: 'trailer',
  [WizardNodeName.PerformTrailerDvirV2]: 'trailer',
};

/** What the current step of a running wizard inspects, if it is an inspection. */
export const selectDriverDvirWizardStep = createSelector(
  'selectDriverDvirWizardStep',
  selectDriverCurrentWizardIsActive,
  selectDriverCurrentWizardNode,
  (isActive, node) => (isActive ? ownEntry(inspectedByNode, node?.name) : undefined),
);
