/*
 * Sums up one trip in two lines: the start and the purpose above, the vehicle with duration and
 * distance below. The values come in as props and become text during rendering, with the language
 * for the distance supplied by withTranslate. Both lines share a style that pushes their two
 * halves to opposite edges.
 */
import { StyleSheet } from 'react-native';
import { formatDateTime } from '#core/time/date_time.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { mockDriverTrip } from '#driver/trips/trip_samples.ts';
import { formatTripDistance, getReadableDuration, purposeLabelKeyOf } from '#driver/trips/trip_texts.ts';
import { TripPurpose } from '#driver/trips/trips_constants.ts';
import type { TranslateProps } from '#localization/with_translate.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

/**
 * The range's start is printed, while its end serves only to work out the duration.
 */
interface Props extends TimeRange {
  /**
   * May be empty. Its text element is rendered even so, because space-between would put a lone
   * duration and distance at the start of the line.
   */
  readonly vehicleName: string;
  /** In metres. */
  readonly distance: number;
  /**
   * With TripPurpose.unset the label is left out and the start stands alone.
   */
  readonly tripPurpose: number;
}

/**
 * Duration and distance are joined into one text: as separate children, space-between would pull
 * them apart.
 */
function DriverTripSummary({ vehicleName, distance, tripPurpose, startMs, endMs, language }: Props & TranslateProps) {
  return (
    <GlobalRowComponent
      subheaders={[
        <GlobalViewComponent key="start" style={styles.line}>
          <GlobalTextComponent fontSize="regular" fontWeight="bold">
            {formatDateTime(startMs, 'LLL')}
          </GlobalTextComponent>
          {tripPurpose !== TripPurpose.unset && (
            <GlobalTextComponent fontSize="small" id={purposeLabelKeyOf(tripPurpose)} />
          )}
        </GlobalViewComponent>,
        <GlobalViewComponent key="vehicle" style={styles.line}>
          <GlobalTextComponent fontSize="small">{vehicleName}</GlobalTextComponent>
          <GlobalTextComponent fontSize="small">{`${getReadableDuration(startMs, endMs)} · ${formatTripDistance(distance, language)}`}</GlobalTextComponent>
        </GlobalViewComponent>,
      ]}
      testID="driver-trip-summary"
    />
  );
}

/**
 * The start is set larger than the purpose beside it, and the baseline alignment puts both on one
 * line of writing.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between', gap: distances.xs },
});

export const DriverTripSummaryComponent = makeDumbComponent<Props>({
  name: 'DriverTripSummary',
  component: withTranslate(DriverTripSummary),
  mocks: {
    vehicleName: ['Van 3', ''],
    distance: [mockDriverTrip.distance],
    tripPurpose: [TripPurpose.work, TripPurpose.unset],
    startMs: [mockDriverTrip.start.time],
    endMs: [mockDriverTrip.end.time],
  },
});
