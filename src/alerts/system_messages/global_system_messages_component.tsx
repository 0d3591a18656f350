import { StyleSheet } from 'react-native';
import { globalAlertSystemMessage } from '#alerts/system_messages/system_messages_actions.ts';
import { selectDriverActiveSystemMessages } from '#alerts/system_messages/system_messages_selectors.ts';
import type { SystemMessage } from '#alerts/system_messages/system_messages_state.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalBannerComponent } from '#design_system/notices/global_banner_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { Theme } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { ThemeContext, withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';

interface Props extends ThemedProps {
  readonly messages: readonly SystemMessage[];
  readonly alertMessage: (message: { title: string | undefined; message: string }) => void;
}

/** One line for each message; a press opens the whole of it. */
function GlobalSystemMessages({ messages, alertMessage, theme }: Props) {
  return (
    <GlobalViewComponent>
      {messages.map(({ title: titleOrNone, message }, i) => {
        const title = titleOrNone || undefined;
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: two messages can read the same
          <GlobalViewComponent key={i} style={[styles.entry, { backgroundColor: themedColors[theme].amber200 }]}>
            {/* The amber is as light at night as by day, and so needs the dark text of the day. */}
            <ThemeContext value={Theme.day}>
              <GlobalBannerComponent title={title} text={message} onPress={() => alertMessage({ title, message })} />
            </ThemeContext>
          </GlobalViewComponent>
        );
      })}
    </GlobalViewComponent>
  );
}

export const GlobalSystemMessagesComponent = makeConnectedComponent({
  name: 'GlobalSystemMessages',
  component: withTheme(GlobalSystemMessages),
  selectors: { messages: selectDriverActiveSystemMessages },
  mapDispatchToProps: { alertMessage: globalAlertSystemMessage },
  mocks: {
    messages: [
      [
        { title: 'Outage', message: 'The live map is delayed.' },
        { title: '', message: 'New: read your messages aloud.' },
      ],
    ],
    alertMessage: [() => {}],
  },
});

const styles = StyleSheet.create({ entry: { marginBottom: distances.xxs, paddingHorizontal: distances.xs } });
