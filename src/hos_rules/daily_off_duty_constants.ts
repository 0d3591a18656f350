import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import {
  DISCONNECTED_ID,
  DRIVING_ID,
  OFF_DUTY_ID,
  ON_DUTY_ID,
  PERSONAL_CONVEYANCE_ID,
  SLEEPER_ID,
  YARD_MOVE_ID,
} from '#hos_rules/duty_status_constants.ts';

export const DailyOffDutyTypes = {
  NONE_DAILY_OFFDUTY: 0,
  CANADA_EXTRAPROVINCIAL_SOUTH_DAILY_OFFDUTY: 1,
  CANADA_EXTRAPROVINCIAL_NORTH_DAILY_OFFDUTY: 2,
} as const;
type DailyOffDutyType = (typeof DailyOffDutyTypes)[keyof typeof DailyOffDutyTypes];

export interface DailyOffDutyDeferralSetting {
  /** Hours off duty that may move from day one to day two. */
  readonly DeferralAllowanceHours: number;
  readonly TwoDayMinOffDutyHours: number;
  readonly TwoDayMaxDrivingHours: number;
}

/** The Canadian rule that a day must hold a number of hours off duty, beside the rest between shifts. */
export interface DailyOffDutySetting {
  readonly Type: number;
  readonly Label: string;
  readonly Enabled: boolean;
  readonly RequiredTotalOffDutyHours: number;
  /** The part of them that must lie outside the rest that ends a shift. */
  readonly RequiredNonResetOffDutyHours: number;
  readonly ResetBreakThresholdHours: number;
  /** Shorter periods off duty don't count. */
  readonly QualifyingThresholdMinutes: number;
  readonly DailyOffDutyDeferralSetting: DailyOffDutyDeferralSetting | null;
  readonly QualifyingOffDutyStates: readonly DutyStatusId[];
  readonly QualifyingDrivingStates: readonly DutyStatusId[];
  readonly QualifyingOnDutyStates: readonly DutyStatusId[];
  /** Hours of the requirement from which a claimed adverse driving exemption frees the driver. */
  readonly AdverseWeatherExemptOffDutyHours: number;
  readonly ShiftLimits: null;
}

const canadianStates = {
  QualifyingOffDutyStates: [OFF_DUTY_ID, SLEEPER_ID, DISCONNECTED_ID, PERSONAL_CONVEYANCE_ID],
  QualifyingDrivingStates: [DRIVING_ID],
  QualifyingOnDutyStates: [ON_DUTY_ID, DRIVING_ID, YARD_MOVE_ID],
};

export const DailyOffDutySettings: Readonly<Record<number, DailyOffDutySetting>> = {
  [DailyOffDutyTypes.NONE_DAILY_OFFDUTY]: {
    Type: DailyOffDutyTypes.NONE_DAILY_OFFDUTY,
    Label: '',
    Enabled: false,
    RequiredTotalOffDutyHours: 0,
    RequiredNonResetOffDutyHours: 0,
    ResetBreakThresholdHours: 0,
    QualifyingThresholdMinutes: 0,
    DailyOffDutyDeferralSetting: null,
    QualifyingOffDutyStates: [],
    QualifyingDrivingStates: [],
    QualifyingOnDutyStates: [],
    AdverseWeatherExemptOffDutyHours: 0,
    ShiftLimits: null,
  },
  [DailyOffDutyTypes.CANADA_EXTRAPROVINCIAL_SOUTH_DAILY_OFFDUTY]: {
    Type: DailyOffDutyTypes.CANADA_EXTRAPROVINCIAL_SOUTH_DAILY_OFFDUTY,
    Label: 'Canada South',
    Enabled: true,
    RequiredTotalOffDutyHours: 10,
    RequiredNonResetOffDutyHours: 2,
    ResetBreakThresholdHours: 8,
    QualifyingThresholdMinutes: 30,
    DailyOffDutyDeferralSetting: { DeferralAllowanceHours: 2, TwoDayMinOffDutyHours: 20, TwoDayMaxDrivingHours: 26 },
    ...canadianStates,
    AdverseWeatherExemptOffDutyHours: 2,
    ShiftLimits: null,
  },
  [DailyOffDutyTypes.CANADA_EXTRAPROVINCIAL_NORTH_DAILY_OFFDUTY]: {
    Type: DailyOffDutyTypes.CANADA_EXTRAPROVINCIAL_NORTH_DAILY_OFFDUTY,
    Label: 'Canada North',
    Enabled: true,
    RequiredTotalOffDutyHours: 8,
    RequiredNonResetOffDutyHours: 0,
    ResetBreakThresholdHours: 8,
    QualifyingThresholdMinutes: 30,
    DailyOffDutyDeferralSetting: null,
    ...canadianStates,
    AdverseWeatherExemptOffDutyHours: 0,
    ShiftLimits: null,
  },
} satisfies { [Type in DailyOffDutyType]: DailyOffDutySetting & { Type: Type } };

/** The first and the second day of a deferral of daily off-duty time. */
export const DeferralOffDutyDayOne = 1;
export const DeferralOffDutyDayTwo = 2;
