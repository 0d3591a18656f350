import { useEffect, useRef, useState } from 'react';
import { Easing, StyleSheet, View } from 'react-native';
import { AlertCard } from '#alerts/blocking_alerts/alert_card.tsx';
import type { RatingAlertContent } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import { globalSetAppRating, globalSetRatingAlertStatus } from '#alerts/feedback/feedback_actions.ts';
import {
  selectGlobalCurrentAppFeedbackRoute,
  selectGlobalCurrentAppRating,
  selectGlobalRatingAlertStatus,
  selectGlobalStoreRatingUrl,
} from '#alerts/feedback/feedback_selectors.ts';
import { RatingAlertStatus } from '#alerts/feedback/feedback_state.ts';
import { fleetRatingContent } from '#alerts/feedback/fleet_rating_content.ts';
import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { Screen } from '#design_system/tokens/screen_constants.ts';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import type { RunningMotion } from '#device/screen/view_motion.ts';
import { viewMotion } from '#device/screen/view_motion.ts';
import { deviceLinks } from '#device/system/links.ts';
import type { TranslatableText } from '#localization/translate.ts';
import type { TranslateProps } from '#localization/with_translate.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { globalNavigate } from '#navigation/navigation_actions.ts';

interface Props extends ThemedProps, TranslateProps {
  readonly dismiss: (blockingAlertId: string) => void;
  readonly blockingAlertId: string;
  readonly content: RatingAlertContent;
  readonly storeUrl: string | undefined;
  readonly feedbackRoute: string | undefined;
  readonly rating: number | undefined;
  readonly status: RatingAlertStatus;
  readonly navigate: (path: string) => void;
  readonly setRating: (stars: number) => void;
  readonly setStatus: (status: RatingAlertStatus) => void;
}

const stars = [1, 2, 3, 4, 5];
const SLIDE = { durationMs: 250, easing: Easing.ease };
const beneath = { y: Screen.width / 4, opacity: 0 };
const inPlace = { y: 0, opacity: 1 };

/** Asks for stars, and then for what the stars make useful: a review, or a word about what is missing. */
function GlobalRatingAlert(props: Props) {
  const { status, setRating, setStatus } = props;
  const card = useRef<View>(null);
  const running = useRef<RunningMotion | undefined>(undefined);
  useEffect(() => () => running.current?.stop(), []);

  // Another alert came in front of this one in the middle of a slide, which nothing would bring to its end now.
  const [wasCutShort] = useState(status !== 'promptRating' && status !== 'promptFeedback');
  useEffect(() => {
    if (wasCutShort) setStatus(RatingAlertStatus.promptFeedback);
  }, [wasCutShort, setStatus]);

  const slide = (to: typeof beneath, onEnd: () => void) => {
    if (card.current) running.current = viewMotion.current.move([{ view: card.current, to }], SLIDE, onEnd);
  };
  const pressStar = (star: number) => {
    setStatus(RatingAlertStatus.transitioningOut);
    setRating(star);
    slide(beneath, () => {
      setStatus(RatingAlertStatus.transitioningIn);
      slide(inPlace, () => setStatus(RatingAlertStatus.promptFeedback));
    });
  };

  const isRating = status === RatingAlertStatus.promptRating || status === RatingAlertStatus.transitioningOut;
  return (
    <View ref={card} style={styles.frame}>
      <AlertCard maxWidth={330}>
        <GlobalViewComponent style={styles.body}>
          {isRating ? <RatingStep {...props} pressStar={pressStar} /> : <FeedbackStep {...props} />}
        </GlobalViewComponent>
      </AlertCard>
    </View>
  );
}

function RatingStep(props: Props & { readonly pressStar: (star: number) => void }) {
  const { content, rating, status, pressStar } = props;
  const colors = themedColors[props.theme];
  return (
    <>
      <Texts {...props} title={content.ratingTitle} subtitle={content.ratingSubtitle} />
      <GlobalViewComponent style={styles.stars}>
        {stars.map((star) => (
          <GlobalTouchableComponent
            key={star}
            onPress={status === RatingAlertStatus.promptRating ? () => pressStar(star) : undefined}
            spokenName={`${star}/${stars.length}`}
            testID={`globalRatingAlert_star_${star}`}
          >
            <GlobalIconComponent
              set="MaterialIcon"
              name="star"
              size={iconSizes.xl}
              color={rating && star <= rating ? colors.blue : colors.gray200}
            />
          </GlobalTouchableComponent>
        ))}
      </GlobalViewComponent>
    </>
  );
}

function FeedbackStep(props: Props) {
  const { dismiss, blockingAlertId, content, rating, storeUrl, feedbackRoute, navigate } = props;
  if (!rating) return null;
  const followUp = () => {
    dismiss(blockingAlertId);
    // Without a store on the phone there is nothing else to offer.
    if (rating === 5) storeUrl && deviceLinks.current.open(storeUrl).catch(() => {});
    else if (feedbackRoute) navigate(feedbackRoute);
  };
  return (
    <>
      <Texts
        {...props}
        title={content.feedbackTitleForStarValue(rating)}
        subtitle={content.feedbackSubtitleForStarValue(rating)}
      />
      <GlobalButtonComponent
        color="primary"
        label={content.feedbackPrimaryButtonTitleForStarValue(rating)}
        onPress={followUp}
        testID="globalRatingAlert_primary_button"
      />
      <GlobalButtonComponent
        label={content.feedbackDismissButtonTitle}
        onPress={() => dismiss(blockingAlertId)}
        testID="globalRatingAlert_dismiss_button"
      />
    </>
  );
}

interface TextsProps extends ThemedProps, TranslateProps {
  readonly title: TranslatableText;
  readonly subtitle: TranslatableText;
}

function Texts({ title, subtitle, theme, translateProp }: TextsProps) {
  return (
    <>
      <GlobalTextComponent fontSize="large" fontWeight="bold" textAlign="center">
        {translateProp(title)}
      </GlobalTextComponent>
      <GlobalTextComponent fontColor={themedColors[theme].gray800} fontSize="regular" textAlign="center">
        {translateProp(subtitle)}
      </GlobalTextComponent>
    </>
  );
}

const noop = () => {};

export const GlobalRatingAlertComponent = makeConnectedComponent({
  name: 'GlobalRatingAlert',
  component: withTranslate(withTheme(GlobalRatingAlert)),
  selectors: {
    storeUrl: selectGlobalStoreRatingUrl,
    feedbackRoute: selectGlobalCurrentAppFeedbackRoute,
    rating: selectGlobalCurrentAppRating,
    status: selectGlobalRatingAlertStatus,
  },
  mapDispatchToProps: {
    navigate: globalNavigate,
    setRating: globalSetAppRating,
    setStatus: globalSetRatingAlertStatus,
  },
  mocks: {
    blockingAlertId: ['blocking-alert-0'],
    content: [fleetRatingContent],
    status: [RatingAlertStatus.promptRating, RatingAlertStatus.promptFeedback],
    rating: [2, 5, undefined],
    storeUrl: [undefined],
    feedbackRoute: [undefined],
    dismiss: [noop],
    navigate: [noop],
    setRating: [noop],
    setStatus: [noop],
  },
});

const styles = StyleSheet.create({
  frame: { flexShrink: 1, alignItems: 'center', width: '100%' },
  body: { padding: distances.xl, gap: distances.small },
  stars: { flexDirection: 'row', justifyContent: 'center' },
});
