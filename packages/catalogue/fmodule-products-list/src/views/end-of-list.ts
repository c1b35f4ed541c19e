import {
  type SharedValue,
  scheduleOnRN,
  useAnimatedReaction,
  useAnimatedScrollHandler,
  useSharedValue,
} from '@lmco/core-animation/views';
import {useEffect} from 'react';
import type {NativeScrollEvent} from 'react-native';
import {DEFAULT_VERTICAL_PRODUCT_CARD_HEIGHT} from '../constants';

const NEAR_END_DISTANCE = DEFAULT_VERTICAL_PRODUCT_CARD_HEIGHT / 2;

type Options = {
  readonly fetchMore: () => void;
  /** Must change after every response, even after a failure. Only then the next page can be requested. */
  readonly answers: unknown;
  /** Receives the scroll position of the list. */
  readonly scrollY: SharedValue<number>;
  /** Called on every scroll event, on the UI thread. */
  readonly onScroll?: ((event: NativeScrollEvent) => void) | undefined;
};

/**
 * Handles scroll events on the UI thread. `fetchMore` is the only call to the JS thread, near the end of the
 * list.
 */
export const useFetchMoreOnScroll = ({fetchMore, answers, scrollY, onScroll}: Options) => {
  const gettingMoreListSharedValue = useSharedValue(false);
  useAnimatedReaction(
    () => gettingMoreListSharedValue.value,
    isGettingMore => {
      if (isGettingMore) scheduleOnRN(fetchMore);
    },
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs after every response
  useEffect(() => {
    gettingMoreListSharedValue.value = false;
  }, [answers, gettingMoreListSharedValue]);
  return useAnimatedScrollHandler(event => {
    onScroll?.(event);
    const {layoutMeasurement, contentOffset, contentSize} = event;
    scrollY.value = contentOffset.y;
    const isNearEnd = layoutMeasurement.height + contentOffset.y >= contentSize.height - NEAR_END_DISTANCE;
    if (isNearEnd && !gettingMoreListSharedValue.value) gettingMoreListSharedValue.value = true;
  });
};
