import { globalEnqueueBaseBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { DutyStatuses } from '#design_system/duty_status/duty_status_entry_constants.ts';
import type { HosDailyLogRow } from '#driver/hos/daily_log/daily_log_rows.ts';
import { driverHosEditBeginExisting } from '#driver/hos/graph_edit/driver_hos_graph_edit_actions.ts';
import { DriverHosLogRowComponent } from '#driver/hos/log_rows/driver_hos_log_row_component.tsx';
import { selectDriverHosBorderCheckLog } from '#driver/hos/logs/driver_hos_logs_selectors.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { simpleHosLogForDriver1 } from '#driver/hos/mocks/mock_hos_records.ts';
import { sampleDay, sampleHour } from '#driver/hos/mocks/mock_log_day.ts';
import { ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';

interface Props extends HosDailyLogRow {
  readonly borderCheckLog: HosLog | null;
  readonly beginEdit: (log: Parameters<typeof driverHosEditBeginExisting>[0]) => void;
  readonly showAlert: (alert: Parameters<typeof globalEnqueueBaseBlockingAlert>[0]) => void;
}

/** A log of the selected day, with the way to edit it or the reason why there is none. */
function DriverHosDailyLogLogRow({
  log,
  borderCheckLog,
  dutyStatus,
  gpsLocation,
  editDisabled,
  isAutoDutyLog,
  beginEdit,
  showAlert,
  ...row
}: Props) {
  if (!dutyStatus) return null;
  const { startTimeMs, endTimeMs, isRemarkOnlyLog, remarks, vehicleName } = row;
  // The border check only shows this one: an edit would put it on record.
  const isMadeUp = startTimeMs === borderCheckLog?.logAtMs;
  const onPressEdit = () =>
    beginEdit({
      dutyStatusId: dutyStatus.Id,
      isAutoDutyLog,
      isRemarkOnlyLog,
      startTimeMs,
      endTimeMs,
      remarks,
      vehicleName,
      gpsLocation,
      manualLocation: log.manualLocation,
    });
  const onPressDisabledEdit = () =>
    showAlert({
      title: {
        id: isAutoDutyLog ? 'hos-message-autoDutyLogsCannotBeEdited' : 'hos-message-certifiedLogsCannotBeEdited',
      },
      primaryButtonText: { id: 'reusable-interjection-okAllCaps' },
      dismissOnPressMask: true,
    });
  return (
    <DriverHosLogRowComponent
      {...row}
      dutyStatus={dutyStatus}
      editButton={
        isMadeUp ? undefined : { onPressEdit, onPressDisabledEdit, disabled: editDisabled, testID: row.testID }
      }
    />
  );
}

export const DriverHosDailyLogLogRowComponent = makeConnectedComponent({
  name: 'DriverHosDailyLogLogRow',
  component: DriverHosDailyLogLogRow,
  selectors: { borderCheckLog: selectDriverHosBorderCheckLog },
  mapDispatchToProps: { beginEdit: driverHosEditBeginExisting, showAlert: globalEnqueueBaseBlockingAlert },
  mocks: {
    log: [{ ...simpleHosLogForDriver1(1, sampleHour(6), ON_DUTY_ID), pending: false }],
    borderCheckLog: [null],
    startTimeMs: [sampleHour(6)],
    endTimeMs: [sampleHour(6.5)],
    dutyStatus: [DutyStatuses.OnDuty],
    location: ['1.2 mi NW Reno, NV'],
    timezone: [sampleDay.timezone],
    remarks: [['Pre-trip inspection']],
    testID: ['hosLogRow_0'],
    editDisabled: [false, true],
    isAutoDutyLog: [false, true],
    isRemarkOnlyLog: [false, true],
    isPendingLog: [false, true],
  },
});
