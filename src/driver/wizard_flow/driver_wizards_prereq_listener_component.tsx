import { makeListener } from '#driver/hos/prompts/make_listener.tsx';
import { selectDriverCurrentWizardMissingPrereqs } from '#driver/wizard_flow/wizard_condition_selectors.ts';
import { driverWizardAlertMissingPreconditions } from '#driver/wizards/driver_wizards_actions.ts';

/** Interrupts a step that has lost what it rests on, such as the vehicle that is being inspected. */
export const DriverWizardsPrereqListenerComponent = makeListener({
  name: 'DriverWizardsPrereqListener',
  inputs: { missingPrereqs: selectDriverCurrentWizardMissingPrereqs },
  check(dispatch, { missingPrereqs }) {
    if (missingPrereqs.length > 0) dispatch(driverWizardAlertMissingPreconditions(missingPrereqs));
  },
});
