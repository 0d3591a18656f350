/*
 * Draws a row for one driver or tag and toggles it in the selection. What differs between the two
 * kinds stands in one table, which the drawing, the reading of the tick and the dispatch all look
 * up by the recipient's kind.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import {
  selectFleetMessagesSelectedDriverIds,
  selectFleetMessagesSelectedTagIds,
} from '#fleet/messages/compose/messages_compose_selectors.ts';
import {
  fleetMessagesDeselectDriverIds,
  fleetMessagesDeselectTagIds,
  fleetMessagesSelectDriverIds,
  fleetMessagesSelectTagIds,
} from '#fleet/messages/fleet_messages_actions.ts';

/**
 * An id is unique only within its kind: driver 8101 and tag 8101 would be two recipients, held in
 * two sets.
 */
export interface Recipient {
  readonly kind: 'driver' | 'tag';
  readonly id: number;
  readonly name: string;
}

interface Props {
  readonly recipient: Recipient;
  readonly isPicked: boolean;
  /**
   * Gets the tick as it was drawn when the row was pressed, and the action for the opposite is
   * chosen from it.
   */
  readonly onToggle: (recipient: Recipient, wasPicked: boolean) => void;
}

/**
 * The satisfies clause makes the type check fail if a kind is added to Recipient without an entry
 * here.
 */
const kinds = {
  driver: {
    testIdPrefix: 'fleet-message-select-recipient-',
    selectPickedIds: selectFleetMessagesSelectedDriverIds,
    toggle: (id: number, wasPicked: boolean) =>
      (wasPicked ? fleetMessagesDeselectDriverIds : fleetMessagesSelectDriverIds)([id]),
  },
  tag: {
    testIdPrefix: 'fleet-message-select-tag-recipient-',
    selectPickedIds: selectFleetMessagesSelectedTagIds,
    // Tag ids go out as text, 8101 as '8101'. The reducer turns them back into numbers, so its set
    // holds numbers.
    toggle: (id: number, wasPicked: boolean) =>
      (wasPicked ? fleetMessagesDeselectTagIds : fleetMessagesSelectTagIds)([String(id)]),
  },
} as const satisfies Record<Recipient['kind'], unknown>;

function FleetRecipientRow({ recipient, isPicked, onToggle }: Props) {
  return (
    <GlobalSelectableRowComponent
      header={recipient.name}
      onPress={() => onToggle(recipient, isPicked)}
      selectState={isPicked ? 'selected' : 'unselected'}
      style="check"
      testID={`${kinds[recipient.kind].testIdPrefix}${recipient.id}`}
    />
  );
}

/** Each row reads its own tick, so that a tick draws one row anew and not the list. */
export const FleetRecipientRowComponent = makeConnectedComponent({
  name: 'FleetRecipientRow',
  component: FleetRecipientRow,
  selectors: {},
  // Asks with the number, not the text: a Set doesn't take '8101' and 8101 for the same entry.
  mapStateToProps: (state, { recipient: { kind, id } }) => ({ isPicked: kinds[kind].selectPickedIds(state).has(id) }),
  mapDispatchToProps: { onToggle: ({ kind, id }: Recipient, wasPicked: boolean) => kinds[kind].toggle(id, wasPicked) },
  mocks: {
    recipient: [
      { kind: 'driver', id: 1001, name: 'Maria Lopez' },
      { kind: 'tag', id: 8101, name: 'Joliet depot' },
    ],
    isPicked: [false, true],
  },
});
