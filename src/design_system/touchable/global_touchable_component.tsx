/*
 * Draws a pressable surface and decides what a press sets off. Without a handler the outcome is a
 * plain view; otherwise the surroundings choose between two families of touchables, and the props
 * choose highlight or opacity feedback. A press is first held against the time of the last
 * accepted one, then starts a measurement, is reported to flow tracking and only then reaches the
 * handler. The wrappers at the end supply the theme, the bottom sheet flag and the dispatching
 * function that the inner component expects among its props.
 */
import type { ReactNode } from 'react';
import { memo, useContext, useRef } from 'react';
import { isQa } from '#core/build/build_info.ts';
import { isTestEnv } from '#core/build/test_env.ts';
import { deviceNow } from '#core/time/synced_clock.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { nameIdOfIcon } from '#design_system/icons/icon_names.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { haveEqualProps } from '#design_system/primitives/props_equality.ts';
import type { BottomSheetProps } from '#design_system/themes/bottom_sheet_context.tsx';
import { withBottomSheetContext } from '#design_system/themes/bottom_sheet_context.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { hitSlops } from '#design_system/tokens/spacing_constants.ts';
import type { GlobalTouchableProps } from '#design_system/touchable/touchable_types.ts';
import { roleRefs } from '#device/input/spoken_role.ts';
import { gestureTouchables, HitSlopArea, standardTouchables } from '#device/input/touchables.tsx';
import { deviceIdentity } from '#device/system/identity.ts';
import { flowsTrackClick, isTracking } from '#frame/measurements/flow_tracking.ts';
import { globalStartMeasurement } from '#frame/measurements/performance_measurement_actions.ts';
import { selectGlobalIsKorvaneDriver } from '#frame/phone/device_info_selectors.ts';
import { LocalizationContext } from '#localization/localization_context.tsx';

/**
 * Callers don't pass startMeasurement: it comes from mapDispatchToProps below.
 */
interface Props extends GlobalTouchableProps, ThemedProps, BottomSheetProps {
  readonly startMeasurement: (measurement: { readonly measurementId: string }) => void;
}

/** A choice that nobody may change still tells a screen reader what it is. */
const outOfReach = { 'aria-disabled': true } as const;

const pressGuardMs = 300;
/**
 * Stands in only for an undefined activeOpacity; a given 0 is kept.
 */
const defaultActiveOpacity = 0.2;

