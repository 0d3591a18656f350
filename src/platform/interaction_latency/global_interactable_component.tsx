import { useEffect } from 'react';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { deviceClock } from '#device/time/clock.ts';
import type { NavigationHistory } from '#navigation/navigation_history.ts';
import { selectGlobalNavigatorHistory } from '#navigation/navigator_selectors.ts';
import { globalInteractionLatencyStateMachineInteractable } from '#platform/interaction_latency/interaction_latency_actions.ts';

interface Props {
  readonly interactionId: string;
  readonly history: NavigationHistory;
  readonly tellInteractable: (interactionId: string) => void;
}

function Interactable({ interactionId, history, tellInteractable }: Props) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: a page that stays while others come and go tells it anew
  useEffect(() => {
    // In the next turn the screen is drawn.
    deviceClock.current.setTimeout(() => tellInteractable(interactionId), 0);
  }, [interactionId, history, tellInteractable]);
  return null;
}

/** Lies on a screen and tells, unseen, that it can be used: this ends the measurement of how long it took. */
export const GlobalInteractableComponent = makeConnectedComponent({
  name: 'GlobalInteractable',
  component: Interactable,
  selectors: { history: selectGlobalNavigatorHistory },
  mapDispatchToProps: { tellInteractable: globalInteractionLatencyStateMachineInteractable },
  mocks: { interactionId: ['/driver/hos/home'], tellInteractable: [() => {}] },
});
