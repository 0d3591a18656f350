/*
 * Shows one compact summary of the driver's cycle: the active rule set, the hours used out of the
 * maximum, and the hours that become available tomorrow. Three selectors supply the values, and
 * the row draws nothing unless all the figures are there, so a half-filled line never appears. The
 * translation and theme wrappers around the component supply the words and the colour.
 */
import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import {
  selectDriverHosActiveShiftCycleDescription,
  selectDriverHosCycleAvailableTomorrowDescriptionVariables,
  selectDriverHosCycleDurationUsedDescriptionVariables,
} from '#driver/hos/rules/ruleset_description_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends ThemedProps, TranslateProps {
  /**
   * Both numbers are optional because the selector may have nothing to report; an empty object is
   * a valid value and hides the row.
   */
  readonly cycleDurationUsedDescriptionVariables: { readonly cycleTakenHours?: number; readonly maxOnHours?: number };
  /**
   * Already formatted text such as '35:15', not a number, so it goes into the translation as it
   * is.
   */
  readonly cycleAvailableTomorrowDescriptionVariables: { readonly hoursAvailTomorrow?: string };
  readonly cycleActiveShiftCycleDescription: string;
}

/** How much of the cycle is used, and what tomorrow gives back. */
export function DriverHosCycleSummaryRow(props: Props) {
  const { cycleTakenHours, maxOnHours } = props.cycleDurationUsedDescriptionVariables;
  const { hoursAvailTomorrow } = props.cycleAvailableTomorrowDescriptionVariables;
  const { cycleActiveShiftCycleDescription: description, theme, translate } = props;
  // The hours are compared with undefined and not tested for truth, because 0 hours used is a real
  // figure at the start of a cycle and must still be shown. With 43, 70 and '35:15' the row is
  // drawn; if one of the three is missing, the whole row goes, the description included.
  if (!hoursAvailTomorrow || cycleTakenHours === undefined || maxOnHours === undefined) return null;
  const color = themedColors[theme].gray800;
  // Spread into each text of the row so that they look alike. Font scaling is off, so the system's
  // text size setting doesn't enlarge this line. `as const` keeps 'small' and 'center' as literal
  // types; as plain strings they would not fit props that accept only certain values.
  const text = { allowFontScaling: false, fontColor: color, fontSize: 'small', textAlign: 'center' } as const;
  return (
    <GlobalViewComponent style={styles.summary}>
      {description !== '' && (
        <GlobalTextComponent {...text} fontWeight="medium" testID="hos-cycle-summary-row-active-cycle-description">
          {description}
        </GlobalTextComponent>
      )}
      <GlobalViewComponent style={styles.figures}>
        <GlobalViewComponent style={styles.used}>
          <GlobalIconComponent set="MaterialIcon" name="autorenew" size={iconSizes.small} color={color} />
          <GlobalTextComponent
            {...text}
          >{`${translate('hos-label-cycle')} ${cycleTakenHours} h/${maxOnHours} h`}</GlobalTextComponent>
        </GlobalViewComponent>
        <GlobalTextComponent {...text}>
          {translate('hos-label-availTomorrow', { hoursAvailTomorrow })}
        </GlobalTextComponent>
      </GlobalViewComponent>
    </GlobalViewComponent>
  );
}

/**
 * The two figures sit side by side while they fit and wrap onto two lines on a narrow screen.
 * `columnGap` separates them in the first case and `rowGap` in the second, so both are needed.
 */
const styles = StyleSheet.create({
  summary: { gap: distances.xxs, paddingHorizontal: distances.regular, paddingBottom: distances.regular },
  figures: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    columnGap: distances.regular,
    rowGap: distances.xxs,
  },
  used: { flexDirection: 'row', alignItems: 'center', gap: distances.xxs },
});

export const DriverHosCycleSummaryRowComponent = makeConnectedComponent({
  name: 'DriverHosCycleSummaryRow',
  component: withTranslate(withTheme(DriverHosCycleSummaryRow)),
  selectors: {
    cycleDurationUsedDescriptionVariables: selectDriverHosCycleDurationUsedDescriptionVariables,
    cycleAvailableTomorrowDescriptionVariables: selectDriverHosCycleAvailableTomorrowDescriptionVariables,
    cycleActiveShiftCycleDescription: selectDriverHosActiveShiftCycleDescription,
  },
  mapDispatchToProps: {},
  mocks: {
    cycleDurationUsedDescriptionVariables: [{ cycleTakenHours: 43, maxOnHours: 70 }, {}],
    cycleAvailableTomorrowDescriptionVariables: [{ hoursAvailTomorrow: '35:15' }, {}],
    cycleActiveShiftCycleDescription: ['USA Property (8/70)', ''],
  },
});
