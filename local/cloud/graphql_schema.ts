import { readdirSync, readFileSync } from 'node:fs';
import type { DocumentNode, GraphQLSchema, ValueNode } from 'graphql';
import {
  buildASTSchema,
  GraphQLError,
  isObjectType,
  isScalarType,
  isSpecifiedScalarType,
  parse,
  valueFromASTUntyped,
} from 'graphql';
import type { OperationTypes } from '#documents/documents.generated.ts';
import type { Phone } from '../phones.ts';
import { importFolder } from './import_folder.ts';
import type { Session } from './sessions.ts';

const folder = `${import.meta.dirname}/schema/`;

/** The session and the phone that ask, and the time. The third argument of every resolver. */
export interface Asker {
  readonly session: Session;
  readonly phone?: Phone | undefined;
  /** The cloud's time as this phone is told it. */
  readonly nowMs: () => number;
}

/** What a field needs beyond a property of the same name: the record that it belongs to, its arguments, who asks. */
export type Resolver = (source: never, args: never, asker: Asker) => unknown;

/** For a field that takes the variables of its operation as they are. */
export type ArgsOf<Name extends keyof OperationTypes> = OperationTypes[Name]['variables'];

/** By type and field. A file a feature beside its `.graphql` file exports them as `resolvers`. */
export type Resolvers = Readonly<Record<string, Readonly<Record<string, Resolver>>>>;

/** One schema out of a file a feature; each extends Query and Mutation with its own fields. */
export function buildCloudSchemaDocument(): DocumentNode {
  const files = readdirSync(folder)
    .filter((file) => file.endsWith('.graphql'))
    .sort();
  return parse(files.map((file) => readFileSync(`${folder}${file}`, 'utf8')).join('\n'));
}

export async function loadCloudSchema(): Promise<GraphQLSchema> {
  const schema = buildASTSchema(buildCloudSchemaDocument());
  checkScalars(schema);
  const modules = await importFolder<{ resolvers: Resolvers }>(folder);
  for (const { resolvers } of modules) addResolvers(schema, resolvers);
  assertOperationsAreServed(schema);
  return schema;
}

function addResolvers(schema: GraphQLSchema, resolvers: Resolvers): void {
  for (const [typeName, fields] of Object.entries(resolvers)) {
    const type = schema.getType(typeName);
    for (const [name, resolve] of Object.entries(fields)) {
      const field = isObjectType(type) ? type.getFields()[name] : undefined;
      if (!field) throw new Error(`A resolver for ${typeName}.${name}, which the schema doesn't have`);
      field.resolve = (source, args, asker: Asker) => resolve(source as never, args as never, asker);
    }
  }
}

/** Else a forgotten resolver would answer null, which a phone takes for "there is none". */
function assertOperationsAreServed(schema: GraphQLSchema): void {
  for (const type of [schema.getQueryType(), schema.getMutationType()]) {
    const unserved = Object.values(type?.getFields() ?? {}).find((field) => !field.resolve);
    if (unserved) throw new Error(`The local cloud has no resolver for ${type?.name}.${unserved.name}`);
  }
}

/** Both directions: a wrong value of the phone's and one of the demo data are errors, not surprises on a screen. */
const scalarChecks: Readonly<Record<string, (value: unknown) => boolean>> = {
  string: (value) => typeof value === 'string',
  int64: (value) => Number.isSafeInteger(value),
  float64: (value) => Number.isFinite(value),
  bool: (value) => typeof value === 'boolean',
};

function checkScalars(schema: GraphQLSchema): void {
  for (const type of Object.values(schema.getTypeMap())) {
    if (!isScalarType(type) || isSpecifiedScalarType(type)) continue;
    const isValid = scalarChecks[type.name];
    if (!isValid) throw new Error(`The scalar "${type.name}" has no check in graphql_schema.ts`);
    const check = (value: unknown) => {
      if (isValid(value)) return value;
      throw new GraphQLError(`${JSON.stringify(value)} is no ${type.name}`);
    };
    type.serialize = check;
    type.parseValue = check;
    type.parseLiteral = (node: ValueNode) => check(valueFromASTUntyped(node));
  }
}
