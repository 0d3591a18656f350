import { StyleSheet } from 'react-native';
import { selectGlobalIsOffline } from '#connection/network_state/global_net_info_selectors.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalSpinnerComponent } from '#design_system/primitives/global_spinner_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { DriverListNoteComponent } from '#driver/vehicles/driver_list_note_component.tsx';

/** Without a network nothing is on its way; the backend is asked again when there is one. */
function DriverTrailerListLoadingItem({ isOffline, theme }: { readonly isOffline: boolean } & ThemedProps) {
  if (isOffline) return <DriverListNoteComponent id="reusable-message-checkConnectivity" />;
  return (
    <GlobalViewComponent style={styles.row}>
      <GlobalSpinnerComponent size={iconSizes.medium} />
      <GlobalTextComponent
        fontColor={themedColors[theme].gray800}
        fontSize="small"
        id="trailerPicker-label-loadingTrailerList"
      />
    </GlobalViewComponent>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: distances.small,
    padding: distances.xl,
  },
});

export const DriverTrailerListLoadingItemComponent = makeConnectedComponent({
  name: 'DriverTrailerListLoadingItem',
  component: withTheme(DriverTrailerListLoadingItem),
  selectors: { isOffline: selectGlobalIsOffline },
  mapDispatchToProps: {},
  mocks: { isOffline: [false, true] },
});
