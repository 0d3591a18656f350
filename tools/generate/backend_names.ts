// What the backend knows, and what is only our guess. It refuses a whole operation for one name that it doesn't know.
import { readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import type { DocumentNode, OperationDefinitionNode } from 'graphql';
import { Kind, visit } from 'graphql';

/**
 * Holds names against what is known of the backend, in two separate ways. `findUnknownNames`
 * compares the schema and the operations with a text file, and returns what is missing there.
 * `writeBackendGuide` walks the documents' syntax trees, compares them with the lists in this
 * module and returns a Markdown text. The text file and the lists don't consult each other, so a
 * name added to one changes nothing in the other. Both functions leave writing and reporting to
 * their caller.
 */
const knownNamesFile = fileURLToPath(new URL('../../local/cloud/schema/known_names.txt', import.meta.url));

/** The stand-in's schema is easily given one name more. Each must also stand in a list that only people change. */
export function findUnknownNames(schema: DocumentNode, operationNames: readonly string[]): readonly string[] {
  const lines = readFileSync(knownNamesFile, 'utf8').trimEnd().split('\n');
  const known = new Set(
    lines.flatMap((line) => {
      // One line holds an owner and its names, parted by single spaces: "Query: driver driver(id)"
      // gives "Query: driver" and "Query: driver(id)". Entries must have the very form that is
      // built for `used` below, since they are compared as plain text.
      const [owner, names = ''] = line.split(': ');
      return names.split(' ').map((name) => `${owner}: ${name}`);
    }),
  );
  const used = operationNames.map((name) => `operations: ${name}`);
  for (const definition of schema.definitions) {
    // Enums, unions and scalars have no fields and are passed over, so their names and values
    // aren't compared.
    if (!('fields' in definition)) continue;
    for (const field of definition.fields ?? []) {
      const name = `${definition.name.value}: ${field.name.value}`;
      // Fields of input types have no arguments, unlike those of objects and interfaces.
      const taken = 'arguments' in field ? (field.arguments ?? []) : [];
      // A field and each of its arguments are looked up separately: a known field with a new
      // argument is reported for the argument alone.
      used.push(name, ...taken.map((argument) => `${name}(${argument.name.value})`));
    }
  }
  return used.filter((name) => !known.has(name));
}

/** Known to the last letter. */
const exactOperations: readonly string[] = [
  'CreateAdminAppFeedback',
  'CreateDriverAppFeedback',
  'CreateDriverMediaUpload',
  'CurrentDriverApp',
  'CurrentOrg',
  'CurrentUser',
  'DeleteDriverMediaUpload',
  'BrixDriverAcceptRejectPendingCycleChange',
  'BrixDriverAcceptedCarrierAssignment',
  'BrixDriverBulkAcceptRejectCarrierEdits',
  'BrixDriverCarrierAssignments',
];

/** Those of all other mutations are our guess, since nobody reads an answer there; those of the queries are known. */
const knownMutationFields: readonly string[] = [
  'bulkAddHardwareWithResponse',
  'captureStillImageFromDevice',
  'changeViewingDriver',
  'createCameraDevicesAndStreams',
  'createFleetViewerTokenV2',
  'createTeamDriverSwapFromDriver',
  'presignMobileAppDiagnosticSnapshotUrl',
  'startDashcamLivestream',
];

/**
 * Compared by name alone, whatever field takes the argument: an `id` counts as known everywhere.
 */
const knownArguments: readonly string[] = ['activeAt', 'deviceUUID', 'featureKey', 'id'];

const knownInputs: readonly string[] = ['DriverHosBulkAcceptRejectCarrierEditsArgs_InputObject'];

/**
 * `findGuesses` takes the first definition in `tree` for the operation, so a fragment that is kept
 * must stand after it.
 */
interface SentDocument {
  readonly file: string;
  readonly name: string;
  readonly kind: 'query' | 'mutation';
  readonly tree: DocumentNode;
}

/** For whoever connects the program to the real backend. */
export function writeBackendGuide(documents: readonly SentDocument[], ambiguousLists: readonly string[]): string {
  const link = ({ file, name }: SentDocument) => `[${name}](../src/documents/${file})`;
  const listed = documents
    .filter(({ name }) => !exactOperations.includes(name))
    .map((document) => ({ ...document, guesses: findGuesses(document) }));
  // Documents without a guess are left out, which the guide's text relies on when it speaks of
  // those in neither list.
  const list = (kind: SentDocument['kind']) =>
    listed
      .filter((document) => document.kind === kind && document.guesses.length > 0)
      .map((document) => `- ${link(document)}: ${document.guesses.map((guess) => `\`${guess}\``).join(', ')}`);
  // `findInputs` repeats a type for each place that names it; the set leaves one of each.
  const inputs = new Set(documents.flatMap(({ tree }) => findInputs(tree)));
  return `<!-- Made by \`npm run documents\`. Change tools/generate/backend_names.ts. -->

# Connecting the real backend

The backend refuses a whole operation for one name that it doesn't know. Some names in our documents are guesses, since nothing
told them: compare these with its schema first. The documents are in \`src/documents/\`, one file each; \`npm run documents\` holds
them against the schema in \`local/cloud/schema/\`. With the backend's own schema in that folder it names each difference.

## Exactly as the backend has them

${documents
  .filter(({ name }) => exactOperations.includes(name))
  .map(link)
  .join(', ')}

In all others we have chosen which of the known fields to ask for. Those that stand in neither of the two lists hold no guess;
but \`BrixGlobalServerTime\` does, which nobody sends.

## Queries: which field takes which argument

Their fields are known, but for those after a colon: there we know only the name before it. An \`id\` is taken for granted, as
\`organization\` has it.

${list('query').join('\n')}

## Mutations: the field itself

Its arguments are known by the names of the variables.

${list('mutation').join('\n')}

## Types

- The names of these records; their fields are known: ${[...inputs]
    .sort()
    .map((name) => `\`${name}\``)
    .join(', ')}.
