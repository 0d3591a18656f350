/*
 * Checks that a document submitted offline differs in both text and colour from the same document
 * once it has been sent. It drives the app through its store and renders the row twice from the
 * selector's values, before and after the connection returns.
 */
import '#test/apps/as_driver_app.ts';
import { render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { AppProviders } from '#app/app_providers.tsx';
import { selectDriverDocumentsTemplates } from '#driver/documents/driver_documents_selectors.ts';
import { selectDriverDocumentListRows } from '#driver/documents/list/document_list_selectors.ts';
import { DriverDocumentRowComponent } from '#driver/documents/list/driver_document_row_component.tsx';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { submitReceipt } from '#test/driver/driver_paperwork.ts';

test('a document without photos that waits for the network looks as if it waited', async () => {
  const app = await startDriverApp();
  await app.signIn('sam');
  await app.until(selectDriverDocumentsTemplates);
  app.goOffline();
  await submitReceipt(app, []);
  // Renders the first row afresh from the current state. Unmounting matters: a row left over from
  // the first call would make getByTestId find two statuses in the second and throw.
  const colorOfNewest = () => {
    const [row] = app.select(selectDriverDocumentListRows);
    if (!row) throw new Error('There is no document');
    const { unmount } = render(
      <AppProviders store={app.store}>
        <DriverDocumentRowComponent {...row} onPress={() => undefined} />
      </AppProviders>,
    );
    const status = screen.getByTestId('driver-document-status');
    const shown = [status.textContent, getComputedStyle(status).color];
    unmount();
    return shown;
  };
  const [waiting, colorOfWaiting] = colorOfNewest();
  app.goOnline();
  await app.untilSent();
  // Waits on after the sending, so that the second reading sees the settled state of the document.
  await app.pass(15_000);
  const [arrived, colorOfArrived] = colorOfNewest();
  expect([waiting, arrived]).toEqual(['Pending upload', 'Submitted']);
  // Compares the colours with each other and not with fixed values, so a change of palette doesn't
  // break the test.
  expect(colorOfWaiting).not.toBe(colorOfArrived);
});
