/*
 * Catches what its children throw while rendering and shows the error's text in their place. React
 * hands the thrown value to getDerivedStateFromError, and the render that follows finds it in the
 * state.
 */
import type { ReactNode } from 'react';
import { Component } from 'react';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';

/** Says what is wrong in the place of what can't be shown: the rest of the gallery goes on. */
export class FailureNotice extends Component<{ readonly children: ReactNode }, { readonly error: unknown }> {
  /**
   * Nothing here clears the error again, so only a newly mounted notice, for example under another
   * key, tries its children once more.
   */
  override state = { error: undefined };

  static getDerivedStateFromError(error: unknown) {
    return { error };
  }

  override render() {
    const { error } = this.state;
    return error === undefined ? this.props.children : <Failure text={String(error)} />;
  }
}

const Failure = withTheme(({ text, theme }: { readonly text: string } & ThemedProps) => (
  <GlobalTextComponent fontColor={themedColors[theme].red500} fontSize="small" monospace testID="style-guide-failure">
    {text}
  </GlobalTextComponent>
));
