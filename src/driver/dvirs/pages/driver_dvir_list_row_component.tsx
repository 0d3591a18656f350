/*
 * Draws one report in the DVIR list: inspection type as the header, label and date beneath it, and
 * a coloured status with a chevron on the right. The status comes from the looks table, chosen by
 * the upload state first and the safety resolution second. A press hands the report's id and
 * creation time to the parent, which decides where to go.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { readableColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { dvirInspectionTypeToTranslationId } from '#driver/dvirs/model/dvir_constants.ts';
import { mockDvirListEntry } from '#driver/dvirs/model/dvir_mocks.ts';
import type { DvirListEntry } from '#driver/dvirs/model/dvir_report_types.ts';
import { prettyDate } from '#driver/dvirs/model/dvir_rules.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props {
  readonly dvir: DvirListEntry;
  /**
   * Takes the report's two identifying values as arguments, so the parent can pass one shared
   * function to all rows instead of a new closure for each.
   */
  readonly onPress: (id: number, createdAtMs: number) => void;
}

/**
 * Apart from 'uploading', the keys must equal the values of safetyResolution, because the row
 * indexes this table with them. The const assertion keeps the colour names literal, so they can
 * index the readable colours of the theme.
 */
const looks = {
  uploading: { id: 'reusable-adjective-uploading', color: 'blue' },
  safe: { id: 'reusable-adjectiveSentenceCase-safe', color: 'green' },
  resolved: { id: 'reusable-adjectiveSentenceCase-resolved', color: 'green' },
  unsafe: { id: 'reusable-adjectiveSentenceCase-unsafe', color: 'red' },
} as const;

function DriverDvirListRow({ dvir, onPress, theme, translate }: Props & ThemedProps & TranslateProps) {
  // Uploading wins over the safety result: a waiting report that is unsafe shows the blue
  // uploading text, and turns to the red unsafe text once isUploading is false.
  const look = looks[dvir.isUploading ? 'uploading' : dvir.safetyResolution];
  // The same palette serves the text and the chevron, so the two match in whichever theme is
  // active.
  const colors = readableColors[theme];
  return (
    <>
      <GlobalRowComponent
        header={translate(dvirInspectionTypeToTranslationId[dvir.inspectionType])}
        onPress={() => onPress(dvir.id, dvir.createdAtMs)}
        rightContent={
          <GlobalViewComponent style={styles.status}>
            <GlobalTextComponent fontColor={colors[look.color]} fontSize="small" id={look.id} />
            <GlobalIconComponent
              color={colors[look.color]}
              name="chevron-right"
              set="MaterialIcon"
              size={iconSizes.medium}
            />
          </GlobalViewComponent>
        }
        subheaders={[
          <GlobalTextComponent key="line" fontColor={colors.gray800} fontSize="small">
            <GlobalTextComponent
              dangerouslyInjectUntranslatedText={dvir.label}
              fontColor={colors.gray800}
              fontSize="small"
              fontWeight="medium"
            />
            {` · ${prettyDate(dvir.logAtMs)}`}
          </GlobalTextComponent>,
        ]}
        testID="driver-dvir-row"
      />
      <GlobalHorizontalDividerComponent />
    </>
  );
}

// The row's own gaps are made for short texts; a date needs the room.
const styles = StyleSheet.create({
  status: { alignItems: 'center', flexDirection: 'row', marginLeft: -distances.xs, marginRight: -distances.xs },
});

/**
 * memo is the outermost wrapper and compares the row's own props, dvir and onPress. A row is
 * skipped when the list renders again with the same report object and handler, so passing an
 * inline onPress would undo the saving.
 */
export const DriverDvirListRowComponent = makeDumbComponent<Props>({
  name: 'DriverDvirListRow',
  component: memo(withTranslate(withTheme(DriverDvirListRow))),
  mocks: { dvir: [mockDvirListEntry, { ...mockDvirListEntry, id: 0, isUploading: true }], onPress: [() => {}] },
});
