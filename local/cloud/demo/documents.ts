/** Two weeks of paperwork, with its pictures, and one document that the office still waits for. */

import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { FieldInputRecord } from '#driver/documents/model/document_types.ts';
import { DocumentState, emptyFieldInputs } from '#driver/documents/model/document_types.ts';
import { DriverMediaUploadType } from '#driver/media_uploads/media_upload_types.ts';
import { firstStartMs } from '../../world_clock.ts';
import type { CloudDocument } from '../documents/documents.ts';
import type { MediaUpload } from '../storage/media_uploads.ts';
import type { DemoPicture } from './demo_pictures.ts';
import { makeDemoUpload } from './demo_pictures.ts';
import { demoStops } from './dispatch_routes.ts';
import type { DemoTemplate } from './document_templates.ts';
import { demoTemplateUuid } from './document_templates.ts';
import type { DemoDriver } from './drivers.ts';
import { demoDrivers, drivers } from './drivers.ts';
import { haulage } from './organizations.ts';

/**
 * Makes eight past documents for each of three authors, and one required document for Rosa's stop
 * in South Bend. makePaperwork creates each document together with the uploads it refers to, and
 * the two exported functions each run it afresh and keep one half. The halves fit together because
 * ids are derived from driver, day and picture number, never drawn at random.
 */
const authors: readonly DemoDriver[] = ['maria', 'tom', 'sam'];
/**
 * The position in this list, not the day, selects the content: positions 1, 4 and 7 (2, 7 and 13
 * days ago) are fuel receipts, and position 2 (4 days ago) is the damaged delivery.
 */
const DAYS_AGO = [1, 2, 4, 5, 7, 8, 11, 13];

/** The stop at which a proof of delivery is required. */
const demoRequiredStop = {
  driver: 'rosa',
  dispatchJobId: demoStops.southBend,
  name: 'Delivery in South Bend',
} as const;

export function makeDemoDocuments(): readonly CloudDocument[] {
  const { driver, dispatchJobId, name } = demoRequiredStop;
  // The facts come first so that the lines below can replace their null stop and name and their
  // submitted state. Day 0 occurs nowhere in DAYS_AGO, so the id can't clash with the paperwork.
  const required = {
    ...makeFacts(driver, 0, 'delivery'),
    dispatchJobId,
    name,
    state: DocumentState.required,
    fieldInputs: [],
  };
  return [...makePaperwork().map(({ document }) => document), required];
}

export function makeDemoDocumentMedia(): readonly MediaUpload[] {
  return makePaperwork().flatMap(({ media }) => media);
}

function makePaperwork() {
  return authors.flatMap((author) =>
    DAYS_AGO.map((daysAgo, i) => {
      const isFuel = i % 3 === 1;
      const facts = makeFacts(author, daysAgo, isFuel ? 'fuel' : 'delivery');
      const media: MediaUpload[] = [];
      // Records an upload and returns the reference for the field. The number is read before the
      // push, so it starts at 1 and follows the order of the calls. For the haulier's damaged
      // delivery the carton is 1, the pallets 2, the signature 3 and the bill of lading 4.
      const attach = (picture: DemoPicture) => {
        const { orgId, driverId, driverCreatedAtMs: createdAtMs } = facts;
        const id = `${facts.id}-picture-${media.length + 1}`;
        media.push(
          makeDemoUpload(picture, { id, orgId, driverId, createdAtMs, type: DriverMediaUploadType.DriverDocument }),
        );
        return { uuid: id };
      };
      const inputs = isFuel ? makeFuelInputs(i, attach) : makeDeliveryInputs(i, facts, attach);
      // Each input names only the kind it fills; the empty record supplies the rest.
      const document: CloudDocument = {
        ...facts,
        fieldInputs: inputs.map((input) => ({ ...emptyFieldInputs, ...input })),
      };
      return { document, media };
    }),
  );
}

function makeFacts(author: DemoDriver, daysAgo: number, template: DemoTemplate): Omit<CloudDocument, 'fieldInputs'> {
  const { id: driverId, organizationId: orgId } = drivers.get(demoDrivers[author]);
  // The time of day drifts by 17 minutes per day, so the documents don't all share one. For 4 days
  // ago that is 4 days and 60 + 68 = 128 minutes before the first start.
  const atMs = firstStartMs() - daysAgo * MILLISECONDS_IN_DAY - (60 + daysAgo * 17) * MILLISECONDS_IN_MINUTE;
  // One document per driver and day is assumed; a second on the same day would get the same id.
  return {
    id: `document-${driverId}-${daysAgo}`,
    templateUuid: demoTemplateUuid(orgId, template),
    name: null,
    orgId,
    driverId,
    dispatchJobId: null,
    driverCreatedAtMs: atMs,
    serverCreatedAtMs: atMs,
    serverUpdatedAtMs: atMs,
    notes: '',
    state: DocumentState.submitted,
  };
}

type Attach = (picture: DemoPicture) => { readonly uuid: string };

/**
 * The amount grows with the position: i = 1 gives 405.5 and i = 4 gives 426.5.
 */
function makeFuelInputs(i: number, attach: Attach): readonly Partial<FieldInputRecord>[] {
  return [
    { stringFieldInput: { value: 'Prairie Truck Stop' } },
    { numberFieldInput: { value: 398.5 + i * 7 } },
    { mediaUploadFieldInput: { values: [attach('receipt.jpg')] } },
  ];
}

function makeDeliveryInputs(
  i: number,
  { orgId, driverCreatedAtMs }: Pick<CloudDocument, 'orgId' | 'driverCreatedAtMs'>,
  attach: Attach,
): readonly Partial<FieldInputRecord>[] {
  // Position 2 leaves a remainder of 2 when divided by 3, so it is a delivery and not a fuel
  // receipt.
  const isDamaged = i === 2;
  const condition = isDamaged ? 'Damaged' : 'Good';
  // The values stand in the order of the fields in makeDeliveryForm. Without damage the
  // description and its photos stay in the list as empty values, since leaving them out would
  // shift all that follow.
  const inputs = [
    { stringFieldInput: { value: `PO-${20_418 - i * 13}` } },
    { dateTimeFieldInput: { dateTimeMs: driverCreatedAtMs } },
    { numberFieldInput: { value: 12.5 + i } },
    {
      optionSelectFieldInput: {
        optionValues: ['Good', 'Damaged', 'Refused'].map((value) => ({ value, selected: value === condition })),
      },
    },
    { stringFieldInput: { value: isDamaged ? 'One carton crushed at the corner' : '' } },
    { mediaUploadFieldInput: { values: isDamaged ? [attach('damaged_carton.jpg')] : [] } },
    { mediaUploadFieldInput: { values: [attach('pallets.jpg')] } },
    {
      signatureFieldInput: {
        ...attach('signature.png'),
        name: 'Pat Kim',
        signedAtMs: driverCreatedAtMs,
      },
    },
  ];
  // The same test on the haulier adds the last two fields in makeDemoTemplates, so inputs and
  // fields stay equal in number.
  if (orgId !== haulage) return inputs;
  return [
    ...inputs,
    { scannedDocumentFieldInput: { values: [attach('bill_of_lading.jpg')] } },
    { barcodeFieldInput: { barcodes: [{ barcodeValue: `SL${77_310 + i}`, barcodeType: 'CODE_128' }] } },
  ];
}
