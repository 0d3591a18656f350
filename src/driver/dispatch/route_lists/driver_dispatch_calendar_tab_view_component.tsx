import type { ReactElement } from 'react';
import { Fragment, useEffect } from 'react';
import { Pressable, ScrollView, StyleSheet } from 'react-native';
import { formatDateTime, startOfDayMs } from '#core/time/date_time.ts';
import { now } from '#core/time/synced_clock.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalPlaceholderComponent } from '#design_system/pages/global_placeholder_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, distances, hairlineWidth, heights } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { SwipePager } from '#device/input/swipe_pager.tsx';
import { driverUpdateCurrentDateSelected } from '#driver/dispatch/driver_dispatch_routes_actions.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { globalReplaceNavigation } from '#navigation/navigation_actions.ts';

interface Props extends ThemedProps, TranslateProps {
  /** A date is the start of its day. */
  readonly tabs: readonly { readonly date: number; readonly element: ReactElement }[];
  /** One that no tab has shows today. */
  readonly currentTabIdx: number;
  readonly genTabRoute: (index: number) => string | undefined;
  readonly onChangeTab?: ((index: number) => void) | undefined;
  readonly scrollEnabled?: boolean | undefined;
  readonly selectDate: (change: { readonly newDate: number }) => void;
  readonly replaceNav: (path: string) => void;
}

const DISC_SIZE = 30;

/** The day that shows lives in the path, so going back leaves all of them. */
function DriverDispatchCalendarTabView({
  tabs,
  currentTabIdx,
  scrollEnabled = false,
  selectDate,
  theme,
  ...props
}: Props) {
  const todayMs = startOfDayMs(now());
  const index =
    currentTabIdx in tabs
      ? currentTabIdx
      : Math.max(
          0,
          tabs.findIndex(({ date }) => date === todayMs),
        );
  const colors = themedColors[theme];
  const { bar, days, tab, disc } = styles[theme];

  // Also at midnight, when the days move on under the tabs.
  const shownDate = tabs[index]?.date;
  useEffect(() => {
    if (shownDate !== undefined) selectDate({ newDate: shownDate });
  }, [shownDate, selectDate]);

  const changeTab = (next: number) => {
    if (next === index) return;
    props.onChangeTab?.(next);
    const path = props.genTabRoute(next);
    if (path) props.replaceNav(path);
  };

  return (
    <GlobalViewComponent style={flexOne}>
      <ScrollView
        horizontal
        contentContainerStyle={days}
        role="tablist"
        scrollEnabled={scrollEnabled}
        showsHorizontalScrollIndicator={false}
        style={bar}
      >
        {tabs.map(({ date }, i) => {
          const restingColor = date === todayMs ? colors.blue : colors.gray800;
          return (
            <Pressable
              key={`tab-${date}`}
              aria-selected={i === index}
              onPress={() => changeTab(i)}
              role="tab"
              style={tab}
              testID={`driver-calendar-day-${i}`}
            >
              <GlobalTextComponent fontColor={colors.gray800} fontSize="xs">
                {formatDateTime(date, 'ddd').toUpperCase()}
              </GlobalTextComponent>
              <GlobalViewComponent style={[disc, i === index && { backgroundColor: colors.blue }]}>
                <GlobalTextComponent
                  fontSize="regular"
                  fontColor={i === index ? colors.whiteOnBlue : restingColor}
                  fontWeight="medium"
                >
                  {formatDateTime(date, 'D')}
                </GlobalTextComponent>
              </GlobalViewComponent>
            </Pressable>
          );
        })}
      </ScrollView>
      <SwipePager index={index} onSwipe={changeTab}>
        {tabs.map(({ date, element }) => (
          <Fragment key={`tab-${date}`}>{element}</Fragment>
        ))}
      </SwipePager>
    </GlobalViewComponent>
  );
}

export const DriverDispatchCalendarTabViewComponent = makeConnectedComponent({
  name: 'DriverDispatchCalendarTabView',
  component: withTranslate(withTheme(DriverDispatchCalendarTabView)),
  selectors: {},
  mapDispatchToProps: { selectDate: driverUpdateCurrentDateSelected, replaceNav: globalReplaceNavigation },
  mocks: {
    tabs: [
      [3, 4, 5].map((day) => ({
        date: Date.UTC(2024, 5, day, 12),
        element: <GlobalPlaceholderComponent description={`June ${day}`} />,
      })),
    ],
    currentTabIdx: [0, 1, 2],
    genTabRoute: [() => undefined],
  },
});

const styles = createThemedObject((colors) =>
  StyleSheet.create({
    bar: {
      flexGrow: 0,
      flexShrink: 0,
      backgroundColor: colors.white,
      borderBottomColor: colors.gray200,
      borderBottomWidth: hairlineWidth,
    },
    days: { flexGrow: 1 },
    tab: { flex: 1, alignItems: 'center', gap: distances.xxs, minWidth: heights.medium, paddingVertical: distances.xs },
    disc: {
      alignItems: 'center',
      justifyContent: 'center',
      width: DISC_SIZE,
      height: DISC_SIZE,
      borderRadius: borderRadii.round,
    },
  }),
);
