/*
 * Shows the current document as a list of its fields, with a heading above and a submit button
 * below. The rows and the count of open required fields come from the summary selectors; the count
 * both labels the heading and disables the button. Pressing a row sends its document index to the
 * action that selects the field. The same page serves as a step in a wizard, where only the
 * navigation bar differs. It freezes as soon as there is no current document.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { driverCancelDocumentSummary, driverDocumentSubmitted } from '#driver/documents/driver_documents_actions.ts';
import {
  selectDriverCurrentDocumentIsWizardStep,
  selectDriverDocumentsCurrentDocument,
  selectDriverDocumentsCurrentDocumentName,
  selectDriverDocumentsCurrentDocumentTemplateName,
} from '#driver/documents/driver_documents_selectors.ts';
import { mockCurrentDocument } from '#driver/documents/model/sample_documents.ts';
import { driverDocumentFieldSelected } from '#driver/documents/steps/document_step_actions.ts';
import type { SummaryRow } from '#driver/documents/summary/document_summary_selectors.ts';
import {
  selectDriverDocumentSummaryRows,
  selectDriverDocumentsCurrentDocumentRequiredFieldsToComplete,
} from '#driver/documents/summary/document_summary_selectors.ts';
import { DriverDocumentSummaryFieldRowComponent } from '#driver/documents/summary/driver_document_summary_field_row_component.tsx';
import type { WizardStepProps } from '#driver/wizards/wizard_step.tsx';
import {
  makeWizardNavbarProps,
  wizardStepActions,
  wizardStepMocks,
  wizardStepSelectors,
} from '#driver/wizards/wizard_step.tsx';
import { selectDriverHasDocumentCustomNaming } from '#frame/feature_flags/driver_features_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

/**
 * The wizard props are needed even outside a wizard, since isInWizard, which chooses the
 * navigation bar, is read from the same props.
 */
interface Props extends ThemedProps, TranslateProps, WizardStepProps {
  readonly rows: readonly SummaryRow[];
  readonly requiredFieldsRemainingObject: {
    /**
     * Submitting is blocked while this is above zero.
     */
    readonly numFieldsToComplete: number;
    /**
     * Already translated, and null when nothing is left to fill in.
     */
    readonly fieldsToCompleteLabel: string | null;
  };
  readonly currentDocumentTemplateName: string | undefined;
  /**
   * The document's own name, shown only while custom naming is on.
   */
  readonly currentDocumentName: string | null | undefined;
  readonly hasDocumentCustomNaming: boolean | undefined;
  /**
   * Takes the index in the document, not the position on the screen.
   */
  readonly onFieldRowPressed: (field: { readonly fieldIndex: number }) => void;
  readonly onCancel: () => void;
  readonly onSubmitButtonPressed: () => void;
}

/**
 * Only lays out what it is given. Which fields are visible, complete or required has been settled
 * in the selectors, so rules of that kind belong there.
 */
function DriverDocumentSummaryPage(props: Props) {
  const { rows, translate } = props;
  // In a wizard the bar is built by makeWizardNavbarProps, and the title comes after the spread so
  // that it wins over a title from there. Outside a wizard the left button cancels. Rows are keyed
  // by fieldIndex: when a hidden field 1 appears between 0 and 2, the rows for 0 and 2 keep their
  // identity, whereas keys by screen position would shift. The test ids use the same index, so
  // they too stay with their field.
  return (
    <GlobalPageComponent testID="DriverDocumentSummaryPage">
      {props.isInWizard ? (
        <GlobalNavbarComponent
          {...makeWizardNavbarProps(props, translate)}
          title={translate('wizard-node-submitDocument')}
        />
      ) : (
        <GlobalNavbarComponent
          leftButton={translate('reusable-verb-cancel')}
          leftButtonOnPress={props.onCancel}
          title=""
        />
      )}
      <Heading {...props} />
      <GlobalHorizontalDividerComponent />
      <ScrollView style={flexOne}>
        {rows.map(({ fieldIndex, header, subheader, complete, pendingUploads }) => (
          <DriverDocumentSummaryFieldRowComponent
            key={fieldIndex}
            complete={complete}
            header={header}
            onPress={() => props.onFieldRowPressed({ fieldIndex })}
            pendingUploads={pendingUploads}
            subheader={subheader}
            testID={`driver-document-field-${fieldIndex}`}
          />
        ))}
      </ScrollView>
      <GlobalButtonDrawerComponent
        primary={{
          label: { id: 'reusable-verb-submitDocument' },
          color: 'primary',
          style: 'small',
          isDisabled: props.requiredFieldsRemainingObject.numFieldsToComplete > 0,
          onPress: props.onSubmitButtonPressed,
          testID: 'driver-document-submit',
        }}
      />
    </GlobalPageComponent>
  );
}

