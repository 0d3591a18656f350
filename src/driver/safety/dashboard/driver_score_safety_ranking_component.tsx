/*
 * Compares the driver with the fleet in two blocks: one with the driver's rank, the fleet average
 * and two percentile scores, the other a list of ranked drivers. Everything comes from one summary
 * object, several parts of which may be absent. A missing rank, average or percentile becomes
 * NO_FIGURE in its own place, and a missing list leaves the second block with just its title.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { DriverAvatarComponent } from '#driver/safety/dashboard/driver_avatar_component.tsx';
import { ScoreBlock, ScoreRow, Statistic, Statistics, statisticType } from '#driver/safety/dashboard/score_parts.tsx';
import { NO_FIGURE } from '#driver/safety/safety_score_constants.ts';
import type { SafetySummary } from '#driver/safety/safety_score_types.ts';
import { mockSafetySummary } from '#driver/safety/score_samples.ts';

interface Props {
  readonly data: SafetySummary;
}

function DriverScoreSafetyRanking({ data, theme }: Props & ThemedProps) {
  const { currentDriverSafetyReport, peerGroupSize, orgScoreDetail, rankedSafetyReports } = data;
  // Looks up the score at a percentile and rounds it to a whole number, so a value of 87.6 at 95
  // gives '88'. If a percentile is listed twice, the last entry wins. The optional chain stops at
  // a missing detail, list or entry, so toFixed is not reached and NO_FIGURE is returned instead.
  const scoreAt = (wanted: number) =>
    orgScoreDetail?.percentiles?.findLast(({ percentile }) => percentile === wanted)?.value.toFixed(0) ?? NO_FIGURE;
  // The trailing space parts the rank from the group size, which follows in its own color: rank 3
  // of 40 reads '# 3 / 40'.
  const ownRank = `# ${currentDriverSafetyReport?.rank ?? NO_FIGURE} `;
  // The top five percent begin at the 95th percentile and the top twenty-five at the 75th, hence
  // scoreAt(95) and scoreAt(75). Rows keep the order of the array and print the rank they carry,
  // so sorting is up to the supplier of the data; driverId must be unique as the React key.
  return (
    <>
      <ScoreBlock titleKey="driverScoreDashboard-safety-comparedToMyFleet">
        <Statistics>
          <Statistic labelKey="driverScoreDashboard-safety-myRank">
            {ownRank}
            <GlobalTextComponent
              {...statisticType}
              fontColor={themedColors[theme].gray800}
            >{`/ ${peerGroupSize}`}</GlobalTextComponent>
          </Statistic>
          <Statistic labelKey="driverScoreDashboard-safety-myFleetsAverage">
            {String(orgScoreDetail?.score?.totalScore ?? NO_FIGURE)}
          </Statistic>
          <Statistic labelKey="driverScoreDashboard-safety-topFivePercent">{scoreAt(95)}</Statistic>
          <Statistic labelKey="driverScoreDashboard-safety-topTwentyFivePercent">{scoreAt(75)}</Statistic>
        </Statistics>
      </ScoreBlock>
      <ScoreBlock titleKey="driverScoreDashboard-safety-topDriversInMyFleet">
        {rankedSafetyReports?.map(({ driverId, driverName, rank, safetyPercent }) => (
          <ScoreRow key={driverId}>
            <GlobalViewComponent style={styles.rank}>
              <GlobalTextComponent fontSize="regular">{rank}</GlobalTextComponent>
            </GlobalViewComponent>
            <DriverAvatarComponent driverName={driverName} />
            <GlobalViewComponent style={flexOne}>
              <GlobalTextComponent
                fontSize="regular"
                numberOfLines={1}
                testID="driverScoreDashboard-safetyRanking-driverName"
              >
                {driverName}
              </GlobalTextComponent>
            </GlobalViewComponent>
            <GlobalTextComponent fontSize="regular" fontWeight="medium">
              {String(safetyPercent)}
            </GlobalTextComponent>
          </ScoreRow>
        ))}
      </ScoreBlock>
    </>
  );
}

/**
 * A minimum width lines up the avatars behind short ranks, while a longer rank can still widen its
 * cell.
 */
const styles = StyleSheet.create({ rank: { minWidth: distances.large } });

export const DriverScoreSafetyRankingComponent = makeDumbComponent<Props>({
  name: 'DriverScoreSafetyRanking',
  component: withTheme(DriverScoreSafetyRanking),
  mocks: { data: [mockSafetySummary, { ...mockSafetySummary, orgScoreDetail: null, rankedSafetyReports: [] }] },
});
