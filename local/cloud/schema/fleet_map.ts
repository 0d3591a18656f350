/*
 * Serves the fleet app's map and the search for devices on it. Both start from the organization's
 * devices that have a wanted feature and that the asker may read. For the map they are joined with
 * their last report, filtered by tag and engine state, and grouped into clusters for the screen.
 */
import { worldNowMs } from '../../world_clock.ts';
import type { Organization } from '../demo/organizations.ts';
import { makeTagFilter, tagIdsOfDevice } from '../demo/tags.ts';
import type { Vehicle } from '../demo/vehicles.ts';
import { devicesOf, vehicles } from '../demo/vehicles.ts';
import type { ArgsOf, Asker, Resolvers } from '../graphql_schema.ts';
import type { LocatedDevice } from '../map/clusters.ts';
import { describeCluster, groupOnScreen, viewportAround } from '../map/clusters.ts';
import { hasAnyFeature, searchDevices } from '../map/device_search.ts';
import { watchedNowMs } from '../map/position_notices.ts';
import { engineActivityOf, lastReportOf } from '../map/reports.ts';
import { makeRightFilter, mayForDevice } from '../rights.ts';

interface OfOrganization {
  readonly organization: Organization;
}

type Filters = ArgsOf<'BrixFleetListPageDetailedClusters'>;

/**
 * The rights are checked here, so whatever builds on this list shows no device that the asker may
 * not read.
 */
function trackedDevicesOf({ organization }: OfOrganization, features: readonly string[], asker: Asker): Vehicle[] {
  const mayRead = makeRightFilter('readDevices', organization.id, asker);
  return devicesOf(organization.id).filter(
    (device) => hasAnyFeature(device, features) && mayRead(tagIdsOfDevice(device)),
  );
}

/** An asset has the engine state of its tractor. That of an asset without a tractor is off. */
function locateDevices(group: OfOrganization, filters: Filters, asker: Asker): readonly LocatedDevice[] {
  // A filter may hold one value or a list. Wrapping and flattening makes a list of either: 'a'
  // becomes ['a'], and ['a', 'b'] stays as it is.
  const [features, engineStates] = [[filters.features].flat(), [filters.engineStates].flat()];
  const hasWantedTag = makeTagFilter([filters.tagIds].flat());
  // Read once, so that the reports of all devices are of the same moment.
  const nowMs = watchedNowMs();
  return trackedDevicesOf(group, features, asker).flatMap((device) => {
    // A device without a wanted tag is treated like one without a report, and both are left out
    // below. This spares the lookup of its report.
    const report = hasWantedTag(tagIdsOfDevice(device)) ? lastReportOf(device, nowMs) : undefined;
    // An empty list of engine states lets each state through.
    const passes = report && (engineStates.length === 0 || engineStates.includes(engineActivityOf(report)));
    return passes ? [{ device, report }] : [];
  });
}

export const resolvers = {
  Group: {
    // Without ids these are the organization's devices. Ids that are unknown, belong to another
    // organization or may not be read are dropped silently, and an empty list of ids gives no
    // devices.
    devices: ({ organization }: OfOrganization, { ids }: { ids?: readonly number[] | null }, asker: Asker) =>
      (ids?.flatMap((id) => vehicles.find(id) ?? []) ?? devicesOf(organization.id)).filter(
        (device) => device.organizationId === organization.id && mayForDevice('readDevices', device, asker),
      ),
    clusteredDevices(group: OfOrganization, args: Filters, asker: Asker) {
      const located = locateDevices(group, args, asker);
      // The count limits what is on the screen, but the viewport spans all located devices, so the
      // app can move to those outside it. A negative count is raised to 0, since slice would
      // otherwise count from the end. A group of one is shown as the device itself, and __typename
      // tells GraphQL which of the two types an entry has.
      return {
        onScreen: groupOnScreen(located, args)
          .slice(0, Math.max(0, args.count))
          .map((members) =>
            members.length > 1
              ? { __typename: 'DeviceCluster', ...describeCluster(members) }
              : { __typename: 'Device', ...members[0]?.device },
          ),
        allDevicesViewport: located.length > 0 ? viewportAround(located) : null,
      };
    },
    devicesConnection(group: OfOrganization, args: { filterText: string; features: readonly string[] }, asker: Asker) {
      const hits = searchDevices(trackedDevicesOf(group, args.features, asker), args.filterText, worldNowMs());
      return { edges: hits.map((node) => ({ node })) };
    },
  },
} satisfies Resolvers;