/** The one pressable surface of the program. Without any handler it is a plain box. */
function GlobalTouchable(props: Props) {
  const { onPress, onLongPress, onDisabledPress, disabled, style, testID, children } = props;
  // A ref, because noting a press must not draw the surface again.
  const lastPressMs = useRef(0);
  const { translate } = useContext(LocalizationContext).texts;
  // Outside QA this stays undefined even when the caller gave a label, so test labels never
  // replace the spoken name there.
  const accessibilityLabel = isQa ? (props.accessibilityLabel ?? testID) : undefined;
  // An explicit spokenId wins over the name that an icon child brings along.
  const nameId = props.spokenId ?? nameIdOfIcon(children);
  const spokenProps = {
    // A tester's tools find the control by the label: it goes before the name.
    'aria-label': accessibilityLabel ?? props.spokenName ?? (nameId && translate(nameId)),
    'aria-checked': props['aria-checked'],
    'aria-disabled': props['aria-disabled'],
  };

  // Whether this is only a surface that takes the touches around or over something else. It offers nothing that a
  // button there doesn't.
  const isForFingers = props.role === 'none' || (props.withoutFeedback && !children && !spokenProps['aria-label']);

  // This looks at the presence of handlers, not at disabled. The hooks stand above it because
  // React needs them to run in the same order on each render. Only a box with a role other than
  // "none" gets spoken props, and outOfReach comes after them so that it overrides the caller's
  // aria-disabled.
  if (!onPress && !onLongPress && !onDisabledPress) {
    return (
      <GlobalViewComponent
        {...(props.role &&
          props.role !== 'none' && { ...spokenProps, ...outOfReach, forwardRef: roleRefs[props.role] })}
        accessibilityLabel={accessibilityLabel}
        style={style}
        testID={testID}
      >
        {children}
      </GlobalViewComponent>
    );
  }

  // A disabled control with onDisabledPress still takes presses, but sends them there. With
  // onLongPress alone this is undefined, and the touchable gets no onPress.
  const handler = disabled ? onDisabledPress : onPress;
  // The time is read before the handler runs, so a slow handler uses up part of the guard period.
  // A dropped press returns before anything is measured or tracked.
  const press = () => {
    const nowMs = deviceNow();
    if (!isAccepted(lastPressMs.current, nowMs)) return;
    // The handler's own actions, renders and navigation belong to the new measurement.
    props.startMeasurement({ measurementId: testID ?? 'default' });
    if (isTracking()) flowsTrackClick(testID);
    handler?.();
    // Only an accepted press moves the guard: after one at 1000, a press at 1200 is dropped and
    // one at 1301 passes, since the dropped one didn't extend the wait. If the handler throws,
    // this line isn't reached and the next press isn't held back by the failed one.
    if (!props.doNotDebounce) lastPressMs.current = nowMs;
  };

  const touchables = sharesItsTouches(props) ? gestureTouchables : standardTouchables;
  // The touchable itself is disabled only if there is no onDisabledPress to call. An aria-current
  // of false is left out rather than passed on.
  const touchableProps = {
    ...spokenProps,
    'aria-expanded': props['aria-expanded'],
    'aria-current': props['aria-current'] || undefined,
    focusable: !isForFingers,
    ref: isForFingers ? undefined : roleRefs[props.role || 'button'],
    activeOpacity: onPress && props.withoutFeedback ? 1 : (props.activeOpacity ?? defaultActiveOpacity),
    disabled: Boolean(disabled && !onDisabledPress),
    onLongPress,
    onPress: handler && press,
    style,
    testID,
  };
  // The hit slop is an element inside the touchable, not a prop of it, so both families and both
  // kinds of feedback share this content.
  const content = (
    <Content>
      {props.hitSlop && <HitSlopArea {...props.hitSlop} />}
      {children}
    </Content>
  );
  // The underlay has a color only with an onPress; a surface that merely takes long or disabled
  // presses passes none.
  return props.useHighlight ? (
    <touchables.Highlight {...touchableProps} underlayColor={onPress && themedColors[props.theme].gray100}>
      {content}
    </touchables.Highlight>
  ) : (
    <touchables.Opacity {...touchableProps}>{content}</touchables.Opacity>
  );
}

/** Drops the second press of a double tap. A clock that was set back since the last press must not block the button. */
function isAccepted(lastPressMs: number, nowMs: number): boolean {
  // With a last press at 1000, times from 1000 to 1300 are refused, 1301 is accepted, and so is
  // 999, which only a clock set back can give. Tests may press at any pace.
  return nowMs > lastPressMs + pressGuardMs || nowMs < lastPressMs || isTestEnv();
}

function sharesItsTouches({ isBottomSheet, autoUseGestureTouchable }: Props): boolean {
  if (!isBottomSheet && !autoUseGestureTouchable) return false;
  // Both conditions are read again on each render, and only after the cheap check of the two flags
  // has passed.
  return !selectGlobalIsKorvaneDriver() && deviceIdentity.current.operatingSystem === 'android';
}

/** The one child that a highlighting touchable asks for, without a box of its own in the layout. */
function Content({ children }: { readonly children?: ReactNode }) {
  return children;
}

const handlers = [undefined, () => {}];
const flags = [false, true];
const { large } = hitSlops;

/**
 * The memo is innermost, so theme and sheet reach it as ordinary props and a change in them takes
 * part in the comparison of haveEqualProps.
 */
export const GlobalTouchableComponent = makeConnectedComponent({
  name: 'GlobalTouchable',
  component: withTheme(withBottomSheetContext(memo(GlobalTouchable, haveEqualProps))),
  selectors: {},
  mapDispatchToProps: { startMeasurement: globalStartMeasurement },
  mocks: {
    onPress: [() => {}, undefined],
    onDisabledPress: handlers,
    onLongPress: handlers,
    disabled: flags,
    doNotDebounce: flags,
    withoutFeedback: flags,
    useHighlight: flags,
    activeOpacity: [undefined, 1, 0.2, 0],
    hitSlop: [undefined, { top: large, bottom: large, left: large, right: large }],
    style: [undefined, { backgroundColor: 'lightblue' }, { width: 100, height: 100 }],
    children: [
      <GlobalTextComponent key="text" fontSize="large">
        Press me
      </GlobalTextComponent>,
      <GlobalViewComponent key="placeholder" style={{ width: 50, height: 50, borderWidth: 1 }} />,
    ],
  },
});
