/*
 * Draws the icon of a duty status entry at one of four named sizes. Only the `Id` of the entry is
 * used; the size becomes a side length that serves as both width and height.
 */
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { DriverHosDutyStatusIconComponent } from '#design_system/duty_status/driver_hos_duty_status_icon_component.tsx';
import type { DutyStatusEntry } from '#design_system/duty_status/duty_status_entry_constants.ts';
import { DutyStatuses } from '#design_system/duty_status/duty_status_entry_constants.ts';
import { distances } from '#design_system/tokens/spacing_constants.ts';

const sides = { xs: distances.large, small: distances.xxl, regular: 37, large: 80 } as const;

interface DutyStatusBadgeProps {
  readonly dutyStatusEntry: DutyStatusEntry;
  readonly size?: keyof typeof sides | undefined;
}

export function DriverHosDutyStatusBadge({ dutyStatusEntry, size = 'regular' }: DutyStatusBadgeProps) {
  // A missing size becomes `regular`, which is 37. A name that the table lacks at run time falls
  // back to 80.
  const side = sides[size] ?? sides.large;
  return <DriverHosDutyStatusIconComponent dutyStatusId={dutyStatusEntry.Id} width={side} height={side} />;
}

export const DriverHosDutyStatusBadgeComponent = makeDumbComponent<DutyStatusBadgeProps>({
  name: 'DriverHosDutyStatusBadge',
  component: DriverHosDutyStatusBadge,
  mocks: { dutyStatusEntry: Object.values(DutyStatuses), size: ['regular', 'xs', 'small', 'large'] },
});
