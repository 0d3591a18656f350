/** The two looks in which every screen is drawn. */
export const Theme = { day: 'day', night: 'night' } as const;
export type Theme = (typeof Theme)[keyof typeof Theme];

/** What `withTheme` adds to a component's props. */
export interface ThemedProps {
  readonly theme: Theme;
}
