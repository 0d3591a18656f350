/*
 * Offers a list of options from which one is taken in two steps. Pressing a row only moves the
 * mark, which is local state; pressing the button hands the marked option to `onComplete`. Until
 * then the caller learns nothing of the choice.
 */
import { useState } from 'react';
import { ScrollView } from 'react-native';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import type { GlobalOptionSelectInputProps, InputOption } from '#driver/input_pages/input_pages_types.ts';
import type { TranslateProps } from '#localization/with_translate.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

/** One choice among several, which counts when the button is pressed. */
function GlobalOptionSelectInput(props: GlobalOptionSelectInputProps & TranslateProps) {
  const { options, initialSelectedOption, selectButtonText, onComplete, translate } = props;
  // Holds the option object itself, which each row compares with its own. If a caller rebuilds
  // `options` with new objects, no row looks selected any more, while the button still hands over
  // the old object. A later change of `initialSelectedOption` doesn't move the mark.
  const [selected, setSelected] = useState(initialSelectedOption);
  return (
    <GlobalViewComponent style={flexOne}>
      <ScrollView>
        {options.map((option) => (
          <GlobalSelectableRowComponent
            key={option.value}
            header={option.label}
            onPress={() => setSelected(option)}
            selectState={option === selected ? 'selected' : 'unselected'}
            style="radio"
            subheaders={[option.sublabel]}
            testID={option.testID}
          />
        ))}
      </ScrollView>
      <GlobalButtonDrawerComponent
        primary={{
          label: selectButtonText ?? translate('reusable-verb-select'),
          onPress: () => {
            // The button stays enabled with nothing marked, so a press without a selection has to
            // end here.
            if (selected) onComplete?.(selected);
          },
          testID: 'option-select-input-button-primary',
        }}
      />
    </GlobalViewComponent>
  );
}

const options: readonly InputOption[] = [
  { label: 'Day', value: 'day' },
  { label: 'Night', value: 'night' },
  { label: 'Auto', sublabel: 'Day or night by the sun', value: 'auto' },
];

/**
 * As a tuple, `options` is known to have a first entry, which the mocks of the page around this
 * list read. The initial option is taken from the same array, since an equal copy would mark no
 * row.
 */
export const globalOptionSelectInputMocks = {
  options: [options] as const,
  initialSelectedOption: [options[0], undefined],
  selectButtonText: [undefined, 'Save'],
  onComplete: [() => {}],
};

export const GlobalOptionSelectInputComponent = makeDumbComponent<GlobalOptionSelectInputProps>({
  name: 'GlobalOptionSelectInput',
  component: withTranslate(GlobalOptionSelectInput),
  mocks: globalOptionSelectInputMocks,
});
