/*
 * Shows a card with the number of shared events in its title and a link to look through them; the
 * press goes to the caller.
 */
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalCardComponent } from '#design_system/layout/global_card_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { ScoreLink } from '#driver/safety/dashboard/score_parts.tsx';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props {
  /**
   * Undefined leaves the number out and shows the title alone, while 0 is printed, so the caller
   * must turn null into undefined.
   */
  readonly sharedEventsCount?: number | undefined;
  readonly onLinkPress: () => void;
}

function DriverScoreSharedEvents({ sharedEventsCount, onLinkPress, translate }: Props & TranslateProps) {
  // The space belongs to the number's template string, so it goes away together with the number.
  return (
    <GlobalCardComponent>
      <GlobalTextComponent fontSize="large" fontWeight="bold">
        {sharedEventsCount !== undefined && `${sharedEventsCount} `}
        {translate('driverScoreDashboard-safety-sharedEvents')}
      </GlobalTextComponent>
      <ScoreLink
        label={translate('driverScoreDashboard-safety-reviewMyEvents')}
        onPress={onLinkPress}
        testID="driver-score-safety-shared-events-link"
      />
    </GlobalCardComponent>
  );
}

export const DriverScoreSharedEventsComponent = makeDumbComponent<Props>({
  name: 'DriverScoreSharedEvents',
  component: withTranslate(DriverScoreSharedEvents),
  mocks: { sharedEventsCount: [2, 0, undefined], onLinkPress: [() => {}] },
});
