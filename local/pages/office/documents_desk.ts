/*
 * Lets the office require a form of the driver, and shows the documents that the cloud holds for
 * him. Each refresh reads templates, documents and the list of uploaded media, then redraws what
 * differs. A document becomes rows of label and content, where the content depends on the kind of
 * input, and rows without content are left out.
 */
import { picturesOfInput } from '#driver/documents/model/document_fields.ts';
import type { FieldInputRecord } from '#driver/documents/model/document_types.ts';
import { DocumentState } from '#driver/documents/model/document_types.ts';
import type { CloudDocument, CloudDocumentTemplate } from '../../cloud/documents/documents.ts';
import type { Desk } from './desk.ts';
import { drawOnChange, drawUploadedPicture, element, formatOfficeTime, pullLever } from './desk.ts';

export const documentsDesk: Desk = {
  name: 'documents',
  title: 'Documents',
  open(place, { driver: { id: driverId, organizationId }, act }) {
    const choice = element('select', { ariaLabel: 'Form' });
    // The choice is read at the press, not when the desk opens. The button has the type "button",
    // so it does not submit the form.
    const askFor = () => act(pullLever('requireDocument', { driverId, templateUuid: choice.value }));
    const list = element('div', {});
    place.append(
      element(
        'article',
        {},
        element('form', {}, choice, element('button', { type: 'button', onclick: askFor }, 'Require it of the driver')),
      ),
      list,
    );
    return async () => {
      const [templates, documents] = await Promise.all([
        pullLever('readDocumentTemplates', { organizationId }),
        pullLever('readDocuments', { driverId }),
      ]);
      drawOnChange(choice, templates, () => templates.map(({ id, name }) => new Option(name, id)));
      // A signature's picture has no state in its document, and may come after it.
      const arrived = await pullLever('listUploadedMedia', { driverId });
      // The uploads are part of the compared data: a picture that arrives later redraws the list
      // although no document has changed.
      drawOnChange(list, [documents, arrived], () =>
        documents.length > 0
          ? documents.map((document) =>
              drawDocument(
                document,
                templates.find(({ id }) => id === document.templateUuid),
                arrived,
              ),
            )
          : [element('article', { className: 'note' }, 'Nothing has arrived from this driver yet.')],
      );
    };
  },
};

function drawDocument(
  document: CloudDocument,
  template: CloudDocumentTemplate | undefined,
  arrived: readonly string[],
): HTMLElement {
  // The form that the document itself carries goes before the template. With neither, the labels
  // stay empty but the inputs are still shown.
  const fieldTypes = (document.form ?? template)?.fieldTypes;
  const rows = document.fieldInputs.map((input, index) => {
    // Inputs and field types are matched by position, so both must keep the same order. The label
    // comes from the first entry of the field type that is set.
    const label = Object.values(fieldTypes?.[index] ?? {}).find(Boolean)?.label ?? '';
    const drawPicture = (uuid: string) =>
      arrived.includes(uuid)
        ? drawUploadedPicture(uuid, label)
        : element('span', { className: 'note' }, '(picture on its way)');
    // Drops empty texts and missing names, so that an input not filled in ends with no content at
    // all.
    return { label, content: drawInput(input, drawPicture).filter(Boolean) };
  });
  // Notes are treated as one more row: empty ones give an empty list and disappear like any
  // unfilled field.
  const filled = [...rows, { label: 'Notes', content: document.notes ? [document.notes] : [] }].filter(
    ({ content }) => content.length > 0,
  );
  const status = document.state === DocumentState.required ? 'Required since' : 'Received';
  return element(
    'article',
    {},
    element('h2', {}, [template?.name, document.name].filter(Boolean).join(': ')),
    element('p', { className: 'note' }, `${status} ${formatOfficeTime(document.serverUpdatedAtMs)}`),
    element(
      'dl',
      {},
      ...filled.flatMap(({ label, content }) => [element('dt', {}, label), element('dd', {}, ...content)]),
    ),
  );
}

/**
 * The first kind of input that is present decides. A number 0 is kept, as its record is an object
 * and "0" is not an empty text, while a number without a value becomes an empty text that the
 * caller drops.
 */
function drawInput(input: FieldInputRecord, drawPicture: (uuid: string) => Node): readonly (Node | string)[] {
  const {
    stringFieldInput: text,
    numberFieldInput: number,
    dateTimeFieldInput: time,
    signatureFieldInput: signature,
  } = input;
  if (text) return [text.value];
  if (number) return [String(number.value ?? '')];
  // A time or signature without its value falls through to the kinds below.
  if (time?.dateTimeMs) return [formatOfficeTime(time.dateTimeMs)];
  if (signature?.uuid) return [drawPicture(signature.uuid), signature.name];
  if (input.optionSelectFieldInput)
    return [input.optionSelectFieldInput.optionValues.find(({ selected }) => selected)?.value ?? ''];
  if (input.barcodeFieldInput)
    return [input.barcodeFieldInput.barcodes.map(({ barcodeValue }) => barcodeValue).join(', ')];
  // Whatever is none of the kinds above is shown by its pictures, and without any the row is left
  // out.
  return picturesOfInput(input).map(({ uuid }) => drawPicture(uuid));
}
