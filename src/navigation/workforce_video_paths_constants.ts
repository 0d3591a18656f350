/*
 * Lists the page patterns of the workforce-video app and a modal name. The matchers read the
 * patterns in the order of their keys, so that order decides between patterns that fit the same
 * path.
 */
import { form } from '#navigation/form_pages_constants.ts';

export const WorkforceVideoStreamModals = { TimeRangeOptions: 'TimeRangeOptions' } as const;
export type WorkforceVideoStreamModals = (typeof WorkforceVideoStreamModals)[keyof typeof WorkforceVideoStreamModals];

/** The workforce-video app's pages. The first pattern that matches wins. */
export const KorvaneWorkforceVideoPaths = {
  loading: '/workforce_video/loading',
  signinWebview: form('/workforce_video/auth/signin/webview'),
  signoutWebview: form('/workforce_video/auth/signout/webview'),
  orgSwitcher: '/workforce_video/orgSwitcher',
  viewsList: '/workforce_video/views/list',
  viewShow: '/workforce_video/views/:viewUuid/show',
  streamShow: '/workforce_video/stream/:streamId(\\d+)/show/:modal?',
  streamSeamless: '/workforce_video/stream/:streamId(\\d+)/seamless',
  camerasList: '/workforce_video/cameras/list',
  camerasAdd: form('/workforce_video/cameras/add'),
  activity: '/workforce_video/activity',
  notFound: '/workforce_video/not_found',
} as const;
/**
 * The union of the pattern texts. Because "as const" keeps them literal, makePath can read the
 * parameters from the type: streamShow requires streamId and leaves modal optional.
 */
export type KorvaneWorkforceVideoPaths = (typeof KorvaneWorkforceVideoPaths)[keyof typeof KorvaneWorkforceVideoPaths];
