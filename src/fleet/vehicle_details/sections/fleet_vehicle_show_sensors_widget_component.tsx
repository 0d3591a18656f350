/*
 * Shows the readings of a vehicle's sensors in the shared accordion section. The widgets come from
 * the store, `makeSensorRows` flattens their stats into rows colored from the theme, and the
 * section draws them. Stats without a value yield no row, so a vehicle whose sensors report
 * nothing shows no section.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { selectFleetVehicleWidgetsDiagnostics } from '#fleet/vehicle_details/sections/diagnostics_selectors.ts';
import type { DiagnosticsDevice } from '#fleet/vehicle_details/sections/diagnostics_types.ts';
import { FleetVehicleShowAccordionSectionComponent } from '#fleet/vehicle_details/sections/fleet_vehicle_show_accordion_section_component.tsx';
import { makeSensorRows } from '#fleet/vehicle_details/sections/section_rows.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends ThemedProps, Pick<TranslateProps, 'translate'> {
  /**
   * Null is treated like an empty list, which ends in no section.
   */
  readonly widgets: DiagnosticsDevice['widgets'] | null;
}

function FleetVehicleShowSensorsWidget({ widgets, theme, translate }: Props) {
  return (
    <FleetVehicleShowAccordionSectionComponent
      accordionRowTitle={translate('reusable-label-sensors')}
      data={makeSensorRows(widgets ?? [], themedColors[theme])}
      testIDPrefix="sensor"
    />
  );
}

/**
 * The empty `channelName` makes the title fall back to widget and stat name, here "Cargo -
 * Temperature". The second mock widget overrides it to get the title "Front zone", and is
 * disconnected to show the gray value.
 */
const mockStat = { type: 'temperature', name: 'Temperature', displayValue: '36.4 °F', channelName: '' };

export const FleetVehicleShowSensorsWidgetComponent = makeConnectedComponent({
  name: 'FleetVehicleShowSensorsWidget',
  component: withTranslate(withTheme(FleetVehicleShowSensorsWidget)),
  selectors: { widgets: selectFleetVehicleWidgetsDiagnostics },
  mapDispatchToProps: {},
  mocks: {
    widgets: [
      [
        { id: 1, name: 'Cargo', connected: true, displayStats: [mockStat] },
        { id: 2, name: 'Nose', connected: false, displayStats: [{ ...mockStat, channelName: 'Front zone' }] },
      ],
      null,
    ],
  },
});
