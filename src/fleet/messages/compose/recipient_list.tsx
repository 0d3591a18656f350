/*
 * Flattens drivers and tags into the rows of one list, with a heading before the recipients of
 * each section. Pressing a heading flips that section's flag in the state, which rebuilds the
 * rows.
 */
import { memo, useCallback, useMemo, useState } from 'react';
import { GlobalFlatListComponent } from '#design_system/lists/global_flat_list_component.tsx';
import { AccordionHeader } from '#design_system/rows/global_accordion_row_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import type { Recipient } from '#fleet/messages/compose/fleet_recipient_row_component.tsx';
import { FleetRecipientRowComponent } from '#fleet/messages/compose/fleet_recipient_row_component.tsx';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

export interface RecipientListProps {
  readonly drivers: readonly { readonly id: number; readonly name: string }[];
  readonly tags: readonly { readonly key: string; readonly label: string }[];
}

interface Heading {
  readonly kind: 'heading';
  readonly id: Recipient['kind'];
  readonly isOpen: boolean;
}

type Row = Heading | Recipient;

const titleKeys = { driver: 'reusable-label-drivers', tag: 'reusable-label-tags' } as const;

/** Two sections that fold, as the rows of one virtual list. */
function RecipientSections({ drivers, tags, theme, translate }: RecipientListProps & ThemedProps & TranslateProps) {
  const [isOpen, setIsOpen] = useState({ driver: true, tag: true });
  const rows = useMemo((): readonly Row[] => {
    // A folded section keeps its heading, or nothing would be left to open it with. Three drivers
    // shown and two tags folded make five rows.
    const section = (id: Recipient['kind'], recipients: readonly Recipient[]): readonly Row[] => [
      { kind: 'heading', id, isOpen: isOpen[id] },
      ...(isOpen[id] ? recipients : []),
    ];
    return [
      ...section(
        'driver',
        drivers.map(({ id, name }) => ({ kind: 'driver', id, name })),
      ),
      ...section(
        'tag',
        tags.map(({ key, label }) => ({ kind: 'tag', id: Number(key), name: label })),
      ),
    ];
  }, [drivers, tags, isOpen]);
  // The open flag travels in the row, so folding changes the data but not this callback.
  const drawRow = useCallback(
    ({ item }: { readonly item: Row }) => {
      if (item.kind !== 'heading') return <FleetRecipientRowComponent recipient={item} />;
      // Spreads the latest state, so that the other section keeps its flag.
      const toggle = () => setIsOpen((before) => ({ ...before, [item.id]: !item.isOpen }));
      return (
        <AccordionHeader isOpen={item.isOpen} onPress={toggle} theme={theme} title={translate(titleKeys[item.id])} />
      );
    },
    [theme, translate],
  );
  return (
    <GlobalFlatListComponent
      data={rows}
      initialNumToRender={14}
      keyExtractor={keyOf}
      renderItem={drawRow}
      testID="fleet-messages-recipients-list"
      windowSize={5}
    />
  );
}

/**
 * The kind is part of the key because a driver and a tag may share a number: driver-7 and tag-7
 * stay apart, and so does heading-tag.
 */
const keyOf = ({ kind, id }: Row) => `${kind}-${id}`;

export const RecipientList = memo(withTranslate(withTheme(RecipientSections)));
