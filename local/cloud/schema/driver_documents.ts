/*
 * Lists a driver's documents and their templates, and stores what phones submit. Both mutations
 * first check that the sender may deliver for the organization, then turn the input into the same
 * stored content. Each document keeps the form it was filled in with, so a later change of the
 * template does not alter how a submitted document reads. Queries use that kept form and turn to
 * the template only where none is kept.
 */
import type { FieldInputRecord } from '#driver/documents/model/document_types.ts';
import { DocumentState, emptyFieldInputs } from '#driver/documents/model/document_types.ts';
import { worldNowMs } from '../../world_clock.ts';
import { authorIn, belongsTo, findCurrentUser, isOnDevice } from '../access.ts';
import type { Driver } from '../demo/drivers.ts';
import { drivers, hasWorkedFor } from '../demo/drivers.ts';
import type { Organization } from '../demo/organizations.ts';
import type { CloudDocument, CloudDocumentTemplate } from '../documents/documents.ts';
import {
  documentsOfDriver,
  documentTemplates,
  documentTemplatesOf,
  driverDocuments,
  fieldInputsWithStates,
  findDocumentMadeAt,
  getDocumentTemplateOf,
} from '../documents/documents.ts';
import type { ArgsOf, Asker, Resolvers } from '../graphql_schema.ts';
import { Refusal } from '../records.ts';

type Sent = ArgsOf<'BrixDriverUpdateDriverDocument'>['input'];

/** Any driver of the organization may deliver what a colleague has left waiting on the phone. */
function assertMayDeliver({ orgId, driverId }: Sent, asker: Asker): void {
  // Two separate things are checked: that the asker may write in this organization, and that the
  // named driver has worked for it. The driver need not be the asker.
  authorIn(orgId, asker);
  if (!hasWorkedFor(drivers.get(driverId), orgId))
    throw new Refusal('Not a driver of this organization', 'unauthorized');
}

/** The schema has checked each value, and a kind that is left out reads as null. */
function readContent({ fieldInputs, notes, dispatchJobId }: Sent) {
  return {
    fieldInputs: fieldInputs.map((input) => ({ ...emptyFieldInputs, ...input }) as FieldInputRecord),
    notes,
    dispatchJobId: dispatchJobId ?? null,
    state: DocumentState.submitted,
    serverUpdatedAtMs: worldNowMs(),
  };
}

const templateOf = ({ templateUuid }: CloudDocument) => documentTemplates.recall(templateUuid);

/**
 * A document without a form of its own is shown with the fields of its template.
 */
const formOf = (document: CloudDocument) => document.form ?? templateOf(document);

function formOfToday({ fieldTypes, conditionalFieldSections }: CloudDocumentTemplate) {
  return { fieldTypes, conditionalFieldSections };
}

export const resolvers = {
  Driver: {
    driverDocuments({ id, organizationId }: Driver, { durationMs }: { durationMs: number }, asker: Asker) {
      // An office user must also belong to the driver's organization; otherwise only the driver's
      // own device gets an answer.
      const isOffice = findCurrentUser(asker) !== undefined && belongsTo(asker, organizationId);
      if (!isOffice && !isOnDevice(id, asker)) return undefined;
      const sinceMs = worldNowMs() - durationMs;
      // Required documents are listed however old they are, since they still wait to be filled in.
      // The others must have changed within the asked duration.
      return documentsOfDriver(id).filter(
        ({ state, serverUpdatedAtMs }) => state === DocumentState.required || serverUpdatedAtMs >= sinceMs,
      );
    },
  },
  Organization: {
    driverDocumentTemplates: ({ id }: Organization, _: unknown, asker: Asker) =>
      belongsTo(asker, id) ? documentTemplatesOf(id) : undefined,
  },
  DriverDocumentTemplate: { uuidString: ({ id }: CloudDocumentTemplate) => id },
  DriverDocument: {
    uuid: ({ id }: CloudDocument) => id,
    template: templateOf,
    fieldTypes: (document: CloudDocument) => formOf(document).fieldTypes,
    conditionalFieldSections: (document: CloudDocument) => formOf(document).conditionalFieldSections,
    fieldInputs: fieldInputsWithStates,
  },
  Mutation: {
    createDriverDocument(_: unknown, { input }: ArgsOf<'BrixDriverCreateDriverDocument'>, asker: Asker) {
      assertMayDeliver(input, asker);
      const { uuid: id, orgId, driverId, driverCreatedAtMs } = input;
      // A phone may send the same document twice. The repeat gets the stored document back
      // unchanged, and its new content is not read, so no duplicate arises. The same id under
      // another driver is refused.
      const known = driverDocuments.find(id);
      if (known && known.driverId !== driverId) throw new Refusal('Not a document of this driver', 'unauthorized');
      if (known) return known;
      const template = getDocumentTemplateOf(orgId, input.driverDocumentTemplateUuid);
      const content = readContent(input);
      return driverDocuments.put({
        ...content,
        id,
        orgId,
        driverId,
        driverCreatedAtMs,
        templateUuid: template.id,
        form: formOfToday(template),
        name: null,
        serverCreatedAtMs: content.serverUpdatedAtMs,
      });
    },

    updateDriverDocument(_: unknown, { input }: ArgsOf<'BrixDriverUpdateDriverDocument'>, asker: Asker) {
      assertMayDeliver(input, asker);
      // An update finds its document by driver and creation time, not by the uuid.
      const document = findDocumentMadeAt(input.driverId, input.driverCreatedAtMs);
      if (!document) throw new Refusal('There is no such document', 'not found');
      // A required document takes the template's present form when it is first filled in; one
      // already submitted keeps its own. This must be read from the state before the change below,
      // which sets it to submitted.
      const form = document.state === DocumentState.required ? formOfToday(templateOf(document)) : formOf(document);
      return driverDocuments.change(document.id, { ...readContent(input), form });
    },
  },
} satisfies Resolvers;
