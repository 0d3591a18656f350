/*
 * Draws the menu of the driver's home page and decides what a press on each tile does. The store
 * gives the keys of the app's own tiles and the configured custom tiles; both are turned into the
 * same MenuTileProps and go to MenuStrip as one list, own tiles first. A press on an own tile
 * makes its action at that moment and dispatches it, while a custom tile goes through
 * openCustomTileUrl, which dispatches by itself. For a driver without wizards a sign-out button
 * stands under the tiles.
 */
import { StyleSheet } from 'react-native';
import { driverStartNextAuthFlow } from '#accounts/driver_auth_actions.ts';
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import type { Dispatch, Dispatchable } from '#core/store/actions.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ColorName } from '#design_system/themes/colors_constants.ts';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { Theme } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, distances, heights, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { DAY_RANGE_FOR_ROUTES_LIST } from '#driver/dispatch/route_calendar.ts';
import { driverClickDvirHomePage } from '#driver/dvirs/reports/driver_dvirs_actions.ts';
import { openCustomTileUrl } from '#driver/home/menu/custom_tile_commands.ts';
import type { TileKey } from '#driver/home/menu/menu_selectors.ts';
import {
  selectDriverHomeCustomTiles,
  selectDriverHomeTileKeys,
  selectDriverIsTooBusyToChangeVehicle,
} from '#driver/home/menu/menu_selectors.ts';
import { MenuStrip } from '#driver/home/menu/menu_strip.tsx';
import type { MenuTileProps } from '#driver/home/menu/menu_tile.tsx';
import { driverSelectTeamDriving } from '#driver/hos/vehicle_sessions/vehicle_session_actions.ts';
import { selectDriverOrgLocaleIsGB } from '#driver/organization/driver_organization_selectors.ts';
import type { CustomTileConfig } from '#driver/organization/driver_organization_types.ts';
import { selectDriverIsHomePageHidden } from '#driver/routes/driver_route_selectors.ts';
import { selectDriverHasAccessToVehiclePickerPage } from '#driver/vehicle_picker/driver_page_access_selectors.ts';
import { driverShowInvalidStatusToChangeVehiclePrompt } from '#driver/vehicles/driver_vehicles_actions.ts';
import {
  selectDriverHasAssignmentsPage,
  selectDriverHasMobileRouteListCalendarPage,
  selectDriverHasWizards,
} from '#frame/feature_flags/driver_features_selectors.ts';
import { selectGlobalAppLayout } from '#frame/phone/app_layout_listener_selectors.ts';
import type { AppLayout } from '#frame/phone/app_layout_listener_state.ts';
import { mockAppLayouts } from '#frame/phone/app_layout_listener_state.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import {
  navigateToAssignmentsPage,
  navigateToDriverDispatchRoutesListCalendarPage,
  navigateToDriverDispatchRoutesListPage,
  navigateToDriverDocumentsListPage,
  navigateToDriverHosHomePage,
  navigateToVehiclePicker,
} from '#navigation/navigate_to_driver_actions.ts';
import { opens } from '#navigation/navigation_actions.ts';
import { makePath } from '#navigation/route_matching.ts';

/**
 * The values come from the selectors at the end of the file and dispatch from mapDispatchToProps;
 * theme and translate are added by the wrappers withTheme and withTranslate.
 */
interface Props extends ThemedProps, TranslateProps {
  readonly driverId: number | undefined;
  /**
   * Already filtered and in menu order: the tiles are drawn in just this order.
   */
  readonly tileKeys: readonly TileKey[];
  readonly customTiles: readonly CustomTileConfig[];
  readonly appLayout: AppLayout;
  readonly isBritish: boolean;
  readonly hasWizards: boolean;
  readonly hasRouteCalendar: boolean;
  readonly hasAssignmentsPage: boolean;
  readonly hasAccessToVehiclePicker: boolean;
  readonly isTooBusyToChangeVehicle: boolean;
  readonly dispatch: Dispatch;
}

/**
 * An own tile before the theme is applied: its color is a name to be looked up in themedColors,
 * unlike the finished colour in MenuTileProps.
 */
interface Tile {
  readonly name: string;
  readonly iconName: string;
  readonly color: ColorName;
  /** Undefined where the press does nothing. */
  readonly makeAction: () => Dispatchable | undefined;
}

