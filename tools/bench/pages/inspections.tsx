// The address's hash names a page and its size: "checklist-200" has so many items, "list-200" so many reports.

import { flushSync } from 'react-dom';
import { createStore } from '#app/store.ts';
import type { Action } from '#core/store/actions.ts';
import { MILLISECONDS_IN_DAY } from '#core/time/time_constants.ts';
import { driverAppLogic } from '#driver/driver_app_logic.ts';
import { DriverDvirFormVehicleDefectsPageComponent } from '#driver/dvirs/checklist/driver_dvir_defects_page_components.tsx';
import {
  driverChangeDvirFormVehicleDefectComment,
  driverSetDvirFormHasVehicleDefect,
} from '#driver/dvirs/form/dvir_form_actions.ts';
import { initialDvirFormState } from '#driver/dvirs/form/dvir_form_state.ts';
import { mockDvirDefectRecord, mockDvirTarget } from '#driver/dvirs/model/dvir_mocks.ts';
import type { DvirTargetResult } from '#driver/dvirs/model/dvir_report_types.ts';
import { DriverDvirListPageComponent } from '#driver/dvirs/pages/driver_dvir_list_page_component.tsx';
import { driverReplaceDriverDvirsState } from '#driver/dvirs/reports/driver_dvirs_actions.ts';
import type { DvirLists } from '#driver/dvirs/reports/driver_dvirs_state.ts';
import { blankDvirRecord } from '#driver/dvirs/reports/dvir_records.ts';
import { makeMockTrailerResult } from '#driver/trailers/mock_trailers.ts';
import { lycheeTeaVehicle } from '#driver/vehicles/mock_vehicles.ts';
import { DRIVER_ID, makeHoursState } from '#test/driver/driver_hours_state.ts';
import { makeTestScreen } from '#test/screens/test_screen.tsx';

/**
 * Draws one of two driver screens over a store filled with made-up data and puts functions on the
 * window that return the milliseconds spent on drawing. The hash is read once at load, and the
 * items, the reports and the store all take their size from it. The functions answer and type send
 * forty form actions one by one through timeActions, which times each with timeDrawing, and open
 * times one new mounting of the list. The first two change the form of the checklist and the last
 * one the reports, so the function called should suit the page in the hash.
 */
const [pageName, sizeText] = window.location.hash.slice(1).split('-');
const size = Number(sizeText);
const STEPS = 40;
const TEMPLATE = 'template';

const vehicle = { ...lycheeTeaVehicle, dvirTemplateUuid: TEMPLATE };
const results = ['T1', 'T2', 'T3'].map((name, i) => makeMockTrailerResult(i + 1, name));
/**
 * The items fall into six sections, numbered 0 to 5, in order. With a size of 200, item 33 gives
 * 198 / 200 and stays in section 0, while item 34 gives 204 / 200 and opens section 1.
 */
const defectTypes = Array.from({ length: size }, (_, i) => ({
  uuid: `item-${i}`,
  label: `Item ${i}`,
  section: Math.floor((i * 6) / size),
}));

function makeResult(
  target: { readonly vehicleId: number } | { readonly trailerName: string },
  firstId: number,
): DvirTargetResult {
  const report = { ...blankDvirRecord, ...target, vehicleDefects: [mockDvirDefectRecord] };
  // The vehicle and the three trailers each get a quarter of the size: 200 makes 50 records
  // apiece, on days 1000 down to 951, newest first. A fraction is cut off, so a size that four
  // does not divide yields fewer records than asked for.
  const dvirs = Array.from({ length: size / 4 }, (_, i) => ({
    ...report,
    id: firstId + i,
    logAtMs: (1000 - i) * MILLISECONDS_IN_DAY,
  }));
  return { dvirs, unsafeDvirs: [], defects: [] };
}

/**
 * The vehicle's records are numbered from 1 and a trailer's from its id times 1000, which keeps
 * the numbers apart while a target has fewer than 1000 records. Each call makes new objects, which
 * open depends on.
 */
