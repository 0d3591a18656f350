import type { CarrierEditChartRow } from '#driver/hos/carrier_edits/carrier_edit_chart_types.ts';
import { DriverHosLogRowComponent } from '#driver/hos/log_rows/driver_hos_log_row_component.tsx';

export type AnswerCarrierEdit = (answer: { readonly checked: boolean; readonly logMs: number }) => void;

interface Props {
  readonly entry: CarrierEditChartRow;
  /** The entry whose answer this row shows and sets: the first of a swap, else its own. */
  readonly answered: CarrierEditChartRow;
  readonly timezone: string;
  readonly isPendingLog?: boolean;
  readonly onAnswer: AnswerCarrierEdit | undefined;
}

/** A log of the day under review; a proposed one can be accepted or rejected. */
export function CarrierEditLogRow({ entry, answered, timezone, isPendingLog, onAnswer }: Props) {
  if (!entry.dutyStatusEntry) return null;
  const answer = (checked: boolean) => () => onAnswer?.({ checked, logMs: answered.startMs });
  return (
    <DriverHosLogRowComponent
      dutyStatus={entry.dutyStatusEntry}
      dutyStatusModifierLabelId={entry.dutyStatusModifierLabelId}
      endTimeMs={entry.endMs}
      isPendingLog={isPendingLog}
      location={entry.location === '-' ? undefined : entry.location}
      remarks={entry.remarks}
      startTimeMs={entry.startMs}
      teamDriverType={entry.teamDriverType}
      testID="carrierEditLogRow"
      timezone={timezone}
      toggleChecks={
        entry.pending
          ? { checked: answered.checked, onPressCheck: answer(true), onPressCross: answer(false) }
          : undefined
      }
      vehicleName={entry.vehicleName}
    />
  );
}