/**
 * Describes all own tiles, also those that the driver does not get; the caller picks them by key.
 * As the record must have an entry for each TileKey, a new key does not compile until it is
 * described here. No action is made yet: makeAction waits for the press.
 */
function describeTiles(props: Props): Readonly<Record<TileKey, Tile>> {
  const { translate } = props;
  return {
    hos: {
      name: translate('home-tile-hos'),
      iconName: 'watch-later',
      color: 'blueButton',
      makeAction: navigateToDriverHosHomePage,
    },
    euHours: {
      name: translate('reusable-noun-hours'),
      iconName: 'watch-later',
      color: 'smokyBlue',
      makeAction: opens(KorvaneDriverPaths.euHours),
    },
    dvir: {
      name: translate('dvir-label'),
      iconName: 'assignment',
      color: 'green',
      makeAction: driverClickDvirHomePage,
    },
    routes: {
      name: translate('home-tile-routes'),
      iconName: 'near-me',
      color: 'routesRed',
      makeAction: () =>
        // The calendar's days before today come first.
        props.hasRouteCalendar
          ? navigateToDriverDispatchRoutesListCalendarPage(DAY_RANGE_FOR_ROUTES_LIST)
          : navigateToDriverDispatchRoutesListPage(0),
    },
    documents: {
      name: translate('reusable-noun-docs'),
      iconName: 'description',
      color: 'purple',
      makeAction: navigateToDriverDocumentsListPage,
    },
    trips: {
      name: translate('professionalMileageLogging-trips-tripLog'),
      iconName: 'person-pin-circle',
      color: 'blue',
      makeAction: opens(makePath(KorvaneDriverPaths.tripsPicker, { tripsPickerTabIdx: 0 })),
    },
    vehicle: {
      name: translate('reusable-noun-vehicle'),
      iconName: 'directions-car',
      color: props.hasAccessToVehiclePicker ? 'amber' : 'gray300',
      // Grey is only a look: the tile can still be pressed, and makeVehicleAction then decides
      // what comes of it.
      makeAction: () => makeVehicleAction(props),
    },
    teamDriving: {
      name: props.isBritish ? 'Multi-Manning' : translate('home-tile-driving-team'),
      iconName: 'group',
      color: props.theme === Theme.day ? 'gray500' : 'gray300',
      makeAction: () => driverSelectTeamDriving(),
    },
  };
}

/**
 * The first rule that fits decides, so the order matters. A driver who is too busy gets the
 * prompt, whatever pages there are. Next, the assignments page goes before the picker, without
 * asking for access to the picker. A driver who is not busy and has neither the page nor the
 * access gets undefined.
 */
function makeVehicleAction(props: Props): Dispatchable | undefined {
  if (props.isTooBusyToChangeVehicle) return driverShowInvalidStatusToChangeVehiclePrompt();
  if (props.hasAssignmentsPage) return navigateToAssignmentsPage();
  return props.hasAccessToVehiclePicker ? navigateToVehiclePicker(0) : undefined;
}

