/*
 * Draws the form for a new submission: a close button, the asset's name and the day, the sections
 * with their editable fields, and a "Confirm" button at the end. Values come down from selectors,
 * and a change or check in a row goes back up as an action that carries the field's dataInputId,
 * so no entered value is kept here. The only local state serves scrolling: refs and a counter that
 * bring the first field with a failed validation into view after a press on the button.
 */
import type { Ref } from 'react';
import { useEffect, useReducer, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { formatDateTime } from '#core/time/date_time.ts';
import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalKeyboardAvoidingViewComponent } from '#design_system/pages/global_keyboard_avoiding_view_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderWidths, distances } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { selectGlobalStartOfCurrentDayMs } from '#frame/clocks/heartbeat_selectors.ts';
import { mockEditableSections } from '#industrial/manual_entry/field_rows/field_row_mocks.ts';
import { ManualEntryEditableSubmissionFieldRowComponent } from '#industrial/manual_entry/field_rows/manual_entry_editable_submission_field_row_component.tsx';
import type {
  ManualEntryFieldUpdate,
  ManualEntryFieldValidation,
} from '#industrial/manual_entry/manual_entry_actions.ts';
import {
  manualEntryOnCancelCreateSubmission,
  manualEntryOnConfirmCreateSubmission,
  manualEntryUpdateFieldOfSubmission,
  manualEntryValidateFieldOfSubmission,
} from '#industrial/manual_entry/manual_entry_actions.ts';
import { selectManualEntryCurrentAssetName } from '#industrial/manual_entry/manual_entry_assets_selectors.ts';
import { ManualEntrySubmissionSectionRowComponent } from '#industrial/manual_entry/manual_entry_submission_section_row_component.tsx';
import type { ManualEntryEditableSection } from '#industrial/manual_entry/manual_entry_types.ts';
import { ManualEntryFieldType } from '#industrial/manual_entry/manual_entry_types.ts';
import {
  selectManualEntryHasInvalidUserValues,
  selectManualEntryNewSubmissionSimplified,
} from '#industrial/manual_entry/new_submission_selectors.ts';
import { jan_2_2019_12pm_Utc } from '#mocks/test_instants_constants.ts';

/**
 * The data props come from selectors and the callbacks dispatch actions. Both are wired up in
 * makeConnectedComponent at the end of the file.
 */
interface Props {
  readonly sections: readonly ManualEntryEditableSection[];
  readonly assetName: string | null;
  readonly dayMs: number;
  /**
   * Grays the button. It has its own selector and isn't derived from the failedValidation flags in
   * sections, which choose where to scroll.
   */
  readonly hasInvalidUserEntries: boolean;
  readonly onCancel: () => void;
  readonly onConfirm: () => void;
  readonly onChangeField: (update: ManualEntryFieldUpdate) => void;
  readonly onValidateField: (validation: ManualEntryFieldValidation) => void;
}

/** The form of the asset, to be filled in. */
function ManualEntryCreateSubmission(props: Props & ThemedProps) {
  // The two field callbacks aren't unpacked because they reach the sections through the spread of
  // props below.
  const { sections, assetName, dayMs, hasInvalidUserEntries, onCancel, onConfirm, theme } = props;
  const { black, gray800 } = themedColors[theme];
  const { scrollView, content, firstWrongField, showFirstWrongField } = useWayToWrongField();
  // Flattening keeps the order on screen, so the topmost failure wins: if field 7 of the first
  // section and field 3 of the second have failed, this is 7. Without a failure it is undefined,
  // which equals no numeric id, so no row receives the ref.
  const firstWrongId = sections.flatMap(({ fields }) => fields).find((field) => field.failedValidation)?.dataInputId;
  return (
    <GlobalPageComponent testID="ManualEntryCreateSubmission">
      <GlobalViewComponent style={barStyles[theme].bar}>
        <GlobalTouchableComponent
          accessibilityLabel="Close"
          onPress={onCancel}
          style={styles.close}
          testID="manual-entry-cancel"
        >
          <GlobalIconComponent color={black} name="close" set="MaterialIcon" size={24} />
        </GlobalTouchableComponent>
      </GlobalViewComponent>
      <GlobalKeyboardAvoidingViewComponent>
        <ScrollView ref={scrollView}>
          <View ref={content}>
            <GlobalViewComponent style={styles.top}>
              {assetName && (
                <GlobalTextComponent fontSize="xxl" fontWeight="bold">
                  {assetName}
                </GlobalTextComponent>
              )}
              <GlobalTextComponent fontColor={gray800} fontSize="xl" fontWeight="bold">
                {formatDateTime(dayMs, 'MMMM Do YYYY')}
              </GlobalTextComponent>
            </GlobalViewComponent>
            {sections.map((section) => (
              <SectionOfEditors
                key={section.sectionName}
                {...props}
                section={section}
                refOf={(id) => (id === firstWrongId ? firstWrongField : undefined)}
              />
            ))}
            <GlobalViewComponent style={styles.button}>
              <GlobalButtonComponent
                color="primary"
                isDisabled={hasInvalidUserEntries}
                label="Confirm"
                onPress={() => {
                  // Confirming comes before the request to scroll, so that failures it brings to
                  // light can be drawn by the time the effect looks for a row.
                  onConfirm();
                  // With no failed field the ref is empty and the form stays where it is.
                  showFirstWrongField();
                }}
                onPressWhileDisabled={showFirstWrongField}
                testID="manual-entry-confirm"
              />
            </GlobalViewComponent>
          </View>
        </ScrollView>
      </GlobalKeyboardAvoidingViewComponent>
    </GlobalPageComponent>
  );
}

