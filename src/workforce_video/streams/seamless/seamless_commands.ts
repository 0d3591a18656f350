/*
 * Turns a jump by a fixed step into a seek, from wherever the playhead stands when the command
 * runs. The reducer starts it, and the seek it dispatches goes back to that reducer.
 */
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { workforceVideoSeamlessSeekToTimeMs } from '#workforce_video/streams/seamless/seamless_actions.ts';
import type { JumpDirection } from '#workforce_video/streams/seamless/seamless_constants.ts';
import { JUMP_DIRECTION_MS } from '#workforce_video/streams/seamless/seamless_constants.ts';
import { selectWorkforceVideoSeamlessPlayheadTimeMs } from '#workforce_video/streams/seamless/seamless_selectors.ts';

export function jumpSeekCommand(direction: JumpDirection): Command<void> {
  return makeCommand('jumpSeekCommand', async (getState, dispatch) => {
    const targetMs = selectWorkforceVideoSeamlessPlayheadTimeMs(getState()) + JUMP_DIRECTION_MS[direction];
    // A jump of 15 s from 10 s behind the present would land in the future, so it goes live.
    const isPast = targetMs < selectGlobalNowMsWithSecondsPrecision(getState());
    dispatch(workforceVideoSeamlessSeekToTimeMs(isPast ? targetMs : undefined));
  });
}
