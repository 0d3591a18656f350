/** Which page shows each of the app's paths. */

import type { PageTable } from '#design_system/navigators/global_base_navigator_component.tsx';
import { makeLazyPage } from '#design_system/navigators/lazy_page.tsx';
import type { ComponentWithoutProps } from '#frame/app_record_types.ts';
import { KorvaneWorkforceVideoPaths } from '#navigation/workforce_video_paths_constants.ts';
import { FleetLoadingSplashComponent } from '#platform/waiting_pages/fleet_loading_splash_component.tsx';
import { GlobalSigninWebviewComponent } from '#platform/web_sign_in/global_signin_webview_component.tsx';
import { GlobalSignoutWebviewComponent } from '#platform/web_sign_in/global_signout_webview_component.tsx';

/**
 * The names of the paths, not the paths themselves; both tables below are tied to them.
 */
type PageKey = keyof typeof KorvaneWorkforceVideoPaths;

/** The code of these pages comes after the first screen. */
const laterPages = {
  // The import stands inside the function, so the page's module is fetched when the loader is
  // called and not when this table is built. A repeated call gets the module already loaded.
  activity: async () =>
    (await import('#workforce_video/activity/activity_page_component.tsx')).WorkforceVideoActivityPageComponent,
  camerasAdd: async () =>
    (await import('#workforce_video/add_cameras/add_cameras_page_component.tsx')).WorkforceVideoCamerasAddPageComponent,
  camerasList: async () =>
    (await import('#workforce_video/cameras/cameras_list_component.tsx')).WorkforceVideoCamerasListComponent,
  notFound: async () => (await import('#workforce_video/root/not_found_component.tsx')).WorkforceVideoNotFoundComponent,
  orgSwitcher: async () =>
    (await import('#platform/org_switcher/global_org_switcher_page_component.tsx')).GlobalOrgSwitcherPageComponent,
  streamSeamless: async () =>
    (await import('#workforce_video/seamless/seamless_stream_page_component.tsx'))
      .WorkforceVideoSeamlessStreamPageComponent,
  streamShow: async () =>
    (await import('#workforce_video/stream_page/stream_component.tsx')).WorkforceVideoStreamComponent,
  viewShow: async () => (await import('#workforce_video/views/view_component.tsx')).WorkforceVideoViewComponent,
  viewsList: async () =>
    (await import('#workforce_video/views/views_list_component.tsx')).WorkforceVideoViewsListComponent,
} satisfies { readonly [K in PageKey]?: () => Promise<ComponentWithoutProps> };

/**
 * The bare loaders, for code that wants to fetch the pages ahead of their first visit by calling
 * them.
 */
export const workforceVideoPageLoaders = Object.values(laterPages);

/**
 * Loading, sign-in and sign-out are imported directly and need no fetching. The others are turned
 * from name to path: viewsList becomes the entry for KorvaneWorkforceVideoPaths.viewsList with a
 * lazy page around its loader. The cast is needed because Object.entries widens the keys to
 * string, and it holds because satisfies admits no key that isn't a path name. As the keys there
 * are optional, a new path without a page still compiles, so add its page to one of the two tables
 * by hand.
 */
export const paths: PageTable = {
  [KorvaneWorkforceVideoPaths.loading]: FleetLoadingSplashComponent,
  [KorvaneWorkforceVideoPaths.signinWebview]: GlobalSigninWebviewComponent,
  [KorvaneWorkforceVideoPaths.signoutWebview]: GlobalSignoutWebviewComponent,
  ...Object.fromEntries(
    Object.entries(laterPages).map(([key, load]) => [
      KorvaneWorkforceVideoPaths[key as PageKey],
      makeLazyPage(key, load),
    ]),
  ),
};
