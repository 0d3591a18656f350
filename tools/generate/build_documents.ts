// Turns the .graphql files into text with types, and docs/backend.md: npm run documents. With --check it only tells whether
// the generated files are up to date. Every document is validated against the local cloud's schema, so a field that nobody
// serves, or that is read wrongly, fails here; so does a name that the backend doesn't know.
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { codegen } from '@graphql-codegen/core';
import * as typescriptOperations from '@graphql-codegen/typescript-operations';
import type {
  DocumentNode,
  FieldNode,
  FragmentDefinitionNode,
  OperationDefinitionNode,
  SelectionNode,
  SelectionSetNode,
} from 'graphql';
import {
  buildASTSchema,
  getNullableType,
  isListType,
  isNonNullType,
  Kind,
  parse,
  print,
  stripIgnoredCharacters,
  TypeInfo,
  visit,
  visitWithTypeInfo,
} from 'graphql';
import { findMutation, findQuery, mutations, queries } from '#documents/operations.ts';
import { buildCloudSchemaDocument } from '#local/cloud/graphql_schema.ts';
import { findUnknownNames, writeBackendGuide } from './backend_names.ts';

/**
 * Runs from top to bottom when loaded: it reads the documents, makes both output texts in memory,
 * then writes them or compares them with the files, and lastly looks for unknown names. The types
 * come from the documents as written, with their fragments, while the texts that are sent come
 * from `writeInPlace`. `findListNames` serves both outputs: names that always mean a list go into
 * the generated code, ambiguous ones into the guide. The functions share `schema`, which must be
 * set before the first of them is called.
 */
const folder = fileURLToPath(new URL('../../src/documents/', import.meta.url));
const target = join(folder, 'documents.generated.ts');
const guide = fileURLToPath(new URL('../../docs/backend.md', import.meta.url));

/** The backend's own scalars; a type that the cloud adds needs its row here. */
const scalars = {
  string: 'string',
  int64: 'number',
  float64: 'number',
  bool: 'boolean',
};

/** Of types whose names the backend has. All others are for our readers alone, and it gets their fields in place. */
const sentFragments: readonly string[] = ['Locale', 'BrixDriverCarrierAssignment'];

interface Document {
  readonly file: string;
  readonly name: string;
  readonly kind: 'query' | 'mutation';
  readonly tree: DocumentNode;
}

/**
 * Fragments may stand beside the operation, but a second operation or one without a name is
 * refused.
 */
function readDocument(file: string): Document {
  const tree = parse(readFileSync(join(folder, file), 'utf8'), { noLocation: true });
  const operations = tree.definitions.filter(
    (definition): definition is OperationDefinitionNode => definition.kind === 'OperationDefinition',
  );
  const [operation] = operations;
  const name = operation?.name?.value;
  if (!operation || !name || operations.length > 1) throw new Error(`${file}: one named operation a file`);
  const record = operation.operation === 'query' ? findQuery(name) : findMutation(name);
  // The table must point back to the very file that was read, so a renamed file or a missing row
  // stops the run. A query `Trips` in `Trips.graphql` needs the row's `query` to be
  // "documents/Trips.graphql".
  if (record?.query !== `documents/${file}`) {
    throw new Error(`${file}: the table in operations.ts names ${record?.query ?? 'nothing'} for ${name}`);
  }
  return { file, name, kind: operation.operation === 'query' ? 'query' : 'mutation', tree };
}

async function generate(documents: readonly Document[]): Promise<string> {
  const types = await codegen({
    filename: target,
    schema,
    documents: documents.map(({ file, tree }) => ({ location: file, document: tree })),
    plugins: [{ operations: {} }],
    pluginMap: { operations: typescriptOperations },
    config: {
      scalars,
      // Else "InPCPrompt" in an operation's name becomes "InPcPrompt" in its types.
      namingConvention: 'keep',
      enumsAsTypes: true,
      skipTypename: true,
      immutableTypes: true,
      avoidOptionals: { field: true, inputValue: false, object: false, defaultValue: false },
      useTypeImports: true,
      arrayInputCoercion: false,
      dedupeFragments: true,
      dedupeOperationSuffix: true,
    },
  });
  // These names must match those that codegen makes under `dedupeOperationSuffix`: `CurrentOrg`
  // becomes `CurrentOrgQuery`, while a query already called `TripsQuery` keeps its name.
  const typeRows = documents.map(({ name, kind }) => {
    const suffix = kind === 'query' ? 'Query' : 'Mutation';
    const typeName = name.endsWith(suffix) ? name : `${name}${suffix}`;
    return `  ${name}: { variables: ${typeName}Variables; result: ${typeName} };`;
  });
  // `JSON.stringify` makes a valid string literal of the text, with its quotes escaped.
  const textRows = writeInPlace(documents).map(
    ({ name, tree }) => `  ${name}: ${JSON.stringify(stripIgnoredCharacters(print(tree)))},`,
  );
  const listRows = findListNames(documents).always.map((name) => `  '${name}',`);
  return [
    '// Made by `npm run documents` from the .graphql files beside it. Change those.',
    types.trim(),
    `export interface OperationTypes {\n${typeRows.join('\n')}\n}`,
    `export const documentTexts: Readonly<Record<keyof OperationTypes, string>> = {\n${textRows.join('\n')}\n};`,
    `/** An answer has lists alone under these names, and the schema promises them. */
export const listNames: ReadonlySet<string> = new Set([\n${listRows.join('\n')}\n]);`,
    '',
  ].join('\n\n');
}

