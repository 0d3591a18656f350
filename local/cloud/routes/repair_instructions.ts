/** Stands in for the engine maker's pages, to which a fault code links. */
import type { CloudRoute } from '../server.ts';
import type { J1939Code } from '../vehicle_details/fault_codes.ts';
import { j1939Codes, repairInstructionsPath } from '../vehicle_details/fault_codes.ts';
import { answerWebPage } from '../web_page.ts';

export const routes: readonly CloudRoute[] = [
  {
    method: 'GET',
    path: repairInstructionsPath,
    answer({ params, path }) {
      // The numbers are compared as text, so "0100" doesn't find SPN 100. Where several codes
      // share an SPN, the first in the table is taken.
      const code = Object.values<J1939Code>(j1939Codes).find(({ spnId }) => String(spnId) === params.spnId);
      // An unknown SPN and a known code without instructions get the same answer. Past this line
      // the code is defined.
      if (!code?.hasRepairInstructions) return { status: 404, body: 'There are no instructions for this code' };
      return answerWebPage(
        `Repairing SPN ${code.spnId}`,
        `<p>${code.spnDescription}: ${code.fmiText}. Stop the engine, check the fluid's level and the sensor's wiring, and call the workshop if the code comes back.</p>`,
        path,
      );
    },
  },
];
