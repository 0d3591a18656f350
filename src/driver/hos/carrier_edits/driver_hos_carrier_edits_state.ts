export interface DriverHosCarrierEditsState {
  /** By an edit's start: whether the driver keeps it. An edit that he hasn't touched is accepted. */
  readonly afterLogCheckedStateMap: Readonly<Record<number, boolean>>;
}

export const initialDriverHosCarrierEditsState: DriverHosCarrierEditsState = Object.freeze({
  afterLogCheckedStateMap: {},
});

export const mockDriverHosCarrierEditsState: DriverHosCarrierEditsState = {
  afterLogCheckedStateMap: { 1577865600000: false },
};
