/*
 * Watches two values from the store, the cell of the current organization and the cell that the
 * app uses, and renders nothing. When a run of the effect after the first finds both known and
 * different, it dispatches the change of cell and then the reset of the connection.
 */
import { useEffect, useRef } from 'react';
import { globalChangeCell, globalResetWebsocketConnection } from '#connection/session/connection_actions.ts';
import { selectGlobalCell } from '#connection/session/connection_selectors.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { selectGlobalCurrentUserOrgCell } from '#organizations/current_org_selectors.ts';

interface Props {
  readonly orgCell: string | undefined;
  readonly cell: string;
  readonly changeCell: (cell: string) => void;
  readonly resetConnection: () => void;
}

/** Moves the app to the part of the backend where the current organization lives. */
function GlobalCellSwitcherListener({ orgCell, cell, changeCell, resetConnection }: Props) {
  const isMounted = useRef(false);
  useEffect(() => {
    // Only changes count: what stands when the listener starts was restored together.
    if (isMounted.current && orgCell && cell && orgCell !== cell) {
      changeCell(orgCell);
      resetConnection();
    }
    // Set by the first run whatever it found, so an organization's cell that becomes known later
    // counts as a change and does move the app.
    isMounted.current = true;
  }, [orgCell, cell, changeCell, resetConnection]);
  return null;
}

export const GlobalCellSwitcherListenerComponent = makeConnectedComponent({
  name: 'GlobalCellSwitcherListener',
  component: GlobalCellSwitcherListener,
  selectors: { orgCell: selectGlobalCurrentUserOrgCell, cell: selectGlobalCell },
  mapDispatchToProps: { changeCell: globalChangeCell, resetConnection: globalResetWebsocketConnection },
  throttleMs: 1000,
  mocks: {},
});
