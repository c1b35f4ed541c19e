import {type ReactNode, useState} from 'react';
import {ScrollView, type ScrollViewProps, StyleSheet, useWindowDimensions, View} from 'react-native';

const INSET = 16;
const GAP = 8;

/** How wide items are when so many fill the screen and a piece of the next one looks in. */
export const useShelfItemWidth = (count: number, piece = 20) =>
  (useWindowDimensions().width - INSET - count * GAP - piece) / count;

export interface ShelfRowProps<Item> extends Pick<ScrollViewProps, 'testID' | 'snapToInterval'> {
  data: readonly Item[];
  renderItem: (item: Item, index: number) => ReactNode;
  keyExtractor: (item: Item) => string;
  gap?: number;
  /** The padding of the block that the row stands in: it goes past it, to the edges. */
  inset?: number;
  /** So many are drawn at once; the rest comes with the first touch, since most shelves are only passed by. */
  firstCount?: number;
  /** After the last item. */
  footer?: ReactNode;
}

/** A row that scrolls sideways. Longer ones than some 30 items want a list that draws only what is seen. */
export const ShelfRow = <Item,>({
  data,
  renderItem,
  keyExtractor,
  gap = GAP,
  inset = INSET,
  firstCount = 6,
  footer,
  ...props
}: ShelfRowProps<Item>) => {
  const [isWhole, setWhole] = useState(false);
  const complete = () => setWhole(true);
  const shown = isWhole ? data : data.slice(0, firstCount);
  return (
    <ScrollView
      {...props}
      horizontal
      showsHorizontalScrollIndicator={false}
      decelerationRate={props.snapToInterval ? 'fast' : undefined}
      style={[styles.row, {marginHorizontal: -inset}]}
      contentContainerStyle={{paddingHorizontal: INSET, gap}}
      onTouchStart={complete}
      onScroll={complete}
      scrollEventThrottle={100}
      onFocus={complete}
    >
      {shown.map((item, index) => (
        <View key={keyExtractor(item)}>{renderItem(item, index)}</View>
      ))}
      {shown.length === data.length && footer}
    </ScrollView>
  );
};

const styles = StyleSheet.create({row: {flexGrow: 0}});
