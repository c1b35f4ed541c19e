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

const TURN_MS = 6000;

const getKey = ({id}: {readonly id: string}) => id;

/** A carousel without an end. A single item doesn't scroll. */
export const InfinityCarousel = genericMemo(<Item extends {readonly id: string}>(props: Props<Item>) => {
  const {items, renderItem, itemWidth, autoscroll = false, onItemViewed, style, testID} = props;
  const latest = useRef(onItemViewed);
  latest.current = onItemViewed;
  const [first] = items;
  const isAlone = items.length === 1;
  useEffect(() => {
    if (isAlone && first) latest.current?.(first);
  }, [isAlone, first]);
  const tell = useCallback(
    (index: number) => {
      const item = items[index];
      if (item) latest.current?.(item);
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
  return isAlone ? (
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
        onFocusedItemChanged={tell}
        autoScrollInterval={autoscroll ? TURN_MS : undefined}
        style={style}
      />
    </View>
  );
});
