import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalTabViewComponent } from '#design_system/navigation_bars/global_tab_view_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { selectDriverCurrentIdxForTrips } from '#driver/routes/driver_route_params_selectors.ts';
import { driverGoToDriverTripsExportPage } from '#driver/trips/export/trips_export_actions.ts';
import { DriverTripsListComponent } from '#driver/trips/list/driver_trips_list_component.tsx';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';
import { makePath } from '#navigation/route_matching.ts';

interface Props extends ThemedProps, TranslateProps {
  readonly currentTabIdx: number;
  readonly onBack: () => void;
  readonly onExport: () => void;
}

const routeOfTab = (tripsPickerTabIdx: number) => makePath(KorvaneDriverPaths.tripsPicker, { tripsPickerTabIdx });

function DriverTripsPage({ currentTabIdx, onBack, onExport, theme, translate }: Props) {
  const tabs = [
    { title: translate('professionalMileageLogging-trips-new'), element: <DriverTripsListComponent type="pending" /> },
    {
      title: translate('professionalMileageLogging-trips-reviewed'),
      element: <DriverTripsListComponent type="reviewed" />,
    },
  ];
  return (
    <GlobalPageComponent backgroundColor={themedColors[theme].gray100} testID="DriverTrips">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={onBack}
        rightButton={translate('professionalMileageLogging-trips-export')}
        rightButtonOnPress={onExport}
        rightButtonType="string"
        title={translate('professionalMileageLogging-trips-tripLog')}
      />
      <GlobalTabViewComponent currentTabIdx={currentTabIdx} genTabRoute={routeOfTab} tabs={tabs} />
    </GlobalPageComponent>
  );
}

export const DriverTripsPageComponent = makeConnectedComponent({
  name: 'DriverTripsPage',
  component: withTheme(withTranslate(DriverTripsPage)),
  selectors: { currentTabIdx: selectDriverCurrentIdxForTrips },
  mapDispatchToProps: { onBack: popNavigationCallback, onExport: () => driverGoToDriverTripsExportPage() },
  mocks: { currentTabIdx: [0, 1] },
});
