/** The Canadians' own checklists. The other firms use the catalogue. */
import type { DvirTemplate } from '#driver/dvirs/model/dvir_template_types.ts';
import { canadians } from './organizations.ts';

/**
 * The position of a list is its section number, and serials run on across the sections. Serial 0
 * is the template itself, so the first label gets 1. `number` must be a single digit to fill the
 * first group of the UUID to eight characters.
 */
function makeTemplate(number: number, name: string, labelsBySection: readonly (readonly string[])[]): DvirTemplate {
  const makeUuid = (serial: number) => `1300000${number}-5c4e-4d1b-9a70-${String(serial).padStart(12, '0')}`;
  const types = labelsBySection.flatMap((labels, section) => labels.map((label) => ({ label, section })));
  return {
    metadata: { uuid: makeUuid(0), name, currentVersion: 3 },
    defectTypes: types.map((type, i) => ({ ...type, uuid: makeUuid(i + 1) })),
  };
}

/**
 * A label put in or moved shifts the UUIDs of those after it: 'Coupling Devices' is fourth and has
 * serial 4.
 */
const tractors = makeTemplate(1, 'NSC Schedule 1 - Trucks and tractors', [
  ['Lights', 'Windshield Wipers', 'Mirrors'],
  ['Coupling Devices', 'Reflectors'],
  ['Tires', 'Wheels Rims', 'Suspension', 'Air brakes', 'Exhaust'],
  ['Steering', 'Horn', 'Defroster Heater'],
  ['Seat/seat belts'],
  ['Safety Equipment', 'Dangerous goods'],
]);

/**
 * The empty lists hold sections 3 and 4 open, so that 'Cargo securement' lands in section 5.
 */
const towed = makeTemplate(2, 'NSC Schedule 1 - Trailers', [
  ['Brake Connections', 'Landing Gear'],
  ['Doors', 'Lights'],
  ['Tires', 'Suspension'],
  [],
  [],
  ['Cargo securement'],
]);

export const canadianTemplates = [tractors, towed];

/** Which template a firm's vehicles name, and which its trailers; the empty text for none. */
export function templateUuidsOf(organizationId: number): { readonly vehicles: string; readonly trailers: string } {
  // Gives the UUIDs made above, so they match the entries of `canadianTemplates`.
  return organizationId === canadians
    ? { vehicles: tractors.metadata.uuid, trailers: towed.metadata.uuid }
    : { vehicles: '', trailers: '' };
}
