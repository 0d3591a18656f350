/*
 * Builds one record for each duty status, with its id, texts, translation keys, colors, chart row
 * and backend number. The palette feeds Colors, Colors feeds the shared looks, and entry() merges
 * a look with the texts and the defaults into the finished record. Two further records describe
 * the choices that end personal conveyance and a yard move; they reuse the id and look of the
 * status that follows. All of this runs once, while the module loads, so Colors and the looks have
 * to stand above DutyStatuses.
 */
import { getTitleCaseFromUpperCase } from '#core/texts/title_case.ts';
import {
  AUTO_DUTY,
  AUTO_DUTY_ABBREV_KEY,
  AUTO_DUTY_LABEL_KEY,
  AUTO_DUTY_SHORT,
  DISCONNECTED,
  DISCONNECTED_ABBREV_KEY,
  DISCONNECTED_LABEL_KEY,
  DISCONNECTED_SHORT,
  DRIVING,
  DRIVING_ABBREV_KEY,
  DRIVING_LABEL_KEY,
  DRIVING_SHORT,
  OFF_DUTY,
  OFF_DUTY_ABBREV_KEY,
  OFF_DUTY_END_PERSONAL_CONVEYANCE,
  OFF_DUTY_END_PERSONAL_CONVEYANCE_ABBREV_KEY,
  OFF_DUTY_END_PERSONAL_CONVEYANCE_LABEL_KEY,
  OFF_DUTY_LABEL_KEY,
  OFF_DUTY_SHORT,
  ON_DUTY,
  ON_DUTY_ABBREV_KEY,
  ON_DUTY_END_YARD_MOVE,
  ON_DUTY_END_YARD_MOVE_ABBREV_KEY,
  ON_DUTY_END_YARD_MOVE_LABEL_KEY,
  ON_DUTY_LABEL_KEY,
  ON_DUTY_SHORT,
  PERSONAL_CONVEYANCE,
  PERSONAL_CONVEYANCE_ABBREV_KEY,
  PERSONAL_CONVEYANCE_LABEL_KEY,
  PERSONAL_CONVEYANCE_SHORT,
  SLEEPER,
  SLEEPER_ABBREV_KEY,
  SLEEPER_LABEL_KEY,
  SLEEPER_SHORT,
  WAITING_TIME,
  WAITING_TIME_ABBREV_KEY,
  WAITING_TIME_LABEL_KEY,
  WAITING_TIME_SHORT,
  YARD_MOVE,
  YARD_MOVE_ABBREV_KEY,
  YARD_MOVE_LABEL_KEY,
  YARD_MOVE_SHORT,
} from '#design_system/duty_status/duty_status_label_constants.ts';
import {
  GREEN_400,
  GREEN_700,
  NEUTRAL_100,
  NEUTRAL_200,
  NEUTRAL_500,
  NEUTRAL_600,
  NEUTRAL_700,
  NEUTRAL_900,
  ORANGE_100,
  ORANGE_300,
  ORANGE_600,
} from '#design_system/tokens/palette_constants.ts';
import { DutyStatusBackendProtoId, DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import type { TranslationKey } from '#localization/translations/english.ts';

/** How a duty status looks and reads, everywhere in the program. */
export interface DutyStatusEntry {
  /**
   * Not unique among DutyStatuses: the two records that end a special status repeat the id of
   * OffDuty or OnDuty.
   */
  readonly Id: DutyStatusId;
  readonly Color: string;
  readonly DarkColor: string;
  /** In capitals, as inspectors know it. */
  readonly Label: string;
  readonly Abbreviation: string;
  /**
   * Derived from Label in entry(), so a change of the English label reaches it too.
   */
  readonly TitleCaseLabel: string;
  /** Translation keys of the label and the abbreviation. */
  readonly LabelId: TranslationKey;
  readonly AbbreviationId: string;
  /**
   * False unless the look says otherwise, as it does for yard move and personal conveyance.
   */
  readonly isDashed: boolean;
  /** The row of the log chart that draws the status and counts its time: 0 off duty, 1 sleeper, 2 driving, 3 on duty. */
  readonly chartRepresentationId: 0 | 1 | 2 | 3;
  readonly lineColor: string;
  /**
   * The number of Unknown where the backend's list doesn't name the status.
   */
  readonly backendProtoEnum: number;
}

export const Colors = {
  DRIVING: GREEN_400,
  NIGHT_DRIVING: GREEN_700,
  ON_DUTY: ORANGE_300,
  NIGHT_ON_DUTY: ORANGE_600,
  YARD_MOVE: ORANGE_100,
  OFF_DUTY: NEUTRAL_500,
  NIGHT_OFF_DUTY: NEUTRAL_600,
  PERSONAL_CONVEYANCE: NEUTRAL_100,
  SLEEPER_BERTH: NEUTRAL_900,
  NIGHT_SLEEPER_BERTH: NEUTRAL_700,
  DISCONNECTED: NEUTRAL_200,
  NIGHT_DISCONNECTED: NEUTRAL_200,
  CHART_LINE_CONNECTED: NEUTRAL_700,
  CHART_LINE_DISCONNECTED: NEUTRAL_500,
  DEPRECATED_DARK_BLUE: 'rgba(44, 110, 183, 1.0)',
} as const;

// The first four statuses are the rows of the chart; the others are drawn on one of them.
const offDuty = { chartRepresentationId: 0, Color: Colors.OFF_DUTY, DarkColor: Colors.NIGHT_OFF_DUTY } as const;
const sleeper = {
  chartRepresentationId: 1,
  Color: Colors.SLEEPER_BERTH,
  DarkColor: Colors.NIGHT_SLEEPER_BERTH,
} as const;
const driving = { chartRepresentationId: 2, Color: Colors.DRIVING, DarkColor: Colors.NIGHT_DRIVING } as const;
const onDuty = { chartRepresentationId: 3, Color: Colors.ON_DUTY, DarkColor: Colors.NIGHT_ON_DUTY } as const;
/**
 * Drawn on the off duty row, so its time counts there. It is the one look here with a line color
 * of its own; the others get the default from entry().
 */
const disconnected = {
  chartRepresentationId: 0,
  Color: Colors.DISCONNECTED,
  DarkColor: Colors.NIGHT_DISCONNECTED,
  lineColor: Colors.CHART_LINE_DISCONNECTED,
} as const;
/**
 * Spread after another look, it changes only the dashes. Yard move thus stays on row 3 in the on
 * duty color, and personal conveyance on row 0 in the off duty color.
 */
const dashed = { isDashed: true } as const;

/**
 * The calls can stand above the function entry because function declarations are hoisted. With
 * satisfies, each record is checked while the exact names stay known, so a misspelled
 * DutyStatuses.Name fails to compile.
 */
export const DutyStatuses = {
  OffDuty: entry('OffDuty', [OFF_DUTY, OFF_DUTY_LABEL_KEY], [OFF_DUTY_SHORT, OFF_DUTY_ABBREV_KEY], offDuty),
  /** What a driver in personal conveyance chooses to end it. */
  OffDutyEndPersonalConveyance: entry(
    'OffDuty',
    [OFF_DUTY_END_PERSONAL_CONVEYANCE, OFF_DUTY_END_PERSONAL_CONVEYANCE_LABEL_KEY],
    [OFF_DUTY_SHORT, OFF_DUTY_END_PERSONAL_CONVEYANCE_ABBREV_KEY],
    offDuty,
  ),
  SleeperBerth: entry('SleeperBerth', [SLEEPER, SLEEPER_LABEL_KEY], [SLEEPER_SHORT, SLEEPER_ABBREV_KEY], sleeper),
  Driving: entry('Driving', [DRIVING, DRIVING_LABEL_KEY], [DRIVING_SHORT, DRIVING_ABBREV_KEY], driving),
  OnDuty: entry('OnDuty', [ON_DUTY, ON_DUTY_LABEL_KEY], [ON_DUTY_SHORT, ON_DUTY_ABBREV_KEY], onDuty),
  /** What a driver in a yard move chooses to end it. */
  OnDutyEndYardMove: entry(
    'OnDuty',
    [ON_DUTY_END_YARD_MOVE, ON_DUTY_END_YARD_MOVE_LABEL_KEY],
    [ON_DUTY_SHORT, ON_DUTY_END_YARD_MOVE_ABBREV_KEY],
    onDuty,
  ),
  AutoDuty: entry('AutoDuty', [AUTO_DUTY, AUTO_DUTY_LABEL_KEY], [AUTO_DUTY_SHORT, AUTO_DUTY_ABBREV_KEY], offDuty),
  YardMove: entry('YardMove', [YARD_MOVE, YARD_MOVE_LABEL_KEY], [YARD_MOVE_SHORT, YARD_MOVE_ABBREV_KEY], {
    ...onDuty,
    ...dashed,
  }),
  PersonalConveyance: entry(
    'PersonalConveyance',
    [PERSONAL_CONVEYANCE, PERSONAL_CONVEYANCE_LABEL_KEY],
    [PERSONAL_CONVEYANCE_SHORT, PERSONAL_CONVEYANCE_ABBREV_KEY],
    { ...offDuty, ...dashed },
  ),
  Disconnected: entry(
    'Disconnected',
    [DISCONNECTED, DISCONNECTED_LABEL_KEY],
    [DISCONNECTED_SHORT, DISCONNECTED_ABBREV_KEY],
    disconnected,
  ),
  WaitingTime: entry(
    'WaitingTime',
    [WAITING_TIME, WAITING_TIME_LABEL_KEY],
    [WAITING_TIME_SHORT, WAITING_TIME_ABBREV_KEY],
    offDuty,
  ),
} as const satisfies Record<string, DutyStatusEntry>;

/**
 * These three are strings without a record in DutyStatuses, so lookups by numeric id don't cover
 * them.
 */
export const EU_DUTY_STATUS_RESTING = 'eu-hos-duty-status-resting';
export const EU_DUTY_STATUS_WORKING = 'eu-hos-duty-status-working';
export const EU_DUTY_STATUS_AVAILABLE = 'eu-hos-duty-status-available';

/**
 * The status name picks both the id and the backend number, while the texts come in separately.
 * That is how END PC can have the id of OffDuty under a label of its own.
 */
function entry(
  status: keyof typeof DutyStatusId,
  [Label, LabelId]: readonly [english: string, key: TranslationKey],
  [Abbreviation, AbbreviationId]: readonly [english: string, key: TranslationKey],
  look: Pick<DutyStatusEntry, 'chartRepresentationId' | 'Color' | 'DarkColor'> & Partial<DutyStatusEntry>,
): DutyStatusEntry {
  // Widened to a partial record because the backend's list may lack a name from DutyStatusId. Such
  // a name gives undefined, which becomes Unknown below; a number 0 would be kept, since ??
  // replaces only null and undefined.
  const backendNumbers: Partial<Record<keyof typeof DutyStatusId, number>> = DutyStatusBackendProtoId;
  // The look comes last so that it overrides the defaults. For yard move, isDashed goes from false
  // to true and lineColor stays at CHART_LINE_CONNECTED; for disconnected, lineColor is replaced.
  // With the look placed first, the defaults would win and both would be lost.
  return {
    Id: DutyStatusId[status],
    Label,
    Abbreviation,
    TitleCaseLabel: getTitleCaseFromUpperCase(Label),
    LabelId,
    AbbreviationId,
    isDashed: false,
    lineColor: Colors.CHART_LINE_CONNECTED,
    backendProtoEnum: backendNumbers[status] ?? DutyStatusBackendProtoId.Unknown,
    ...look,
  };
}