const makeLists = (): DvirLists => ({
  device: makeResult({ vehicleId: vehicle.id }, 1),
  organization: {
    id: 1,
    trailers: results.map(({ trailer: { id, name } }) => ({
      id,
      name,
      ...makeResult({ trailerName: name }, id * 1000),
    })),
  },
});

const state = makeHoursState();
const session = {
  orgId: 1,
  driverId: DRIVER_ID,
  vehicleId: vehicle.id,
  startMs: 1,
  isPassenger: false,
  sessionUuid: 'session',
  codriverRecords: [],
};
/**
 * The ids must agree across the slices: the session and the form's target name the vehicle, and
 * the vehicle names the template. In the answers, i starts at 0 for item 2, so defectTypes[i + 1]
 * is the item just before the one being mapped. A defect therefore falls on the first item of each
 * section after the first: items 34, 67, 100, 134 and 167 out of 200.
 */
const store = createStore(driverAppLogic, {
  ...state,
  driverHosEld: { ...state.driverHosEld, vehicleAssignments: { [DRIVER_ID]: [session] } },
  driverVehicles: { ...state.driverVehicles, vehicles: [vehicle] },
  driverTrailers: { ...state.driverTrailers, results },
  driverOrganization: {
    id: 1,
    settingsProto: { dvirSettings: { useMandatoryChecklistFlow: true } },
    dvirTemplates: [{ metadata: { uuid: TEMPLATE, name: 'Checklist', currentVersion: 1 }, defectTypes }],
  },
  driverDvirForm: {
    ...initialDvirFormState,
    target: { ...mockDvirTarget, instanceId: vehicle.id },
    // The dearest moment: all but the first two are answered, and no section has closed.
    vehicleDefects: Object.fromEntries(
      defectTypes
        .slice(2)
        .map(({ uuid, section }, i) => [uuid, { hasDefect: defectTypes[i + 1]?.section !== section, photos: [] }]),
    ),
  },
});
const show = makeTestScreen(store);

/** With the layout that follows from it. */
function timeDrawing(change: () => void): number {
  const startMs = performance.now();
  // React has to render and commit before the clock is read again; a plain call could leave that
  // work until after the measurement.
  flushSync(change);
  document.body.getBoundingClientRect();
  return performance.now() - startMs;
}

/**
 * Gives the sum over all steps, not the mean. Making the action happens inside the timed callback,
 * so it is counted too.
 */
function timeActions(makeAction: (step: number) => Action): number {
  let totalMs = 0;
  for (let step = 0; step < STEPS; step += 1) totalMs += timeDrawing(() => store.dispatch(makeAction(step)));
  return totalMs;
}

if (pageName === 'checklist') {
  // The prepared form has no answer for item 0. It gets its defect before the page is first drawn,
  // and it is the item whose comment type changes.
  store.dispatch(driverSetDvirFormHasVehicleDefect({ key: 'item-0', hasDefect: true }));
  show(<DriverDvirFormVehicleDefectsPageComponent />);
} else {
  store.dispatch(driverReplaceDriverDvirsState(makeLists()));
  show(<DriverDvirListPageComponent />);
}

Object.assign(window, {
  // Even steps answer the item and odd ones take the answer back, so no step repeats the value
  // before it. The last step is 39, which leaves the item unanswered for the next run.
  answer: () =>
    timeActions((step) =>
      driverSetDvirFormHasVehicleDefect({ key: 'item-1', hasDefect: step % 2 ? undefined : false }),
    ),
  // The comment grows from one letter to forty, as if typed, so each step brings a new text.
  type: () =>
    timeActions((step) =>
      driverChangeDvirFormVehicleDefectComment({ defectKey: 'item-0', comment: 'a'.repeat(step + 1) }),
    ),
  open() {
    // The page must be gone first, or the timed call would update the mounted one instead of
    // building it anew. This removal is not timed.
    flushSync(() => show(null));
    // New records, so that the list is sorted and annotated again.
    store.dispatch(driverReplaceDriverDvirsState(makeLists()));
    return timeDrawing(() => show(<DriverDvirListPageComponent />));
  },
});
