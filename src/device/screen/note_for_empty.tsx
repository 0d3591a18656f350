import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { View } from 'react-native';
import './note_for_empty.css';

interface NoteForEmptyProps {
  readonly note: string;
  readonly style?: StyleProp<ViewStyle>;
  readonly testID?: string;
  readonly children?: ReactNode;
}

/** Shows the note as long as its content draws nothing, which only the browser knows. */
export function NoteForEmpty({ note, ...viewProps }: NoteForEmptyProps) {
  const browserProps: object = { dataSet: { noteForEmpty: note } };
  return <View {...viewProps} {...browserProps} />;
}
