/*
 * Drives the number editor through the real page and store, from keystrokes to the refusal of a
 * submission. It begins a document, fills its first field, opens the second and then compares, for
 * several texts, what the input shows with what the store holds.
 */
import '#test/apps/as_driver_app.ts';
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { AppProviders } from '#app/app_providers.tsx';
import { SafeAreaProvider } from '#device/screen/safe_area.tsx';
import { driverDocumentSubmitted } from '#driver/documents/driver_documents_actions.ts';
import {
  selectDriverDocumentsCurrentDocument,
  selectDriverDocumentsTemplates,
} from '#driver/documents/driver_documents_selectors.ts';
import { driverDocumentStringFieldUpdate } from '#driver/documents/fields/document_field_actions.ts';
import { driverDocumentFieldSelected } from '#driver/documents/steps/document_step_actions.ts';
import { DriverDocumentMultiStepPageComponent } from '#driver/documents/steps/driver_document_multi_step_page_component.tsx';
import { selectDriverDocumentsCurrentDocumentRequiredFieldsToComplete } from '#driver/documents/summary/document_summary_selectors.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { beginDocument, editField } from '#test/driver/driver_paperwork.ts';

/**
 * Position of the number field in the document, used both to open it and to read its value back.
 */
const AMOUNT = 1;

test('a number is read as it was typed, key by key, and one that can’t be read holds the document up', async () => {
  const app = await startDriverApp();
  await app.signIn('sam');
  await app.until(selectDriverDocumentsTemplates);
  await beginDocument(app, 'Fuel receipt');
  // Filled in beforehand so that the number alone decides whether any required field is left.
  await editField(app, 0, driverDocumentStringFieldUpdate('Bend Fuel'));
  app.dispatch(driverDocumentFieldSelected({ fieldIndex: AMOUNT }));
  await app.pass(0);
  render(
    <AppProviders store={app.store}>
      <SafeAreaProvider>
        <DriverDocumentMultiStepPageComponent />
      </SafeAreaProvider>
    </AppProviders>,
  );
  const input = () => screen.getByTestId<HTMLInputElement>('driver-document-input');
  // Starts from an empty input, then adds each key to what the input shows at that moment. "12,5"
  // goes in as "1", "12", "12,", "12,5", so an editor that rewrote "12," on the way would spoil
  // the end result.
  const type = (keys: string) => {
    fireEvent.change(input(), { target: { value: '' } });
    for (const key of keys) fireEvent.change(input(), { target: { value: input().value + key } });
    return {
      shown: input().value,
      value: app.select(selectDriverDocumentsCurrentDocument)?.fields[AMOUNT]?.value,
      isTold: screen.queryByText('Please check this number') !== null,
      left: app.select(selectDriverDocumentsCurrentDocumentRequiredFieldsToComplete).numFieldsToComplete,
    };
  };
  expect(type('405,50')).toEqual({ shown: '405,50', value: { value: 405.5 }, isTold: false, left: 0 });
  expect(type('12,5')).toEqual({ shown: '12,5', value: { value: 12.5 }, isTold: false, left: 0 });
  // "12,5,1" passes through "12,5", which reads as 12.5, so a null here also shows that an earlier
  // reading does not outlive the text it came from.
  for (const text of ['12.345', '12,5,1', '12a'])
    expect(type(text)).toEqual({ shown: text, value: { value: null }, isTold: true, left: 1 });
  // "12a" is still in the input, so the submission meets a required field without a value.
  app.dispatch(driverDocumentSubmitted());
  await app.pass(10);
  expect(app.alert).toMatchObject({ title: { id: 'documents-error-provide-input-forAllRequiredFields' } });
});
