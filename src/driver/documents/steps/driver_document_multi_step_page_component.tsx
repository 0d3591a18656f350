/*
 * Shows one field of the current document with the editor for its type, above a bar with a back
 * button, a step counter and an advance button. Selectors supply the field, its index and the
 * button state, and the page holds no state of its own. The buttons call actions, and the next
 * field arrives through the selectors again. The editors get the field but no callback from this
 * page, so saving what is typed is not wired here. The page is frozen while its route is not the
 * current one.
 */
import { StyleSheet } from 'react-native';
import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalKeyboardAvoidingViewComponent } from '#design_system/pages/global_keyboard_avoiding_view_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderWidths, distances } from '#design_system/tokens/spacing_constants.ts';
import { centerContents } from '#design_system/tokens/style_fragments_constants.ts';
import { driverHandleSignatureSubmission } from '#driver/documents/fields/document_field_actions.ts';
import { DriverDocumentInputFieldBarcodeComponent } from '#driver/documents/fields/driver_document_input_field_barcode_component.tsx';
import { DriverDocumentInputFieldDateTimeComponent } from '#driver/documents/fields/driver_document_input_field_date_time_component.tsx';
import { DriverDocumentInputFieldNotesComponent } from '#driver/documents/fields/driver_document_input_field_notes_component.tsx';
import { DriverDocumentInputFieldNumberComponent } from '#driver/documents/fields/driver_document_input_field_number_component.tsx';
import { DriverDocumentInputFieldOptionSelectComponent } from '#driver/documents/fields/driver_document_input_field_option_select_component.tsx';
import { DriverDocumentInputFieldStringComponent } from '#driver/documents/fields/driver_document_input_field_string_component.tsx';
import type { ConsolidatedField } from '#driver/documents/model/document_types.ts';
import { mockDocumentFields } from '#driver/documents/model/sample_documents.ts';
import { DriverDocumentInputFieldMediaUploadComponent } from '#driver/documents/pictures/driver_document_input_field_media_upload_component.tsx';
import { DriverDocumentInputFieldScannedDocumentComponent } from '#driver/documents/pictures/driver_document_input_field_scanned_document_component.tsx';
import { DriverDocumentInputFieldSignatureComponent } from '#driver/documents/signatures/driver_document_input_field_signature_component.tsx';
import {
  driverHandleCurrentDocumentNextField,
  driverHandleCurrentDocumentPreviousField,
} from '#driver/documents/steps/document_step_actions.ts';
import {
  selectDriverDocumentCurrentDocumentWizardFlowNumerator,
  selectDriverDocumentsAdvanceButtonLabel,
  selectDriverDocumentsCurrentDocumentCurrentField,
  selectDriverDocumentsCurrentDocumentIsInitialField,
  selectDriverDocumentsCurrentDocumentTotalFields,
  selectDriverDocumentsIsOnMultiStepPage,
  selectDriverSaveSignatureConditions,
} from '#driver/documents/steps/document_step_selectors.ts';
import { selectDriverDocumentsCurrentMultiStepIndex } from '#driver/routes/driver_route_params_selectors.ts';
import { selectDriverHasDocumentConditionalFields } from '#frame/feature_flags/driver_features_selectors.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalPopNavigationTo } from '#navigation/navigation_actions.ts';

/**
 * The first eight come from selectors and the four callbacks from mapDispatchToProps at the
 * bottom, so a new prop needs an entry in one of those maps as well as here.
 */
