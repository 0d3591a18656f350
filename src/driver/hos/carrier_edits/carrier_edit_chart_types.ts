import type { TimeRange } from '#core/time/time_ranges.ts';
import type { DutyStatusEntry } from '#design_system/duty_status/duty_status_entry_constants.ts';
import type { TeamDriverType } from '#driver/hos/team_driving/team_driving_constants.ts';

export interface CarrierEditChartRow extends TimeRange {
  readonly dutyStatusEntry: DutyStatusEntry | undefined;
  readonly location: string;
  readonly vehicleName?: string | undefined;
  readonly remarks: readonly string[];
  readonly checked: boolean;
  /** The row is a proposed change. */
  readonly pending: boolean;
  readonly teamDriverSwapUuid?: string | undefined;
  readonly dutyStatusModifierLabelId?: string | undefined;
  readonly teamDriverType?: TeamDriverType | undefined;
}
