/*
 * Draws the driver's standing in his peer group: a gauge with his score, his safety events and
 * hours of speeding, then the rows of the leaderboard. What is drawn depends on how much has
 * arrived: a waiting view before there is a result, a notice when the result lacks a part, the
 * full page otherwise. The navigation bar and the modal navigator are there in each of these
 * cases. The figures come from the leaderboard selectors, which share one subscription result; the
 * info button changes just the route.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalGaugeComponent } from '#design_system/gauges/global_gauge_component.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalEmptyStateComponent } from '#design_system/pages/global_empty_state_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, heights } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { DriverLeaderboardModalNavigatorComponent } from '#driver/safety/leaderboard/driver_leaderboard_info_modal_component.tsx';
import {
  DriverLeaderboardRowComponent,
  mockLeaderboardRow,
} from '#driver/safety/leaderboard/driver_leaderboard_row_component.tsx';
import {
  selectDriverCurrentDriverHarshEventCount,
  selectDriverCurrentDriverLeaderboardInfo,
  selectDriverGamificationRank,
  selectDriverPeerGroupInfo,
  selectDriverPeerLeaderboard,
} from '#driver/safety/leaderboard/leaderboard_selectors.ts';
import type {
  LeaderboardRowData,
  OwnSafetyReport,
  PeerGroupInfo,
} from '#driver/safety/leaderboard/leaderboard_types.ts';
import { getSafetyScoreColor } from '#driver/safety/score_figures.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withDecimalSign } from '#localization/measure_texts.ts';
import { withTranslate } from '#localization/with_translate.tsx';
import { DriverLeaderboardModals, KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalNavigate, popNavigationCallback } from '#navigation/navigation_actions.ts';
import { makePath } from '#navigation/route_matching.ts';
import { GlobalWaitingComponent } from '#platform/waiting_pages/global_waiting_component.tsx';

/**
 * Null in peerGroupInfo means that there is no result yet; null in the report, the count or the
 * list can also mean that a result came without what they need. A null rank covers a driver who
 * hasn't driven as well as a missing report.
 */
interface Props extends ThemedProps, TranslateProps {
  readonly peerGroupInfo: PeerGroupInfo | null;
  readonly currentDriverLeaderboardInfo: OwnSafetyReport | null;
  readonly harshEventCount: number | null;
  readonly peerLeaderboard: readonly LeaderboardRowData[] | null;
  readonly currentDriverId: number | null | undefined;
  readonly currentDriverRank: string | null;
  readonly onGoBack: () => void;
  readonly onPressGamificationInfo: () => void;
}

const GAUGE_SIZE = 90;
const INFO_ICON_SIZE = 25;
/**
 * Round an icon of 25 this makes a touch area of 125 by 65 (50 + 25 + 50 and 20 + 25 + 20), as far
 * as the header row around it has room.
 */
const infoHitSlop = { left: 50, right: 50, top: 20, bottom: 20 };

/**
 * The sign that a result is there is peerGroupInfo, as its selector gives an object for each
 * result, even when the fields inside are undefined. So the page waits while it is null and shows
 * the empty state when it is there but another part isn't; the two never show together.
 */
function DriverLeaderboardPage(props: Props) {
  // The count is compared with null because 0 events is a proper answer and must not pass for a
  // missing one. For the report and the list being truthy is enough; an empty list passes as well
  // and gives a page without rows.
  const { currentDriverLeaderboardInfo: report, peerLeaderboard, harshEventCount, translate } = props;
  // Without its bar, a driver who opens it offline would have no way back.
  const isComplete = report && peerLeaderboard && harshEventCount !== null;
  // The tag's name may be missing; filter(Boolean) then drops it, and the heading is the
  // translated word alone, without a space before it.
  const groupName = props.peerGroupInfo?.name;
  // The gauge of a driver without a rank shows a dash, though its fill still follows
  // safetyPercent. Speeding time goes from milliseconds to hours with one decimal: 5,400,000 /
  // 3,600,000 gives 1.5, and withDecimalSign then fits it to the language. Rows are keyed by
  // driverId, so a driver may stand in the list just once; selectDriverPeerLeaderboard sees to
  // that when it adds the current driver. The index goes along as order, because a row's style
  // depends on its place and not on its rank.
  return (
    <GlobalPageComponent testID="DriverLeaderboardPage">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={props.onGoBack}
        title={isComplete ? getNavTitle(props) : translate('leaderboard-label-safetyStats')}
      />
      {!props.peerGroupInfo && <GlobalWaitingComponent />}
      {props.peerGroupInfo && !isComplete && (
        <GlobalEmptyStateComponent label={translate('reusable-phrase-noResults')} />
      )}
      {isComplete && (
        <ScrollView>
          <GlobalViewComponent style={styles.statistics}>
            <GlobalViewComponent style={styles.gauge}>
              <GlobalGaugeComponent
                color={getSafetyScoreColor(report.safetyPercent)}
                fillPercent={report.safetyPercent}
                progressLabel={props.currentDriverRank === null ? '–' : String(report.safetyPercent)}
                progressSublabel={translate('reusable-noun-score')}
                size={GAUGE_SIZE}
                testID="driver_leaderboard_page__leaderboard_gauge"
              />
            </GlobalViewComponent>
            <GlobalViewComponent style={styles.counts}>
              <Count
                count={String(harshEventCount)}
                labelKey="reusable-label-safetyEvents"
                testID="driver_leaderboard_page__harsh_event_count"
              />
              <GlobalHorizontalDividerComponent />
              <Count
                count={withDecimalSign((report.overSpeedLimitMs / MILLISECONDS_IN_HOUR).toFixed(1), props.language)}
                labelKey="leaderboard-label-timeSpeeding"
                testID="driver_leaderboard_page__total_speeding_hrs"
              />
            </GlobalViewComponent>
          </GlobalViewComponent>
          <GlobalViewComponent style={styles.header}>
            <GlobalViewComponent style={flexOne}>
              <GlobalTextComponent fontSize="large" fontWeight="medium">
                {[groupName, translate('reusable-noun-leaderboard')].filter(Boolean).join(' ')}
              </GlobalTextComponent>
            </GlobalViewComponent>
            <GlobalTouchableComponent
              hitSlop={infoHitSlop}
              onPress={props.onPressGamificationInfo}
              testID="leaderboardPage_info_button"
            >
              <GlobalIconComponent
                color={themedColors[props.theme].gray500}
                name="help-outline"
                set="MaterialIcon"
                size={INFO_ICON_SIZE}
              />
            </GlobalTouchableComponent>
          </GlobalViewComponent>
          {peerLeaderboard.map((row, order) => (
            <DriverLeaderboardRowComponent
              data={row}
              isCurrentDriver={row.driverId === props.currentDriverId}
              key={row.driverId}
              order={order}
              testID={`driver_leaderboard_page__leaderboard_row__${row.driverId}`}
            />
          ))}
        </ScrollView>
      )}
      <DriverLeaderboardModalNavigatorComponent />
    </GlobalPageComponent>
  );
}

