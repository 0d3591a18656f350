/** What can set a status, by the backend's numbers. */
export const EuHosSource = { Mobile: 0, LiveTachograph: 1, TachographDriverFile: 2, AllTachograph: 3 } as const;
export type EuHosSource = (typeof EuHosSource)[keyof typeof EuHosSource];

/** Whether a driver's hours come from the tachograph, from the phone, or from both. */
export const ViewMode = { EuTachoOnly: 'eu_tacho_only', EuHosTacho: 'eu_hos_tacho', EuHosOnly: 'eu_hos_only' } as const;
export type ViewMode = (typeof ViewMode)[keyof typeof ViewMode];
