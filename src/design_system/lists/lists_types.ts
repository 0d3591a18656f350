import type { ComponentType, ReactElement, Ref } from 'react';
import type { FlatList, FlatListProps, SectionListProps, StyleProp, ViewStyle } from 'react-native';

export interface ListLoadReport {
  /** Device time from the list's mount to the report. */
  readonly loadDurationMs: number;
  /** The name of the page or tab. */
  readonly measurementId: string;
}

export interface GlobalFlatListProps<Item>
  extends Pick<
    FlatListProps<Item>,
    | 'inverted'
    | 'viewabilityConfig'
    | 'onViewableItemsChanged'
    | 'onMomentumScrollEnd'
    | 'onEndReached'
    | 'onEndReachedThreshold'
    | 'windowSize'
    | 'initialNumToRender'
  > {
  readonly data: readonly Item[];
  readonly renderItem: NonNullable<FlatListProps<Item>['renderItem']>;
  readonly keyExtractor?: ((item: Item, index: number) => string) | undefined;
  readonly testID?: string | undefined;
  /** Shows the loading footer; given at all, it also enables the load report. */
  readonly isLoading?: boolean | undefined;
  readonly emptyDataDisplayText?: string | undefined;
  readonly perfMeasurementId?: string | undefined;
  /** Of the content; the list itself fills its parent. */
  readonly style?: StyleProp<ViewStyle>;
  readonly headerComponent?: ComponentType | ReactElement | null | undefined;
  readonly separatorComponent?: ComponentType | null | undefined;
  readonly listRef?: Ref<FlatList<Item>> | undefined;
}

export interface GlobalSectionListProps<Item, Section> extends Omit<SectionListProps<Item, Section>, 'style'> {
  readonly isLoading?: boolean | undefined;
  readonly emptyDataDisplayText?: string | undefined;
  /** Of the content; the list itself fills its parent. */
  readonly style?: StyleProp<ViewStyle>;
}