function DriverHomePageMenu(props: Props) {
  const { dispatch, appLayout, theme } = props;
  const described = describeTiles(props);
  // The order comes from tileKeys alone; the record is only looked up, so its entries may stand in
  // any order.
  const ownTiles = props.tileKeys.map((key): MenuTileProps => {
    const { name, iconName, color, makeAction } = described[key];
    const onPress = () => {
      // Made anew for each press and checked before the dispatch, since the vehicle tile can have
      // no action to give.
      const action = makeAction();
      if (action) dispatch(action);
    };
    // The test ID also serves as the React key in MenuStrip, so it has to differ from tile to
    // tile. For own tiles it does, because the selector lists a key at most once.
    return {
      name,
      iconName,
      color: themedColors[theme][color],
      testID: key === 'trips' ? 'driver-home-trips-tile' : `driver-home-tile-${key}`,
      accessibilityLabel: name,
      onPress,
    };
  });
  // Name and colour are taken from the configuration as they are, with no translation and no
  // lookup in the theme. The index keeps the test IDs of two tiles with the same name apart: two
  // called Weather become Weather-0 and Weather-1. Without it they would share a React key in the
  // strip.
  const customTiles = props.customTiles.map(
    ({ tileName, url, color }, index): MenuTileProps => ({
      name: tileName,
      iconName: 'widgets',
      color,
      testID: `${tileName}-${index}`,
      accessibilityLabel: tileName,
      // Needs dispatch itself, because the outcome is known only after the address has been tried,
      // long after the press handler has returned.
      onPress: () => openCustomTileUrl(url, dispatch),
      customApp: true,
    }),
  );
  return (
    <GlobalViewComponent style={[styles.menu, props.hasWizards && styles.spaceBelow]}>
      {/* The page stays mounted under the sign-in. The next driver's tiles begin at their left end. */}
      <MenuStrip key={props.driverId} appLayout={appLayout} tiles={[...ownTiles, ...customTiles]} />
      {!props.hasWizards && (
        <GlobalTouchableComponent
          onPress={() => dispatch(driverStartNextAuthFlow())}
          style={signOutStyles[theme].tile}
          testID="driver-home-signOut"
        >
          <GlobalIconComponent set="MaterialIcon" name="exit-to-app" size={iconSizes.large} color={colors.white} />
          <GlobalTextComponent fontColor={colors.white} fontSize="large" fontWeight="medium" id="home-tile-signout" />
        </GlobalTouchableComponent>
      )}
    </GlobalViewComponent>
  );
}

/**
 * The menu grows into the height that its parent has left, which gives the strip room to fill. The
 * space below is for the menu without a sign-out button; with one, the button's own margin keeps
 * the distance.
 */
const styles = StyleSheet.create({
  menu: { flexGrow: 1, paddingTop: distances.xs },
  spaceBelow: { paddingBottom: distances.small },
});

/**
 * Only the background follows the theme. Icon and text are colors.white by day and by night, so
 * both greys must be dark enough in their theme for white to be read on them.
 */
const signOutStyles = createThemedObject(({ gray900, gray200 }, _, theme) =>
  StyleSheet.create({
    tile: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: distances.xs,
      height: heights.large,
      margin: distances.regular,
      marginTop: distances.xxs,
      borderRadius: borderRadii.medium,
      backgroundColor: theme === Theme.day ? gray900 : gray200,
    },
  }),
);

/**
 * Each selector's result arrives as the prop of the same name, so these keys and those of Props
 * have to be changed together. The mocks are sample values for the same props; the list with only
 * the vehicle is the shortest that the tile selector can give.
 */
export const DriverHomePageMenuComponent = makeConnectedComponent({
  name: 'DriverHomePageMenu',
  component: withTranslate(withTheme(DriverHomePageMenu)),
  selectors: {
    driverId: selectDriverCurrentDriverId,
    tileKeys: selectDriverHomeTileKeys,
    customTiles: selectDriverHomeCustomTiles,
    appLayout: selectGlobalAppLayout,
    isBritish: selectDriverOrgLocaleIsGB,
    hasWizards: selectDriverHasWizards,
    hasRouteCalendar: selectDriverHasMobileRouteListCalendarPage,
    hasAssignmentsPage: selectDriverHasAssignmentsPage,
    hasAccessToVehiclePicker: selectDriverHasAccessToVehiclePickerPage,
    isTooBusyToChangeVehicle: selectDriverIsTooBusyToChangeVehicle,
  },
  // Passes dispatch on whole instead of binding action creators, since the action of a press is
  // chosen late and may be none at all.
  mapDispatchToProps: (dispatch: Dispatch) => ({ dispatch }),
  shouldFreezeComponent: selectDriverIsHomePageHidden,
  mocks: {
    driverId: [1],
    tileKeys: [
      ['hos', 'dvir', 'routes', 'documents', 'vehicle', 'teamDriving'],
      ['euHours', 'trips', 'vehicle'],
      ['vehicle'],
    ],
    customTiles: [[], [{ tileName: 'Weather', url: 'https://weather.example/', color: '#0f7f8c' }]],
    appLayout: [...mockAppLayouts],
    isBritish: [false, true],
    hasWizards: [true, false],
    hasRouteCalendar: [false],
    hasAssignmentsPage: [true],
    hasAccessToVehiclePicker: [true, false],
    isTooBusyToChangeVehicle: [false],
  },
});
