import { makeSimpleActionCreator } from '#core/actions.ts';

const mocks = { id: 'interactableId' };

/** A screen, or a part of one, can be used. Its id is the path pattern of the page, or a measurement's key. */
export const globalInteractionLatencyStateMachineInteractable = makeSimpleActionCreator<string>(
  'GLOBAL_INTERACTION_LATENCY_STATE_MACHINE_INTERACTABLE',
  mocks,
);

/** The largest delay of the script thread since the interaction is known. */
export const globalInteractionLatencyStateMachineCaptureLagginess = makeSimpleActionCreator<string>(
  'GLOBAL_INTERACTION_LATENCY_STATE_MACHINE_CAPTURE_LAGGINESS',
  mocks,
);
