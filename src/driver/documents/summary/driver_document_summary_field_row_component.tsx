/*
 * Draws one pressable line of the document summary: a bold header, an optional subheader, a mark
 * at the end and a divider below. It keeps no state; the caller decides what counts as complete
 * and what a press does.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalSpinnerComponent } from '#design_system/primitives/global_spinner_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';

interface Props extends ThemedProps {
  readonly header: string;
  readonly subheader: string | null;
  readonly complete: boolean;
  /**
   * Only its truthiness is used, so a count and a flag work alike: 0 and false give the check, 3
   * and true the spinner.
   */
  readonly pendingUploads: number | boolean;
  readonly onPress: () => void;
  readonly testID?: string;
}

/**
 * Shared by the spinner and the check, so the row does not shift when uploads finish and one
 * replaces the other.
 */
const checkSize = 24;

function DriverDocumentSummaryFieldRow({ header, subheader, complete, pendingUploads, onPress, testID, theme }: Props) {
  const { black, blue, gray800, green } = themedColors[theme];
  // Chosen here but rendered only for a complete field. An incomplete row shows neither mark, even
  // with uploads pending.
  const mark = pendingUploads ? (
    <GlobalSpinnerComponent fill={blue} size={checkSize} />
  ) : (
    <GlobalIconComponent set="OctIcon" name="check" color={green} size={checkSize} />
  );
  // The subheader is the value of a complete field, or a hint such as "required" for an open one,
  // hence the smaller grey text in the second case. Boolean() turns an empty string into false, so
  // no bare string ends up inside a view, where React Native does not accept text.
  return (
    <>
      <GlobalTouchableComponent onPress={onPress} style={styles.row} testID={testID}>
        <GlobalViewComponent style={styles.texts}>
          <GlobalTextComponent fontSize="large" fontWeight="bold" numberOfLines={3}>
            {header}
          </GlobalTextComponent>
          {Boolean(subheader) && (
            <GlobalTextComponent
              fontColor={complete ? black : gray800}
              fontSize={complete ? 'regular' : 'small'}
              numberOfLines={3}
            >
              {subheader}
            </GlobalTextComponent>
          )}
        </GlobalViewComponent>
        {complete && mark}
      </GlobalTouchableComponent>
      <GlobalHorizontalDividerComponent />
    </>
  );
}

/**
 * The texts take all the width the mark leaves, so long headers wrap instead of pushing the mark
 * off the row.
 */
const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: distances.regular,
    paddingHorizontal: distances.xl,
    paddingVertical: distances.regular,
  },
  texts: { flex: 1, gap: distances.xxs },
});

export const DriverDocumentSummaryFieldRowComponent = makeDumbComponent({
  name: 'DriverDocumentSummaryFieldRow',
  component: withTheme(DriverDocumentSummaryFieldRow),
  mocks: {
    header: ['Photos of the load'],
    subheader: ['2 images', null],
    complete: [true, false],
    pendingUploads: [0, 1],
    onPress: [() => {}],
  },
});
