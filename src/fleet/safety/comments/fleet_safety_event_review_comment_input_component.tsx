import { useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { ScrollView, StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalImageComponent } from '#design_system/images/global_image_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalTextAreaComponent } from '#design_system/text_inputs/global_text_area_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderWidths, distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import type { ManagerTags } from '#fleet/safety/comments/activities_actions.ts';
import {
  fleetSafetyEventReviewAddComment,
  fleetSafetyEventReviewChangeDraft,
  fleetSafetyEventReviewTagSafetyManagers,
} from '#fleet/safety/comments/activities_actions.ts';
import {
  selectFleetSafetyEventReviewAddComment,
  selectFleetSafetyEventReviewSafetyManagers,
} from '#fleet/safety/comments/activities_selectors.ts';
import type { EventSafetyManager } from '#fleet/safety/comments/activities_types.ts';
import { findPicture } from '#fleet/safety/comments/activity_texts.ts';
import { mockEventSafetyManagers } from '#fleet/safety/comments/comment_mocks.ts';
import {
  convertDisplayNamesToIds,
  convertIdsToDisplayNames,
  filterMatches,
  getMentionsInComment,
  getSelectionStart,
  replaceMentionInString,
} from '#fleet/safety/comments/mentions.ts';
import { selectFleetHasAtMentionFeature } from '#frame/feature_flags/fleet_features_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends ThemedProps, TranslateProps {
  /** With ids for its mentions. */
  readonly draft: string;
  readonly safetyManagers: readonly EventSafetyManager[];
  readonly hasAtMentionFeature: boolean;
  readonly onChangeDraft: (draft: string) => void;
  readonly onAddComment: () => void;
  readonly onTagManagers: (tags: ManagerTags) => void;
}

/** The managers whom the mention that is being typed could mean, and where that mention ends. */
interface Menu {
  readonly managers: readonly EventSafetyManager[];
  readonly cursor: number;
}

const closedMenu: Menu = { managers: [], cursor: 0 };

function FleetSafetyEventReviewCommentInput(props: Props) {
  const { draft, safetyManagers, onChangeDraft, theme } = props;
  const styles = safetyEventReviewCommentInputStyles[theme];
  const [menu, setMenu] = useState(closedMenu);
  const field = useRef<TextInput>(null);
  const shownText = convertIdsToDisplayNames(draft, safetyManagers);

  const changeText = (text: string) => {
    const cursor = getSelectionStart(shownText, text);
    setMenu(props.hasAtMentionFeature ? { managers: filterMatches(text, cursor, safetyManagers), cursor } : closedMenu);
    onChangeDraft(convertDisplayNamesToIds(text, draft, safetyManagers, cursor));
  };
  const mention = ({ id, displayName }: EventSafetyManager) => {
    setMenu(closedMenu);
    onChangeDraft(replaceMentionInString(shownText, draft, `@${id} `, displayName, menu.cursor, safetyManagers));
    // In a browser the press has taken the keyboard from the field.
    field.current?.focus();
  };
  const send = () => {
    props.onAddComment();
    props.onTagManagers({
      customMessage: shownText,
      userIds: getMentionsInComment(draft, safetyManagers).map(({ id }) => id),
    });
    setMenu(closedMenu);
    onChangeDraft('');
  };

  return (
    <GlobalViewComponent>
      {menu.managers.length > 0 && (
        <ScrollView keyboardShouldPersistTaps="always" style={styles.menu}>
          {menu.managers.map((manager) => {
            const picture = findPicture(manager);
            return (
              <GlobalTouchableComponent
                key={manager.id}
                onPress={() => mention(manager)}
                style={styles.menuRow}
                testID={`fleet-safety-mention-${manager.id}`}
              >
                {picture && (
                  <GlobalImageComponent
                    height={iconSizes.large}
                    resizeMode="contain"
                    uri={picture}
                    width={iconSizes.large}
                  />
                )}
                <GlobalTextComponent fontSize="regular">{manager.displayName}</GlobalTextComponent>
              </GlobalTouchableComponent>
            );
          })}
        </ScrollView>
      )}
      <GlobalViewComponent style={styles.inputRow}>
        <GlobalTextAreaComponent
          onChange={changeText}
          placeholder={props.translate('fleet-safety-addComment')}
          testID="fleet-safety-comment-field"
          textInputRef={field}
          value={shownText}
        />
        <GlobalTouchableComponent
          disabled={draft === ''}
          onPress={send}
          style={[styles.send, draft === '' && styles.disabled]}
          testID="fleet-safety-comment-send"
        >
          <GlobalTextComponent
            fontColor={themedColors[theme].whiteOnBlue}
            fontSize="regular"
            fontWeight="medium"
            id="reusable-verb-send"
            numberOfLines={1}
          />
        </GlobalTouchableComponent>
      </GlobalViewComponent>
    </GlobalViewComponent>
  );
}

const safetyEventReviewCommentInputStyles = createThemedObject((colors) => {
  const edge = { borderTopWidth: borderWidths.small, borderColor: colors.lightGrayBorder };
  return StyleSheet.create({
    menu: { ...edge, maxHeight: 160 },
    menuRow: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: distances.xs,
      paddingHorizontal: distances.large,
      paddingVertical: distances.small,
    },
    // Room for two lines.
    inputRow: { ...edge, flexDirection: 'row', height: 84 },
    send: { width: '25%', alignItems: 'center', justifyContent: 'center', backgroundColor: colors.blue },
    disabled: { backgroundColor: colors.gray500 },
  });
});

export const FleetSafetyEventReviewCommentInputComponent = makeConnectedComponent({
  name: 'FleetSafetyEventReviewCommentInput',
  component: withTranslate(withTheme(FleetSafetyEventReviewCommentInput)),
  selectors: {
    draft: selectFleetSafetyEventReviewAddComment,
    safetyManagers: selectFleetSafetyEventReviewSafetyManagers,
    hasAtMentionFeature: selectFleetHasAtMentionFeature,
  },
  mapDispatchToProps: {
    onChangeDraft: fleetSafetyEventReviewChangeDraft,
    onAddComment: () => fleetSafetyEventReviewAddComment(),
    onTagManagers: fleetSafetyEventReviewTagSafetyManagers,
  },
  mocks: {
    draft: ['@7003 is this his first?', ''],
    safetyManagers: [mockEventSafetyManagers],
    hasAtMentionFeature: [true],
  },
});
