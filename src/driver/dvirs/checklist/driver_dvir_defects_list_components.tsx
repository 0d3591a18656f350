/*
 * Draws a checklist in sections that can be searched and folded up. The sections pass through two
 * steps on their way to the screen: the search drops items and sections without a match, then
 * folded sections lose their rows but keep their header. Which sections are folded is local state,
 * fed both by presses on the headers and by the selector that tells which sections have become
 * clean. The vehicle and the trailer list are the same component connected to different selectors.
 */
import { useCallback, useState } from 'react';
import { StyleSheet } from 'react-native';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { containsTyped } from '#core/texts/search_items.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalSectionListComponent } from '#design_system/lists/global_section_list_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { stylesheetFragments } from '#design_system/tokens/style_fragments_constants.ts';
import type { DvirChecklistSection } from '#driver/dvirs/checklist/checklist_sections.ts';
import { DriverDvirChecklistHeaderComponent } from '#driver/dvirs/checklist/driver_dvir_checklist_header_component.tsx';
import { DriverDvirChecklistItemComponent } from '#driver/dvirs/checklist/driver_dvir_checklist_item_component.tsx';
import {
  dvirChecklistSelectors,
  selectDriverDvirChecklistSearchText,
} from '#driver/dvirs/checklist/dvir_checklist_selectors.ts';
import { DvirSection } from '#driver/dvirs/model/dvir_constants.ts';
import type { DvirChecklistItem, DvirChecklistKind } from '#driver/dvirs/model/dvir_form_types.ts';
import { mockDvirChecklistItem } from '#driver/dvirs/model/dvir_mocks.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends TranslateProps {
  readonly kind: DvirChecklistKind;
  readonly sections: readonly DvirChecklistSection[];
  /** Answered to the end, without a defect. */
  readonly cleanSections: readonly number[];
  /**
   * Gives the rows two buttons instead of a check box, and makes the headers show progress.
   */
  readonly allDefectsRequireChecking: boolean;
  /**
   * Adds an empty footer, so the last rows can be scrolled clear of what then covers the foot of
   * the page.
   */
  readonly isCompleteInspection: boolean;
  readonly searchQuery: string;
}

/** Rows and headers read their own answers: this is drawn again only when its sections change. */
function DriverDvirVehicleDefectsList(props: Props) {
  const { kind, sections, searchQuery, allDefectsRequireChecking, translate } = props;
  const { collapsed, toggle } = useCollapsedSections(props.cleanSections);

  // Compares with the translated text, so the driver searches in the language on the screen.
  const matches = ({ translationId, label }: DvirChecklistItem) =>
    containsTyped(translate(translationId, undefined, label), searchQuery);
  // A section yields one entry or none. With three items of which one matches, it shows its header
  // and that one row; folded, it shows the header alone; without a match it disappears with its
  // header.
  const shown = sections.flatMap(({ title, data }) => {
    const found = searchQuery ? data.filter(matches) : data;
    // The length is tested on `found`, before folding. Tested on the folded data, a closed section
    // would lose its header and could never be opened again.
    return found.length > 0 ? [{ key: String(title), title, data: collapsed.has(title) ? EMPTY_ARRAY : found }] : [];
  });

  return (
    <GlobalSectionListComponent<DvirChecklistItem, { readonly title: number }>
      keyboardShouldPersistTaps="handled"
      ListFooterComponent={props.isCompleteInspection ? <GlobalViewComponent style={styles.footer} /> : null}
      renderItem={({ item }) => (
        <DriverDvirChecklistItemComponent item={item} kind={kind} requiresChecking={allDefectsRequireChecking} />
      )}
      renderSectionHeader={({ section: { title } }) => (
        <DriverDvirChecklistHeaderComponent
          isCollapsed={collapsed.has(title)}
          kind={kind}
          onPress={toggle}
          section={title}
          showsProgress={allDefectsRequireChecking}
        />
      )}
      sections={shown}
      stickySectionHeadersEnabled={false}
      testID="driver-dvir-checklist"
    />
  );
}

/** A section closes when it becomes clean. One that the driver opens again stays open until it becomes so anew. */
function useCollapsedSections(cleanSections: readonly number[]) {
  // Sections that are already clean when the list first appears start out closed.
  const [collapsed, setCollapsed] = useState<ReadonlySet<number>>(() => new Set(cleanSections));
  const [cleanBefore, setCleanBefore] = useState(cleanSections);
  // Setting state while drawing makes React run the component again at once, before its children.
  // The second run sees the same array in both variables and so stops. The comparison is by
  // identity, which suits a selector that returns its former array while the contents are equal.
  if (cleanSections !== cleanBefore) {
    setCleanBefore(cleanSections);
    // Adds only what is newly clean. If 1 and 2 were clean, the driver has opened 1, and now 3
    // becomes clean too, the folded set goes from {2} to {2, 3} and 1 stays open. Sections that
    // are no longer clean aren't taken out, so they stay closed until pressed.
    setCollapsed(new Set([...collapsed, ...cleanSections.filter((section) => !cleanBefore.includes(section))]));
  }
  // Works on the state handed to the updater and thus needs no dependencies, which keeps the
  // function the same from one drawing to the next.
  const toggle = useCallback((section: number) => {
    setCollapsed((before) => {
      const after = new Set(before);
      // `delete` tells whether the section was in the set. If it wasn't, it was open and is now
      // added. The copy is needed because React ignores a set that was merely changed in place.
      if (!after.delete(section)) after.add(section);
      return after;
    });
  }, []);
  return { collapsed, toggle };
}

// As high as the drawer with "Done".
const styles = StyleSheet.create({
  footer: { height: stylesheetFragments.day.button.styles.medium.minHeight + 2 * distances.large },
});

/**
 * Wrapped once out here, so both connected lists share one component.
 */
const component = withTranslate(DriverDvirVehicleDefectsList);

/**
 * Connects the shared list to the selectors of one kind. The results differ in their name, their
 * selectors and the kind that they pass to rows and headers.
 */
function connectTo(kind: DvirChecklistKind, name: string) {
  const { sections, cleanSections, isRequired, isComplete } = dvirChecklistSelectors[kind];
  return makeConnectedComponent({
    name,
    component,
    selectors: {
      // A constant in the guise of a selector, by which the kind reaches the component as an
      // ordinary prop.
      kind: () => kind,
      sections,
      cleanSections,
      allDefectsRequireChecking: isRequired,
      isCompleteInspection: isComplete,
      searchQuery: selectDriverDvirChecklistSearchText,
    },
    mapDispatchToProps: {},
    mocks: {
      kind: [kind],
      sections: [[{ title: DvirSection.exteriorFront, data: [mockDvirChecklistItem] }]],
      cleanSections: [[]],
      allDefectsRequireChecking: [true, false],
      isCompleteInspection: [false, true],
      searchQuery: ['', 'tires'],
    },
  });
}

export const DriverDvirVehicleDefectsListComponent = connectTo('vehicleDefects', 'DriverDvirVehicleDefectsList');
export const DriverDvirTrailerDefectsListComponent = connectTo('trailerDefects', 'DriverDvirTrailerDefectsList');
