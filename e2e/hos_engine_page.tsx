/** The hours engine in its sandboxed frame, for `hos_engine.e2e.ts`. */
import type { InlinePage } from '#device/web_views/inline_pages.ts';
import { inlinePages } from '#device/web_views/inline_pages.ts';
import { makeWebviewScript } from '#driver/hos/calculations/webview_scripts.ts';
import enginePage from '#hos_engine/engine_page.ts?page';

export interface HosEnginePage {
  /** Runs a script in the frame and gives the next text that it sends. */
  ask(script: string): Promise<string>;
  /** The same for a calculation. */
  calculate(args: readonly unknown[]): Promise<string>;
}

let receive: (text: string) => void = () => {};
const opened = new Promise<InlinePage>((resolve) => {
  const page = inlinePages.current.open({
    container: document.body,
    document: enginePage,
    onLoaded: () => resolve(page),
    onMessage: (text) => receive(text),
  });
});

async function ask(script: string): Promise<string> {
  const page = await opened;
  return new Promise((resolve) => {
    receive = resolve;
    page.run(script);
  });
}

const hosEnginePage: HosEnginePage = {
  ask,
  calculate: (args) =>
    ask(makeWebviewScript({ method: 'callRivudi', args: [{ funcName: 'logsDetailedHistory', uuid: 'a', args }] })),
};
Object.assign(window, { hosEnginePage });
