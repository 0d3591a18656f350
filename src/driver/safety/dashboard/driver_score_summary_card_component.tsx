/*
 * Draws a summary card with a label and a details link on the left, and the latest score with its
 * trend mark on the right. The summary tab uses it for both scores, so it depends on nothing but
 * the common ScoreData shape. Pressing the link runs the caller's callback; the card itself does
 * not navigate.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalCardComponent } from '#design_system/layout/global_card_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { ScoreLink, ScoreTrendMark } from '#driver/safety/dashboard/score_parts.tsx';
import type { ScoreData } from '#driver/safety/safety_score_types.ts';
import { mockScoreData } from '#driver/safety/score_samples.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props {
  /** A translation key. */
  readonly label: string;
  /**
   * Must be loaded: data.latest is read at once, so the summary tab holds this card back while
   * either score is loading.
   */
  readonly scoreData: ScoreData;
  readonly onLinkPress: () => void;
}

/**
 * Translation takes two routes: label goes to the text component as an id, while the link's text
 * is translated here, because ScoreLink is given finished text.
 */
function DriverScoreSummaryCard({ label, scoreData, onLinkPress, translate }: Props & TranslateProps) {
  return (
    <GlobalCardComponent>
      <GlobalViewComponent style={styles.sides}>
        <GlobalViewComponent style={styles.left}>
          <GlobalTextComponent
            fontSize="large"
            fontWeight="bold"
            id={label}
            testID="driverScoreDashboard-summaryCard-labelText"
          />
          <ScoreLink
            label={translate('driverScoreDashboard-summaryCard-viewDetails')}
            onPress={onLinkPress}
            testID="driverScoreDashboard-summaryCard-link"
          />
        </GlobalViewComponent>
        <GlobalViewComponent style={styles.right}>
          <GlobalTextComponent
            fontSize="xxxxl"
            fontWeight="bold"
            testID="driverScoreDashboard-summaryCard-scoreText"
            textAlign="right"
          >
            {String(scoreData.data.latest)}
          </GlobalTextComponent>
          <ScoreTrendMark scoreData={scoreData} testID="driverScoreDashboard-summaryCard-changeText" />
        </GlobalViewComponent>
      </GlobalViewComponent>
    </GlobalCardComponent>
  );
}

/**
 * The left side takes the width the score leaves free; space-between puts the label at its top and
 * the link at its bottom.
 */
const styles = StyleSheet.create({
  sides: { flexDirection: 'row' },
  left: { flex: 1, justifyContent: 'space-between' },
  right: { alignItems: 'flex-end' },
});

export const DriverScoreSummaryCardComponent = makeDumbComponent<Props>({
  name: 'DriverScoreSummaryCard',
  component: withTranslate(DriverScoreSummaryCard),
  mocks: { label: ['reusable-noun-safety'], scoreData: mockScoreData, onLinkPress: [() => {}] },
});
