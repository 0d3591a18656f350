/*
 * Edits a number as free text and passes on a reading of it at each change. The typed text lives
 * in local state and is what the input shows, while the update action gets the number, or the raw
 * text where none can be read. `field.unreadableText` then turns on the error line and reddens the
 * hint about decimals.
 */
import { useState } from 'react';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { readableColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { deviceIdentity } from '#device/system/identity.ts';
import { selectDriverNumberFieldDecimalSeparator } from '#driver/documents/driver_documents_selectors.ts';
import { driverDocumentNumberFieldUpdate } from '#driver/documents/fields/document_field_actions.ts';
import { ClearableInput, FieldFrame } from '#driver/documents/fields/field_parts.tsx';
import type { NumberField } from '#driver/documents/model/document_types.ts';
import { mockDocumentFields } from '#driver/documents/model/sample_documents.ts';
import { formatPlainDecimal, readNumberField } from '#driver/documents/model/typed_numbers.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends ThemedProps, TranslateProps {
  readonly field: NumberField;
  readonly decimalSeparator: string;
  /**
   * A number or null is a reading; a string is text that could not be read as one.
   */
  readonly handleNumberInput: (value: number | string | null) => void;
}

function DriverDocumentInputFieldNumber({ field, decimalSeparator, handleNumberInput, theme, translate }: Props) {
  const { label, numDecimalPlaces } = field.details;
  // "1." and "1.50" are on the way to a number, and must stay as they were typed.
  const [text, setText] = useState(field.unreadableText ?? writeValue(field.value.value));

  // Runs for typing and for the clear icon alike. "405,50" goes on as 405.5 while the input still
  // shows "405,50"; for "12a" there is no reading, so "12a" itself is passed on.
  const change = (typed: string) => {
    setText(typed);
    const value = readNumberField(typed, decimalSeparator, numDecimalPlaces);
    // Compared with undefined, not tested for falsiness: 0 and null are readings too and must not
    // be replaced by the text.
    handleNumberInput(value === undefined ? typed : value);
  };
  const colors = readableColors[theme];

  // Only a null or undefined limit hides the hint. A limit of 0 shows it with the plural wording,
  // as 1 alone takes the singular.
  return (
    <FieldFrame details={field.details}>
      <ClearableInput
        autoCorrect={false}
        autoFocus
        // The number pads lack the minus, or one of the two separators.
        keyboardType={deviceIdentity.current.operatingSystem === 'ios' ? 'numbers-and-punctuation' : 'visible-password'}
        onChangeText={change}
        placeholder={translate('reusable-phrase-enter-value', { value: label })}
        value={text}
      />
      {field.unreadableText && <GlobalTextComponent fontColor={colors.red} id="reusable-error-checkNumber" />}
      {numDecimalPlaces != null && (
        <GlobalTextComponent
          fontColor={field.unreadableText ? colors.red : colors.gray800}
          fontSize="small"
          id={
            numDecimalPlaces === 1
              ? 'driverDocuments-numberField-maxDecimalSingular'
              : 'driverDocuments-numberField-maxDecimalPlural'
          }
          variables={{ number: numDecimalPlaces }}
        />
      )}
    </FieldFrame>
  );
}

/**
 * Gives the text the editor starts with when no unreadable text was kept. React uses it on the
 * first render only, so a new `field` handed to a mounted editor does not rewrite what is in the
 * input.
 */
function writeValue(value: number | null): string {
  return value === null ? '' : formatPlainDecimal(value);
}

export const DriverDocumentInputFieldNumberComponent = makeConnectedComponent({
  name: 'DriverDocumentInputFieldNumber',
  component: withTranslate(withTheme(DriverDocumentInputFieldNumber)),
  selectors: { decimalSeparator: selectDriverNumberFieldDecimalSeparator },
  mapDispatchToProps: { handleNumberInput: driverDocumentNumberFieldUpdate },
  mocks: { field: [mockDocumentFields.number], decimalSeparator: ['.', ','] },
});
