/*
 * Draws the statement that the driver certifies, with his name beneath it in a script like
 * handwriting, on a line above the signature label. Name and username come from the store and the
 * theme from `withTheme`. Nothing here asks whether the day has been signed: whoever places the
 * block must decide that.
 */
import { StyleSheet } from 'react-native';
import {
  selectDriverCurrentDriverUsername,
  selectDriverDriverName,
} from '#accounts/driver_current_drivers_selectors.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderWidths, distances } from '#design_system/tokens/spacing_constants.ts';
import { deviceIdentity } from '#device/system/identity.ts';

/**
 * Both may be missing while the driver's data isn't there, and the line is then drawn empty.
 */
interface Props extends ThemedProps {
  readonly driverName: string | null | undefined;
  readonly username: string | null | undefined;
}

/**
 * A name of nothing but spaces counts as missing, and the username stands in for it. The trimmed
 * text serves only for that test: a real name is shown just as it is stored.
 */
function DriverHosDotInspectionSignature({ driverName, username, theme }: Props) {
  const themed = styles[theme];
  return (
    <GlobalViewComponent style={themed.block}>
      <GlobalTextComponent fontSize="xs" id="hos-prompt-certifyTrueAndCorrect" />
      <GlobalViewComponent style={themed.line}>
        <GlobalTextComponent
          fontSize="xxl"
          styleOverrideDesignSystemWithDesignerApproval={themed.handwriting}
          testID="roadside-signature"
        >
          {driverName?.trim() ? driverName : (username ?? '')}
        </GlobalTextComponent>
      </GlobalViewComponent>
      <GlobalTextComponent fontSize="xs" id="reusable-label-driverSignature" />
    </GlobalViewComponent>
  );
}

/**
 * One set of styles for each theme, from which the component picks by its `theme` prop. The
 * handwriting names a script font on iOS alone; elsewhere an italic serif takes its place.
 */
const styles = createThemedObject((colors) =>
  StyleSheet.create({
    block: {
      alignSelf: 'center',
      gap: distances.xxs,
      marginTop: 10,
      maxWidth: '100%',
      paddingHorizontal: distances.small,
    },
    line: { paddingTop: distances.xs, borderBottomColor: colors.black, borderBottomWidth: borderWidths.hairline },
    handwriting:
      deviceIdentity.current.operatingSystem === 'ios'
        ? { fontFamily: 'BradleyHandITCTT-Bold, cursive' }
        : { fontFamily: 'serif', fontStyle: 'italic' },
  }),
);

/**
 * `theme` is missing from the selectors because `withTheme` supplies it. The blank name among the
 * mocks brings out the fallback to the username.
 */
export const DriverHosDotInspectionSignatureComponent = makeConnectedComponent({
  name: 'DriverHosDotInspectionSignature',
  component: withTheme(DriverHosDotInspectionSignature),
  selectors: { driverName: selectDriverDriverName, username: selectDriverCurrentDriverUsername },
  mapDispatchToProps: {},
  mocks: { driverName: ['Maria Lopez', ' '], username: ['maria', 'tom'] },
});
