/*
 * Renders nothing and only watches the store, starting the execution of open remote commands when
 * the due time changes. That time is withheld while a completion waits in the queue and shows
 * again once the queue is empty, which gives commands that came meanwhile their turn.
 */
import { createSelector } from '#core/store/selectors.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { useStoreChanges } from '#frame/store_binding.tsx';
import { globalExecuteQueuedMobileAppCommands } from '#platform/remote_commands/mobile_app_commands_actions.ts';
import {
  selectGlobalCurrentlyExecutingMobileAppCommands,
  selectGlobalNewestCommandIssuedAtMs,
} from '#platform/remote_commands/mobile_app_commands_selectors.ts';

/** The newest open command, once no completion waits: one that came during such a wait has its turn after it. */
const selectDueCommandIssuedAtMs = createSelector(
  'selectDueCommandIssuedAtMs',
  selectGlobalNewestCommandIssuedAtMs,
  selectGlobalCurrentlyExecutingMobileAppCommands,
  (issuedAtMs, isExecuting) => (isExecuting ? undefined : issuedAtMs),
);

function MobileAppCommandListener({ execute }: { readonly execute: () => void }) {
  useStoreChanges(selectDueCommandIssuedAtMs, (issuedAtMs) => {
    // Undefined means that a completion is waiting. With no open command the value is 0, which
    // does pass, and the execution then finds an empty list.
    if (issuedAtMs !== undefined) execute();
  });
  return null;
}

export const GlobalMobileAppCommandListenerComponent = makeConnectedComponent({
  name: 'GlobalMobileAppCommandListener',
  component: MobileAppCommandListener,
  selectors: {},
  mapDispatchToProps: { execute: globalExecuteQueuedMobileAppCommands },
  mocks: {},
});
