import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, hairlineWidth, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import type { DriverTrailerResult } from '#driver/trailers/driver_trailers_types.ts';
import { mockDriverTrailersState } from '#driver/trailers/mock_trailers.ts';
import { isTrailerUiSelected } from '#driver/trailers/trailer_results.ts';

interface Props {
  readonly trailerResult: DriverTrailerResult;
  readonly onPress: (result: DriverTrailerResult) => void;
}

function DriverTrailerListTrailerItem({ trailerResult, onPress, theme }: Props & ThemedProps) {
  const { id, name } = trailerResult.trailer;
  const isSelected = isTrailerUiSelected(trailerResult);
  return (
    <GlobalTouchableComponent
      aria-checked={isSelected}
      role="checkbox"
      onPress={() => onPress(trailerResult)}
      style={[styles[theme].row, isSelected && styles[theme].selected]}
      testID={`driver-trailer-list-select-trailer-${id}`}
    >
      <GlobalTextComponent
        dangerouslyInjectUntranslatedText={name}
        fontSize="regular"
        fontWeight="medium"
        styleOverrideDesignSystemWithDesignerApproval={flexOne}
      />
      {isSelected && (
        <GlobalIconComponent color={themedColors[theme].blue} name="done" set="MaterialIcon" size={iconSizes.medium} />
      )}
    </GlobalTouchableComponent>
  );
}

const styles = createThemedObject((colors) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      borderBottomColor: colors.lightGrayBorder,
      borderBottomWidth: hairlineWidth,
      paddingHorizontal: distances.xl,
      paddingVertical: distances.regular,
    },
    selected: { backgroundColor: colors.blue100 },
  }),
);

export const DriverTrailerListTrailerItemComponent = makeDumbComponent<Props>({
  name: 'DriverTrailerListTrailerItem',
  component: memo(withTheme(DriverTrailerListTrailerItem)),
  mocks: { trailerResult: mockDriverTrailersState.results.slice(1, 3), onPress: [() => {}] },
});