/**
 * Receives the page's full props through the spread and picks out five of them.
 */
function Heading({
  currentDocumentName,
  currentDocumentTemplateName,
  hasDocumentCustomNaming,
  requiredFieldsRemainingObject,
  theme,
}: Props) {
  // With the flag on, a document named "Dock 4" from the template "Delivery receipt" shows "Dock
  // 4" large and the template name beneath. With the flag off, or a null or empty name, the
  // template name moves up as the title and the second line is dropped, so it does not appear
  // twice.
  const ownName = hasDocumentCustomNaming ? currentDocumentName : undefined;
  const { fieldsToCompleteLabel } = requiredFieldsRemainingObject;
  const { gray800 } = themedColors[theme];
  // The title falls back to an empty string while the template name is undefined. The last line
  // relies on the label being null rather than zero or empty, because && would otherwise pass that
  // value on as a child.
  return (
    <GlobalViewComponent style={styles.heading}>
      <GlobalTextComponent fontSize="xl" fontWeight="bold">
        {ownName || currentDocumentTemplateName || ''}
      </GlobalTextComponent>
      {Boolean(ownName) && (
        <GlobalTextComponent fontColor={gray800} fontSize="large" fontWeight="medium">
          {currentDocumentTemplateName}
        </GlobalTextComponent>
      )}
      {fieldsToCompleteLabel && (
        <GlobalTextComponent
          fontColor={gray800}
          fontSize="small"
          fontWeight="light"
          testID="driver-document-fields-to-complete"
        >
          {fieldsToCompleteLabel}
        </GlobalTextComponent>
      )}
    </GlobalViewComponent>
  );
}

const styles = StyleSheet.create({ heading: { gap: distances.xxs, padding: distances.xl } });

/**
 * The order of the spreads matters: isInWizard comes after wizardStepSelectors, so the document's
 * own selector replaces any entry of that name. Translation and theme are supplied by the two
 * wrappers and need no selectors. The row action is passed on directly because it needs the {
 * fieldIndex } argument the page hands over.
 */
export const DriverDocumentSummaryPageComponent = makeConnectedComponent({
  name: 'DriverDocumentSummaryPage',
  component: withTranslate(withTheme(DriverDocumentSummaryPage)),
  selectors: {
    ...wizardStepSelectors,
    isInWizard: selectDriverCurrentDocumentIsWizardStep,
    rows: selectDriverDocumentSummaryRows,
    requiredFieldsRemainingObject: selectDriverDocumentsCurrentDocumentRequiredFieldsToComplete,
    currentDocumentTemplateName: selectDriverDocumentsCurrentDocumentTemplateName,
    currentDocumentName: selectDriverDocumentsCurrentDocumentName,
    hasDocumentCustomNaming: selectDriverHasDocumentCustomNaming,
  },
  mapDispatchToProps: {
    ...wizardStepActions,
    onFieldRowPressed: driverDocumentFieldSelected,
    // Cancel and submit take no arguments, so whatever a button passes to its press handler is
    // dropped here and does not reach the action.
    onCancel: () => driverCancelDocumentSummary(),
    onSubmitButtonPressed: () => driverDocumentSubmitted(),
  },
  // The working copy is gone before the page has slid away.
  shouldFreezeComponent: (state) => !selectDriverDocumentsCurrentDocument(state),
  mocks: {
    ...wizardStepMocks,
    requiredFieldsRemainingObject: [
      { numFieldsToComplete: 0, fieldsToCompleteLabel: null },
      { numFieldsToComplete: 2, fieldsToCompleteLabel: '2 fields to complete' },
    ],
    currentDocumentTemplateName: [mockCurrentDocument.templateName],
    rows: [
      [
        {
          fieldIndex: 0,
          header: 'Order number',
          subheader: 'PO-20418',
          isARequiredField: true,
          complete: true,
          driverCanViewField: true,
          pendingUploads: 0,
        },
      ],
    ],
  },
});
