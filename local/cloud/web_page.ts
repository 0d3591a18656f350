/** The cloud's own web pages, as the apps show them in a web view. They run no scripts there. */
import type { CloudAnswer } from './server.ts';

/**
 * `html` is inserted as it is: pass texts from outside through `escapeHtml`. A page below the root says its `path`: in a
 * web view only relative addresses reach the cloud.
 */
export function answerWebPage(title: string, html: string, path = '/'): CloudAnswer {
  const toRoot = '../'.repeat(path.split('/').length - 2);
  return {
    headers: { 'content-type': 'text/html; charset=utf-8', 'cache-control': 'no-store' },
    body: `<!doctype html>
<html lang="en">
  <meta charset="utf-8">
  <meta name="viewport" content="width=device-width, initial-scale=1">
  <title>${title}</title>
  <link rel="icon" href="data:,">
  <style>${[400, 500, 700].map((weight) => showLetters(weight, toRoot)).join('')}${style}</style>
  <main>
    <h1>${title}</h1>
    ${html}
  </main>
</html>`,
  };
}

export function escapeHtml(text: string): string {
  return text.replace(/[&<>"']/g, (letter) => `&#${letter.charCodeAt(0)};`);
}

function showLetters(weight: number, toRoot: string): string {
  return `@font-face { font-family: Roboto; font-weight: ${weight}; src: url(${toRoot}fonts/${weight}) format("woff2"); }`;
}

/** The colours and letters of the apps, in which these pages are shown. */
const style = `
  * { box-sizing: border-box; margin: 0; }
  body { font: 16px/1.5 Roboto, sans-serif; color: #303133; background: #fff; }
  main { max-width: 26rem; margin: 0 auto; padding: 48px 24px 24px; }
  h1 { margin-bottom: 24px; font-size: 28px; line-height: 32px; color: #00263e; }
  section { margin-bottom: 24px; }
  section h2 { margin-bottom: 4px; font-size: 18px; font-weight: 500; }
  label { display: block; margin-bottom: 20px; font-weight: 500; }
  input { display: block; width: 100%; height: 48px; margin-top: 8px; padding: 0 16px; font: inherit; font-weight: 400;
    color: inherit; background: #f5f6f7; border: 1px solid #8390a0; border-radius: 6px; }
  button { width: 100%; min-height: 48px; padding: 8px 16px; font: inherit; font-weight: 500; color: #fff;
    background: #0d6ede; border: 0; border-radius: 6px; }
  :focus-visible { outline: 3px solid #9ac9fe; outline-offset: 1px; }
  [role="alert"] { margin-bottom: 20px; padding: 12px 16px; color: #990000; background: #fdecec; border-radius: 6px; }
  aside { margin-top: 40px; padding-top: 24px; border-top: 1px solid #d2d5d9; color: #6f7173; }
  aside h2 { font-size: 16px; font-weight: 500; color: #303133; }
  aside button { margin-top: 12px; text-align: left; color: #0d6ede; background: #fff; border: 1px solid #c1c9d1; }
  aside small { display: block; font-size: 14px; font-weight: 400; line-height: 20px; color: #6f7173; }
`;
