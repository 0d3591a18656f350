export interface InternalFlowsTestStateState {
  /** Of the store that its test runs on: commands of a store that has been replaced are held back by it. */
  readonly storeId?: string;
}

export const initialInternalFlowsTestStateState: InternalFlowsTestStateState = {};

export const mockInternalFlowsTestStateState = initialInternalFlowsTestStateState;
