/*
 * Draws a single toast: an icon, a title, an optional message and, when the toast is dismissable,
 * a button that closes it. What to draw comes from the parent as props, while the toast at the
 * head of the queue and the removal action come from the store. Closing therefore goes by the head
 * of the queue and not by the id in the props. The two agree as long as the parent draws the head
 * of the queue, as the toast manager does.
 */
import { StyleSheet } from 'react-native';
import { globalRemoveToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import { selectGlobalCurrentToastMessage } from '#alerts/toasts/toast_messages_selectors.ts';
import type { ToastMessage } from '#alerts/toasts/toast_messages_state.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { DriverHosDutyStatusBadgeComponent } from '#design_system/duty_status/driver_hos_duty_status_badge_component.tsx';
import { DutyStatuses } from '#design_system/duty_status/duty_status_entry_constants.ts';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { Colors } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, distances } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import type { TranslateProps } from '#localization/with_translate.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

/**
 * The fields of the toast are spread into the props one by one. The theme and translateProp are
 * added by the wrappers at the export below.
 */
interface Props extends ToastMessage, ThemedProps, TranslateProps {
  /**
   * Null when no toast is queued; the dismiss button then does nothing.
   */
  readonly currentGlobalToast: ToastMessage | null;
  /**
   * For the toast about refused changes the reducer only notes the id as closed, since that toast
   * isn't in its list.
   */
  readonly removeToastMessage: (id: string) => void;
}

/** Green for any other icon. */
const circleColors: Readonly<Record<string, keyof Colors>> = { alarm: 'red', error: 'red', send: 'blue' };

/**
 * The whole toast reacts to a press with the caller's onPress. Title and message go through
 * translateProp because either may be a text to translate with an id and variables, such as the
 * title of the toast about lost changes, and not only a plain string.
 */
function GlobalBaseToastMessage(props: Props) {
  const { title, message, theme, translateProp } = props;
  const colors = themedColors[theme];
  return (
    <GlobalTouchableComponent
      onPress={props.onPress}
      style={[styles.toast, { backgroundColor: colors.black }]}
      testID={props.testID}
    >
      <ToastIcon icon={props.icon} theme={theme} />
      <GlobalViewComponent style={styles.texts}>
        <GlobalTextComponent
          fontColor={colors.white}
          fontSize="regular"
          fontWeight="medium"
          testID="global-toast-title-text"
        >
          {translateProp(title)}
        </GlobalTextComponent>
        {message && (
          <GlobalTextComponent fontColor={colors.white} fontSize="small" testID="global-toast-message-text">
            {translateProp(message)}
          </GlobalTextComponent>
        )}
      </GlobalViewComponent>
      {props.isDismissable && <DismissControl {...props} />}
    </GlobalTouchableComponent>
  );
}

/**
 * Three cases: "hos-drive" is a badge with no circle, "error" is drawn as the "close" icon, and
 * other names go to the icon set unchanged. So "alarm" gives an alarm icon on red, and "check",
 * which has no entry in circleColors, gives a check on green.
 */
function ToastIcon({ icon, theme }: { readonly icon: string } & ThemedProps) {
  // Has to come before the lookup below, which would pass "hos-drive" on as the name of an icon.
  if (icon === 'hos-drive') return <DriverHosDutyStatusBadgeComponent dutyStatusEntry={DutyStatuses.Driving} />;
  const colors = themedColors[theme];
  return (
    <GlobalViewComponent style={[styles.circle, { backgroundColor: colors[circleColors[icon] ?? 'green'] }]}>
      <GlobalIconComponent
        set="MaterialIcon"
        name={icon === 'error' ? 'close' : icon}
        size={distances.large}
        // On a signal color, and so white at night too.
        color={themedColors.day.white}
      />
    </GlobalViewComponent>
  );
}

/**
 * Gets the full props of the toast, but reads the id from the queue. The check for null also
 * covers a press that comes when the queue is already empty.
 */
function DismissControl({ currentGlobalToast, removeToastMessage, theme }: Props) {
  const colors = themedColors[theme];
  return (
    <GlobalTouchableComponent
      accessibilityLabel="global-toast-tappable-dismiss-icon"
      onPress={() => currentGlobalToast && removeToastMessage(currentGlobalToast.id)}
      style={[styles.dismiss, { backgroundColor: colors.gray800 }]}
      testID="global-toast-tappable-dismiss-icon"
    >
      <GlobalIconComponent set="MaterialIcon" name="close" size={distances.regular} color={colors.white} />
    </GlobalTouchableComponent>
  );
}

/**
 * Callers pass only the fields of the toast; the rest is filled in here. In the mocks the queue is
 * empty, so their dismiss button can be pressed without removing a thing.
 */
export const GlobalBaseToastMessageComponent = makeConnectedComponent({
  name: 'GlobalBaseToastMessage',
  component: withTranslate(withTheme(GlobalBaseToastMessage)),
  selectors: { currentGlobalToast: selectGlobalCurrentToastMessage },
  mapDispatchToProps: { removeToastMessage: globalRemoveToastMessage },
  mocks: {
    icon: ['check', 'error', 'alarm', 'send', 'hos-drive'],
    title: ['Document saved'],
    message: [undefined, 'It will be sent as soon as there is a network.'],
    isDismissable: [true, false],
    currentGlobalToast: [null],
    removeToastMessage: [() => {}],
  },
});

/**
 * A toast fills its row up to 450: in a row of 360 it is 360 wide, in one of 800 it stays at 450.
 * The texts take the width that is left over, which keeps the dismiss button at the far edge. The
 * circle is round because its radius is half its width.
 */
const styles = StyleSheet.create({
  toast: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: distances.small,
    maxWidth: 450,
    width: '100%',
    padding: distances.small,
    borderRadius: borderRadii.medium,
  },
  circle: {
    width: 2 * distances.large,
    height: 2 * distances.large,
    borderRadius: distances.large,
    alignItems: 'center',
    justifyContent: 'center',
  },
  texts: { flex: 1 },
  dismiss: {
    width: distances.xxl,
    height: distances.xxl,
    borderRadius: distances.regular,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
