let answer: boolean | undefined;

/**
 * Whether the code runs inside the unit-test runner. Press guards, debounces and other timing of the shipped app are
 * off there; a test that is about them says so with `pretendTestEnv(false)`.
 */
export function isTestEnv(): boolean {
  return answer ?? '__vitest_worker__' in globalThis;
}

export function pretendTestEnv(value: boolean | undefined): void {
  answer = value;
}
