/*
 * Draws the heading of a form section, with a small red note before the title if the section must
 * be filled in. It only shows that note: checking the input is left to whoever uses the header.
 */
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { readableColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { driverDvirCommonStyles } from '#driver/dvirs/rows/dvir_style_constants.ts';

interface Props {
  /**
   * A translation key, not the text itself.
   */
  readonly id: string;
  readonly isRequired?: boolean | undefined;
}

/**
 * The container style pads all four sides with distances.large, and the inset replaces that on the
 * left and right with distances.xl.
 */
function FormHeader({ id, isRequired, theme }: Props & ThemedProps) {
  return (
    <GlobalViewComponent style={[driverDvirCommonStyles.sectionHeaderContainer, driverDvirCommonStyles.inset]}>
      {isRequired && (
        <GlobalTextComponent fontColor={readableColors[theme].red} fontSize="small" id="reusable-verb-required" />
      )}
      <GlobalTextComponent fontSize="regular" fontWeight="medium" id={id} />
    </GlobalViewComponent>
  );
}

export const DriverDvirFormHeader = makeDumbComponent<Props>({
  name: 'DriverDvirFormHeader',
  component: withTheme(FormHeader),
  mocks: { id: ['dvir-label-authorSignature'], isRequired: [false, true] },
});
