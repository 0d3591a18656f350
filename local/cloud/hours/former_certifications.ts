/** A chart knows only its last certification. A Canadian officer also reads those that an edit has voided. */

import { dateOfChart } from '#driver/hos/days/charts_in_place.ts';
import type { HosChart } from '#driver/hos/days/hos_chart_types.ts';
import { makeTable } from '../records.ts';

interface FormerCertifications {
  /** The driver's. */
  readonly id: number;
  /** Oldest first. */
  readonly certifications: readonly { readonly date: string; readonly atMs: number }[];
}

const formerCertifications = makeTable<FormerCertifications>('list of former certifications');

export function keepFormerCertifications(
  driverId: number,
  before: readonly HosChart[],
  after: readonly HosChart[],
): void {
  if (before === after) return;
  const untouched = new Set(after);
  const voided = before
    .filter((chart) => !untouched.has(chart))
    .flatMap((chart) => {
      const now = after.find((other) => keyOf(other) === keyOf(chart));
      const isVoid = chart.submittedMs && chart.submittedMs !== now?.submittedMs;
      return isVoid ? [{ date: keyOf(chart), atMs: chart.submittedMs }] : [];
    });
  if (voided.length > 0) formerCertifications.put({ id: driverId, certifications: [...listOf(driverId), ...voided] });
}

/** The times at which the driver has certified the day, oldest first. */
export function certificationTimesOf(driverId: number, chart: HosChart): readonly number[] {
  const former = listOf(driverId).filter(({ date }) => date === keyOf(chart));
  return [...former.map(({ atMs }) => atMs), ...(chart.submitted && chart.submittedMs ? [chart.submittedMs] : [])];
}

/** A day keeps its date when the driver's days come to begin at another hour or in another zone. */
function keyOf(chart: HosChart): string {
  return dateOfChart(chart).hashCode();
}

function listOf(driverId: number): FormerCertifications['certifications'] {
  return formerCertifications.find(driverId)?.certifications ?? [];
}
