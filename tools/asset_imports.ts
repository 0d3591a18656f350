import { register } from 'node:module';

const hooks = `
  export function load(url, context, next) {
    if (!/\\.(css|mp3|mp4|png|svg|webp|woff2)(\\?.*)?$/.test(url)) return next(url, context);
    return { format: 'module', source: 'export default ' + JSON.stringify(url), shortCircuit: true };
  }
`;

/**
 * For a script that runs the app without the bundler: a style sheet, a sound or a picture that is imported from now on
 * is just its address. A module that imports such a file must itself be imported afterwards, with `import()`.
 */
export function allowAssetImports(): void {
  register(`data:text/javascript,${encodeURIComponent(hooks)}`);
}
