/*
 * Answers what inspections and open defects a vehicle or trailer has, and files the reports that
 * drivers send. Vehicles and trailers go through the same lists: a caller gives the id of the one
 * it means and 0 for the other. Filing passes through three steps for the whole batch, first the
 * access, then the soundness of the reports, and last the storing.
 */
import { SafetyStatus } from '#driver/dvirs/model/dvir_constants.ts';
import type { DvirPhotoReference } from '#driver/dvirs/model/dvir_report_types.ts';
import { assertMayActFor, belongsTo } from '../access.ts';
import { hasWorkedFor } from '../demo/drivers.ts';
import { templateUuidsOf } from '../demo/inspection_templates.ts';
import type { Organization } from '../demo/organizations.ts';
import { organizations } from '../demo/organizations.ts';
import type { Vehicle } from '../demo/vehicles.ts';
import type { Trailer } from '../equipment/trailers.ts';
import { trailersOf } from '../equipment/trailers.ts';
import type { ArgsOf, Asker, Resolvers } from '../graphql_schema.ts';
import { phoneOf } from '../hours/phone_producers.ts';
import { assertSoundInspection, fileInspection } from '../inspections/inspection_filing.ts';
import type { ListedInspection } from '../inspections/inspection_lists.ts';
import { describeInspection, listInspections, listOpenDefects } from '../inspections/inspection_lists.ts';
import { Refusal } from '../records.ts';

const isUnsafe = ({ safetyStatus }: ListedInspection) => safetyStatus === SafetyStatus.Unsafe;

export const resolvers = {
  Organization: {
    // Ids that are not among the organization's trailers drop out without an error.
    trailers: ({ id }: Organization, { ids }: { ids: readonly number[] }, asker: Asker) =>
      belongsTo(asker, id) ? trailersOf(id).filter((trailer) => ids.includes(trailer.id)) : [],
  },
  Device: {
    dvirTemplateUuid: ({ organizationId }: Vehicle) => templateUuidsOf(organizationId).vehicles,
    // The caller names the organization it works for; if the vehicle belongs to another one, the
    // list is empty.
    dvirs: ({ id, organizationId }: Vehicle, { orgId, limit }: { orgId: number; limit: number }) =>
      orgId === organizationId ? listInspections({ vehicleId: id, trailerId: 0 }, limit) : [],
    // An unsafe report without a trailer concerns the vehicle alone and is kept. One with a
    // trailer is kept only if that trailer is asked for: with trailerNames of T1, a report that
    // names T2 is left out.
    unsafeDvirs: ({ id }: Vehicle, { trailerNames }: { trailerNames: readonly string[] }) =>
      listInspections({ vehicleId: id, trailerId: 0 }).filter(
        (report) => isUnsafe(report) && (!report.trailerName || trailerNames.includes(report.trailerName)),
      ),
    defects: ({ id }: Vehicle) => listOpenDefects({ vehicleId: id, trailerId: 0 }),
  },
  Trailer: {
    dvirTemplateUuid: ({ organizationId }: Trailer) => templateUuidsOf(organizationId).trailers,
    dvirs: ({ id }: Trailer, { limit }: { limit: number }) => listInspections({ vehicleId: 0, trailerId: id }, limit),
    unsafeDvirs: ({ id }: Trailer) => listInspections({ vehicleId: 0, trailerId: id }).filter(isUnsafe),
    defects: ({ id }: Trailer) => listOpenDefects({ vehicleId: 0, trailerId: id }),
  },
  DvirWalkaroundPhoto: { createdAtMs: ({ createdAtMs }: DvirPhotoReference) => String(createdAtMs) },
  Mutation: {
    submitDvirsByDriver(_: unknown, { orgId, groupId, dvirs }: ArgsOf<'BrixDriverSubmitDvirsByDriver'>, asker: Asker) {
      // One report with a wrong author or group refuses the batch before anything is filed. An
      // empty batch passes and gives an empty list.
      for (const { authorDriverId } of dvirs) {
        const isOfGroup = organizations.get(orgId).groups.some(({ id }) => id === groupId);
        if (!hasWorkedFor(assertMayActFor(authorDriverId, asker), orgId) || !isOfGroup) {
          throw new Refusal('Not a driver of this organization', 'unauthorized');
        }
      }
      // Either all reports are filed or none.
      for (const sent of dvirs) assertSoundInspection(orgId, sent);
      // Taken once, so all reports of a batch share the same arrival time and phone.
      const arrival = { atMs: asker.nowMs(), phone: phoneOf(asker) };
      return dvirs.map((sent) => describeInspection(fileInspection(orgId, sent, arrival)));
    },
  },
} satisfies Resolvers;
