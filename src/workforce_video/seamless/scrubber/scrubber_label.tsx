import type { ReactNode } from 'react';
import { StyleSheet, Text } from 'react-native';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';

interface Props {
  readonly color: string;
  readonly testID?: string;
  readonly children: ReactNode;
}

/** The label's digits are all equally wide, so a time that runs doesn't tremble. */
export function ScrubberLabel({ color, testID, children }: Props) {
  return (
    <GlobalTextComponent fontColor={color} fontSize="small" testID={testID}>
      <Text style={styles.digits}>{children}</Text>
    </GlobalTextComponent>
  );
}

const styles = StyleSheet.create({ digits: { fontVariant: ['tabular-nums'] } });
