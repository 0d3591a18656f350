/*
 * Draws a panel of perf switches, and only while perf is being debugged. A press dispatches
 * globalToggle with the name of a toggle; the panel keeps no state of its own, so the new value
 * comes back from the store through the selectors as a prop. The same action reaches perfReducer,
 * whose commands do the recording and the shipping of logs.
 */
import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import { useSafeAreaInsets } from '#device/screen/safe_area.tsx';
import { globalToggle } from '#frame/toggles/toggles_actions.ts';
import {
  selectInternalIsDebuggingPerf,
  selectInternalIsMeasuringPerf,
  selectInternalIsSendingPerfServerLogs,
} from '#frame/toggles/toggles_selectors.ts';
import type { ToggleName } from '#frame/toggles/toggles_state.ts';
import { selectInternalIsMeasuringSelectorCausedRecomputations } from '#platform/perf_recording/perf_recording_selectors.ts';

/**
 * An undefined flag counts as off: the component tests the flags for truth only.
 */
interface Props {
  readonly isDebugging: boolean | undefined;
  readonly isMeasuring: boolean | undefined;
  readonly countsRecomputations: boolean | undefined;
  readonly sendsLogs: boolean | undefined;
  /**
   * Flips the named toggle, so one press of the record button starts a recording and the next one
   * ends it.
   */
  readonly toggle: (name: ToggleName) => void;
}

/**
 * While a recording runs, the two options are taken away and only the stop button is left, so they
 * cannot be changed from here midway.
 */
function PerfToggle({ isDebugging, isMeasuring, countsRecomputations, sendsLogs, toggle }: Props) {
  const { top } = useSafeAreaInsets();
  // This comes after useSafeAreaInsets because React needs the same hooks in each render, whether
  // the panel shows or not.
  if (!isDebugging) return null;
  return (
    <GlobalViewComponent style={{ paddingTop: top }} testID="perf-panel">
      {!isMeasuring && (
        <>
          <GlobalSelectableRowComponent
            header="Measure selector recomputations"
            onPress={() => toggle('isMeasuringSelectorCausedRecomputations')}
            selectState={countsRecomputations ? 'selected' : 'unselected'}
            style="check"
            testID="perf-panel-recomputations"
          />
          <GlobalSelectableRowComponent
            header="Send logs (needed for timeline)"
            onPress={() => toggle('isSendingPerfServerLogs')}
            selectState={sendsLogs ? 'selected' : 'unselected'}
            style="check"
            testID="perf-panel-logs"
          />
        </>
      )}
      <GlobalButtonComponent
        color={isMeasuring ? 'danger' : 'primary'}
        label={isMeasuring ? 'Stop recording' : 'Start recording perf'}
        onPress={() => toggle('isMeasuringPerf')}
        testID="perf-panel-record"
      />
    </GlobalViewComponent>
  );
}

/** The panel with which a developer records timings; it stands above every page while he debugs. */
export const InternalPerfToggleComponent = makeConnectedComponent({
  name: 'InternalPerfToggle',
  component: PerfToggle,
  selectors: {
    isDebugging: selectInternalIsDebuggingPerf,
    isMeasuring: selectInternalIsMeasuringPerf,
    countsRecomputations: selectInternalIsMeasuringSelectorCausedRecomputations,
    sendsLogs: selectInternalIsSendingPerfServerLogs,
  },
  mapDispatchToProps: { toggle: globalToggle },
  mocks: {
    isDebugging: [true, false],
    isMeasuring: [false, true],
    countsRecomputations: [false, true],
    sendsLogs: [true, false],
  },
});
