/*
 * Opens the home page's modals by handing a generic navigator a table of modal names and the name
 * currently selected in the store.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalModalNavigatorComponent } from '#design_system/navigators/global_modal_navigator_component.tsx';
import { DriverHomePageConnectivityModalComponent } from '#driver/connectivity/driver_home_page_connectivity_modal_component.tsx';
import { selectDriverHomePageModal } from '#driver/routes/driver_route_params_selectors.ts';
import type { ComponentWithoutProps } from '#frame/app_record_types.ts';
import type { DriverHomePageModals } from '#navigation/driver_paths_constants.ts';

/**
 * The Record type makes the compiler demand an entry for each name in DriverHomePageModals. The
 * entries share one component that takes no props, so the table does not tell it which name was
 * opened.
 */
const paths: Readonly<Record<DriverHomePageModals, ComponentWithoutProps>> = {
  ConnectivityInfoUploading: DriverHomePageConnectivityModalComponent,
  ConnectivityInfoEldConnection: DriverHomePageConnectivityModalComponent,
  ConnectivityInfoOffline: DriverHomePageConnectivityModalComponent,
  ConnectivityInfoOfflineNoVG: DriverHomePageConnectivityModalComponent,
};

/**
 * The paths selector returns the same module-level object on each call, so its reference never
 * changes between renders.
 */
export const DriverHomePageModalNavigatorComponent = makeConnectedComponent({
  name: 'DriverHomePageModalNavigator',
  component: GlobalModalNavigatorComponent,
  selectors: { paths: () => paths, currentPage: selectDriverHomePageModal },
  mapDispatchToProps: {},
  mocks: { paths: [paths], currentPage: [null] },
});
