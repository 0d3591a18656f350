// Turns the .graphql files into text with types: npm run documents. With --check it only tells whether the generated
// file is up to date. Every document is validated against the local cloud's schema, so a field that nobody serves, or
// that is read wrongly, fails here.
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { codegen } from '@graphql-codegen/core';
import * as typescriptOperations from '@graphql-codegen/typescript-operations';
import type { DocumentNode, FragmentDefinitionNode, OperationDefinitionNode, SelectionNode } from 'graphql';
import { Kind, parse, print, stripIgnoredCharacters, visit } from 'graphql';
import { findMutation, findQuery } from '#documents/operations.ts';
import { buildCloudSchemaDocument } from '../../local/cloud/graphql_schema.ts';

const folder = fileURLToPath(new URL('../../src/documents/', import.meta.url));
const target = join(folder, 'documents.generated.ts');

/** The backend's own scalars; a type that the cloud adds needs its row here. */
const scalars = {
  string: 'string',
  int64: 'number',
  int32: 'number',
  float64: 'number',
  bool: 'boolean',
  json: 'unknown',
};

/** Of types whose names the backend has. All others are for our readers alone, and it gets their fields in place. */
const sentFragments: readonly string[] = ['Locale', 'BrixDriverCarrierAssignment'];

interface Document {
  readonly file: string;
  readonly name: string;
  readonly kind: 'query' | 'mutation';
  readonly tree: DocumentNode;
}

function readDocument(file: string): Document {
  const tree = parse(readFileSync(join(folder, file), 'utf8'), { noLocation: true });
  const operations = tree.definitions.filter(
    (definition): definition is OperationDefinitionNode => definition.kind === 'OperationDefinition',
  );
  const [operation] = operations;
  const name = operation?.name?.value;
  if (!operation || !name || operations.length > 1) throw new Error(`${file}: one named operation a file`);
  const record = operation.operation === 'query' ? findQuery(name) : findMutation(name);
  if (record?.query !== `documents/${file}`) {
    throw new Error(`${file}: the table in operations.ts names ${record?.query ?? 'nothing'} for ${name}`);
  }
  return { file, name, kind: operation.operation === 'query' ? 'query' : 'mutation', tree };
}

async function generate(): Promise<string> {
  const documents = readdirSync(folder)
    .filter((file) => file.endsWith('.graphql'))
    .sort()
    .map(readDocument);
  const types = await codegen({
    filename: target,
    schema: buildCloudSchemaDocument(),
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
  const typeRows = documents.map(({ name, kind }) => {
    const suffix = kind === 'query' ? 'Query' : 'Mutation';
    const typeName = name.endsWith(suffix) ? name : `${name}${suffix}`;
    return `  ${name}: { variables: ${typeName}Variables; result: ${typeName} };`;
  });
  const fragments = documents.flatMap(({ tree }) => tree.definitions.filter(isFragment));
  const textRows = documents.map(({ name, tree }) => {
    const text = print(writeInPlace(tree, fragments));
    return `  ${name}: ${JSON.stringify(stripIgnoredCharacters(text))},`;
  });
  return [
    '// Made by `npm run documents` from the .graphql files beside it. Change those.',
    types.trim(),
    `export interface OperationTypes {\n${typeRows.join('\n')}\n}`,
    `export const documentTexts: Readonly<Record<keyof OperationTypes, string>> = {\n${textRows.join('\n')}\n};`,
    '',
  ].join('\n\n');
}

function isFragment(definition: DocumentNode['definitions'][number]): definition is FragmentDefinitionNode {
  return definition.kind === Kind.FRAGMENT_DEFINITION;
}

function writeInPlace(tree: DocumentNode, fragments: readonly FragmentDefinitionNode[]): DocumentNode {
  const writeOut = (selection: SelectionNode): readonly SelectionNode[] => {
    if (selection.kind !== Kind.FRAGMENT_SPREAD || sentFragments.includes(selection.name.value)) return [selection];
    const fragment = fragments.find(({ name }) => name.value === selection.name.value);
    return fragment?.selectionSet.selections.flatMap(writeOut) ?? [];
  };
  const definitions = tree.definitions.filter(
    (definition) => !isFragment(definition) || sentFragments.includes(definition.name.value),
  );
  return visit(
    { ...tree, definitions },
    { SelectionSet: (set) => ({ ...set, selections: set.selections.flatMap(writeOut) }) },
  );
}

const generated = await generate();
if (!process.argv.includes('--check')) {
  writeFileSync(target, generated);
} else if (readFileSync(target, 'utf8') !== generated) {
  console.error('src/documents/documents.generated.ts is stale: run `npm run documents`');
  process.exitCode = 1;
}
