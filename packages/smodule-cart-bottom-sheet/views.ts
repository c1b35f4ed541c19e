import {type SharedValue, useAnimatedStyle, useSharedValue} from '@lmco/core-animation/views';
import {EPaddings} from '@lmco/core-theme';

// Awaits its feature: smodule-cart-bottom-sheet itself. Until it runs it takes no room.
export const useCartSheetHeight = (): SharedValue<number> => useSharedValue(0);

/** Keeps the button that leads back to the top above the floating cart. */
export const useToTopButtonStyle = () => {
  const height = useCartSheetHeight();
  return useAnimatedStyle(() => ({bottom: height.value + EPaddings.x10}));
};
