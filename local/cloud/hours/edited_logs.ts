/** The edits of the drivers' logs: each as it was made, so that it can be made once more over what comes late. */

import type { TimeRange } from '#core/time/time_ranges.ts';
import type { SwappedStretch } from '#driver/hos/carrier_edits/handed_over_driving.ts';
import type { DutyStatusRangeEdit } from '#driver/hos/duty_status/duty_status_types.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import type { VehicleStretch } from '#driver/hos/unassigned_driving/unassigned_segments.ts';
import type { PendingCarrierEdit } from '#driver/hos_state/driver_hos_eld_types.ts';
import { makeTable } from '../records.ts';
import type { LogChange } from './logs.ts';

/** Edits from the office or from his co-driver that a driver has accepted. */
export interface AcceptedEdits {
  readonly edits: readonly (PendingCarrierEdit & Pick<HosLog, 'originator'>)[];
  readonly swapped: readonly SwappedStretch[];
}

/** What each kind does to the log stands in a file of its own: `own_edits.ts`, `accepted_edits.ts`, `claims.ts`. */
export type Edit =
  | { readonly kind: 'own'; readonly edit: DutyStatusRangeEdit }
  | ({ readonly kind: 'accepted' } & AcceptedEdits)
  | { readonly kind: 'claim'; readonly segment: VehicleStretch };

export type MadeEdit = Edit &
  TimeRange &
  Pick<LogChange, 'atMs' | 'origin'> & {
    readonly driverId: number;
    /** The phone with which the edit was made, where that counts. */
    readonly phone?: string | undefined;
    readonly arrivedAtMs: number;
  };

export type MadeEditOf<Kind extends Edit['kind']> = Extract<MadeEdit, { readonly kind: Kind }>;

export interface EditedLog {
  /** The driver's. */
  readonly id: number;
  /** In the order in which they were made. */
  readonly edits: readonly MadeEdit[];
  /** The entries that the edits have taken the place of. */
  readonly covered: readonly HosLog[];
  /** Where the edits' own entries are. */
  readonly editedAtMs: readonly number[];
}

export const editedLogs = makeTable<EditedLog>('edited log');

export function editsOf(driverId: number): readonly MadeEdit[] {
  return editedLogs.find(driverId)?.edits ?? [];
}

/** The edits of this kind, of all drivers. */
export function listMadeEdits<Kind extends Edit['kind']>(kind: Kind): readonly MadeEditOf<Kind>[] {
  const isOfKind = (made: MadeEdit): made is MadeEditOf<Kind> => made.kind === kind;
  return editedLogs.all().flatMap(({ edits }) => edits.filter(isOfKind));
}

export function coveredLogsOf(driverId: number): readonly HosLog[] {
  return editedLogs.find(driverId)?.covered ?? [];
}
