/*
 * Lists the in-cab materials for the ELD in titled sections and opens a document when its row is
 * tapped. Sections, labels and resource types come from a constant table, so a new document is
 * normally added there and not here. The page reads nothing from the store: its two callbacks are
 * navigation actions, and translate comes from the wrapper.
 */
import { ScrollView } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalSectionComponent } from '#design_system/layout/global_section_component.tsx';
import { GlobalSectionHeaderComponent } from '#design_system/layout/global_section_header_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalNavRowComponent } from '#design_system/rows/global_nav_row_component.tsx';
import { eldSections } from '#driver/eld_kit/eld_kit_constants.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import type { DriverEldResourceType } from '#navigation/driver_paths_constants.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { opensWith, popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends TranslateProps {
  readonly goBack: () => void;
  /**
   * Takes an object because its content is passed along as the parameters of the page that opens.
   */
  readonly openDocument: (params: { readonly resourceType: DriverEldResourceType }) => void;
}

function DriverEldCabKitPage({ goBack, openDocument, translate }: Props) {
  // Section titles and resource types double as React keys, so a title key must be unique among
  // the sections and a resource type within its section.
  return (
    <GlobalPageComponent testID="DriverEldCabKitPage">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={goBack}
        subtitle={translate('eldCabKit-phrase-InCabMaterials')}
        title="ELD"
      />
      <ScrollView>
        {eldSections.map(({ titleKey, rows }) => (
          <GlobalSectionComponent key={titleKey}>
            <GlobalSectionHeaderComponent title={translate(titleKey)} />
            {rows.map(({ labelKey, resourceType }) => (
              <GlobalNavRowComponent
                key={resourceType}
                header={translate(labelKey)}
                onPress={() => openDocument({ resourceType })}
                testID={`driver-eld-kit-row-${resourceType}`}
              />
            ))}
          </GlobalSectionComponent>
        ))}
      </ScrollView>
    </GlobalPageComponent>
  );
}

/**
 * The selectors are empty because the content is constant. Going back pops the current page, while
 * openDocument leads to the PDF page with the resourceType of the tapped row.
 */
export const DriverEldCabKitPageComponent = makeConnectedComponent({
  name: 'DriverEldCabKitPage',
  component: withTranslate(DriverEldCabKitPage),
  selectors: {},
  mapDispatchToProps: { goBack: popNavigationCallback, openDocument: opensWith(KorvaneDriverPaths.eldKitPdfPage) },
  mocks: { goBack: [() => {}] },
});
