import { createSelector } from '#core/store/selectors.ts';
import {
  selectDriverCurrentWizardIsActive,
  selectDriverCurrentWizardNode,
} from '#driver/wizards/driver_wizards_selectors.ts';
import { WizardNodeName } from '#driver/wizards/wizard_node_constants.ts';

/** The page shows everything, or as a step of a wizard only what that step is about. */
export type AssignmentsPageMode = 'whole' | 'trailersStep' | 'shippingIdsStep' | 'otherStep';

export const selectDriverAssignmentsPageMode = createSelector(
  'selectDriverAssignmentsPageMode',
  selectDriverCurrentWizardIsActive,
  selectDriverCurrentWizardNode,
  (isInWizard, node): AssignmentsPageMode => {
    if (!isInWizard) return 'whole';
    if (node?.name === WizardNodeName.SelectTrailer) return 'trailersStep';
    return node?.name === WizardNodeName.EnterShippingIds ? 'shippingIdsStep' : 'otherStep';
  },
);
