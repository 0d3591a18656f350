/*
 * Shows the card of whichever filter is open, above a dimmed mask that covers the space it is laid
 * out in. The open type comes from the store and picks a component from a table; with no type, or
 * a type without an entry, nothing is drawn. A press on the mask and the back button both dispatch
 * the same close action, which empties the selector's value and so unmounts the card together with
 * its unsaved edits. The card slides up from below the screen when it is mounted.
 */
import type { ComponentType, ReactNode } from 'react';
import { useContext, useEffect, useState } from 'react';
import type { ViewStyle } from 'react-native';
import { Animated, StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { Screen } from '#design_system/tokens/screen_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { backButton } from '#device/input/back_button.ts';
import { clippedStyle } from '#device/screen/clipped_style.ts';
import { IsSampleContext } from '#device/screen/sample_context.ts';
import { closeActivityFilterCard } from '#workforce_video/activity/activity_actions.ts';
import { ActivityFilterType } from '#workforce_video/activity/activity_constants.ts';
import { selectWorkforceVideoActivityOpenFilterType } from '#workforce_video/activity/activity_selectors.ts';
import { WorkforceVideoActivityFilterCardCamerasComponent } from '#workforce_video/activity/cards/cameras_card_component.tsx';
import { workforceVideoFilterCardStyles } from '#workforce_video/activity/cards/filter_card_styles_constants.ts';
import { WorkforceVideoActivityFilterCardMotionEventComponent } from '#workforce_video/activity/cards/motion_card_component.tsx';
import { WorkforceVideoActivityFilterCardPersonEventComponent } from '#workforce_video/activity/cards/person_card_component.tsx';
import { WorkforceVideoActivityFilterCardTimeRangeComponent } from '#workforce_video/activity/cards/time_range_card_component.tsx';

const SLIDE_MS = 300;

/** Each card edits a copy of its filter, made when the card is mounted. Only "Show events" changes the search. */
const cards: Partial<Record<ActivityFilterType, ComponentType>> = {
  [ActivityFilterType.Person]: WorkforceVideoActivityFilterCardPersonEventComponent,
  [ActivityFilterType.Motion]: WorkforceVideoActivityFilterCardMotionEventComponent,
  [ActivityFilterType.Cameras]: WorkforceVideoActivityFilterCardCamerasComponent,
  [ActivityFilterType.Time]: WorkforceVideoActivityFilterCardTimeRangeComponent,
};

interface Props extends ThemedProps {
  readonly openType: ActivityFilterType | undefined;
  readonly close: () => void;
}

function WorkforceVideoActivityFilterCard({ openType, close, theme }: Props) {
  // Undefined both when no filter is open and when the open type has no card in the table, which
  // is why the table is Partial.
  const Card = openType && cards[openType];
  const isSample = useContext(IsSampleContext);
  // Reduced to a boolean so that a change from one card to another does not register the handler
  // again. A card drawn as a sample leaves the back button alone.
  const takesBackPress = Boolean(Card) && !isSample;
  useEffect(() => {
    if (!takesBackPress) return undefined;
    // The function that onPress returns removes the handler, and as the effect's cleanup it runs
    // when the card closes or the component unmounts.
    return backButton.current.onPress(() => {
      close();
      // Reports the press as handled, so it closes the card and goes no further.
      return true;
    });
  }, [takesBackPress, close]);
  // Has to stay below the hooks, because React needs the same hooks in the same order on every
  // render, with or without a card.
  if (!Card) return null;
  const styles = workforceVideoFilterCardStyles[theme];
  return (
    <GlobalViewComponent style={[StyleSheet.absoluteFill, clippedStyle]}>
      <GlobalTouchableComponent
        onPress={close}
        style={styles.mask}
        testID="workforce-video-activity-filter-card"
        withoutFeedback
      />
      <SlideUp style={styles.card}>
        <Card />
      </SlideUp>
    </GlobalViewComponent>
  );
}

/**
 * Animates only on mount. If the open type changed straight from one card to another, this wrapper
 * would stay mounted and the new card would appear without a slide.
 */
function SlideUp({ style, children }: { readonly style: ViewStyle; readonly children: ReactNode }) {
  // Made once by the lazy initializer and kept across renders. On a screen 800 high the card
  // starts at bottom -800, wholly out of sight, and ends at 0.
  const [bottom] = useState(() => new Animated.Value(-Screen.height));
  useEffect(() => {
    // The native driver cannot animate layout properties such as bottom, so this runs in
    // JavaScript.
    const slide = Animated.timing(bottom, { duration: SLIDE_MS, toValue: 0, useNativeDriver: false });
    slide.start();
    // Stops a slide that is still running when the card is closed within its 300 ms.
    return () => slide.stop();
  }, [bottom]);
  return <Animated.View style={[style, { bottom }]}>{children}</Animated.View>;
}

export const WorkforceVideoActivityFilterCardComponent = makeConnectedComponent({
  name: 'WorkforceVideoActivityFilterCard',
  component: withTheme(WorkforceVideoActivityFilterCard),
  selectors: { openType: selectWorkforceVideoActivityOpenFilterType },
  mapDispatchToProps: { close: closeActivityFilterCard },
  mocks: { openType: [ActivityFilterType.Motion, ActivityFilterType.Time] },
});
