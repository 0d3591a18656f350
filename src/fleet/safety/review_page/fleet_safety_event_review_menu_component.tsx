/*
 * Renders the controls under an event's videos: its coaching state, details, comments and further
 * actions. The page passes in the event and the way to open a modal, while the store decides which
 * controls are visible or enabled. Presses share one route derived from the event: three of them
 * add a modal to it, and the comments item navigates with it as it is. Without that route a press
 * does nothing.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import {
  selectFleetSafetyEventReviewActivtiesCommentCount,
  selectFleetSafetyEventReviewHasReadCommentPermission,
} from '#fleet/safety/comments/activities_selectors.ts';
import { mockReviewedEvent } from '#fleet/safety/review_page/review_page_mocks.tsx';
import { safetyEventReviewMenuStyles, VideoMenuBar, VideoMenuItem } from '#fleet/safety/review_page/video_menu_bar.tsx';
import { selectFleetSafetyEventCoachingStateDisabled } from '#fleet/safety/review_state/active_event_selectors.ts';
import type { ActiveSafetyEvent } from '#fleet/safety/review_state/active_event_state.ts';
import { COACHING_STATES } from '#fleet/safety/review_state/coaching_state_constants.ts';
import { selectFleetHasCoachingReadPermissions } from '#frame/feature_flags/fleet_permissions_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { EventReviewModals } from '#navigation/fleet_paths_constants.ts';
import { navigateToSafetyEventReviewCommentPage } from '#navigation/navigate_to_fleet_actions.ts';
import type { SafetyEventId } from '#safety_events/safety_event_types.ts';

interface Props extends ThemedProps, Pick<TranslateProps, 'translate'> {
  /**
   * Null covers the whole bar, and also leaves the handlers without a route.
   */
  readonly event: ActiveSafetyEvent | null;
  readonly pendingEvent: boolean;
  readonly coachingStateVisible: boolean;
  readonly coachingStateDisabled: boolean;
  readonly hasReadCommentPermission: boolean;
  /**
   * A count of 0 is still drawn, as "0", because the item leaves the number out only for
   * undefined.
   */
  readonly commentsCount: number;
  /**
   * Has no selector or action here, so the parent must pass it. It takes the event's identity
   * together with the modal, since both belong to one route.
   */
  readonly openModal: (route: SafetyEventId & { readonly modal: EventReviewModals }) => void;
  readonly goToSafetyEventReviewComments: (route: SafetyEventId) => void;
}

function FleetSafetyEventReviewMenu(props: Props) {
  const { event, pendingEvent, theme, translate } = props;
  const styles = safetyEventReviewMenuStyles[theme];
  // Undefined when there is no event, or when its device is missing or has a falsy id. With the
  // mock event, deviceId is 17 and eventMs is the event's own harshEventMs.
  const route = event?.device?.id ? { deviceId: event.device.id, eventMs: event.harshEventMs } : undefined;
  // Returns a handler instead of acting at once, so its result can be given to onPress directly.
  // For device 17, open(EventReviewModals.ShareOptions) yields a function that calls openModal
  // with deviceId 17, the event's time and that modal.
  const open = (modal: EventReviewModals) => () => route && props.openModal({ ...route, modal });
  // Finds the entry whose translation key names the state. With no event, or with a state that is
  // not in the list, this is undefined and the text gets no id.
  const state = COACHING_STATES.find(({ value }) => value === event?.coachingState);
  // Either reason blocks the press and fades the button, but the state stays readable. A pending
  // event also disables comments and actions; the details item is the one that stays enabled.
  const isStateFixed = props.coachingStateDisabled || pendingEvent;
  // The items are rendered even without an event, and the bar lays its cover over them. That is
  // why everything above must cope with a null event. The coaching button and the comments item
  // are left out altogether when their permission is missing, rather than shown as disabled.
  return (
    <VideoMenuBar isCovered={!event}>
      {props.coachingStateVisible && (
        <GlobalTouchableComponent
          disabled={isStateFixed}
          onPress={open(EventReviewModals.EventStateOptions)}
          style={styles.shrinking}
          testID="fleet-safety-event-review-coaching-button"
        >
          <GlobalViewComponent style={[styles.coachingState, isStateFixed && styles.disabled]}>
            <GlobalViewComponent style={styles.shrinking}>
              <GlobalTextComponent
                fontSize="small"
                fontWeight="bold"
                id={state?.mobileTranslationKey}
                numberOfLines={1}
              />
            </GlobalViewComponent>
            <GlobalIconComponent
              color={themedColors[theme].neutral900}
              name="keyboard-arrow-down"
              set="MaterialIcon"
              size={iconSizes.medium}
            />
          </GlobalViewComponent>
        </GlobalTouchableComponent>
      )}
      <VideoMenuItem
        icon="list"
        label={translate('reusable-noun-details')}
        onPress={open(EventReviewModals.DriverDetails)}
        testID="fleet-safety-event-review-details-button"
      />
      {props.hasReadCommentPermission && (
        <VideoMenuItem
          count={props.commentsCount}
          icon="mode-comment"
          isDisabled={pendingEvent}
          label={translate('reusable-noun-comments')}
          onPress={() => route && props.goToSafetyEventReviewComments(route)}
          testID="fleet-safety-event-review-comments-button"
        />
      )}
      <VideoMenuItem
        icon="more-horiz"
        isDisabled={pendingEvent}
        label={translate('reusable-noun-actions')}
        onPress={open(EventReviewModals.ShareOptions)}
        testID="fleet-safety-event-review-actions-button"
      />
    </VideoMenuBar>
  );
}

/**
 * The event, pendingEvent and openModal have no selector, so whoever renders the menu must pass
 * them. The theme and translate come from the two wrappers around the component.
 */
export const FleetSafetyEventReviewMenuComponent = makeConnectedComponent({
  name: 'FleetSafetyEventReviewMenu',
  component: withTranslate(withTheme(FleetSafetyEventReviewMenu)),
  selectors: {
    coachingStateVisible: selectFleetHasCoachingReadPermissions,
    coachingStateDisabled: selectFleetSafetyEventCoachingStateDisabled,
    hasReadCommentPermission: selectFleetSafetyEventReviewHasReadCommentPermission,
    commentsCount: selectFleetSafetyEventReviewActivtiesCommentCount,
  },
  mapDispatchToProps: { goToSafetyEventReviewComments: navigateToSafetyEventReviewCommentPage },
  mocks: {
    event: [mockReviewedEvent, null],
    pendingEvent: [false, true],
    coachingStateVisible: [true, false],
    coachingStateDisabled: [false, true],
    hasReadCommentPermission: [true, false],
    commentsCount: [2, 0],
    openModal: [() => {}],
  },
});
