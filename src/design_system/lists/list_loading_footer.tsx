import { StyleSheet } from 'react-native';
import { GlobalSpinnerComponent } from '#design_system/primitives/global_spinner_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';

/** Below the items while more of them are on their way. */
export const listLoadingFooter = (
  <GlobalViewComponent
    style={StyleSheet.create({ footer: { flex: 1, alignItems: 'center', paddingTop: distances.regular } }).footer}
  >
    <GlobalSpinnerComponent />
  </GlobalViewComponent>
);
