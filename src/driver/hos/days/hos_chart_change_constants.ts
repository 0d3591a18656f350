/** The `type` of a change that the charts mutation sends. */
export const DriverHosChartsSyncedActionType = {
  submitCharts: 'SYNCED_SUBMIT_CHARTS',
  updateChartShippingDocs: 'SYNCED_UPDATE_CHART_SHIPPING_DOCS',
  updateChartTrailerName: 'SYNCED_UPDATE_CHART_TRAILER_NAME',
  createRemark: 'SYNCED_CREATE_REMARK',
  deleteRemark: 'SYNCED_DELETE_REMARK',
  updateChartHosExemption: 'SYNCED_UPDATE_CHART_HOS_EXEMPTION',
  updateChartAdditionalHoursOption: 'SYNCED_UPDATE_CHART_ADDITIONAL_HOURS_OPTION',
} as const;
/**
 * The union of the values, such as 'SYNCED_CREATE_REMARK', and not of the keys. An entry added to
 * the object joins it, and `as const` keeps the values from widening to string.
 */
export type DriverHosChartsSyncedActionType =
  (typeof DriverHosChartsSyncedActionType)[keyof typeof DriverHosChartsSyncedActionType];
