import { StyleSheet } from 'react-native';
import type { AlertViewProps } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import { makeDispatchRouteManualStartAlertOptions } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { GlobalBigButtonAlertComponent } from '#alerts/blocking_alerts/global_big_button_alert_component.tsx';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { readableColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

type Props = AlertViewProps<'dispatchRouteManualStart'>;

function DriverDispatchRouteManualStartAlert({
  blockingAlertId,
  content,
  dismiss,
  theme,
  translateProp,
}: Props & ThemedProps & TranslateProps) {
  return (
    <GlobalBigButtonAlertComponent blockingAlertId={blockingAlertId} content={content} dismiss={dismiss}>
      {content.subtitles?.map(({ subtitle, fontColor }) => {
        const text = translateProp(subtitle);
        return (
          <GlobalViewComponent key={text} style={styles.line}>
            <GlobalTextComponent
              fontColor={readableColors[theme][fontColor ?? 'neutral600']}
              fontSize="regular"
              lineHeight="regular"
            >
              {text}
            </GlobalTextComponent>
          </GlobalViewComponent>
        );
      })}
    </GlobalBigButtonAlertComponent>
  );
}

export const DriverDispatchRouteManualStartAlertComponent = makeDumbComponent<Props>({
  name: 'DriverDispatchRouteManualStartAlert',
  component: withTranslate(withTheme(DriverDispatchRouteManualStartAlert)),
  mocks: {
    dismiss: [() => {}],
    blockingAlertId: ['blocking-alert-0'],
    content: [
      makeDispatchRouteManualStartAlertOptions({
        title: { id: 'manualRouteStart-alert-title', variables: { routeName: 'Aurora shuttle' } },
        subtitles: [
          {
            subtitle: { id: 'manualRouteStart-alert-liveSingularSkipSubtitle', variables: { stopNumberToSkip: 4 } },
            fontColor: 'red',
          },
          { subtitle: { id: 'manualRouteStart-alert-liveProgressSubtitle' } },
        ],
        buttons: [
          { label: { id: 'manualRouteStart-alert-startButton' }, color: 'primary' },
          { label: { id: 'reusable-verb-cancel' } },
        ],
      }),
    ],
  },
});

const styles = StyleSheet.create({ line: { marginTop: distances.xs } });
