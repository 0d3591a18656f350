/** The functions that the hidden page offers to scripts, each behind two underscores. */
const methods = { boot: '__boot', callRivudi: '__callRivudi' } as const;

export interface WebviewCall {
  readonly method: keyof typeof methods;
  readonly args: readonly unknown[];
}

/**
 * A call as the text of a script. What drivers type, such as remarks and trailer names, becomes part of it, so it must
 * neither end a line nor a script.
 */
export function makeWebviewScript({ method, args }: WebviewCall): string {
  if (!Object.hasOwn(methods, method)) throw new Error(`the hidden page has no method "${method}"`);
  const text = args.length === 0 ? '' : escapeForScript(JSON.stringify(args));
  return `window.${methods[method]}.apply(null, ${text});`;
}

function escapeForScript(json: string): string {
  return json.replaceAll(/[<\u2028\u2029]/g, (char) => `\\u${char.charCodeAt(0).toString(16).padStart(4, '0')}`);
}
