import { DAYS_IN_WEEK, SECONDS_IN_DAY } from '#core/time/time_constants.ts';

/** The period of the score that the safety web page shows. */
export const DEFAULT_WEBVIEW_SAFETY_SCORE_DURATION_SECOND = DAYS_IN_WEEK * SECONDS_IN_DAY;

/** The lower, the better. */
export const EcoDrivingGrades = { A: 1, B: 2, C: 3, D: 4, E: 5, F: 6, G: 7 } as const;

export const INT_GRADE_TO_GRADE_DISPLAY_PROPS_MAP: Readonly<Record<number, string>> = Object.fromEntries(
  Object.entries(EcoDrivingGrades).map(([letter, grade]) => [grade, letter]),
);

/** In place of a figure that is absent or hidden. */
export const NO_FIGURE = '-';

/** In the order shown. The backend has a field for each name with "Score", and one with "Grade". */
export const ecoDrivingFactors = [
  { name: 'highEngineTorque', flag: 'highEngineTorque', translationKey: 'driverScoreDashboard-ecoDriving-lowTorque' },
  { name: 'cruiseControl', flag: 'cruiseControl', translationKey: 'driverScoreDashboard-ecoDriving-cruiseControl' },
  { name: 'anticipation', flag: 'anticipation', translationKey: 'driverScoreDashboard-ecoDriving-anticipation' },
  {
    name: 'aboveSpeedThreshold',
    flag: 'aboveSpeedThreshold',
    translationKey: 'driverScoreDashboard-ecoDriving-speeding',
  },
  { name: 'idle', flag: 'idling', translationKey: 'driverScoreDashboard-ecoDriving-lowIdling' },
  { name: 'greenBand', flag: 'greenBand', translationKey: 'driverScoreDashboard-ecoDriving-greenBandRpm' },
  { name: 'coasting', flag: 'coasting', translationKey: 'driverScoreDashboard-ecoDriving-coasting' },
] as const;
