import { NODE_ENV, NodeEnv } from '#core/build/build_info.ts';

/** The build environments in which an assertion is live. */
export const AssertionScope = {
  always: [NodeEnv.test, NodeEnv.development, NodeEnv.production],
  notProd: [NodeEnv.development, NodeEnv.test],
  notTest: [NodeEnv.development, NodeEnv.production],
  onlyDev: [NodeEnv.development],
  onlyTest: [NodeEnv.test],
} as const satisfies Record<string, readonly NodeEnv[]>;

export type AssertionScope = keyof typeof AssertionScope;

export class AssertionError extends Error {
  override readonly name = 'AssertionError';

  constructor(message: string) {
    super(`Assertion Failed! ${message}`);
  }
}

export function assert(scope: AssertionScope, condition: boolean, message: string): void {
  if (condition || !isLive(scope)) return;
  const error = new AssertionError(message);
  // The trace starts where the assertion stands, not here.
  Error.captureStackTrace?.(error, assert);
  throw error;
}

export function assertIs(
  scope: AssertionScope,
  name: string,
  value: unknown,
  expectedName: string,
  expectedValue: unknown,
  context: string,
): void {
  const message = `${context}: expected ${name} (${value}) to be ${expectedName} (${expectedValue})`;
  assert(scope, value === expectedValue, message);
}

function isLive(scope: AssertionScope): boolean {
  const environments: readonly NodeEnv[] = AssertionScope[scope];
  return environments.includes(NODE_ENV);
}
