import { readdirSync, readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import type { DocumentNode, GraphQLSchema } from 'graphql';
import { buildASTSchema, parse } from 'graphql';

const folder = fileURLToPath(new URL('./schema/', import.meta.url));

/** One schema out of a file a feature; each extends Query and Mutation with its own fields. */
export function buildCloudSchemaDocument(): DocumentNode {
  const files = readdirSync(folder)
    .filter((file) => file.endsWith('.graphql'))
    .sort();
  return parse(files.map((file) => readFileSync(`${folder}${file}`, 'utf8')).join('\n'));
}

export function buildCloudSchema(): GraphQLSchema {
  return buildASTSchema(buildCloudSchemaDocument());
}
