/*
 * Checks the rules for trailers without a store or a screen: how a log's text is split, extended
 * and shown with plates, which sections the picker lists, what becomes of a pending toggle after a
 * download, and which sessions a commit opens and ends. Plain functions are called directly, and
 * selectors through their resultFunc, so the inputs are given by hand and no state has to be
 * built. Trailers come from one mock maker, whose flags and sessions a case overrides where it
 * needs to.
 */
import { describe, expect, test } from 'vitest';
import { CivilDate } from '#core/time/civil_date.ts';
import { mockHosChartDetail } from '#driver/hos/mocks/mock_hos_charts.ts';
import { makeMockTrailerResult } from '#driver/trailers/mock_trailers.ts';
import type { TrailerListInputs } from '#driver/trailers/trailer_list_sections.ts';
import { makeTrailerListSections } from '#driver/trailers/trailer_list_sections.ts';
import { selectDriverTrailersToShow } from '#driver/trailers/trailer_list_selectors.ts';
import { selectDriverSuggestedTrailers } from '#driver/trailers/trailer_log_selectors.ts';
import { isTrailerUiSelected, withPendingTogglesOf } from '#driver/trailers/trailer_results.ts';
import { makeTrailerSyncVariables } from '#driver/trailers/trailer_sync_variables.ts';
import {
  formatTrailersWithPlates,
  genDriverAutoUpdateDailyLogTrailerName,
  splitTrailersStrToArray,
} from '#driver/trailers/trailer_texts.ts';

const result = makeMockTrailerResult;

describe('the log’s trailer text', () => {
  // Separators are tried in the order comma, semicolon, blank, and the first that gives more than
  // one name wins. "T1, T2;T3" is therefore cut at the comma and its semicolon stays in the second
  // name. "T1," gives a single name by any of them, so the text comes back whole, comma included.
  test.each([
    ['T1, T2;T3', ['T1', 'T2;T3']],
    ['A;B', ['A', 'B']],
    ['Trailer 7', ['Trailer', '7']],
    ['T1,', ['T1,']],
    ['', []],
  ])('"%s" names %j', (text, names) => expect(splitTrailersStrToArray(text)).toEqual(names));

  // T1 is added beside T10 because ",T10," does not contain ",T1,". In the second row the
  // semicolon counts as a comma, so T10 and T1 are found and T2 alone is added. In the last row
  // the first "A, B" fills the empty text, and the second is then found in it.
  test.each([
    ['T10', ['T1'], 'T10, T1'],
    ['T1; T10', ['T10', 'T1', 'T2'], 'T1; T10, T2'],
    ['Reefer 10', ['Reefer 1', 'Reefer 10', '10'], 'Reefer 10, Reefer 1, 10'],
    ['', ['A, B', 'A, B'], 'A, B'],
  ])('"%s" and %j become "%s"', (trailerName, names, expected) => {
    expect(genDriverAutoUpdateDailyLogTrailerName({ trailerName }, names)).toBe(expected);
  });

  // Trailers made here share the id 1, which does no harm, as plates are looked up by name.
  const plated = (name: string, licensePlate: string, deleted = false) => {
    const plain = result(1, name);
    return { ...plain, trailer: { ...plain.trailer, licensePlate, deleted } };
  };
  // A deleted trailer does not vouch for its name, so "Trailer 7" is then cut at the blank. Of
  // three trailers called A, the empty plate gives way to "first", which "second" no longer
  // replaces. The last row guards names that plain objects inherit: "constructor" must show no
  // plate, while a trailer really called "__proto__" keeps its own.
  test.each([
    ['Trailer 7', [plated('Trailer 7', 'AB-1')], 'Trailer 7 (AB-1)'],
    ['Trailer 7', [plated('Trailer 7', '')], 'Trailer 7'],
    ['Trailer 7', [plated('Trailer 7', 'AB-1', true)], 'Trailer, 7'],
    ['A, B', [plated('A', ''), plated('A', 'first'), plated('A', 'second')], 'A (first), B'],
    ['constructor, __proto__', [plated('__proto__', 'P')], 'constructor, __proto__ (P)'],
  ])('"%s" is shown with plates, case %#', (text, results, expected) => {
    expect(formatTrailersWithPlates(text, results)).toBe(expected);
  });

  test('suggested are the names of the last seven days, the latest first', () => {
    // Eight charts, the oldest first, so "old" lies just outside the seven days. Read from the end
    // they give B, then D and C, then A; the empty text adds nothing and repeated names keep their
    // first place.
    const charts = ['old', 'A', 'B', '', 'C', 'A', 'D, C', 'B'].map((trailerName, day) => ({
      ...mockHosChartDetail(new CivilDate(2024, 6, day + 1), 'UTC'),
      trailerName,
    }));
    expect(selectDriverSuggestedTrailers.resultFunc(charts)).toEqual(['B', 'D', 'C', 'A']);
  });
});

