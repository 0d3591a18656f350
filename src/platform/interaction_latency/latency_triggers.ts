/*
 * Builds the plain trigger objects that say what begins and what ends a latency measurement. Each
 * function adds the type tag that tells the variants apart; code such as the reducer narrows on
 * that tag before it reads a variant's own fields. Nothing is checked or registered here.
 */
import type { FormKey } from '#frame/forms/forms_constants.ts';
import type {
  LatencyFinishTrigger,
  LatencyStartTrigger,
} from '#platform/interaction_latency/latency_measurement_types.ts';
import {
  GlobalInteractionLatencyStateMachineFinishTriggerType,
  GlobalInteractionLatencyStateMachineStartTriggerType,
} from '#platform/interaction_latency/latency_measurement_types.ts';

/** An action creator, or only its type: a shared folder knows no app's creators. */
interface OfActionType {
  readonly acType: string;
}

export function makeGlobalInteractionLatencyStateMachineActionTypeStartTrigger({
  acType,
}: OfActionType): LatencyStartTrigger {
  // Keeps only the type string, so the trigger holds no reference to the creator.
  return { type: GlobalInteractionLatencyStateMachineStartTriggerType.actionType, actionType: acType };
}

export function makeGlobalInteractionLatencyStateMachineNavigateStartTrigger(
  cleanDestination: string,
): LatencyStartTrigger {
  // The reducer looks up a navigation's cleanDestination as it is, so the string has to be equal
  // to it, not merely similar.
  return { type: GlobalInteractionLatencyStateMachineStartTriggerType.navigate, cleanDestination };
}

export function makeGlobalInteractionLatencyStateMachineFieldChangeStartTrigger(formKey: FormKey): LatencyStartTrigger {
  return { type: GlobalInteractionLatencyStateMachineStartTriggerType.fieldChange, formKey };
}

export function makeGlobalInteractionLatencyStateMachineActionTypeFinishTrigger(
  ...creators: readonly OfActionType[]
): LatencyFinishTrigger {
  // Several creators may be given, and one named twice counts once in the set.
  return {
    type: GlobalInteractionLatencyStateMachineFinishTriggerType.actionType,
    actionTypes: new Set(creators.map(({ acType }) => acType)),
  };
}

export function makeGlobalInteractionLatencyStateMachineInteractableFinishTrigger(
  ...ids: readonly string[]
): LatencyFinishTrigger {
  return { type: GlobalInteractionLatencyStateMachineFinishTriggerType.interactable, interactableIds: new Set(ids) };
}

export function makeGlobalInteractionLatencyStateMachineLagginessFinishTrigger(
  interactableId: string,
): LatencyFinishTrigger {
  // Takes a single id, unlike the interactable trigger: the reducer announces exactly this one
  // when the measurement starts.
  return { type: GlobalInteractionLatencyStateMachineFinishTriggerType.lagginess, interactableId };
}
