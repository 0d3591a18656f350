/*
 * Shows the routes that have no driver, with a search bar above them, and lets the driver leave
 * again. Loading, error, query and routes are read from the store, and each change goes back as an
 * action, so the page keeps no state of its own. `Body` picks what to show below the navbar: a
 * notice about a failed fetch, a spinner, or the list. The page does not start the fetch itself;
 * it only draws what the reducer has recorded of it.
 */
import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalFlatListComponent } from '#design_system/lists/global_flat_list_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalKeyboardAvoidingViewComponent } from '#design_system/pages/global_keyboard_avoiding_view_component.tsx';
import { GlobalLazyComponent } from '#design_system/pages/global_lazy_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalSpinnerComponent } from '#design_system/primitives/global_spinner_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalSearchBarComponent } from '#design_system/text_inputs/global_search_bar_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { makeIsOffPage } from '#driver/dispatch/current_route_selectors.ts';
import { UnassignedRoutesErrorTypes } from '#driver/dispatch/dispatch_constants.ts';
import type { UnassignedDispatchRoute } from '#driver/dispatch/dispatch_types.ts';
import {
  driverChangeUnassignedDispatchRoutesSearchQuery,
  driverClearOrgUnassignedRoutes,
} from '#driver/dispatch/driver_dispatch_routes_actions.ts';
import {
  selectDriverDispatchRoutesUnassigned,
  selectDriverDispatchRoutesUnassignedError,
  selectDriverDispatchRoutesUnassignedLoading,
  selectDriverDispatchRoutesUnassignedSearchQuery,
} from '#driver/dispatch/driver_dispatch_routes_selectors.ts';
import { mockUnassignedRoute } from '#driver/dispatch/mock_dispatch_routes.ts';
import { DriverDispatchRoutesListUnassignedItemComponent } from '#driver/dispatch/unassigned/driver_dispatch_routes_list_unassigned_item_component.tsx';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

/**
 * The connection at the end of the file fills in all of these, and the two wrappers there add
 * `theme` and `translate`, so the page needs nothing from its parent.
 */
interface Props extends ThemedProps, TranslateProps {
  readonly unassignedRoutes: readonly UnassignedDispatchRoute[];
  readonly searchQuery: string;
  readonly loading: boolean;
  readonly error: UnassignedRoutesErrorTypes;
  readonly onGoBack: () => void;
  readonly onChangeSearchQuery: (text: string) => void;
  readonly onClearUnassignedRoutes: () => void;
}

function DriverDispatchRoutesListUnassignedPage(props: Props) {
  // Clears before it goes back. The reducer then empties the list and the search query and resets
  // the loading flag and the error, so the next visit does not open on old results or an old
  // query.
  const leave = () => {
    props.onClearUnassignedRoutes();
    props.onGoBack();
  };
  return (
    <GlobalPageComponent testID="DriverDispatchRoutesListUnassignedPage">
      <GlobalNavbarComponent leftButton="<" leftButtonOnPress={leave} title={props.translate('home-tile-routes')} />
      <Body {...props} />
    </GlobalPageComponent>
  );
}

/**
 * Shows exactly one of three views, tested in the order error, loading, list. The search bar
 * belongs to the last one, so the driver can't search while there is nothing to search in. The
 * navbar stays outside, which leaves the way back open in each of them.
 */
