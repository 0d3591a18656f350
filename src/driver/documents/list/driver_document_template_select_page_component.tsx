/*
 * Lets the driver pick the type of a new document from a flat list of templates. The store
 * supplies the templates, and a press dispatches the chosen one, so the page itself keeps no state
 * and doesn't navigate after a choice. The back button dispatches a separate navigation action.
 */
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalFlatListComponent } from '#design_system/lists/global_flat_list_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import { driverDocumentTemplateSelected } from '#driver/documents/driver_documents_actions.ts';
import { selectDriverDocumentsTemplates } from '#driver/documents/driver_documents_selectors.ts';
import type { DocumentTemplate } from '#driver/documents/model/document_types.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends TranslateProps {
  /**
   * Undefined is accepted and shown like an empty list. As isLoading is fixed to false, the driver
   * then reads the "no templates" text and sees no loading state.
   */
  readonly templates: readonly DocumentTemplate[] | undefined;
  readonly onGoBack: () => void;
  /**
   * Takes the whole template, not its uuid, so the action needs no second lookup.
   */
  readonly onTemplatePress: (template: DocumentTemplate) => void;
}

/**
 * The default is an imported constant, not a literal, so the list gets the same array on each
 * render while there are no templates. A default like this replaces undefined but not null.
 */
function DriverDocumentTemplateSelectPage({ templates = EMPTY_ARRAY, onGoBack, onTemplatePress, translate }: Props) {
  return (
    <GlobalPageComponent testID="DriverDocumentTemplateSelectPage">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={onGoBack}
        title={translate('driverDocuments-templatePage-selectType')}
      />
      <GlobalFlatListComponent
        data={templates}
        emptyDataDisplayText={translate('driverDocuments-message-noExistingTemplates')}
        isLoading={false}
        keyExtractor={({ uuidString }) => uuidString}
        renderItem={({ item }) => (
          <>
            <GlobalRowComponent
              header={item.name}
              onPress={() => onTemplatePress(item)}
              testID="driver-document-template"
            />
            <GlobalHorizontalDividerComponent />
          </>
        )}
      />
    </GlobalPageComponent>
  );
}

/**
 * The props named here are filled from the store and from dispatched actions; translate comes from
 * withTranslate. The mocks cover both a list with one template and the undefined case.
 */
export const DriverDocumentTemplateSelectPageComponent = makeConnectedComponent({
  name: 'DriverDocumentTemplateSelectPage',
  component: withTranslate(DriverDocumentTemplateSelectPage),
  selectors: { templates: selectDriverDocumentsTemplates },
  mapDispatchToProps: { onGoBack: popNavigationCallback, onTemplatePress: driverDocumentTemplateSelected },
  mocks: {
    templates: [
      [{ name: 'Proof of delivery', uuidString: 'delivery', fieldTypes: [], conditionalFieldSections: [] }],
      undefined,
    ],
  },
});
