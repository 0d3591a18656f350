/*
 * Draws one checklist item as a row that the driver answers, with photos and a comment beneath it
 * once the item is marked as a defect. The row keeps no state of its own: its answer is read from
 * the store under the list's kind and the item's key, and every press, typed comment or photo goes
 * back as an action with that same pair. An answer has three states, which the code must keep
 * apart: `true` is a defect, `false` is fine, and `undefined` is not answered. The kind picks both
 * the selectors and the actions, so vehicle and trailer lists share this one component.
 */
import { StyleSheet } from 'react-native';
import { selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import type { Dispatch } from '#core/store/actions.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import { GlobalMultiImageSelectRowComponent } from '#design_system/capture/global_multi_image_select_row_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import { GlobalTextInputComponent } from '#design_system/text_inputs/global_text_input_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { dvirChecklistSelectors } from '#driver/dvirs/checklist/dvir_checklist_selectors.ts';
import { dvirAnswerActions } from '#driver/dvirs/form/dvir_form_actions.ts';
import { driverDvirDiscardPhoto, driverDvirPickPhoto } from '#driver/dvirs/form/dvir_photo_actions.ts';
import { selectDriverDvirOrgHasDvirDefectCommentsEnforced } from '#driver/dvirs/form/dvir_settings_selectors.ts';
import type { DvirChecklistItem, DvirChecklistKind, DvirFormDefect } from '#driver/dvirs/model/dvir_form_types.ts';
import { mockAnnotatedDvirDefect, mockDvirChecklistItem } from '#driver/dvirs/model/dvir_mocks.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

/**
 * The parent passes these, while the remaining props come from the store, the theme and the
 * translation. `kind` and `item.key` together are the address of the answer, for reading as well
 * as for writing.
 */
interface OwnProps {
  readonly kind: DvirChecklistKind;
  readonly item: DvirChecklistItem;
  /** Two buttons, of which one has to be pressed; else a check box. */
  readonly requiresChecking: boolean;
}

interface Props extends OwnProps, ThemedProps, TranslateProps {
  /**
   * Undefined as long as the answers hold no entry for the item, so the row and its buttons read
   * it through `?.`.
   */
  readonly answer: DvirFormDefect | undefined;
  /**
   * Here it merely adds a star to the placeholder. The row itself holds nobody back for an empty
   * comment.
   */
  readonly commentsRequired: boolean;
  /**
   * Without an organization a defect can still be marked, but the photos and the comment stay
   * hidden.
   */
  readonly hasOrganization: boolean;
  /**
   * `undefined` withdraws the answer. That is not the same as `false`, which records that the item
   * was looked at and found fine.
   */
  readonly onSetHasDefect: (hasDefect: boolean | undefined) => void;
  readonly onChangeComment: (comment: string) => void;
  /** With a uuid it replaces that photo. */
  readonly onPickPhoto: (uri: string, uuid?: string) => void;
  /**
   * The uuid is undefined when the position that was removed has no photo behind it.
   */
  readonly onRemovePhoto: (uuid: string | undefined) => void;
}

/**
 * Depending on `requiresChecking` it draws two buttons or one check box. The check box knows no
 * "fine": it sends `!answer?.hasDefect`, so a first press gives `true` and the next one `false`.
 * `Details` gets `answer` passed once more because the check before it has ruled out `undefined`,
 * which its type demands.
 */
function DriverDvirChecklistItem(props: Props) {
  const { item, answer } = props;
  // The list's search builds its text with the same three arguments, so an item is found by the
  // words that stand here. Change both together.
  const label = props.translate(item.translationId, undefined, item.label);
  return (
    <GlobalViewComponent testID={`driver-dvir-item-${item.key}`}>
      {props.requiresChecking ? (
        <GlobalViewComponent style={styles.row}>
          <GlobalTextComponent
            dangerouslyInjectUntranslatedText={label}
            fontSize="regular"
            styleOverrideDesignSystemWithDesignerApproval={flexOne}
          />
          <AnswerButton {...props} hasDefect={false} label={label} />
          <AnswerButton {...props} hasDefect label={label} />
        </GlobalViewComponent>
      ) : (
        <GlobalSelectableRowComponent
          header={label}
          onPress={() => props.onSetHasDefect(!answer?.hasDefect)}
          selectState={answer?.hasDefect ? 'selected' : 'unselected'}
          style="check"
          testID="driver-dvir-item-check"
        />
      )}
      {answer?.hasDefect && props.hasOrganization && <Details {...props} answer={answer} />}
      <GlobalHorizontalDividerComponent />
    </GlobalViewComponent>
  );
}

/** A second press takes the answer back. */
function AnswerButton({ hasDefect, label, ...props }: Props & { readonly hasDefect: boolean; readonly label: string }) {
  // The row draws this twice, with `hasDefect` false and true. A press sends the button's own
  // value, or `undefined` if that value is already the answer. From "fine", a press on the other
  // button therefore goes straight to `true`, without a withdrawal in between.
  const { answer, onSetHasDefect, theme, translate } = props;
  const themed = themedColors[theme];
  // The strict comparison matters for the `false` button: without an answer `undefined === false`
  // doesn't hold, so neither button is lit. A test for falsiness would show unanswered items as
  // fine.
  const isChosen = answer?.hasDefect === hasDefect;
  const chosenColor = hasDefect ? themed.red : themed.green;
  return (
    <GlobalTouchableComponent
      aria-checked={isChosen}
      onPress={() => onSetHasDefect(isChosen ? undefined : hasDefect)}
      role="radio"
      // A blind driver who goes from button to button doesn't come by the label.
      spokenName={`${label}: ${translate(hasDefect ? 'reusable-adjectiveSentenceCase-unsafe' : 'reusable-adjectiveSentenceCase-safe')}`}
      style={[styles.button, { backgroundColor: isChosen ? chosenColor : themed.neutral150 }]}
      testID={hasDefect ? 'driver-dvir-item-defect' : 'driver-dvir-item-fine'}
    >
      <GlobalIconComponent
        color={isChosen ? colors.white : themed.gray500}
        name={hasDefect ? 'close' : 'check'}
        set="MaterialIcon"
        size={iconSizes.large}
      />
    </GlobalTouchableComponent>
  );
}

/**
 * An answer without a comment yields an empty string, so the text input has a defined value from
 * the start. The photos and the text are both drawn from the answer, and a change shows up here
 * once the store has taken it.
 */
function Details({ answer: { photos, comment = '' }, ...props }: Props & { readonly answer: DvirFormDefect }) {
  const placeholder = props.translate('vehicleDefects-placeholder-enterComment');
  // The image row reports positions, whereas the actions want uuids, so `photos[index]` translates
  // between them. This works because `images` is mapped from `photos` one to one and in the same
  // order; filtering or sorting one alone would remove or replace the wrong photo.
  return (
    <GlobalViewComponent style={styles.details}>
      <GlobalMultiImageSelectRowComponent
        canAddMoreImages
        images={photos.map(({ uri }) => ({ image: { uri } }))}
        onImageAdded={({ uri }) => props.onPickPhoto(uri)}
        onImageRemoved={(index) => props.onRemovePhoto(photos[index]?.uuid)}
        onImageReplaced={(index, { uri }) => props.onPickPhoto(uri, photos[index]?.uuid)}
      />
      <GlobalTextInputComponent
        containerStyle={styles.comment}
        onChangeText={props.onChangeComment}
        placeholder={props.commentsRequired ? `${placeholder} *` : placeholder}
        testID="driver-dvir-item-comment"
        value={comment}
      />
    </GlobalViewComponent>
  );
}

/**
 * The button's height and width share one expression, which keeps it square when the distance
 * changes.
 */
const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: distances.small,
    paddingHorizontal: distances.xl,
    paddingVertical: distances.small,
  },
  button: {
    alignItems: 'center',
    borderRadius: borderRadii.round,
    height: 2 * distances.xl,
    justifyContent: 'center',
    width: 2 * distances.xl,
  },
  details: { gap: distances.xxs, paddingBottom: distances.regular, paddingHorizontal: distances.large },
  comment: { marginHorizontal: distances.xxs },
});

