/*
 * Shows the driver's documents and offers a way to begin a new one. Rows, feature switches and the
 * upload warning come from selectors, and presses go back out as actions, so the page holds no
 * state of its own. Each row value is spread into the row component, which decides how the
 * document looks. One feature switch chooses between a floating plus button and a button drawer at
 * the bottom; both call the same handler.
 */
import { useContext } from 'react';
import { StyleSheet } from 'react-native';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { GlobalFloatingActionButtonComponent } from '#design_system/buttons/global_floating_action_button_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalFlatListComponent } from '#design_system/lists/global_flat_list_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalUploadWarningBannerComponent } from '#design_system/notices/global_upload_warning_banner_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, heights } from '#design_system/tokens/spacing_constants.ts';
import { SafeAreaInsetsContext } from '#device/screen/safe_area.tsx';
import { driverDocumentSelected } from '#driver/documents/driver_documents_actions.ts';
import {
  selectDriverDocumentListRows,
  selectDriverDocumentListWarnsOfUploads,
} from '#driver/documents/list/document_list_selectors.ts';
import type { DriverDocumentRowValues } from '#driver/documents/list/document_row_values.ts';
import { DriverDocumentRowComponent } from '#driver/documents/list/driver_document_row_component.tsx';
import {
  selectDriverHasConnectivityBanner,
  selectDriverHasDocumentCustomNaming,
  selectDriverHasDocumentsCreateDocumentPlusSignEnabled,
} from '#frame/feature_flags/driver_features_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalNavigate, popNavigationCallback } from '#navigation/navigation_actions.ts';
import { makePath } from '#navigation/route_matching.ts';
import { GlobalInteractableComponent } from '#platform/interaction_latency/global_interactable_component.tsx';

interface Props extends ThemedProps, TranslateProps {
  /**
   * The list keeps the order in which the selector gives these rows. Each uuid must be unique,
   * since it serves as the key of its row.
   */
  readonly documents: readonly DriverDocumentRowValues[];
  /**
   * Undefined counts as off, so the drawer is shown until the switch is known to be on.
   */
  readonly createDocumentPlusSignEnabled: boolean | undefined;
  /**
   * Here this switch does one thing: it turns on the new layout of the rows. The warning above the
   * list depends on warnsOfUploads instead.
   */
  readonly hasConnectivityBanner: boolean | undefined;
  readonly hasDocumentCustomNaming: boolean | undefined;
  readonly warnsOfUploads: boolean;
  readonly onGoBack: () => void;
  readonly onPressCreateNewDriverDocument: () => void;
  /**
   * Gets just the uuid. The row itself calls onPress without arguments, so renderItem binds the
   * uuid of its item.
   */
  readonly onDocumentPress: (uuid: string) => void;
}

/**
 * Both variants of the create button carry the same testID, so a test can press it without knowing
 * which one is shown.
 */
function DriverDocumentsListPage(props: Props) {
  const {
    createDocumentPlusSignEnabled: hasPlusSign,
    onPressCreateNewDriverDocument: create,
    theme,
    translate,
  } = props;
  // The context has no value outside a provider. Falling back to 0 then places the plus button at
  // distances.xl from the bottom edge and avoids an error from destructuring null.
  const { bottom } = useContext(SafeAreaInsetsContext) ?? { bottom: 0 };
  // The explicit props stand after the spread of the item, so they win if a row value ever has a
  // property of the same name. The style of the list is false or undefined without the plus sign,
  // which React Native ignores.
  return (
    <GlobalPageComponent testID="DriverDocumentsListPage">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={props.onGoBack}
        title={translate('reusable-noun-documents')}
      />
      <GlobalInteractableComponent interactionId={KorvaneDriverPaths.documents} />
      <GlobalFlatListComponent
        data={props.documents}
        emptyDataDisplayText={translate('driverDocuments-message-noExistingDocuments')}
        headerComponent={props.warnsOfUploads ? <GlobalUploadWarningBannerComponent /> : null}
        isLoading={false}
        keyExtractor={({ uuid }) => uuid}
        renderItem={({ item }) => (
          <DriverDocumentRowComponent
            {...item}
            hasDocumentCustomNaming={props.hasDocumentCustomNaming}
            newDesign={props.hasConnectivityBanner}
            onPress={() => props.onDocumentPress(item.uuid)}
            testID="driver-document-row"
          />
        )}
        style={hasPlusSign && styles.clearOfButton}
      />
      {hasPlusSign ? (
        <GlobalViewComponent style={[styles.plusSign, { bottom: bottom + distances.xl }]}>
          <GlobalFloatingActionButtonComponent
            backgroundColor={themedColors[theme].blue}
            labelColor={colors.white}
            materialIcon="add"
            onPress={create}
            size="large"
            testID="driver-documents-create"
          />
        </GlobalViewComponent>
      ) : (
        <GlobalButtonDrawerComponent
          primary={{
            label: { id: 'driverDocuments-prompt-createNewDocument' },
            color: 'primary',
            onPress: create,
            testID: 'driver-documents-create',
          }}
        />
      )}
    </GlobalPageComponent>
  );
}

/**
 * The plus button is positioned absolutely and takes no room in the layout. The padding makes up
 * for that, so that the last row can be scrolled clear of it. The drawer needs no such padding, as
 * it is laid out after the list.
 */
const styles = StyleSheet.create({
  clearOfButton: { paddingBottom: heights.xxl },
  plusSign: { position: 'absolute', right: distances.xl },
});

/**
 * The keys of selectors and mapDispatchToProps must match the names in Props, because that is how
 * the values reach the page. Theme and translate are added by the inner wrappers.
 */
export const DriverDocumentsListPageComponent = makeConnectedComponent({
  name: 'DriverDocumentsListPage',
  component: withTranslate(withTheme(DriverDocumentsListPage)),
  selectors: {
    documents: selectDriverDocumentListRows,
    createDocumentPlusSignEnabled: selectDriverHasDocumentsCreateDocumentPlusSignEnabled,
    hasConnectivityBanner: selectDriverHasConnectivityBanner,
    hasDocumentCustomNaming: selectDriverHasDocumentCustomNaming,
    warnsOfUploads: selectDriverDocumentListWarnsOfUploads,
  },
  mapDispatchToProps: {
    onGoBack: popNavigationCallback,
    // Wrapped in a function that takes no arguments, so whatever a button passes to its press
    // handler is not taken for part of the path.
    onPressCreateNewDriverDocument: () => globalNavigate(makePath(KorvaneDriverPaths.documentTemplateSelect)),
    onDocumentPress: driverDocumentSelected,
  },
  mocks: { documents: [[]], createDocumentPlusSignEnabled: [false, true], warnsOfUploads: [false, true] },
});
