import type {ComponentType} from 'react';
import {type LayoutChangeEvent, View} from 'react-native';

export interface RowNode {
  /** The layout that the list has calculated. `length` is the row's height. */
  itemLayout?: {index: number; length: number; offset: number};
}

type RowProps<Props extends {node: RowNode}> = Props & {
  /** The component that renders the row. */
  as: ComponentType<Props>;
};

/** Gives a row the height that its list has calculated. */
export const WithStableHeightNode = <Props extends {node: RowNode}>({as: Row, ...props}: RowProps<Props>) => {
  const row = props as unknown as Props;
  return (
    <View style={{height: row.node.itemLayout?.length}}>
      <Row {...row} />
    </View>
  );
};

/**
 * Lets a row have its natural height. In development builds, warns if the list has calculated a different
 * one.
 */
export const NodeHeightChecker = <Props extends {node: RowNode}>({as: Row, ...props}: RowProps<Props>) => {
  const row = props as unknown as Props;
  const expected = row.node.itemLayout?.length;
  const compare = ({nativeEvent}: LayoutChangeEvent) => {
    const {height} = nativeEvent.layout;
    if (expected !== undefined && Math.abs(height - expected) > 1)
      console.warn(`A row is ${height} points high, the list expects ${expected}`, row.node);
  };
  return (
    <View onLayout={__DEV__ ? compare : undefined}>
      <Row {...row} />
    </View>
  );
};
