/*
 * Follows one answer through four differences, each made by `makeDelta`, applied by `merge` and
 * then completed by `fillEmptyLists`.
 */
import { expect, test } from 'vitest';
import { makeDelta, merge } from '#connection/transports/deltas.ts';
import { fillEmptyLists } from '#connection/transports/empty_lists.ts';

test('null is an empty list where the schema promises one, in the whole answer and after each difference', () => {
  const remark = { notes: 'Dock 4' };
  // Elsewhere a location is a record, which may well be missing.
  const answerWith = (signedDay: unknown, today: unknown) => ({
    driverHosCharts: [{ remarks: signedDay }, { remarks: today }],
    location: null,
  });
  let written = answerWith(null, null);
  let read = structuredClone(written);
  fillEmptyLists(read);
  expect(read).toEqual(answerWith([], []));
  for (const remarks of [[remark], null, null, [remark, remark]]) {
    // `written` keeps its nulls while `read` holds empty lists, so a difference is merged into
    // another value than it was made from. From null to null it carries nothing, and the list in
    // `read` stays.
    const [former, next] = [read, answerWith(null, remarks)];
    read = merge(former, structuredClone(makeDelta(written, next))) as typeof read;
    written = next;
    fillEmptyLists(read, former);
    expect(read).toEqual(answerWith([], remarks ?? []));
    expect(read.driverHosCharts[0]).toBe(former.driverHosCharts[0]);
  }
});
