import { getTitleCaseFromUpperCase } from '#core/title_case.ts';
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

/** How a duty status looks and reads, everywhere in the program. */
export interface DutyStatusEntry {
  readonly Id: DutyStatusId;
  readonly Color: string;
  readonly DarkColor: string;
  /** In capitals, as inspectors know it. */
  readonly Label: string;
  readonly Abbreviation: string;
  readonly TitleCaseLabel: string;
  /** Translation keys of the label and the abbreviation. */
  readonly LabelId: string;
  readonly AbbreviationId: string;
  readonly isDashed: boolean;
  /** The row of the log chart that draws the status and counts its time: 0 off duty, 1 sleeper, 2 driving, 3 on duty. */
  readonly chartRepresentationId: 0 | 1 | 2 | 3;
  readonly lineColor: string;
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
const disconnected = {
  chartRepresentationId: 0,
  Color: Colors.DISCONNECTED,
  DarkColor: Colors.NIGHT_DISCONNECTED,
  lineColor: Colors.CHART_LINE_DISCONNECTED,
} as const;
const dashed = { isDashed: true } as const;

export const DutyStatuses = {
  OffDuty: entry('OffDuty', 'OFF DUTY', 'OFF', 'off-duty', offDuty),
  /** What a driver in personal conveyance chooses to end it. */
  OffDutyEndPersonalConveyance: entry('OffDuty', 'END PC', 'OFF', 'off-duty-for-personal-conveyance', offDuty),
  SleeperBerth: entry('SleeperBerth', 'SLEEPER BERTH', 'SB', 'sleeper-berth', sleeper),
  Driving: entry('Driving', 'DRIVING', 'D', 'driving', driving),
  OnDuty: entry('OnDuty', 'ON DUTY', 'ON', 'on-duty', onDuty),
  /** What a driver in a yard move chooses to end it. */
  OnDutyEndYardMove: entry('OnDuty', 'END YM', 'ON', 'on-duty-end-yard-move', onDuty),
  AutoDuty: entry('AutoDuty', 'AUTO DUTY', 'AUTO', 'auto-duty', offDuty),
  YardMove: entry('YardMove', 'YARD MOVE', 'YM', 'yard-moves', { ...onDuty, ...dashed }),
  PersonalConveyance: entry('PersonalConveyance', 'PERSONAL CONVEYANCE', 'PC', 'personal-conveyance', {
    ...offDuty,
    ...dashed,
  }),
  Disconnected: entry('Disconnected', 'DISCONNECTED', 'DC', 'disconnected', disconnected),
  WaitingTime: entry('WaitingTime', 'WAITING TIME', 'WT', 'waiting-time', offDuty),
} as const satisfies Record<string, DutyStatusEntry>;

export const EU_DUTY_STATUS_RESTING = 'eu-hos-duty-status-resting';
export const EU_DUTY_STATUS_WORKING = 'eu-hos-duty-status-working';
export const EU_DUTY_STATUS_AVAILABLE = 'eu-hos-duty-status-available';

function entry(
  status: keyof typeof DutyStatusId,
  Label: string,
  Abbreviation: string,
  keyEnding: string,
  look: Pick<DutyStatusEntry, 'chartRepresentationId' | 'Color' | 'DarkColor'> & Partial<DutyStatusEntry>,
): DutyStatusEntry {
  const backendNumbers: Partial<Record<keyof typeof DutyStatusId, number>> = DutyStatusBackendProtoId;
  return {
    Id: DutyStatusId[status],
    Label,
    Abbreviation,
    TitleCaseLabel: getTitleCaseFromUpperCase(Label),
    LabelId: `reusable-label-full-hos-duty-status-${keyEnding}`,
    AbbreviationId: `reusable-label-abbrev-hos-duty-status-${keyEnding}`,
    isDashed: false,
    lineColor: Colors.CHART_LINE_CONNECTED,
    backendProtoEnum: backendNumbers[status] ?? DutyStatusBackendProtoId.Unknown,
    ...look,
  };
}
