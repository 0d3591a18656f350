/*
 * Draws a row that shows a choice as a radio button, a checkbox or a switch. The style picks one
 * of two components, which both build on the general row: marks go in as left content and make the
 * whole row pressable, while a switch goes in as right content and takes the presses itself. The
 * state comes from the caller in each case; the row only reports a press and shows the new state
 * once it is passed back in.
 */
import type { ReactElement, ReactNode } from 'react';
import { Switch } from 'react-native';
import { assert } from '#core/build/assertions.ts';
import { isQa } from '#core/build/build_info.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { ComponentTag } from '#design_system/component_registry.ts';
import { EmptyCheckboxMark, EmptyRadioMark } from '#design_system/icons/empty_marks.tsx';
import { SvgCheckboxChecked, SvgCheckboxIndeterminate, SvgRadioChecked } from '#design_system/icons/svg_glyphs.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import type {
  GlobalMarkRowProps,
  GlobalSelectableRowProps,
  GlobalSwitchRowProps,
  SelectState,
} from '#design_system/rows/rows_types.ts';
import { colors } from '#design_system/themes/colors_constants.ts';
import { deviceIdentity } from '#device/system/identity.ts';

/**
 * Comparing `style` also narrows the props, so each component gets the `onPress` of its own kind.
 */
function GlobalSelectableRow(props: GlobalSelectableRowProps) {
  return props.style === 'switch' ? <SwitchRow {...props} /> : <MarkRow {...props} />;
}

/**
 * One set of elements serves all rows, so the general row sees the same `leftContent` as long as
 * the state is the same. The record types demand a mark for each style and state. An indeterminate
 * radio shows the checked glyph, but without the test id of the selected one.
 */
const marks: Readonly<Record<GlobalMarkRowProps['style'], Readonly<Record<SelectState, ReactElement>>>> = {
  radio: {
    selected: <SvgRadioChecked testID="global-selectable-row-selected-icon" />,
    indeterminate: <SvgRadioChecked />,
    unselected: <EmptyRadioMark testID="global-selectable-row-unselected-icon" />,
  },
  check: {
    selected: <SvgCheckboxChecked />,
    indeterminate: <SvgCheckboxIndeterminate />,
    unselected: <EmptyCheckboxMark />,
  },
};

/**
 * Finds a subheader that can serve as the switch's label, which has to be plain text; elements are
 * passed over.
 */
const isText = (line: ReactNode) => typeof line === 'string';

/**
 * "mixed" is the ARIA value for a box that is neither checked nor unchecked.
 */
const checkedStates = { selected: true, indeterminate: 'mixed', unselected: false } as const;

/**
 * `style` and `selectState` are taken out because they mean nothing to the general row. `onPress`
 * stays in the rest and covers the whole row; it isn't told a new value.
 */
function MarkRow({ style, selectState, ...rowProps }: GlobalMarkRowProps) {
  return (
    <GlobalRowComponent
      {...rowProps}
      aria-checked={checkedStates[selectState]}
      leftContent={marks[style][selectState]}
      role={style === 'radio' ? 'radio' : 'checkbox'}
    />
  );
}

/**
 * `onPress` goes to the switch and not to the row, so pressing the header changes nothing.
 */
function SwitchRow(props: GlobalSwitchRowProps) {
  const { selectState, onPress, header, subheaders, disabled, testID, rightContent } = props;
  // The switch fills the right slot, so content passed for it would have no place. The props type
  // rules it out as well.
  assert('always', !rightContent, 'Cannot set right content if using switch style');
  // A switch has two positions, and indeterminate counts as on. Pressing it then reports false.
  const isOn = selectState !== 'unselected';
  const isAndroid = deviceIdentity.current.operatingSystem === 'android';
  // The label for assistive technology is the header or else the first subheader that is text. In
  // QA builds it names the state instead, such as "global-selectable-row-switch-selected". On
  // Android a switch that is on has a blue thumb on a lighter track, elsewhere a white thumb on a
  // blue one.
  return (
    <GlobalRowComponent
      disabled={disabled}
      header={header}
      rightContent={
        <Switch
          accessibilityLabel={
            isQa ? `global-selectable-row-switch-${selectState}` : (header ?? subheaders?.find(isText))
          }
          disabled={Boolean(disabled)}
          ios_backgroundColor={colors.neutral350}
          onValueChange={onPress}
          testID={props.switchTestID ?? 'global-selectable-row-switch'}
          thumbColor={isAndroid && isOn ? colors.blue : colors.white}
          trackColor={{ true: isAndroid ? colors.blue400 : colors.blue, false: colors.neutral350 }}
          value={isOn}
        />
      }
      subheaders={subheaders}
      testID={testID}
    />
  );
}

export const GlobalSelectableRowComponent = makeDumbComponent<GlobalSelectableRowProps>({
  name: 'GlobalSelectableRow',
  figmaId: 'CheckboxRow',
  tags: new Set([ComponentTag.coreDesignSystem]),
  component: GlobalSelectableRow,
  mocks: {
    style: ['radio', 'check', 'switch'],
    selectState: ['selected', 'indeterminate', 'unselected'],
    header: ['Header', 'A header that is so long that it has to go on in the next line'],
    headerFontWeight: ['medium', 'normal'],
    subheaders: [undefined, ['First line', 'Second line']],
    onPress: [() => {}],
    disabled: [false, true],
    testID: ['selectable-row'],
    rightContent: [
      undefined,
      <GlobalTextComponent key="right" fontSize="regular">
        10:45
      </GlobalTextComponent>,
    ],
  },
});
