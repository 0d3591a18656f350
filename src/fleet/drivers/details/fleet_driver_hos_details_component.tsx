/*
 * Shows one driver's hours of service with contact buttons, violations and the current vehicle.
 * The details come from a subscription in the store, and a spinner takes the place of everything
 * until they include a summary of the hours. The main view then passes its props and the driver to
 * smaller parts, and the parts for violations and vehicle render nothing when they have no data.
 * Opening a message or the vehicle goes back to the store as an action, while a call goes through
 * `callDriver`.
 */
import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalSpinnerComponent } from '#design_system/primitives/global_spinner_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalNavRowComponent } from '#design_system/rows/global_nav_row_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { readableColors, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import type { FleetDriverHosDetails } from '#fleet/driver_hours/fleet_hos_types.ts';
import { HosClocks } from '#fleet/drivers/details/hos_clocks.tsx';
import { selectFleetHosDetailsSubscriptionResults } from '#fleet/drivers/details/hos_details_selectors.ts';
import { mockFleetDrivers } from '#fleet/drivers/fleet_hos_mocks.ts';
import { latestViolationsOf, splitHosViolationsDescription } from '#fleet/drivers/hos_violations.ts';
import { fleetNavigateToVehicleShow } from '#fleet/map/map_actions.ts';
import { fleetNavigateToComposeMessage } from '#fleet/messages/fleet_messages_actions.ts';
import { ComposeFlowSource } from '#fleet/messages/fleet_messages_types.ts';
import { IconButton } from '#fleet/vehicle_details/header/vehicle_action_buttons.tsx';
import { callDriver } from '#fleet/vehicle_details/outside_links.ts';
import { FleetVehicleShowAttachedTrailersWidgetComponent } from '#fleet/vehicle_details/rows/fleet_vehicle_show_attached_trailers_widget_component.tsx';
import { FleetVehicleShowLocationWidgetComponent } from '#fleet/vehicle_details/rows/fleet_vehicle_show_location_widget_component.tsx';
import { SvgMessagesButton, SvgVehicleIcon } from '#fleet/vehicle_details/vehicle_glyphs.tsx';
import { selectFleetHasMessaging } from '#frame/feature_flags/fleet_features_selectors.ts';
import { selectFleetViewerCanDriverMessageWrite } from '#frame/feature_flags/fleet_permissions_selectors.ts';
import { msToHoursMinutesString } from '#localization/hos_duration_texts.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends ThemedProps, TranslateProps {
  /**
   * Undefined as long as the subscription has no results.
   */
  readonly details: FleetDriverHosDetails | undefined;
  readonly hasMessaging: boolean;
  readonly viewerCanDriverMessageWrite: boolean;
  readonly onMessageDriver: (driverId: number) => void;
  readonly onOpenVehicle: (vehicleId: number) => void;
}

/**
 * The parts get the driver under a name that can't be undefined, so they needn't repeat the check
 * of `details`.
 */
type PartProps = Props & { readonly driver: FleetDriverHosDetails };

/** A driver's hours of service. They scroll with what holds them: a page of their own, or the map's sheet. */
function FleetDriverHosDetailsView(props: Props) {
  const { details: driver, theme, translate } = props;
  // Covers both missing details and details whose summary is null, so the clocks below can rely on
  // a summary.
  if (!driver?.hosLogsSummary) {
    return (
      <GlobalViewComponent style={styles.waiting} testID="fleet-hos-driver-details-spinner">
        <GlobalSpinnerComponent />
      </GlobalViewComponent>
    );
  }
  // An exempt driver gets neither clocks nor the notice about Canada. Of the others, one last
  // located in Canada gets the notice and the rest get the clocks, so the two never show together.
  // Contacts, violations and vehicle don't depend on this choice. An empty name falls back to the
  // fixed text, because `||` also replaces an empty string.
  return (
    <GlobalViewComponent>
      <GlobalViewComponent style={styles.block}>
        <GlobalTextComponent
          ellipsizeMode="middle"
          fontSize="xl"
          fontWeight="medium"
          numberOfLines={1}
          testID="fleet-hos-driver-details-driver-name"
        >
          {driver.name || 'Unknown Driver'}
        </GlobalTextComponent>
      </GlobalViewComponent>
      <GlobalHorizontalDividerComponent />
      <ContactButtons {...props} driver={driver} />
      {!driver.eldExempt && driver.lastLocationInCanada && (
        <GlobalViewComponent style={styles.block}>
          <GlobalTextComponent
            fontColor={themedColors[theme].gray800}
            fontSize="regular"
            testID="fleet-driver-hos-details-in-canada-label"
          >
            Canada HOS unavailable in the Fleet App
          </GlobalTextComponent>
        </GlobalViewComponent>
      )}
      {!driver.eldExempt && !driver.lastLocationInCanada && (
        <HosClocks driver={driver} theme={theme} translate={translate} />
      )}
      <Violations {...props} driver={driver} />
      <VehicleRows {...props} driver={driver} />
    </GlobalViewComponent>
  );
}

