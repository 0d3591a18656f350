/**
 * Names the kinds of wizard, each key equal to its value.
 */
export const DriverWizardTypes = {
  driverSigninWizard: 'driverSigninWizard',
  driverStopArrivalWizard: 'driverStopArrivalWizard',
} as const;
export type DriverWizardType = keyof typeof DriverWizardTypes;
