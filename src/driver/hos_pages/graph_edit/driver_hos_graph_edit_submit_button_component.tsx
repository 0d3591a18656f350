/*
 * Draws the edit form's save button in a button drawer, handing its props through and adding a
 * fixed test id.
 */
import { memo } from 'react';
import type { GlobalButtonProps } from '#design_system/buttons/buttons_types.ts';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeDumbComponent } from '#design_system/component_factory.tsx';

type Props = Pick<GlobalButtonProps, 'label' | 'onPress' | 'isDisabled' | 'accessibilityLabel'>;

export function DriverHosGraphEditSubmitButton(button: Props) {
  // The test id stands after the spread, so nothing in the props can replace it.
  return <GlobalButtonDrawerComponent primary={{ ...button, testID: 'driver-hos-graph-edit-save-button' }} />;
}

/**
 * With memo, unchanged props skip a render.
 */
export const DriverHosGraphEditSubmitButtonComponent = makeDumbComponent<Props>({
  name: 'DriverHosGraphEditSubmitButton',
  component: memo(DriverHosGraphEditSubmitButton),
  mocks: { label: ['Save'], onPress: [() => {}], isDisabled: [false, true] },
});