function getNavTitle(props: Props): string {
  return `${props.translate('leaderboard-label-safetyStats')} - ${getRank(props)}`;
}

/** A plain number, which reads right in every language. */
function getRank({ currentDriverRank: currentRank, peerGroupInfo, translate }: Props): string {
  // The text needs both the rank and the size of the group, so either one missing makes him
  // unranked. For the size just undefined counts as missing; a 0 would be shown.
  if (currentRank === null || peerGroupInfo?.size === undefined) return translate('leaderboard-label-unranked');
  // The names passed here are the ones the translated text fills in, so currentDriverRank goes in
  // as currentRank. For rank '2' in a group of 25 it gets '2' and 25.
  return translate('gamification-info-rank', { currentRank, size: peerGroupInfo.size });
}

/**
 * The count comes in as finished text, so rounding and formatting are the caller's work. The
 * label's flex of 3 against the number's share keeps the labels of both rows in line, however long
 * the number is.
 */
function Count({ count, labelKey, testID }: Readonly<Record<'count' | 'labelKey' | 'testID', string>>) {
  return (
    <GlobalViewComponent style={styles.count}>
      <GlobalViewComponent style={flexOne}>
        <GlobalTextComponent fontSize="xl" fontWeight="light" testID={testID}>
          {count}
        </GlobalTextComponent>
      </GlobalViewComponent>
      <GlobalViewComponent style={styles.countLabel}>
        <GlobalTextComponent fontSize="small" fontWeight="medium" id={labelKey} />
      </GlobalViewComponent>
    </GlobalViewComponent>
  );
}

const styles = StyleSheet.create({
  statistics: { flexDirection: 'row', alignItems: 'center', gap: distances.regular, padding: distances.regular },
  gauge: { flex: 1, alignItems: 'center' },
  counts: { flex: 2 },
  count: { flexDirection: 'row', alignItems: 'center', minHeight: heights.medium },
  countLabel: { flex: 3 },
  header: { flexDirection: 'row', alignItems: 'center', padding: distances.regular, overflow: 'hidden' },
});

/**
 * The page needs currentDriverId just to mark the driver's own row; his figures come from the
 * report. The nulls among the mocks draw the page without a report and without a rank.
 */
export const DriverLeaderboardPageComponent = makeConnectedComponent({
  name: 'DriverLeaderboardPage',
  component: withTheme(withTranslate(DriverLeaderboardPage)),
  selectors: {
    peerGroupInfo: selectDriverPeerGroupInfo,
    currentDriverLeaderboardInfo: selectDriverCurrentDriverLeaderboardInfo,
    harshEventCount: selectDriverCurrentDriverHarshEventCount,
    peerLeaderboard: selectDriverPeerLeaderboard,
    currentDriverId: selectDriverCurrentDriverId,
    currentDriverRank: selectDriverGamificationRank,
  },
  mapDispatchToProps: {
    onGoBack: popNavigationCallback,
    onPressGamificationInfo: () =>
      globalNavigate(makePath(KorvaneDriverPaths.leaderboard, { modal: DriverLeaderboardModals.Info })),
  },
  mocks: {
    peerGroupInfo: [{ name: 'Joliet depot', size: 25, startOfWeek: 0 }],
    currentDriverLeaderboardInfo: [
      {
        rank: '2',
        safetyPercent: 90,
        drivingTimeMs: 90_000_000,
        displayedTotalHarshEvents: 1,
        overSpeedLimitMs: 5_400_000,
      },
      null,
    ],
    harshEventCount: [1],
    peerLeaderboard: [
      [
        { ...mockLeaderboardRow, rank: '1', safetyPercent: 96, driverId: 1, driverName: 'Dana Reyes' },
        mockLeaderboardRow,
      ],
    ],
    currentDriverId: [mockLeaderboardRow.driverId],
    currentDriverRank: ['2', null],
  },
});
