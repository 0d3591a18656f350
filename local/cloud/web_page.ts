/** The cloud's own web pages, as the apps show them in a web view. They run no scripts there. */
import type { CloudAnswer } from './server.ts';

/** `html` is inserted as it is: pass texts from outside through `escapeHtml`. */
export function answerWebPage(title: string, html: string): CloudAnswer {
  return {
    headers: { 'content-type': 'text/html; charset=utf-8', 'cache-control': 'no-store' },
    body: `<!doctype html>
<html lang="en">
  <meta charset="utf-8">
  <meta name="viewport" content="width=device-width, initial-scale=1">
  <title>${title}</title>
  <style>${style}</style>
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

const style = `
  * { box-sizing: border-box; }
  body { margin: 0; font: 16px/1.5 system-ui, sans-serif; color: #16212b; background: #fff; }
  main { max-width: 26rem; margin: 0 auto; padding: 3rem 1.5rem; }
  h1 { margin: 0 0 1.5rem; font-size: 1.75rem; line-height: 1.2; }
  label { display: block; margin-bottom: 1.25rem; font-weight: 600; }
  input { display: block; width: 100%; height: 3rem; margin-top: .375rem; padding: 0 .75rem; font: inherit;
    border: 1px solid #7a8a98; border-radius: .375rem; }
  button { width: 100%; height: 3rem; font: inherit; font-weight: 600; color: #fff; background: #0b5cab; border: 0;
    border-radius: .375rem; }
  :focus-visible { outline: 3px solid #7db4ec; outline-offset: 1px; }
  [role="alert"] { margin: 0 0 1.25rem; padding: .75rem; color: #8c1616; background: #fdecec; border-radius: .375rem; }
`;
