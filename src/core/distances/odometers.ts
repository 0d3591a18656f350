/** Where a reading comes from. */
export const KorvaneOdometerType = { GPS: 1, OBD: 2 } as const;
export type KorvaneOdometerType = (typeof KorvaneOdometerType)[keyof typeof KorvaneOdometerType];

export interface KorvaneOdometer {
  readonly odometerMeters: number;
  readonly type: KorvaneOdometerType;
}

/** Only a reading that is summed up from positions may be corrected by hand, and a missing one entered. */
export function isEditableOdometer(odometer: { readonly type: number } | null | undefined): boolean {
  return !odometer || odometer.type === KorvaneOdometerType.GPS;
}
