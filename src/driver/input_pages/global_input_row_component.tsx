/*
 * Shows one field of a form as a row and, when pressed, describes that field in the active input
 * form and opens the page that edits it. The row keeps no state of its own: the edited value
 * returns through the `onComplete` that was handed along, and the row shows it once its parent
 * passes it in as `value`.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import type { IconProps } from '#design_system/icons/icons_types.ts';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import type { ThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { globalUpdateActiveInputForm } from '#frame/forms/active_input_form_actions.ts';
import type { ActiveInputFormState } from '#frame/forms/active_input_form_state.ts';
import type { TranslateProps } from '#localization/with_translate.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { navigateToInputFormNumber, navigateToInputFormText } from '#navigation/navigate_to_driver_actions.ts';

/**
 * Only 'number' opens the number page; the other three open the text page, and of those only
 * 'text' takes its details along.
 */
type InputType = 'text' | 'number' | 'option' | 'signature';

/** All but the first and the last few describe the form on the page that the row opens. */
export interface GlobalInputRowProps extends Partial<Omit<ActiveInputFormState, 'name'>> {
  readonly inputType: InputType;
  /** Already translated. */
  readonly label: string;
  readonly required?: boolean | undefined;
  /** What the row shows, where that says more than the value that is edited. */
  readonly shownValue?: string | undefined;
  readonly testID?: string | undefined;
  readonly accessibilityLabel?: string | undefined;
}

interface Props extends GlobalInputRowProps, ThemedProps, TranslateProps {
  readonly updateActiveInputForm: (form: Partial<ActiveInputFormState>) => void;
  readonly navigateToInputFormText: () => void;
  readonly navigateToInputFormNumber: () => void;
}

/** A field of a form: its value, and the way to the page that edits it. */
function GlobalInputRow(props: Props) {
  const { inputType, label, value, textFormDetails, numberFormDetails, theme, translate } = props;
  // The default applies to undefined alone, so a `shownValue` of '' leaves the row blank even
  // where there is a value. The page still gets `value`: a row may show '128,400 mi' while 128400
  // is edited.
  const { shownValue = value } = props;

  // The title depends on whether there is a value yet: with 'abc' it uses the edit text, with
  // undefined or '' the enter text. Details that do not fit the input type are set to undefined by
  // name, so the update itself says that they do not apply.
  const openInputPage = () => {
    // The page reads its form while it is made, so the form comes first.
    props.updateActiveInputForm({
      name: `${translate(value ? 'reusable-verb-edit-title' : 'reusable-verb-enter')} ${label}`,
      value,
      submitButtonText: props.submitButtonText,
      onComplete: props.onComplete,
      onBack: props.onBack,
      validator: props.validator,
      textFormDetails: inputType === 'text' ? textFormDetails : undefined,
      numberFormDetails: inputType === 'number' ? numberFormDetails : undefined,
    });
    if (inputType === 'number') props.navigateToInputFormNumber();
    else props.navigateToInputFormText();
  };

  return (
    <GlobalRowComponent
      accessibilityLabel={props.accessibilityLabel}
      header={label}
      isRequired={props.required}
      onPress={openInputPage}
      rightIconProps={ChevronProps[theme]}
      subheaders={[shownValue === undefined ? '' : String(shownValue)]}
      testID={props.testID}
    />
  );
}

/**
 * Built once for all themes; the row picks its entry by the current theme, so rendering makes no
 * new icon props.
 */
export const ChevronProps: ThemedObject<IconProps> = createThemedObject((colors) => ({
  name: 'chevron-right',
  size: 'medium',
  color: colors.blue,
}));

/**
 * Nothing is selected from the store here: value, label and callbacks must come from the parent,
 * while the actions that fill the form and open the pages are bound below.
 */
export const GlobalInputRowComponent = makeConnectedComponent({
  name: 'GlobalInputRow',
  component: withTranslate(withTheme(GlobalInputRow)),
  selectors: {},
  mapDispatchToProps: {
    updateActiveInputForm: globalUpdateActiveInputForm,
    navigateToInputFormText,
    navigateToInputFormNumber,
  },
  mocks: {
    inputType: ['text', 'number', 'option', 'signature'],
    label: ['input here'],
    value: ['test input', undefined],
    required: [false, true],
  },
});
