/*
 * Runs an ICMP traceroute to the entered target and shows its output while it proceeds. The target
 * starts with the value from the build record, and both the play icon and submitting the field
 * start a trace. Each update replaces the one before it on the screen, and the field is locked
 * while a trace runs.
 */
import { useState } from 'react';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalTextInputComponent } from '#design_system/text_inputs/global_text_input_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import { iconSizes } from '#design_system/tokens/spacing_constants.ts';
import type { TracerouteUpdate } from '#device/network/traceroute.ts';
import { Traceroute } from '#device/network/traceroute.ts';
import { buildRecord } from '#device/system/build_record.ts';
import { DevtoolsInset } from '#internal/devtools/devtools_frames.tsx';

export function TracerouteSection() {
  const [target, setTarget] = useState(buildRecord.current.tracerouteTarget);
  const [isRunning, setIsRunning] = useState(false);
  // Undefined until the first update ever arrives. The output of an earlier trace stays visible
  // until the next one reports.
  const [latest, setLatest] = useState<TracerouteUpdate>();

  async function start() {
    // Tells the code after the await whether the last update came before the call resolved. If so,
    // the field is left unlocked; without this flag it would be locked after the end, with no
    // further update to free it. Otherwise it is locked then, and the final update unlocks it.
    let isDone = false;
    try {
      await Traceroute(target, 'icmp', (update) => {
        isDone = update.done;
        setLatest(update);
        if (isDone) setIsRunning(false);
      });
      setIsRunning(!isDone);
    } catch {
      // The phone has no module, or another trace runs: the section stays as it was.
    }
  }

  return (
    <DevtoolsInset>
      <GlobalTextInputComponent
        autoCapitalize="none"
        disabled={isRunning}
        IconRight={
          <GlobalIconComponent color={colors.blue} name="play-arrow" set="MaterialIcon" size={iconSizes.medium} />
        }
        iconRightOnPress={() => void start()}
        onChangeText={setTarget}
        onSubmitEditing={() => void start()}
        testID="devtools-traceroute-target"
        value={target}
      />
      {latest && (
        <GlobalTextComponent
          fontSize="small"
          monospace
        >{`${latest.output}\n\n${latest.done ? 'Complete.' : ''}`}</GlobalTextComponent>
      )}
    </DevtoolsInset>
  );
}
