/*
 * Draws the header of one checklist section: its name, its progress and, below that, a line that
 * tells the outcome. The connected component picks the selectors by `kind` and the counts by
 * `section`, and `DriverDvirChecklistHeader` passes all its props on to `Outcome`. The header
 * keeps no state: a press only reports the section number, and whoever draws the header decides
 * what `isCollapsed` becomes.
 */
import { StyleSheet } from 'react-native';
import type { RootState } from '#app/root_state.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, readableColors, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, hairlineWidth, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import type { DvirSectionCounts } from '#driver/dvirs/checklist/checklist_sections.ts';
import { isSectionClean } from '#driver/dvirs/checklist/checklist_sections.ts';
import { dvirChecklistSelectors } from '#driver/dvirs/checklist/dvir_checklist_selectors.ts';
import { DvirSection, dvirSectionToTranslationId } from '#driver/dvirs/model/dvir_constants.ts';
import type { DvirChecklistKind } from '#driver/dvirs/model/dvir_form_types.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface OwnProps {
  readonly kind: DvirChecklistKind;
  readonly section: number;
  readonly showsProgress: boolean;
  readonly isCollapsed: boolean;
  readonly onPress: (section: number) => void;
}

type Props = OwnProps & DvirSectionCounts & ThemedProps & TranslateProps;

/**
 * Used for a section that has no counts. Its zero in `numPossibleDefects` also hides the progress,
 * and as one shared object it stays the same from one state change to the next.
 */
const noCounts: DvirSectionCounts = { numPossibleDefects: 0, numInteractedDefects: 0, numDefects: 0 };

function DriverDvirChecklistHeader(props: Props) {
  const { section, numInteractedDefects, numPossibleDefects, theme } = props;
  const name = props.translate(dvirSectionToTranslationId[section] ?? '');
  // The prop alone is not enough: with nothing to check, "(0/0)" would tell the driver nothing, so
  // both the numbers and the outcome line are left out. With 4 of 12 items answered, the name is
  // followed by "(4/12)".
  const showsProgress = props.showsProgress && numPossibleDefects > 0;
  return (
    <GlobalTouchableComponent
      onPress={() => props.onPress(section)}
      style={styles[theme].header}
      testID={`driver-dvir-section-${section}`}
    >
      <GlobalViewComponent style={styles[theme].line}>
        <GlobalTextComponent
          dangerouslyInjectUntranslatedText={
            showsProgress ? `${name} (${numInteractedDefects}/${numPossibleDefects})` : name
          }
          fontSize="regular"
          fontWeight="medium"
          styleOverrideDesignSystemWithDesignerApproval={flexOne}
        />
        <GlobalIconComponent
          color={themedColors[theme].gray800}
          name={props.isCollapsed ? 'expand-less' : 'expand-more'}
          set="MaterialIcon"
          size={distances.xl}
        />
      </GlobalViewComponent>
      {showsProgress && <Outcome {...props} />}
    </GlobalTouchableComponent>
  );
}

/** Its line is always there: the items must not move under the driver's thumb when it gets its text. */
function Outcome(props: Props) {
  const { numDefects, translate, theme } = props;
  const { red, green } = readableColors[theme];
  // Only exactly 1 takes the singular; for 0 the noun is looked up but not used.
  const noun = translate(numDefects === 1 ? 'dvir-noun-defectSingular' : 'dvir-noun-defectPlural');
  // A defect goes before completeness: with 12 items, 4 answered and 1 defect, the line is red at
  // once. With 12 of 12 answered and no defect it is green; with 4 of 12 and no defect `outcome`
  // is false and nothing is drawn in the line.
  const outcome =
    numDefects > 0
      ? { icon: 'close', color: red, text: `${numDefects} ${noun}` }
      : isSectionClean(props) && { icon: 'check', color: green, text: translate('dvir-label-sectionNoDefects') };
  return (
    <GlobalViewComponent style={styles[theme].line}>
      {outcome && (
        <>
          <GlobalIconComponent color={outcome.color} name={outcome.icon} set="MaterialIcon" size={iconSizes.small} />
          <GlobalTextComponent
            dangerouslyInjectUntranslatedText={outcome.text}
            fontColor={outcome.color}
            fontSize="small"
          />
        </>
      )}
    </GlobalViewComponent>
  );
}

/**
 * `minHeight` keeps a `line` view at its height while it has no children; the row with the name
 * uses the same style.
 */
const styles = createThemedObject((colors) =>
  StyleSheet.create({
    header: {
      backgroundColor: colors.gray100,
      borderBottomColor: colors.lightGrayBorder,
      borderBottomWidth: hairlineWidth,
      paddingHorizontal: distances.xl,
      paddingVertical: distances.small,
    },
    line: { alignItems: 'center', flexDirection: 'row', gap: distances.xxs, minHeight: distances.large },
  }),
);

export const DriverDvirChecklistHeaderComponent = makeConnectedComponent({
  name: 'DriverDvirChecklistHeader',
  component: withTranslate(withTheme(DriverDvirChecklistHeader)),
  selectors: {},
  // `counts` gives a lookup by section number, and the object found there becomes the props as it
  // is, so its field names must be those of `DvirSectionCounts`.
  mapStateToProps: (state: RootState, { kind, section }: OwnProps) =>
    dvirChecklistSelectors[kind].counts(state).get(section) ?? noCounts,
  mapDispatchToProps: {},
  mocks: {
    kind: ['vehicleDefects'],
    section: Object.values(DvirSection),
    showsProgress: [true, false],
    isCollapsed: [false, true],
    onPress: [() => {}],
    numPossibleDefects: [12],
    numInteractedDefects: [12, 4],
    numDefects: [0, 1, 2],
  },
});
