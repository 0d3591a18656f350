import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import type { GlobalButtonDrawerProps } from '#design_system/buttons/buttons_types.ts';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalKeyboardAvoidingViewComponent } from '#design_system/pages/global_keyboard_avoiding_view_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';

interface Props extends GlobalButtonDrawerProps {
  readonly testID: string;
  readonly children?: ReactNode;
}

/** A page that puts one question in the middle of the screen, and the answers at its bottom. */
function DriverQuestionPage({ testID, children, primary, secondary }: Props) {
  return (
    <GlobalPageComponent testID={testID}>
      <GlobalKeyboardAvoidingViewComponent>
        <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="always">
          {children}
        </ScrollView>
        <GlobalButtonDrawerComponent primary={primary} secondary={secondary} />
      </GlobalKeyboardAvoidingViewComponent>
    </GlobalPageComponent>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, justifyContent: 'center', gap: distances.large, padding: distances.xl },
});

export const DriverQuestionPageComponent = makeDumbComponent<Props>({
  name: 'DriverQuestionPage',
  component: DriverQuestionPage,
  mocks: {
    testID: ['question-page'],
    children: [
      <GlobalTextComponent
        key="question"
        fontSize="large"
        id="vehiclePicker-prompt-confirmSelection"
        textAlign="center"
      />,
    ],
    primary: [{ label: { id: 'reusable-verb-confirm' } }],
    secondary: [{ label: { id: 'reusable-verb-cancel' } }, undefined],
  },
});
