/** The gauges of the HOS home page, in the order in which they stand there. */
export const DialsUS = ['break', 'drive', 'shift', 'cycle'] as const;
export const DialsCanadaSouth = [
  'canadaDrive',
  'canadaOnDuty',
  'shift',
  'canadaNonResetOffDuty',
  'canadaDailyOffDuty',
] as const;
export const DialsCanadaNorth = ['canadaDrive', 'canadaOnDuty', 'shift', 'canadaNorthShiftReset'] as const;
