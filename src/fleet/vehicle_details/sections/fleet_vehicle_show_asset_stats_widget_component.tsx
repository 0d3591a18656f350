/*
 * Shows a vehicle's asset stats as title and value lines in the shared accordion section. The
 * stats come from the store through a selector, lose their incomplete entries here and get the
 * theme's black as value color. The section draws nothing for an empty list, so a vehicle without
 * complete stats has no heading either.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { selectFleetVehicleShowAssetStats } from '#fleet/map/replay/vehicle_facts_selectors.ts';
import type { AccordionSectionRow } from '#fleet/vehicle_details/sections/diagnostics_types.ts';
import { FleetVehicleShowAccordionSectionComponent } from '#fleet/vehicle_details/sections/fleet_vehicle_show_accordion_section_component.tsx';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends ThemedProps, Pick<TranslateProps, 'translate'> {
  readonly assetStats: readonly Pick<AccordionSectionRow, 'title' | 'value'>[];
}

function FleetVehicleShowAssetStatsWidget({ assetStats, theme, translate }: Props) {
  // The color depends on the theme, so it is added at render time and isn't part of the selected
  // stats.
  const valueFontColor = themedColors[theme].black;
  // A stat needs both a title and a value; an empty string in either drops it.
  return (
    <FleetVehicleShowAccordionSectionComponent
      accordionRowTitle={translate('fleet-vehicle-show-asset-stats')}
      data={assetStats.filter(({ title, value }) => title && value).map((stat) => ({ ...stat, valueFontColor }))}
      testIDPrefix="asset-stats"
    />
  );
}

export const FleetVehicleShowAssetStatsWidgetComponent = makeConnectedComponent({
  name: 'FleetVehicleShowAssetStatsWidget',
  component: withTranslate(withTheme(FleetVehicleShowAssetStatsWidget)),
  selectors: { assetStats: selectFleetVehicleShowAssetStats },
  mapDispatchToProps: {},
  mocks: {
    assetStats: [
      [
        { title: 'VIN', value: '1KVAHHDR3RL000017' },
        { title: 'Vehicle Type', value: '2022 Corvid Longhaul 680' },
      ],
      [],
    ],
  },
});
