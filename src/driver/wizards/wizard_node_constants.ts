/*
 * Holds the words that wizard trees use for tasks and conditions, and ties them to translation
 * keys and loading times. The types are drawn from the constant objects, so a new task or
 * condition does not compile until its table of keys has an entry for it. The same objects feed
 * the checks in `wizard_tree.ts`: a word added here makes nodes that use it count as readable.
 */
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';

/** The kinds of task that this version knows. The inspections have an older name and a newer one for the same task. */
export const WizardNodeName = {
  SelectVehicle: 'selectVehicle',
  SelectTrailer: 'selectTrailer',
  ReviewUnassignedHours: 'reviewUnassignedHours',
  EnterShippingIds: 'enterShippingIds',
  CertifyLogs: 'certifyLogs',
  ReviewCarrierEdits: 'reviewCarrierEdits',
  GoOnDuty: 'goOnDuty',
  PerformVehicleDvir: 'performVehicleDvir',
  PerformTrailerDvir: 'performTrailerDvir',
  PerformVehicleDvirV2: 'performVehicleDvirV2',
  PerformTrailerDvirV2: 'performTrailerDvirV2',
  SubmitDocument: 'submitDocument',
  ReviewCarrierAssignment: 'reviewCarrierAssignment',
} as const;
/**
 * The union of the values, not of the keys: 'selectVehicle' belongs to it, 'SelectVehicle' does
 * not. It shares its name with the constant, so one import brings both.
 */
export type WizardNodeName = (typeof WizardNodeName)[keyof typeof WizardNodeName];

/** Translation keys. */
export const taskNameForWizardNode: Readonly<Record<WizardNodeName, string>> = {
  selectVehicle: 'wizard-node-selectVehicle',
  selectTrailer: 'wizard-node-selectTrailer',
  reviewUnassignedHours: 'wizard-node-reviewUnassignedHours',
  enterShippingIds: 'wizard-node-enterShippingIds',
  certifyLogs: 'wizard-node-certifyLogs',
  reviewCarrierEdits: 'wizard-node-reviewCarrierEdits',
  goOnDuty: 'wizard-node-goOnDuty',
  performVehicleDvir: 'wizard-node-createVehicleDvir',
  performTrailerDvir: 'wizard-node-createTrailerDvir',
  performVehicleDvirV2: 'wizard-node-createVehicleDvir',
  performTrailerDvirV2: 'wizard-node-createTrailerDvir',
  submitDocument: 'wizard-node-submitDocument',
  reviewCarrierAssignment: 'wizard-node-reviewCarrierAssignment',
};

/** These tasks give their data this long to arrive, before the wizard decides that there is nothing to do. */
export const loadingTimeoutForNode: Readonly<Partial<Record<WizardNodeName, number>>> = {
  reviewUnassignedHours: 3 * MILLISECONDS_IN_SECOND,
  certifyLogs: 3 * MILLISECONDS_IN_SECOND,
};

/**
 * Nodes use these words in two places: as prerequisites and as the requisite that must hold before
 * the wizard leaves the node. They are compared letter for letter, and a single unknown one makes
 * the whole node unreadable.
 */
export const WizardNodeCondition = {
  HasVehicle: 'hasVehicle',
  HasTrailer: 'hasTrailer',
  IsOnDuty: 'isOnDuty',
  HasReviewedUnassignedHours: 'hasReviewedUnassignedHours',
  HasEnteredShippingIds: 'hasEnteredShippingIds',
  HasCertifiedLogs: 'hasCertifiedLogs',
  HasReviewedCarrierEdits: 'hasReviewedCarrierEdits',
  IsOnDutyOrEldExempt: 'isOnDutyOrEldExempt',
  HasReviewedCarrierAssignment: 'hasReviewedCarrierAssignment',
  HasCreatedVehicleDvir: 'hasCreatedVehicleDvir',
  HasCreatedTrailerDvir: 'hasCreatedTrailerDvir',
  HasCompletedDocument: 'hasCompletedDocument',
} as const;
/**
 * Two conditions may share a call to action: `isOnDuty` and `isOnDutyOrEldExempt` both give
 * 'wizard-cta-goOnDuty'. The key alone therefore doesn't tell which condition is missing.
 */
export type WizardNodeCondition = (typeof WizardNodeCondition)[keyof typeof WizardNodeCondition];

/** Translation keys: what the driver has to do so that the condition holds. */
export const ctaForMissingWizardConditions: Readonly<Record<WizardNodeCondition, string>> = {
  hasVehicle: 'wizard-cta-selectAVehicle',
  hasTrailer: 'wizard-cta-selectATrailer',
  isOnDuty: 'wizard-cta-goOnDuty',
  hasReviewedUnassignedHours: 'wizard-cta-reviewUnassignedHours',
  hasEnteredShippingIds: 'wizard-cta-enterShippingIds',
  hasCertifiedLogs: 'wizard-cta-certifyLogs',
  hasReviewedCarrierEdits: 'wizard-cta-reviewCarrierEdits',
  isOnDutyOrEldExempt: 'wizard-cta-goOnDuty',
  hasReviewedCarrierAssignment: 'wizard-cta-reviewCarrierAssignment',
  hasCreatedVehicleDvir: 'wizard-cta-createVehicleDvir',
  hasCreatedTrailerDvir: 'wizard-cta-createTrailerDvirs',
  hasCompletedDocument: 'wizard-cta-submitDocument',
};

/**
 * Compare with these constants rather than with typed text: the value of `Expired` has a capital
 * letter, the others begin with a small one.
 */
export const DriverWizardAbandonReason = {
  UnreadableNodeOrCondition: 'unreadableNodeOrCondition',
  NoFoundWizard: 'noFoundWizard',
  OverrideWizard: 'overrideWizard',
  Expired: 'Expired',
} as const;
export type DriverWizardAbandonReason = (typeof DriverWizardAbandonReason)[keyof typeof DriverWizardAbandonReason];
