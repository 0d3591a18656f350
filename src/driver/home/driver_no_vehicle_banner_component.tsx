/*
 * Tells a driver without a vehicle that none is selected and adds a warning about the consequence.
 * The layout decides where the warning goes: within the sentence in landscape, on a second line
 * otherwise. Once there is a vehicle, a spacer takes the banner's place.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { HomeBanner, HomeBannerSpacer } from '#driver/connectivity/home_banner.tsx';
import { selectDriverHasVehicle } from '#driver/vehicles/driver_vehicles_selectors.ts';
import { selectGlobalAppLayout } from '#frame/phone/app_layout_listener_selectors.ts';
import type { AppLayout } from '#frame/phone/app_layout_listener_state.ts';
import { isLandscape, mockAppLayouts } from '#frame/phone/app_layout_listener_state.ts';

interface Props extends ThemedProps {
  readonly hasVehicle: boolean;
  readonly appLayout: AppLayout;
}

function DriverNoVehicleBanner({ hasVehicle, appLayout, theme }: Props) {
  // The home page mounts this only while it sees no vehicle, but this component has its own
  // connection to the store, so it checks again.
  if (hasVehicle) return <HomeBannerSpacer />;
  const isInline = isLandscape(appLayout);
  const { gray800, red400 } = themedColors[theme];
  // Built once and placed in one of two spots. Inline it uses "small" to match the text around it;
  // on its own line it uses "xs".
  const warning = (
    <GlobalTextComponent
      fontColor={gray800}
      fontSize={isInline ? 'small' : 'xs'}
      id="reusable-warning-autodutyWillNotWork"
      textAlign="center"
    />
  );
  // In landscape secondLine is false and the text reads as message, full stop, warning, full stop.
  // Otherwise the inline part is false and the warning goes to secondLine.
  return (
    <HomeBanner
      icon={<GlobalIconComponent set="MaterialIcon" name="error-outline" size={iconSizes.small} color={red400} />}
      secondLine={!isInline && warning}
      testID="driver-noVehicleBanner"
    >
      <GlobalTextComponent fontSize="small" textAlign="center">
        <GlobalTextComponent fontSize="small" fontWeight="medium" id="reusable-message-noVehicleSelected" />
        {isInline && (
          <>
            {'. '}
            {warning}
            {'. '}
          </>
        )}
      </GlobalTextComponent>
    </HomeBanner>
  );
}

export const DriverNoVehicleBannerComponent = makeConnectedComponent({
  name: 'DriverNoVehicleBanner',
  component: withTheme(DriverNoVehicleBanner),
  selectors: { hasVehicle: selectDriverHasVehicle, appLayout: selectGlobalAppLayout },
  mapDispatchToProps: {},
  mocks: { hasVehicle: [false, true], appLayout: [...mockAppLayouts] },
});
