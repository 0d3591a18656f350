import { StyleSheet } from 'react-native';
import type { AlertViewProps, DriverConfigurationAlertContent } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import { makeDriverConfigurationAlertContent } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { GlobalBigButtonAlertComponent } from '#alerts/blocking_alerts/global_big_button_alert_component.tsx';
import { truthyGuard } from '#core/values/lists.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { readableColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';

interface Row {
  readonly isOn: boolean;
  readonly headerKey: string;
  readonly bodyKey?: string;
}

/** What Canada wants a driver to know about his ELD, when he comes and when he leaves. */
function DriverConfigurationAlert({
  blockingAlertId,
  dismiss,
  content,
  theme,
}: AlertViewProps<'driverConfiguration'> & ThemedProps) {
  const { green, red, neutral600, neutral900 } = readableColors[theme];
  return (
    <GlobalBigButtonAlertComponent
      blockingAlertId={blockingAlertId}
      content={{
        title: { id: 'hos-configurationAlert-title' },
        buttons: [
          {
            label: { id: 'reusable-interjection-okAllCaps' },
            color: 'primary',
            testID: 'driver-configuration',
            onPress: content.primaryButtonOnPress,
          },
        ],
      }}
      dismiss={dismiss}
    >
      {listRows(content).map(({ isOn, headerKey, bodyKey }) => (
        <GlobalViewComponent key={headerKey} style={styles.row}>
          <GlobalIconComponent
            color={isOn ? green : red}
            name={isOn ? 'check-circle' : 'cancel'}
            set="MaterialIcon"
            size={iconSizes.medium}
          />
          <GlobalViewComponent style={styles.texts}>
            <GlobalTextComponent fontColor={neutral900} fontSize="regular" fontWeight="medium" id={headerKey} />
            {bodyKey && <GlobalTextComponent fontColor={neutral600} fontSize="regular" id={bodyKey} />}
          </GlobalViewComponent>
        </GlobalViewComponent>
      ))}
    </GlobalBigButtonAlertComponent>
  );
}

function listRows({ isEldExempt, ymEnabled, pcEnabled, limitedEldConnection }: DriverConfigurationAlertContent): Row[] {
  return [
    isEldExempt && {
      isOn: true,
      headerKey: 'hos-configurationAlert-eldExemptHeader',
      bodyKey: 'hos-configurationAlert-eldExemptBody',
    },
    ymEnabled !== undefined && {
      isOn: ymEnabled,
      headerKey: ymEnabled ? 'hos-configurationAlert-ymEnabled' : 'hos-configurationAlert-ymDisabled',
    },
    pcEnabled !== undefined && {
      isOn: pcEnabled,
      headerKey: pcEnabled ? 'hos-configurationAlert-pcEnabled' : 'hos-configurationAlert-pcDisabled',
    },
    limitedEldConnection && {
      isOn: false,
      headerKey: 'connectivity-phrase-limitedEldConnection2',
      bodyKey: 'connectivity-prompt-limitedEldConnection2',
    },
  ].filter(truthyGuard);
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: distances.small, marginTop: distances.regular },
  texts: { flex: 1, minHeight: iconSizes.medium, justifyContent: 'center', gap: distances.xxs },
});

const primaryButtonOnPress = () => {};

export const DriverConfigurationAlertComponent = makeDumbComponent<AlertViewProps<'driverConfiguration'>>({
  name: 'DriverConfigurationAlert',
  component: withTheme(DriverConfigurationAlert),
  mocks: {
    blockingAlertId: ['blocking-alert-id-12'],
    dismiss: [() => {}],
    content: [
      makeDriverConfigurationAlertContent({
        isEldExempt: true,
        ymEnabled: true,
        pcEnabled: false,
        primaryButtonOnPress,
      }),
      makeDriverConfigurationAlertContent({ limitedEldConnection: true, primaryButtonOnPress }),
    ],
  },
});
