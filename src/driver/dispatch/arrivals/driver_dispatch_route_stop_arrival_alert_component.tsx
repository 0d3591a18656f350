import { memo, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions } from 'react-native';
import { AlertCard } from '#alerts/blocking_alerts/alert_card.tsx';
import type { AlertViewProps, BigButtonAlertButton } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import { makeDispatchRouteStopArrivalAlertContent } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { AlertButton } from '#alerts/blocking_alerts/global_big_button_alert_component.tsx';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { GlobalTimeButtonComponent } from '#design_system/buttons/global_time_button_component.tsx';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { deviceClock } from '#device/time/clock.ts';
import { describeTaskCount } from '#driver/dispatch/arrivals/stop_wizards.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

type Props = AlertViewProps<'stopArrival'>;

const TIME_TO_ANSWER_MS = 2 * MILLISECONDS_IN_MINUTE;

function DriverDispatchRouteStopArrivalAlert({
  blockingAlertId,
  content,
  dismiss,
  theme,
  translate,
  translateProp,
}: Props & ThemedProps & TranslateProps) {
  const { arrivalDeclined, skipIndicatorText, wizardButton, wizardTaskCount, secondaryButtonText } = content;
  const colors = themedColors[theme];
  const windowHeight = Math.round(useWindowDimensions().height);
  const isTimed = skipIndicatorText !== undefined && !arrivalDeclined;
  const timerElapsed = useHasElapsed(isTimed);
  const closing = (handler: (() => void) | undefined) => () => {
    dismiss(blockingAlertId);
    handler?.();
  };
  const pressPrimary = closing(content.primaryButtonOnPress);
  const primary: BigButtonAlertButton = {
    label: { id: timerElapsed ? 'routeStopArrival-primary-addComment' : content.primaryButtonText },
    color: wizardButton ? 'default' : 'primary',
    onPress: content.primaryButtonOnPress,
  };
  const secondary: BigButtonAlertButton =
    timerElapsed || !secondaryButtonText
      ? { label: { id: 'reusable-verb-close' } }
      : { label: { id: secondaryButtonText }, onPress: content.secondaryButtonOnPress };

  return (
    <AlertCard>
      <GlobalViewComponent style={[styles.body, { maxHeight: windowHeight - 4 * distances.xl }]}>
        <ScrollView contentContainerStyle={styles.lines} style={styles.texts}>
          <GlobalTextComponent fontColor={colors.neutral600} fontSize="xs" fontWeight="medium" id={content.header} />
          <GlobalTextComponent ellipsizeMode="tail" fontSize="large" fontWeight="bold" numberOfLines={2}>
            {content.stopName}
          </GlobalTextComponent>
          {arrivalDeclined ? (
            <Fact color={colors.neutral600} text={translate('routeStopArrival-subtitle-arrivalDeclined')} />
          ) : (
            <Fact color={colors.neutral600} icon="access-time" text={content.arrivalTime} />
          )}
          {wizardTaskCount ? (
            <Fact
              color={colors.neutral600}
              icon="format-list-bulleted"
              text={translateProp(describeTaskCount(wizardTaskCount))}
            />
          ) : null}
          {skipIndicatorText && <Fact color={colors.orange} icon="warning" text={translateProp(skipIndicatorText)} />}
        </ScrollView>
        {wizardButton && <AlertButton button={wizardButton} closing={closing} testID="driver-stopArrival-tasks" />}
        {isTimed && !timerElapsed ? (
          <TimedButton fillColor={colors.blue400} labelId={content.primaryButtonText} onPress={pressPrimary} />
        ) : (
          <AlertButton button={primary} closing={closing} testID="driver-stopArrival-primary" />
        )}
        <AlertButton button={secondary} closing={closing} testID="driver-stopArrival-secondary" />
      </GlobalViewComponent>
    </AlertCard>
  );
}

/** On a timer of its own: the button's bar begins the rest of its way anew whenever it is drawn. */
function useHasElapsed(isRunning: boolean): boolean {
  const [hasElapsed, setHasElapsed] = useState(false);
  useEffect(() => {
    if (!isRunning) return;
    const timer = deviceClock.current.setTimeout(() => setHasElapsed(true), TIME_TO_ANSWER_MS);
    return () => deviceClock.current.clearTimeout(timer);
  }, [isRunning]);
  return hasElapsed;
}

interface TimedButtonProps {
  readonly labelId: string;
  readonly fillColor: string;
  readonly onPress: () => void;
}

/** For the same reason it is not drawn with the alert. An alert's press never changes. */
const TimedButton = memo(
  ({ labelId, fillColor, onPress }: TimedButtonProps) => (
    <GlobalViewComponent style={styles.button}>
      <GlobalTimeButtonComponent
        color="primary"
        fillColor={fillColor}
        label={{ id: labelId }}
        onPress={onPress}
        testID="driver-stopArrival-primary"
        timerDurationMs={TIME_TO_ANSWER_MS}
      />
    </GlobalViewComponent>
  ),
  (before, after) => before.labelId === after.labelId && before.fillColor === after.fillColor,
);

function Fact({ icon, color, text }: { readonly icon?: string; readonly color: string; readonly text: string }) {
  return (
    <GlobalViewComponent style={styles.fact}>
      {icon && <GlobalIconComponent set="MaterialIcon" name={icon} size={iconSizes.medium} color={color} />}
      <GlobalViewComponent style={flexOne}>
        <GlobalTextComponent fontSize="regular" fontColor={color}>
          {text}
        </GlobalTextComponent>
      </GlobalViewComponent>
    </GlobalViewComponent>
  );
}

export const DriverDispatchRouteStopArrivalAlertComponent = makeDumbComponent<Props>({
  name: 'DriverDispatchRouteStopArrivalAlert',
  component: withTranslate(withTheme(DriverDispatchRouteStopArrivalAlert)),
  mocks: {
    dismiss: [() => {}],
    blockingAlertId: ['blocking-alert-0'],
    content: [
      makeDispatchRouteStopArrivalAlertContent({
        header: 'routeStopArrival-header-detected',
        stopName: 'Maple Coachworks',
        arrivalTime: '06/03/2024 11:02 AM',
        wizardTaskCount: 3,
        skipIndicatorText: { id: 'routeStopArrival-skipIndicator-single', variables: { stopNumber: 2 } },
        primaryButtonText: 'routeStopArrival-primary-outOfSequence',
        primaryButtonOnPress: () => {},
        secondaryButtonText: 'routeStopArrival-secondary-outOfSequence',
      }),
    ],
  },
});

const styles = StyleSheet.create({
  body: { flexShrink: 1, padding: distances.xl },
  texts: { flexGrow: 0, flexShrink: 1 },
  lines: { gap: distances.xs },
  fact: { flexDirection: 'row', alignItems: 'center', gap: distances.xs },
  button: { marginTop: distances.regular },
});
