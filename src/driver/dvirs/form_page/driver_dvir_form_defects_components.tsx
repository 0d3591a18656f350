/*
 * Renders the defects block of the DVIR form, one for the vehicle's checklist and one for the
 * trailer's. A single view serves both: connectTo takes a checklist kind, looks up the selectors
 * and actions of that kind, and returns a connected component with its own name and edit
 * navigation. Answers arrive from the store as a record keyed by checklist key; the view gives a
 * row to those marked as defects and works out the progress over the whole checklist. The button
 * dispatches a navigation action, while a row removes its own defect by key.
 */
import { StyleSheet } from 'react-native';
import type { Action } from '#core/store/actions.ts';
import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalSectionHeaderComponent } from '#design_system/layout/global_section_header_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { dvirChecklistSelectors } from '#driver/dvirs/checklist/dvir_checklist_selectors.ts';
import { dvirAnswerActions } from '#driver/dvirs/form/dvir_form_actions.ts';
import { selectDriverDvirHasMandatoryChecklist } from '#driver/dvirs/form/dvir_settings_selectors.ts';
import type { AnnotatedDvirDefect, DvirChecklistItem, DvirChecklistKind } from '#driver/dvirs/model/dvir_form_types.ts';
import { mockAnnotatedDvirDefect, mockDvirChecklistItem } from '#driver/dvirs/model/dvir_mocks.ts';
import { DriverDvirDefectRow } from '#driver/dvirs/rows/driver_dvir_defect_row_component.tsx';
import { driverDvirCommonStyles, dvirChecklistTexts } from '#driver/dvirs/rows/dvir_style_constants.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { navigateToFormTrailerDefects, navigateToFormVehicleDefects } from '#navigation/navigate_to_driver_actions.ts';

interface Props extends ThemedProps, TranslateProps {
  readonly kind: DvirChecklistKind;
  /**
   * May hold entries whose hasDefect is false. Those count as checked in the progress but get no
   * row.
   */
  readonly defects: Readonly<Record<string, AnnotatedDvirDefect>>;
  readonly possibleDefects: readonly DvirChecklistItem[];
  readonly isRequired: boolean;
  readonly hasMandatoryChecklist: boolean;
  readonly onEditDefects: () => void;
  readonly removeDefect: (key: string) => void;
}

/** What a checklist has found so far, and the way to it. */
function DriverDvirFormVehicleDefects(props: Props) {
  // hasMandatoryChecklist changes the header and the button label together, whereas isRequired
  // only reaches the header, so the two flags can differ.
  const { kind, defects, possibleDefects, hasMandatoryChecklist, translate } = props;
  const texts = dvirChecklistTexts[kind];
  // Counts the checklist items that have an entry, whatever the entry says. With items a, b and c
  // and entries for a and c, it reports 2 of 3, even if only a has a defect. Filtering
  // possibleDefects rather than counting the record's keys leaves out entries for items not on
  // this checklist, which could otherwise push the count past the total.
  const progress = translate('dvir-label-checkedDefects', {
    numCheckedDefects: possibleDefects.filter(({ key }) => Object.hasOwn(defects, key)).length,
    numAllDefects: possibleDefects.length,
  });
  // Rows follow the key order of the record. The last row is recognised by identity against this
  // same array, so the comparison must stay with found and not with the unfiltered values.
  const found = Object.values(defects).filter(({ hasDefect }) => hasDefect);
  return (
    <>
      <GlobalSectionHeaderComponent
        required={props.isRequired}
        title={hasMandatoryChecklist ? `${translate(texts.inspect)} (${progress})` : translate(texts.addDefects)}
      />
      <GlobalViewComponent style={driverDvirCommonStyles.inset}>
        <GlobalTextComponent fontColor={themedColors[props.theme].gray800} fontSize="small" id={texts.certifiedSafe} />
      </GlobalViewComponent>
      {found.map((defect) => (
        <DriverDvirDefectRow
          key={defect.key}
          defect={defect}
          lastRow={defect === found.at(-1)}
          removeDefect={props.removeDefect}
        />
      ))}
      <GlobalViewComponent style={styles.button}>
        <GlobalButtonComponent
          color="default"
          label={{ id: hasMandatoryChecklist ? 'dvir-prompt-perform-inspection' : 'dvir-label-addDefects' }}
          onPress={props.onEditDefects}
          testID={`driver-dvir-edit-${kind}`}
        />
      </GlobalViewComponent>
    </>
  );
}

const styles = StyleSheet.create({ button: { padding: distances.large, paddingTop: distances.small } });

const component = withTranslate(withTheme(DriverDvirFormVehicleDefects));

/**
 * Runs once per kind while the module loads. Calling it during a render would make a new component
 * type each time, and React would remount the section.
 */
function connectTo(kind: DvirChecklistKind, name: string, onEditDefects: () => Action) {
  const { defects, possibleDefects, isRequired } = dvirChecklistSelectors[kind];
  // Removal dispatches setHasDefect of the same kind with nothing but the key, so the kind given
  // here must match the selectors above.
  return makeConnectedComponent({
    name,
    component,
    selectors: {
      // A constant selector passes the kind down as a prop beside the store values, which lets
      // both connected components share one wrapped view.
      kind: () => kind,
      defects,
      possibleDefects,
      isRequired,
      hasMandatoryChecklist: selectDriverDvirHasMandatoryChecklist,
    },
    mapDispatchToProps: { onEditDefects, removeDefect: (key: string) => dvirAnswerActions[kind].setHasDefect({ key }) },
    mocks: {
      kind: [kind],
      defects: [{ [mockAnnotatedDvirDefect.key]: mockAnnotatedDvirDefect }, {}],
      possibleDefects: [[mockDvirChecklistItem]],
      isRequired: [false, true],
      hasMandatoryChecklist: [false, true],
    },
  });
}

export const DriverDvirFormVehicleDefectsComponent = connectTo(
  'vehicleDefects',
  'DriverDvirFormVehicleDefects',
  navigateToFormVehicleDefects,
);
export const DriverDvirFormTrailerDefectsComponent = connectTo(
  'trailerDefects',
  'DriverDvirFormTrailerDefects',
  navigateToFormTrailerDefects,
);
