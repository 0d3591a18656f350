/**
 * The engine's page runs in whatever web view an old phone has. The build rewrites newer syntax for it, but not the
 * methods of lists that came after 2017.
 */
function addMethod(target: object, name: string, method: unknown): void {
  if (!(name in target)) Object.defineProperty(target, name, { value: method, writable: true, configurable: true });
}

addMethod(Array.prototype, 'at', function at<T>(this: readonly T[], index: number): T | undefined {
  return this[index < 0 ? this.length + index : index];
});

addMethod(Array.prototype, 'flatMap', function flatMap<
  T,
  R,
>(this: readonly T[], map: (item: T, index: number) => R | readonly R[]): R[] {
  const none: R[] = [];
  return none.concat(...this.map((item, index) => map(item, index)));
});

addMethod(Array.prototype, 'findLast', function findLast<T>(this: readonly T[], passes: (item: T) => boolean):
  | T
  | undefined {
  for (let index = this.length - 1; index >= 0; index -= 1) {
    const item = this[index];
    if (item !== undefined && passes(item)) return item;
  }
  return undefined;
});

addMethod(Object, 'fromEntries', (entries: Iterable<readonly [string, unknown]>) => {
  const made: Record<string, unknown> = {};
  for (const [key, value] of entries) made[key] = value;
  return made;
});
