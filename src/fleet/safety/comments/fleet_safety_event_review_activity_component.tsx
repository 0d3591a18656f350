import { StyleSheet } from 'react-native';
import { datePattern, formatDateTime } from '#core/time/date_time.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalImageComponent } from '#design_system/images/global_image_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, borderWidths, distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import type { EventSafetyManager, SafetyEventActivity } from '#fleet/safety/comments/activities_types.ts';
import type { FeedViewer } from '#fleet/safety/comments/activity_texts.ts';
import { describeActivity, findAuthorPicture } from '#fleet/safety/comments/activity_texts.ts';
import { mockComment, mockEventSafetyManagers, mockStateChange } from '#fleet/safety/comments/comment_mocks.ts';
import { convertIdsToDisplayNames, renderDisplayNameCommentText } from '#fleet/safety/comments/mentions.ts';

interface Props {
  readonly activity: SafetyEventActivity;
  readonly isComment: boolean;
  readonly safetyManagers: readonly EventSafetyManager[];
  readonly currentUser: FeedViewer | null | undefined;
}

const NO_BREAK_SPACE = '\u00a0';

function FleetSafetyEventReviewActivity({
  activity,
  isComment,
  safetyManagers,
  currentUser,
  theme,
}: Props & ThemedProps) {
  const styles = safetyEventReviewActivitiesStyles[theme];
  const { prefix, body } = describeActivity(activity);
  const picture = findAuthorPicture(activity, currentUser);
  const plain = isComment ? ({ fontWeight: 'normal' } as const) : ({ fontWeight: 'light', italic: true } as const);
  // A comment that still waits has ids for its mentions.
  const shownBody = convertIdsToDisplayNames(body.trim(), safetyManagers);
  return (
    <GlobalViewComponent style={[styles.card, isComment && styles.comment]} testID="fleet-safety-event-activity">
      <GlobalViewComponent style={styles.title}>
        {picture && (
          <GlobalImageComponent height={iconSizes.large} resizeMode="contain" uri={picture} width={iconSizes.large} />
        )}
        <GlobalViewComponent style={flexOne}>
          <GlobalTextComponent ellipsizeMode="middle" fontSize="small" fontWeight="medium" numberOfLines={1}>
            {activity.authorName}
          </GlobalTextComponent>
        </GlobalViewComponent>
        <GlobalTextComponent fontColor={themedColors[theme].gray800} fontSize="xs">
          {formatDateTime(activity.createdAtMs, datePattern('moment'))}
        </GlobalTextComponent>
      </GlobalViewComponent>
      <GlobalTextComponent fontSize="small" testID="fleet-safety-event-activity-body" {...plain}>
        {prefix && prefix + NO_BREAK_SPACE}
        {renderDisplayNameCommentText(shownBody, safetyManagers, (text, isMention, index) => (
          <GlobalTextComponent
            key={index}
            fontSize="small"
            {...(isComment && isMention ? { fontWeight: 'bold' } : plain)}
          >
            {text}
          </GlobalTextComponent>
        ))}
      </GlobalTextComponent>
    </GlobalViewComponent>
  );
}

const safetyEventReviewActivitiesStyles = createThemedObject((colors) =>
  StyleSheet.create({
    card: {
      gap: distances.xs,
      padding: distances.small,
      borderRadius: borderRadii.large,
      borderWidth: borderWidths.small,
      borderColor: colors.gray100,
      backgroundColor: colors.gray100,
    },
    comment: { borderColor: colors.gray300, backgroundColor: colors.white },
    title: { flexDirection: 'row', alignItems: 'center', gap: distances.xs },
  }),
);

export const FleetSafetyEventReviewActivityComponent = makeDumbComponent<Props>({
  name: 'FleetSafetyEventReviewActivity',
  component: withTheme(FleetSafetyEventReviewActivity),
  mocks: {
    activity: [mockComment, mockStateChange],
    isComment: [true, false],
    safetyManagers: [mockEventSafetyManagers],
    currentUser: [{ name: 'Ines Carter' }],
  },
});
