/*
 * Devtools list of the latest mutation outcomes from the store, the newest on top. A success shows
 * only its status, while a failure adds its result as JSON, so the text 'Not signed in.' appears
 * in quotes.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalSectionComponent } from '#design_system/layout/global_section_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import { selectInternalMutationLogState } from '#internal/mutation_log/mutation_log_selectors.ts';
import type { InternalMutationLogState } from '#internal/mutation_log/mutation_log_state.ts';

/**
 * The log is stored oldest first. toReversed makes a copy to draw from, whereas reverse would
 * reorder the store's own array in place. An empty log gets a row that says so.
 */
function MutationLog({ log }: { readonly log: InternalMutationLogState }) {
  return (
    <GlobalSectionComponent>
      {log.length === 0 && <GlobalRowComponent header="No mutations" />}
      {log.toReversed().map(({ name, status, result }, i) => (
        <GlobalRowComponent
          // biome-ignore lint/suspicious/noArrayIndexKey: entries have no ids, and their rows hold no state
          key={i}
          header={name}
          subheaders={status === 'success' ? ['success'] : ['Failure', JSON.stringify(result)]}
        />
      ))}
    </GlobalSectionComponent>
  );
}

export const InternalMutationLogComponent = makeConnectedComponent({
  name: 'InternalMutationLog',
  component: MutationLog,
  selectors: { log: selectInternalMutationLogState },
  mapDispatchToProps: {},
  mocks: {
    log: [
      [
        { name: 'BrixGlobalRegisterPushToken', status: 'failure', result: 'Not signed in.' },
        { name: 'BrixGlobalRegisterPushToken', status: 'success', result: {} },
      ],
      [],
    ],
  },
});
