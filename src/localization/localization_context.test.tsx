/*
 * Renders components bound to the localization context against a small store, and checks what they
 * write before and after the locale in the store changes. The provider reads the locale from the
 * store and hands texts and unit converters down; a component outside it falls back to the
 * context's default. The page language, which the provider writes in an effect, is read from the
 * document element.
 */
import { act, render } from '@testing-library/react';
import { expect, onTestFinished, test } from 'vitest';
import type { RootState } from '#app/root_state.ts';
import { App } from '#core/build/app_identity.ts';
import { makeSimpleActionCreator } from '#core/store/actions.ts';
import { makeStore } from '#core/store/store.ts';
import type { Locale } from '#core/texts/locale_constants.ts';
import { defaultLocale } from '#core/texts/locale_constants.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import { StoreProvider } from '#frame/store_binding.tsx';
import { initialNavigatorState } from '#navigation/navigator_state.ts';
import { LocalizationProvider } from './localization_context.tsx';
import type { LocalizersProps } from './with_localizers.tsx';
import { withLocalizers } from './with_localizers.tsx';
import type { TranslateProps } from './with_translate.tsx';
import { withTranslate } from './with_translate.tsx';

const setDeviceLocale = makeSimpleActionCreator<Locale>('TEST_SET_DEVICE_LOCALE');

function makeTestStore() {
  // The cast lets a few slices pass for the whole state; a selector that reads any other slice
  // gets undefined here.
  const state = {
    navigator: initialNavigatorState,
    deviceInfo: {},
    subscriptions: {},
    driverAuth: { viewingDriverId: null },
    driverCurrentDrivers: { currentDrivers: [] },
  } as unknown as RootState;
  // Other actions return the same state object, so just the test's own action changes the locale.
  return makeStore(
    (current, action) =>
      setDeviceLocale.guard(action)
        ? { ...current, deviceInfo: { ...current.deviceInfo, deviceLocale: action.payload } }
        : current,
    state,
  );
}

test('texts and units follow the store; a component outside the provider speaks American English', () => {
  const Tires = withTranslate(function Tires({ translate, translateProp, name }: TranslateProps & { name: string }) {
    return `${name}: ${translate('dvir-defect-Tires')}, ${translateProp({ id: 'reusable-prompt-removeItem', variables: { item: 1 } })}`;
  });
  const Distance = withLocalizers(({ localizers, delocalizers }: LocalizersProps) => {
    const { value, label } = localizers.distance('mi', 10);
    // Converts the shown value back before rounding it, so the trip there and back must give the
    // 10 miles again.
    return `${Math.round(value)} ${label}, ${Math.round(delocalizers.distance('mi', value).value)} mi`;
  });
  const store = makeTestStore();
  const screen = render(
    <>
      <Tires name="outside" />
      <StoreProvider store={store}>
        <LocalizationProvider>
          <Tires name="inside" />
          <Distance />
        </LocalizationProvider>
      </StoreProvider>
    </>,
  );
  expect(Tires.displayName).toBe('Tires');
  expect(screen.container.textContent).toBe('outside: Tires, Remove 1?inside: Tires, Remove 1?10 mi, 10 mi');
  // The texts are checked right after this synchronous act, so those of en-gb must be loaded by
  // now; otherwise the provider would keep the former language until they came.
  act(() => store.dispatch(setDeviceLocale({ ...defaultLocale, language: 'en-gb', unitSystem: 'metric' })));
  // 10 mi is 16.09 km, shown as 16. The component outside the provider keeps its words.
  expect(screen.container.textContent).toBe('outside: Tires, Remove 1?inside: Tyres, Remove 1?16 km, 10 mi');
  expect(document.documentElement.lang, 'the voice of a screen reader').toBe('en-gb');
});

test.each([
  [App.driver, 'en-gb'],
  [App.manualEntry, 'en-us'],
])('a screen reader takes the voice of the texts that %s has', (bundleId, voice) => {
  // The identity is shared by the process; what replace returns runs once the test is over.
  onTestFinished(deviceIdentity.replace({ ...deviceIdentity.current, bundleId }));
  const store = makeTestStore();
  // Dispatched before the first render, so nothing is mounted yet that would need act.
  store.dispatch(setDeviceLocale({ ...defaultLocale, language: 'en-gb' }));
  render(
    <StoreProvider store={store}>
      <LocalizationProvider />
    </StoreProvider>,
  );
  expect(document.documentElement.lang).toBe(voice);
});
