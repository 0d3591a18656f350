/*
 * Shows alerts, toasts and pickers with overlong texts in Chromium, and leaves screenshots and
 * console lines to be judged by eye, as nothing here asserts. The page is built once and served
 * from memory to every browser page. `shot` gives each case a fresh page, so no overlay carries
 * over to the next. The block at the end keeps one page open instead, to follow several presses in
 * a row.
 */
import { chromium } from 'playwright-core';
import { findChromium } from '../tools/install.mjs';
import { buildPage } from './build_page.ts';
/**
 * The path hangs on the working directory, so the script has to be started from the directory that
 * holds `e2e`.
 */
const built = await buildPage(process.cwd() + '/e2e/tmp_rn_page.tsx');
const html = `<!doctype html><link rel="icon" href="data:,"><link rel="stylesheet" href="/o.css"><meta name="viewport" content="width=device-width"><body style="margin:0"><script type="module" src="/o.js"></script>`;
const b = await chromium.launch({ executablePath: findChromium() ?? '' });
/**
 * The space at the end keeps the repeats apart, so that `repeat(8)` gives nearly a thousand
 * characters that can still wrap between words.
 */
const long = 'Die Übertragung der Fahrtenbücher an die Kontrollbehörde konnte nicht abgeschlossen werden, weil keine Verbindung besteht. ';
/**
 * `run` is source text that is evaluated in the page's global scope, so `store` and the action
 * creators it names must be globals there. It is wrapped in an async function and may therefore
 * await; a value it returns is printed.
 */
async function shot(name: string, viewport: {width:number;height:number}, run: string) {
  const p = await b.newPage({ viewport, deviceScaleFactor: 1 });
  // Attached before `goto`, so that errors while the page loads are printed too. They don't stop
  // the run.
  p.on('pageerror', e => console.log('ERR', e.message)); p.on('console', m => m.type()==='error' && console.log('CON', m.text()));
  // Every request is answered here, so the host name needs no server. Paths other than the two
  // built files get the HTML.
  await p.route('**/*', r => { const u = new URL(r.request().url()).pathname; return r.fulfill(u==='/o.css'?{contentType:'text/css',body:built.styles}:u==='/o.js'?{contentType:'text/javascript',body:built.script}:{contentType:'text/html',body:html}); });
  await p.goto('http://phone.test/');
  await p.getByText('First page').waitFor();
  // `JSON.stringify` turns the text into a valid literal, quotes included, which `run` can use as
  // `long`.
  const out = await p.evaluate(`(async()=>{ const long=${JSON.stringify(long)}; ${run} })()`);
  if (out !== undefined) console.log(name, out);
  await p.waitForTimeout(500);
  await p.screenshot({ path: `/tmp/review_navigation/long/${name}.png` });
  await p.close();
}
const small = { width: 320, height: 568 }, wide = { width: 700, height: 330 };
await shot('base_long', small, `store.dispatch(globalEnqueueBaseBlockingAlert({title: long, subtitle: long.repeat(8), primaryButtonText: 'Erneut versuchen und weiter', cancelButtonText: 'Abbrechen'}))`);
await shot('big_long', small, `store.dispatch(globalEnqueueBigButtonBlockingAlert({title: long.repeat(3), subtitle: long.repeat(8), countdownMs: 5000, buttons: [{label:'Weiterfahren im Fahrmodus',color:'HOS-driving'},{label:'Zum Dienst wechseln',color:'HOS-onDuty'},{label:'Aus dem Dienst gehen und Fahrzeug verlassen',color:'HOS-offDuty'}]}))`);
await shot('big_wide', wide, `store.dispatch(globalEnqueueBigButtonBlockingAlert({title: 'Vehicle stopped', subtitle: long, buttons: [{label:'Keep driving',color:'HOS-driving'},{label:'On duty',color:'HOS-onDuty'}]}))`);
// The compound is doubled without a space, which makes one word too wide for a line of 320 pixels.
await shot('toast_long', small, `let pressed=0; store.dispatch(globalCreateToastMessage({icon:'error',title:long,message:long+'donaudampfschifffahrtsgesellschaftskapitaensmuetze'.repeat(2),sticky:true,isDismissable:true,onPress:()=>{pressed++}})); await new Promise(r=>setTimeout(r,300)); const d=document.querySelector('[data-testid=global-toast-tappable-dismiss-icon]'); globalThis.pressedOf=()=>pressed;`);
await shot('base_wide', wide, `store.dispatch(globalEnqueueBaseBlockingAlert({title: long, subtitle: long.repeat(8), primaryButtonText: 'OK'}))`);
await shot('banner_long', small, `store.dispatch(globalEnqueueBannerBlockingAlert({title: long, subtitle: long.repeat(4)}))`);
await shot('picker_small', {width:320,height:480}, `store.dispatch(globalShowDateTimePicker({mode:'datetime',selectedMs:Date.now(), headerTextIos:long, customTitleContainerIosTitle:'Start', customTitleContainerIosCopy:'x'}))`);
// nested press on the dismiss control
{
  const p = await b.newPage({ viewport: small });
  await p.route('**/*', r => { const u = new URL(r.request().url()).pathname; return r.fulfill(u==='/o.css'?{contentType:'text/css',body:built.styles}:u==='/o.js'?{contentType:'text/javascript',body:built.script}:{contentType:'text/html',body:html}); });
  await p.goto('http://phone.test/'); await p.getByText('First page').waitFor();
  // `pressed` is a global here, since the later `evaluate` calls have to read it.
  await p.evaluate(`globalThis.pressed=0; store.dispatch(globalCreateToastMessage({icon:'error',title:'A',sticky:true,isDismissable:true,onPress:()=>{pressed++}}))`);
  await p.getByTestId('global-toast-title-text').click();
  console.log('after toast press', await p.evaluate('pressed'));
  await p.waitForTimeout(400);
  await p.getByTestId('global-toast-tappable-dismiss-icon').click();
  // A count higher than after the first press means that the press on the icon reached the toast's
  // `onPress` as well.
  console.log('after dismiss', await p.evaluate('pressed'), await p.getByTestId('global-toast-title-text').count());
  // an alert that comes up under an open picker
  await p.evaluate(`store.dispatch(globalShowDateTimePicker({mode:'time',selectedMs:Date.now()})); store.dispatch(globalEnqueueBannerBlockingAlert({title:'Unread'}))`);
  await p.waitForTimeout(400);
  await p.keyboard.press('Escape'); await p.waitForTimeout(100);
  // Picker 0 and alert 1 mean that the first Escape closed just the picker; the second Escape is
  // then left for the alert.
  console.log('picker', await p.getByTestId('global-modal-date-time-picker').count(), 'alert', await p.getByText('Unread').count());
  await p.keyboard.press('Escape'); await p.waitForTimeout(100);
  console.log('alert', await p.getByText('Unread').count());
}
await b.close();
