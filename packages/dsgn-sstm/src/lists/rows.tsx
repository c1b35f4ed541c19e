import type {ComponentType} from 'react';
import {View} from 'react-native';

export interface RowNode {
  itemLayout?: {index: number; length: number; offset: number};
}

export type WithStableHeightNodeProps<Props extends {node: RowNode}> = Props & {
  /** The view that draws the row. */
  as: ComponentType<Props>;
};

/** Holds a row at the height that its list reckons with. */
export const WithStableHeightNode = <Props extends {node: RowNode}>({
  as: Row,
  ...props
}: WithStableHeightNodeProps<Props>) => {
  const row = props as unknown as Props;
  return (
    <View style={{height: row.node.itemLayout?.length}}>
      <Row {...row} />
    </View>
  );
};
