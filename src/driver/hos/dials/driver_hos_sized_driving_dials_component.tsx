import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { mockDialsInfos } from '#driver/hos/dials/dial_mocks_constants.ts';
import type { HosDialsInfo } from '#driver/hos/dials/dial_types.ts';
import { selectDriverShownDialsInfo } from '#driver/hos/dials/driver_hos_dials_selectors.ts';
import { DriverHosDrivingDialsComponent } from '#driver/hos/dials/driver_hos_driving_dials_component.tsx';
import { selectDriverIsDrivingDialsHidden } from '#driver/routes/driver_route_selectors.ts';

function DriverHosSizedDrivingDials({ dialsInfo }: { readonly dialsInfo: HosDialsInfo }) {
  return <DriverHosDrivingDialsComponent dialsInfo={dialsInfo} />;
}

/** The dials of the driver's rules, as large as the screen allows. */
export const DriverHosSizedDrivingDialsComponent = makeConnectedComponent({
  name: 'DriverHosSizedDrivingDials',
  component: DriverHosSizedDrivingDials,
  selectors: { dialsInfo: selectDriverShownDialsInfo },
  mapDispatchToProps: {},
  shouldFreezeComponent: selectDriverIsDrivingDialsHidden,
  mocks: { dialsInfo: mockDialsInfos },
});
