import {type SharedValue, useSharedValue} from '@lmco/core-animation/views';

// Awaits its feature: the floating cart button. Until it runs it takes no room.
export const useCartSheetHeight = (): SharedValue<number> => useSharedValue(0);
