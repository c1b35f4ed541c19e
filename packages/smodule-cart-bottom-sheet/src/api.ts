import {genModuleId, m, makeDispatchEffect} from '@lmco/core-runtime';

const msgs = m.messages({
  CHANGE_TABBAR_VISIBILITY: m.payload<{readonly isVisible: boolean; readonly height: number}>(),
});

// Awaits its feature: the floating cart button, which stands above the tab bar. Until it runs nobody listens.
export const cartBottomSheetInstanceId = genModuleId('cart-bottom-sheet', 'smodule');

export const cartBottomSheetPublicApi = {
  changeTabbarState: (isVisible: boolean, height: number) =>
    makeDispatchEffect(msgs.CHANGE_TABBAR_VISIBILITY({isVisible, height}), cartBottomSheetInstanceId),
};
