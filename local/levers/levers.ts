/**
 * What a person would do outside the apps, or look up there: drive a truck, act in the office. The pages of the local world
 * pull these levers, and so do tests. Each takes one JSON record and answers JSON.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { json } from 'node:stream/consumers';
import { isFromOwnPage } from '../phone_host/phone_host.ts';
import { alertLevers } from './alert_levers.ts';
import { clockLevers } from './clock_levers.ts';
import { diagnosticsLevers } from './diagnostics_levers.ts';
import { dispatchLevers } from './dispatch_levers.ts';
import { documentLevers } from './document_levers.ts';
import { driverAppLevers } from './driver_app_levers.ts';
import { driverLevers } from './driver_levers.ts';
import { equipmentLevers } from './equipment_levers.ts';
import { fleetAppLevers } from './fleet_app_levers.ts';
import { hoursLevers } from './hours_levers.ts';
import { inspectionLevers } from './inspection_levers.ts';
import { installLevers } from './install_levers.ts';
import { livestreamLevers } from './livestream_levers.ts';
import { officeLevers } from './office_levers.ts';
import { retrievalLevers } from './retrieval_levers.ts';
import { safetyLevers } from './safety_levers.ts';
import { siteLevers } from './site_levers.ts';
import { tachographLevers } from './tachograph_levers.ts';
import { tripLevers } from './trip_levers.ts';
import { truckLevers } from './truck_levers.ts';
import { wizardLevers } from './wizard_levers.ts';

/**
 * All groups share one flat set of names. If two groups used the same name, the later spread would
 * win without an error, so a new lever needs a name that no other group has. `satisfies` checks
 * that each entry is a function and still keeps its exact type; the `never` parameter admits
 * functions of whatever argument.
 */
export const levers = {
  ...alertLevers,
  ...clockLevers,
  ...diagnosticsLevers,
  ...documentLevers,
  ...dispatchLevers,
  ...driverLevers,
  ...driverAppLevers,
  ...equipmentLevers,
  ...fleetAppLevers,
  ...hoursLevers,
  ...inspectionLevers,
  ...installLevers,
  ...livestreamLevers,
  ...officeLevers,
  ...retrievalLevers,
  ...safetyLevers,
  ...siteLevers,
  ...tachographLevers,
  ...tripLevers,
  ...truckLevers,
  ...wizardLevers,
} satisfies Record<string, (args: never) => unknown>;

export type Levers = typeof levers;

/** POST "/local/levers/NAME". */
export async function answerLever(name: string, incoming: IncomingMessage, outgoing: ServerResponse): Promise<void> {
  if (!isFromOwnPage(incoming)) return void outgoing.writeHead(403).end('Only pages of this program may call here');
  // Only own keys count, so inherited names such as "toString" do not pass for levers.
  if (!Object.hasOwn(levers, name)) return void outgoing.writeHead(404).end('There is no such lever');
  // The name is known only at run time, so the argument's type is given up here. A lever that
  // depends on a range or a known name has to check it itself.
  const pull: (args: never) => unknown = levers[name as keyof Levers];
  try {
    // The await serves synchronous and asynchronous levers alike and brings their failures to the
    // catch. Unreadable JSON ends there too, and so does an empty body: a lever without arguments
    // still needs a body such as {}.
    const result = await pull((await json(incoming)) as never);
    // A lever that returns nothing answers null, since `JSON.stringify(undefined)` gives no text
    // to send.
    outgoing.setHeader('content-type', 'application/json').end(JSON.stringify(result ?? null));
  } catch (error) {
    // Every error caught here gets status 400 with its message as the body; the kind of a
    // `Refusal` makes no difference.
    outgoing.writeHead(400).end(error instanceof Error ? error.message : '');
  }
}
