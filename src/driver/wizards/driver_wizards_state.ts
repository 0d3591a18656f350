import { mockDriverCurrentDriver } from '#driver/current_drivers/driver_current_drivers_state.ts';
import { premadeSigninWizard } from '#driver/wizards/mock_wizards.ts';
import type { WizardTreeCollection } from '#driver/wizards/wizard_tree_types.ts';
import type { DriverWizardType } from '#driver/wizards/wizard_type_constants.ts';

export interface DriverWizardState {
  readonly wizards: WizardTreeCollection;
  readonly currentWizardName?: DriverWizardType | undefined;
  /** The driver is inside the wizard right now, so that pages show themselves as its steps. */
  readonly currentWizardIsActive?: boolean | undefined;
  /** The path to return to. */
  readonly currentWizardExitDestination?: string | undefined;
  readonly currentNodeUuid?: string | undefined;
  /** On the phone's clock, like the heartbeat that ends the node's loading. */
  readonly currentNodeStartedAtMs?: number | undefined;
  /** When it was started first, on the synced clock, which stamps the inspections that count for the node. */
  readonly currentNodeStartedAtSyncedMs?: number | undefined;
  readonly isLoading?: boolean | undefined;
  readonly currentDispatchJobId?: number | undefined;
  readonly currentDispatchJobName?: string | undefined;
  /** The stop that the driver has reached since, while a form stood open or he was signing in: its tasks come next. */
  readonly waitingDispatchJobId?: number | undefined;
}

export interface DriverWizardsState {
  /** By driver id. */
  readonly driverWizards: Readonly<Record<string, DriverWizardState>>;
}

export const initialDriverWizardsState: DriverWizardsState = { driverWizards: {} };

export function mockDriverWizardsState(): DriverWizardsState {
  const record: DriverWizardState = {
    wizards: { driverSigninWizard: premadeSigninWizard() },
    currentWizardName: 'driverSigninWizard',
    currentNodeUuid: 'vehicleSelection',
  };
  return { driverWizards: { [mockDriverCurrentDriver.id]: record } };
}
