/*
 * Devtools section with one status row per known queue. The rows follow queueIds rather than the
 * entries in the store, so their order is fixed and a queue that the store does not hold yet still
 * appears. Pressing a row navigates to the page with the pending actions.
 */
import { selectGlobalPendingActionsQueues } from '#connection/queues/pending_actions_selectors.ts';
import type { PendingActionsState } from '#connection/queues/pending_actions_state.ts';
import { emptyPendingActionQueue, mockPendingActionsState } from '#connection/queues/pending_actions_state.ts';
import { queueIds } from '#connection/queues/queue_constants.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalSectionComponent } from '#design_system/layout/global_section_component.tsx';
import { InternalPendingActionQueueStatusRowComponent } from '#internal/devtools/queues/internal_pending_action_queue_status_row_component.tsx';
import { navigateToInternalDevtoolsPendingActionsPage } from '#navigation/navigate_to_internal_actions.ts';

interface Props {
  readonly queues: PendingActionsState['queues'];
  /**
   * Takes no queue id: each row opens the same page, not its own queue.
   */
  readonly openQueues: () => void;
}

/**
 * The fallback to emptyPendingActionQueue is needed because the row reads queue.length and
 * uploader.state at once, and would throw on undefined.
 */
function QueuesSection({ queues, openQueues }: Props) {
  return (
    <GlobalSectionComponent>
      {queueIds.map((id) => (
        <InternalPendingActionQueueStatusRowComponent
          key={id}
          onPress={openQueues}
          queue={queues[id] ?? emptyPendingActionQueue}
          queueId={id}
        />
      ))}
    </GlobalSectionComponent>
  );
}

export const InternalPendingActionQueuesSectionComponent = makeConnectedComponent({
  name: 'InternalPendingActionQueuesSection',
  component: QueuesSection,
  selectors: { queues: selectGlobalPendingActionsQueues },
  mapDispatchToProps: { openQueues: () => navigateToInternalDevtoolsPendingActionsPage() },
  mocks: { queues: [mockPendingActionsState.queues] },
});
