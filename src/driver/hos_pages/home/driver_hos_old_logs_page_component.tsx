/*
 * Shows the driver's older days under a bar that picks the range of dates. The picker and the list
 * are connected on their own and share the store rather than props: the page passes neither a
 * range nor rows. It decides just whether the warning banner is shown and whether the list or a
 * spinner fills the rest.
 */
import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { DriverHosConnectivityWarningBannerComponent } from '#driver/hos/log_banners/driver_hos_connectivity_warning_banner_component.tsx';
import { DriverHosChartsListComponent } from '#driver/hos_pages/home/driver_hos_charts_list_component.tsx';
import { DriverHosOldLogsTimePickerComponent } from '#driver/hos_pages/home/driver_hos_old_logs_time_picker_component.tsx';
import { LoadingSpinner } from '#driver/hos_pages/home/loading_spinner.tsx';
import {
  selectDriverHosEldIsInOldQueryWindow,
  selectDriverHosIsLoadingEldData,
} from '#driver/hos_state/driver_hos_eld_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

/**
 * The theme and the translate function come from the two wrappers below, the other three from the
 * store connection.
 */
interface Props extends ThemedProps, TranslateProps {
  readonly isLoading: boolean;
  /**
   * Controls the connectivity banner and nothing else. The list is drawn whether or not this is
   * set.
   */
  readonly isInOldQueryWindow: boolean;
  readonly onReturnToHosHomePage: () => void;
}

/** The days of the last six months, thirty at a time. */
function DriverHosOldLogsPage({ isLoading, isInOldQueryWindow, onReturnToHosHomePage, theme, translate }: Props) {
  // The spinner takes the place of the list alone. The back button and the time picker stay
  // mounted while data loads, so the driver can still leave or move the range during a slow
  // download. The list is the same component that the home page uses, without props to tell the
  // two apart.
  return (
    <GlobalPageComponent testID="DriverHosOldLogsPage">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={onReturnToHosHomePage}
        title={translate('reusable-noun-hoursOfService')}
      />
      {isInOldQueryWindow && <DriverHosConnectivityWarningBannerComponent />}
      <GlobalViewComponent style={styles[theme].band}>
        <DriverHosOldLogsTimePickerComponent />
      </GlobalViewComponent>
      {isLoading ? <LoadingSpinner /> : <DriverHosChartsListComponent />}
    </GlobalPageComponent>
  );
}

/**
 * Builds one style sheet per theme, which is why the band is looked up by theme first.
 */
const styles = createThemedObject(({ gray100 }) => StyleSheet.create({ band: { backgroundColor: gray100 } }));

/**
 * Both wrappers sit inside the connection, so the selectors need not provide the theme or
 * translations. The loading flag is the same selector that the home page reads, so a download
 * makes both pages show their spinners.
 */
export const DriverHosOldLogsPageComponent = makeConnectedComponent({
  name: 'DriverHosOldLogsPage',
  component: withTranslate(withTheme(DriverHosOldLogsPage)),
  selectors: { isLoading: selectDriverHosIsLoadingEldData, isInOldQueryWindow: selectDriverHosEldIsInOldQueryWindow },
  mapDispatchToProps: { onReturnToHosHomePage: popNavigationCallback },
  mocks: { isLoading: [false, true], isInOldQueryWindow: [true, false] },
});
