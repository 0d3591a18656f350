/*
 * Wraps the general text input row with the settings for a log's remark: its length limit,
 * suggestions and texts. The suggestions come from the store through the connected export, while
 * the value and what happens to a finished text belong to the caller.
 */
import { useMemo } from 'react';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { useLatestCallback } from '#design_system/primitives/latest_callback.ts';
import { selectDriverHosSuggestedRemarks } from '#driver/hos/daily_log/remark_form_selectors.ts';
import { ELD_REMARK_MAX_LENGTH, ELD_REMARK_MIN_LENGTH } from '#driver/hos/logs/remark_constants.ts';
import { GlobalInputRowComponent } from '#driver/input_pages/global_input_row_component.tsx';
import type { TextFormDetails } from '#frame/forms/active_input_form_state.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends TranslateProps {
  /** Already translated. */
  readonly label: string;
  readonly required?: boolean | undefined;
  readonly value?: string | undefined;
  /**
   * The component does not store the text itself; nothing is dispatched here, so the caller must
   * keep it.
   */
  readonly onComplete: (text: string) => void;
  readonly suggestions: readonly string[];
  readonly testID?: string | undefined;
  readonly accessibilityLabel?: string | undefined;
}

/** The remark of a log. Its least length is for the page to check. */
function DriverHosRemarkInputRow({
  label,
  required,
  value,
  onComplete,
  suggestions,
  testID,
  accessibilityLabel,
  translate,
}: Props) {
  const complete = useLatestCallback(onComplete);
  // Memoized so that the object keeps its identity until the suggestions or the translation
  // change. The maximum is handed over as a limit, but the minimum appears only in the
  // placeholder, so a shorter text can still reach `onComplete`. Spaces at the start are left out
  // of the character count.
  const textFormDetails = useMemo(
    (): TextFormDetails => ({
      characterLimit: ELD_REMARK_MAX_LENGTH,
      characterLimitTranslatorKey: 'hos-eldRemarkCharactersRemaining',
      ignoreLeadingWhiteSpaceInCharCount: true,
      suggestions,
      placeholder: translate('reusable-phrase-minChars', { num: ELD_REMARK_MIN_LENGTH }),
    }),
    [suggestions, translate],
  );
  return (
    <GlobalInputRowComponent
      accessibilityLabel={accessibilityLabel}
      inputType="text"
      label={label}
      onComplete={complete}
      required={required}
      submitButtonText={translate('reusable-verb-save')}
      testID={testID}
      textFormDetails={textFormDetails}
      value={value}
    />
  );
}

/**
 * `suggestions` is filled by the selector, so pages do not pass it; the sample list stands in for
 * the store's.
 */
export const DriverHosRemarkInputRowComponent = makeConnectedComponent({
  name: 'DriverHosRemarkInputRow',
  component: withTranslate(DriverHosRemarkInputRow),
  selectors: { suggestions: selectDriverHosSuggestedRemarks },
  mapDispatchToProps: {},
  mocks: {
    label: ['Remark'],
    required: [true, false],
    value: ['Pre-trip inspection', undefined],
    onComplete: [() => {}],
    suggestions: [['Fueling', 'Loading']],
  },
});
