import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';

/** The field was never set, or was cleared. */
export const cleanFormValue = '@@CLEAN_FORM_VALUE@@';
export type CleanFormValue = typeof cleanFormValue;

/** The known fields, by form name, dot and field name, with what each holds once it is set. */
export interface FormValues {
  readonly 'activation.barcode': string;
  readonly 'activation.gatewayname': string;
  readonly 'driverAddRemark.remark': string;
  readonly 'driverAddRemark.timeMs': number;
  readonly 'driverFeedback.text': string;
  readonly 'driverHosExemption.additionalRemark': string;
  readonly 'driverHosExemption.deferredTimeMs': number;
  readonly 'driverHosExemptionsClaim.applyForTimeMs': number;
  readonly 'driverHosGraphEdit.dutyStatusId': DutyStatusId;
  readonly 'driverHosGraphEdit.endTimeMs': number;
  readonly 'driverHosGraphEdit.manualLocation': string;
  readonly 'driverHosGraphEdit.remark': string;
  readonly 'driverHosGraphEdit.startTimeMs': number;
  /** Absent where the edited log has no vehicle. */
  readonly 'driverHosGraphEdit.vehicleName': string | undefined;
  readonly 'driverHosLogsTransferPage.comments.text': string;
  readonly 'driverHosLogsTransferPage.email.text': string;
  readonly 'driverHosLogsTransferPage.emailSender.text': string;
  readonly 'driverHosTeamDriverSwap.codriverId': number;
  readonly 'driverHosTeamDriverSwap.endTimeMs': number;
  readonly 'driverHosTeamDriverSwap.startTimeMs': number;
  readonly 'driverLocationBasedVehicleSelectionFeedback.text': string;
  readonly 'driverTripPurposeAssignment.comment': string;
  readonly 'driverTripPurposeBusinessPartner.text': string;
  readonly 'driverTripPurposeCompany.text': string;
  readonly 'driverTripPurposeReason.text': string;
  readonly 'driverWizardFeedback.text': string;
  readonly 'dvirInspection.searchQuery': string;
  readonly 'eventReviewAddComment.comment': string;
  /** The key of the safety event that the comment is about. */
  readonly 'eventReviewAddComment.event': string;
  /** What was begun on other events, by their keys. */
  readonly 'eventReviewAddComment.others': Readonly<Record<string, string>>;
  readonly 'feedback.text': string;
  readonly 'internal.urls.perfServer': string;
  readonly 'videoRetrievalRequest.device': number;
  readonly 'videoRetrievalRequest.duration': number;
  readonly 'videoRetrievalRequest.hyperlapse': boolean;
  readonly 'videoRetrievalRequest.time': number;
  readonly 'webviewHosCalcs.hasThrownReason': string;
  readonly 'webviewHosCalcs.rpcSuccessCount': number;
}

export type FormKey = keyof FormValues;
export type FormValue = FormValues[FormKey];
