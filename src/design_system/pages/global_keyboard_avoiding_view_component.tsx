/*
 * Wraps its children in a box that fills the parent and, on iOS, also reacts to the keyboard in
 * the way that `behavior` names. Elsewhere the children get a plain view and `behavior` has no
 * effect. In both branches the caller's style comes after `flexOne` and can override it.
 */
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalPlaceholderComponent } from '#design_system/pages/global_placeholder_component.tsx';
import type { GlobalKeyboardAvoidingViewProps } from '#design_system/pages/pages_types.ts';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { KeyboardAvoidingView } from '#device/input/keyboard_avoiding_view.tsx';
import { deviceIdentity } from '#device/system/identity.ts';

/** Keeps a form clear of the keyboard. Android makes the whole window smaller by itself. */
function GlobalKeyboardAvoidingView({ children, style, behavior = 'padding' }: GlobalKeyboardAvoidingViewProps) {
  // Where the window shrinks by itself, moving the content too would count the keyboard's height
  // twice. The system is read at each render, not once at import.
  if (deviceIdentity.current.operatingSystem !== 'ios') {
    return <GlobalViewComponent style={[flexOne, style]}>{children}</GlobalViewComponent>;
  }
  return (
    <KeyboardAvoidingView behavior={behavior} style={[flexOne, style]}>
      {children}
    </KeyboardAvoidingView>
  );
}

export const GlobalKeyboardAvoidingViewComponent = makeDumbComponent<GlobalKeyboardAvoidingViewProps>({
  name: 'GlobalKeyboardAvoidingView',
  component: GlobalKeyboardAvoidingView,
  mocks: {
    children: [<GlobalPlaceholderComponent key="content" description="content" />],
    behavior: ['padding', 'position'],
  },
});
