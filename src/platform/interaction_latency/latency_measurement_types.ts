/*
 * Describes a measurement as plain data: what starts it, what ends it and how long it may take.
 * The `type` field tells the variants of a trigger apart, so code must check it before it reads
 * the value that belongs to that variant.
 */
import type { FormKey } from '#frame/forms/forms_constants.ts';
import type { GlobalAutomaticallyMeasuredInteractionLatencyStateMachineMeasurementKey } from '#platform/interaction_latency/interaction_latency_key_constants.ts';

export const GlobalInteractionLatencyStateMachineStartTriggerType = {
  actionType: 'actionType',
  navigate: 'navigate',
  fieldChange: 'fieldChange',
} as const;
export const GlobalInteractionLatencyStateMachineFinishTriggerType = {
  actionType: 'actionType',
  interactable: 'interactable',
  lagginess: 'lagginess',
} as const;

/**
 * A start trigger holds one value, whereas two of the finish triggers hold a set and can end on
 * any of several.
 */
export type LatencyStartTrigger =
  | { readonly type: 'actionType'; readonly actionType: string }
  | { readonly type: 'navigate'; readonly cleanDestination: string }
  | { readonly type: 'fieldChange'; readonly formKey: FormKey };

export type LatencyFinishTrigger =
  | { readonly type: 'actionType'; readonly actionTypes: ReadonlySet<string> }
  | { readonly type: 'interactable'; readonly interactableIds: ReadonlySet<string> }
  /** Not the time that has passed counts, but the worst delay of the script thread in ten seconds. */
  | { readonly type: 'lagginess'; readonly interactableId: string };

export interface InteractionLatencyMeasurement {
  /**
   * Inclusive: a finish at exactly this age still counts.
   */
  readonly timeoutMs: number;
  readonly startTrigger: LatencyStartTrigger;
  readonly finishTrigger: LatencyFinishTrigger;
}

/**
 * Leaves out the tasks that measure themselves, so the table and its indices cannot hold them.
 */
export type MeasuredInteraction = GlobalAutomaticallyMeasuredInteractionLatencyStateMachineMeasurementKey;
