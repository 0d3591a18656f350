export const TeamDriverType = { Passenger: 0, Driver: 1 } as const;
export type TeamDriverType = (typeof TeamDriverType)[keyof typeof TeamDriverType];

/** How the backend writes that a log belongs to no swap of team drivers. */
export const EmptyTeamDriverSwapUuid = '00000000-0000-0000-0000-000000000000';
