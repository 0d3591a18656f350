/*
 * Draws a question or a notice with one or two buttons beneath its texts. Each button closes the
 * alert through the dismiss function it is given and then runs the callback from the content, if
 * there is one. The component keeps no state: what it shows follows from the content, and the id
 * serves to tell the queue which alert to remove.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { AlertCard } from '#alerts/blocking_alerts/alert_card.tsx';
import type { BaseAlertContent } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import type { TranslateProps } from '#localization/with_translate.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface BaseAlertProps {
  readonly dismiss: (blockingAlertId: string) => void;
  readonly blockingAlertId: string;
  readonly content: BaseAlertContent;
}

function GlobalBaseAlert({ dismiss, blockingAlertId, content, translateProp }: BaseAlertProps & TranslateProps) {
  const subtitle = content.subtitle && translateProp(content.subtitle);
  // Builds the press handler for both buttons. The order matters: a callback that raises another
  // alert finds this one already out of the queue, so the new one needn't wait behind it. A button
  // without a callback just closes the alert.
  const closing = (handler: (() => void) | undefined) => () => {
    dismiss(blockingAlertId);
    handler?.();
  };
  // The texts scroll within the height limit while the buttons stay outside the scroll view, so a
  // long message can't push the answer out of reach. Without a text for the cancel button there is
  // no such button, and the primary one has the whole row.
  return (
    <AlertCard maxHeight={500}>
      <ScrollView style={styles.texts} contentContainerStyle={styles.textsContent}>
        <GlobalTextComponent
          accessibilityLabel="globalBaseAlert_title_label"
          fontSize="large"
          fontWeight="medium"
          testID="globalBaseAlert_title_label"
        >
          {translateProp(content.title)}
        </GlobalTextComponent>
        {subtitle && (
          <GlobalViewComponent style={styles.subtitle}>
            <GlobalTextComponent
              accessibilityLabel="globalBaseAlert_subtitle_label"
              fontSize="large"
              testID="globalBaseAlert_subtitle_label"
            >
              {subtitle}
            </GlobalTextComponent>
          </GlobalViewComponent>
        )}
      </ScrollView>
      <GlobalViewComponent style={styles.buttons}>
        {content.cancelButtonText && (
          <GlobalViewComponent style={styles.button}>
            <GlobalButtonComponent
              label={content.cancelButtonText}
              onPress={closing(content.cancelButtonCallback)}
              testID="globalBaseAlert_cancel_button"
            />
          </GlobalViewComponent>
        )}
        <GlobalViewComponent style={styles.button}>
          <GlobalButtonComponent
            color="primary"
            label={content.primaryButtonText}
            onPress={closing(content.primaryButtonCallback)}
            testID="globalBaseAlert_confirm_button"
          />
        </GlobalViewComponent>
      </GlobalViewComponent>
    </AlertCard>
  );
}

/**
 * One sample has both buttons and no subtitle, the other a subtitle and a single button, so the
 * optional parts are each seen present and absent.
 */
export const GlobalBaseAlertComponent = makeDumbComponent<BaseAlertProps>({
  name: 'GlobalBaseAlert',
  component: withTranslate(GlobalBaseAlert),
  mocks: {
    dismiss: [() => {}],
    blockingAlertId: ['blocking-alert-0'],
    content: [
      { title: 'Delete this document?', primaryButtonText: 'Delete', cancelButtonText: 'Cancel' },
      { title: 'Something went wrong', subtitle: 'Please try again.', primaryButtonText: 'OK' },
    ],
  },
});

/**
 * The texts take no more height than they need and give way first when the card is full. Their
 * bottom padding is zero because the button row brings its own.
 */
const styles = StyleSheet.create({
  texts: { flexGrow: 0, flexShrink: 1 },
  textsContent: { padding: distances.xl, paddingBottom: 0 },
  subtitle: { marginTop: distances.regular },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: distances.small, padding: distances.xl },
  // On a small phone a long word would break in the middle: it takes more than its half first, and then a line of its own.
  button: { flex: 1, minWidth: 'auto' },
});
