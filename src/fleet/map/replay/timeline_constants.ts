/** How a row of a vehicle's trip history is joined to the next. */
export const TimelineColor = { black: 'black', neutral: 'neutral' } as const;
export type TimelineColor = (typeof TimelineColor)[keyof typeof TimelineColor];

export const TimelineIcon = { dot: 'dot', arrow: 'arrow', vehicle: 'vehicle' } as const;
export type TimelineIcon = (typeof TimelineIcon)[keyof typeof TimelineIcon];