function ContactButtons({ driver, hasMessaging, viewerCanDriverMessageWrite, onMessageDriver }: PartProps) {
  // `callDriver` runs during rendering, and what it returns serves as the press handler. An empty
  // phone number disables the button but leaves it in place. The message button is left out
  // entirely unless the feature is on and the viewer may write messages.
  return (
    <GlobalViewComponent style={[styles.block, styles.buttons]}>
      <IconButton
        IconLeft={<GlobalIconComponent name="phone" set="MaterialIcon" />}
        isDisabled={driver.phone === ''}
        onPress={callDriver(driver.phone)}
        testID="fleet-hos-driver-details-call-driver-button"
      />
      {hasMessaging && viewerCanDriverMessageWrite && (
        <IconButton
          IconLeft={<SvgMessagesButton />}
          onPress={() => onMessageDriver(driver.id)}
          spokenId="messages-label-messages"
          testID="fleet-hos-driver-details-message-driver-button"
        />
      )}
    </GlobalViewComponent>
  );
}

function Violations({ driver, theme, translate }: PartProps) {
  const violations = latestViolationsOf(driver.hosAlerts);
  // Returning null also removes the divider that belongs to the row, so no stray line is left.
  if (violations.length === 0) return null;
  const colors = readableColors[theme];
  // Each violation becomes two lines of text: its heading with the total time in parentheses, and
  // the rest of the description in gray. The description is also the React key, so it has to be
  // unique within the list.
  const lines = violations.map(({ description, totalTimeMs }) => {
    const { violationsHeader, violationsSubheader } = splitHosViolationsDescription(description);
    return (
      <GlobalViewComponent key={description} style={styles.violation}>
        <GlobalTextComponent fontSize="small">{`${violationsHeader} (${msToHoursMinutesString(totalTimeMs)})`}</GlobalTextComponent>
        <GlobalTextComponent fontColor={colors.gray800} fontSize="small">
          {violationsSubheader}
        </GlobalTextComponent>
      </GlobalViewComponent>
    );
  });
  // The second word is put in lower case because it continues the heading that the first one
  // begins.
  return (
    <>
      <GlobalRowComponent
        header={`${translate('reusable-noun-violations')} ${translate('reusable-noun-today').toLowerCase()}`}
        leftContent={<GlobalIconComponent color={colors.red} name="error" set="MaterialIcon" size={iconSizes.medium} />}
        subheaders={lines}
        testID="fleet-hos-driver-details-violations-row"
        topAlignedLeftContent
      />
      <GlobalHorizontalDividerComponent inset />
    </>
  );
}

/**
 * Takes the place of navigation for the trailers, so calling it opens nothing. As a module
 * constant it stays the same function from render to render.
 */
const stayHere = () => {};

function VehicleRows({ driver: { currentVehicle: vehicle }, onOpenVehicle, theme }: PartProps) {
  // A driver without a current vehicle has no vehicle, location or trailer rows, and no dividers
  // for them.
  if (!vehicle) return null;
  // A React element is only a description, so the same one can be placed twice below.
  const divider = <GlobalHorizontalDividerComponent inset />;
  // The location is the first entry of the vehicle's list; a missing or empty list passes
  // undefined to the widget.
  return (
    <>
      <GlobalNavRowComponent
        header={vehicle.name}
        leftContent={
          <SvgVehicleIcon fill={themedColors[theme].gray800} height={iconSizes.medium} width={iconSizes.medium} />
        }
        onPress={() => onOpenVehicle(vehicle.id)}
        subheaders={['Vehicle']}
        testID="fleet-hos-driver-details-vehicle-row"
      />
      {divider}
      <FleetVehicleShowLocationWidgetComponent location={vehicle.location?.[0]} showTime />
      {divider}
      <FleetVehicleShowAttachedTrailersWidgetComponent
        attachedTrailers={vehicle.associatedTrailers}
        navigateToVehicleShow={stayHere}
      />
    </>
  );
}

/**
 * The selectors and actions supply the data and handlers, while `withTranslate` and `withTheme`
 * add `translate` and `theme`. The undefined entry among the mocks covers the spinner, and the two
 * lists of booleans cover the message button with and without its feature and permission.
 */
export const FleetDriverHosDetailsComponent = makeConnectedComponent({
  name: 'FleetDriverHosDetails',
  component: withTranslate(withTheme(FleetDriverHosDetailsView)),
  selectors: {
    details: selectFleetHosDetailsSubscriptionResults,
    hasMessaging: selectFleetHasMessaging,
    viewerCanDriverMessageWrite: selectFleetViewerCanDriverMessageWrite,
  },
  mapDispatchToProps: {
    // The recipients are a list, so the single driver is wrapped in one.
    onMessageDriver: (driverId: number) =>
      fleetNavigateToComposeMessage({ recipientIds: [driverId], source: ComposeFlowSource.VehicleShow }),
    // Wraps the bare id, so the row needn't know the action's payload or its source.
    onOpenVehicle: (id: number) => fleetNavigateToVehicleShow({ id, source: 'hos-details' }),
  },
  mocks: {
    details: [...mockFleetDrivers, undefined],
    hasMessaging: [true, false],
    viewerCanDriverMessageWrite: [true, false],
  },
});

/**
 * The functions above read `styles` only when they render, after the module has been evaluated, so
 * the constant can stand below them.
 */
const styles = StyleSheet.create({
  waiting: { alignItems: 'center', padding: distances.xxl },
  block: { paddingHorizontal: distances.xl, paddingVertical: distances.regular },
  buttons: { flexDirection: 'row', gap: distances.xs },
  violation: { marginTop: distances.xxs },
});
