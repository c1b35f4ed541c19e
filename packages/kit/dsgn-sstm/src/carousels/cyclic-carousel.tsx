import {
  Animated,
  scheduleOnRN,
  scrollTo,
  useAnimatedRef,
  useAnimatedScrollHandler,
  useReducedMotion,
  useSharedValue,
} from '@lmco/core-animation/views';
import {StyleRuntime} from '@lmco/core-theme';
import {genericMemo} from '@lmco/utils-views';
import {type ReactNode, useCallback, useEffect, useMemo, useRef} from 'react';
import {type ScrollView, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {excludeFromTabOrder} from './copies';
import {getFocusedIndex, getJumpOffset} from './cyclic';

export interface CyclicCarouselProps<Item> {
  data: readonly Item[];
  /** The width of a card plus the gap after it. */
  itemWidth: number;
  renderItem: (item: Item, index: number) => ReactNode;
  keyExtractor: (item: Item) => string;
  /** Repeats the cards endlessly. A single card never scrolls. */
  canRepeatData?: boolean;
  onFocusedItemChanged?: (index: number) => void;
  /** If set, the carousel scrolls to the next card by itself after this time, in milliseconds. */
  autoScrollInterval?: number;
  style?: StyleProp<ViewStyle>;
}

const IS_BROWSER = process.env.EXPO_OS === 'web';
/** An automatic scroll takes less time than this, in milliseconds. Later movements come from the customer. */
const MAX_AUTO_SCROLL_MS = 1000;

/**
 * An endless row of cards. All items are rendered several times, and near an end the scroll position jumps to
 * the same item in another copy.
 */
export const CyclicCarousel = genericMemo(
  <Item,>({
    data,
    itemWidth,
    renderItem,
    keyExtractor,
    canRepeatData = true,
    onFocusedItemChanged,
    autoScrollInterval,
    style,
  }: CyclicCarouselProps<Item>) => {
    const count = data.length;
    const scrollLength = count * itemWidth;
    const isEndless = canRepeatData && count > 1;
    // Enough copies to fill the screen, plus one on each side.
    const copies = isEndless ? Math.ceil(StyleRuntime.screen.width / scrollLength) + 2 : 1;
    const start = isEndless ? scrollLength : 0;

    const list = useAnimatedRef<ScrollView>();
    const offset = useSharedValue(start);
    const viewportWidth = useSharedValue(StyleRuntime.screen.width);
    const focused = useSharedValue(-1);
    const isAutoScrolling = useSharedValue(false);
    const autoScrolledAt = useSharedValue(0);
    /** When the customer last touched or scrolled the carousel. */
    const lastTouchedAt = useSharedValue(0);
    const isTouched = useRef(false);
    const measures = useMemo(
      () => ({itemWidth, scrollLength, contentWidth: copies * scrollLength}),
      [itemWidth, scrollLength, copies],
    );

    const latest = useRef(onFocusedItemChanged);
    latest.current = onFocusedItemChanged;
    const reportFocused = useCallback((index: number) => latest.current?.(index), []);

    const onScroll = useAnimatedScrollHandler(({contentOffset: {x}}) => {
      if (count === 0) return;
      if (Date.now() - autoScrolledAt.value > MAX_AUTO_SCROLL_MS) lastTouchedAt.value = Date.now();
      const index = getFocusedIndex(x, itemWidth, count);
      if (index >= 0 && index !== focused.value) {
        focused.value = index;
        scheduleOnRN(reportFocused, index);
      }
      const jump = isEndless
        ? getJumpOffset(x, {
            ...measures,
            viewportWidth: viewportWidth.value,
            isAutoScrolling: isAutoScrolling.value,
          })
        : undefined;
      offset.value = jump ?? x;
      if (jump !== undefined) scrollTo(list, jump, 0, false);
    });
    const stopAutoScroll = () => isAutoScrolling.set(false);
    const onTouchEnd = () => {
      isTouched.current = false;
      lastTouchedAt.set(Date.now());
    };

    useEffect(() => {
      if (list.current) excludeFromTabOrder(list.current);
    });

    const isMotionReduced = useReducedMotion();
    useEffect(() => {
      if (!autoScrollInterval || !isEndless || isMotionReduced) return undefined;
      let timer: ReturnType<typeof setTimeout>;
      const scheduleNext = (timeMs: number) => {
        timer = setTimeout(scrollToNext, timeMs);
      };
      const scrollToNext = () => {
        // Otherwise it could scroll right after the customer's swipe, and a press would hit the wrong card.
        const left = isTouched.current
          ? autoScrollInterval
          : lastTouchedAt.get() + autoScrollInterval - Date.now();
        if (left > 0) return scheduleNext(left);
        const from = offset.get();
        const jump = getJumpOffset(from, {
          ...measures,
          viewportWidth: viewportWidth.get(),
          isAutoScrolling: false,
        });
        if (jump !== undefined) list.current?.scrollTo({x: jump, animated: false});
        isAutoScrolling.set(true);
        autoScrolledAt.set(Date.now());
        const next = Math.round((jump ?? from) / itemWidth) + 1;
        list.current?.scrollTo({x: next * itemWidth, animated: true});
        scheduleNext(autoScrollInterval);
      };
      scheduleNext(autoScrollInterval);
      return () => clearTimeout(timer);
    }, [
      autoScrollInterval,
      isEndless,
      isMotionReduced,
      itemWidth,
      list,
      measures,
      offset,
      viewportWidth,
      isAutoScrolling,
      autoScrolledAt,
      lastTouchedAt,
    ]);

    return (
      <Animated.ScrollView
        ref={list}
        horizontal
        showsHorizontalScrollIndicator={false}
        decelerationRate="fast"
        snapToInterval={itemWidth}
        // In browsers this makes the list snap to each card.
        pagingEnabled={IS_BROWSER}
        scrollEventThrottle={16}
        onScroll={onScroll}
        onTouchStart={() => {
          isTouched.current = true;
        }}
        onTouchEnd={onTouchEnd}
        onTouchCancel={onTouchEnd}
        onScrollBeginDrag={stopAutoScroll}
        onMomentumScrollEnd={stopAutoScroll}
        onLayout={({nativeEvent: {layout}}) => viewportWidth.set(layout.width)}
        onContentSizeChange={() => list.current?.scrollTo({x: start, animated: false})}
        style={style}
      >
        {Array.from({length: copies * count}, (_, position) => {
          const index = position % count;
          const item = data[index] as Item;
          const isCopy = isEndless && (position < count || position >= 2 * count);
          return (
            <View
              key={`${Math.floor(position / count)}-${keyExtractor(item)}`}
              // Screen readers must find each card only once.
              aria-hidden={isCopy}
              importantForAccessibility={isCopy ? 'no-hide-descendants' : 'auto'}
              style={[styles.slot, {width: itemWidth}]}
            >
              {renderItem(item, index)}
            </View>
          );
        })}
      </Animated.ScrollView>
    );
  },
);

const styles = StyleSheet.create({slot: {flexShrink: 0}});
