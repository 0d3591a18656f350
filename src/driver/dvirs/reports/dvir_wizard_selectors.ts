/** Whether the driver has done what a wizard's inspection step asks of him. */

import { selectDriverIdsOnPhone } from '#accounts/driver_current_drivers_selectors.ts';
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
import type { WizardNode } from '#driver/wizards/wizard_tree_types.ts';

const selectStepStartedAtMs = createSelector(
  'selectDriverDvirWizardStepStartedAtMs',
  selectDriverCurrentNodeStartedAtSyncedMs,
  (startedAtMs) => startedAtMs ?? 0,
);

/** In a team one inspects for both. Whoever hands a truck or a trailer on to them may sign his last report only then. */
const selectTeamDvirs = createSelector(
  'selectDriverDvirWizardTeamDvirs',
  selectDriverDvirs,
  selectDriverIdsOnPhone,
  (entries, driverIds) => entries.filter(({ authorDriverId }) => driverIds.includes(authorDriverId)),
);

export const selectDriverHasCreatedNewVehicleDvir = createSelector(
  'selectDriverHasCreatedNewVehicleDvir',
  selectTeamDvirs,
  selectStepStartedAtMs,
  (entries, startedAtMs) => entries.some(({ vehicleId, logAtMs }) => vehicleId !== 0 && logAtMs > startedAtMs),
);

export const selectDriverHasCreatedNewTrailerDvir = createSelector(
  'selectDriverHasCreatedNewTrailerDvir',
  selectTeamDvirs,
  selectStepStartedAtMs,
  selectDriverSignedInTrailerNames,
  (entries, startedAtMs, names) =>
    names.every((name) => entries.some(({ trailerName, logAtMs }) => trailerName === name && logAtMs >= startedAtMs)),
);

type Inspected = 'vehicle' | 'trailer';

const inspectedByNode: Readonly<Record<string, Inspected>> = {
  [WizardNodeName.PerformVehicleDvir]: 'vehicle',
  [WizardNodeName.PerformVehicleDvirV2]: 'vehicle',
  [WizardNodeName.PerformTrailerDvir]: 'trailer',
  [WizardNodeName.PerformTrailerDvirV2]: 'trailer',
};

/** What a step inspects, if it is an inspection. */
function inspectedInStep(node: WizardNode | undefined): Inspected | undefined {
  return ownEntry(inspectedByNode, node?.name);
}

/** The same of the current step of a running wizard. */
export const selectDriverDvirWizardStep = createSelector(
  'selectDriverDvirWizardStep',
  selectDriverCurrentWizardIsActive,
  selectDriverCurrentWizardNode,
  (isActive, node) => (isActive ? inspectedInStep(node) : undefined),
);
