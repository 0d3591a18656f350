/** The sites of Lakeside Haulage, which has the classic player and the plain filters, and of Northfield Foods, which has the newer ones. */

import { DAYS_IN_WEEK, MILLISECONDS_IN_MINUTE, MINUTES_IN_DAY } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { demoCameras, demoSiteGateways, getStandInCamera } from '../../sites/stand_in_cameras.ts';
import { firstStartMs } from '../../world_clock.ts';
import { makeTable } from '../records.ts';
import { foods, haulage } from './organizations.ts';

export interface SiteGatewayRecord {
  readonly id: number;
  readonly organizationId: number;
  readonly name: string;
  /** Null while it is online. */
  readonly offlineSinceMs: number | null;
}

/** A camera that its organization has added. It has one stream; both have the id of the camera on the wall. */
export interface SiteCamera {
  readonly id: number;
  readonly gatewayId: number;
  readonly name: string;
  readonly recordedSinceMs: number;
  /** The oldest first. */
  readonly gaps: readonly TimeRange[];
}

export interface SiteView {
  readonly id: string;
  readonly organizationId: number;
  readonly name: string;
  readonly streamIds: readonly number[];
}

export interface StreamAuditEntry {
  readonly id: number;
  readonly organizationId: number;
  readonly userId: number;
  readonly pageInfo: string;
  readonly atMs: number;
}

/** The whole minute so long before the first start. */
function minutesAgo(minutes: number): number {
  return (Math.floor(firstStartMs() / MILLISECONDS_IN_MINUTE) - minutes) * MILLISECONDS_IN_MINUTE;
}

export const siteGateways = makeTable<SiteGatewayRecord>('site gateway', () => [
  { id: demoSiteGateways.depot, organizationId: haulage, name: 'Chicago depot', offlineSinceMs: null },
  { id: demoSiteGateways.garyYard, organizationId: haulage, name: 'Gary yard', offlineSinceMs: minutesAgo(300) },
  { id: demoSiteGateways.plant, organizationId: foods, name: 'North plant', offlineSinceMs: null },
]);

const camerasWithGaps: readonly number[] = [demoCameras.backDoor, demoCameras.coldStore];
/** From and to, in minutes before the first start. */
const gapMinutes = [
  [4500, 4200],
  [1800, 1680],
  [40, 20],
] as const;

export const siteCameras = makeTable<SiteCamera>('site camera', () =>
  Object.values(demoCameras).map((id) => ({
    id,
    gatewayId: getStandInCamera(id).gatewayId,
    name: getStandInCamera(id).name,
    recordedSinceMs: minutesAgo(DAYS_IN_WEEK * MINUTES_IN_DAY),
    gaps: camerasWithGaps.includes(id)
      ? gapMinutes.map(([from, to]) => ({ startMs: minutesAgo(from), endMs: minutesAgo(to) }))
      : [],
  })),
);

export const demoViews = {
  entrance: '5d1c0a52-7b1e-4c60-9a01-3f6e2b8d4001',
  warehouse: '5d1c0a52-7b1e-4c60-9a04-3f6e2b8d4001',
  wholeDepot: '5d1c0a52-7b1e-4c60-9a09-3f6e2b8d4001',
  shipping: '5d1c0a52-7b1e-4c60-9a01-3f6e2b8d4002',
  wholePlant: '5d1c0a52-7b1e-4c60-9a04-3f6e2b8d4002',
} as const;

export const siteViews = makeTable<SiteView>('site view', () => {
  const { loadingDock, frontGate, aisleA, aisleB, workshop, shippingBay } = demoCameras;
  const allOf = (gatewayId: number) =>
    Object.values(demoCameras).filter((id) => getStandInCamera(id).gatewayId === gatewayId);
  const view = (id: string, organizationId: number, name: string, streamIds: readonly number[]) => ({
    id,
    organizationId,
    name,
    streamIds,
  });
  return [
    view(demoViews.warehouse, haulage, 'Warehouse', [loadingDock, aisleA, aisleB, workshop]),
    view(demoViews.entrance, haulage, 'Entrance', [frontGate]),
    view(demoViews.wholeDepot, haulage, 'Whole depot', allOf(demoSiteGateways.depot)),
    view(demoViews.wholePlant, foods, 'Whole plant', allOf(demoSiteGateways.plant)),
    view(demoViews.shipping, foods, 'Shipping', [shippingBay]),
  ];
});

/** Only what is switched on. Adding cameras also needs the right to it. */
export const sitesFlags = makeTable<{ readonly id: number; readonly names: readonly string[] }>('sites flags', () => {
  const usual = ['hasActivityPage', 'hasAddCameras', 'hasBackendStills', 'hasBitrateSelection'];
  return [
    { id: haulage, names: usual },
    { id: foods, names: [...usual, 'hasActivityFilterCards', 'hasAppearanceSearch', 'hasSeamlessScrubbing'] },
  ];
});

export const streamAuditEntries = makeTable<StreamAuditEntry>('stream audit entry');
