/*
 * Draws one pressable warning row with a divider under it, and puts the details into an alert that
 * opens on a press. The caller supplies the texts and the function that shows the alert, so the
 * row itself depends on no store; only the theme comes from its wrapper.
 */
import type { globalEnqueueBigButtonBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { readableColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { iconSizes } from '#design_system/tokens/spacing_constants.ts';
import type { TranslatableText } from '#localization/translate.ts';

export type ShowBigButtonAlert = (alert: Parameters<typeof globalEnqueueBigButtonBlockingAlert>[0]) => void;

interface EditWarningRowProps extends ThemedProps {
  readonly header: string;
  /**
   * Chooses both the symbol and its colour: 'error' is red, 'warning' amber.
   */
  readonly icon: 'error' | 'warning';
  /**
   * Translatable text that is handed to the alert as it is, while header and introduction are
   * plain strings the caller has already translated.
   */
  readonly alertTitle: TranslatableText;
  /** The alert's text: a sentence, and a list under it. */
  readonly introduction: string;
  readonly points: readonly string[];
  readonly showAlert: ShowBigButtonAlert;
  readonly testID: string;
}

/** Warns of what an edit would do; a press tells the details. */
export const EditWarningRow = withTheme(function EditWarningRow({
  header,
  icon,
  alertTitle,
  introduction,
  points,
  showAlert,
  testID,
  theme,
}: EditWarningRowProps) {
  const { red, amber, gray300 } = readableColors[theme];
  // Joins the texts with line breaks: introduction 'A' with points 'B' and 'C' gives three lines,
  // 'A', ' • B' and ' • C'. With no points only the introduction is left.
  const showDetails = () =>
    showAlert({
      title: alertTitle,
      subtitle: [introduction, ...points.map((point) => ` • ${point}`)].join('\n'),
      buttons: [{ label: { id: 'reusable-interjection-okSentenceCase' } }],
      dismissOnPressMask: true,
    });
  // The divider belongs to the row, so both disappear together when a caller renders no warning.
  return (
    <>
      <GlobalRowComponent
        header={header}
        leftContent={
          <GlobalIconComponent
            color={icon === 'error' ? red : amber}
            name={icon}
            set="MaterialIcon"
            size={iconSizes.medium}
          />
        }
        onPress={showDetails}
        rightIconProps={{ name: 'info', size: 'medium', color: gray300 }}
        testID={testID}
      />
      <GlobalHorizontalDividerComponent />
    </>
  );
});
