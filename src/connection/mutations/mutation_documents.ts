import { findMutation, graphqlDocumentsByPath } from '#documents/operations.ts';

/** The text that is sent for the mutation. Undefined for a name without a document. */
export function findMutationText(name: string): string | undefined {
  const operation = findMutation(name);
  return operation && graphqlDocumentsByPath.get(operation.query);
}
