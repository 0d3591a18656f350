/*
 * Draws a card with a large score, its period and a mark for its trend, plus a link where the
 * caller wants one. The safety tab uses it with a link, and the fuel efficiency tab with a press
 * on the whole card. The card holds no state: a press only calls back, and a new score or period
 * arrives through props.
 */
import { StyleSheet } from 'react-native';
import { formatDateTime } from '#core/time/date_time.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalCardComponent } from '#design_system/layout/global_card_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { ScoreLink, ScoreTrendMark } from '#driver/safety/dashboard/score_parts.tsx';
import type { ScoreData } from '#driver/safety/safety_score_types.ts';
import { mockScoreData, mockScorePeriod } from '#driver/safety/score_samples.ts';

interface Props extends TimeRange {
  /** A translation key. */
  readonly label: string;
  /**
   * Must already hold a score, since the card reads data.latest without a check; both tabs show an
   * empty ScoreTab while loading.
   */
  readonly scoreData: ScoreData;
  /**
   * Finished text, unlike label, which is passed on as an id.
   */
  readonly linkLabel?: string | undefined;
  /**
   * Needed together with linkLabel: if either is missing, or the label is an empty string, no link
   * is drawn.
   */
  readonly onLinkPress?: (() => void) | undefined;
  /**
   * Left undefined by the safety tab, whose card still sits inside the touchable but gives it no
   * press handler.
   */
  readonly onCardPress?: (() => void) | undefined;
}

function DriverScoreDetailCard({
  label,
  scoreData,
  startMs,
  endMs,
  linkLabel,
  onLinkPress,
  onCardPress,
  theme,
}: Props & ThemedProps) {
  // Shared by the outer text and both nested dates so that the dash and the dates look alike; as
  // const keeps 'small' a literal type instead of widening it to string.
  const dateType = { fontColor: themedColors[theme].gray800, fontSize: 'small' } as const;
  return (
    <GlobalTouchableComponent onPress={onCardPress} testID="driverScoreDashboard-detailCard">
      <GlobalCardComponent>
        <GlobalTextComponent
          fontSize="large"
          fontWeight="bold"
          id={label}
          testID="driverScoreDashboard-detailCard-labelText"
        />
        <GlobalTextComponent {...dateType}>
          <GlobalTextComponent {...dateType} testID="driverScoreDashboard-detailCard-dateFromText">
            {formatDateTime(startMs, 'll')}
          </GlobalTextComponent>
          {' - '}
          <GlobalTextComponent {...dateType} testID="driverScoreDashboard-detailCard-dateToText">
            {formatDateTime(endMs, 'll')}
          </GlobalTextComponent>
        </GlobalTextComponent>
        <GlobalViewComponent style={styles.score}>
          <GlobalTextComponent fontSize="xxxxl" fontWeight="bold" testID="driverScoreDashboard-detailCard-scoreText">
            {String(scoreData.data.latest)}
          </GlobalTextComponent>
          <ScoreTrendMark scoreData={scoreData} testID="driverScoreDashboard-detailCard-changeText" />
        </GlobalViewComponent>
        {linkLabel && onLinkPress ? (
          <ScoreLink label={linkLabel} onPress={onLinkPress} testID="driver-score-detail-link" />
        ) : null}
      </GlobalCardComponent>
    </GlobalTouchableComponent>
  );
}

const styles = StyleSheet.create({ score: { flexDirection: 'row', alignItems: 'center' } });

/**
 * The undefined linkLabel covers the card without its link, even though onLinkPress is given.
 */
export const DriverScoreDetailCardComponent = makeDumbComponent<Props>({
  name: 'DriverScoreDetailCard',
  component: withTheme(DriverScoreDetailCard),
  mocks: {
    label: ['driverScoreDashboard-safety-safetyScore'],
    scoreData: mockScoreData,
    startMs: [mockScorePeriod.startMs],
    endMs: [mockScorePeriod.endMs],
    linkLabel: ['View all risk factors', undefined],
    onLinkPress: [() => {}],
  },
});
