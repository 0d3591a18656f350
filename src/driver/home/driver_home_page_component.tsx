/*
 * Builds the driver's home screen as a column: one of two banners, the system messages, then a
 * scrolling body whose rows depend on flags. The selectors at the bottom turn store state into
 * those flags, and DriverHomePage decides from them which children to mount, handing over very
 * little data itself. The modal navigator is mounted beside the page, not inside it. One selector
 * for the hidden state serves twice: as the freeze condition of the connected page and as the
 * switch in HomeInteractable.
 */
import { useEffect } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { GlobalSystemMessagesComponent } from '#alerts/system_messages/global_system_messages_component.tsx';
import { logRambundleInfo } from '#core/build/bundle_diagnostics.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { useSafeAreaInsets } from '#device/screen/safe_area.tsx';
import { StatusBar } from '#device/screen/status_bar.tsx';
import { DriverAssignmentsEditButtonComponent } from '#driver/assignments/pages/driver_assignments_edit_button_component.tsx';
import {
  selectDriverHasHosEnabledAndNotExempt,
  selectDriverShouldShowConnectivityBanner,
} from '#driver/connectivity/connectivity_selectors.ts';
import { DriverConnectivityBannerComponent } from '#driver/connectivity/driver_connectivity_banner_component.tsx';
import { selectDriverHomePageEuStatusDestination } from '#driver/eu_hos/eu_hours_view_mode_selectors.ts';
import { DriverEuHosStatusRowComponent } from '#driver/eu_hos/status_pages/driver_eu_hos_status_row_component.tsx';
import { DriverHomePageDriverInfoComponent } from '#driver/home/driver_home_page_driver_info_component.tsx';
import { DriverHomePageModalNavigatorComponent } from '#driver/home/driver_home_page_modal_navigator_component.tsx';
import { DriverNoVehicleBannerComponent } from '#driver/home/driver_no_vehicle_banner_component.tsx';
import { DriverHomePageHeaderComponent } from '#driver/home/header/driver_home_page_header_component.tsx';
import { DriverHomePageMenuComponent } from '#driver/home/menu/driver_home_page_menu_component.tsx';
import { DriverHosDutyStatusRowComponent } from '#driver/hos_pages/duty_status/driver_hos_duty_status_row_component.tsx';
import { selectDriverOrgHasHosFeatureEnabled } from '#driver/organization/driver_organization_selectors.ts';
import { selectDriverIsHomePageHidden } from '#driver/routes/driver_route_selectors.ts';
import { selectDriverHasVehicle } from '#driver/vehicles/driver_vehicles_selectors.ts';
import { DriverWizardEntryComponent } from '#driver/wizard_flow/driver_wizard_entry_component.tsx';
import { selectDriverHasAnyWizards } from '#driver/wizards/driver_wizards_selectors.ts';
import {
  selectDriverHasAssignmentsPage,
  selectDriverHasWizards,
} from '#frame/feature_flags/driver_features_selectors.ts';
import { useStoreValue } from '#frame/store_binding.tsx';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { GlobalInteractableComponent } from '#platform/interaction_latency/global_interactable_component.tsx';

interface Props {
  /**
   * Picks the banner together with shouldShowConnectivityBanner. Either one being true mounts the
   * connectivity banner; the no-vehicle banner needs both to be false.
   */
  readonly hasVehicle: boolean;
  readonly shouldShowConnectivityBanner: boolean;
  /**
   * The duty status row needs this and hasHosFeature, so a driver for whom either is missing sees
   * no such row.
   */
  readonly keepsUsLogs: boolean;
  /**
   * Null counts as no here: the && chain then yields null, which React renders as nothing.
   */
  readonly hasHosFeature: boolean | null;
  /** Where the row of the EU status leads. Undefined for a driver who has no such status. */
  readonly euStatusDestination: string | undefined;
  /**
   * Swaps one block for another: true mounts the assignments button, false mounts the driver info
   * block with vehicle and trailers. The two are never on the page together.
   */
  readonly hasAssignmentsPage: boolean;
  /**
   * Not enough alone to show the wizard entry, since hasAnyWizards must hold as well. With the
   * feature on and no wizards, the padded wrapper is left out too.
   */
  readonly hasWizardsFeature: boolean;
  readonly hasAnyWizards: boolean;
}

