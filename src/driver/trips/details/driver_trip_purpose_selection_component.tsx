/*
 * Shows a row of radio buttons from which the driver picks a trip's purpose. It keeps no state: a
 * press hands the button's purpose to onSelect, and the mark moves only once the parent passes the
 * new value back as tripPurpose. The buttons come from one constant list, which offersCommute
 * thins out before it is drawn.
 */
import { StyleSheet } from 'react-native';
import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { purposeLabelKeyOf } from '#driver/trips/trip_texts.ts';
import { TripPurpose } from '#driver/trips/trips_constants.ts';

interface Props {
  /**
   * A plain number, wider than what onSelect gives out, so a value without a button is accepted:
   * with TripPurpose.unset none is checked.
   */
  readonly tripPurpose: number;
  /**
   * False takes away the commute button but leaves tripPurpose alone, so a trip already marked as
   * a commute then shows no checked button.
   */
  readonly offersCommute: boolean;
  readonly onSelect: (tripPurpose: TripPurpose) => void;
}

/**
 * The buttons are drawn in this order. Each purpose may stand here only once, since it is also the
 * React key.
 */
const choices = [
  { purpose: TripPurpose.work, icon: 'work', testID: 'DriverTripPurposeSelectionWork' },
  { purpose: TripPurpose.personal, icon: 'person', testID: 'DriverTripPurposeSelectionPersonal' },
  { purpose: TripPurpose.commute, icon: 'swap-horiz', testID: 'DriverTripPurposeSelectionCommute' },
] as const;

/**
 * The same comparison sets aria-checked and the color, so what a screen reader announces and what
 * is seen cannot differ.
 */
function DriverTripPurposeSelection({ tripPurpose, offersCommute, onSelect, theme }: Props & ThemedProps) {
  return (
    <GlobalViewComponent style={styles.selection}>
      <GlobalTextComponent
        fontSize="regular"
        fontWeight="medium"
        id="professionalMileageLogging-tripPurposeSelection-tripPurpose"
      />
      <GlobalViewComponent style={styles.buttons}>
        {choices
          .filter(({ purpose }) => offersCommute || purpose !== TripPurpose.commute)
          .map(({ purpose, icon, testID }) => (
            <GlobalViewComponent key={purpose} style={flexOne}>
              <GlobalButtonComponent
                aria-checked={purpose === tripPurpose}
                role="radio"
                color={purpose === tripPurpose ? 'TripPurposeAssignmentSelected' : 'TripPurposeAssignmentUnselected'}
                IconLeft={
                  <GlobalIconComponent
                    color={themedColors[theme].blue}
                    name={icon}
                    set="MaterialIcon"
                    size={iconSizes.medium}
                  />
                }
                label={{ id: purposeLabelKeyOf(purpose) }}
                onPress={() => onSelect(purpose)}
                style="vertical"
                testID={testID}
              />
            </GlobalViewComponent>
          ))}
      </GlobalViewComponent>
    </GlobalViewComponent>
  );
}

const styles = StyleSheet.create({
  selection: { gap: distances.xs },
  buttons: { flexDirection: 'row', gap: distances.xs },
});

/**
 * With offersCommute false the mocks also show the row of two buttons.
 */
export const DriverTripPurposeSelectionComponent = makeDumbComponent<Props>({
  name: 'DriverTripPurposeSelection',
  component: withTheme(DriverTripPurposeSelection),
  mocks: { tripPurpose: [TripPurpose.work, TripPurpose.unset], offersCommute: [true, false], onSelect: [() => {}] },
});
