import type {SharedValue} from '@lmco/core-animation/views';
import {scheduleOnRN, useAnimatedReaction} from '@lmco/core-animation/views';
import {useState} from 'react';

/** Whether the screen has been scrolled. Parts that are only needed then wait for it. */
export const useHasScrolled = (scrollY: SharedValue<number>): boolean => {
  const [hasScrolled, setScrolled] = useState(false);
  useAnimatedReaction(
    () => scrollY.value > 0,
    isScrolled => {
      if (isScrolled) scheduleOnRN(setScrolled, true);
    },
  );
  return hasScrolled;
};
