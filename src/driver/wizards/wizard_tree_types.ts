import type { WizardNodeCondition, WizardNodeName } from '#driver/wizards/wizard_node_constants.ts';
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

export interface ReadableWizardNode extends WizardNode {
  readonly name: WizardNodeName;
  readonly prerequisiteConditions: readonly WizardNodeCondition[];
  readonly requisiteCondition?: WizardNodeCondition | undefined;
}

export interface WizardTree {
  readonly rootNodeId: string;
  readonly nodesById: Readonly<Record<string, WizardNode>>;
}

export type WizardTreeCollection = Readonly<Partial<Record<DriverWizardType, WizardTree>>>;

/** The wizard that a stop of a route brings along. */
export interface DispatchJobWizard {
  readonly uuid: string;
  /** Says only where the tree is kept. */
  readonly wizardType: string;
  /** A `WizardTree` as JSON text. */
  readonly wizardTree: string;
}

/** A stop at which the driver has arrived. */
export interface StopWithWizard {
  readonly dispatchJobId: number;
  readonly dispatchJobName: string;
  readonly dispatchRouteId: number;
  readonly wizard: DispatchJobWizard;
}
