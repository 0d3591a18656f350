/*
 * Shows the title of the Canadian daily log with the driver's name, and below it the date on which
 * the log is displayed. Both values come from the store through the connected component at the
 * end, and the texts come from the translations.
 */
import { StyleSheet } from 'react-native';
import { selectDriverDriverName } from '#accounts/driver_current_drivers_selectors.ts';
import { CivilDate } from '#core/time/civil_date.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { selectDriverHosTodayChartCivilDate } from '#driver/hos/days/chart_date_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends TranslateProps {
  /**
   * Today's chart date, not the day picked in the log, which the table below the header shows.
   * While it is undefined the whole date line is left out, label included.
   */
  readonly today: CivilDate | undefined;
  readonly driverName: string | null | undefined;
}

/**
 * A missing name becomes an empty text, so the title then ends after the dash instead of showing
 * the word null or undefined.
 */
function DriverHosDotInspectionHeaderCanada({ today, driverName, translate }: Props) {
  return (
    <GlobalViewComponent style={styles.header}>
      <GlobalTextComponent
        fontSize="large"
        fontWeight="medium"
      >{`${translate('hos-label-driversDailyLogCanada')} - ${driverName ?? ''}`}</GlobalTextComponent>
      {today && (
        <GlobalTextComponent fontSize="xs">
          <GlobalTextComponent fontSize="xs" fontWeight="bold" id="hos-label-displayedOnCanada" />
          {`: ${today.format('ll')}`}
        </GlobalTextComponent>
      )}
    </GlobalViewComponent>
  );
}

const styles = StyleSheet.create({ header: { gap: distances.xxs, marginBottom: distances.small } });

/**
 * The undefined date among the mocks covers the header without its second line.
 */
export const DriverHosDotInspectionHeaderCanadaComponent = makeConnectedComponent({
  name: 'DriverHosDotInspectionHeaderCanada',
  component: withTranslate(DriverHosDotInspectionHeaderCanada),
  selectors: { today: selectDriverHosTodayChartCivilDate, driverName: selectDriverDriverName },
  mapDispatchToProps: {},
  mocks: { today: [new CivilDate(2019, 11, 6), undefined], driverName: ['Claire Tremblay'] },
});