describe('the picker’s sections', () => {
  test('list no trailer that takes no inspection, whatever is searched', () => {
    const [closed, reefer, flatbed] = [result(1, 'Reefer 1'), result(2, 'Reefer 2'), result(3, 'Flatbed')] as const;
    // The closed trailer's name matches "REEF" too, so nothing but its dvirAllowed flag can keep
    // it out of the second list.
    const results = [{ ...closed, trailer: { ...closed.trailer, dvirAllowed: false } }, reefer, flatbed];
    const { resultFunc } = selectDriverTrailersToShow;
    expect([resultFunc(results, false, ''), resultFunc(results, false, 'REEF')]).toEqual([[reefer, flatbed], [reefer]]);
  });

  // The mixed case is deliberate: a plain comparison of strings would put C before a and b,
  // whereas the picker is expected to give a b C.
  const trailers = [result(1, 'b'), result(2, 'C'), result(3, 'a')];
  // A row changes a few inputs of the base below and expects the sections as one text, title first
  // and then the names. A title with nothing behind it is a section that is shown without
  // trailers, which differs from a section that is left out.
  test.each<[string, Partial<TrailerListInputs>, string]>([
    ['nothing yet', {}, 'loadingTrailers:'],
    ['nothing selected', { showSelectedOnly: true }, 'noneSelected:'],
    ['nothing found, and no right to create', { hasQuery: true }, 'driverTrailers:'],
    ['nothing found', { hasQuery: true, mayCreate: true }, 'addTrailer:'],
    [
      'no answer yet',
      { hasQuery: true, mayCreate: true, isAnswered: false, hasBackendSearch: true },
      'searchingTrailers:',
    ],
    ['by name, whatever the case', { trailers, hasBackendSearch: true }, 'driverTrailers: a b C | trySearching:'],
    [
      'older hits while the backend searches',
      { trailers, hasBackendSearch: true, hasQuery: true, isAnswered: false },
      'driverTrailers: a b C | searchingTrailers:',
    ],
    [
      'assigned ones first',
      { trailers: [result(1, 'z', { isRouteAssigned: true })], hasQuery: true, mayCreate: true },
      'routeAssignedTrailers: z | driverTrailers: | addTrailer:',
    ],
  ])('%s', (_, inputs, expected) => {
    // The base is an answered, empty list without a search or rights; the row's inputs are spread
    // last so that they win.
    const sections = makeTrailerListSections({
      trailers: [],
      showSelectedOnly: false,
      hasQuery: false,
      isAnswered: true,
      hasBackendSearch: false,
      mayCreate: false,
      ...inputs,
    });
    // Joining the sections into one string pins their order, their titles and the order of the
    // names in a single comparison.
    expect(
      sections
        .map(({ title, data }) => [`${title}:`, ...data.map(({ trailer }) => trailer.name)].join(' '))
        .join(' | '),
    ).toBe(expected);
  });
});

test('a download keeps a toggle, unless the backend has made that change already', () => {
  // The three former trailers are not signed into and are picked, so their toggles mean "sign in".
  const picked = { isPendingToggle: true };
  const former = [result(1, 'picked', picked), result(2, 'overtaken', picked), result(3, 'gone', picked)];
  // Trailer 1 is unchanged and keeps its toggle. Trailer 2 is signed into by now, so its toggle
  // falls; left on, it would show as not selected and sign the driver out. Trailer 3 is missing
  // from the download and does not return, and trailer 4 has no former flags to take over.
  const results = withPendingTogglesOf(former, [
    result(1, 'picked'),
    result(2, 'overtaken', { isCurrentlySelected: true }),
    result(4, 'new'),
  ]);
  expect(results.map((one) => [one.resultMetadata.isPendingToggle, isTrailerUiSelected(one)])).toEqual([
    [true, true],
    [false, true],
    [false, false],
  ]);
});

describe('the variables of a commit', () => {
  test('the one at the wheel and each passenger get sessions of their own', () => {
    // With two drivers on the phone, driver 2 at the wheel goes before the viewing driver 1, who
    // gets sessions as a passenger instead.
    const variables = makeTrailerSyncVariables(
      5,
      { id: 2 },
      [1],
      [result(10, 'A'), result(11, 'B')],
      [],
      1000,
      [1, 2],
      1,
    );
    // The uuids are drawn at random, so here they merely have to be strings; that they differ is
    // checked at the end.
    const trailerSessions = [10, 11].map((trailerId) => ({
      trailerId,
      hardTrailer: true,
      sessionUuid: expect.any(String),
    }));
    expect(variables).toEqual({
      orgId: 5,
      timeMs: 1000,
      driver: { driverId: 2, trailerSessions },
      passengers: [{ driverId: 1, trailerSessions }],
    });
    // Two people on two trailers make four sessions. The set drops repeats, so a uuid shared
    // between driver and passenger would bring the size below 4.
    expect(new Set(JSON.stringify(variables).match(/"sessionUuid":"[^"]+"/g)).size).toBe(4);
  });

  test('ended is the session of a driver on this phone, else the first', () => {
    // Driver 1 is the one on this phone. On trailer 10 that session is ended although driver 9's
    // stands first; on trailer 11 neither holder is known here, so the first goes; trailer 12 has
    // no session and adds nothing.
    const dropped = [
      result(10, 'shared', { heldBy: [9, 1] }),
      result(11, 'foreign', { heldBy: [8, 9] }),
      result(12, 'free'),
    ];
    // With nothing to sign into, the variables carry neither a driver nor passengers.
    expect(makeTrailerSyncVariables(5, undefined, [], [], dropped, 1000, [1], 1)).toEqual({
      orgId: 5,
      timeMs: 1000,
      signOutSessionUuids: ['session-10-1', 'session-11-8'],
    });
  });
});
