/** The pieces of the report that is being filled in. */
import type { DvirTargetType } from '#driver/dvirs/model/dvir_constants.ts';

export interface DvirTarget {
  readonly type: DvirTargetType;
  /** Of the vehicle, also where a trailer is inspected with it; else of the trailer. So is the name. */
  readonly instanceId: number;
  readonly instanceName: string;
}

export interface DvirFormImage {
  /** Of the photo's media upload record, as is the time. */
  readonly uuid: string;
  readonly createdAtMs: number;
  /** The file on the phone. */
  readonly uri: string;
}

export interface DvirWalkaroundSlot {
  /** The translation key that names the view. */
  readonly id: string;
  readonly image?: DvirFormImage | undefined;
}

/** The answer to one item of a checklist. */
export interface DvirFormDefect {
  /** False: inspected, and found fine. */
  readonly hasDefect: boolean;
  readonly photos: readonly DvirFormImage[];
  readonly comment?: string | undefined;
}

/**
 * By a catalogue number or a template's uuid. The order of the keys is the one in which defects are shown and sent: as
 * in every object, numbers rising, then the others as they were added.
 */
export type DvirFormDefects = Readonly<Record<string, DvirFormDefect>>;

/** Names the two checklists of a form by the fields that hold their answers. */
export type DvirChecklistKind = 'vehicleDefects' | 'trailerDefects';

/** A kind of defect, as a checklist asks for it and a row names it. */
export interface DvirChecklistItem {
  readonly key: string;
  /** Shown where the translation key has no text. */
  readonly label: string;
  readonly section: number;
  readonly translationId: string;
}

export type AnnotatedDvirDefect<Defect = DvirFormDefect> = Defect & DvirChecklistItem;