function Body({ unassignedRoutes, onChangeSearchQuery, theme, translate, ...props }: Props) {
  const colors = themedColors[theme];
  // The reducer records this error for whatever made the fetch fail, not just for a timeout.
  // `MutationError` is deliberately let through to the list: a refused assignment is told in an
  // alert, and the other routes can still be taken.
  if (props.error === UnassignedRoutesErrorTypes.QueryTimeout) {
    return (
      <GlobalViewComponent style={[styles.notice, { backgroundColor: colors.background }]}>
        <GlobalTextComponent
          fontSize="large"
          fontWeight="bold"
          id="unassigned-routes-offline-error-title"
          textAlign="center"
        />
        <GlobalTextComponent
          fontSize="regular"
          fontColor={colors.gray800}
          id="unassigned-routes-offline-error-subtitle"
          textAlign="center"
        />
      </GlobalViewComponent>
    );
  }
  // A new fetch sets the loading flag and resets the error together, so after a failure the notice
  // gives way to the spinner.
  if (props.loading) {
    return (
      <GlobalViewComponent style={styles.notice}>
        <GlobalSpinnerComponent fill={colors.blue} size={iconSizes.xl} />
        <GlobalTextComponent
          fontSize="regular"
          fontColor={colors.gray800}
          id="loading-unassigned-routes-placeholder"
          textAlign="center"
        />
      </GlobalViewComponent>
    );
  }
  // Clearing the search sends an empty query through the same action as typing does. The routes
  // are drawn as the selector returns them, without any filtering here, and the text for an empty
  // list is the same whether nothing was found or there are no routes at all.
  return (
    <>
      <GlobalSearchBarComponent
        onChangeSearch={onChangeSearchQuery}
        onClearSearch={() => onChangeSearchQuery('')}
        placeholder={{ id: 'search-unassigned-routes-placeholder' }}
        searchQuery={props.searchQuery}
        testID="driver-unassignedRoutes-search"
      />
      <GlobalLazyComponent>
        <GlobalKeyboardAvoidingViewComponent>
          <GlobalFlatListComponent
            data={unassignedRoutes}
            emptyDataDisplayText={translate('reusable-phrase-noResults')}
            keyExtractor={keyOf}
            renderItem={drawRoute}
          />
        </GlobalKeyboardAvoidingViewComponent>
      </GlobalLazyComponent>
    </>
  );
}

/**
 * Both functions stand outside the component, so they stay the same objects from one render to the
 * next and give the list no reason to draw its rows again. The list wants its keys as strings,
 * hence `String`.
 */
const keyOf = ({ id }: UnassignedDispatchRoute) => String(id);
const drawRoute = ({ item }: { readonly item: UnassignedDispatchRoute }) => (
  <DriverDispatchRoutesListUnassignedItemComponent unassignedRoute={item} />
);

/**
 * The path given to `makeIsOffPage` has to be the one under which this page is opened, because the
 * freezing is decided by it. The mocks list alternatives for each prop: a filled and an empty
 * list, loading or not, and the error that `Body` treats differently beside none.
 */
export const DriverDispatchRoutesListUnassignedPageComponent = makeConnectedComponent({
  name: 'DriverDispatchRoutesListUnassignedPage',
  component: withTranslate(withTheme(DriverDispatchRoutesListUnassignedPage)),
  selectors: {
    unassignedRoutes: selectDriverDispatchRoutesUnassigned,
    searchQuery: selectDriverDispatchRoutesUnassignedSearchQuery,
    loading: selectDriverDispatchRoutesUnassignedLoading,
    error: selectDriverDispatchRoutesUnassignedError,
  },
  mapDispatchToProps: {
    onGoBack: popNavigationCallback,
    onChangeSearchQuery: driverChangeUnassignedDispatchRoutesSearchQuery,
    onClearUnassignedRoutes: driverClearOrgUnassignedRoutes,
  },
  shouldFreezeComponent: makeIsOffPage(KorvaneDriverPaths.dispatchRoutesListUnassigned),
  mocks: {
    unassignedRoutes: [[mockUnassignedRoute], []],
    searchQuery: [''],
    loading: [false, true],
    error: [UnassignedRoutesErrorTypes.None, UnassignedRoutesErrorTypes.QueryTimeout],
  },
});

/**
 * Shared by the error and the loading view, which both centre their content in the space below the
 * navbar.
 */
const styles = StyleSheet.create({
  notice: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: distances.small, padding: distances.xxl },
});
