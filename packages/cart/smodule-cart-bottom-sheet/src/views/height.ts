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

/** Returns the height that the cart button takes at the bottom of a screen. */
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

/** Moves the cart button above a bar at the bottom of the screen. */
export const useBarUnderCartButton = (routeName: string, height: number): void => {
  // The button loads after the screen. If the customer scrolls quickly, the bar appears before the button's
  // module can receive the message.
  const isModuleRunning = useComputed(isRunning, []);
  useEffect(() => {
    if (isModuleRunning) cartBottomSheet.dispatch(msgs.PAGE_BAR_CHANGED({routeName, height}));
  }, [isModuleRunning, routeName, height]);
  // The bar may disappear before its screen does.
  useEffect(
    () => () => {
      if (isRunning()) cartBottomSheet.dispatch(msgs.PAGE_BAR_CHANGED({routeName, height: 0}));
    },
    [routeName],
  );
};

/** Keeps the button that scrolls back to the top above the cart button. */
export const useToTopButtonStyle = () => {
  const height = useCartSheetHeight();
  return useAnimatedStyle(() => ({bottom: height.value + EPaddings.x10}));
};
