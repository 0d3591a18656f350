/*
 * Takes a driver's certifications, chart actions, exemption claims and cycle choices and puts them
 * into his hours. Each mutation checks that the asker may act for the driver before it changes
 * anything. The claims and cycle changes go through changeHours, whose callback gets the present
 * hours and returns just the fields to replace. Claims are found again by type and time, and
 * proposals by their server time, so a message that comes twice adds no second claim and answers
 * no second proposal.
 */
import { randomUUID } from 'node:crypto';
import type { ExemptionClaimEvent } from '#driver/hos_state/driver_hos_eld_types.ts';
import { assertMayActFor } from '../access.ts';
import type { ArgsOf, Asker, Resolvers } from '../graphql_schema.ts';
import { applyChartAction, readChartActions } from '../hours/chart_actions.ts';
import { certifyDay, presentStartOf } from '../hours/charts.ts';
import { changeHours, hoursOf } from '../hours/driver_hours.ts';
import { ownerOf } from '../hours/hours_settings.ts';
import { notAfterNow } from '../hours/phone_producers.ts';

export const resolvers = {
  Mutation: {
    batchCertifyHosCharts(
      _: unknown,
      { driverId, charts }: { driverId: number; charts: readonly { dayStartMs: number; timezone: string }[] },
      asker: Asker,
    ) {
      assertMayActFor(driverId, asker);
      // The day is certified under the start that presentStartOf returns, not directly under the
      // one sent. An empty list changes nothing and still gives true.
      for (const { dayStartMs, timezone } of charts)
        certifyDay(driverId, presentStartOf(driverId, dayStartMs, timezone), asker.nowMs());
      return true;
    },

    driverHosChartsActions(_: unknown, { actionsString }: ArgsOf<'BrixDriverHosChartsActions'>, asker: Asker) {
      const actions = readChartActions(actionsString);
      // The checks have a loop of their own, ahead of the one that applies. If the third action
      // names a driver the asker may not act for, the first two haven't been applied yet.
      for (const { driverId } of actions) assertMayActFor(driverId, asker);
      for (const action of actions) applyChartAction(action, asker.nowMs());
      return true;
    },

    claimHosExemption(_: unknown, args: ArgsOf<'BrixDriverHosExemptionClaimEvent'>, asker: Asker) {
      const { driverId, exemptionTypeId, appliesAtMs, clientCreatedAtMs, remark } = args;
      assertMayActFor(driverId, asker);
      // A standing claim blocks its repetition, and a withdrawn one blocks only the same message
      // sent again. If a claim created at 100 was withdrawn at 200, a late copy created at 100 is
      // known, but a new claim created at 300 is added.
      const isKnown = hoursOf(driverId).exemptionClaimEvents.some(
        (claim) =>
          isClaimOf(claim, args) && (!claim.clientDeletedAtMs || claim.clientCreatedAtMs === clientCreatedAtMs),
      );
      if (isKnown) return true;
      const claim = {
        uuid: randomUUID(),
        orgId: ownerOf(driverId).orgId,
        driverId,
        exemptionTypeId,
        appliesAtMs,
        clientCreatedAtMs,
        remark,
      };
      changeHours(driverId, ({ exemptionClaimEvents }) => ({ exemptionClaimEvents: [...exemptionClaimEvents, claim] }));
      return true;
    },

    unclaimHosExemption(_: unknown, args: ArgsOf<'BrixDriverHosExemptionUnclaimEvent'>, asker: Asker) {
      const { driverId, clientDeletedAtMs } = args;
      assertMayActFor(driverId, asker);
      // A withdrawal doesn't touch a claim created after it, so messages that arrive out of order
      // can't undo a newer claim. Claims already withdrawn keep their first deletion time.
      const isWithdrawn = (claim: ExemptionClaimEvent) =>
        isClaimOf(claim, args) && !claim.clientDeletedAtMs && claim.clientCreatedAtMs <= clientDeletedAtMs;
      // The claim is marked and not removed, because claimHosExemption needs it to recognize a
      // late copy.
      changeHours(driverId, ({ exemptionClaimEvents }) => ({
        exemptionClaimEvents: exemptionClaimEvents.map((claim) =>
          isWithdrawn(claim) ? { ...claim, clientDeletedAtMs } : claim,
        ),
      }));
      return true;
    },

    setRulesetCycle(
      _: unknown,
      { driverId, newCycleNum, createdAtMs }: ArgsOf<'BrixDriverSetRulesetCycle'>,
      asker: Asker,
    ) {
      assertMayActFor(driverId, asker);
      const atMs = notAfterNow(createdAtMs, asker);
      // A change at the same millisecond is replaced, and the list stays ascending by time.
      // Changes at 100 and 300 with a new one at 200 become 100, 200, 300; a second one at 300
      // takes the place of the first.
      changeHours(driverId, ({ cycleChanges }) => ({
        cycleChanges: [
          ...cycleChanges.filter((change) => change.atMs !== atMs),
          { atMs, cycleNumber: newCycleNum },
        ].sort((a, b) => a.atMs - b.atMs),
        // The driver's own choice also answers the administrator's proposals.
        pendingCycleChanges: [],
      }));
      return true;
    },

    /** An accepted change is then made by the phone, like the driver's own. */
    acceptRejectPendingCycleChange(
      _: unknown,
      { driverId, serverCreatedAtMs }: ArgsOf<'BrixDriverAcceptRejectPendingCycleChange'>,
      asker: Asker,
    ) {
      assertMayActFor(driverId, asker);
      // Takes only the named proposal off the list. A second answer finds nothing to remove and
      // still gives true.
      changeHours(driverId, ({ pendingCycleChanges }) => ({
        pendingCycleChanges: pendingCycleChanges.filter((change) => change.serverCreatedAtMs !== serverCreatedAtMs),
      }));
      return true;
    },
  },
} satisfies Resolvers;

/**
 * Type and time of effect together name a claim. The driver isn't compared, since both callers
 * search the claims of one driver.
 */
function isClaimOf(
  claim: ExemptionClaimEvent,
  named: Pick<ExemptionClaimEvent, 'exemptionTypeId' | 'appliesAtMs'>,
): boolean {
  return claim.exemptionTypeId === named.exemptionTypeId && claim.appliesAtMs === named.appliesAtMs;
}
