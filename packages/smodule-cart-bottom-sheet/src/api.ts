import type {MessageOf} from '@lmco/core-runtime';
import {m, singleModule} from '@lmco/core-runtime';

const msgs = m.messages({
  CHANGE_TABBAR_VISIBILITY: m.payload<{readonly isVisible: boolean; readonly height: number}>(),
});

// Awaits its feature: smodule-cart-bottom-sheet itself, the cart button above the tab bar. Until it runs nobody
// listens.
const cartBottomSheet = singleModule<MessageOf<typeof msgs>, unknown>('cart-bottom-sheet', 'smodule');
export const cartBottomSheetInstanceId = cartBottomSheet.id;

export const cartBottomSheetPublicApi = {
  changeTabbarState: (isVisible: boolean, height: number) =>
    cartBottomSheet.send(msgs.CHANGE_TABBAR_VISIBILITY({isVisible, height})),
};

/** Whether the customer sees the way to the cart. */
export const getIsCartAvailable = (): boolean => cartBottomSheet.find() !== undefined;
