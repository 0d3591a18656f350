/*
 * Lets the driver step through older logs with a left and a right arrow around a title that names
 * the current range. A press only dispatches an action that moves the end of the query window by a
 * month. The new dates and arrow states then come back through the selectors, so the title follows
 * the store and is never computed here.
 */
import { CivilDate } from '#core/time/civil_date.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalArrowNavBarComponent } from '#design_system/navigation_bars/global_arrow_nav_bar_component.tsx';
import {
  driverHosDecrementHosEldQueryWindowEndMsOneMonth,
  driverHosIncrementHosEldQueryWindowEndMsOneMonth,
} from '#driver/hos/download/query_window_actions.ts';
import {
  selectDriverHosOldLogsEndDate,
  selectDriverHosOldLogsStartDate,
  selectDriverHosOldLogsTimePickerNavState,
} from '#driver/hos/old_logs/old_logs_selectors.ts';

interface Props {
  readonly startDate: CivilDate;
  readonly endDate: CivilDate;
  /**
   * Both flags are decided outside the component, which does no date arithmetic to find the limits
   * of the range. They are independent, so one end can be closed while the other stays open.
   */
  readonly navState: { readonly leftArrowDisabled: boolean; readonly rightArrowDisabled: boolean };
  readonly onDecrementTimeRange: () => void;
  readonly onIncrementTimeRange: () => void;
}

function DriverHosOldLogsTimePicker({ startDate, endDate, navState, ...props }: Props) {
  return (
    <GlobalArrowNavBarComponent
      disableLeftArrow={navState.leftArrowDisabled}
      disableRightArrow={navState.rightArrowDisabled}
      onPressLeft={props.onDecrementTimeRange}
      onPressRight={props.onIncrementTimeRange}
      title={`${startDate.format('ll')} - ${endDate.format('ll')}`}
    />
  );
}

/**
 * The sample range runs from May 3 to June 2, 2024, since months in this date type count from one.
 * The two arrow states stand for the two ends of the range.
 */
export const DriverHosOldLogsTimePickerComponent = makeConnectedComponent({
  name: 'DriverHosOldLogsTimePicker',
  component: DriverHosOldLogsTimePicker,
  selectors: {
    startDate: selectDriverHosOldLogsStartDate,
    endDate: selectDriverHosOldLogsEndDate,
    navState: selectDriverHosOldLogsTimePickerNavState,
  },
  mapDispatchToProps: {
    // The extra arrow function drops whatever the press handler is called with, so the action
    // creator runs without arguments.
    onDecrementTimeRange: () => driverHosDecrementHosEldQueryWindowEndMsOneMonth(),
    onIncrementTimeRange: () => driverHosIncrementHosEldQueryWindowEndMsOneMonth(),
  },
  mocks: {
    startDate: [new CivilDate(2024, 5, 3)],
    endDate: [new CivilDate(2024, 6, 2)],
    navState: [
      { leftArrowDisabled: false, rightArrowDisabled: true },
      { leftArrowDisabled: true, rightArrowDisabled: false },
    ],
  },
});
