/*
 * Defines the path patterns of three industrial tables, each with a union type of the same name.
 * Patterns wrapped in `form` are entered in the shared set of form pages as the module loads, and
 * keep their literal type.
 */
import { form } from '#navigation/form_pages_constants.ts';

/** The pages of the industrial apps. The first pattern that matches wins. */
export const KorvaneVisionPaths = {
  home: '/vision/home',
  loading: '/vision/loading',
  splash: '/vision/splash',
  signinWebview: form('/vision/auth/signin/webview'),
  signoutWebview: form('/vision/auth/signout/webview'),
  orgSwitcher: '/vision/orgSwitcher',
} as const;
export type KorvaneVisionPaths = (typeof KorvaneVisionPaths)[keyof typeof KorvaneVisionPaths];

/**
 * Its one page counts as a form, so nothing takes the user away from it by itself.
 */
export const KorvaneIndustrialPaths = {
  discovery: form('/industrial/discovery'),
} as const;
export type KorvaneIndustrialPaths = (typeof KorvaneIndustrialPaths)[keyof typeof KorvaneIndustrialPaths];

/**
 * `:assetUuid` has no digit rule: `a` gives `/manual_entry/a/submissions`. A submission's path
 * ends in its timestamp instead, so the two don't collide.
 */
export const KorvaneManualEntryPaths = {
  loading: '/manual_entry/loading',
  splash: '/manual_entry/splash',
  signinWebview: form('/manual_entry/auth/signin/webview'),
  signoutWebview: form('/manual_entry/auth/signout/webview'),
  orgSwitcher: '/manual_entry/orgSwitcher',
  assetsList: '/manual_entry/assets',
  assetSubmissionsList: '/manual_entry/:assetUuid/submissions',
  previewExistingSubmission: '/manual_entry/submissions/:submissionTs(\\d+)',
  createSubmission: form('/manual_entry/create_submission'),
  confirmSubmission: form('/manual_entry/confirm_submission'),
  completeSubmnission: 'manual_entry/complete_submission',
} as const;
export type KorvaneManualEntryPaths = (typeof KorvaneManualEntryPaths)[keyof typeof KorvaneManualEntryPaths];
