/*
 * Shows a titled row that a press opens and closes, with a value printed as text below the title.
 * It holds no open state of its own: a press only calls onToggleExpanded, and the parent has to
 * pass a changed isExpanded back before the text appears or goes.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';

interface Props {
  readonly title: string;
  /** A text is shown as it is. */
  readonly json: unknown;
  readonly isExpanded: boolean;
  readonly onToggleExpanded: () => void;
}

/**
 * The value is turned into text only while the row is expanded, so a large one costs nothing when
 * closed. A string skips JSON.stringify, which would put quotes around it and escape its line
 * breaks. The array [1, 2, 3] comes out over five lines, indented by two spaces.
 */
function ExpandableJSONViewer({ title, json, isExpanded, onToggleExpanded }: Props) {
  return (
    <GlobalTouchableComponent onPress={onToggleExpanded} testID="expandable-json-viewer" useHighlight>
      <GlobalViewComponent style={styles.firstLine}>
        <GlobalTextComponent fontSize="regular" fontWeight="bold">
          {title}
        </GlobalTextComponent>
        <GlobalTextComponent fontSize="small">{`press to ${isExpanded ? 'hide' : 'show'}`}</GlobalTextComponent>
      </GlobalViewComponent>
      {isExpanded && (
        <GlobalTextComponent fontSize="small" fontWeight="light" monospace>
          {typeof json === 'string' ? json : JSON.stringify(json, null, 2)}
        </GlobalTextComponent>
      )}
    </GlobalTouchableComponent>
  );
}

const styles = StyleSheet.create({
  firstLine: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: distances.small,
  },
});

export const InternalExpandableJSONViewerComponent = makeDumbComponent<Props>({
  name: 'InternalExpandableJSONViewer',
  component: ExpandableJSONViewer,
  mocks: {
    title: ['Samples'],
    json: [[1, 2, 3], 'A plain text'],
    isExpanded: [true, false],
    onToggleExpanded: [() => {}],
  },
});
