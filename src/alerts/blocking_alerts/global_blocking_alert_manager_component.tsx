/*
 * Shows one blocking alert over the whole screen and keeps presses, the back button and the focus
 * away from what lies beneath. The selector supplies the alert or null, a table of views turns its
 * kind into a component, and dismissing sends its id back to the store, after which the selector
 * may bring up the next one. Mounting is tied to the alert's id, so the effects and local state in
 * here last as long as one alert does. Alerts without a view are reported and dismissed instead of
 * drawn.
 */
import type { JSXElementConstructor } from 'react';
import { useContext, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type {
  AlertViewProps,
  AlertViews,
  BlockingAlert,
  BlockingAlertContent,
  BlockingAlertKey,
} from '#alerts/blocking_alerts/blocking_alert_types.ts';
import { globalDismissBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { selectGlobalAlertToDispatch } from '#alerts/blocking_alerts/blocking_alerts_selectors.ts';
import { GlobalBannerAlertComponent } from '#alerts/blocking_alerts/global_banner_alert_component.tsx';
import { GlobalBaseAlertComponent } from '#alerts/blocking_alerts/global_base_alert_component.tsx';
import { GlobalBigButtonAlertComponent } from '#alerts/blocking_alerts/global_big_button_alert_component.tsx';
import { GlobalRatingAlertComponent } from '#alerts/feedback/global_rating_alert_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { ArrivalShield } from '#design_system/navigators/touch_shield.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { crashReports } from '#device/diagnostics/crash_reports.ts';
import { backButton } from '#device/input/back_button.ts';
import { focusTrap } from '#device/input/focus_trap.ts';
import { IsSampleContext } from '#device/screen/sample_context.ts';
import type { TranslateProps } from '#localization/with_translate.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

/**
 * These kinds are looked up first, so an entry for the same kind in appViews has no effect.
 */
const sharedViews: AlertViews = {
  banner: GlobalBannerAlertComponent,
  base: GlobalBaseAlertComponent,
  bigButton: GlobalBigButtonAlertComponent,
  rating: GlobalRatingAlertComponent,
};

/**
 * Where there is no back button, only a press beside these alerts closes them: a screen reader needs a button there
 * too.
 */
const kindsWithoutButton: readonly BlockingAlertKey[] = ['banner', 'videoDownload', 'workforceVideoDownload'];

interface Props extends ThemedProps, TranslateProps {
  readonly blockingAlert: BlockingAlert | null;
  /** For the kinds of alert that only the installed app has. */
  readonly appViews?: AlertViews | undefined;
  readonly dismiss: (blockingAlertId: string) => void;
}

function GlobalBlockingAlertManager({ blockingAlert, ...props }: Props) {
  // The second press of a double tap that has closed the last alert was not meant for what lies beneath.
  if (!blockingAlert) return <ArrivalShield />;
  // The key forces a fresh mount for each alert. Without it, two alerts of the same kind in a row
  // would share a view, and the second would inherit the first one's state, such as a half-run
  // countdown.
  return <ShownAlert key={blockingAlert.id} alert={blockingAlert} {...props} />;
}

function ShownAlert({
  alert,
  appViews,
  dismiss,
  theme,
  translateProp,
}: Omit<Props, 'blockingAlert'> & { alert: BlockingAlert }) {
  const { id, content } = alert;
  const frame = useRef<View>(null);
  // Undefined if neither table knows the kind. The cast is needed because the lookup can't tell
  // the compiler that view and content belong to the same kind.
  const AlertView = (sharedViews[content.key] ?? appViews?.[content.key]) as
    | JSXElementConstructor<AlertViewProps<BlockingAlertKey>>
    | undefined;

  useEffect(() => {
    if (AlertView) return;
    // Nobody could answer an alert without a view, and every alert behind it would wait for ever.
    crashReports.current.captureEvent({ message: `No view for blocking alerts of the kind "${content.key}"` });
    // Runs in an effect because it changes the store, which mustn't happen during render. Until
    // then the mask stands there without an alert.
    dismiss(id);
  }, [AlertView, content.key, dismiss, id]);

  // Governs the press on the mask, the back button and the spoken close button. The buttons inside
  // a view don't ask it, so an alert with false here can still be answered.
  const canDismiss = content.dismissOnPressMask;
  const isSample = useContext(IsSampleContext);
  useEffect(() => {
    // A sample is drawn for looking at and mustn't take over the back button of the app around it.
    if (isSample) return undefined;
    return backButton.current.onPress(() => {
      if (canDismiss) dismiss(id);
      // True even where the alert may not be closed: following React Native's convention, that
      // marks the press as handled, so the screen beneath doesn't go back.
      return true;
    });
  }, [canDismiss, dismiss, id, isSample]);

  // What hold returns becomes the effect's cleanup, so the focus is held for as long as this alert
  // is mounted.
  useEffect(() => (frame.current && !isSample ? focusTrap.current.hold(frame.current) : undefined), [isSample]);

  // The frame has pointerEvents "box-none", so a press beside the card but inside the frame falls
  // through to the mask. The label becomes undefined when there are no texts, instead of an empty
  // name for the dialog.
  return (
    <View style={[styles.mask, { backgroundColor: themedColors[theme].backgroundDarkSemiTransparent }]}>
      {/* The mask lies beneath the alert, not around it: presses on the alert never come here. */}
      <View style={StyleSheet.absoluteFill}>
        <GlobalTouchableComponent
          withoutFeedback
          onPress={() => canDismiss && dismiss(id)}
          style={styles.fill}
          testID="global-blocking-alert-manager"
        />
      </View>
      <View
        ref={frame}
        aria-label={readTexts(content).map(translateProp).join('\n') || undefined}
        aria-modal
        pointerEvents="box-none"
        role="alertdialog"
        style={styles.row}
      >
        {canDismiss && kindsWithoutButton.includes(content.key) && (
          <GlobalTouchableComponent
            withoutFeedback
            onPress={() => dismiss(id)}
            spokenId="reusable-verb-close"
            style={StyleSheet.absoluteFill}
            testID="global-blocking-alert-close"
          />
        )}
        {AlertView && <AlertView blockingAlertId={id} content={content} dismiss={dismiss} />}
      </View>
      <ArrivalShield />
    </View>
  );
}

/** What a screen reader says when the alert comes up. */
function readTexts(content: BlockingAlertContent) {
  // Not every kind of content has these fields, hence the checks with "in". An absent text is
  // dropped, so a banner with just a title is read as that one line.
  const title = 'title' in content ? content.title : undefined;
  const subtitle = 'subtitle' in content ? content.subtitle : undefined;
  return [title, subtitle].filter((text) => text !== undefined);
}

/**
 * appViews isn't filled from the store: whoever renders the manager passes it in. The samples show
 * an alert that must be answered, one that a press beside it closes, and no alert at all.
 */
export const GlobalBlockingAlertManagerComponent = makeConnectedComponent({
  name: 'GlobalBlockingAlertManager',
  component: withTranslate(withTheme(GlobalBlockingAlertManager)),
  selectors: { blockingAlert: selectGlobalAlertToDispatch },
  mapDispatchToProps: { dismiss: globalDismissBlockingAlert },
  mocks: {
    dismiss: [() => {}],
    blockingAlert: [
      {
        id: 'base',
        highPriority: false,
        content: { key: 'base', dismissOnPressMask: false, title: 'Document saved', primaryButtonText: 'OK' },
      },
      {
        id: 'banner',
        highPriority: false,
        content: { key: 'banner', dismissOnPressMask: true, title: 'Logs transferred' },
      },
      null,
    ],
  },
});

/**
 * The row lies one level above the mask and may shrink, so a tall card is kept within the screen.
 */
const styles = StyleSheet.create({
  mask: { ...StyleSheet.absoluteFill, zIndex: 300, justifyContent: 'center' },
  fill: { flex: 1 },
  row: {
    zIndex: 301,
    flexDirection: 'row',
    flexShrink: 1,
    justifyContent: 'center',
    padding: distances.regular,
  },
});