interface Props extends ThemedProps {
  /**
   * Undefined is a legal value: Editor then shows the missing-field text instead of failing.
   */
  readonly currentField: ConsolidatedField | undefined;
  /**
   * Zero-based. It feeds the counter, the editor's key and the editors that take a multiStepIndex.
   */
  readonly currentFieldIndex: number;
  readonly totalFields: number;
  readonly isInitialField: boolean;
  /**
   * A translation id, not finished text: the button receives it as label.id.
   */
  readonly advanceButtonLabel: string;
  /**
   * Decides which of two handlers the advance button gets, so it must be up to date by the time
   * the button is pressed.
   */
  readonly shouldSaveSignature: boolean;
  readonly currentFieldWizardNumerator: number;
  readonly hasDocumentConditionalFields: boolean | undefined;
  readonly onGoBack: () => void;
  readonly onNext: () => void;
  readonly onPrevious: () => void;
  readonly saveSignatureAndProgress: () => void;
}

/** One field at a time. Every editor writes into the working copy at once, so leaving loses nothing. */
function DriverDocumentMultiStepPage(props: Props) {
  const { currentField, currentFieldIndex, totalFields, theme } = props;
  // With the flag off or undefined the counter is the index plus one: index 2 of 7 fields reads as
  // 3 of 7. With the flag on, the numerator comes ready-made from its selector and nothing is
  // added to it. The denominator is totalFields in both cases, so the selected numerator has to
  // count on the same scale.
  const numerator = props.hasDocumentConditionalFields ? props.currentFieldWizardNumerator : currentFieldIndex + 1;
  const look = styles[theme];
  // The key on Editor makes React mount a new editor whenever the index changes. Without it, going
  // from one string field at index 2 to another at index 3 would reuse the same component
  // instance, and any local state in it would carry over to the wrong field. The back button is
  // disabled on the initial field. The advance button has no such guard, so the action behind it
  // decides what happens at the end.
  return (
    <GlobalPageComponent testID="DriverDocumentMultiStepPage">
      <GlobalKeyboardAvoidingViewComponent>
        <GlobalNavbarComponent leftButton="<" leftButtonOnPress={props.onGoBack} title="" />
        <Editor key={currentFieldIndex} field={currentField} index={currentFieldIndex} />
        <GlobalViewComponent style={look.bar}>
          <GlobalViewComponent style={look.side}>
            <GlobalButtonComponent
              color="primary"
              isDisabled={props.isInitialField}
              label={{ id: 'reusable-verb-back' }}
              onPress={props.onPrevious}
              style="small"
              testID="driver-document-previous"
            />
          </GlobalViewComponent>
          <GlobalTextComponent
            fontSize="small"
            id="reusable-phrase-numeratorOfDenominator"
            testID="driver-document-step"
            variables={{ numerator, denominator: totalFields }}
          />
          <GlobalViewComponent style={[look.side, look.end]}>
            <GlobalButtonComponent
              color="primary"
              label={{ id: props.advanceButtonLabel }}
              onPress={props.shouldSaveSignature ? props.saveSignatureAndProgress : props.onNext}
              style="small"
              testID="driver-document-next"
            />
          </GlobalViewComponent>
        </GlobalViewComponent>
      </GlobalKeyboardAvoidingViewComponent>
    </GlobalPageComponent>
  );
}

/**
 * Picks the editor by the field's type tag. The switch also narrows the union, so each editor
 * receives its own field type without a cast. It stands outside the page function on purpose: a
 * component created during render would be a new type each time and would remount on every render.
 */
