/** Every slice of every app, for the tests that hold them all to one rule. */

import { fleetAppLogic } from '#fleet/fleet_app_logic.ts';
import { joinLogic } from '#frame/installed_logic.ts';
import { workforceVideoAppLogic } from '#workforce_video/workforce_video_app_logic.ts';
import { everyAppLogic } from './every_app.ts';

export const allSlicesLogic = joinLogic(everyAppLogic, fleetAppLogic, workforceVideoAppLogic);
