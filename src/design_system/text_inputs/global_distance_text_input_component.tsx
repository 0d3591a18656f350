import { useState } from 'react';
import { readTypedNumber } from '#core/texts/typed_number.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import {
  GlobalTextInputComponent,
  globalTextInputComponentMocks,
} from '#design_system/text_inputs/global_text_input_component.tsx';
import type { GlobalDistanceTextInputProps } from '#design_system/text_inputs/text_inputs_types.ts';
import { deviceLocale } from '#device/system/locale.ts';
import {
  GlobalDistanceTarget,
  globalDistanceConvertToMeters,
  globalDistanceGetDisplayedVal,
  globalDistanceGetTarget,
} from '#localization/distances.ts';

type Meters = GlobalDistanceTextInputProps['valueMeters'];

interface Draft {
  readonly text: string;
  readonly meters: Meters;
  /** Whether the text is no number, or an impossible one. It stays until it is put right. */
  readonly isWrong?: boolean;
}

/** The signs that a number may have. A text with anything else, such as a letter, isn't taken. */
const signsOfNumbers = /^[-+\d.,\s'’]*$/;

/**
 * A distance that its caller holds in meters. It is shown in whole kilometers or miles, but not while it is being
 * typed: "1." would turn into "1", and the 5 that follows would make it 15.
 */
function GlobalDistanceTextInput(props: GlobalDistanceTextInputProps) {
  const { valueMeters, onChangeNum, locale, unitOverride, isPossible = () => true, ...textInputProps } = props;
  const [draft, setDraft] = useState<Draft>();

  const change = (text: string) => {
    if (!signsOfNumbers.test(text)) return;
    const typed = text.trim();
    if (typed === '.' || typed === ',') {
      setDraft({ text, meters: valueMeters });
      return;
    }
    const value = typed ? readTypedNumber(typed, deviceLocale.current.groupSeparator()) : 0;
    const distance =
      value === undefined
        ? undefined
        : globalDistanceConvertToMeters(value, globalDistanceGetTarget(locale, unitOverride));
    const isWrong = distance === undefined || !isPossible(distance);
    const meters = text === '' || isWrong ? undefined : distance;
    setDraft({ text, meters, isWrong });
    onChangeNum(meters);
  };

  const shown = globalDistanceGetDisplayedVal(valueMeters, locale, unitOverride);
  const current = draft && isSameDistance(draft.meters, valueMeters) ? draft : undefined;
  return (
    <>
      <GlobalTextInputComponent
        keyboardType="numeric"
        onChangeText={change}
        value={current ? current.text : String(shown ?? '')}
        {...textInputProps}
        onBlur={() => {
          if (!current?.isWrong) setDraft(undefined);
          props.onBlur?.();
        }}
      />
      {current?.isWrong && <GlobalTextComponent fontColor="red" fontSize="small" id="reusable-error-checkNumber" />}
    </>
  );
}

/** Some callers keep whole meters, so less than a meter is no difference. */
function isSameDistance(a: Meters, b: Meters): boolean {
  return typeof a === 'number' && typeof b === 'number' ? Math.abs(a - b) < 1 : (a ?? undefined) === (b ?? undefined);
}

// A caller's own value, handler and keyboard would take the place of the distance's.
const { value, onChangeText, keyboardType, ...textInputMocks } = globalTextInputComponentMocks;

export const GlobalDistanceTextInputComponent = makeDumbComponent<GlobalDistanceTextInputProps>({
  name: 'GlobalDistanceTextInput',
  component: GlobalDistanceTextInput,
  mocks: {
    ...textInputMocks,
    valueMeters: [123_456, 0, undefined],
    onChangeNum: [() => {}],
    locale: ['us', 'ca', 'gb', undefined],
    unitOverride: [undefined, GlobalDistanceTarget.km, GlobalDistanceTarget.mi],
  },
});
