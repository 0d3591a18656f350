import type { DriverWizardType } from '#driver/wizards/wizard_type_constants.ts';

export interface WizardNode {
  readonly id: string;
  readonly type: 'linear' | 'branch';
  /** The next node; absent on the last one. */
  readonly child?: string | undefined;
  readonly children?: readonly string[] | undefined;
  readonly parent?: string | undefined;
  /** The kind of task. */
  readonly name: string;
  readonly prerequisiteConditions: readonly string[];
  /** The wizard leaves the node only when it holds. */
  readonly requisiteCondition?: string | undefined;
  readonly documentTemplateName?: string | undefined;
}

export interface WizardTree {
  readonly rootNodeId: string;
  readonly nodesById: Readonly<Record<string, WizardNode>>;
}

export type WizardTreeCollection = Readonly<Partial<Record<DriverWizardType, WizardTree>>>;

export interface DriverWizardState {
  readonly wizards: WizardTreeCollection;
  readonly currentWizardName?: DriverWizardType | undefined;
  /** The driver is inside the wizard right now, so that pages show themselves as its steps. */
  readonly currentWizardIsActive?: boolean | undefined;
  /** The path to return to. */
  readonly currentWizardExitDestination?: string | undefined;
  readonly currentNodeUuid?: string | undefined;
  readonly currentNodeStartedAtMs?: number | undefined;
  readonly isLoading?: boolean | undefined;
  readonly currentDispatchJobId?: number | undefined;
  readonly currentDispatchJobName?: string | undefined;
}

export interface DriverWizardsState {
  /** By driver id. */
  readonly driverWizards: Readonly<Record<string, DriverWizardState>>;
}

export const initialDriverWizardsState: DriverWizardsState = { driverWizards: {} };
