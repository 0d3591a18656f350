/** What an industrial gateway shows to whoever opens its address: its machines, their readings, and a switch for each. */
import type { IncomingMessage, ServerResponse } from 'node:http';
import type { GatewayStandIn, Machine, Reading } from './stand_ins.ts';

/**
 * Holds the machine objects themselves, so they must be the ones in `gatewayStandIns`, not copies.
 * It is shared by all visitors and empty again when the program restarts.
 */
const stopped = new Set<Machine>();

/**
 * Serves the list at the root, and below "/machines/" a machine's page, its readings as JSON and
 * its switch. An unknown part, or a switch that isn't posted to, gets the machine's page.
 */
export function answerAsGateway(gateway: GatewayStandIn, incoming: IncomingMessage, outgoing: ServerResponse): void {
  const { pathname } = new URL(incoming.url ?? '/', 'http://gateway');
  if (pathname === '/') return void sendPage(outgoing, gateway.name, showMachines(gateway));
  // "/machines/2/readings" gives "2" and "/readings". A path that doesn't match leaves the number
  // undefined, which becomes NaN below, finds no machine and ends in the 404.
  const [, number, part] = /^\/machines\/(\d+)(\/\w+)?$/.exec(pathname) ?? [];
  // Addresses count from 1, so "/machines/0" looks up index -1 and finds nothing.
  const machine = gateway.machines[Number(number) - 1];
  if (!machine) return void outgoing.writeHead(404).end();
  if (part === '/readings') {
    outgoing.setHeader('content-type', 'application/json').end(JSON.stringify(machine.readings.map(readNow(machine))));
  } else if (part === '/switch' && incoming.method === 'POST') {
    // `delete` tells whether the machine was stopped: if so it now runs, if not it is added.
    if (!stopped.delete(machine)) stopped.add(machine);
    // A 303 makes the browser fetch the page with GET, so reloading it doesn't throw the switch
    // again.
    outgoing.writeHead(303, { location: `/machines/${number}` }).end();
  } else {
    sendPage(outgoing, machine.name, showMachine(machine, Number(number)));
  }
}

/** Each reading wavers at a pace of its own. The first is what the machine does, and ends with it. */
function readNow(machine: Machine): (reading: Reading, place: number) => number {
  // Read once for all readings of an answer. A usual 186 moves between about 179 and 193; the
  // first reading takes some 19 seconds for a full swing, the second some 31.
  const seconds = Date.now() / 1000;
  return ({ usual }, place) =>
    place === 0 && stopped.has(machine) ? 0 : usual * (1 + 0.04 * Math.sin(seconds / (3 + 2 * place)));
}

function stateOf(machine: Machine): string {
  return stopped.has(machine) ? '<em class="stopped">Stopped</em>' : '<em>Running</em>';
}

function showMachines({ machines, address }: GatewayStandIn): string {
  const rows = machines.map(
    (machine, place) => `<li><a href="/machines/${place + 1}"><b>${machine.name}</b>${stateOf(machine)}</a></li>`,
  );
  return `<ul>${rows.join('')}</ul><footer>Industrial gateway at ${address}</footer>`;
}

/**
 * The values start out empty and the script fills them in by place, so outputs, meters and the
 * JSON must keep one order. It refreshes the numbers only: the state and the button's word stay as
 * they were when the page was made, until the switch loads it anew.
 */
function showMachine(machine: Machine, number: number): string {
  const readings = machine.readings.map(
    ({ label, unit, full }) => `
      <section>
        <h2>${label}</h2>
        <p><output>&nbsp;</output> ${unit}</p>
        <meter max="${full}" aria-label="${label}"></meter>
      </section>`,
  );
  return `
    <p>${stateOf(machine)}</p>
    ${readings.join('')}
    <form method="post" action="/machines/${number}/switch">
      <button>${stopped.has(machine) ? 'Start' : 'Stop'} ${machine.name.toLowerCase()}</button>
    </form>
    <script type="module">
      const outputs = document.querySelectorAll('output');
      const meters = document.querySelectorAll('meter');
      async function refresh() {
        const readings = await (await fetch('/machines/${number}/readings')).json();
        readings.forEach((reading, place) => {
          outputs[place].value = reading % 1 && reading < 10 ? reading.toFixed(1) : Math.round(reading);
          meters[place].value = reading;
        });
      }
      setInterval(refresh, 2000);
      refresh();
    </script>`;
}

/**
 * Title and content go in as they are, so callers must pass text that is already valid HTML.
 */
function sendPage(outgoing: ServerResponse, title: string, html: string): void {
  outgoing.setHeader('content-type', 'text/html; charset=utf-8').end(`<!doctype html>
<html lang="en">
  <meta charset="utf-8">
  <meta name="viewport" content="width=device-width, initial-scale=1">
  <title>${title}</title>
  <style>${style}</style>
  <h1>${title}</h1>
  ${html}
</html>`);
}

/**
 * Stands below its user because `sendPage` reads it only when a request comes, after the module
 * has loaded.
 */
const style = `
  * { box-sizing: border-box; margin: 0; }
  body { padding: 56px 20px 24px; font: 17px/1.4 system-ui, sans-serif; color: #e8edf2; background: #10181f; }
  h1 { margin-bottom: 20px; font-size: 30px; line-height: 1.2; }
  ul { display: grid; gap: 12px; padding: 0; list-style: none; }
  a, section { display: block; padding: 20px; border-radius: 10px; background: #1c2832; }
  a { display: flex; justify-content: space-between; color: inherit; text-decoration: none; }
  em { font-style: normal; color: #7fd89b; }
  em.stopped { color: #f3b45f; }
  section { margin-top: 12px; }
  h2 { font-size: 15px; font-weight: 500; color: #a9b8c5; }
  output { font-size: 34px; font-weight: 600; font-variant-numeric: tabular-nums; }
  meter { display: block; width: 100%; height: 14px; margin-top: 6px; }
  button { width: 100%; min-height: 52px; margin-top: 20px; font: inherit; font-weight: 600; color: #10181f;
    background: #e8edf2; border: 0; border-radius: 10px; }
  footer { margin-top: 24px; font-size: 14px; color: #a9b8c5; }
  :focus-visible { outline: 3px solid #6db3f2; outline-offset: 2px; }
`;
