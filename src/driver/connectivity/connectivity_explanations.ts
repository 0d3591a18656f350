/*
 * Supplies what the connectivity dialogs of the home page say: a title key and the rows of
 * explanation for each. Rows are made on request from facts about the ELD, the hotspot and the
 * phone, and hold translation keys with their variables, not finished text.
 */
import type { TranslationVariables } from '#localization/translate.ts';
import type { DriverHomePageModals } from '#navigation/driver_paths_constants.ts';

export interface ExplanationRow {
  /** "fine" gets a green check and "warning" an amber sign; a row without either goes on with the one above. */
  readonly kind?: 'fine' | 'warning';
  readonly textKey: string;
  readonly variables?: TranslationVariables;
}

export interface ConnectivityFacts {
  readonly hasEld: boolean;
  readonly hotspotName: string;
  readonly isHotspotEnabled: boolean;
  /** What the phone's settings are called in the driver's language. */
  readonly settingsName: string;
}

interface Explanation {
  readonly titleKey: string;
  readonly makeRows: (facts: ConnectivityFacts) => readonly ExplanationRow[];
}

const worksOffline: ExplanationRow = { kind: 'fine', textKey: 'connectivity-prompt-offline' };

/**
 * The Record type demands an entry for every modal, so a new one in DriverHomePageModals doesn't
 * compile until it is explained here.
 */
export const connectivityExplanations: Readonly<Record<DriverHomePageModals, Explanation>> = {
  ConnectivityInfoOffline: {
    titleKey: 'connectivity-label-offline',
    makeRows: () => [
      worksOffline,
      { kind: 'fine', textKey: 'connectivity-prompt-directVgConnection', variables: { source: 'Wi-Fi' } },
      { kind: 'warning', textKey: 'connectivity-prompt-offlineDirectVgConnection' },
    ],
  },
  ConnectivityInfoOfflineNoVG: {
    titleKey: 'connectivity-label-offline',
    // With an ELD there are four rows; without one the two about reaching it fall away.
    makeRows: (facts) => [
      worksOffline,
      ...(facts.hasEld ? makeMissingEldRows(facts) : []),
      { kind: 'warning', textKey: 'connectivity-prompt-offlineGeneral' },
    ],
  },
  ConnectivityInfoUploading: {
    titleKey: 'connectivity-phrase-savingChanges',
    makeRows: () => [{ kind: 'warning', textKey: 'connectivity-prompt-pleaseWait' }],
  },
  ConnectivityInfoEldConnection: {
    titleKey: 'connectivity-phrase-limitedEldConnection',
    makeRows: () => [{ kind: 'warning', textKey: 'connectivity-prompt-limitedEldConnection' }],
  },
};

/**
 * The second row has no kind, so it belongs to the warning above it and must come right after it.
 * With the hotspot on, it leads to the phone's Wi-Fi settings and names the hotspot to pick; with
 * it off, it has no name to give.
 */
function makeMissingEldRows({ isHotspotEnabled, hotspotName, settingsName }: ConnectivityFacts): ExplanationRow[] {
  return [
    { kind: 'warning', textKey: 'connectivity-prompt-offlineNoDirectVgConnection2' },
    isHotspotEnabled
      ? {
          textKey: 'connectivity-prompt-offlineInstructions',
          variables: { instructions: `${settingsName} > Wi-Fi`, hotspot: hotspotName },
        }
      : { textKey: 'connectivity-prompt-noHotspot' },
  ];
}
