import { StyleSheet } from 'react-native';
import { GlobalSpinnerComponent } from '#design_system/primitives/global_spinner_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';

/** In place of a page's content, while the logs of another period are on their way. */
export function LoadingSpinner() {
  return (
    <GlobalViewComponent style={styles.spinner} testID="driver-hos-loading">
      <GlobalSpinnerComponent />
    </GlobalViewComponent>
  );
}

const styles = StyleSheet.create({ spinner: { alignItems: 'center', marginTop: distances.xxl } });
