/** An annotation of an ELD record has 4 to 60 characters (49 CFR 395, appendix A to subpart B, 7.6). */
export const ELD_REMARK_MIN_LENGTH = 4;
export const ELD_REMARK_MAX_LENGTH = 60;
