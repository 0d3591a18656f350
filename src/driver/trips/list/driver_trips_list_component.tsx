import { StyleSheet } from 'react-native';
import { formatDateTime } from '#core/time/date_time.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalSectionListComponent } from '#design_system/lists/global_section_list_component.tsx';
import { GlobalEmptyStateComponent } from '#design_system/pages/global_empty_state_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderWidths, distances } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { DriverTripDisplayComponent } from '#driver/trips/driver_trip_display_component.tsx';
import {
  selectDriverTripsIsLoading,
  selectDriverTripsPendingByDay,
  selectDriverTripsReviewedByDay,
} from '#driver/trips/list/trips_list_selectors.ts';
import { TripsLoading } from '#driver/trips/trip_parts.tsx';
import { mockDriverTrip, mockDriverTrip2, mockTripForm } from '#driver/trips/trip_samples.ts';
import { formatTripDistance, getReadableDuration, purposeLabelKeyOf } from '#driver/trips/trip_texts.ts';
import { TRIPS_DURATION_VIEW_DAYS, TripPurpose } from '#driver/trips/trips_constants.ts';
import type { TripPurposeAssignment, TripsOfDay } from '#driver/trips/trips_types.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { makePath } from '#navigation/route_matching.ts';

interface Props extends ThemedProps, TranslateProps {
  readonly type: 'pending' | 'reviewed';
  readonly isLoading: boolean;
  readonly pending: readonly TripsOfDay[];
  readonly reviewed: readonly TripsOfDay[];
  readonly openTrip: (endMs: number) => void;
}

const days = { days: TRIPS_DURATION_VIEW_DAYS };

function DriverTripsList(props: Props) {
  const sections = props[props.type];
  const own = styles[props.theme];
  const note = { fontColor: themedColors[props.theme].gray800, fontSize: 'small' } as const;
  if (props.isLoading) return <TripsLoading />;
  if (sections.length === 0)
    return <GlobalEmptyStateComponent label={props.translate('professionalMileageLogging-trips-emptyMessage', days)} />;
  return (
    <GlobalSectionListComponent<TripPurposeAssignment, TripsOfDay>
      keyExtractor={({ trip }) => String(trip.start.time)}
      ListFooterComponent={
        <GlobalViewComponent style={own.footer}>
          <GlobalTextComponent
            {...note}
            id="professionalMileageLogging-trips-footerMessage"
            textAlign="center"
            variables={days}
          />
        </GlobalViewComponent>
      }
      renderItem={({ item: { trip, assignment }, index }) => (
        <GlobalTouchableComponent
          onPress={() => props.openTrip(trip.end.time)}
          style={[own.row, index === 0 && own.firstRow]}
          testID="DriverTripsListDetails"
        >
          <DriverTripDisplayComponent
            endAddress={trip.end.name}
            endTime={trip.end.time}
            startAddress={trip.start.name}
            startTime={trip.start.time}
          />
          <GlobalTextComponent {...note} textAlign="right">
            {`${getReadableDuration(trip.start.time, trip.end.time)} · `}
            {assignment.tripPurpose === TripPurpose.unset ? (
              formatTripDistance(trip.distance, props.language)
            ) : (
              <GlobalTextComponent
                {...note}
                id={purposeLabelKeyOf(assignment.tripPurpose)}
                testID="driver-trips-list-tripPurpose"
              />
            )}
          </GlobalTextComponent>
        </GlobalTouchableComponent>
      )}
      renderSectionHeader={({ section }) => (
        <GlobalViewComponent style={own.header}>
          <GlobalTextComponent fontSize="regular" fontWeight="bold">
            {formatDateTime(Number(section.title), 'l')}
          </GlobalTextComponent>
        </GlobalViewComponent>
      )}
      sections={sections}
      stickySectionHeadersEnabled
    />
  );
}

const styles = createThemedObject(({ gray100, gray300, white }) =>
  StyleSheet.create({
    header: { paddingHorizontal: distances.regular, paddingVertical: distances.xs, backgroundColor: gray100 },
    row: {
      paddingHorizontal: distances.regular,
      paddingVertical: distances.small,
      backgroundColor: white,
      borderBottomWidth: borderWidths.hairline,
      borderColor: gray300,
    },
    firstRow: { borderTopWidth: borderWidths.hairline },
    footer: { padding: distances.xl },
  }),
);

const mockDay = (tripPurpose: TripPurpose): readonly TripsOfDay[] => [
  {
    title: String(mockDriverTrip.start.time),
    data: [mockDriverTrip2, mockDriverTrip].map((trip) => ({ trip, assignment: { ...mockTripForm, tripPurpose } })),
  },
];

export const DriverTripsListComponent = makeConnectedComponent({
  name: 'DriverTripsList',
  component: withTheme(withTranslate(DriverTripsList)),
  selectors: {
    isLoading: selectDriverTripsIsLoading,
    pending: selectDriverTripsPendingByDay,
    reviewed: selectDriverTripsReviewedByDay,
  },
  mapDispatchToProps: {
    openTrip: (timestamp: number) => globalNavigate(makePath(KorvaneDriverPaths.tripDetails, { timestamp })),
  },
  mocks: {
    type: ['pending', 'reviewed'],
    isLoading: [false, true],
    pending: [mockDay(TripPurpose.unset), []],
    reviewed: [mockDay(TripPurpose.work)],
  },
});
