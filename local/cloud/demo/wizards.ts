import { allWizardNodes, makeWizardChain } from '#driver/wizards/mock_wizards.ts';
import type { WizardTree } from '#driver/wizards/wizard_tree_types.ts';
import { makeTable } from '../records.ts';
import { demoDrivers } from './drivers.ts';

/** The tasks through which a driver's organization leads him. */
export interface DriverWizards {
  /** The driver's id. */
  readonly id: number;
  /** The trees by wizard type, as JSON: the phone is the one to judge them. */
  readonly text: string;
}

function signInWizardOf(id: number, driverSigninWizard: WizardTree): DriverWizards {
  return { id, text: JSON.stringify({ driverSigninWizard }) };
}

export const driverWizards = makeTable<DriverWizards>('wizard collection', () => [
  signInWizardOf(demoDrivers.wanda, allWizardNodes('Fuel receipt')),
  signInWizardOf(
    demoDrivers.ivan,
    makeWizardChain([
      { name: 'selectVehicle' },
      { name: 'goOnDuty' },
      {
        name: 'performVehicleDvirV2',
        prerequisiteConditions: ['hasVehicle', 'isOnDutyOrEldExempt'],
        requisiteCondition: 'hasCreatedVehicleDvir',
      },
    ]),
  ),
]);
