/** Organizations that the switcher marks as recently chosen. */
export const RECENT_HISTORY_LIMIT = 3;

/** The maker's own organization: its staff work in others, so no app of theirs opens with it by itself. */
export const KORVANE_INTERNAL_ORG_ID = 1440;
