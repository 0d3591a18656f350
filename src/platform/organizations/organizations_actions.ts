/*
 * Makes the action that clears the selected organization, without a payload.
 */
import { makePayloadlessActionCreator } from '#core/actions.ts';

export const globalResetSelectedOrgId = makePayloadlessActionCreator('GLOBAL_RESET_SELECTED_ORG_ID');