/** Where the driver starts, and what he comes back to. */
function DriverHomePage(props: Props) {
  // The top inset is not read, so this component adds no space of its own at the top edge. The
  // other three become margins around both the banners and the scrolling body.
  const { left, right, bottom } = useSafeAreaInsets();
  // The empty dependency list ties the log entry to mounting. The page stays mounted beneath the
  // others, so coming back to it from one of them logs nothing new.
  useEffect(() => logRambundleInfo('mount driver home page'), []);
  // Banner and system messages sit outside the ScrollView and so stay in place while the rows
  // below them scroll. With hasVehicle false and shouldShowConnectivityBanner true, the first
  // condition still holds and the connectivity banner wins over the no-vehicle one.
  return (
    <>
      <GlobalPageComponent safeView={false} testID="DriverHomePage">
        <StatusBar backgroundColor={colors.transparent} />
        <GlobalViewComponent style={[flexOne, { marginLeft: left, marginRight: right, marginBottom: bottom }]}>
          {props.hasVehicle || props.shouldShowConnectivityBanner ? (
            <DriverConnectivityBannerComponent />
          ) : (
            <DriverNoVehicleBannerComponent />
          )}
          <GlobalSystemMessagesComponent />
          <ScrollView bounces={false} contentContainerStyle={styles.content}>
            <DriverHomePageHeaderComponent />
            {props.keepsUsLogs && props.hasHosFeature && (
              <DriverHosDutyStatusRowComponent accessibilityLabel="driverHomePage_dutyStatusRow_button" />
            )}
            {props.euStatusDestination && (
              <GlobalViewComponent style={styles.euStatus}>
                <DriverEuHosStatusRowComponent destination={props.euStatusDestination} />
              </GlobalViewComponent>
            )}
            {props.hasAssignmentsPage ? (
              <GlobalViewComponent style={styles.assignments}>
                <DriverAssignmentsEditButtonComponent />
              </GlobalViewComponent>
            ) : (
              <DriverHomePageDriverInfoComponent />
            )}
            <DriverHomePageMenuComponent />
            {props.hasWizardsFeature && props.hasAnyWizards && (
              <GlobalViewComponent style={styles.wizardEntry}>
                <DriverWizardEntryComponent />
              </GlobalViewComponent>
            )}
          </ScrollView>
        </GlobalViewComponent>
        <HomeInteractable />
      </GlobalPageComponent>
      <DriverHomePageModalNavigatorComponent />
    </>
  );
}

/** The home page stays mounted beneath the others, where nobody can use it. */
function HomeInteractable() {
  // Read straight from the store, so the page needs no prop for it. The hook has to run before the
  // conditional return below.
  const isHidden = useStoreValue(selectDriverIsHomePageHidden);
  // Returning null unmounts the interactable while the page is hidden, and a new one mounts when
  // the page shows again.
  return isHidden ? null : <GlobalInteractableComponent interactionId={KorvaneDriverPaths.home} />;
}

/**
 * With flexGrow the content fills the scroll area when the rows are short and can still grow past
 * it when they are long. The margins belong to wrappers that are mounted along with their rows, so
 * an absent row leaves no gap.
 */
const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  wizardEntry: { padding: distances.regular },
  euStatus: { marginHorizontal: distances.regular, marginTop: distances.small },
  assignments: { marginHorizontal: distances.regular, marginTop: distances.xs },
});

/**
 * Each key under selectors must match a field of Props, as this is where the page gets its values.
 * There are no actions to map, because the page handles no presses itself; its children do that.
 */
export const DriverHomePageComponent = makeConnectedComponent({
  name: 'DriverHomePage',
  component: DriverHomePage,
  selectors: {
    hasVehicle: selectDriverHasVehicle,
    shouldShowConnectivityBanner: selectDriverShouldShowConnectivityBanner,
    keepsUsLogs: selectDriverHasHosEnabledAndNotExempt,
    hasHosFeature: selectDriverOrgHasHosFeatureEnabled,
    euStatusDestination: selectDriverHomePageEuStatusDestination,
    hasAssignmentsPage: selectDriverHasAssignmentsPage,
    hasWizardsFeature: selectDriverHasWizards,
    hasAnyWizards: selectDriverHasAnyWizards,
  },
  mapDispatchToProps: {},
  shouldFreezeComponent: selectDriverIsHomePageHidden,
  throttleMs: 500,
  mocks: {
    hasVehicle: [true, false],
    shouldShowConnectivityBanner: [false],
    keepsUsLogs: [true, false],
    hasHosFeature: [true],
    hasAssignmentsPage: [true, false],
    hasWizardsFeature: [true],
    hasAnyWizards: [true, false],
  },
});
