/*
 * Devtools row that starts a tagged perf session, or ends the running one. Whether a session runs
 * is read from the tag in the store, and label and press handler branch on that same tag, so they
 * change together.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import {
  globalRemovePerfSessionTag,
  globalTagPerfSession,
} from '#frame/measurements/performance_measurement_actions.ts';
import { selectGlobalRemotePerfSessionTag } from '#platform/performance_measurement/remote_perf_selectors.ts';

interface Props {
  /**
   * Undefined while no tagged session runs. The row tests for truthiness, so an empty tag would
   * also offer to start one.
   */
  readonly tag: string | undefined;
  readonly startSession: () => void;
  readonly endSession: () => void;
}

function TaggedPerfButton({ tag, startSession, endSession }: Props) {
  return (
    <GlobalRowComponent
      header={tag ? `End Tagged Perf Session (${tag})` : 'Start Tagged Perf Session'}
      onPress={tag ? endSession : startSession}
      testID="devtools-perf-tagged-session"
    />
  );
}

export const InternalTaggedPerfButtonComponent = makeConnectedComponent({
  name: 'InternalTaggedPerfButton',
  component: TaggedPerfButton,
  selectors: { tag: selectGlobalRemotePerfSessionTag },
  mapDispatchToProps: { startSession: globalTagPerfSession, endSession: globalRemovePerfSessionTag },
  mocks: { tag: [undefined, '5f3a9c01'] },
});
