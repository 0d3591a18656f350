/** A chart knows only its last certification. A Canadian officer also reads those that an edit has voided. */

import type { HosChart } from '#driver/hos/days/hos_chart_types.ts';
import { makeTable } from '../records.ts';

interface FormerCertifications {
  /** The driver's. */
  readonly id: number;
  /** Oldest first. */
  readonly certifications: readonly { readonly dayStartMs: number; readonly atMs: number }[];
}

const formerCertifications = makeTable<FormerCertifications>('list of former certifications');

export function keepFormerCertifications(
  driverId: number,
  before: readonly HosChart[],
  after: readonly HosChart[],
): void {
  if (before === after) return;
  const signedAtMs = new Map(after.map(({ startMs, submittedMs }) => [startMs, submittedMs]));
  const voided = before.flatMap(({ startMs, submittedMs }) =>
    submittedMs && submittedMs !== signedAtMs.get(startMs) ? [{ dayStartMs: startMs, atMs: submittedMs }] : [],
  );
  if (voided.length > 0) formerCertifications.put({ id: driverId, certifications: [...listOf(driverId), ...voided] });
}

/** When he has certified the day, oldest first. */
export function certificationTimesOf(
  driverId: number,
  { startMs, submitted, submittedMs }: HosChart,
): readonly number[] {
  const former = listOf(driverId).filter(({ dayStartMs }) => dayStartMs === startMs);
  return [...former.map(({ atMs }) => atMs), ...(submitted && submittedMs ? [submittedMs] : [])];
}

function listOf(driverId: number): FormerCertifications['certifications'] {
  return formerCertifications.find(driverId)?.certifications ?? [];
}
