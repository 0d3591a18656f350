/*
 * Stores what the apps report about themselves: log events under the uuid that came with them, and
 * latency histograms that arrive as JSON text.
 */
import { parseJsonOrNothing } from '#core/values/json_texts.ts';
import { isRecord } from '#frame/persistence/restored_values.ts';
import { latencyHistograms, logEvents } from '../diagnostics/telemetry.ts';
import type { ArgsOf, Resolvers } from '../graphql_schema.ts';
import { Refusal } from '../records.ts';

/** Neither mutation needs a session: a sign-in that fails, and a sign-out, are what one wants to know about. */
export const resolvers = {
  Mutation: {
    createLogEvents(_: unknown, args: ArgsOf<'BrixGlobalCreateLogEvents'>) {
      for (const { uuid, ...event } of args.logEvents) logEvents.add(event, uuid);
      return true;
    },
    reportInteractionLatencyHistograms(
      _: unknown,
      { appId, histograms }: ArgsOf<'BrixGlobalInteractionLatencyReportingReportHistograms'>,
    ) {
      // All histograms are parsed before the first is stored. If the third of three is no record,
      // the refusal leaves the other two unstored as well, and a corrected report can be sent
      // whole without doubling them.
      const entries = histograms.map(({ key, histogramJson }) => {
        const histogram = parseJsonOrNothing(histogramJson);
        if (!isRecord(histogram)) throw new Refusal(`The histogram of ${key} is no JSON record`);
        return { appId, key, histogram };
      });
      for (const entry of entries) latencyHistograms.add(entry);
      return true;
    },
  },
} satisfies Resolvers;
