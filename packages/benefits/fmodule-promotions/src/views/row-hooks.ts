import {type SharedValue, useReducedMotion, useSharedValue} from '@lmco/core-animation/views';
import {
  useAutoUpdatedRef,
  useFocusedEffect,
  useIsComponentOnScreenScrollReaction,
} from '@lmco/utils-views/views';
import {type RefObject, useCallback, useState} from 'react';
import type {FlatList, FlatListProps} from 'react-native';

type OnViewable<Item> = NonNullable<FlatListProps<Item>['onViewableItemsChanged']>;

/** A list takes such a handler only once: this one always calls the latest callback. */
export const useViewableItemsChanged = <Item>(callback: OnViewable<Item>): OnViewable<Item> => {
  const latest = useAutoUpdatedRef(callback);
  return useCallback(info => latest.current(info), [latest]);
};

const PAUSE_MS = 6000;

type AutoScroll<Item> = {
  readonly list: RefObject<FlatList<Item> | null>;
  readonly count: number;
  readonly scrollY?: SharedValue<number> | undefined;
};

/**
 * Shows one banner after the other, once: it goes on only while somebody can see it, and stands still for good from the
 * first touch on. Spread `place` into the view around the list.
 */
export const useBannersAutoScroll = <Item>({list, count, scrollY}: AutoScroll<Item>) => {
  const [isOnScreen, setOnScreen] = useState(false);
  const [index, setIndex] = useState(0);
  const [isTouched, setTouched] = useState(false);
  const isStill = useReducedMotion();
  const unmoved = useSharedValue(0);
  const place = useIsComponentOnScreenScrollReaction({
    scrollY: scrollY ?? unmoved,
    needToMeasureInWindow: true,
    onChange: setOnScreen,
  });
  const isMoving = isOnScreen && !isTouched && !isStill && index < count - 1;
  useFocusedEffect(() => {
    if (!isMoving) return undefined;
    const timer = setTimeout(() => {
      list.current?.scrollToIndex({index: index + 1, viewPosition: 0.5, animated: true});
      setIndex(index + 1);
    }, PAUSE_MS);
    return () => clearTimeout(timer);
  }, [isMoving, index, list]);
  const stop = useCallback(() => setTouched(true), []);
  return {place, stop};
};
