/*
 * Shows the selected day between two arrows that move it by one day. The parent gives the range,
 * the store gives the selected date, and an arrow dispatches the neighbouring date, which comes
 * back through the selector as the new title.
 */
import { CivilDate } from '#core/time/civil_date.ts';
import { datePattern } from '#core/time/date_time.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalArrowNavBarComponent } from '#design_system/navigation_bars/global_arrow_nav_bar_component.tsx';
import { selectDriverHosLogSelectedDate } from '#driver/hos/days/chart_date_selectors.ts';
import { driverSetHosLogSelectedDate } from '#driver/hos/days/log_date_nav_bar_actions.ts';
import { sampleDate } from '#driver/hos/mocks/mock_log_day.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends TranslateProps {
  /** The oldest and the newest day to which the arrows lead. */
  readonly startDate: CivilDate | undefined;
  readonly endDate: CivilDate | undefined;
  readonly selectedDate: CivilDate | undefined;
  readonly selectDate: (date: CivilDate) => void;
}

function DriverHosLogDateNavBar({ startDate, endDate, selectedDate, selectDate, translate }: Props) {
  // All three dates are needed for the title and the limits, so one missing date is enough to show
  // the loading title with the whole bar disabled.
  if (!startDate || !endDate || !selectedDate)
    return <GlobalArrowNavBarComponent disabled title={`${translate('home-label-loading')}...`} />;
  // The limits are tested by equality and not by order, so the selected date is expected to lie
  // within the range. In a range from the 3rd to the 17th, the right arrow is off on the 17th and
  // the left one leads to the 16th. If both ends are the same day, both arrows are off.
  return (
    <GlobalArrowNavBarComponent
      disableLeftArrow={selectedDate.equals(startDate)}
      disableRightArrow={selectedDate.equals(endDate)}
      onPressLeft={() => selectDate(selectedDate.addDays(-1))}
      onPressRight={() => selectDate(selectedDate.addDays(1))}
      title={selectedDate.format(datePattern('fullDate'))}
    />
  );
}

/**
 * Shared by the range and the selected date in the mocks, so that each end of the range is drawn
 * with its arrow disabled.
 */
const mockDates = { first: new CivilDate(2020, 11, 3), last: new CivilDate(2020, 11, 17) };

export const DriverHosLogDateNavBarComponent = makeConnectedComponent({
  name: 'DriverHosLogDateNavBar',
  component: withTranslate(DriverHosLogDateNavBar),
  selectors: { selectedDate: selectDriverHosLogSelectedDate },
  mapDispatchToProps: { selectDate: driverSetHosLogSelectedDate },
  mocks: {
    startDate: [mockDates.first],
    endDate: [mockDates.last],
    selectedDate: [sampleDate, mockDates.first, mockDates.last, undefined],
  },
});
