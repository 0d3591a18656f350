import { EuHosStatusType } from '#driver/eu_hos/eu_hos_constants.ts';
import { EuHosSource } from '#driver/eu_hos/eu_hours_view_mode_constants.ts';

export interface EuHosStatus {
  /** An `EuHosStatusType`. */
  readonly status: number;
  readonly setAtMs: number;
  /** An `EuHosSource`: whether the phone or a tachograph has set the status. */
  readonly source: number;
}

/** Under the EU's rules a driver has no log, only his current status. Absent while none is known. */
export type DriverEuHosStatusState = EuHosStatus | undefined;

export const initialDriverEuHosStatusState: DriverEuHosStatusState = undefined;
export const mockDriverEuHosStatusState: EuHosStatus = {
  status: EuHosStatusType.WORKING,
  setAtMs: 1_588_684_420_000,
  source: EuHosSource.Mobile,
};
export const simpleEuHosStatus: EuHosStatus = {
  status: EuHosStatusType.DRIVING,
  setAtMs: 1000,
  source: EuHosSource.Mobile,
};

export interface DriverEuHosStatusChangeComponentState {
  /** What the driver has tapped on the change page. */
  readonly selectedDutyStatusId: number | undefined;
}

export const initialDriverHosEuStatusChangeComponentState: DriverEuHosStatusChangeComponentState = {
  selectedDutyStatusId: undefined,
};
export const mockDriverEuHosStatusChangeComponentState: DriverEuHosStatusChangeComponentState = {
  selectedDutyStatusId: EuHosStatusType.DRIVING,
};
