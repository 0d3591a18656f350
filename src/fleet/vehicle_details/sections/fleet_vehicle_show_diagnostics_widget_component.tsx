/*
 * Shows a vehicle's readings, such as fuel, odometer and engine state, as lines in an accordion,
 * with a small bar beside those that are levels. Each reading has its own selector, and
 * `makeDiagnosticsRows` turns them together into an ordered list of rows. The component itself
 * only translates the heading, picks the bar's colors from the theme and lays the rows out.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { ProgressBar } from '#design_system/gauges/progress_indicators.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalAccordionRowComponent } from '#design_system/rows/global_accordion_row_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import {
  selectFleetVehicleDEFLevelDiagnostics,
  selectFleetVehicleEngineLightDiagnostics,
  selectFleetVehicleEngineStateDiagnostics,
  selectFleetVehicleFuelDiagnostics,
  selectFleetVehicleOdometerDiagnostics,
  selectFleetVehicleSeatbeltDiagnostics,
  selectFleetVehicleShowConnectedDiagnostics,
  selectFleetVehicleSpeed,
} from '#fleet/vehicle_details/sections/diagnostics_selectors.ts';
import { SectionLine, SectionLineTitle, SectionLineValue } from '#fleet/vehicle_details/sections/section_line.tsx';
import type { Diagnostics } from '#fleet/vehicle_details/sections/section_rows.ts';
import { colorOfLevel, makeDiagnosticsRows } from '#fleet/vehicle_details/sections/section_rows.ts';
import type { LocalizersProps } from '#localization/localization_context.tsx';
import { translate } from '#localization/translate.ts';
import { withLocalizers } from '#localization/with_localizers.tsx';

type Props = Diagnostics & ThemedProps & Pick<LocalizersProps, 'locale' | 'localizers'>;

/**
 * What remains after the locale and theme props are taken out is passed on as the readings, so a
 * new reading needs a field in `Diagnostics` and a selector of the same name, but no change to
 * this signature.
 */
function FleetVehicleShowDiagnosticsWidget({ locale: { language }, localizers, theme, ...diagnostics }: Props) {
  const rows = makeDiagnosticsRows(diagnostics, language, localizers);
  // Readings that are all null give no rows, and then the heading is left out as well.
  if (rows.length === 0) return null;
  const palette = themedColors[theme];
  return (
    <GlobalViewComponent testID="fleet-vehicle-show-diagnostics-widget">
      <GlobalAccordionRowComponent initialOpened title={translate(language, 'reusable-label-diagnostics')}>
        {rows.map(({ titleKey, value, level }, index) => {
          const key = `diagnostic-row-${index}-${titleKey}`;
          // The check is against `undefined` because a level of 0 must still draw its bar, empty
          // and with a red color. The bar takes a fraction: a level of 64 becomes 0.64 in green,
          // 25 becomes 0.25 in amber.
          return (
            <SectionLine key={key}>
              <SectionLineTitle id={titleKey} />
              {level !== undefined && (
                <ProgressBar
                  borderColor={palette.lightGrayBorder}
                  color={palette[colorOfLevel(level)]}
                  progress={level / 100}
                  unfilledColor={palette.white}
                  width={20}
                />
              )}
              <SectionLineValue>{value}</SectionLineValue>
            </SectionLine>
          );
        })}
      </GlobalAccordionRowComponent>
    </GlobalViewComponent>
  );
}

/**
 * The selector names must equal the fields of `Diagnostics`, since the props reach
 * `makeDiagnosticsRows` unrenamed. The fuel mocks 64, 25 and 8 cover the three bar colors, and
 * null covers the missing row.
 */
export const FleetVehicleShowDiagnosticsWidgetComponent = makeConnectedComponent({
  name: 'FleetVehicleShowDiagnosticsWidget',
  component: withLocalizers(withTheme(FleetVehicleShowDiagnosticsWidget)),
  selectors: {
    showConnected: selectFleetVehicleShowConnectedDiagnostics,
    speed: selectFleetVehicleSpeed,
    fuelLevel: selectFleetVehicleFuelDiagnostics,
    odometerMeters: selectFleetVehicleOdometerDiagnostics,
    engineCheckLight: selectFleetVehicleEngineLightDiagnostics,
    driverSeatbeltState: selectFleetVehicleSeatbeltDiagnostics,
    defLevel: selectFleetVehicleDEFLevelDiagnostics,
    engineState: selectFleetVehicleEngineStateDiagnostics,
  },
  mapDispatchToProps: {},
  mocks: {
    showConnected: [true, false],
    speed: [55, null],
    fuelLevel: [64, 25, 8, null],
    odometerMeters: [412_345_678, null],
    engineCheckLight: ['Warning and Emissions', null],
    driverSeatbeltState: ['reusable-adjective-buckled', null],
    defLevel: [56, null],
    engineState: ['reusable-engineState-running', null],
  },
});
