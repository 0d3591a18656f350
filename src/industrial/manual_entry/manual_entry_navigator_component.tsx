/*
 * Ties the paths of manual entry to their pages and gives the table to the shared navigator, along
 * with the current path, the direction and the loading state from the store. The pages for
 * creating and confirming a submission are wrapped so that the formula library is loaded before
 * they appear, and the others stand in the table as they are. The wrapped pages are imported here
 * like the rest, so it is the library that is waited for and not the page's own code.
 */
import { EMPTY_ARRAY_FUNC } from '#core/store/selectors.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import type { PageTable } from '#design_system/navigators/global_base_navigator_component.tsx';
import { GlobalBaseNavigatorComponent } from '#design_system/navigators/global_base_navigator_component.tsx';
import { makeLazyPage } from '#design_system/navigators/lazy_page.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import type { ComponentWithoutProps } from '#frame/app_record_types.ts';
import { selectGlobalIsLoaded } from '#frame/persistence/persistence_selectors.ts';
import { loadFormulaLibrary } from '#industrial/manual_entry/formulas.ts';
import { ManualEntryAssetManualEntrySubmissionsListComponent } from '#industrial/manual_entry/manual_entry_asset_manual_entry_submissions_list_component.tsx';
import { ManualEntryAssetsListComponent } from '#industrial/manual_entry/manual_entry_assets_list_component.tsx';
import { ManualEntryConfirmSubmissionComponent } from '#industrial/manual_entry/manual_entry_confirm_submission_component.tsx';
import { ManualEntryCreateSubmissionComponent } from '#industrial/manual_entry/manual_entry_create_submission_component.tsx';
import { ManualEntryPreviewExistingSubmissionComponent } from '#industrial/manual_entry/manual_entry_preview_existing_submission_component.tsx';
import { selectManualEntryCurrentPath } from '#industrial/manual_entry/manual_entry_route_selectors.ts';
import { ManualEntrySplashComponent } from '#industrial/manual_entry/manual_entry_splash_component.tsx';
import { ManualEntrySubmissionCompletedComponent } from '#industrial/manual_entry/manual_entry_submission_completed_component.tsx';
import { KorvaneManualEntryPaths } from '#navigation/industrial_paths_constants.ts';
import { selectGlobalNavigatorDirection } from '#navigation/navigator_selectors.ts';
import { GlobalOrgSwitcherPageComponent } from '#platform/org_switcher/global_org_switcher_page_component.tsx';
import { GlobalWaitingComponent } from '#platform/waiting_pages/global_waiting_component.tsx';
import { GlobalSigninWebviewComponent } from '#platform/web_sign_in/global_signin_webview_component.tsx';
import { GlobalSignoutWebviewComponent } from '#platform/web_sign_in/global_signout_webview_component.tsx';

/** Loads the formulas before the page, since a form is calculated and checked from its first look on. */
const withFormulas = (name: string, Page: ComponentWithoutProps) =>
  makeLazyPage(name, () => loadFormulaLibrary().then(() => Page));

/** The page stays empty for the moment that loading mostly takes. */
function LoadingPage() {
  // The child is an explicit null, so this page contributes no text or picture of its own to the
  // waiting component.
  return (
    <GlobalPageComponent testID="ManualEntryLoading">
      <GlobalWaitingComponent>{null}</GlobalWaitingComponent>
    </GlobalPageComponent>
  );
}

/**
 * Built once, when the module loads. Calling withFormulas during a render would make a new
 * component type each time, and React would then unmount the page and lose its local state, such
 * as the scroll refs of the form. A new page that calculates or checks fields needs withFormulas
 * as well.
 */
export const paths: PageTable = {
  [KorvaneManualEntryPaths.loading]: LoadingPage,
  [KorvaneManualEntryPaths.splash]: ManualEntrySplashComponent,
  [KorvaneManualEntryPaths.orgSwitcher]: GlobalOrgSwitcherPageComponent,
  [KorvaneManualEntryPaths.signinWebview]: GlobalSigninWebviewComponent,
  [KorvaneManualEntryPaths.signoutWebview]: GlobalSignoutWebviewComponent,
  [KorvaneManualEntryPaths.assetsList]: ManualEntryAssetsListComponent,
  [KorvaneManualEntryPaths.assetSubmissionsList]: ManualEntryAssetManualEntrySubmissionsListComponent,
  [KorvaneManualEntryPaths.previewExistingSubmission]: ManualEntryPreviewExistingSubmissionComponent,
  [KorvaneManualEntryPaths.createSubmission]: withFormulas(
    'ManualEntryCreateSubmission',
    ManualEntryCreateSubmissionComponent,
  ),
  [KorvaneManualEntryPaths.confirmSubmission]: withFormulas(
    'ManualEntryConfirmSubmission',
    ManualEntryConfirmSubmissionComponent,
  ),
  [KorvaneManualEntryPaths.completeSubmnission]: ManualEntrySubmissionCompletedComponent,
};

/**
 * The shared navigator takes everything as props, so even fixed settings are written as selectors
 * here. It has no callbacks to dispatch, hence the empty mapDispatchToProps.
 */
export const ManualEntryNavigatorComponent = makeConnectedComponent({
  name: 'ManualEntryNavigator',
  component: GlobalBaseNavigatorComponent,
  selectors: {
    // Returns the same module constant on each call, so the table never looks changed to a
    // comparison by reference.
    paths: () => paths,
    currentPage: selectManualEntryCurrentPath,
    pageHistory: EMPTY_ARRAY_FUNC,
    direction: selectGlobalNavigatorDirection,
    // Asks for page changes without animation, although a direction is passed along too.
    shouldAnimateTransitions: () => false,
    isDoneLoading: selectGlobalIsLoaded,
    shouldBreadcrumbToSentry: () => true,
  },
  mapDispatchToProps: {},
  mocks: {},
});
