/*
 * Small helpers around DVIR targets, forms, readings and templates: which walkaround slots a
 * target type gets, whether a marked defect still lacks its comment, whether an odometer reading
 * is in range, and how a template or date is named on screen. They keep no state and do not call
 * each other, so they can be used in any order.
 */
import { formatDateTime } from '#core/time/date_time.ts';
import {
  DvirTargetType,
  defaultDvirTrailerWalkaroundSlots,
  defaultDvirVehicleWalkaroundSlots,
  MAX_DVIR_ODOMETER_READING,
} from '#driver/dvirs/model/dvir_constants.ts';
import type {
  DvirChecklistKind,
  DvirFormDefects,
  DvirTarget,
  DvirWalkaroundSlot,
} from '#driver/dvirs/model/dvir_form_types.ts';
import type { DvirTemplate } from '#driver/dvirs/model/dvir_template_types.ts';
import { globalDistanceConvertToMeters, globalDistanceGetTarget } from '#localization/distances.ts';

/**
 * Both a missing target and a lone trailer give false, so after a true result the caller may read
 * the target without a further check for undefined.
 */
export function includesVehicle(
  target: DvirTarget | undefined,
): target is DvirTarget & { readonly type: Exclude<DvirTargetType, 'trailer'> } {
  return target !== undefined && target.type !== DvirTargetType.trailer;
}

/**
 * The combined type lists the vehicle slots first and the trailer slots after them.
 */
export const walkaroundSlotsByTargetType: Readonly<Record<DvirTargetType, readonly DvirWalkaroundSlot[]>> = {
  [DvirTargetType.vehicle]: defaultDvirVehicleWalkaroundSlots,
  [DvirTargetType.trailer]: defaultDvirTrailerWalkaroundSlots,
  [DvirTargetType.tractorAndTrailer]: [...defaultDvirVehicleWalkaroundSlots, ...defaultDvirTrailerWalkaroundSlots],
};

export function driverDvirHasAnyDefectsMissingComments(
  form: Readonly<Record<DvirChecklistKind, DvirFormDefects>>,
): boolean {
  // An empty comment counts as missing, while comments on items without a defect are ignored. One
  // unexplained defect on either side is enough for true.
  const answers = [...Object.values(form.vehicleDefects), ...Object.values(form.trailerDefects)];
  return answers.some(({ hasDefect, comment }) => hasDefect && !comment);
}

/** The backend refuses other readings, and a refused report holds back every later one. */
export function isPossibleOdometerReading(meters: number, localeId: string): boolean {
  // The maximum is stated in the locale's own distance unit, so it is converted before being
  // compared with metres. Both ends are allowed, and NaN fails.
  return (
    meters >= 0 && meters <= globalDistanceConvertToMeters(MAX_DVIR_ODOMETER_READING, globalDistanceGetTarget(localeId))
  );
}

export function findDvirTemplate(
  templates: readonly DvirTemplate[] | undefined,
  uuid: string | null | undefined,
): DvirTemplate | undefined {
  // An empty uuid is treated like none, and templates that are still undefined give undefined as
  // well.
  return uuid ? templates?.find(({ metadata }) => metadata.uuid === uuid) : undefined;
}

/** Canadian law names its checklists "Schedule 1" to "Schedule 4"; firms add words of their own. */
export function scheduleNameOf(template: DvirTemplate | undefined): string | undefined {
  const name = template?.metadata.name;
  // A name such as "Northern Schedule 2 buses" becomes "Schedule 2". A name without that pattern
  // is returned whole, and no template gives undefined.
  return name?.match(/Schedule \d/)?.[0] ?? name;
}

/** In the phone's own time zone. */
export function prettyDate(ms: number): string {
  return formatDateTime(ms, 'LLLL');
}
