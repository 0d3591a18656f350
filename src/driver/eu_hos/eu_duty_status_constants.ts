import { getTitleCaseFromUpperCase } from '#core/texts/title_case.ts';
import type { DutyStatusEntry } from '#design_system/duty_status/duty_status_entry_constants.ts';
import {
  EU_DUTY_STATUS_AVAILABLE,
  EU_DUTY_STATUS_RESTING,
  EU_DUTY_STATUS_WORKING,
} from '#design_system/duty_status/duty_status_entry_constants.ts';
import {
  DRIVING_ABBREV_KEY,
  DRIVING_LABEL_KEY,
  OFF_DUTY_ABBREV_KEY,
  OFF_DUTY_LABEL_KEY,
} from '#design_system/duty_status/duty_status_label_constants.ts';
import { ALTERNATE_EMERALD, ORANGE_300 } from '#design_system/tokens/palette_constants.ts';
import { EuHosStatusType } from '#driver/eu_hos/eu_hos_constants.ts';
import type { TranslationKey } from '#localization/translations/english.ts';

/** How an EU status looks and reads. */
export interface EuDutyStatusEntry extends Omit<DutyStatusEntry, 'Id' | 'chartRepresentationId'> {
  /** An `EuHosStatusType`. */
  readonly Id: number;
  readonly chartRepresentationId: number;
}

const { OFF_DUTY, REST, DRIVING, WORKING, AVAILABLE } = EuHosStatusType;

export const EuDutyStatuses = {
  OffDuty: entry(OFF_DUTY, ['#000000', '#29373f'], ['OFF', OFF_DUTY_LABEL_KEY], ['OFF', OFF_DUTY_ABBREV_KEY]),
  Rest: entry(
    REST,
    ['#1A74DB', '#101e27'],
    ['RESTING', EU_DUTY_STATUS_RESTING],
    ['R', 'eu-hos-duty-status-abbrev-resting'],
  ),
  Driving: entry(DRIVING, [ALTERNATE_EMERALD, '#164f02'], ['DRIVING', DRIVING_LABEL_KEY], ['D', DRIVING_ABBREV_KEY]),
  Working: entry(
    WORKING,
    [ORANGE_300, '#824e00'],
    ['WORKING', EU_DUTY_STATUS_WORKING],
    ['W', 'eu-hos-duty-status-abbrev-working'],
  ),
  Available: entry(
    AVAILABLE,
    ['#484A4D', '#0b5a6a'],
    ['AVAILABLE', EU_DUTY_STATUS_AVAILABLE],
    ['A', 'eu-hos-duty-status-abbrev-available'],
  ),
} as const;

/** For the gallery. */
export const euHosDutyStatusEntries = [
  EuDutyStatuses.OffDuty,
  EuDutyStatuses.Driving,
  EuDutyStatuses.Rest,
  EuDutyStatuses.Working,
];

export function toDutyStatusEntry(status: number | undefined): EuDutyStatusEntry | undefined {
  return Object.values(EuDutyStatuses).find(({ Id }) => Id === status);
}

type Pair = readonly [string, string];

function entry(
  Id: number,
  [Color, DarkColor]: Pair,
  [Label, LabelId]: readonly [string, TranslationKey],
  [Abbreviation, AbbreviationId]: Pair,
): EuDutyStatusEntry {
  return {
    Id,
    Color,
    DarkColor,
    Label,
    LabelId,
    Abbreviation,
    AbbreviationId,
    TitleCaseLabel: getTitleCaseFromUpperCase(Label),
    isDashed: false,
    lineColor: '#302F32',
    chartRepresentationId: Id,
    backendProtoEnum: Id,
  };
}
