export type ScoreDateTab = '7d' | '30d' | 'custom';

export interface DriverScoreDashboardPageState {
  /** Of the custom range, in whole days of the phone's zone. They count only while its tab is chosen. */
  readonly startDateMs?: number;
  readonly endDateMs?: number;
  readonly activeDateTab: ScoreDateTab;
  readonly ecoDrivingDisplayType: 'scores' | 'grades';
}

export const initialDriverScoreDashboardPageState: DriverScoreDashboardPageState = {
  activeDateTab: '7d',
  ecoDrivingDisplayType: 'scores',
};

export const mockDriverScoreDashboardPageState: DriverScoreDashboardPageState = {
  ...initialDriverScoreDashboardPageState,
  ecoDrivingDisplayType: 'grades',
};
