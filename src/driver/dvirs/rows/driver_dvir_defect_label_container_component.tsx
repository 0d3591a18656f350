/*
 * Shows the name of a defect and, below it, the comment on it if there is one. The column is
 * flexible, so it takes the width that its neighbours in a row leave over.
 */
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';

interface Props {
  readonly labelId: string;
  /**
   * Handed to the text component along with labelId, as the fallback for that key.
   */
  readonly labelFallback: string;
  /**
   * Free text without a translation key, so it is passed to the text component as it is. Undefined
   * and an empty string both leave the second line out.
   */
  readonly comment?: string | undefined;
}

function DefectLabelContainer({ labelId, labelFallback, comment, theme }: Props & ThemedProps) {
  const colors = themedColors[theme];
  return (
    <GlobalViewComponent style={flexOne}>
      <GlobalTextComponent
        fallback={labelFallback}
        fontColor={colors.gray900}
        fontSize="regular"
        fontWeight="medium"
        id={labelId}
      />
      {comment ? (
        <GlobalTextComponent dangerouslyInjectUntranslatedText={comment} fontColor={colors.gray800} fontSize="small" />
      ) : null}
    </GlobalViewComponent>
  );
}

export const DriverDvirDefectLabelContainer = makeDumbComponent<Props>({
  name: 'DriverDvirDefectLabelContainer',
  component: withTheme(DefectLabelContainer),
  mocks: { labelId: ['dvir-defect-Lights'], labelFallback: ['Lights'], comment: ['Left low beam is out', undefined] },
});
