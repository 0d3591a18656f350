import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';

export interface DutyStatusDrawing {
  readonly letters: string;
  readonly fill: string;
  readonly letterColor: string;
  /** Dashed: the status is a special case of the one whose color it takes. */
  readonly outline?: string;
}

const white = '#FFFFFF';
const ink = '#101E27';
const offDuty = { letters: 'OFF', fill: '#657281', letterColor: white };
const personal = { fill: '#F6F7F9', letterColor: ink, outline: '#657281' };
const personalAtNight = { fill: '#343A41', letterColor: white, outline: '#A7B2BE' };

/** The square that stands for each duty status, by day and by night. Auto duty has none. */
export const dutyStatusDrawings: Readonly<
  Record<number, { readonly day: DutyStatusDrawing; readonly night: DutyStatusDrawing }>
> = {
  [DutyStatusId.OffDuty]: { day: offDuty, night: offDuty },
  [DutyStatusId.SleeperBerth]: {
    day: { letters: 'SB', fill: '#17191C', letterColor: white },
    night: { letters: 'SB', fill: '#343A41', letterColor: white },
  },
  [DutyStatusId.Driving]: {
    day: { letters: 'D', fill: '#0DB010', letterColor: white },
    night: { letters: 'D', fill: '#086D0A', letterColor: white },
  },
  [DutyStatusId.OnDuty]: {
    day: { letters: 'ON', fill: '#FB9556', letterColor: white },
    night: { letters: 'ON', fill: '#C2530F', letterColor: white },
  },
  [DutyStatusId.YardMove]: {
    day: { letters: 'YM', fill: '#FFEFE6', letterColor: ink, outline: '#FB9556' },
    night: { letters: 'YM', fill: '#642B07', letterColor: white, outline: '#EE6917' },
  },
  [DutyStatusId.PersonalConveyance]: {
    day: { letters: 'PC', ...personal },
    night: { letters: 'PC', ...personalAtNight },
  },
  [DutyStatusId.Disconnected]: {
    day: { letters: 'DC', fill: '#E7EAEE', letterColor: '#657281' },
    night: { letters: 'DC', fill: '#4C5661', letterColor: white },
  },
  [DutyStatusId.WaitingTime]: {
    day: { letters: 'WT', ...personal },
    night: { letters: 'WT', ...personalAtNight },
  },
};
