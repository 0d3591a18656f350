import { globalEnqueueBigButtonBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { formatDateTime } from '#core/time/date_time.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import type { HosEditConflictLog } from '#driver/hos/charts/chart_graphic_types.ts';
import { sampleChosenRange, sampleDay } from '#driver/hos/mocks/mock_log_day.ts';
import type { ShowBigButtonAlert } from '#driver/hos_pages/graph_edit/edit_warning_row.tsx';
import { EditWarningRow } from '#driver/hos_pages/graph_edit/edit_warning_row.tsx';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends TranslateProps {
  readonly conflictLogs: readonly HosEditConflictLog[] | undefined;
  readonly timezone: string;
  readonly showAlert: ShowBigButtonAlert;
}

/** The recorded driving in an edit's range, which stays as it is. */
function DriverHosGraphEditConflictRows({ conflictLogs, timezone, showAlert, translate }: Props) {
  if (!conflictLogs?.length) return null;
  const clock = (ms: number) => formatDateTime(ms, 'LT', timezone);
  return (
    <EditWarningRow
      alertTitle={{ id: 'hos-message-unableToEditDriveTime' }}
      header={translate('hos-message-unableToEditDriveTime')}
      icon="warning"
      introduction={translate('hos-alerts-driveTimeOverwritePrevented')}
      points={conflictLogs.map(({ log, endMs }) => `${clock(log.logAtMs)} ${endMs ? `- ${clock(endMs)}` : ''}`)}
      showAlert={showAlert}
      testID="driver-hos-graph-edit-conflict-row"
    />
  );
}

export const DriverHosGraphEditConflictRowsComponent = makeConnectedComponent({
  name: 'DriverHosGraphEditConflictRows',
  component: withTranslate(DriverHosGraphEditConflictRows),
  selectors: {},
  mapDispatchToProps: { showAlert: globalEnqueueBigButtonBlockingAlert },
  mocks: { conflictLogs: [sampleChosenRange.editConflictLogs, []], timezone: [sampleDay.timezone] },
});
