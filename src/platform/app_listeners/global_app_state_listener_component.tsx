/*
 * Passes the phone's reports of the app's state on to the store for as long as it is mounted, and
 * draws nothing.
 */
import { useEffect } from 'react';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import type { AppState } from '#device/system/app_state.ts';
import { appStateReports } from '#device/system/app_state.ts';
import { globalUpdateAppState } from '#frame/phone/app_state_listener_actions.ts';

interface Props {
  readonly updateAppState: (appState: AppState) => void;
}

function AppStateListener({ updateAppState }: Props) {
  // `onChange` returns its own undo, which the effect hands to React as the cleanup; after
  // unmounting, reports no longer reach the store.
  useEffect(() => appStateReports.current.onChange(updateAppState), [updateAppState]);
  return null;
}

export const GlobalAppStateListenerComponent = makeConnectedComponent({
  name: 'GlobalAppStateListener',
  component: AppStateListener,
  selectors: {},
  mapDispatchToProps: { updateAppState: globalUpdateAppState },
  mocks: {},
});