export const DriverDvirChecklistItemComponent = makeConnectedComponent({
  name: 'DriverDvirChecklistItem',
  component: withTranslate(withTheme(DriverDvirChecklistItem)),
  selectors: {
    commentsRequired: selectDriverDvirOrgHasDvirDefectCommentsEnforced,
    // Reduced to a boolean, so that the row depends on whether there is an organization and not on
    // which one.
    hasOrganization: (state: RootState) => Boolean(selectDriverOrgId(state)),
  },
  // Narrows the answers of the whole list to the entry of this item, so the row isn't handed the
  // answers of its neighbours.
  mapStateToProps: (state: RootState, { kind, item }: OwnProps) => ({
    answer: ownEntry(dvirChecklistSelectors[kind].answers(state), item.key),
  }),
  // Binds kind and key here, so the components above pass on nothing but what the driver entered.
  // The key travels as `key` when an answer is set, but as `defectKey` with comments and photos.
  mapDispatchToProps: (dispatch: Dispatch, { kind, item }: OwnProps) => ({
    onSetHasDefect: (hasDefect: boolean | undefined) =>
      dispatch(dvirAnswerActions[kind].setHasDefect({ key: item.key, hasDefect })),
    onChangeComment: (comment: string) =>
      dispatch(dvirAnswerActions[kind].changeComment({ defectKey: item.key, comment })),
    onPickPhoto: (uri: string, uuid?: string) =>
      dispatch(driverDvirPickPhoto({ place: { kind, defectKey: item.key, uuid }, uri })),
    onRemovePhoto: (uuid: string | undefined) => dispatch(driverDvirDiscardPhoto({ kind, defectKey: item.key, uuid })),
  }),
  mocks: {
    kind: ['vehicleDefects'],
    item: [mockDvirChecklistItem],
    requiresChecking: [true, false],
    answer: [mockAnnotatedDvirDefect, undefined],
    commentsRequired: [true, false],
    hasOrganization: [true],
  },
});
