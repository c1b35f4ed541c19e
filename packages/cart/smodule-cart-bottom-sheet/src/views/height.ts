import {type SharedValue, useAnimatedStyle, useSharedValue, withTiming} from '@lmco/core-animation/views';
import {stateProvider} from '@lmco/core-runtime';
import {useComputed} from '@lmco/core-runtime/views';
import {EPaddings} from '@lmco/core-theme';
import {useEffect} from 'react';
import {cartBottomSheet} from '../ids';
import {BUTTON_GAP, BUTTON_HEIGHT} from '../measures';
import {msgs} from '../messages';

const readHeight = (): number =>
  cartBottomSheet.read(stateProvider)?.data.isCartButtonVisible ? BUTTON_HEIGHT + BUTTON_GAP : 0;

/** What the cart's button takes at the bottom of a page. */
export const useCartSheetHeightReaction = (): number => useComputed(readHeight, []);

export const useCartSheetHeight = (): SharedValue<number> => {
  const now = useCartSheetHeightReaction();
  const height = useSharedValue(now);
  useEffect(() => {
    height.value = withTiming(now);
  }, [height, now]);
  return height;
};

const isRunning = (): boolean => cartBottomSheet.read(stateProvider) !== undefined;

/** Lifts the cart's button above a bar that the page shows at its own bottom. */
export const useBarUnderCartButton = (routeName: string, height: number): void => {
  // The button comes after the page: somebody quick has scrolled to the bar before anybody hears of it.
  const isHeard = useComputed(isRunning, []);
  useEffect(() => {
    if (isHeard) cartBottomSheet.dispatch(msgs.PAGE_BAR_CHANGED({routeName, height}));
  }, [isHeard, routeName, height]);
  // The bar may leave before its page does.
  useEffect(
    () => () => {
      if (isRunning()) cartBottomSheet.dispatch(msgs.PAGE_BAR_CHANGED({routeName, height: 0}));
    },
    [routeName],
  );
};

/** Keeps the button that leads back to the top above the cart's. */
export const useToTopButtonStyle = () => {
  const height = useCartSheetHeight();
  return useAnimatedStyle(() => ({bottom: height.value + EPaddings.x10}));
};
