/*
 * Draws two radio buttons side by side that choose which version of a day's logs is shown. The
 * chosen view lives in the store: a selector brings it in as currentView, a press dispatches the
 * new one, and the buttons change their look only when the store's value comes back. One table of
 * views feeds the buttons and the mocks alike.
 */
import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, borderWidths, distances } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { driverSetHosDailyLogPendingChangesView } from '#driver/hos/daily_log/driver_hos_daily_log_actions.ts';
import { selectDriverHosDailyLogPendingChangesView } from '#driver/hos/daily_log/driver_hos_daily_log_selectors.ts';
import { DriverHosDailyLogPendingChangesView } from '#driver/hos/daily_log/driver_hos_daily_log_state.ts';

interface Props extends ThemedProps {
  /**
   * Compared with each entry of the table to decide which button is checked; the component holds
   * no copy of it.
   */
  readonly currentView: DriverHosDailyLogPendingChangesView;
  /**
   * Is called on every press, also on the button that is already current, which then sends the
   * same view again.
   */
  readonly setView: (view: DriverHosDailyLogPendingChangesView) => void;
}

/**
 * The order here is the order on screen, Before to the left of After. A further entry would get
 * its own button and its own mock without other changes, as long as its view is unique, because
 * the view is also the React key. The const assertion keeps the label keys as literal types
 * instead of plain strings.
 */
const views = [
  {
    view: DriverHosDailyLogPendingChangesView.Before,
    labelKey: 'reusable-label-before',
    testID: 'driver-hos-daily-log-before-button',
  },
  {
    view: DriverHosDailyLogPendingChangesView.After,
    labelKey: 'reusable-label-after',
    testID: 'driver-hos-daily-log-after-button',
  },
] as const;

/** Switches the logs between the day as it is and as it will be once a swap is approved. */
function DriverHosDailyLogPendingChangesHeader({ currentView, setView, theme }: Props) {
  // Only the text colours are picked here; background and border come from the fills table, which
  // is indexed by the same theme.
  const { blue, gray800 } = themedColors[theme];
  return (
    <GlobalViewComponent style={styles.header}>
      {views.map(({ view, labelKey, testID }) => (
        <GlobalTouchableComponent
          key={view}
          aria-checked={view === currentView}
          onPress={() => setView(view)}
          role="radio"
          style={[styles.button, view === currentView ? fills[theme].current : fills[theme].other]}
          testID={testID}
        >
          <GlobalTextComponent
            fontColor={view === currentView ? blue : gray800}
            fontSize="regular"
            fontWeight="medium"
            id={labelKey}
          />
        </GlobalTouchableComponent>
      ))}
    </GlobalViewComponent>
  );
}

/**
 * Holds what both states share. The border width belongs here and only its colour changes with the
 * state, so a button keeps its size when it is chosen. With flex 1 on each, the two buttons split
 * the width that the padding and gap leave.
 */
const styles = StyleSheet.create({
  header: { flexDirection: 'row', gap: distances.xs, paddingHorizontal: distances.xl, paddingVertical: distances.xs },
  button: {
    flex: 1,
    height: 56,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: borderRadii.medium,
    borderWidth: borderWidths.small,
  },
});

/**
 * Built once per theme when the module loads, so that a render only looks up an entry and creates
 * no new style objects.
 */
const fills = createThemedObject(({ blue, blue100, white, gray300 }) =>
  StyleSheet.create({
    current: { backgroundColor: blue100, borderColor: blue },
    other: { backgroundColor: white, borderColor: gray300 },
  }),
);

/**
 * The mocks are read from the table, which gives one example with each button checked.
 */
export const DriverHosDailyLogPendingChangesHeaderComponent = makeConnectedComponent({
  name: 'DriverHosDailyLogPendingChangesHeader',
  component: withTheme(DriverHosDailyLogPendingChangesHeader),
  selectors: { currentView: selectDriverHosDailyLogPendingChangesView },
  mapDispatchToProps: { setView: driverSetHosDailyLogPendingChangesView },
  mocks: { currentView: views.map(({ view }) => view) },
});
