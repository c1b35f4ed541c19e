import {type SharedValue, useSharedValue} from 'react-native-reanimated';

// Awaits its feature: the floating cart button. Until it runs it takes no room.
export const useCartSheetHeight = (): SharedValue<number> => useSharedValue(0);
