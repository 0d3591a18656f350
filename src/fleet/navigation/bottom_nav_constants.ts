/** Without the phone's bottom inset, which the bar covers too. */
export const HEIGHT_OF_BOTTOM_NAV = 64;
