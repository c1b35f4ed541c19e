import {StyleRuntime} from '@lmco/core-theme';
import {CyclicCarousel} from '@lmco/dsgn-sstm/views';
import {genericMemo} from '@lmco/utils-views';
import {type ReactNode, useCallback, useEffect, useRef} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';

type Props<Item> = {
  readonly items: readonly Item[];
  readonly renderItem: (item: Item) => ReactNode;
  /** Width of a card. Each card is in the middle of the screen. */
  readonly itemWidth: number;
  /** Whether the carousel turns by itself. */
  readonly autoscroll?: boolean;
  readonly onItemViewed?: (item: Item) => void;
  readonly style?: StyleProp<ViewStyle>;
  readonly testID?: string | undefined;
};

const AUTO_SCROLL_MS = 6000;

const getKey = ({id}: {readonly id: string}) => id;

/** A carousel without an end. A single item doesn't scroll. */
export const InfinityCarousel = genericMemo(<Item extends {readonly id: string}>(props: Props<Item>) => {
  const {items, renderItem, itemWidth, autoscroll = false, onItemViewed, style, testID} = props;
  const latestOnItemViewed = useRef(onItemViewed);
  latestOnItemViewed.current = onItemViewed;
  const [first] = items;
  const isSingleItem = items.length === 1;
  useEffect(() => {
    if (isSingleItem && first) latestOnItemViewed.current?.(first);
  }, [isSingleItem, first]);
  const notifyItemViewed = useCallback(
    (index: number) => {
      const item = items[index];
      if (item) latestOnItemViewed.current?.(item);
    },
    [items],
  );
  const {width} = StyleRuntime.screen;
  const paddingLeft = (width - itemWidth) / 2;
  const renderPage = useCallback(
    (item: Item) => <View style={{width: itemWidth + paddingLeft, paddingLeft}}>{renderItem(item)}</View>,
    [renderItem, itemWidth, paddingLeft],
  );
  if (!first) return null;
  return isSingleItem ? (
    <View style={style} testID={testID}>
      {renderPage(first)}
    </View>
  ) : (
    <View testID={testID}>
      <CyclicCarousel
        data={items}
        itemWidth={width}
        renderItem={renderPage}
        keyExtractor={getKey}
        onFocusedItemChanged={notifyItemViewed}
        autoScrollInterval={autoscroll ? AUTO_SCROLL_MS : undefined}
        style={style}
      />
    </View>
  );
});
