/*
 * Draws one tag as a checkbox row, with a count and an arrow beside it if other tags lie below it.
 * It works nothing out about the tree: the caller passes the counts, and the row turns them into a
 * tick, a partial tick or none. The checkbox and the arrow are separate touch targets, so a parent
 * can be opened without changing what is picked.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';

interface Props {
  readonly tagId: number;
  readonly header: string;
  /**
   * Has the last word on the checkbox: when false the row is unselected, whatever the counts say.
   */
  readonly checked: boolean;
  /** Of the tags below it. */
  readonly selected: number;
  /**
   * The caller in `renderTagRow` passes 0 for a tag with nothing below it, along with a false
   * `hasDescendants`.
   */
  readonly total: number;
  readonly hasDescendants: boolean;
  readonly renderParentArrow: boolean;
  readonly onCheckBoxPress: () => void;
  /**
   * Gets this row's own `tagId`, so one handler can serve all the rows.
   */
  readonly onParentTagArrowPress: (tagId: number) => void;
  readonly testID?: string | undefined;
}

function FleetTagTreeRow(props: Props & ThemedProps) {
  const { checked, selected, total, hasDescendants, renderParentArrow, theme } = props;
  const grey = themedColors[theme].gray800;
  // With 3 of 7 picked this is true and a checked row shows the partial mark, while 7 of 7 gives
  // the full tick. The check on `hasDescendants` keeps a leaf from ever being partial.
  const isPartly = hasDescendants && selected < total;
  // Reads '3/7' when 3 of 7 are picked. With none picked it is an empty text rather than '0/7',
  // and the element stays in place.
  const count = (
    <GlobalTextComponent fontColor={grey} testID="fleet-tag-tree-row-selected-over-total">
      {selected > 0 ? `${selected}/${total}` : ''}
    </GlobalTextComponent>
  );
  // The right side has three forms: a parent has its count inside the touchable arrow, or the
  // count alone where arrows are off, and a leaf has nothing there, so its checkbox row takes the
  // full width.
  return (
    <GlobalViewComponent style={styles.row} testID={props.testID}>
      <GlobalViewComponent style={flexOne}>
        <GlobalSelectableRowComponent
          header={props.header}
          onPress={props.onCheckBoxPress}
          selectState={checked ? (isPartly ? 'indeterminate' : 'selected') : 'unselected'}
          style="check"
          testID="fleet-tag-checkbox"
        />
      </GlobalViewComponent>
      {hasDescendants && renderParentArrow && (
        <GlobalTouchableComponent
          onPress={() => props.onParentTagArrowPress(props.tagId)}
          spokenName={props.header}
          style={styles.right}
          testID="fleet-tag-parent-row-arrow-to-visit-children"
        >
          {count}
          <GlobalIconComponent color={grey} name="chevron-right" set="MaterialIcon" size={iconSizes.medium} />
        </GlobalTouchableComponent>
      )}
      {hasDescendants && !renderParentArrow && <GlobalViewComponent style={styles.right}>{count}</GlobalViewComponent>}
    </GlobalViewComponent>
  );
}

/**
 * The minimum width is the same with or without the arrow, so short counts don't shift the edge of
 * the checkbox row from one parent to the next.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  right: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: distances.xs,
    justifyContent: 'flex-end',
    minWidth: 88,
    paddingRight: distances.xl,
  },
});

export const FleetTagTreeRowComponent = makeDumbComponent<Props>({
  name: 'FleetTagTreeRow',
  component: withTheme(FleetTagTreeRow),
  mocks: {
    tagId: [1],
    header: ['Great Lakes'],
    checked: [true, false],
    selected: [3, 7, 0],
    total: [7],
    hasDescendants: [true, false],
    renderParentArrow: [true, false],
    onCheckBoxPress: [() => {}],
    onParentTagArrowPress: [() => {}],
  },
});
