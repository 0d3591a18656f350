/*
 * Draws one stop of a route as a row with a marker, a name, a detail text and a chevron. The
 * parent supplies the stop's data and the route id, the theme wrapper adds the theme, and the
 * connection adds the action that opens the stop. A press passes the route id and the job id to
 * that action, and the row keeps no state of its own.
 */
import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, readableColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, hairlineWidth, heights, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import type { DispatchRouteJobItemData } from '#driver/dispatch/dispatch_types.ts';
import { navigateToDriverDispatchJobDetailsPage } from '#navigation/navigate_to_driver_actions.ts';

interface Props extends DispatchRouteJobItemData, ThemedProps {
  readonly dispatchRouteId: number;
  /**
   * Left out counts as false: the touchable is disabled and the chevron turns white.
   */
  readonly isTouchable?: boolean | undefined;
  /**
   * Comes from mapDispatchToProps, so parents do not pass it. The route id goes first; both
   * arguments are numbers, so the compiler would not notice a swap.
   */
  readonly openStop: (dispatchRouteId: number, dispatchJobId: number) => void;
}

/**
 * The marker combines independent flags: isArrived picks the filled or the hollow button,
 * isSkipped picks red or black, and a stop that is both start and end gets a label above and
 * below. The chevron is drawn even when the row cannot be pressed, so the detail text keeps the
 * same position in every row.
 */
function DriverDispatchRouteJobItem({ dispatchRouteId, dispatchJobId, isTouchable, openStop, theme, ...stop }: Props) {
  const colors = readableColors[theme];
  // These are styles, not data. The name of the stop stays in the rest object and is read as
  // stop.name, which keeps it apart from the style called name.
  const { row, marker, name, detail } = styles[theme];
  const markerLabel = (id: string) => <GlobalTextComponent fontColor={colors.gray800} fontSize="xxs" id={id} />;
  return (
    <GlobalTouchableComponent
      disabled={!isTouchable}
      onPress={() => openStop(dispatchRouteId, dispatchJobId)}
      style={row}
      testID={`driver-route-stop-${dispatchJobId}`}
      useHighlight
    >
      <GlobalViewComponent style={marker}>
        {stop.isStartOfRoute && markerLabel('reusable-noun-start')}
        <GlobalIconComponent
          set="MaterialIcon"
          name={stop.isArrived ? 'radio-button-checked' : 'radio-button-unchecked'}
          size={iconSizes.medium}
          color={stop.isSkipped ? colors.red : colors.black}
        />
        {stop.isEndOfRoute && markerLabel('reusable-noun-end')}
      </GlobalViewComponent>
      <GlobalViewComponent style={name}>
        <GlobalTextComponent fontSize="regular">{stop.name}</GlobalTextComponent>
      </GlobalViewComponent>
      <GlobalViewComponent style={detail}>
        <GlobalTextComponent fontColor={colors.gray800} fontSize="small" textAlign="right">
          {stop.destinationDetail}
        </GlobalTextComponent>
      </GlobalViewComponent>
      <GlobalIconComponent
        set="MaterialIcon"
        name="chevron-right"
        size={iconSizes.large}
        color={isTouchable ? colors.blue : colors.white}
      />
    </GlobalTouchableComponent>
  );
}

/**
 * No selectors are needed, as the stop's data comes from the parent.
 */
export const DriverDispatchRouteJobItemComponent = makeConnectedComponent({
  name: 'DriverDispatchRouteJobItem',
  component: withTheme(DriverDispatchRouteJobItem),
  selectors: {},
  mapDispatchToProps: { openStop: navigateToDriverDispatchJobDetailsPage },
  mocks: {
    dispatchRouteId: [1],
    dispatchJobId: [101],
    name: ['Dunes Steel Supply'],
    destinationDetail: ['Arrived'],
    isTouchable: [true, false],
    isArrived: [true, false],
    isSkipped: [false, true],
    isStartOfRoute: [false, true],
    isEndOfRoute: [false, true],
  },
});

/**
 * Holds the styles per theme, looked up by the theme prop. The marker's minimum width lets names
 * line up whether or not a label is shown, and the name takes whatever width the other columns
 * leave.
 */
const styles = createThemedObject((colors) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: distances.xxs,
      minHeight: heights.large,
      paddingLeft: distances.small,
      paddingRight: distances.xs,
      paddingVertical: distances.xs,
      borderBottomColor: colors.gray200,
      borderBottomWidth: hairlineWidth,
    },
    marker: { alignItems: 'center', minWidth: 44 },
    name: { flex: 1 },
    detail: { maxWidth: 104 },
  }),
);
