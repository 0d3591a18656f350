import { greatestBy } from '#core/values/lists.ts';
import type { FleetHosAlert, FleetHosAlerts, FleetListedDriver } from '#fleet/driver_hours/fleet_hos_types.ts';
import type { ViolationStatus } from '#hos_rules/violation_status.ts';
import { getViolationStatus } from '#hos_rules/violation_status.ts';

/** The violations of the latest day that the backend has sent. */
export function latestViolationsOf(days: readonly FleetHosAlerts[] | null | undefined): readonly FleetHosAlert[] {
  return greatestBy(days ?? [], ({ endMs }) => endMs)?.alerts ?? [];
}

/** The header is what stands before the first parenthesis, its space included; the subheader what stands inside. */
export function splitHosViolationsDescription(description: string): {
  readonly violationsHeader: string;
  readonly violationsSubheader: string | undefined;
} {
  const [violationsHeader = '', note] = description.split('(');
  return { violationsHeader, violationsSubheader: note?.split(')')[0] };
}

export function violationStatusOf({
  hosLogsSummary,
  eldExempt,
}: Pick<FleetListedDriver, 'hosLogsSummary' | 'eldExempt'>): ViolationStatus | undefined {
  return hosLogsSummary ? getViolationStatus({ ...hosLogsSummary, eldExempt }) : undefined;
}