- \`Device\` and \`DeviceCluster\`, between which the map's query tells.
- The scalar of each variable, and whether it may be null, but for the operations that are exact. Of the scalars themselves only
  \`float64\` is a guess.

## Beside the documents

- How the backend tells that an answer is out of date: \`watchDependencySetQuery\` in \`src/connection/wire_types.ts\`. Where that
  is refused, each live query asks once a minute.
- How it writes the difference to the last answer: \`src/connection/transports/deltas.ts\`. One that can't be read is followed by
  a request for the whole.
- How it writes a list without entries. Null counts as an empty list where the schema promises one, see
  \`src/connection/transports/empty_lists.ts\`. These names stand for something else, too, so whoever reads such a list expects
  null: ${ambiguousLists.map((name) => `\`${name}\``).join(', ')}.
`;
}

/**
 * A mutation is judged by its first root field alone, a query by the arguments of its fields at
 * every depth. In a query, `trips: driverTrips(id: $id, from: $from)` gives "trips:
 * driverTrips(from)", since `id` is known.
 */
function findGuesses({ kind, tree }: SentDocument): readonly string[] {
  const [operation] = tree.definitions as readonly OperationDefinitionNode[];
  const [root] = operation?.selectionSet.selections ?? [];
  if (kind === 'mutation') {
    return root?.kind !== Kind.FIELD || knownMutationFields.includes(root.name.value) ? [] : [root.name.value];
  }
  // A set, since the same field with the same arguments may be asked for in several places of one
  // query.
  const guesses = new Set<string>();
  visit(tree, {
    Field({ alias, name, arguments: taken = [] }) {
      const guessed = taken.map((argument) => argument.name.value).filter((one) => !knownArguments.includes(one));
      const field = alias ? `${alias.value}: ${name.value}` : name.value;
      if (guessed.length > 0) guesses.add(`${field}(${guessed.join(', ')})`);
    },
  });
  return [...guesses];
}

/**
 * Goes by the word "Input" in a type's name. The visitor reaches names inside list and non-null
 * marks too, so `[StopInput!]!` gives "StopInput".
 */
function findInputs(tree: DocumentNode): readonly string[] {
  const found: string[] = [];
  visit(tree, {
    NamedType({ name }) {
      if (name.value.includes('Input') && !knownInputs.includes(name.value)) found.push(name.value);
    },
  });
  return found;
}
