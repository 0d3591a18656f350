import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavRowComponent } from '#design_system/rows/global_nav_row_component.tsx';
import { selectDriverHosAdditionalHoursOptionForSelectedChartDate } from '#driver/hos/charts/selected_chart_selectors.ts';
import { AdditionalHoursOption } from '#driver/hos/days/hos_chart_types.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';

interface Props extends TranslateProps {
  readonly option: number;
  readonly onPress: () => void;
}

function DriverHosDailyLogAdditionalHoursRow({ option, onPress, translate }: Props) {
  const choice =
    option === AdditionalHoursOption.None
      ? translate('reusable-label-additionalHoursNone')
      : `${translate('reusable-label-option')} ${option}`;
  return (
    <GlobalNavRowComponent
      header={translate('reusable-label-additionalHours')}
      onPress={onPress}
      subheaders={[choice]}
      testID="driver-hos-daily-log-more-section-additionalHours"
    />
  );
}

export const DriverHosDailyLogAdditionalHoursRowComponent = makeConnectedComponent({
  name: 'DriverHosDailyLogAdditionalHoursRow',
  component: withTranslate(DriverHosDailyLogAdditionalHoursRow),
  selectors: { option: selectDriverHosAdditionalHoursOptionForSelectedChartDate },
  mapDispatchToProps: { onPress: () => globalNavigate(KorvaneDriverPaths.hosAdditionalHoursOptions) },
  mocks: { option: [AdditionalHoursOption.None, AdditionalHoursOption.NotRecorded] },
});
