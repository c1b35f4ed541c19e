import {useReducedMotion} from '@lmco/core-animation/views';
import {useAutoUpdatedRef} from '@lmco/utils-views/views';
import {type RefObject, useCallback, useEffect, useState} from 'react';
import type {FlatList, FlatListProps} from 'react-native';

type OnViewable<Item> = NonNullable<FlatListProps<Item>['onViewableItemsChanged']>;

/** A `FlatList` doesn't allow this handler to change, so it always calls the latest callback. */
export const useViewableItemsChanged = <Item>(callback: OnViewable<Item>): OnViewable<Item> => {
  const latest = useAutoUpdatedRef(callback);
  return useCallback(info => latest.current(info), [latest]);
};

const SCROLL_INTERVAL_MS = 6000;

type AutoScroll<Item> = {
  readonly list: RefObject<FlatList<Item> | null>;
  readonly count: number;
  readonly isVisible: boolean;
};

/**
 * Scrolls through the banners once, while they are visible. The returned function stops this for good, and is
 * called on the customer's first touch.
 */
export const useBannersAutoScroll = <Item>({list, count, isVisible}: AutoScroll<Item>) => {
  const [index, setIndex] = useState(0);
  const [isTouched, setTouched] = useState(false);
  const isStill = useReducedMotion();
  const isMoving = isVisible && !isTouched && !isStill && index < count - 1;
  useEffect(() => {
    if (!isMoving) return undefined;
    const timer = setTimeout(() => {
      list.current?.scrollToIndex({index: index + 1, viewPosition: 0.5, animated: true});
      setIndex(index + 1);
    }, SCROLL_INTERVAL_MS);
    return () => clearTimeout(timer);
  }, [isMoving, index, list]);
  return useCallback(() => setTouched(true), []);
};
