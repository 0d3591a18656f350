/*
 * Draws one entry of the trip history: a header, small lines of facts below it, a dashcam
 * thumbnail on the right and the timeline on the left. Facts that have no value are left out of
 * the row. The timeline isn't laid out inside the row but over it, so the row keeps an empty space
 * of the same width where the column goes. A press on the thumbnail goes through onOpenStills to
 * the lightbox.
 */
import { StyleSheet } from 'react-native';
import { formatDateTime } from '#core/time/date_time.ts';
import { formatDuration } from '#core/time/time_arithmetic.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import { TimelineColor, TimelineIcon } from '#fleet/map/replay/timeline_constants.ts';
import { TIMELINE_WIDTH, TimelineColumn } from '#fleet/trip_history/timeline_column.tsx';
import { mockDriveRow } from '#fleet/trip_history/trip_history_mocks.ts';
import type { ListedTripHistoryRow } from '#fleet/trip_history/trip_history_types.ts';
import { DashcamImage } from '#fleet/vehicle_details/dashcam_image_component.tsx';
import { navigateToLightbox } from '#fleet/vehicle_details/lightbox_actions.ts';
import { localizedRange } from '#localization/date_ranges.ts';

interface Props extends ListedTripHistoryRow, ThemedProps {
  readonly testID?: string | undefined;
  /**
   * Serves as the thumbnail's callback. The stills are listed with the forward one first and the
   * driver's second.
   */
  readonly onOpenStills: (urls: readonly string[]) => void;
}

/**
 * Takes the props whole because the timeline column gets them all as well. An entry with an end
 * shows a time range and the time elapsed, 65 minutes for the mocked drive. One whose end is null
 * shows its start followed by a dash, and no elapsed time.
 */
function FleetVehicleTripHistoryRow(props: Props) {
  const { header, startMs, endMs, driver, trailers, dashcamEvent, theme } = props;
  // A trailer without a name, or with an empty one, becomes an empty array, which flatMap drops:
  // names A, null and B give "A, B" with no stray comma. Without trailers the result is undefined,
  // and with nameless ones an empty string; both leave the line out below.
  const trailerNames = trailers?.flatMap(({ name }) => name || []).join(', ');
  // On other systems this is false, and the right side of the row stays empty even if there is a
  // dashcam event.
  const hasThumbnail = deviceIdentity.current.operatingSystem === 'ios';
  // The outer view is what the timeline column measures itself against, so it has to wrap this one
  // row alone. The column comes after the row in order to be drawn over it. The facts form an
  // array in which missing ones are falsy entries, and their fixed keys keep the others matched
  // when one appears or goes, such as the elapsed time once a trip has ended.
  return (
    <GlobalViewComponent>
      <GlobalRowComponent
        header={header}
        leftContent={<GlobalViewComponent style={styles.roomForTimeline} />}
        rightContent={
          hasThumbnail &&
          dashcamEvent && (
            <DashcamImage
              callback={props.onOpenStills}
              imageUrls={[dashcamEvent.forwardStillUrl, dashcamEvent.driverStillUrl]}
              testID="fleet-trip-history-dashcam-image"
            />
          )
        }
        subheaders={[
          <Fact key="time" testID="fleet-trip-history-time-range" theme={theme}>
            {endMs ? localizedRange(startMs, endMs, 'LT') : `${formatDateTime(startMs, 'LT')} -`}
          </Fact>,
          endMs && (
            <Fact key="elapsed" icon="schedule" testID="fleet-trip-history-time-elapsed" theme={theme}>
              {formatDuration(endMs - startMs, '1m')}
            </Fact>
          ),
          driver?.name && (
            <Fact key="driver" icon="person" testID="fleet-trip-history-driver-name" theme={theme}>
              {driver.name}
            </Fact>
          ),
          trailerNames && (
            <Fact key="trailers" icon="link" testID="fleet-trip-history-trailer-names" theme={theme}>
              {trailerNames}
            </Fact>
          ),
        ]}
        testID={props.testID}
      />
      <TimelineColumn {...props} />
    </GlobalViewComponent>
  );
}

interface FactProps extends ThemedProps {
  /**
   * Left out for the time range, which then starts at the left edge of the facts.
   */
  readonly icon?: string;
  /**
   * A plain string, since it goes straight into the text component. Numbers have to be formatted
   * before.
   */
  readonly children: string;
  readonly testID: string;
}

/**
 * One line of the row: an optional icon and a small text. The text takes the width that the icon
 * leaves, so a long list of trailers wraps within the row instead of running out of it.
 */
function Fact({ icon, children, testID, theme }: FactProps) {
  const { neutral400, neutral500 } = themedColors[theme];
  return (
    <GlobalViewComponent style={styles.fact}>
      {icon && <GlobalIconComponent set="MaterialIcon" name={icon} size={iconSizes.medium} color={neutral400} />}
      <GlobalTextComponent
        fontColor={neutral500}
        fontSize="small"
        styleOverrideDesignSystemWithDesignerApproval={flexOne}
        testID={testID}
      >
        {children}
      </GlobalTextComponent>
    </GlobalViewComponent>
  );
}

/**
 * The placeholder takes its width from the constant that the column uses itself. Were the two to
 * differ, the timeline would cover the header or leave a gap beside it.
 */
const styles = StyleSheet.create({
  roomForTimeline: { width: TIMELINE_WIDTH },
  fact: { alignItems: 'center', flexDirection: 'row', gap: distances.xxs, marginTop: distances.xxs },
});

/**
 * No selectors are needed, as the list passes in the data of the row; only the action for the
 * lightbox is bound here. The mocks cover an entry without end, driver, trailers or dashcam event,
 * and the timeline with and without its lines.
 */
export const FleetVehicleTripHistoryRowComponent = makeConnectedComponent({
  name: 'FleetVehicleTripHistoryRow',
  component: withTheme(FleetVehicleTripHistoryRow),
  selectors: {},
  mapDispatchToProps: { onOpenStills: navigateToLightbox },
  mocks: {
    header: [mockDriveRow.header],
    startMs: [mockDriveRow.startMs],
    endMs: [mockDriveRow.endMs, null],
    driver: [mockDriveRow.driver, null],
    trailers: [mockDriveRow.trailers, []],
    dashcamEvent: [mockDriveRow.dashcamEvent, undefined],
    timelineIcon: [TimelineIcon.vehicle, TimelineIcon.dot, TimelineIcon.arrow],
    timelineColor: [TimelineColor.black, TimelineColor.neutral, null],
    prevTimelineColor: [TimelineColor.black, TimelineColor.neutral, undefined],
  },
});
