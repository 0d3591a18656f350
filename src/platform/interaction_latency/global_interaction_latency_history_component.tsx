/*
 * Puts the remembered latencies on top of the app while a toggle is on. Both the numbers and the
 * switch come from the store, and the component keeps no state of its own.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { selectGlobalIsShowingInteractionLatencyHistory } from '#frame/toggles/toggles_selectors.ts';
import { selectGlobalInteractionLatencyHistory } from '#platform/interaction_latency/interaction_latency_selectors.ts';
import { FiguresOverlay } from '#platform/performance_measurement/figures_overlay.tsx';

interface Props {
  readonly history: readonly number[];
  readonly isShowing: boolean | undefined;
}

function InteractionLatencyHistory({ history, isShowing }: Props) {
  // An undefined switch hides the overlay just as false does; an empty history still mounts it,
  // with no lines.
  return isShowing ? <FiguresOverlay lines={history} testID="interaction-latency-history" /> : null;
}

export const GlobalInteractionLatencyHistoryComponent = makeConnectedComponent({
  name: 'GlobalInteractionLatencyHistory',
  component: InteractionLatencyHistory,
  selectors: {
    history: selectGlobalInteractionLatencyHistory,
    isShowing: selectGlobalIsShowingInteractionLatencyHistory,
  },
  mapDispatchToProps: {},
  mocks: { history: [[120, 48, 1730]], isShowing: [true, false] },
});
