export interface FleetLanguageSwitcherState {
  readonly languageSearchQuery: string;
  /** Picked on the page, and not applied yet. */
  readonly languageSelectedOverrideValue?: string | undefined;
}

export const initialFleetLanguageSwitcherState: FleetLanguageSwitcherState = { languageSearchQuery: '' };

export const mockFleetLanguageSwitcherState: FleetLanguageSwitcherState = { languageSearchQuery: 'english' };
