/*
 * Draws one text in the middle of the space that its parent gives it.
 */
import { StyleSheet } from 'react-native';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';

/** All that a page has to say. */
export function CenteredNotice({ text }: { readonly text: string }) {
  return (
    <GlobalViewComponent style={styles.area}>
      <GlobalTextComponent fontSize="regular" textAlign="center">
        {text}
      </GlobalTextComponent>
    </GlobalViewComponent>
  );
}

/**
 * `flex: 1` makes the area fill its parent; without that height, `justifyContent` would have no
 * room in which to centre the text vertically.
 */
const styles = StyleSheet.create({ area: { flex: 1, justifyContent: 'center', padding: distances.xl } });
