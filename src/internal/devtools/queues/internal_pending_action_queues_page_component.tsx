/*
 * Devtools page that lists the pending actions of each queue and lets a developer drop the one at
 * the head. The queues come from the store, each in an accordion with its status row and then its
 * actions in queue order. Pressing a removable action dispatches a dequeue, and the shortened
 * queue comes back through the selector, which makes the next action the removable one.
 */
import { Fragment } from 'react';
import { ScrollView } from 'react-native';
import type { AnyPendingAction } from '#connection/queues/pending_action_types.ts';
import { globalDequeuePendingAction } from '#connection/queues/pending_actions_actions.ts';
import { selectGlobalPendingActionsQueues } from '#connection/queues/pending_actions_selectors.ts';
import type { PendingActionsState } from '#connection/queues/pending_actions_state.ts';
import { initialPendingActionsState, mockPendingActionsState } from '#connection/queues/pending_actions_state.ts';
import { withoutSecrets } from '#core/texts/secret_masking.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalAccordionRowComponent } from '#design_system/rows/global_accordion_row_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import { DevtoolsPageFrame } from '#internal/devtools/devtools_frames.tsx';
import { InternalPendingActionQueueStatusRowComponent } from '#internal/devtools/queues/internal_pending_action_queue_status_row_component.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

/**
 * In characters of the JSON text, not in number of variables.
 */
const SHOWN_OF_VARIABLES = 50;

interface Props {
  readonly queues: PendingActionsState['queues'];
  readonly goBack: () => void;
  readonly remove: (queueId: string, uuid: string) => void;
}

function QueuesPage({ queues, goBack, remove }: Props) {
  // Math.sign reduces each length to 0 or 1, so the order depends on empty or filled, not on size.
  // Lengths 0, 3 and 7 come out as 3, 7, 0: the filled ones compare as equal and keep their order,
  // because toSorted is stable. A queue thus moves only when it fills up or runs empty, not with
  // each action.
  const filledFirst = Object.entries(queues).toSorted(
    ([, a], [, b]) => Math.sign(b.queue.length) - Math.sign(a.queue.length),
  );
  return (
    <DevtoolsPageFrame goBack={goBack} testID="InternalPendingActionQueuesPage" title="Pending Action Queues">
      <ScrollView>
        {filledFirst.map(([id, queue]) => (
          <Fragment key={id}>
            <GlobalAccordionRowComponent title={`${id} (${queue.queue.length})`}>
              <InternalPendingActionQueueStatusRowComponent queue={queue} queueId={id} />
              {queue.queue.map((pending, i) => (
                <PendingActionRow
                  key={pending.uuid}
                  onRemove={i === 0 ? () => remove(id, pending.uuid) : undefined}
                  pending={pending}
                />
              ))}
            </GlobalAccordionRowComponent>
            <GlobalHorizontalDividerComponent />
          </Fragment>
        ))}
      </ScrollView>
    </DevtoolsPageFrame>
  );
}

/**
 * A missing onRemove marks an action that is not at the head of its queue: the row then gets no
 * press handler and no hint about removing.
 */
function PendingActionRow({
  pending,
  onRemove,
}: {
  readonly pending: AnyPendingAction;
  readonly onRemove: (() => void) | undefined;
}) {
  const { mutation, variables } = pending.mutation;
  // Masking comes first, while the variables are still an object with keys. The cut to 50
  // characters may end in the middle of the JSON, so the text is for reading and not for parsing.
  const shown = variables
    ? JSON.stringify(withoutSecrets(variables)).slice(0, SHOWN_OF_VARIABLES)
    : 'No variables found';
  const lines = [
    `cause: ${pending.triggeringSourceAction.type}`,
    `vars: ${shown}`,
    `uuid: ${pending.uuid}`,
    onRemove && '(Press to remove)',
  ];
  return (
    <GlobalRowComponent header={mutation} onPress={onRemove} subheaders={lines} testID="devtools-pending-action" />
  );
}

export const InternalPendingActionQueuesPageComponent = makeConnectedComponent({
  name: 'InternalPendingActionQueuesPage',
  component: QueuesPage,
  selectors: { queues: selectGlobalPendingActionsQueues },
  mapDispatchToProps: {
    goBack: popNavigationCallback,
    // The action leaves by hand and not after an accepted upload, hence isSuccessful: false.
    remove: (queueId: string, uuid: string) => globalDequeuePendingAction({ uuid, queueId, isSuccessful: false }),
  },
  mocks: { queues: [mockPendingActionsState.queues, initialPendingActionsState.queues] },
});
