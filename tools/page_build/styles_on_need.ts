import type { Plugin } from 'vite';

type Edit = readonly [before: string, after: string];

/**
 * The toolkit writes the rules of each style that the program names while that file loads. A screen draws one in twenty of
 * them, so here a style gets its rules when it is first drawn.
 */
const rulesOnNeed: readonly Edit[] = [
  [
    'const staticStyleMap = new WeakMap();',
    `const staticStyleMap = new WeakMap();
const waitingStyles = new WeakSet();
function compiledOf(style) {
  if (waitingStyles.delete(style)) staticStyleMap.set(style, compileAndInsertAtomic(style));
  return staticStyleMap.get(style);
}`,
  ],
  ['staticStyleMap.get(style) ??', 'compiledOf(style) ??'],
  [
    'compiledStyles = compileAndInsertAtomic(styleObj);',
    'if (!staticStyleMap.has(styleObj)) waitingStyles.add(styleObj);\nreturn;',
  ],
];

/**
 * No browser of today knows this rule. The toolkit catches the error, but a first error in a file makes the browser parse the
 * whole file again, for the error's line.
 */
const noUnknownRule: readonly Edit[] = [
  ['"button::-moz-focus-inner,input::-moz-focus-inner{border:0;padding:0;}",', ''],
];

/** The toolkit's styles cost a start only what its first screen draws. */
export function stylesOnNeed(): Plugin {
  return {
    name: 'styles-on-need',
    apply: 'build',
    transform: {
      filter: { id: /\/react-native-web\/dist\/exports\/StyleSheet\/(dom\/)?index\.js$/ },
      handler(code, id) {
        const edits = id.endsWith('/dom/index.js') ? noUnknownRule : rulesOnNeed;
        const missing = edits.find(([before]) => !code.includes(before));
        if (missing) this.error(`The toolkit no longer says "${missing[0]}": see how it writes its rules now`);
        return { code: edits.reduce((text, [before, after]) => text.replace(before, () => after), code), map: null };
      },
    },
  };
}
