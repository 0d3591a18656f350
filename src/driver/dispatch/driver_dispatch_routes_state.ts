import { UnassignedRoutesErrorTypes } from '#driver/dispatch/dispatch_constants.ts';
import type { DispatchRoute, UnassignedDispatchRoute } from '#driver/dispatch/dispatch_types.ts';

export interface DriverDispatchRoutesState {
  /** The routes of everybody on the phone, as last downloaded, with what is still unsent laid over them. */
  readonly driversDispatchRoutes: readonly DispatchRoute[];
  readonly driverRouteSelfAssignmentEnabled: boolean;
  readonly driverRouteManualStartEnabled: boolean;
  /** How long before its start and after its end a route is followed, where the organization has said so. */
  readonly trackingWindowStartBufferMs: number | undefined;
  readonly trackingWindowEndBufferMs: number | undefined;
  readonly dispatchRoutesUnassigned: readonly UnassignedDispatchRoute[];
  readonly unassignedRoutesLoading: boolean;
  readonly unassignedRoutesSearchQuery: string;
  readonly unassignedRoutesError: UnassignedRoutesErrorTypes;
  /** The route that the driver is assigning to himself, or has failed to get. */
  readonly dispatchRouteSelfAssignCandidateRouteName: string | undefined;
  /** An instant of the day that the calendar shows; 0 until it is first set. */
  readonly currentDateSelected: number;
  /** The stop whose time the driver has picked on a page that is still open: downloads leave that time alone. */
  readonly pickedTimeJobId: number | undefined;
  /** Stops about which the driver has yet to answer, and whose tasks have already been set up. */
  readonly preparedWizardJobIds: readonly number[];
}

export const initialDriverDispatchRoutesState: DriverDispatchRoutesState = {
  driversDispatchRoutes: [],
  driverRouteSelfAssignmentEnabled: false,
  driverRouteManualStartEnabled: false,
  trackingWindowStartBufferMs: undefined,
  trackingWindowEndBufferMs: undefined,
  dispatchRoutesUnassigned: [],
  unassignedRoutesLoading: false,
  unassignedRoutesSearchQuery: '',
  unassignedRoutesError: UnassignedRoutesErrorTypes.None,
  dispatchRouteSelfAssignCandidateRouteName: undefined,
  currentDateSelected: 0,
  pickedTimeJobId: undefined,
  preparedWizardJobIds: [],
};
