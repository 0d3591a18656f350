/** The kinds of exemption that a driver can claim. */
export const ExemptionTypeBigDay = 0;
export const ExemptionTypeAdverseWeather = 1;
export const ExemptionTypeDeferOffDuty = 2;
export const ExemptionTypeCanadaAdverseDriving = 3;
export const ExemptionTypeUtility = 4;
export const ExemptionTypeUsShortHaul = 5;

/** The regional variant of an exemption. */
export const US_INTERSTATE_BIG_DAY_EXEMPTION = 0;
export const US_INTERSTATE_ADVERSE_WEATHER_EXEMPTION = 1;
export const CANADA_SOUTH_DEFER_OFF_DUTY_EXEMPTION = 2;
export const CANADA_SOUTH_ADVERSE_DRIVING_EXEMPTION = 3;
export const CANADA_NORTH_ADVERSE_DRIVING_EXEMPTION = 4;
export const US_INTERSTATE_UTILITY_EXEMPTION = 5;
export const US_SHORT_HAUL_PASSENGER_EXEMPTION = 6;
export const US_SHORT_HAUL_PROPERTY_EXEMPTION = 7;
export const US_SHORT_HAUL_HUNDRED_FIFTY_NON_CDL_PROPERTY_EXEMPTION = 8;

/** What a claimed exemption changes, in hours. */
export interface ExemptionSetting {
  readonly Id: number;
  readonly Name: string;
  readonly MaxShiftHoursChange: number;
  readonly MaxDriveHoursChange: number;
  readonly MaxOnDutyHoursChange: number;
  readonly MaxNoRestbreakChange: number;
  readonly CycleLimitOverridePeriod: number;
  /** The limits don't apply at all: nothing is added to them. */
  readonly DisableTimeAdd: boolean;
}

/** 49 CFR 395.1(b)(1). */
const adverseWeatherExemption = exemption({
  Id: US_INTERSTATE_ADVERSE_WEATHER_EXEMPTION,
  Name: 'Adverse weather exemption',
  MaxShiftHoursChange: 2,
  MaxDriveHoursChange: 2,
});
/** Before the rules were revised, on 2020-09-29. */
export const formerAdverseWeatherExemption: ExemptionSetting = { ...adverseWeatherExemption, MaxShiftHoursChange: 0 };

/** Shift type, then exemption type. A shift that isn't here offers no exemption. */
export const exemptionsByShift: Readonly<Record<number, Readonly<Record<number, ExemptionSetting>>>> = {
  1: {
    [ExemptionTypeBigDay]: exemption({
      Id: US_INTERSTATE_BIG_DAY_EXEMPTION,
      Name: '16 hour exemption',
      MaxShiftHoursChange: 2,
    }),
    [ExemptionTypeAdverseWeather]: adverseWeatherExemption,
    [ExemptionTypeUtility]: exemption({
      Id: US_INTERSTATE_UTILITY_EXEMPTION,
      Name: 'Utility Exemption',
      MaxShiftHoursChange: 25,
      MaxDriveHoursChange: 25,
      MaxOnDutyHoursChange: 25,
      MaxNoRestbreakChange: 25,
      CycleLimitOverridePeriod: 25,
      DisableTimeAdd: true,
    }),
  },
  200: {
    [ExemptionTypeAdverseWeather]: adverseWeatherExemption,
  },
  2: { [ExemptionTypeUsShortHaul]: shortHaulExemption(US_SHORT_HAUL_PROPERTY_EXEMPTION) },
  3: { [ExemptionTypeUsShortHaul]: shortHaulExemption(US_SHORT_HAUL_PASSENGER_EXEMPTION) },
  4: { [ExemptionTypeUsShortHaul]: shortHaulExemption(US_SHORT_HAUL_HUNDRED_FIFTY_NON_CDL_PROPERTY_EXEMPTION) },
  10000: {
    [ExemptionTypeDeferOffDuty]: exemption({
      Id: CANADA_SOUTH_DEFER_OFF_DUTY_EXEMPTION,
      Name: 'Defer off duty exemption',
      MaxDriveHoursChange: 2,
      MaxOnDutyHoursChange: 2,
    }),
    [ExemptionTypeCanadaAdverseDriving]: exemption({
      Id: CANADA_SOUTH_ADVERSE_DRIVING_EXEMPTION,
      Name: 'Adverse driving exemption',
      MaxDriveHoursChange: 2,
      MaxOnDutyHoursChange: 2,
    }),
  },
  10001: {
    [ExemptionTypeCanadaAdverseDriving]: exemption({
      Id: CANADA_NORTH_ADVERSE_DRIVING_EXEMPTION,
      Name: 'Adverse driving exemption',
      MaxDriveHoursChange: 2,
    }),
  },
};

/**
 * Exemptions that hold for a whole shift, not for a calendar day. The big day counts as one only for drivers with the
 * shift-based big-day feature.
 */
export const ShiftBasedExemptions: Readonly<Record<number, true>> = {
  [ExemptionTypeBigDay]: true,
  [ExemptionTypeAdverseWeather]: true,
  [ExemptionTypeCanadaAdverseDriving]: true,
};

export { ShiftBasedExemptions as SHIFT_BASED_EXEMPTIONS };

function shortHaulExemption(Id: number): ExemptionSetting {
  return exemption({ Id, Name: 'US Short Haul Exemption', MaxNoRestbreakChange: 25, DisableTimeAdd: true });
}

function exemption(setting: Partial<ExemptionSetting> & Pick<ExemptionSetting, 'Id' | 'Name'>): ExemptionSetting {
  return {
    MaxShiftHoursChange: 0,
    MaxDriveHoursChange: 0,
    MaxOnDutyHoursChange: 0,
    MaxNoRestbreakChange: 0,
    CycleLimitOverridePeriod: 0,
    DisableTimeAdd: false,
    ...setting,
  };
}
