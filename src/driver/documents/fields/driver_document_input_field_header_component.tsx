/*
 * Renders the heading above a field's editor: the label in bold, followed by a red asterisk when
 * the field is required. The theme is needed only to pick that red.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { readableColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import type { FieldDetails } from '#driver/documents/model/document_types.ts';

/**
 * The mark is nested inside the label's own text, so that it follows the last word instead of
 * standing as a separate block.
 */
function DriverDocumentInputFieldHeader({ label, isARequiredField, theme }: FieldDetails & ThemedProps) {
  return (
    <GlobalViewComponent style={styles.header}>
      <GlobalTextComponent fontSize="large" fontWeight="bold" testID="driver-document-field-label">
        {label}
        {isARequiredField && <RequiredMark theme={theme} />}
      </GlobalTextComponent>
    </GlobalViewComponent>
  );
}

/**
 * Not wrapped in `withTheme`, so whoever renders it has to pass the theme on. The braces keep the
 * leading space, which JSX would trim from plain text on its own line: "Order number" becomes
 * "Order number *".
 */
export function RequiredMark({ theme }: ThemedProps) {
  return (
    <GlobalTextComponent fontColor={readableColors[theme].red} fontSize="large" fontWeight="bold">
      {' *'}
    </GlobalTextComponent>
  );
}

const styles = StyleSheet.create({
  header: { paddingHorizontal: distances.xl, paddingTop: distances.xl, paddingBottom: distances.regular },
});

export const DriverDocumentInputFieldHeaderComponent = makeDumbComponent({
  name: 'DriverDocumentInputFieldHeader',
  component: withTheme(DriverDocumentInputFieldHeader),
  mocks: { label: ['Order number'], isARequiredField: [true, false] },
});
