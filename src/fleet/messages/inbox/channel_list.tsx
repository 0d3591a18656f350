/*
 * Draws a scrolling list of drivers' channels. Most list props pass straight from the caller to
 * the shared flat list, while the row, its key, the divider and the paging threshold are fixed
 * here. Pressing a row hands the driver's id to the caller, which decides where to go.
 */
import { useCallback } from 'react';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalFlatListComponent } from '#design_system/lists/global_flat_list_component.tsx';
import type { GlobalFlatListProps } from '#design_system/lists/lists_types.ts';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import type { FleetMessageChannelListItem } from '#fleet/messages/fleet_messages_types.ts';
import { FleetMessagesInboxRowComponent } from '#fleet/messages/inbox/fleet_messages_inbox_row_component.tsx';

type Channel = FleetMessageChannelListItem;

/**
 * `renderItem` is left out because the list draws its own rows.
 */
interface Props extends Omit<GlobalFlatListProps<Channel>, 'renderItem'> {
  readonly onOpenChannel: (driverId: number) => void;
  /** The test id of a row is this and the driver's id. */
  readonly rowTestIdPrefix?: string;
}

/** The rows of the inbox, and those that a search has found. */
export function ChannelList({ onOpenChannel, rowTestIdPrefix, ...listProps }: Props) {
  // Memoized so that rows aren't given a new render function each time; this only helps if the
  // caller's `onOpenChannel` is stable too.
  const drawChannel = useCallback(
    ({ item }: { readonly item: Channel }) => {
      // The row shows the later of the two sending times: with 1000 for the office and 4000 for
      // the driver it gets 4000.
      const { driver, latestMessage } = item;
      // Either can be null or absent in the data. Such a channel draws nothing but still counts as
      // an item of the list.
      if (!driver || !latestMessage) return null;
      return (
        <FleetMessagesInboxRowComponent
          driverId={item.driverId}
          driverName={driver.name}
          isUnread={item.orgHasUnread}
          messageText={latestMessage.messageBody}
          onPress={onOpenChannel}
          senderName={latestMessage.senderName}
          testID={rowTestIdPrefix && `${rowTestIdPrefix}${driver.id}`}
          timestamp={Math.max(item.orgLastMessageSentAtMs, item.driverLastMessageSentAtMs)}
        />
      );
    },
    [onOpenChannel, rowTestIdPrefix],
  );
  // The caller's props are spread first, so the ones set here win. With React Native's meaning of
  // the threshold, the next page is asked for when the end is half a visible length away.
  return (
    <GlobalFlatListComponent
      {...listProps}
      keyExtractor={keyOfChannel}
      onEndReachedThreshold={0.5}
      renderItem={drawChannel}
      separatorComponent={Divider}
    />
  );
}

/**
 * The driver's id keeps a row's identity when its channel moves up, which an index wouldn't.
 * `withChannelPage` keeps one entry per driver, so keys don't clash within its result.
 */
export const keyOfChannel = ({ driverId }: Channel) => String(driverId);

/**
 * The inset line leaves a gap at its side; the white behind it keeps a darker page background from
 * showing through.
 */
const Divider = withTheme(({ theme }: ThemedProps) => (
  <GlobalViewComponent style={{ backgroundColor: themedColors[theme].white }}>
    <GlobalHorizontalDividerComponent inset />
  </GlobalViewComponent>
));