/** The names under which the schema promises a list: always, or only in some places. */
function findListNames(documents: readonly Document[]): Readonly<Record<'always' | 'sometimes', readonly string[]>> {
  // One `TypeInfo` serves all documents, since it leaves every node that it enters and so is back
  // at its start after each tree.
  const types = new TypeInfo(buildASTSchema(schema));
  const lists = new Set<string>();
  const others = new Set<string>();
  const Field = ({ alias, name }: FieldNode) => {
    // An answer carries the alias where there is one, so that is the name a reader meets.
    const nameInAnswer = (alias ?? name).value;
    const type = types.getType();
    // `[Trip!]!` puts the name among the lists and `Trip` among the others. A list that may be
    // null goes into neither, so it promises nothing but doesn't make the name ambiguous.
    if (!isListType(getNullableType(type))) others.add(nameInAnswer);
    else if (isNonNullType(type)) lists.add(nameInAnswer);
  };
  for (const { tree } of documents) visit(tree, visitWithTypeInfo(types, { Field }));
  const names = [...lists].sort();
  // If `events` is a promised list in one document and a single record in another, it counts as
  // "sometimes".
  return { always: names.filter((name) => !others.has(name)), sometimes: names.filter((name) => others.has(name)) };
}

function isFragment(definition: DocumentNode['definitions'][number]): definition is FragmentDefinitionNode {
  return definition.kind === Kind.FRAGMENT_DEFINITION;
}

/**
 * Replaces each spread by the fields of its fragment, but for `sentFragments`, whose spreads and
 * definitions stay. The given documents aren't changed, as `visit` copies what it edits.
 */
function writeInPlace(documents: readonly Document[]): readonly Document[] {
  // Gathered from all files, so a document may spread a fragment that stands in another. Of two
  // with the same name the first in file order wins.
  const fragments = documents.flatMap(({ tree }) => tree.definitions.filter(isFragment));
  const writeOut = (selection: SelectionNode): readonly SelectionNode[] => {
    if (selection.kind !== Kind.FRAGMENT_SPREAD || sentFragments.includes(selection.name.value)) return [selection];
    const fragment = fragments.find(({ name }) => name.value === selection.name.value);
    // Calls itself, since a fragment may begin with a spread of yet another one.
    return fragment?.selectionSet.selections.flatMap(writeOut) ?? [];
  };
  return documents.map(({ tree, ...document }) => {
    // A definition whose spreads are gone has to go too: GraphQL's validation refuses a fragment
    // that nothing uses.
    const definitions = tree.definitions.filter(
      (definition) => !isFragment(definition) || sentFragments.includes(definition.name.value),
    );
    // This runs on entering a set, and `visit` then goes on into the set returned. So spreads
    // deeper down, within fields that came from a fragment, are replaced as well.
    const SelectionSet = (set: SelectionSetNode) => ({ ...set, selections: set.selections.flatMap(writeOut) });
    return { ...document, tree: visit({ ...tree, definitions }, { SelectionSet }) };
  });
}

const schema = buildCloudSchemaDocument();
/**
 * Sorted, since the order of the output follows from it and must not depend on how a system lists
 * its folders.
 */
const documents = readdirSync(folder)
  .filter((file) => file.endsWith('.graphql'))
  .sort()
  .map(readDocument);
/**
 * Both texts are complete before the loop below writes the first, so an error in any document
 * leaves the old files as they were.
 */
const generated = new Map([
  [target, await generate(documents)],
  [guide, writeBackendGuide(writeInPlace(documents), findListNames(documents).sometimes)],
]);
for (const [file, text] of generated) {
  if (!process.argv.includes('--check')) {
    writeFileSync(file, text);
  } else if (readFileSync(file, 'utf8') !== text) {
    console.error(`${file} is stale: run \`npm run documents\``);
    process.exitCode = 1;
  }
}
/**
 * Takes the operations from the tables, not from the documents. It runs in both modes and after
 * the files are written, so a stale file and an unknown name can be told in one run.
 */
const unknown = findUnknownNames(schema, Object.keys({ ...queries, ...mutations }));
if (unknown.length > 0) {
  console.error(`The backend doesn't know these names, and refuses whatever holds one. Ask for something that it has. Only a name
from its own schema is added to local/cloud/schema/known_names.txt:\n${unknown.join('\n')}`);
  process.exitCode = 1;
}
