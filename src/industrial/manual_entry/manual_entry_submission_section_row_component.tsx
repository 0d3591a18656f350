/*
 * Draws a titled section whose header opens and closes what is below it. Whether it is open is
 * local state, which starts from a prop and afterwards changes only by pressing the header. The
 * content is hidden by style and not removed, so whatever state the children hold survives the
 * folding. Without fields the section shows an empty state or, if the caller wishes, nothing.
 */
import type { ReactNode } from 'react';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalEmptyStateComponent } from '#design_system/pages/global_empty_state_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { baseDistance, borderRadii, distances } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';

interface Props {
  readonly title: string;
  readonly children?: ReactNode;
  /** For a section without fields: true says that there are none, false draws nothing at all. */
  readonly showEmptyState?: boolean | undefined;
  /**
   * Has an effect only where there are no fields and the empty state is shown.
   */
  readonly emptyStateLabel?: string | undefined;
  /**
   * Read at the first render only: a later change of this prop neither opens nor closes the
   * section.
   */
  readonly initialOpened?: boolean | undefined;
  /** Whether the section ends a card while it is closed. */
  readonly isLastSection?: boolean | undefined;
}

/** A section of a form, which folds away under its title. */
function ManualEntrySubmissionSectionRow(props: Props & ThemedProps) {
  // A caller who gives nothing but a title gets an open section with the empty state in it.
  const { title, children, showEmptyState = true, initialOpened = true, isLastSection = false, theme } = props;
  const [isOpen, setIsOpen] = useState(initialOpened);
  // An empty array is truthy, so a mapped list needs the check of its length: `[]` has no fields,
  // one single element has. Several JSX children always form an array, and count as fields even if
  // each of them is null.
  const hasFields = Array.isArray(children) ? children.length > 0 : Boolean(children);
  // Has to stay below `useState`, since React needs the same hooks in the same order at every
  // render.
  if (!hasFields && !showEmptyState) return null;
  const themedStyles = sectionStyles[theme];
  return (
    <GlobalViewComponent>
      <GlobalViewComponent style={themedStyles.divider} />
      <GlobalTouchableComponent
        aria-expanded={isOpen}
        onPress={() => setIsOpen(!isOpen)}
        style={[themedStyles.header, isLastSection && !isOpen && styles.endOfCard]}
        testID={`manual-entry-section-${title}`}
        withoutFeedback
      >
        <GlobalViewComponent style={styles.title}>
          <GlobalTextComponent fontSize="xl" fontWeight="bold">
            {title}
          </GlobalTextComponent>
        </GlobalViewComponent>
        <GlobalIconComponent
          color={themedColors[theme].black}
          name={isOpen ? 'keyboard-arrow-up' : 'keyboard-arrow-down'}
          set="MaterialIcon"
          size={24}
        />
      </GlobalTouchableComponent>
      <GlobalViewComponent style={!isOpen && styles.closed}>
        {hasFields ? children : <GlobalEmptyStateComponent label={props.emptyStateLabel} />}
      </GlobalViewComponent>
    </GlobalViewComponent>
  );
}

/**
 * `endOfCard` applies to the header only while the last section is closed. Once it is open, the
 * content below ends the card, and the header must have square corners.
 */
const styles = StyleSheet.create({
  title: { flex: 1 },
  endOfCard: { borderBottomLeftRadius: borderRadii.large, borderBottomRightRadius: borderRadii.large },
  // Takes no room and no focus, but stays mounted.
  closed: { display: 'none' },
});

const sectionStyles = createThemedObject(({ white, gray800 }) =>
  StyleSheet.create({
    divider: { backgroundColor: gray800, height: baseDistance },
    header: {
      alignItems: 'center',
      backgroundColor: white,
      flexDirection: 'row',
      justifyContent: 'space-between',
      paddingHorizontal: distances.regular,
      paddingVertical: distances.small,
    },
  }),
);

/**
 * The key is needed where the mocks put several rows into an array.
 */
const row = (key: string) => <GlobalRowComponent key={key} header={key} />;

export const ManualEntrySubmissionSectionRowComponent = makeDumbComponent<Props>({
  name: 'ManualEntrySubmissionSectionRow',
  component: withTheme(ManualEntrySubmissionSectionRow),
  mocks: {
    title: ['Steam'],
    children: [undefined, row('Pressure'), [row('Pressure'), row('Temperature'), row('Condition')]],
    showEmptyState: [undefined, false],
    emptyStateLabel: [undefined, 'Nothing to read here'],
    initialOpened: [true],
    isLastSection: [false],
  },
});
