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

const NEAR = DEFAULT_VERTICAL_PRODUCT_CARD_HEIGHT / 2;

type Options = {
  readonly fetchMore: () => void;
  /** Another value after every answer, a failure too: only then is more asked for again. */
  readonly answers: unknown;
  /** Follows the list. */
  readonly scrollY: SharedValue<number>;
  /** Hears of every step as well, on the thread that draws. */
  readonly onScroll?: ((event: NativeScrollEvent) => void) | undefined;
};

/** Handles the scroll where it is drawn: the rest of the app hears of it only when the end of the list is near. */
export const useEndOfList = ({fetchMore, answers, scrollY, onScroll}: Options) => {
  const gettingMoreListSharedValue = useSharedValue(false);
  useAnimatedReaction(
    () => gettingMoreListSharedValue.value,
    isGettingMore => {
      if (isGettingMore) scheduleOnRN(fetchMore);
    },
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: it goes down with every answer
  useEffect(() => {
    gettingMoreListSharedValue.value = false;
  }, [answers, gettingMoreListSharedValue]);
  return useAnimatedScrollHandler(event => {
    onScroll?.(event);
    const {layoutMeasurement, contentOffset, contentSize} = event;
    scrollY.value = contentOffset.y;
    const isNear = layoutMeasurement.height + contentOffset.y >= contentSize.height - NEAR;
    if (isNear && !gettingMoreListSharedValue.value) gettingMoreListSharedValue.value = true;
  });
};
