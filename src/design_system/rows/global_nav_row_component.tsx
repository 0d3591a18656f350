/*
 * Draws a row that leads to another page, as a thin layer over the general row. It takes the theme
 * from `withTheme`, picks that theme's chevron and hands the rest on, so that layout, press
 * handling and the skipping of renders stay with the general row.
 */
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { ComponentTag } from '#design_system/component_registry.ts';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import type { IconProps } from '#design_system/icons/icons_types.ts';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import type { GlobalNavRowProps } from '#design_system/rows/rows_types.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';

/**
 * These objects live outside of the component so that a theme's chevron is the same object in each
 * render. The general row compares `rightIconProps` by identity, and an object written in place
 * would make it render each time.
 */
export const ChevronProps = createThemedObject<IconProps>(({ gray800 }) => ({
  name: 'chevron-right',
  size: 'medium',
  color: gray800,
}));

/** Leads to another page; the chevron says so while it can be pressed. */
function GlobalNavRow(props: GlobalNavRowProps & ThemedProps) {
  // The chevron depends on `onPress` alone: without a handler `rightIconProps` is undefined and
  // the row has no right part. `disabled` has no say in it, so a disabled row that has a handler
  // keeps its chevron, dimmed with the rest.
  return (
    <GlobalRowComponent
      disabled={Boolean(props.disabled)}
      header={props.header}
      leftContent={props.leftContent}
      onPress={props.onPress}
      rightIconProps={props.onPress && ChevronProps[props.theme]}
      subheaders={props.subheaders}
      testID={props.testID}
      topAlignedLeftContent={props.topAlignedLeftContent}
    />
  );
}

/**
 * A missing `onPress` is among the mocks because it is the case without a chevron.
 */
export const GlobalNavRowComponent = makeDumbComponent<GlobalNavRowProps>({
  name: 'GlobalNavRow',
  figmaId: 'Row / Navigation Row',
  tags: new Set([ComponentTag.coreDesignSystem]),
  component: withTheme(GlobalNavRow),
  mocks: {
    header: ['Header', 'A header that is so long that it has to go on in the next line'],
    subheaders: [undefined, ['First line', 'Second line']],
    leftContent: [undefined, <GlobalIconComponent key="truck" set="MaterialIcon" name="local-shipping" size={32} />],
    topAlignedLeftContent: [false, true],
    onPress: [() => {}, undefined],
    disabled: [false, true],
    testID: ['nav-row'],
  },
});
