import type {ComponentType, ReactElement, RefObject} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import type {CartNode} from '../nodes/node';

export type RowListRef = {
  readonly scrollToIndex: (target: {readonly index: number; readonly animated: boolean}) => void;
};

export type RowListProps = {
  readonly nodes: readonly CartNode[];
  readonly renderItem: (row: {readonly item: CartNode}) => ReactElement;
  /** How far above and below the screen rows are rendered. */
  readonly drawDistance: number;
  readonly list: RefObject<RowListRef | null>;
  /** Called when the customer scrolls, at least once. */
  readonly onScroll: () => void;
  readonly contentContainerStyle: StyleProp<ViewStyle>;
  readonly testID?: string | undefined;
};

/** The list of rows in a store's cart. */
export type RowList = ComponentType<RowListProps>;
