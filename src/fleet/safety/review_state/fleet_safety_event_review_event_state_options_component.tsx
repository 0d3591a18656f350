import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import { selectFleetCurrentSafetyEventReview } from '#fleet/navigation/fleet_safety_route_selectors.ts';
import type { CoachingStateChange } from '#fleet/safety/review_state/active_event_actions.ts';
import { fleetSafetyUpdateEventStatus } from '#fleet/safety/review_state/active_event_actions.ts';
import { selectFleetSafetyEventReviewActiveEventStatus } from '#fleet/safety/review_state/active_event_selectors.ts';
import { COACHING_STATES } from '#fleet/safety/review_state/coaching_state_constants.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';
import type { SafetyEventId } from '#safety_events/safety_event_types.ts';

interface Props extends TranslateProps {
  readonly eventStatus: string | undefined;
  readonly eventDetails: SafetyEventId | null;
  readonly updateEventStatus: (change: CoachingStateChange) => void;
  readonly goBack: () => void;
}

const options = COACHING_STATES.filter(({ userCanTransitionEventTo }) => userCanTransitionEventTo);

function FleetSafetyEventReviewEventStateOptions({
  eventStatus,
  eventDetails,
  updateEventStatus,
  goBack,
  translate,
}: Props) {
  const choose = (coachingState: string) => {
    if (!eventDetails || !eventStatus) return;
    goBack();
    updateEventStatus({ previousCoachingState: eventStatus, coachingState, ...eventDetails });
  };
  return (
    <GlobalViewComponent>
      {options.map(({ value, mobileTranslationKey }) => (
        <GlobalSelectableRowComponent
          key={value}
          header={translate(mobileTranslationKey)}
          onPress={() => choose(value)}
          selectState={value === eventStatus ? 'selected' : 'unselected'}
          style="radio"
          testID={`fleet-safety-event-coaching-state-${value}`}
        />
      ))}
    </GlobalViewComponent>
  );
}

export const FleetSafetyEventReviewEventStateOptionsComponent = makeConnectedComponent({
  name: 'FleetSafetyEventReviewEventStateOptions',
  component: withTranslate(FleetSafetyEventReviewEventStateOptions),
  selectors: {
    eventStatus: selectFleetSafetyEventReviewActiveEventStatus,
    eventDetails: selectFleetCurrentSafetyEventReview,
  },
  mapDispatchToProps: { updateEventStatus: fleetSafetyUpdateEventStatus, goBack: popNavigationCallback },
  mocks: {
    eventStatus: ['NEEDS_REVIEW', 'COACHED', undefined],
    eventDetails: [{ deviceId: 1, eventMs: 1_717_419_600_000 }],
  },
});
