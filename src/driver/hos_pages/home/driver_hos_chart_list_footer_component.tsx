/*
 * Ends the list of charts on the hours page with one of two things: a button that leads to older
 * logs, or a text with the address of the driver portal. The button needs both the six months
 * feature and some unfinished work on older days; in every other case the text is shown, so the
 * band is never empty. The connected component gets all three flags from selectors and turns the
 * press into the navigation action.
 */
import { StyleSheet } from 'react-native';
import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { buildRecord } from '#device/system/build_record.ts';
import { driverHosNavigateToOldLogsPage } from '#driver/hos/download/query_window_actions.ts';
import {
  selectDriverHosHasPendingEditsOlderThanCurrentlyDisplayedDaysOnHosHome,
  selectDriverHosHasUncertifiedChartsOlderThanCurrentlyDisplayedDaysOnHosHome,
} from '#driver/hos/old_logs/old_logs_selectors.ts';
import { selectDriverIsHosHomePageHidden } from '#driver/routes/driver_route_selectors.ts';
import { selectDriverCanHandleSixMonthsOfCarrierEdits } from '#frame/feature_flags/driver_features_selectors.ts';

interface Props extends ThemedProps {
  /**
   * Without this feature the driver gets the portal text even when older days still hold work,
   * since the button is ruled out before the kind of work matters.
   */
  readonly hasDriverCanHandleSixMonthsOfCarrierEdits: boolean;
  readonly hasPendingCarrierEditsOnOlderLogs: boolean;
  readonly hasUncertifiedChartsOnOlderLogs: boolean;
  /**
   * Called from the button only, so it can fire only while the feature is on and older work
   * exists.
   */
  readonly onViewOlderLogs: () => void;
}

/** Older days are offered on the phone while there is something left to do about them. */
export function DriverHosChartListFooter(props: Props) {
  const { theme } = props;
  // One kind of work is enough. No pending edits but an uncertified chart gives true and, with the
  // feature on, the button; when both are false the text appears even for a driver who has the
  // feature.
  const hasOlderWork = props.hasPendingCarrierEditsOnOlderLogs || props.hasUncertifiedChartsOnOlderLogs;
  return (
    <GlobalViewComponent style={styles[theme].band}>
      {props.hasDriverCanHandleSixMonthsOfCarrierEdits && hasOlderWork ? (
        <GlobalButtonComponent
          label={{ id: 'olderLogs-button-viewOlderLogs' }}
          onPress={props.onViewOlderLogs}
          testID="DriverHosChartListViewOlderLogs"
        />
      ) : (
        <GlobalTextComponent
          fontColor={themedColors[theme].gray800}
          fontSize="small"
          id="hosLogListView-message-driverPortalInfo"
          testID="hosLogListView-message-driverPortalInfo"
          textAlign="center"
          variables={{ url: buildRecord.current.driverPortalAddress }}
        />
      )}
    </GlobalViewComponent>
  );
}

/**
 * The padding and the background belong to the band and not to its content, so they stay the same
 * when the button gives way to the text.
 */
const styles = createThemedObject(({ gray100 }) =>
  StyleSheet.create({ band: { padding: distances.regular, backgroundColor: gray100 } }),
);

/**
 * The mock values allow eight combinations, and three of them lead to the button: the feature on
 * together with pending edits, with uncertified charts, or with both. The other five show the
 * text.
 */
export const DriverHosChartListFooterComponent = makeConnectedComponent({
  name: 'DriverHosChartListFooter',
  component: withTheme(DriverHosChartListFooter),
  selectors: {
    hasDriverCanHandleSixMonthsOfCarrierEdits: selectDriverCanHandleSixMonthsOfCarrierEdits,
    hasPendingCarrierEditsOnOlderLogs: selectDriverHosHasPendingEditsOlderThanCurrentlyDisplayedDaysOnHosHome,
    hasUncertifiedChartsOnOlderLogs: selectDriverHosHasUncertifiedChartsOlderThanCurrentlyDisplayedDaysOnHosHome,
  },
  mapDispatchToProps: { onViewOlderLogs: () => driverHosNavigateToOldLogsPage({}) },
  shouldFreezeComponent: selectDriverIsHosHomePageHidden,
  mocks: {
    hasDriverCanHandleSixMonthsOfCarrierEdits: [true, false],
    hasPendingCarrierEditsOnOlderLogs: [false, true],
    hasUncertifiedChartsOnOlderLogs: [false, true],
  },
});
