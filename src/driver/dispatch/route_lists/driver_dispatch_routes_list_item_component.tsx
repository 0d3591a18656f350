import { StyleSheet } from 'react-native';
import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import type { DispatchRoute } from '#driver/dispatch/dispatch_types.ts';
import { mockDispatchRouteToday } from '#driver/dispatch/mock_dispatch_routes.ts';
import { makeRouteCardStyle } from '#driver/dispatch/route_lists/route_card_style.ts';
import { formatPlannedTime, formatScheduledStart, nameLastStop } from '#driver/dispatch/route_rows.ts';
import { isPlannedTime } from '#driver/dispatch/route_rules.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { navigateToDriverDispatchRouteDetailsPage } from '#navigation/navigate_to_driver_actions.ts';

interface Props extends ThemedProps, TranslateProps {
  readonly dispatchRoute: DispatchRoute;
  readonly openRoute: (dispatchRouteId: number) => void;
}

function DriverDispatchRoutesListItem({ dispatchRoute: route, openRoute, theme, translate, translateProp }: Props) {
  const { blue, gray800 } = themedColors[theme];
  const { card, body, end } = styles[theme];
  const lastStop = route.dispatchJobs.at(-1)?.job;
  const open = () => openRoute(route.id);
  const drawEnd = (labelId: string, place: string, timeLabelId: string, atMs: number) => (
    <GlobalViewComponent style={end}>
      <GlobalViewComponent style={flexOne}>
        <GlobalTextComponent fontColor={gray800} fontSize="small" id={labelId} />
        <GlobalTextComponent fontSize="regular">{place}</GlobalTextComponent>
      </GlobalViewComponent>
      <GlobalViewComponent>
        <GlobalTextComponent fontColor={gray800} fontSize="small" id={timeLabelId} textAlign="right" />
        <GlobalTextComponent fontSize="regular" textAlign="right">
          {formatPlannedTime(atMs, 'LT z', lastStop?.timezone)}
        </GlobalTextComponent>
      </GlobalViewComponent>
    </GlobalViewComponent>
  );
  return (
    <GlobalViewComponent style={card} testID={`driver-routes-item-${route.id}`}>
      <GlobalRowComponent
        header={route.name}
        onPress={open}
        rightIconProps={{ name: 'chevron-right', size: 'large', color: blue }}
        subheaders={[
          translate('dispatch-label-scheduledTime', { routeScheduleStartTime: formatScheduledStart(route, 'L LT z') }),
        ]}
        testID={`driver-routes-open-${route.id}`}
      />
      <GlobalHorizontalDividerComponent />
      <GlobalViewComponent style={body}>
        {drawEnd('reusable-noun-start', route.startLocationName, 'hos-label-departAt', route.scheduledStartMs)}
        {drawEnd(
          'reusable-noun-end',
          translateProp(nameLastStop(lastStop)),
          'reusable-label-arriveAt',
          lastStop && isPlannedTime(lastStop.scheduledArrivalTime)
            ? lastStop.scheduledArrivalTime
            : route.scheduledEndMs,
        )}
        <GlobalButtonComponent
          color="primary"
          label={{ id: 'dispatch-prompt-seeRoute' }}
          onPress={open}
          testID={`driver-routes-view-${route.id}`}
        />
      </GlobalViewComponent>
    </GlobalViewComponent>
  );
}

export const DriverDispatchRoutesListItemComponent = makeConnectedComponent({
  name: 'DriverDispatchRoutesListItem',
  component: withTranslate(withTheme(DriverDispatchRoutesListItem)),
  selectors: {},
  mapDispatchToProps: { openRoute: navigateToDriverDispatchRouteDetailsPage },
  mocks: { dispatchRoute: [mockDispatchRouteToday] },
});

const styles = createThemedObject((colors) =>
  StyleSheet.create({
    card: makeRouteCardStyle(colors),
    body: { gap: distances.regular, paddingHorizontal: distances.xl, paddingVertical: distances.regular },
    end: { flexDirection: 'row', gap: distances.regular },
  }),
);
