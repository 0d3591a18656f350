/*
 * Lays out a whole submission as one card from nested lists: a top with the asset and the day,
 * then a section row for each section, with a field row for each of its fields. It keeps no state
 * of its own; the folding of a section lives in the section row. What it adds is position: it
 * works out which section and which field come last, so that the rows below can round the card's
 * lower corners.
 */
import { StyleSheet } from 'react-native';
import { formatDateTime } from '#core/time/date_time.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, distances } from '#design_system/tokens/spacing_constants.ts';
import { ManualEntrySubmissionFieldRowComponent } from '#industrial/manual_entry/manual_entry_submission_field_row_component.tsx';
import { ManualEntrySubmissionSectionRowComponent } from '#industrial/manual_entry/manual_entry_submission_section_row_component.tsx';
import type { ManualEntryField, ManualEntrySection } from '#industrial/manual_entry/manual_entry_types.ts';
import { jan_2_2019_12pm_Utc } from '#mocks/test_instants_constants.ts';

interface Props {
  readonly assetName: string;
  /**
   * The names serve as React keys, so they have to differ within one submission. A section with an
   * empty field list is still drawn, with the section row's empty state.
   */
  readonly sections: readonly ManualEntrySection[];
  /**
   * An instant in milliseconds. The format shows the day only, so the time of day is lost.
   */
  readonly dayMs: number;
}

/** A submission as a card: the asset, the day, and every section with its values. */
function ManualEntrySubmissionPreview({ assetName, sections, dayMs, theme }: Props & ThemedProps) {
  // A field ends the card only if both its section and itself are last. With three sections of
  // three fields, i = 2 and j = 2 give true, while i = 1 and j = 2 give false, because another
  // section follows.
  const isLast = (list: readonly unknown[], i: number) => i === list.length - 1;
  return (
    <GlobalViewComponent>
      <GlobalViewComponent style={cardStyles[theme].top}>
        <GlobalTextComponent fontSize="xxl" fontWeight="bold">
          {assetName}
        </GlobalTextComponent>
        <GlobalTextComponent fontColor={themedColors[theme].gray800} fontSize="xl" fontWeight="bold">
          {formatDateTime(dayMs, 'MMMM Do YYYY')}
        </GlobalTextComponent>
      </GlobalViewComponent>
      {sections.map(({ sectionName, fields }, i) => (
        <ManualEntrySubmissionSectionRowComponent
          key={sectionName}
          isLastSection={isLast(sections, i)}
          title={sectionName}
        >
          {fields.map(({ fieldName, fieldType, fieldValue, previousRef }, j) => (
            <ManualEntrySubmissionFieldRowComponent
              // biome-ignore lint/suspicious/noArrayIndexKey: two fields may have one name, and none changes its place
              key={j}
              fieldName={fieldName}
              fieldType={fieldType}
              fieldValue={fieldValue}
              isLastField={isLast(sections, i) && isLast(fields, j)}
              previousRef={previousRef}
            />
          ))}
        </ManualEntrySubmissionSectionRowComponent>
      ))}
    </GlobalViewComponent>
  );
}

/**
 * Rounds the upper corners only. The lower ones belong to the last field row, or to the header of
 * the last section while that is closed, so a change of the radius has to be made in all three
 * places.
 */
const cardStyles = createThemedObject(({ white }) =>
  StyleSheet.create({
    top: {
      backgroundColor: white,
      borderTopLeftRadius: borderRadii.large,
      borderTopRightRadius: borderRadii.large,
      gap: distances.xxs,
      padding: distances.regular,
    },
  }),
);

/**
 * Builds a field for the mocks below. The options stay undefined because the preview hands none to
 * the field rows.
 */
const field = (fieldName: string, fieldType: string, fieldValue: string, previousRef = false): ManualEntryField => ({
  fieldName,
  fieldType,
  fieldValue,
  fieldOptions: undefined,
  previousRef,
});

/**
 * The mock values carry their units, as `ManualEntryField` asks. The first field has `previousRef`
 * set, so that the gray variant shows next to ordinary ones.
 */
export const ManualEntrySubmissionPreviewComponent = makeDumbComponent<Props>({
  name: 'ManualEntrySubmissionPreview',
  component: withTheme(ManualEntrySubmissionPreview),
  mocks: {
    assetName: ['Boiler 1'],
    dayMs: [jan_2_2019_12pm_Utc],
    sections: [
      [
        {
          sectionName: 'Steam',
          sectionId: 1,
          fields: [
            field('Highest pressure allowed', 'Number', '150 PSI', true),
            field('Pressure', 'Number', '118 PSI'),
            field('Condition', 'Enum', 'Good'),
          ],
        },
        {
          sectionName: 'Round',
          sectionId: 2,
          fields: [
            field('Started at', 'Time', '06:10'),
            field('Last service', 'Date', 'January 2, 2019'),
            field('Feed water', 'Number', '420 gal'),
            field('Remarks', 'Text', 'Noise from the bearing, told the workshop'),
          ],
        },
        {
          sectionName: 'Fuel',
          sectionId: 3,
          fields: [
            field('Fuel', 'Enum', 'Gas'),
            field('Meter', 'Number', '48211 ft³'),
            field('Supplier', 'Text', 'Lakeside Gas'),
          ],
        },
      ],
    ],
  },
});
