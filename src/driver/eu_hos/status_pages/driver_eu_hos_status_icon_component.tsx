/*
 * Turns a duty status into its symbol at a given size and colour. Off duty has no tachograph glyph
 * in the table and uses a general icon; the other four are looked up by id. An id found in neither
 * place draws nothing.
 */
import type { ComponentType } from 'react';
import { memo } from 'react';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import type { SvgGlyphProps } from '#design_system/icons/icons_types.ts';
import { iconSizes } from '#design_system/tokens/spacing_constants.ts';
import type { EuDutyStatusEntry } from '#driver/eu_hos/eu_duty_status_constants.ts';
import { EuDutyStatuses } from '#driver/eu_hos/eu_duty_status_constants.ts';
import { EuHosStatusType } from '#driver/eu_hos/eu_hos_constants.ts';
import {
  SvgTachoAvailable,
  SvgTachoDriving,
  SvgTachoRest,
  SvgTachoWork,
} from '#driver/eu_hos/status_pages/tachograph_glyphs.tsx';

interface IconProps {
  readonly dutyStatusEntry: EuDutyStatusEntry;
  readonly size: number;
  readonly color: string;
}

/**
 * Keyed by status id. A new status needs an entry here or its own branch below, or its symbol
 * stays blank.
 */
const glyphs: Readonly<Record<number, ComponentType<SvgGlyphProps>>> = {
  [EuHosStatusType.DRIVING]: SvgTachoDriving,
  [EuHosStatusType.WORKING]: SvgTachoWork,
  [EuHosStatusType.AVAILABLE]: SvgTachoAvailable,
  [EuHosStatusType.REST]: SvgTachoRest,
};

function DriverEuHosStatusIcon({ dutyStatusEntry: { Id }, size, color }: IconProps) {
  // Comes before the lookup, since this id isn't in the table and would end up as null.
  if (Id === EuHosStatusType.OFF_DUTY)
    return <GlobalIconComponent set="MaterialIcon" name="timer-off" size={size} color={color} />;
  const Glyph = glyphs[Id];
  // The type promises a glyph for any number, but an id outside the table gives undefined, and
  // rendering that as a component would throw.
  return Glyph ? <Glyph fill={color} height={size} width={size} /> : null;
}

export const DriverEuHosStatusIconComponent = makeDumbComponent<IconProps>({
  name: 'DriverEuHosStatusIcon',
  component: memo(DriverEuHosStatusIcon),
  mocks: { dutyStatusEntry: Object.values(EuDutyStatuses), size: [iconSizes.large], color: ['gray'] },
});
