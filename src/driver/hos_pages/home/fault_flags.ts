/** The malfunctions and data diagnostic events of the device, which come as records of flags. */

import { ownEntry } from '#core/values/own_keys.ts';
import type { TranslationKey } from '#localization/translations/english.ts';

export type FaultFlagRecords = readonly object[] | null | undefined;

/** Both kinds give a flag of one name the same label. */
const labelsByFlag = {
  dataRecording: 'eldMalfunction-label-dataRecording',
  dataTransfer: 'eldMalfunction-label-dataTransfer',
  engineSyncFault: 'eldMalfunction-label-engineSync',
  missingRequiredDataElements: 'eldMalfunction-label-missingDataElements',
  other: 'reusable-noun-other',
  positioning: 'eldMalfunction-label-positioning',
  powerFault: 'reusable-noun-power',
  timing: 'eldMalfunction-label-timing',
  unidentifiedDrivingRecords: 'eldMalfunctions-label-unidentifiedRecords',
} as const satisfies Record<string, TranslationKey>;

/** One for each flag that is set, in the order of the records and of their fields. */
export function activeFaultLabelIds(records: FaultFlagRecords): readonly TranslationKey[] {
  return (records ?? [])
    .flatMap((record) => Object.entries(record))
    .filter(([, isSet]) => isSet === true)
    .map(([flag]) => ownEntry<TranslationKey>(labelsByFlag, flag) ?? labelsByFlag.other);
}
