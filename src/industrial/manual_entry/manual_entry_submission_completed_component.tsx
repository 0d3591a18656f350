import { makeConnectedComponent } from '#design_system/component_factory.tsx';

/** Nothing leads to this page: a submission ends at the list of its asset. */
export const ManualEntrySubmissionCompletedComponent = makeConnectedComponent({
  name: 'ManualEntrySubmissionCompleted',
  component: () => null,
  selectors: {},
  mapDispatchToProps: {},
  mocks: {},
});
