/** What the law wants in the cab beside an electronic log: its manual, and how to hand the logs to an officer. */

import { helpHosts } from '#connection/hosts/deployment_constants.ts';
import { DriverEldResourceType } from '#navigation/driver_paths_constants.ts';

export interface EldResource {
  readonly titleTranslationId: string;
  readonly subtitleTranslationId?: string;
  /** The same in every language. */
  readonly subtitle?: string;
  readonly fileName?: DriverEldResourceType;
  readonly testID: string;
}

const manual = { titleTranslationId: 'eldCabKit-phrase-driverAppManual' };
const transferSheet = { titleTranslationId: 'eldCabKit-phrase-transferSheet' };
const canadianSheet = { ...transferSheet, subtitleTranslationId: 'eldCabKit-phrase-transportCanada' };

export const eldResources: Readonly<Record<DriverEldResourceType, EldResource>> = {
  'instruction-manual-english': {
    ...manual,
    fileName: 'instruction-manual-english',
    testID: 'driver-eld-kit-manual-english',
  },
  'instruction-manual-french': {
    ...manual,
    fileName: 'instruction-manual-french',
    testID: 'driver-eld-kit-manual-french',
  },
  'transfer-instructions-can-english': {
    ...canadianSheet,
    fileName: 'transfer-instructions-can-english',
    testID: 'driver-eld-kit-transfer-canada-english',
  },
  'transfer-instructions-can-french': {
    ...canadianSheet,
    fileName: 'transfer-instructions-can-french',
    testID: 'driver-eld-kit-transfer-canada-french',
  },
  'transfer-instructions-us-english': {
    ...transferSheet,
    subtitle: 'DOT',
    fileName: 'transfer-instructions-us-english',
    testID: 'driver-eld-kit-dot',
  },
};

export const fallbackTitle: EldResource = { ...manual, testID: 'driver-eld-kit-invalid-route-param' };
export const fallbackLink = `https://${helpHosts.knowledgeBase}/hc/en-us/articles/115004198054-Required-In-Cab-Materials-for-ELDs`;

export const eldSections = [
  {
    titleKey: 'eldCabKit-phrase-driverAppManual',
    rows: [
      { labelKey: 'reusable-noun-english', resourceType: DriverEldResourceType.AppInstructionManualEnglish },
      { labelKey: 'reusable-noun-french', resourceType: DriverEldResourceType.AppInstructionManualFrench },
    ],
  },
  {
    titleKey: 'eldCabKit-phrase-transferPageInstructionSheet',
    rows: [
      { labelKey: 'eldCabKit-phrase-dotEnglish', resourceType: DriverEldResourceType.TransferInstructionsUsEnglish },
      {
        labelKey: 'eldCabKit-phrase-transportCanadaEnglish',
        resourceType: DriverEldResourceType.TransferInstructionsCanadaEnglish,
      },
      {
        labelKey: 'eldCabKit-phrase-transportCanadaFrench',
        resourceType: DriverEldResourceType.TransferInstructionsCanadaFrench,
      },
    ],
  },
] as const;
