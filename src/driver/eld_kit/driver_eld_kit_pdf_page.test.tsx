import { act, fireEvent, screen } from '@testing-library/react';
import { expect, onTestFinished, test } from 'vitest';
import { defaultReduxState } from '#app/default_state.ts';
import { getReducedState } from '#core/store/commands.ts';
import type { PdfReader } from '#device/media/pdf_reader.ts';
import { pdfReader } from '#device/media/pdf_reader.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { DriverEldKitPdfPageComponent } from '#driver/eld_kit/driver_eld_kit_pdf_page_component.tsx';
import { fallbackLink } from '#driver/eld_kit/eld_kit_constants.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { navigatorReducer } from '#navigation/navigator_reducer.ts';
import { makePath } from '#navigation/route_matching.ts';
import { showWithStore } from '#test/screens/show_with_store.tsx';

async function showDocument(resourceType: string, draw: PdfReader['draw']) {
  const phone = installFakePhone();
  onTestFinished(phone.restore);
  onTestFinished(pdfReader.replace({ prepare: async () => {}, draw }));
  const navigation = globalNavigate(makePath(KorvaneDriverPaths.eldKitPdfPage, { resourceType }));
  const navigator = getReducedState(navigatorReducer(defaultReduxState.navigator, navigation));
  await act(async () => showWithStore(<DriverEldKitPdfPageComponent />, { ...defaultReduxState, navigator }));
  return phone;
}

test.each([
  ['a damaged file is reported', 'transfer-instructions-us-english', 'Transfer Sheet', 1],
  ['an unknown one is not', 'toString', 'Driver App Manual', 0],
])('%s, and the article is offered in its place', async (_, resourceType, title, reports) => {
  const phone = await showDocument(resourceType, () => Promise.reject(new Error('Invalid PDF structure')));
  screen.getByText(title);
  fireEvent.click(screen.getByTestId('driver-eld-kit-fallback-link'));
  expect([phone.crashes.length, phone.openedLinks]).toEqual([reports, [fallbackLink]]);
});
