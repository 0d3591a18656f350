/*
 * Maps the numeric id of a duty status to two drawings of its square, one for day and one for
 * night. A drawing gives the letters, the fill, the color of the letters and, for some statuses,
 * an outline. Looks that several drawings share are constants, which the table uses whole or
 * spreads into an entry that adds its own letters. An id without an entry looks up as undefined,
 * so a reader has to be ready for that.
 */
import {
  DISCONNECTED_ID,
  DRIVING_ID,
  OFF_DUTY_ID,
  ON_DUTY_ID,
  PERSONAL_CONVEYANCE_ID,
  SLEEPER_ID,
  WAITING_TIME_ID,
  YARD_MOVE_ID,
} from '#hos_rules/duty_status_constants.ts';

export interface DutyStatusDrawing {
  readonly letters: string;
  readonly fill: string;
  readonly letterColor: string;
  /** Dashed: the status is a special case of the one whose color it takes. */
  readonly outline?: string;
}

const white = '#FFFFFF';
const ink = '#101E27';
/**
 * Already has its letters and serves both day and night, so a change here alters both.
 */
const offDuty = { letters: 'OFF', fill: '#657281', letterColor: white };
/**
 * Lacks letters, so it can't be drawn by itself: PC and WT each add theirs.
 */
const personal = { fill: '#F6F7F9', letterColor: ink, outline: '#657281' };
const personalAtNight = { fill: '#343A41', letterColor: white, outline: '#A7B2BE' };

/** The square that stands for each duty status, by day and by night. Auto duty has none. */
export const dutyStatusDrawings: Readonly<
  Record<number, { readonly day: DutyStatusDrawing; readonly night: DutyStatusDrawing }>
> = {
  [OFF_DUTY_ID]: { day: offDuty, night: offDuty },
  [SLEEPER_ID]: {
    day: { letters: 'SB', fill: '#17191C', letterColor: white },
    night: { letters: 'SB', fill: '#343A41', letterColor: white },
  },
  [DRIVING_ID]: {
    day: { letters: 'D', fill: '#0DB010', letterColor: white },
    night: { letters: 'D', fill: '#086D0A', letterColor: white },
  },
  [ON_DUTY_ID]: {
    day: { letters: 'ON', fill: '#FB9556', letterColor: white },
    night: { letters: 'ON', fill: '#C2530F', letterColor: white },
  },
  [YARD_MOVE_ID]: {
    day: { letters: 'YM', fill: '#FFEFE6', letterColor: ink, outline: '#FB9556' },
    night: { letters: 'YM', fill: '#642B07', letterColor: white, outline: '#EE6917' },
  },
  [PERSONAL_CONVEYANCE_ID]: {
    day: { letters: 'PC', ...personal },
    night: { letters: 'PC', ...personalAtNight },
  },
  [DISCONNECTED_ID]: {
    day: { letters: 'DC', fill: '#E7EAEE', letterColor: '#657281' },
    night: { letters: 'DC', fill: '#4C5661', letterColor: white },
  },
  [WAITING_TIME_ID]: {
    day: { letters: 'WT', ...personal },
    night: { letters: 'WT', ...personalAtNight },
  },
};
