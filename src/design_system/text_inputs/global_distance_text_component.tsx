/*
 * Shows a distance given in meters as a whole number with its unit. Number and unit are worked out
 * separately, joined by the formatter in the language of the context, and given to the general
 * text component as finished text.
 */
import { useContext } from 'react';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent, globalTextComponentMocks } from '#design_system/primitives/global_text_component.tsx';
import type { GlobalDistanceTextProps } from '#design_system/text_inputs/text_inputs_types.ts';
import { GlobalDistanceTarget, globalDistanceGetDisplayedVal, globalDistanceGetUnit } from '#localization/distances.ts';
import { LocalizationContext } from '#localization/localization_context.tsx';
import { formatWholeMeasure } from '#localization/measure_texts.ts';

/** A distance in whole kilometers or miles: "61,250 mi". */
function GlobalDistanceText(props: GlobalDistanceTextProps) {
  // `children` is taken out because the text component shows children before any other content,
  // and they would hide the distance.
  const { valueMeters, locale, unitOverride, children: _, ...textProps } = props;
  const { language } = useContext(LocalizationContext).texts;
  // A value that can't be displayed is shown as 0. The unit below has to be asked for with the
  // same locale and override, or it wouldn't fit the number.
  const value = globalDistanceGetDisplayedVal(valueMeters, locale, unitOverride) ?? 0;
  const label = globalDistanceGetUnit(locale, unitOverride);
  return (
    <GlobalTextComponent
      {...textProps}
      dangerouslyInjectUntranslatedText={formatWholeMeasure({ value, label }, language)}
    />
  );
}

/**
 * The two text props are reset after the spread, since this component supplies the text itself.
 */
export const GlobalDistanceTextComponent = makeDumbComponent<GlobalDistanceTextProps>({
  name: 'GlobalDistanceText',
  component: GlobalDistanceText,
  mocks: {
    ...globalTextComponentMocks,
    children: [undefined],
    dangerouslyInjectUntranslatedText: [undefined],
    valueMeters: [123_456, 0],
    locale: ['us', 'ca', 'gb', undefined],
    unitOverride: [undefined, GlobalDistanceTarget.km, GlobalDistanceTarget.mi],
  },
});
