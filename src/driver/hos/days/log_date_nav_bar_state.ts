import { CivilDate } from '#core/time/civil_date.ts';

export interface DriverHosLogDateNavBarState {
  /** The day that the daily log, its edit pages, the carrier's edits and the roadside report show. */
  readonly selectedDate?: CivilDate | undefined;
}

export const driverInitialHosLogDateNavBarState: DriverHosLogDateNavBarState = Object.freeze({});

export const mockDriverHosLogDateNavBarState: DriverHosLogDateNavBarState = {
  selectedDate: new CivilDate(2020, 1, 1),
};
