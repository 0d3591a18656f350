/** What the trip log's pages share. */

import { StyleSheet } from 'react-native';
import { GlobalSpinnerComponent } from '#design_system/primitives/global_spinner_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalTextInputComponent } from '#design_system/text_inputs/global_text_input_component.tsx';
import type { GlobalTextInputProps } from '#design_system/text_inputs/text_inputs_types.ts';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { centerContents } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalWaitingComponent } from '#platform/waiting_pages/global_waiting_component.tsx';

export function TripsLoading() {
  return (
    <GlobalWaitingComponent>
      <GlobalViewComponent style={styles.loading} testID="driver-trips-loading">
        <GlobalSpinnerComponent size={iconSizes.medium} />
        <GlobalTextComponent fontSize="regular" id="home-label-loading" />
      </GlobalViewComponent>
    </GlobalWaitingComponent>
  );
}

export function TripField({ label, ...input }: GlobalTextInputProps & { readonly label: string }) {
  return (
    <GlobalViewComponent style={styles.field}>
      <GlobalTextComponent fontSize="regular" fontWeight="medium">
        {label}
      </GlobalTextComponent>
      <GlobalTextInputComponent accessibilityLabel={label} spokenName={label} {...input} />
    </GlobalViewComponent>
  );
}

const styles = StyleSheet.create({
  loading: { ...centerContents, flexDirection: 'row', gap: distances.xs },
  field: { gap: distances.xs },
});