function Editor({ field, index }: { readonly field: ConsolidatedField | undefined; readonly index: number }) {
  switch (field?.type) {
    case 'dateTimeFieldType':
      return <DriverDocumentInputFieldDateTimeComponent field={field} />;
    case 'mediaUploadFieldType':
      // Media, signature, scan and barcode editors also get the field's position in the document;
      // the other five work from the field alone.
      return <DriverDocumentInputFieldMediaUploadComponent field={field} multiStepIndex={index} />;
    case 'numberFieldType':
      return <DriverDocumentInputFieldNumberComponent field={field} />;
    case 'optionSelectFieldType':
      return <DriverDocumentInputFieldOptionSelectComponent field={field} />;
    case 'signatureFieldType':
      return <DriverDocumentInputFieldSignatureComponent field={field} multiStepIndex={index} />;
    case 'stringFieldType':
      return <DriverDocumentInputFieldStringComponent field={field} />;
    case 'scannedDocumentFieldType':
      return <DriverDocumentInputFieldScannedDocumentComponent field={field} multiStepIndex={index} />;
    case 'barcodeFieldType':
      return <DriverDocumentInputFieldBarcodeComponent field={field} multiStepIndex={index} />;
    case 'notesFieldType':
      return <DriverDocumentInputFieldNotesComponent field={field} />;
    // Reached when there is no current field, since the optional chaining then yields undefined,
    // and for a type without a case above. The bar stays usable around the message, so the driver
    // can still leave or move on.
    default:
      return (
        <GlobalViewComponent style={centerContents}>
          <GlobalTextComponent fontSize="regular" id="driverDocuments-error-missingFieldType" />
        </GlobalViewComponent>
      );
  }
}

/**
 * Built per theme, because the border colour depends on it; the page picks its set with
 * styles[theme]. Both sides start from a zero basis and grow equally, which keeps the counter in
 * the middle even when the two button labels differ in length. The end style only pushes the
 * advance button to the outer edge.
 */
const styles = createThemedObject((themed) =>
  StyleSheet.create({
    bar: {
      alignItems: 'center',
      borderTopColor: themed.gray300,
      borderTopWidth: borderWidths.hairline,
      flexDirection: 'row',
      gap: distances.xs,
      // A camera leaves the editor's room empty.
      marginTop: 'auto',
      paddingHorizontal: distances.xl,
      paddingVertical: distances.small,
    },
    // Never narrower than its button: in German the longest one would lie over the counter.
    side: { flexBasis: 0, flexDirection: 'row', flexGrow: 1, minWidth: 'auto' },
    end: { justifyContent: 'flex-end' },
  }),
);

/**
 * Binds the page to the store. The names under selectors and mapDispatchToProps must match Props,
 * as they are how the values reach the page. The mocks include an undefined field, so the fallback
 * in Editor is among the mocked states.
 */
export const DriverDocumentMultiStepPageComponent = makeConnectedComponent({
  name: 'DriverDocumentMultiStepPage',
  component: withTheme(DriverDocumentMultiStepPage),
  selectors: {
    currentField: selectDriverDocumentsCurrentDocumentCurrentField,
    currentFieldIndex: selectDriverDocumentsCurrentMultiStepIndex,
    totalFields: selectDriverDocumentsCurrentDocumentTotalFields,
    isInitialField: selectDriverDocumentsCurrentDocumentIsInitialField,
    advanceButtonLabel: selectDriverDocumentsAdvanceButtonLabel,
    shouldSaveSignature: selectDriverSaveSignatureConditions,
    currentFieldWizardNumerator: selectDriverDocumentCurrentDocumentWizardFlowNumerator,
    hasDocumentConditionalFields: selectDriverHasDocumentConditionalFields,
  },
  mapDispatchToProps: {
    // Names the summary path as its target, whichever field is showing. Going back by one field is
    // the job of onPrevious.
    onGoBack: () => globalPopNavigationTo(KorvaneDriverPaths.documentSummary),
    onNext: () => driverHandleCurrentDocumentNextField(),
    onPrevious: () => driverHandleCurrentDocumentPreviousField(),
    // Runs in place of onNext, not before it. The page makes no second call, so any move to the
    // next field has to come from this action.
    saveSignatureAndProgress: () => driverHandleSignatureSubmission(),
  },
  // Off its route the step reads as 0, and the first field would flash up while the page slides away.
  shouldFreezeComponent: (state) => !selectDriverDocumentsIsOnMultiStepPage(state),
  mocks: {
    currentField: [mockDocumentFields.string, undefined],
    currentFieldIndex: [0, 3],
    advanceButtonLabel: ['reusable-adverb-next'],
    totalFields: [7],
    isInitialField: [true, false],
  },
});
