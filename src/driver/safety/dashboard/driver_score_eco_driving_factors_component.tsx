/*
 * Lists the factors behind the fuel efficiency score, one row each with a translated name followed
 * by its score, in the order they arrive.
 */
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { ScoreBlock, ScoreRow } from '#driver/safety/dashboard/score_parts.tsx';
import type { EcoDrivingFactor } from '#driver/safety/safety_score_types.ts';
import { mockEcoDrivingSummary } from '#driver/safety/score_samples.ts';

interface Props {
  /**
   * Each translationKey must occur once, because it is both the row's React key and the id of its
   * label. An empty array leaves the block with its title and no rows.
   */
  readonly factors: readonly EcoDrivingFactor[];
}

/**
 * Scores are printed as they are through String: 0 shows as 0, and a fraction would keep its
 * decimals.
 */
function DriverScoreEcoDrivingFactors({ factors }: Props) {
  return (
    <ScoreBlock titleKey="driverScoreDashboard-ecoDriving-factors">
      {factors.map(({ translationKey, score }) => (
        <ScoreRow key={translationKey}>
          <GlobalViewComponent style={flexOne}>
            <GlobalTextComponent
              fontSize="large"
              id={translationKey}
              testID="driverScoreDashboard-ecoDriving-factorLabel"
            />
          </GlobalViewComponent>
          <GlobalTextComponent fontSize="large" testID="driverScoreDashboard-ecoDriving-factorScore">
            {String(score)}
          </GlobalTextComponent>
        </ScoreRow>
      ))}
    </ScoreBlock>
  );
}

export const DriverScoreEcoDrivingFactorsComponent = makeDumbComponent<Props>({
  name: 'DriverScoreEcoDrivingFactors',
  component: DriverScoreEcoDrivingFactors,
  mocks: { factors: [mockEcoDrivingSummary.factors] },
});
