import {scheduleOnRN, useAnimatedScrollHandler, useSharedValue} from '@lmco/core-animation/views';
import {useCallback} from 'react';
import type {NativeScrollEvent} from 'react-native';

/** Tracks the scroll position for animations that follow it without a re-render. */
export const useScrollHandler = (handleScroll?: (event: NativeScrollEvent) => void) => {
  const scrollY = useSharedValue(0);
  const contentHeight = useSharedValue(0);
  const onScroll = useAnimatedScrollHandler(event => {
    scrollY.value = event.contentOffset.y;
    contentHeight.value = event.contentSize.height - event.layoutMeasurement.height;
    if (handleScroll) scheduleOnRN(handleScroll, event);
  });
  const resetScrollYValue = useCallback((): number => {
    scrollY.value = 0;
    return 0;
  }, [scrollY]);
  return {scrollY, contentHeight, onScroll, resetScrollYValue};
};
