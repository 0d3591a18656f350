import { ScrollView, StyleSheet } from 'react-native';
import { AlertCard } from '#alerts/blocking_alerts/alert_card.tsx';
import type { AlertViewProps } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import { makeUpdateNotificationAlertContent } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { openAddressFromBackend } from '#device/system/links.ts';
import { mockUpdateNotification } from '#driver/update_notifications/update_notifications_state.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

type Props = AlertViewProps<'updateNotification'> & ThemedProps & TranslateProps;

function GlobalUpdateNotificationAlert({ dismiss, blockingAlertId, content, theme, translate }: Props) {
  const { description, url } = content;
  const themeColors = themedColors[theme];
  return (
    <GlobalViewComponent style={styles.frame} testID="driver-updateNotification-Alert">
      <AlertCard>
        <GlobalViewComponent style={styles.body}>
          <GlobalIconComponent
            set="MaterialIcon"
            name="star"
            size={iconSizes.xl}
            color={colors.amber}
            style={styles.star}
          />
          <GlobalTextComponent
            fontSize="large"
            fontWeight="bold"
            id="updateNotification-updatedApp-title"
            textAlign="center"
          />
          <ScrollView style={styles.description}>
            <GlobalTextComponent fontSize="regular" textAlign="center">
              {translate(description)}{' '}
              {url ? (
                <GlobalTextComponent
                  fontColor={themeColors.blue}
                  fontSize="regular"
                  id="reusable-prompt-learnMore"
                  // The alert has said what matters; a link that leads nowhere is not worth another.
                  onPress={() => openAddressFromBackend(url).catch(() => {})}
                  testID="driver-updateNotification-Alert-learnMore"
                />
              ) : null}
            </GlobalTextComponent>
          </ScrollView>
          <GlobalTextComponent fontColor={themeColors.gray800} fontSize="small" textAlign="center">
            {translate('updateNotification-sendFeedbackByTapping-prompt')}{' '}
            <GlobalTextComponent fontSize="small" fontWeight="medium" id="settings-label-sendFeedback" />{' '}
            {translate('reusable-preposition-from')}{' '}
            <GlobalIconComponent set="MaterialIcon" name="settings" size={12} />{' '}
            <GlobalTextComponent fontSize="small" fontWeight="medium" id="reusable-noun-settings" />
          </GlobalTextComponent>
          <GlobalButtonComponent
            color="primary"
            label={{ id: 'reusable-interjection-okAllCaps' }}
            onPress={() => dismiss(blockingAlertId)}
            testID="driver-updateNotification-Alert-okButton"
          />
        </GlobalViewComponent>
      </AlertCard>
    </GlobalViewComponent>
  );
}

const styles = StyleSheet.create({
  frame: { flexShrink: 1, alignItems: 'center', width: '100%' },
  body: { flexShrink: 1, padding: distances.xl, gap: distances.regular },
  star: { alignSelf: 'center' },
  description: { maxHeight: 120 },
});

export const GlobalUpdateNotificationAlertComponent = makeDumbComponent<AlertViewProps<'updateNotification'>>({
  name: 'GlobalUpdateNotificationAlert',
  component: withTranslate(withTheme(GlobalUpdateNotificationAlert)),
  mocks: {
    blockingAlertId: ['blocking-alert-0'],
    dismiss: [() => {}],
    content: [mockUpdateNotification.url, undefined].map((url) =>
      makeUpdateNotificationAlertContent({ description: mockUpdateNotification.text, url: url ?? undefined }),
    ),
  },
});