/**
 * Leads from "Confirm" to the first wrong field. The button stands at the end of a long form, and what keeps it gray
 * may be far above.
 */
function useWayToWrongField() {
  // Typed as the ScrollView itself, since scrollTo is called on it directly.
  const scrollView = useRef<ScrollView>(null);
  // The wrapper inside the ScrollView is the origin for measuring. It moves along with its rows,
  // so a row's distance from it doesn't depend on how far the form is scrolled.
  const content = useRef<View>(null);
  // Moves between rows as the first failure changes. React empties it for the row that loses it
  // before it sets it for the next one.
  const firstWrongField = useRef<View>(null);
  // The verdicts of a press are drawn before the field is looked for.
  const [requests, showFirstWrongField] = useReducer((count: number) => count + 1, 0);
  // Depends on the counter alone. If the failed field were a dependency too, the form would jump
  // while somebody is typing. A counter also lets a second press scroll again, since 1 becomes 2,
  // where a flag would stay true.
  useEffect(() => {
    // Zero means that nobody has pressed yet, so a form that opens with a failed field still
    // starts at its top.
    if (requests === 0 || !content.current) return;
    // The callback receives left and top first, and only top matters here. A row that begins 900
    // points below the start of the content gives scrollTo({ y: 900 }), also when the form is now
    // at 1400.
    firstWrongField.current?.measureLayout(content.current, (_, y) => scrollView.current?.scrollTo({ y }));
  }, [requests]);
  return { scrollView, content, firstWrongField, showFirstWrongField };
}

/**
 * The parent spreads all of its props into a section, but only these two callbacks are part of the
 * contract.
 */
interface SectionProps extends Pick<Props, 'onChangeField' | 'onValidateField'> {
  readonly section: ManualEntryEditableSection;
  /**
   * Gives the scroll target's ref for the field to jump to and undefined for the others, so a
   * section needn't know which field has failed.
   */
  readonly refOf: (dataInputId: number) => Ref<View> | undefined;
}

/**
 * Joins each row to its field. The row reports bare values, and the closures here add the
 * dataInputId and fieldType that the actions need.
 */
function SectionOfEditors({ section, refOf, onChangeField, onValidateField }: SectionProps) {
  return (
    <ManualEntrySubmissionSectionRowComponent isLastSection={false} title={section.sectionName}>
      {section.fields.map((field) => {
        const { dataInputId, fieldType } = field;
        return (
          <View key={dataInputId} ref={refOf(dataInputId)}>
            <ManualEntryEditableSubmissionFieldRowComponent
              {...field}
              onChange={(fieldValue) => onChangeField({ dataInputId, fieldType, fieldValue })}
              onValidate={(variables, validationFormula, fieldValue) => {
                // Formulas check numbers only. A call from a row of another type ends here,
                // without an action.
                if (fieldType !== ManualEntryFieldType.number) return;
                onValidateField({ dataInputId, fieldType, fieldValue, variables, validationFormula });
              }}
            />
          </View>
        );
      })}
    </ManualEntrySubmissionSectionRowComponent>
  );
}

const styles = StyleSheet.create({
  close: { padding: distances.regular },
  top: { gap: distances.xxs, padding: distances.regular },
  button: { padding: distances.regular, paddingBottom: distances.xxl },
});

/**
 * The border's color depends on the theme, so there is one sheet per theme, picked with
 * barStyles[theme]. The sheet above has only distances and is shared.
 */
const barStyles = createThemedObject(({ gray300 }) =>
  StyleSheet.create({
    bar: {
      borderBottomColor: gray300,
      borderBottomWidth: borderWidths.hairline,
      flexDirection: 'row',
      justifyContent: 'flex-end',
    },
  }),
);

/**
 * withTheme supplies the theme prop, which is why no selector for it is listed here.
 */
export const ManualEntryCreateSubmissionComponent = makeConnectedComponent({
  name: 'ManualEntryCreateSubmission',
  component: withTheme(ManualEntryCreateSubmission),
  selectors: {
    sections: selectManualEntryNewSubmissionSimplified,
    assetName: selectManualEntryCurrentAssetName,
    dayMs: selectGlobalStartOfCurrentDayMs,
    hasInvalidUserEntries: selectManualEntryHasInvalidUserValues,
  },
  mapDispatchToProps: {
    // The wrapper takes no arguments. The close button uses onCancel directly as its onPress, and
    // without the wrapper a press event would be passed on to the action creator.
    onCancel: () => manualEntryOnCancelCreateSubmission(),
    onConfirm: () => manualEntryOnConfirmCreateSubmission(),
    onChangeField: manualEntryUpdateFieldOfSubmission,
    onValidateField: manualEntryValidateFieldOfSubmission,
  },
  mocks: {
    sections: [mockEditableSections],
    assetName: ['Boiler 1'],
    dayMs: [jan_2_2019_12pm_Utc],
    hasInvalidUserEntries: [false, true],
  },
});
