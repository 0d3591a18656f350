/** What each duty status is called: in English capitals, as inspectors know it, and by its translation keys. */

export const OFF_DUTY = 'OFF DUTY';
/**
 * The drawings write their letters out again, so a new short form here doesn't change the square.
 */
export const OFF_DUTY_SHORT = 'OFF';
/**
 * A misspelled key fails to compile where entry() takes it as a TranslationKey.
 */
export const OFF_DUTY_LABEL_KEY = 'reusable-label-full-hos-duty-status-off-duty';
export const OFF_DUTY_ABBREV_KEY = 'reusable-label-abbrev-hos-duty-status-off-duty';

/**
 * Names a choice, not a status: its record has the id of off duty. It also takes OFF as its
 * English short form, so it has no short constant of its own, only a separate key for the
 * abbreviation.
 */
export const OFF_DUTY_END_PERSONAL_CONVEYANCE = 'END PC';
export const OFF_DUTY_END_PERSONAL_CONVEYANCE_LABEL_KEY =
  'reusable-label-full-hos-duty-status-off-duty-for-personal-conveyance';
export const OFF_DUTY_END_PERSONAL_CONVEYANCE_ABBREV_KEY =
  'reusable-label-abbrev-hos-duty-status-off-duty-for-personal-conveyance';

/**
 * The title case form is computed from this whole text, so it needs no constant.
 */
export const SLEEPER = 'SLEEPER BERTH';
export const SLEEPER_SHORT = 'SB';
export const SLEEPER_LABEL_KEY = 'reusable-label-full-hos-duty-status-sleeper-berth';
export const SLEEPER_ABBREV_KEY = 'reusable-label-abbrev-hos-duty-status-sleeper-berth';

export const DRIVING = 'DRIVING';
export const DRIVING_SHORT = 'D';
export const DRIVING_LABEL_KEY = 'reusable-label-full-hos-duty-status-driving';
export const DRIVING_ABBREV_KEY = 'reusable-label-abbrev-hos-duty-status-driving';

export const ON_DUTY = 'ON DUTY';
export const ON_DUTY_SHORT = 'ON';
export const ON_DUTY_LABEL_KEY = 'reusable-label-full-hos-duty-status-on-duty';
export const ON_DUTY_ABBREV_KEY = 'reusable-label-abbrev-hos-duty-status-on-duty';

/**
 * Works like END PC: the record has the id of on duty and the short form ON.
 */
export const ON_DUTY_END_YARD_MOVE = 'END YM';
export const ON_DUTY_END_YARD_MOVE_LABEL_KEY = 'reusable-label-full-hos-duty-status-on-duty-end-yard-move';
export const ON_DUTY_END_YARD_MOVE_ABBREV_KEY = 'reusable-label-abbrev-hos-duty-status-on-duty-end-yard-move';

/**
 * Has a label and a short form like the others, but no square in dutyStatusDrawings.
 */
export const AUTO_DUTY = 'AUTO DUTY';
export const AUTO_DUTY_SHORT = 'AUTO';
export const AUTO_DUTY_LABEL_KEY = 'reusable-label-full-hos-duty-status-auto-duty';
export const AUTO_DUTY_ABBREV_KEY = 'reusable-label-abbrev-hos-duty-status-auto-duty';

export const YARD_MOVE = 'YARD MOVE';
export const YARD_MOVE_SHORT = 'YM';
/**
 * The key has the plural, yard-moves, where the English label has the singular. Keys are matched
 * by their exact text, so the two needn't agree, but the key has to stay as the translations have
 * it.
 */
export const YARD_MOVE_LABEL_KEY = 'reusable-label-full-hos-duty-status-yard-moves';
export const YARD_MOVE_ABBREV_KEY = 'reusable-label-abbrev-hos-duty-status-yard-moves';

export const PERSONAL_CONVEYANCE = 'PERSONAL CONVEYANCE';
export const PERSONAL_CONVEYANCE_SHORT = 'PC';
export const PERSONAL_CONVEYANCE_LABEL_KEY = 'reusable-label-full-hos-duty-status-personal-conveyance';
export const PERSONAL_CONVEYANCE_ABBREV_KEY = 'reusable-label-abbrev-hos-duty-status-personal-conveyance';

export const DISCONNECTED = 'DISCONNECTED';
export const DISCONNECTED_SHORT = 'DC';
export const DISCONNECTED_LABEL_KEY = 'reusable-label-full-hos-duty-status-disconnected';
export const DISCONNECTED_ABBREV_KEY = 'reusable-label-abbrev-hos-duty-status-disconnected';

/**
 * Reaches the screen only where getDutyStatusDisplay lets it through; elsewhere that function
 * returns the record with OFF DUTY.
 */
export const WAITING_TIME = 'WAITING TIME';
export const WAITING_TIME_SHORT = 'WT';
export const WAITING_TIME_LABEL_KEY = 'reusable-label-full-hos-duty-status-waiting-time';
export const WAITING_TIME_ABBREV_KEY = 'reusable-label-abbrev-hos-duty-status-waiting-time';
