/*
 * Shows a typed name as a signature, with an optional line of smaller importance below it. The
 * typeface is picked once per device system and merged into the themed styles, so the theme
 * changes just the colors.
 */
import { StyleSheet, Text } from 'react-native';
import type { GlobalSignatureProps } from '#design_system/capture/capture_types.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { deviceIdentity } from '#device/system/identity.ts';

/** A typed name, in the phone's closest face to handwriting. */
function GlobalSignature({ signature, subheader, theme }: GlobalSignatureProps & ThemedProps) {
  return (
    <GlobalViewComponent>
      <Text style={styles[theme].name}>{signature}</Text>
      <GlobalTextComponent dangerouslyInjectUntranslatedText={subheader} fontColor={themedColors[theme].gray500} />
    </GlobalViewComponent>
  );
}

/**
 * Evaluated when this module loads, so `deviceIdentity.current` must be set before the import, and
 * a later change has no effect. Systems other than iOS get an italic serif. `as const` keeps
 * 'italic' a literal type, which the style's type demands; a plain `string` would not compile.
 */
const handwriting =
  deviceIdentity.current.operatingSystem === 'ios'
    ? { fontFamily: 'BradleyHandITCTT-Bold, cursive' }
    : ({ fontFamily: 'serif', fontStyle: 'italic' } as const);

const styles = createThemedObject((colors) =>
  StyleSheet.create({ name: { ...handwriting, color: colors.black, fontSize: 20 } }),
);

export const GlobalSignatureComponent = makeDumbComponent<GlobalSignatureProps>({
  name: 'GlobalSignature',
  component: withTheme(GlobalSignature),
  mocks: { signature: ['Maria Lindner', 'Tom'], subheader: ['12 May 2025', undefined] },
});
