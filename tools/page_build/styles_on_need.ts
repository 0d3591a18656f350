import type { Plugin } from 'vite';

const edits = [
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
] as const;

/**
 * The toolkit writes the rules of each style that the program names while that file loads. A screen draws one in twenty of
 * them, so here a style gets its rules when it is first drawn.
 */
export function stylesOnNeed(): Plugin {
  return {
    name: 'styles-on-need',
    apply: 'build',
    transform: {
      filter: { id: /\/react-native-web\/dist\/exports\/StyleSheet\/index\.js$/ },
      handler(code) {
        const missing = edits.find(([before]) => !code.includes(before));
        if (missing) this.error(`The toolkit no longer says "${missing[0]}": see how it compiles styles now`);
        return { code: edits.reduce((text, [before, after]) => text.replace(before, () => after), code), map: null };
      },
    },
  };
}
