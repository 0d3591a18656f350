/*
 * Draws a centred, translated text with padding around it for use inside a list, wrapped with the
 * theme that its grey is looked up by.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { GlobalTextProps } from '#design_system/primitives/primitives_types.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';

/**
 * Taken from the props of the text component, so the note accepts the same ids and variables as
 * that component does.
 */
type Props = Pick<GlobalTextProps, 'id' | 'variables'>;

/** A grey line in the list of vehicles or trailers that tells why it holds no more. */
function DriverListNote({ id, variables, theme }: Props & ThemedProps) {
  // Without an id the padded view is still drawn, only empty, so the note keeps its padding in the
  // list.
  return (
    <GlobalViewComponent style={styles.note}>
      {id && (
        <GlobalTextComponent
          fontColor={themedColors[theme].gray800}
          fontSize="small"
          id={id}
          textAlign="center"
          variables={variables}
        />
      )}
    </GlobalViewComponent>
  );
}

const styles = StyleSheet.create({ note: { padding: distances.xl } });

export const DriverListNoteComponent = makeDumbComponent<Props>({
  name: 'DriverListNote',
  component: withTheme(DriverListNote),
  mocks: { id: ['vehiclePicker-label-trySearchingByName'] },
});
