export interface InternalFlowsTestStateState {
  /** The id of the store that the test runs on. By it the commands of a replaced store are held back. */
  readonly storeId?: string;
}

export const initialInternalFlowsTestStateState: InternalFlowsTestStateState = {};

export const mockInternalFlowsTestStateState = initialInternalFlowsTestStateState;
