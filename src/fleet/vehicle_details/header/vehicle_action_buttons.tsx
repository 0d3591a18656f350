/*
 * Draws a row of equally wide icon buttons for one vehicle. The directions button is there for
 * every vehicle and is disabled without a location, while the others are left out when their
 * conditions fail. Calls and directions go straight to the link helpers; messages and live sharing
 * are handed to the owner through onMessage and onLiveShare.
 */
import { StyleSheet } from 'react-native';
import type { Locale } from '#core/texts/locale_constants.ts';
import type { GlobalButtonProps } from '#design_system/buttons/buttons_types.ts';
import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { callDriver } from '#fleet/vehicle_details/outside_links.ts';
import { SvgMessagesButton, SvgShare } from '#fleet/vehicle_details/vehicle_glyphs.tsx';
import type { ShownDevice } from '#fleet/vehicle_details/vehicle_show_types.ts';
import { openMapWithLatLng } from '#platform/map_links/map_links.ts';

export interface VehicleActionsProps {
  readonly device: ShownDevice;
  readonly locale: Locale;
  /**
   * The message button needs this, the write right below and a current driver; undefined counts as
   * no.
   */
  readonly hasMessaging: boolean | undefined;
  readonly viewerCanDriverMessageWrite: boolean | undefined;
  /**
   * Needed for the share button, which an asset doesn't get even with this right.
   */
  readonly viewerCanWriteFleetViewerToken: boolean | undefined;
  /**
   * Doesn't affect which buttons are drawn; it is only passed on to the map link, with undefined
   * turned into false.
   */
  readonly hasGoogleMapsActionSheetFF: boolean | undefined;
  readonly onMessage: (driverId: number) => void;
  /**
   * Gets the name along with the id, so the owner needn't look the vehicle up again.
   */
  readonly onLiveShare: (deviceId: number, deviceName: string) => void;
}

/** Call, message, directions and share, as far as the vehicle and the viewer's rights allow them. */
export function VehicleActions(props: VehicleActionsProps) {
  // The driver and the location can each be missing, and each governs its own buttons: a vehicle
  // with a location but no driver still offers directions.
  const { id, name, isAsset, currentDriver: driver, currLocation } = props.device;

  function navigateExternalApp() {
    // The button is already disabled in this case; the check also lets the type checker accept the
    // reads of latitude and longitude below.
    if (!currLocation) return;
    // The helper returns a function, which is why the call ends in a second pair of parentheses;
    // without it no map would open. The result isn't waited for.
    void openMapWithLatLng({
      language: props.locale.language,
      lat: currLocation.latitude,
      lng: currLocation.longitude,
      label: name,
      hasGoogleMapsActionSheetFF: Boolean(props.hasGoogleMapsActionSheetFF),
    })();
  }

  return (
    <GlobalViewComponent style={styles.buttons}>
      {driver && (
        <IconButton
          IconLeft={<GlobalIconComponent set="MaterialIcon" name="phone" />}
          isDisabled={driver.phone === ''}
          onPress={callDriver(driver.phone)}
          testID="fleet-vehicle-show-header-call-driver-button"
        />
      )}
      {driver && props.hasMessaging && props.viewerCanDriverMessageWrite && (
        <IconButton
          IconLeft={<SvgMessagesButton />}
          onPress={() => props.onMessage(driver.id ?? 0)}
          spokenId="messages-label-messages"
          testID="fleet-vehicle-show-header-message-driver-button"
        />
      )}
      <IconButton
        IconLeft={<GlobalIconComponent set="MaterialIcon" name="directions" />}
        isDisabled={!currLocation}
        onPress={navigateExternalApp}
        testID="fleet-vehicle-show-header-directions-button"
      />
      {!isAsset && props.viewerCanWriteFleetViewerToken && (
        <IconButton
          IconLeft={<SvgShare />}
          onPress={() => props.onLiveShare(id, name)}
          spokenId="reusable-label-liveShare"
          testID="fleet-vehicle-show-header-live-share-button"
        />
      )}
    </GlobalViewComponent>
  );
}

/** One button of a row in which all are equally wide. */
export function IconButton(
  props: Pick<GlobalButtonProps, 'IconLeft' | 'isDisabled' | 'onPress' | 'spokenId' | 'testID'>,
) {
  // The wrapper takes the equal share of the row's width. The label is empty, so the icon is all
  // that shows, and the props come last but can't replace color, label or size, as their type
  // leaves those out.
  return (
    <GlobalViewComponent style={flexOne}>
      <GlobalButtonComponent color="secondary" label="" style="small" {...props} />
    </GlobalViewComponent>
  );
}

const styles = StyleSheet.create({ buttons: { flexDirection: 'row', gap: distances.xs } });
