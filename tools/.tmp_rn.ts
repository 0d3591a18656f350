import { chromium } from 'playwright-core';
import { withBenchedPage } from './benched_page.ts';
const phone = { viewport: { width: 390, height: 844 }, deviceScaleFactor: 2, isMobile: true, hasTouch: true };
await withBenchedPage('navigation', async (browser, url) => {
  for (let run = 0; run < 3; run++) for (const which of ['pages','blank']) {
    const context = await browser.newContext(phone);
    const page = await context.newPage();
    await page.goto(`${url}#${which}`); await page.waitForTimeout(1500);
    const s = await context.newCDPSession(page);
    await s.send('Emulation.setCPUThrottlingRate', { rate: 4 });
    const out = [];
    for (let step = 0; step < 4; step++) {
      await browser.startTracing(undefined, { categories: ['toplevel', '__metadata'] });
      await page.evaluate((n) => (window as any).goOn(n), step); await page.waitForTimeout(600);
      const t = JSON.parse((await browser.stopTracing()).toString());
      const mains = new Set(t.traceEvents.filter((e: any) => e.name === 'thread_name' && e.args.name === 'CrRendererMain').map((e: any) => `${e.pid} ${e.tid}`));
      out.push(t.traceEvents.filter((e: any) => e.name === 'ThreadControllerImpl::RunTask' && mains.has(`${e.pid} ${e.tid}`)).map((e: any) => Math.round((e.tdur ?? 0) / 1000)).filter((x: number) => x > 15).join('+'));
    }
    console.log(which, out.join(' | '));
    await context.close();
  }
});
