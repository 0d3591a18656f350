/** An organization's regions, depots and teams, and which of them hold a driver or a device. */

import { ownEntry } from '#core/values/own_keys.ts';
import type { YardId } from '../../fleet/highways.ts';
import { makeTable } from '../records.ts';
import type { Driver } from './drivers.ts';
import { yardOf } from './fleet_devices.ts';
import { couriers, haulage } from './organizations.ts';
import type { Vehicle } from './vehicles.ts';

export interface Tag {
  readonly id: number;
  readonly name: string;
  readonly organizationId: number;
  readonly parentTagId?: number;
}

/** The haulier's: regions, their states, their depots; and three that cut across them. */
export const demoTags = {
  greatLakes: 8001,
  plains: 8002,
  canada: 8003,
  illinois: 8011,
  wisconsin: 8012,
  indiana: 8013,
  missouri: 8014,
  iowa: 8015,
  ontario: 8016,
  joliet: 8101,
  chicago: 8102,
  milwaukee: 8103,
  indianapolis: 8104,
  stLouis: 8105,
  desMoines: 8106,
  toronto: 8107,
  longHaul: 8201,
  refrigerated: 8202,
  trainees: 8203,
} as const;

type DemoTag = keyof typeof demoTags;

const haulageTags: readonly (readonly [tag: DemoTag, name: string, parent?: DemoTag])[] = [
  ['greatLakes', 'Great Lakes'],
  ['plains', 'Plains'],
  ['canada', 'Canada'],
  ['illinois', 'Illinois', 'greatLakes'],
  ['wisconsin', 'Wisconsin', 'greatLakes'],
  ['indiana', 'Indiana', 'greatLakes'],
  ['missouri', 'Missouri', 'plains'],
  ['iowa', 'Iowa', 'plains'],
  ['ontario', 'Ontario', 'canada'],
  ['joliet', 'Joliet depot', 'illinois'],
  ['chicago', 'Chicago depot', 'illinois'],
  ['milwaukee', 'Milwaukee depot', 'wisconsin'],
  ['indianapolis', 'Indianapolis depot', 'indiana'],
  ['stLouis', 'St. Louis depot', 'missouri'],
  ['desMoines', 'Des Moines depot', 'iowa'],
  ['toronto', 'Toronto depot', 'ontario'],
  ['longHaul', 'Long haul'],
  ['refrigerated', 'Refrigerated'],
  ['trainees', 'Trainees'],
];

export const tags = makeTable<Tag>('tag', () => [
  ...haulageTags.map(([tag, name, parent]) => ({
    id: demoTags[tag],
    name,
    organizationId: haulage,
    ...(parent && { parentTagId: demoTags[parent] }),
  })),
  { id: 8301, name: 'Köln', organizationId: couriers },
  { id: 8302, name: 'Bonn', organizationId: couriers },
]);

export function tagsOf(organizationId: number): readonly Tag[] {
  return tags.all().filter((tag) => tag.organizationId === organizationId);
}

/** The haulier's depot in that yard; Joliet is its own yard. */
export function depotTagIdOf(yardId: YardId | undefined): number {
  return (yardId && ownEntry<number>(demoTags, yardId)) ?? demoTags.joliet;
}

/** Until the office sets them, the haulier's devices belong to the depot where they stand. */
export function tagIdsOfDevice(device: Vehicle): readonly number[] {
  if (device.tagIds) return device.tagIds;
  if (device.organizationId !== haulage) return [];
  const isRefrigerated = device.kind === 'trailer' && device.id % 4 === 1;
  return [depotTagIdOf(yardOf(device)), ...(isRefrigerated ? [demoTags.refrigerated] : [])];
}

export function tagIdsOfDriver({ tagIds, organizationId }: Driver): readonly number[] {
  return tagIds ?? (organizationId === haulage ? [demoTags.joliet] : []);
}

/** Tells whether a record's tags lie at or below one of the wanted ones. Where none is wanted, every record does. */
export function makeTagFilter(wantedIds: readonly number[] | null | undefined): (tagIds: readonly number[]) => boolean {
  if (!wantedIds?.length) return () => true;
  const held = new Set(wantedIds);
  const all = tags.all();
  // A set's iterator also visits what is added on the way.
  for (const id of held) for (const tag of all) if (tag.parentTagId === id) held.add(tag.id);
  return (tagIds) => tagIds.some((id) => held.has(id));
}
