/*
 * Passes changes of the device's color scheme on to the store for as long as it is mounted, and
 * draws nothing.
 */
import { useEffect } from 'react';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import type { ColorScheme } from '#device/system/appearance.ts';
import { deviceAppearance } from '#device/system/appearance.ts';
import { globalUpdateAppearance } from '#frame/phone/appearance_listener_actions.ts';

interface Props {
  readonly updateAppearance: (scheme: ColorScheme) => void;
}

function AppearanceListener({ updateAppearance }: Props) {
  // The arrow returns what `onChange` returns, so React ends the subscription on unmount. With
  // braces and no `return`, it would outlive the component.
  useEffect(() => deviceAppearance.current.onChange(updateAppearance), [updateAppearance]);
  return null;
}

export const GlobalAppearanceListenerComponent = makeConnectedComponent({
  name: 'GlobalAppearanceListener',
  component: AppearanceListener,
  selectors: {},
  mapDispatchToProps: { updateAppearance: globalUpdateAppearance },
  mocks: {},
});
